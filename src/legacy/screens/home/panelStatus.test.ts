/*
 * Checks the exact sentence that getPanelStatusText gives for seven sets of figures. Each row
 * names a situation, gives the solar, grid, battery and home records in the order of the
 * function's parameters, and ends with the expected text.
 */
import { getPanelStatusText } from './panelStatus';

const watts = (value: number) => ({ value, unit: 'WATT' }) as const;
const solar = (value: number) => ({ latestMeasurement: watts(value) });
const home = { solarLatestMeasurement: watts(900) };
/**
 * A record that exists but reports no flow. For the grid, battery and home it reads as idle, while
 * an undefined record there yields no flow name and so fits no case.
 */
const idle = {};

// The evening row relies on the pattern in p20: the home draws on 'battery grid', which /battery/
// accepts although no case spells out that mix.
test.each([
  [
    'a sunny noon',
    solar(4200),
    { returningSolarLatestMeasurement: watts(1300) },
    { latestMeasurementChargingSolar: watts(2000) },
    home,
    'Currently powered by solar.\nSolar also charging battery and sending to the grid.',
  ],
  [
    'a night on battery',
    solar(0),
    idle,
    { latestMeasurementDischarging: watts(-400) },
    { batteryLatestMeasurement: watts(400) },
    'Currently powered by battery.',
  ],
  [
    'an evening that sells from the battery, whatever else feeds the home',
    undefined,
    { returningBatteryLatestMeasurement: watts(500) },
    { latestMeasurementDischarging: watts(900) },
    { batteryLatestMeasurement: watts(300), gridLatestMeasurement: watts(100) },
    'Currently powered by battery.\nBattery also sending to the grid.',
  ],
  [
    'a home that has no battery at all',
    null,
    { consumingLatestMeasurement: watts(2300) },
    null,
    { gridLatestMeasurement: watts(2300) },
    'Currently powered by the grid.',
  ],
  ['nothing on', solar(0), idle, idle, idle, 'Currently not using power.'],
  ['a home whose figures have not come', solar(4200), idle, idle, undefined, ''],
  ['a mix that no sentence fits', solar(4200), idle, idle, { gridLatestMeasurement: watts(1) }, ''],
])('%s', (_, solarNow, gridNow, batteryNow, homeNow, expected) => {
  expect(getPanelStatusText(solarNow, gridNow, batteryNow, homeNow)).toBe(expected);
});
