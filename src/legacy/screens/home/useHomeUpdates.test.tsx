/*
 * Mounts a component that does nothing but run the home screen's update hook, then reads the
 * recorded requests to see what is asked for. One test follows a home from its first load to the
 * arrival of its panel and on to a switch of home. The other moves a fake clock to follow the
 * weekly statistics as they are retried, renewed and paused in the background.
 */
import { act } from '@testing-library/react-native';
import type { Callbacks } from '@/legacy/api/worker';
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
  // The screen counts as focused throughout, so a focus effect acts as a plain effect that runs
  // again, after its cleanup, when its callback changes.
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
  // Kept in a variable because a call gives only what was asked since the one before: STATISTICS
  // was in the last answer and must be absent from this one.
  const afterSwitch = askedFor();
  expect(afterSwitch).toContain('api/getSoeStateAndFaultMessagesStopPolling');
  expect(afterSwitch).toContain('api/currentUserStartPolling');
  expect(afterSwitch).not.toContain(STATISTICS);
});

test('the week is asked for again until it comes, and renewed from then on, without alerts', () => {
  jest.useFakeTimers();
  const { store, asked } = showAtHome(
    <HomeScreen />,
    setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'panel' }),
  );
  // Moves the clock and gives the alerts setting of each statistics request made by then. The
  // splice empties the record, so the next call sees newer requests only.
  const alertsIn = (minutes: number) => {
    act(() => void jest.advanceTimersByTime(minutes * 60_000));
    const requests = asked.splice(0).filter(({ type }) => type === STATISTICS);
    return requests.map(({ payload }) => (payload as Callbacks).alerts ?? 'its own');
  };
  // The first load sets no alerts; the two retries come from the minute timer while the week is
  // missing.
  expect(alertsIn(2)).toEqual(['its own', 'never', 'never']);

  const week = { value: 5, unit: 'KILO_WATT_HOUR' } as const;
  act(() => {
    store.dispatch(setBuildingData({ buildingConnection: { weekTotal: week } }));
    store.dispatch(bulkUpdateSpacesData([{ spaceId: 'oven', week }]));
  });
  // The last request was at minute 2, so these five ticks see ages of 1 to 5 minutes. The next
  // sees 6, the first age above STATISTICS_FRESH_FOR.
  expect(alertsIn(5)).toEqual([]);
  expect(alertsIn(1)).toEqual(['never']);

  // The user leaves the app for an hour and comes back.
  act(() => void store.dispatch(updateCurrentStatus('background')));
  expect(alertsIn(60)).toEqual([]);
  act(() => void store.dispatch(updateCurrentStatus('active')));
  // No time passes here: coming to the front checks the age at once, without waiting for a tick.
  expect(alertsIn(0)).toEqual(['never']);
});
