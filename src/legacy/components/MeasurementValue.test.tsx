/*
 * Renders measurements and checks the number and unit that can be read, so `formatValue` and the
 * later rounding are covered together.
 */
import { render, screen } from '@testing-library/react-native';
import { MeasurementValue } from './MeasurementValue';

// Small energies are rounded twice: 0.449 becomes "0.45" first and then reads 0.5.
test.each([
  [0.009, 'KILO_WATT_HOUR', '0', 'kWh'],
  [0.047, 'KILO_WATT_HOUR', '0.1', 'kWh'],
  [0.449, 'KILO_WATT_HOUR', '0.5', 'kWh'],
  [0.96, 'KILO_WATT_HOUR', '1.0', 'kWh'],
  [2.44, 'KILO_WATT_HOUR', '2', 'kWh'],
  [2.46, 'KILO_WATT_HOUR', '3', 'kWh'],
  [12345.6, 'KILO_WATT_HOUR', '12,346', 'kWh'],
  [-1500, 'WATT', '1,500', 'W'],
  [0.4, 'WATT', '0', 'W'],
  [999.5, 'WATT', '1,000', 'W'],
  [3.7, 'PERCENT', '4', 'W'],
] as const)('%s %s reads %s %s', (value, unit, number, sign) => {
  render(<MeasurementValue measurement={{ value, unit }} />);
  screen.getByText(number);
  screen.getByText(sign);
});
