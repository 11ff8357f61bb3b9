import type { Steering } from '../steering';
import { endEvent, holdAsWell, release, startEvent } from '../traits/loadManagement';

export const steering: Steering = {
  'load-management'({ isActive }: { isActive: boolean }, { panel }) {
    if (isActive) startEvent(panel);
    else endEvent(panel);
  },

  'held-circuit'({ name, isHeld }: { name: string; isHeld: boolean }, { panel }) {
    const named = panel.circuits.filter((circuit) => circuit.name === name);
    named.forEach(isHeld ? holdAsWell : release);
  },
};
