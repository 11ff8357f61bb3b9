/*
 * Drives the embedded browser through its handle and through the props it passes to a mocked web
 * page, and checks when the window opens, closes and calls back. `Screen` publishes the handle in
 * `browser`, `page()` reads the page's latest props, and `follow` asks whether an address may
 * load. Calls that change state are wrapped in `act`, so the next line sees the new render.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { listenToAppLinks } from '@/platform/appLinks';
import { useLayer } from '@/platform/layers';
import type { WebPageProps } from '@/platform/WebPage';
import {
  type BrowserControls,
  EmbeddedBrowser,
  type EmbeddedBrowserHandle,
  useEmbeddedBrowser,
} from './EmbeddedBrowser';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
// Keeps the real environment except for the base of the app's https links, which one of the
// redirect cases starts with.
jest.mock('@/platform/environment', () => ({
  ...jest.requireActual('@/platform/environment'),
  deeplinkHandleBase: 'https://go.wexo.example',
}));

/**
 * Jest hoists `jest.mock` above this line and lets a factory refer to outer variables whose names
 * start with `mock`. `WebPage` calls it through an arrow function, so the constant is read at
 * render time, when it has its value.
 */
const mockPage = jest.fn((_: WebPageProps) => null);
jest.mock('@/platform/WebPage', () => ({
  canShowInApp: () => true,
  WebPage: (props: WebPageProps) => mockPage(props),
}));

const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
const dispatch = jest.fn();
/**
 * Enough for `useDispatch`: dispatched actions end in the mock and the state stays empty.
 */
const store = { dispatch, getState: () => ({}), subscribe: () => () => {} };
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, right: 0, bottom: 34, left: 0 },
};

/**
 * Records the blur listener so that a test can leave the screen by calling it.
 */
const navigation = { addListener: jest.fn((_event: 'blur', _listener: () => void) => () => {}) };

let browser: EmbeddedBrowserHandle;

function Screen(props: Partial<Parameters<typeof EmbeddedBrowser>[0]>) {
  const [ref, operations] = useEmbeddedBrowser();
  browser = operations;
  return <EmbeddedBrowser testID="browser" {...props} ref={ref} />;
}

const show = (props: Parameters<typeof Screen>[0] = {}) =>
  render(
    <Provider store={store as never}>
      <SafeAreaProvider initialMetrics={metrics}>
        <NavigationContext.Provider value={navigation as never}>
          <Screen {...props} />
        </NavigationContext.Provider>
      </SafeAreaProvider>
    </Provider>,
  );

const page = () => mockPage.mock.lastCall?.[0] as WebPageProps;
/**
 * `act` doesn't hand back the callback's value, so the answer is carried out in a variable. False
 * means that the page must not load the address.
 */
const follow = (address: string) => {
  let isLoaded: boolean | undefined;
  act(() => {
    isLoaded = page().shouldLoad(address);
  });
  return isLoaded;
};
const isOpen = () => screen.queryByTestId('browser')?.props.visible === true;

// Clears recorded calls but keeps implementations, so `openURL` still resolves and `lastCall`
// can't come from an earlier test.
beforeEach(jest.clearAllMocks);

test('the browser opens, moves on and closes', () => {
  show();
  act(() => browser.goTo('https://a.example'));
  // `goTo` changes the address but doesn't open the window.
  expect(isOpen()).toBe(false);
  act(() => browser.openBrowser('https://b.example'));
  expect(isOpen()).toBe(true);
  expect(page().uri).toBe('https://b.example');
  act(() => browser.goTo('https://c.example'));
  expect(page().uri).toBe('https://c.example');
  act(() => browser.closeBrowser());
  expect(isOpen()).toBe(false);
});

test.each([
  ['vazadu-test://deep?path=alexa&code=1', 'vazadu-test://deep?path=alexa&code=1'],
  ['https://go.wexo.example/alexa?code=1', 'vazadu-test://deep?code=1&$deeplink_path=alexa'],
])('a page that leads to %s leads back into the app, unseen by the system', (address, link) => {
  const listener = jest.fn();
  listenToAppLinks(listener);
  show();
  act(() => browser.openBrowser('https://signin.example'));
  expect(follow('https://signin.example/password')).toBe(true);
  expect(follow(address)).toBe(false);
  expect(listener).toHaveBeenCalledWith(link);
  expect(openURL).not.toHaveBeenCalled();
  expect(isOpen()).toBe(false);
});

test('a browser that is to stay open keeps its page', () => {
  show({ closeBrowserOnCaptureRedirection: false });
  act(() => browser.openBrowser('https://signin.example'));
  expect(follow('vazadu-test://deep?path=alexa')).toBe(false);
  expect(isOpen()).toBe(true);
  expect(page().uri).toBe('https://signin.example');
});

test('the back button leads through the pages, and from the first one out', () => {
  show();
  act(() => browser.openBrowser('https://signin.example'));
  const goBack = () => act(() => screen.getByTestId('browser').props.onRequestClose());
  act(() => page().onNavigate({ url: 'https://signin.example/2', canGoBack: true }));
  goBack();
  expect(isOpen()).toBe(true);
  // Back at the first page there is no history left, so the same button closes the window.
  act(() => page().onNavigate({ url: 'https://signin.example', canGoBack: false }));
  goBack();
  expect(isOpen()).toBe(false);
});

test('the window goes with its screen, and ends the wait for an answer', () => {
  const closeButtonCallback = jest.fn();
  show({ closeButtonCallback });
  const leaveScreen = () => act(() => navigation.addListener.mock.lastCall?.[1]());
  // The window is still closed, so leaving must not report the end of a wait that hasn't begun.
  leaveScreen();
  expect(closeButtonCallback).not.toHaveBeenCalled();
  act(() => browser.openBrowser('https://signin.example'));
  leaveScreen();
  expect(closeButtonCallback).toHaveBeenCalledTimes(1);
  expect(isOpen()).toBe(false);
});

/**
 * Stands for a dialog opened inside the window: its layer gets the back press, and the browser
 * stays open.
 */
const answer = jest.fn();
function Question() {
  useLayer({ kind: 'alertInWindow', isOpen: true, onBack: answer });
  return null;
}

test('the back button belongs to a question in the window first', () => {
  show({ header: () => <Question /> });
  act(() => browser.openBrowser('https://signin.example'));
  act(() => screen.getByTestId('browser').props.onRequestClose());
  expect(answer).toHaveBeenCalledTimes(1);
  expect(isOpen()).toBe(true);
});

test('the header knows the page, and its close button ends the wait for a vehicle', () => {
  const closeButtonCallback = jest.fn();
  const header = ({ navigationState, initialLoadFinished, close }: BrowserControls) => (
    <Text onPress={close}>{`${navigationState?.url} ${initialLoadFinished}`}</Text>
  );
  show({ header, closeButtonCallback });
  act(() => browser.openBrowser('https://signin.example'));
  act(() => {
    page().onNavigate({ url: 'https://signin.example/2' });
    page().onLoadEnd();
  });
  fireEvent.press(screen.getByText('https://signin.example/2 true'));
  expect(closeButtonCallback).toHaveBeenCalled();
  expect(dispatch).toHaveBeenCalledWith(
    expect.objectContaining({ payload: { connectingToSmartCar: false } }),
  );
  expect(isOpen()).toBe(false);
  // Opening again starts afresh: closing dropped the page state and the finished flag of the
  // previous visit.
  act(() => browser.openBrowser('https://signin.example'));
  expect(screen.getByText('undefined false')).toBeTruthy();
});
