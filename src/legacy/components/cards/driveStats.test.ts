/*
 * Checks how a charger's statistics are split into bars, and what the two loaders pass on for
 * different answers. `makeRequest` is mocked, so each loader test decides the answer itself.
 */
import { makeRequest } from '@/shell/graphql/request';
import { getWexoDriveGraphData, getWexoDriveStatsData } from './chargerLoaders';
import { getHowYouChargeStats, getMileOrigins } from './driveStats';

jest.mock('@/platform/storage');
jest.mock('@/shell/graphql/request');

// Solar 2 and battery 1 make 3, against 1 from the grid: 75 and 25. A null grid zeroes both shares
// instead of counting as 0, which would give 100 and 0.
test.each([
  [1, ['75', '25']],
  [0, ['100', '0']],
  [null, ['0', '0']],
])("with %s kWh from the grid, the battery's energy counts as sunshine: %j", (grid, shares) => {
  const stats = {
    weekSolarKiloWatt: { value: 2 },
    weekBatteryKiloWatt: { value: 1 },
    weekGridKiloWatt: { value: grid },
  };
  expect(getMileOrigins(stats, 'week').map(({ energyPercent }) => energyPercent)).toEqual(shares);
});

test('the modes share the charging, once all four are known', () => {
  // The fourth mode, charging during an outage, is left out on purpose. The negative speed value
  // counts as 3 of 4 in the full set.
  const three = {
    weekChargeBySpeedKiloWatt: { value: -3 },
    weekChargeByScheduleKiloWatt: { value: 1 },
    weekChargeBySourceKiloWatt: { value: 0 },
  };
  const four = { ...three, weekChargeDuringOutageKiloWatt: { value: 0 } };
  expect(getHowYouChargeStats(three, 'week')).toEqual([]);
  expect(getHowYouChargeStats(four, 'week').map(({ percent }) => percent)).toEqual([75, 25, 0, 0]);
});

test("a panel's second charger shows its own miles", async () => {
  // The panel lists both chargers but the circuit only names the second, so taking the panel's
  // first would be wrong.
  const hardware = ['first', 'second'].map((hardwareId) => ({ hardwareId, wexoDrive: {} }));
  jest
    .mocked(makeRequest)
    .mockResolvedValue({ hardware: [{ hardwareId: 'second' }], panel: { hardware } } as never);
  const onData = jest.fn();
  await getWexoDriveStatsData('panel', 'circuit', onData);
  expect(onData).toHaveBeenCalledWith(hardware[1]);
});

// Null is still an answer and is passed on. Undefined means that the request gave none, and
// `onData` isn't called.
test.each([
  ['has no record yet', { hardware: [{ hardwareId: 'new' }], panel: { hardware: [] } }, 1],
  ['is unknown to the service', null, 1],
  ['gave no answer', undefined, 0],
])('a charger that %s is told as what it is', async (_, answer, times) => {
  jest.mocked(makeRequest).mockResolvedValue(answer as never);
  const onData = jest.fn();
  await getWexoDriveStatsData('panel', 'circuit', onData);
  await getWexoDriveGraphData('panel', 'circuit', onData);
  // Both loaders share one callback, so each answer counts twice.
  expect(onData).toHaveBeenCalledTimes(2 * times);
});
