/*
 * Checks the rounding-free cases: more charge than capacity gives over 100 percent, while zero
 * capacity or missing energy gives 0.
 */
import { getRemainingBatteryPercentage } from './derivations';

const energy = (value: number) => ({ value, unit: 'KILO_WATT_HOUR' }) as const;

test.each([
  [energy(5), 10, 50],
  [energy(11), 10, 110],
  [energy(5), 0, 0],
  [undefined, 10, 0],
])('%j of %s kWh is %s percent', (latestMeasurementStateOfEnergy, capacity, expected) => {
  expect(getRemainingBatteryPercentage({ latestMeasurementStateOfEnergy, capacity })).toBe(
    expected,
  );
});
