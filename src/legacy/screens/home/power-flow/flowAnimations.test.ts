/*
 * Checks the light chosen for each line: its energies, its direction, and the situations in which
 * there is none.
 */
import {
  getBatteryAnimation,
  getGridAnimation,
  getHomeAnimation,
  getSolarAnimation,
} from './flowAnimations';

const watts = (value: number) => ({ value, unit: 'WATT' }) as const;
/**
 * Used twice: on the grid it lights the line, and in an outage the same figures must not.
 */
const selling = { returningSolarLatestMeasurement: watts(900) };

test('light runs from what gives to what takes, in the colour of its energy', () => {
  expect(getSolarAnimation({ latestMeasurement: watts(900) }, true)).toEqual({
    carries: ['solar'],
    towards: 'panel',
  });
  expect(getGridAnimation(selling, false)).toEqual({ carries: ['solar'], towards: 'source' });
  expect(getBatteryAnimation({ latestMeasurementChargingGrid: watts(900) }, true)).toEqual({
    carries: ['grid'],
    towards: 'source',
  });
  expect(
    getHomeAnimation({ solarLatestMeasurement: watts(1), gridLatestMeasurement: watts(1) }),
  ).toEqual({ carries: ['solar', 'grid'], towards: 'source' });
});

// The animations are computed while the table is built. The resting battery reports only its total
// power, which the choice of light doesn't read.
test.each([
  ['solar panels that the home lost', getSolarAnimation({ latestMeasurement: watts(900) }, false)],
  ['the grid in an outage, whatever it last reported', getGridAnimation(selling, true)],
  ['a battery that rests', getBatteryAnimation({ latestMeasurementPower: watts(0) }, true)],
  ['a home that uses nothing', getHomeAnimation({ solarLatestMeasurement: watts(0) })],
])('no light for %s', (_, animation) => {
  expect(animation).toBeUndefined();
});
