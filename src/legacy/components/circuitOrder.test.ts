/*
 * Sorts one mixed list with orderSpaces and checks the whole result at once, so that control
 * state, state, power and name each decide at least one place. Spies keep the report and the
 * console quiet, and show what an unknown state sets off.
 */
import { SentryService } from '@/core/crashReports';
import type { SpaceData } from '@/store/spaces';
import { orderSpaces } from './circuitOrder';

test('circuits stand by what holds them, then by what they draw, then by name', () => {
  const report = jest.spyOn(SentryService, 'captureExceptionWithScope').mockReturnValue();
  jest.spyOn(console, 'error').mockReturnValue();
  const circuit = (name: string, state: string, watts = 0, kizControlState?: string) =>
    ({ name, state, kizControlState, latestMeasurement: { value: watts } }) as SpaceData;
  const sorted = [
    circuit('Standby', 'STANDBY'),
    circuit('Paused', 'PAUSED', 5),
    circuit('Oven', 'ACTIVE', 300),
    circuit('Bath', 'ACTIVE', 300),
    circuit('Heat pump', 'ACTIVE', 900, 'CONTROLLED_TYPE_UNSPECIFIED'),
    circuit('Dryer', 'DISABLED'),
    circuit('Spa', 'ACTIVE', 0, 'CONTROLLED_TYPE_OFF'),
    circuit('Charger', 'ACTIVE', 0, 'CONTROLLED_TYPE_THROTTLED'),
  ].sort(orderSpaces);

  // PAUSED has no rank and falls back to 5, the same as STANDBY, so its 5 watts against 0 put it
  // ahead.
  expect(sorted.map(({ name }) => name)).toEqual([
    'Charger',
    'Spa',
    'Dryer',
    'Heat pump',
    'Bath',
    'Oven',
    'Paused',
    'Standby',
  ]);
  expect(report).toHaveBeenCalledWith(expect.any(Error), { spaceState: 'PAUSED' });
});
