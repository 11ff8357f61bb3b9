import type { Steering } from '../steering';
import { endEvent, startEvent } from '../traits/loadManagement';

export const steering: Steering = {
  'load-management'({ isActive }: { isActive: boolean }, { panel }) {
    if (isActive) startEvent(panel);
    else endEvent(panel);
  },
};
