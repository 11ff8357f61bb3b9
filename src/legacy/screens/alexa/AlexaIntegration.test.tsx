/*
 * Runs the screen against the real store and watcher, with served answers in place of the network.
 * Each test sets the answers, opens the screen, and swaps them before a press, so that the second
 * round of requests meets a different service. The checks look at what the user sees and at the
 * absence of an alert.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, refused, serve, settle } from '@/shell/graphql/testServer';
import { logout } from '@/store/app';
import { AlexaIntegration } from './AlexaIntegration';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/WebPage', () => ({}));
jest.mock('@/shell/alerts');

// The store starts a timer when it loads.
jest.useFakeTimers();
/**
 * Loaded with `require` because imports are hoisted above `useFakeTimers`, and the store's timer
 * would then be a real one.
 */
const { store, runWatcher } = require('@/store') as typeof import('@/store');
runWatcher(require('@/legacy/api/rootWatcher').root);

const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};
const status = (alexaEnabled: boolean) => () => found({ email: 'a@b.c', alexaEnabled });
const answers = {
  getAlexaStatus: status(false),
  getAlexaUrl: () => found({ alexaApp: 'https://app', lwaFallback: 'https://page' }),
};

async function open() {
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <AlexaIntegration />
      </SafeAreaProvider>
    </Provider>,
  );
  // Lets the requests sent on mount finish inside `act`, so that the tests begin with their
  // outcome drawn.
  await act(settle);
}
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await act(settle);
};

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  // The tests share one store. A link state left by an earlier test would count as known and keep
  // the failure message away.
  store.dispatch(logout());
});

test.each(['getAlexaStatus', 'getAlexaUrl'])(
  'without an answer to %s the screen says so, and asks again',
  async (lost) => {
    // Only one of the two requests fails. Either loss is enough, because a state of "not linked"
    // is of no use without the addresses for linking.
    serve({ ...answers, [lost]: () => Promise.reject(new TypeError('Network request failed')) });
    await open();
    screen.getByText('Your Alexa connection could not be loaded.');
    serve(answers);
    await press('Try Again');
    expect(screen.getByRole('button', { name: 'Connect to Alexa' })).toBeEnabled();
    expect(showGenericErrorAlert).not.toHaveBeenCalled();
  },
);

test('a link that is taken away is no failure when it can’t be read back', async () => {
  serve({ ...answers, getAlexaStatus: status(true) });
  await open();
  // The removal succeeds but the status request after it is refused. The connect button must still
  // appear, so the screen can't depend on that second answer.
  serve({ alexaDisable: () => found(true), getAlexaStatus: () => refused() });
  await press('Disconnect Alexa');
  expect(screen.getByRole('button', { name: 'Connect to Alexa' })).toBeEnabled();
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
});
