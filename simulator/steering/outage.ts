/*
 * Islands the home or reconnects it, and can set its battery's charge: 40 percent of a capacity of
 * 13.5 is 5.4.
 */
import type { Steering } from '../steering';

export interface Outage {
  isActive: boolean;
  /** Sets the battery's charge. */
  batteryPercent?: number;
}

export const steering: Steering = {
  outage({ isActive, batteryPercent }: Outage, { home: { model, definition } }) {
    model.islanded = isActive;
    if (definition.battery && batteryPercent !== undefined) {
      model.correctStateOfEnergy((definition.battery.capacity * batteryPercent) / 100);
    }
  },
};
