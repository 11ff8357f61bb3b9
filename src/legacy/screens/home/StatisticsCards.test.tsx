/*
 * Checks that the weekly cards stay without figures until the weekly totals are in the store, even
 * though other data has arrived by then.
 */
import { act, screen } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { setFinishedFirstDataLoad } from '@/store/app';
import { setBuildingData } from '@/store/building';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { CarbonAvoided, HomeStatistics } from './StatisticsCards';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const energy = (value: number) => ({ value, unit: 'KILO_WATT_HOUR' }) as const;
const oven = { spaceId: 'oven', category: 'appliances' };

test('the week shows no figures before its totals have come', () => {
  const { store } = showAtHome(
    <>
      <HomeStatistics />
      <CarbonAvoided />
    </>,
    setFinishedFirstDataLoad(),
    setBuildingData({ solar: { latestMeasurement: { value: 4200, unit: 'WATT' } } }),
    setBuildingData({ buildingConnection: { weekTotal: energy(5) } }),
    bulkUpdateSpacesData([oven]),
  );
  // The store holds a current solar reading and a weekly total of the building's connection, but
  // neither a weekly solar total nor a week for the oven. The pattern matches any non-empty value,
  // so not even a zero may show.
  expect(screen.queryAllByDisplayValue(/./)).toEqual([]);

  // Both totals arrive within one `act`, so the checks below see the cards after both updates.
  act(() => {
    store.dispatch(setBuildingData({ solar: { weekTotal: energy(0) } }));
    store.dispatch(bulkUpdateSpacesData([{ ...oven, week: energy(5) }]));
  });
  expect(screen.getByDisplayValue(/Appliances/)).toBeTruthy();
  expect(screen.getByDisplayValue('<1')).toBeTruthy();
});
