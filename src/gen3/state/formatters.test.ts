/*
 * Pins down how raw readings become text, flow states and icons, mostly with values on both sides
 * of a rounding step or threshold. The battery cases check the state first and then use it to look
 * up the icon and the label. The time-of-day block runs on a fake clock and puts the real one back
 * afterwards.
 */
import {
  BackupSystemFlowState,
  getBatteryEnergyFlowState,
  getBatteryIcon,
  getBatteryStateLabel,
} from './batteryFlowState';
import {
  deciToPercentage,
  formatEnergyValueInKWH,
  formatMilliWattsToKW,
  formatPower,
  getCurrentTimeBasedOnTimezone,
  getFormattedBatteryRemainingTimeLabel,
} from './formatters';
import {
  deciMillWattHoursToWattHours,
  EnergyFlowState,
  getEnergyFlowState,
  milliAmperageToAmperage,
} from './units';

// The `\B` in the formatter's pattern keeps a comma from following the minus sign: without it,
// -150 would read "-,150W".
test.each([
  [0, '0W'],
  [-0, '0W'],
  [-150, '-150W'],
  [-1500, '-1,500W'],
  [1234567, '1,234,567W'],
])('%d W read %s', (watts, text) => expect(formatPower(watts)).toBe(text));

// `Math.round` takes halves upwards, so 1,250 W is 12.5 hundreds and reads 1.3kW, while -1,250 W
// goes to -12 hundreds and reads -1.2kW.
test.each([
  [undefined, undefined],
  [0, '0kW'],
  [2500, '0kW'],
  [-50_000, '0kW'],
  [-51_000, '-0.1kW'],
  [1_000_000, '1kW'],
  [1_150_000, '1.2kW'],
  [1_250_000, '1.3kW'],
  [-1_250_000, '-1.2kW'],
])('%s mW read %s', (milliwatts, text) => expect(formatMilliWattsToKW(milliwatts)).toBe(text));

test('a lifetime counter becomes kilowatt-hours', () => {
  // The counter is divided by 10,000 and rounded: 123456789 gives 12345.7 and so 12346, and 5000
  // just reaches 1. Text that isn't a number gives NaN.
  expect(['123456789', 4999.9, 5000, 'none'].map(deciMillWattHoursToWattHours)).toEqual([
    12346,
    0,
    1,
    Number.NaN,
  ]);
  expect([3456, undefined].map((energy) => formatEnergyValueInKWH(energy))).toEqual([
    '3.5kWh',
    '0kWh',
  ]);
});

test('a current goes to the nearest amp', () => {
  expect([499, 500, 15_600].map(milliAmperageToAmperage)).toEqual([0, 1, 16]);
});

test('a battery with anything left in it is not empty', () => {
  // The input counts tenths of a percent: 991 is 99.1% and goes up to 100%. For -5, `Math.ceil`
  // gives -0, which prints as 0.
  expect([0, 1, 570, 991, -5].map(deciToPercentage)).toEqual(['0%', '1%', '57%', '100%', '0%']);
});

test.each([
  [0, '0 hrs 0 mins'],
  [61, '1 hr 1 min'],
  [125, '2 hrs 5 mins'],
])('%d minutes read %s', (minutes, text) =>
  expect(getFormattedBatteryRemainingTimeLabel(minutes)).toBe(text),
);

// The idle band includes its lower end but not its upper one: -2500 is still idle, 2500 already
// exports.
test.each([
  [undefined, EnergyFlowState.UNKNOWN],
  [2499, EnergyFlowState.IDLE],
  [-2500, EnergyFlowState.IDLE],
  [2500, EnergyFlowState.EXPORT],
  [-2501, EnergyFlowState.IMPORT],
])('%s mW have the flow state %d', (milliwatts, state) =>
  expect(getEnergyFlowState(milliwatts)).toBe(state),
);

// A missing reading counts as idle for a battery, whereas the general flow state above is unknown.
test.each([
  [2500, BackupSystemFlowState.DISCHARGING, 'arrowDownwardFull', 'discharging'],
  [-3000, BackupSystemFlowState.CHARGING, 'chargeBatteryFull', 'charging'],
  [-2500, BackupSystemFlowState.IDLE, undefined, 'idle'],
  [undefined, BackupSystemFlowState.IDLE, undefined, 'idle'],
])('a battery at %s mW shows its direction', (milliwatts, state, icon, label) => {
  expect(getBatteryEnergyFlowState(milliwatts)).toBe(state);
  expect(getBatteryIcon(state)).toBe(icon);
  expect(getBatteryStateLabel(state)).toBe(`deviceList.backupSystemOverview.state.${label}`);
});

describe("a site's time of day", () => {
  // In June, 20:05 UTC is 13:05 in Los Angeles (UTC-7) and 5:05 the next morning in Tokyo (UTC+9).
  beforeAll(() => jest.useFakeTimers({ now: new Date('2026-06-21T20:05:00Z') }));
  afterAll(() => jest.useRealTimers());

  test.each([
    ['America/Los_Angeles', '1:05 PM'],
    ['Asia/Tokyo', '5:05 AM'],
    ['', ''],
    ['Nowhere/Known', ''],
  ])('in "%s" is "%s"', (zone, text) => expect(getCurrentTimeBasedOnTimezone(zone)).toBe(text));
});
