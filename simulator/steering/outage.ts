import type { Steering } from '../steering';

export interface Outage {
  isActive: boolean;
  /** How full the battery is from now on. */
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
