/*
 * Runs the host against a small store made of the real alert reducer and a fixed `app` slice, and
 * checks when an alert is shown, how long it stays and what closing it sets off. Each test builds
 * its own store with `setUp`, then dispatches through `show` and renders through `mount`. The
 * `reauthenticate` listener and `dropdownRef` are shared by the whole file, so both are cleared
 * before each test.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { FullScreenModal } from '@/platform/FullScreenModal';
import { onTapDropdown } from '@/shell/dropdownTap';
import { loadComponentsAhead } from '@/shell/lazyComponent';
import { alertReducer, type DropdownRequest, showDropdown } from '@/store/alert';
import { AlertDismissEmitter, DropdownAlertWithSafeArea, dropdownRef } from './DropdownAlertHost';

jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/dropdownTap', () => ({
  onTapDropdown: jest.fn(),
}));

const saved: DropdownRequest = { type: 'success', title: 'Done!', message: 'Saved.' };
const signInAgain: DropdownRequest = {
  type: 'info',
  title: 'Some vehicle information unavailable',
  onDismissResolution: 'REAUTHENTICATE',
  alwaysOpened: true,
};

/**
 * With these metrics the provider draws its children at once; without them it would wait for a
 * native measurement.
 */
const onAPhone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, right: 0, bottom: 34, left: 0 },
};

const reauthenticate = jest.fn();
AlertDismissEmitter.on('REAUTHENTICATE', reauthenticate);

function setUp() {
  // Holds the style that the banner gives back to the status bar when it closes.
  const app = () => ({ style: { statusBarStyle: 'light-content' } });
  const store = configureStore({ reducer: { alert: alertReducer, app } });
  const show = (request: DropdownRequest) => act(() => void store.dispatch(showDropdown(request)));
  const mount = () =>
    render(
      <Provider store={store}>
        <SafeAreaProvider initialMetrics={onAPhone}>
          <DropdownAlertWithSafeArea />
        </SafeAreaProvider>
      </Provider>,
    );
  return { show, mount };
}

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

// The banner is a lazy component. Loading it first lets the tests find it right after `show`.
beforeAll(() => loadComponentsAhead());

beforeEach(() => {
  jest.useFakeTimers();
  // The host fills this only when it is empty, so a leftover would close alerts in an earlier
  // test's store.
  dropdownRef.current = null;
  reauthenticate.mockClear();
});

test('an alert from before the host is never shown', () => {
  const { show, mount } = setUp();
  show(saved);
  mount();
  expect(screen.queryByText('Done!')).toBeNull();
  show(saved);
  expect(screen.getByText('Done!')).toBeTruthy();
});

test('an alert goes by itself after four seconds, and can then come again', () => {
  const { show, mount } = setUp();
  mount();
  show(saved);
  // One millisecond short of the banner's 4000, which the next wait completes.
  wait(3999);
  expect(screen.getByText('Saved.')).toBeTruthy();
  wait(1);
  expect(screen.queryByText('Saved.')).toBeNull();
  show(saved);
  expect(screen.getByText('Saved.')).toBeTruthy();
});

// A new message changes the banner's key and mounts a new one. The same message keeps the key, so
// only the new alert object restarts the timer. Either way, the check comes 6000 ms after the
// first alert but 3000 ms after the second.
test.each(['Saved twice.', saved.message])(
  'an alert that replaces another has its own four seconds: %s',
  (message = '') => {
    const { show, mount } = setUp();
    mount();
    show(saved);
    wait(3000);
    show({ ...saved, message });
    wait(3000);
    expect(screen.getByText(message)).toBeTruthy();
  },
);

test('an alert that comes behind a window waits for it, and then has all its time', () => {
  const { show, mount } = setUp();
  const app = mount();
  const hours = render(<FullScreenModal name="Hours" visible onRequestClose={() => {}} />);
  show(saved);
  // While the window is open the host draws no banner, so no timer runs and these ten seconds
  // don't count. After the window goes, 3999 ms is still within the full time.
  wait(10_000);
  expect(app.queryByText('Saved.')).toBeNull();
  hours.unmount();
  wait(3999);
  expect(app.getByText('Saved.')).toBeTruthy();
});

test('a tap on the banner that asks to sign in again does so once', () => {
  const { show, mount } = setUp();
  mount();
  show({ ...signInAgain, onTap: 'GO_TO_COS_MODAL' });
  // `alwaysOpened` means no timer, so the banner is still there to be tapped after a minute.
  wait(60_000);
  fireEvent.press(screen.getByTestId('dropdown-alert'));
  expect(reauthenticate).toHaveBeenCalledTimes(1);
  expect(onTapDropdown).toHaveBeenCalledWith('GO_TO_COS_MODAL');
  expect(screen.queryByTestId('dropdown-alert')).toBeNull();
});

test('what was saved while that banner is up is told as ever, and a tap signs nobody in', () => {
  const { show, mount } = setUp();
  mount();
  show(signInAgain);
  // The second alert takes the place of the first, and with it go `alwaysOpened` and the dismissal
  // event. It therefore closes after the usual time, and a tap emits nothing.
  show(saved);
  wait(4000);
  expect(screen.queryByTestId('dropdown-alert')).toBeNull();

  show(signInAgain);
  show(saved);
  fireEvent.press(screen.getByTestId('dropdown-alert'));
  expect(reauthenticate).not.toHaveBeenCalled();
});

test('a screen that is left closes its banner without a consequence', () => {
  const { show, mount } = setUp();
  mount();
  show(signInAgain);
  // `closeAction` only hides the alert in the store. The dismissal event is emitted by the host's
  // own `close`, which this goes around.
  act(() => dropdownRef.current?.closeAction());
  expect(screen.queryByTestId('dropdown-alert')).toBeNull();
  expect(reauthenticate).not.toHaveBeenCalled();
});
