/*
 * Turns a battery's measured energy and capacity into a whole percentage, or 0 if either is
 * missing or zero.
 */
import type { Battery } from '@/store/building';

/** The battery's charge in percent. */
export function getRemainingBatteryPercentage(battery: Battery | null | undefined): number {
  const energy = battery?.latestMeasurementStateOfEnergy?.value;
  const capacity = battery?.capacity;
  return energy && capacity ? Math.round((energy / capacity) * 100) || 0 : 0;
}
