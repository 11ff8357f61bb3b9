/*
 * Checks the strip together with the two kinds of screens that make room for it. Banners come from
 * the app state directly or through the developer menu's entries, whose registration is mocked so
 * that a test can call them. Time moves by hand, because a banner first waits 300 ms and the strip
 * then takes as long to open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { appState } from '@/gen3/state/appState';
import type { BannerItem } from '@/gen3/state/slices/banner';
import { addDevMenuEntry } from '@/platform/devMenu';
import { WexoThemeProvider } from '@/ui-kit';
import { Banner } from './Banner';
import { BannerAwareScreenContainer } from './BannerAwareScreenContainer';
import { BannerAwareScrollableScreen } from './BannerAwareScrollableScreen';

jest.mock('@/platform/storage');
jest.mock('@/platform/devMenu', () => ({ addDevMenuEntry: jest.fn(() => () => {}) }));

const banners = () => appState.getState().banner;

beforeEach(() => {
  jest.useFakeTimers();
  // The app state outlives a test, so banners of the previous one have to go before the render.
  banners().resetBanners();
  render(
    <WexoThemeProvider mode="dark">
      <SafeAreaInsetsContext value={{ top: 47, bottom: 34, left: 0, right: 0 }}>
        <Banner />
        <BannerAwareScreenContainer testID="screen" />
        <BannerAwareScrollableScreen />
      </SafeAreaInsetsContext>
    </WexoThemeProvider>,
  );
});
afterEach(() => jest.useRealTimers());

const wait = (millis: number) => act(() => jest.advanceTimersByTime(millis));
const showKindra = (item?: Partial<BannerItem>) =>
  act(
    () =>
      void banners().showBanner('kindra', { icon: 'kindraBlack', label: 'Dryer paused', ...item }),
  );
/**
 * Runs the handler registered last under the title, since earlier ones may belong to an earlier
 * render.
 */
const choose = (title: string) =>
  act(() =>
    jest
      .mocked(addDevMenuEntry)
      .mock.calls.findLast(([offered]) => offered === title)?.[1](),
  );
const styleOf = (testID: string) => getAnimatedStyle(screen.getByTestId(testID) as never);
/**
 * The strip and both screens are read together, because the top inset has to move from one to the
 * others.
 */
const room = () => ({
  strip: styleOf('banner').height,
  screen: styleOf('screen').paddingTop,
  scrolling: styleOf('top-inset').height,
});
const CLOSED = { strip: 0, screen: 47, scrolling: 47 };

test('the strip opens after a moment, takes the top inset from the screens, and gives it back', () => {
  showKindra();
  wait(280);
  expect(room()).toEqual(CLOSED);
  expect(screen.queryByText('Dryer paused')).toBeNull();
  // Two steps are needed: the first completes the 300 ms wait and lets React render the banner,
  // which starts the animation that the second runs out. The strip is then 44 + 47 = 91 high.
  wait(20);
  wait(400);
  expect(room()).toEqual({ strip: 91, screen: 0, scrolling: 8 });
  expect(screen.getByText('Dryer paused')).toBeTruthy();

  act(() => banners().resetBanners());
  wait(350);
  expect(room()).toEqual(CLOSED);
});

test('a banner that goes before its time opens no empty strip', () => {
  showKindra();
  // The banner leaves after 100 of its 300 ms, so its timer must be cancelled; the waits below
  // would otherwise open the strip.
  wait(100);
  act(() => banners().resetBanners());
  wait(300);
  wait(400);
  expect(room()).toEqual(CLOSED);
});

test('a passing banner takes the place of a lasting one for ten seconds', () => {
  const onPress = jest.fn();
  showKindra({ onPress });
  wait(300);
  choose('Show Ephemeral banner');
  // The old banner is gone at once, while the new one still has its wait ahead.
  expect(screen.queryByText(/./)).toBeNull();
  wait(300);
  expect(screen.getByTestId('ephemeral-label')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();

  // With the 300 ms above this makes the ten seconds. The lasting banner then needs its own 300 ms
  // to return.
  wait(9700);
  wait(300);
  fireEvent.press(screen.getByRole('button', { name: 'Dryer paused' }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

// Clearing with no banner there must do no harm, which is why the list begins with it. Each later
// step waits 300 ms, as the banner that becomes active is shown after that delay.
test('the developer menu counts its banners and clears the newest first', () => {
  for (const [entry, label] of [
    ['Clear last banner', undefined],
    ['Show Kindra banner', 'Kindra event 1'],
    ['Show Kindra banner', 'Kindra event 2'],
    ['Clear last banner', 'Kindra event 1'],
    ['Clear last banner', undefined],
  ] as const) {
    choose(entry);
    wait(300);
    expect(screen.queryByTestId('kindra-label')?.props.children).toBe(label);
  }
});
