/*
 * Tests which charger a press opens, and on which screen, while chargers come and go. The carousel
 * is replaced by a mock that records its props, so the test can call the swipe and press handlers
 * directly.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { showAtHome } from '@/legacy/components/testing';
import { NavigationService } from '@/shell/services/navigation';
import { setFinishedFirstDataLoad } from '@/store/app';
import { bulkUpdateWexoDrives, type WexoDriveData } from '@/store/wexoDrive';
import { WexoDriveFlowCard } from './WexoDriveFlowCard';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
/**
 * Jest lifts `jest.mock` above the other code and lets its factory use outer variables just when
 * their names begin with `mock`. The call sits inside the component, so it happens at render time,
 * when the variable is set.
 */
const mockCarousel = jest.fn();
jest.mock('@/legacy/components/charger-avatar/WexoDriveAvatar', () => ({
  WexoDriveAvatar: (props: object) => mockCarousel(props),
}));

const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
const charger = (id: string, make?: string) =>
  ({
    hardwareId: id,
    spaceId: `${id}-circuit`,
    ...(make && { personalization: { make } }),
  }) as WexoDriveData;
const first = charger('first');
/**
 * The make gives this charger a `personalization`, so a press leads straight to its screen. The
 * first one has none and leads to the vehicle account.
 */
const second = charger('second', 'Ford');

type Carousel = { onPressHandler: () => void; onEndSwipe: (item: object, index: number) => void };
/**
 * Reads the props of the latest render on each call, since handlers from an earlier render would
 * still hold the old index.
 */
const carousel = () => mockCarousel.mock.lastCall?.[0] as Carousel;

test('a press opens the charger that was swiped to, wherever it stands by then', () => {
  jest.useFakeTimers();
  mockCarousel.mockReturnValue(<Text>charger</Text>);
  const { store } = showAtHome(
    <WexoDriveFlowCard />,
    setFinishedFirstDataLoad(),
    bulkUpdateWexoDrives({ wexoDrives: [first, second] }),
  );
  act(() => carousel().onEndSwipe(second, 1));
  // Removing the first charger moves the second from index 1 to 0. It is found by its id, so the
  // press still opens it, now with index 0.
  act(() => void store.dispatch(bulkUpdateWexoDrives({ wexoDrives: [second] })));
  act(() => carousel().onPressHandler());
  expect(navigate).toHaveBeenLastCalledWith('Drive', {
    initialAvatarIndex: 0,
    hardwareId: 'second',
    spaceId: 'second-circuit',
  });

  // Both chargers are back and the second is still the shown one, at index 1. After 500 ms the
  // timer drops that choice, so the press opens the first.
  act(() => void store.dispatch(bulkUpdateWexoDrives({ wexoDrives: [first, second] })));
  act(() => void jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByText('Manage Charge'));
  expect(navigate).toHaveBeenLastCalledWith('VehicleAccount', {
    targetScreen: 'Drive',
    targetScreenParams: { initialAvatarIndex: 0 },
    hardwareId: 'first',
  });
});
