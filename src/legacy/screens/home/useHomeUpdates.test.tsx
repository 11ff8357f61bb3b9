import { act } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { CodePushService } from '@/shell/services/updates';
import { setFinishedFirstDataLoad, updateCurrentStatus } from '@/store/app';
import { clearAfterBuildingChange, setBuildingData, setSelectedBuilding } from '@/store/building';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { useHomeUpdates } from './useHomeUpdates';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('./notificationDefaults');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}));

jest.spyOn(CodePushService, 'showBannerIfAvailable').mockResolvedValue();

function HomeScreen() {
  useHomeUpdates();
  return null;
}

const STATISTICS = 'api/getQuantifiedData';
const FAULTS = 'api/getSoeStateAndFaultMessagesStartPolling';

test('another home loads like the first one, and only then asks about its panel', () => {
  const { store, asked, askedFor } = showAtHome(
    <HomeScreen />,
    setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: '' }),
  );
  expect(asked).toContainEqual(
    expect.objectContaining({
      payload: {
        interval: expect.any(Number),
        action: {
          type: 'api/currentUserStartPolling',
          payload: { variables: { buildingId: 'maple' }, context: { forceFirstQuery: true } },
        },
      },
    }),
  );
  expect(askedFor()).not.toContain(FAULTS);

  act(() => {
    store.dispatch(setBuildingData({ mostUpstreamPanelId: 'panel' }));
    store.dispatch(setFinishedFirstDataLoad());
  });
  expect(askedFor()).toEqual(expect.arrayContaining([STATISTICS, FAULTS]));

  act(() => void store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'cedar' } })));
  const afterSwitch = askedFor();
  expect(afterSwitch).toContain('api/getSoeStateAndFaultMessagesStopPolling');
  expect(afterSwitch).toContain('api/currentUserStartPolling');
  expect(afterSwitch).not.toContain(STATISTICS);
});

test('statistics that have not come are asked for again, but not for ever', () => {
  jest.useFakeTimers();
  const { store, askedFor } = showAtHome(
    <HomeScreen />,
    setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'panel' }),
  );
  const requestsIn = (minutes: number) => {
    act(() => void jest.advanceTimersByTime(minutes * 60_000));
    return askedFor().filter((type) => type === STATISTICS).length;
  };
  expect(requestsIn(2)).toBe(3);
  expect(requestsIn(60)).toBe(2);

  act(() => {
    store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'cedar' } }));
    store.dispatch(setBuildingData({ mostUpstreamPanelId: 'other' }));
  });
  expect(requestsIn(0)).toBe(1);
  const week = { value: 5, unit: 'KILO_WATT_HOUR' } as const;
  act(() => {
    store.dispatch(setBuildingData({ buildingConnection: { weekTotal: week } }));
    store.dispatch(bulkUpdateSpacesData([{ spaceId: 'oven', week }]));
  });
  expect(requestsIn(60)).toBe(0);

  // They are another week's by the time that somebody looks again.
  act(() => void store.dispatch(updateCurrentStatus('background')));
  act(() => void store.dispatch(updateCurrentStatus('active')));
  expect(requestsIn(0)).toBe(1);
});
