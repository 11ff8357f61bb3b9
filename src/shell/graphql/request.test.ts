/*
 * Sends requests through `makeRequest`, `makeRequestSaga` and `usePolling` to a fake server, and
 * checks what reaches the caller, the alert and analytics. `serve` sets the answers by operation
 * name, and what was sent is read from the mocked `fetch` or from the list that `serve` hands
 * back. The mocks are shared by all tests, so their calls are cleared before each one. A test that
 * needs fake timers puts the real ones back.
 */
import { act, renderHook } from '@testing-library/react-native';
import { runSaga } from 'redux-saga';
import { currentEnv } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { ModalHandler } from '@/shell/modals';
import { getAccessToken } from '@/shell/services/accessToken';
import { AnalyticsService } from '@/shell/services/analytics';
import { closeRealtimeClients } from '@/shell/signOut';
import { store } from '@/store';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { apiActionsTypes } from './actionTypes';
import { asDocument } from './gql';
import {
  type Alerts,
  graphQLRequest,
  makeRequest,
  makeRequestSaga,
  type RequestContext,
  recordedAs,
  usePolling,
} from './request';
import { isUnanswered } from './requestErrors';
import { found, later, refused, serve } from './testServer';

jest.mock('@/shell/services/accessToken', () => ({
  ...jest.requireActual('@/shell/services/accessToken'),
  getAccessToken: jest.fn(),
}));

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));
/**
 * Jest lifts `jest.mock` above the imports and lets its factories use only outside variables whose
 * names begin with "mock". This one is read when `getState` is called, so a test can change the
 * status at any time.
 */
const mockApp = { lastConnectionStatus: 'Connected' };
jest.mock('@/store', () => ({
  store: { dispatch: jest.fn(), getState: () => ({ app: mockApp }) },
}));
jest.mock('@/shell/alerts', () => ({
  showGenericErrorAlert: jest.fn(),
  showUnknownErrorDropdown: () => 'dropdown',
}));

const mockTrack = jest.fn(async (..._event: unknown[]) => {});
jest.mock('@/platform/analytics', () => ({
  createAnalyticsClient: async () => ({ track: mockTrack }),
}));

/**
 * The `data` alias is needed, because the request functions hand back what stands under it.
 */
const SET_PANEL_WIFI = asDocument<{ data: string }, typeof variables>(`
  mutation SetPanelWifi($panelId: ID!, $networkName: String!, $password: String!) {
    data: setPanelWifi(panelId: $panelId, networkName: $networkName, password: $password)
  }
`);
const variables = { panelId: 'p1', networkName: 'Home', password: 'correct horse' };
const context: RequestContext = {
  alerts: 'always',
  ...recordedAs(AnalyticsObject.WIFI_CONNECTION, AnalyticsAction.UPDATED),
};

/**
 * Runs the request step as a worker would. The empty `onError` keeps redux-saga from logging the
 * failure, while the promise still rejects.
 */
const inWorker = (actionType: string, minDelay = 0) =>
  runSaga({ onError: () => {} }, () =>
    makeRequestSaga({
      document: SET_PANEL_WIFI,
      variables,
      context: { ...context, minDelay },
      actionType,
    }),
  ).toPromise();

const eventsSent = () => JSON.stringify(mockTrack.mock.calls);

beforeAll(() => {
  jest.replaceProperty(currentEnv, 'SEGMENT_WRITE_KEY', 'key');
  jest.replaceProperty(currentEnv, 'API_BASE_URL', 'https://api.example/graphql');
  AnalyticsService.setup({ getState: () => undefined as never });
});

beforeEach(() => {
  // Set again for each test, because one of them makes it reject, and clearing the calls wouldn't
  // undo that.
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.spyOn(console, 'debug').mockImplementation();
  jest.mocked(showGenericErrorAlert).mockClear();
  jest.mocked(store.dispatch).mockClear();
  mockTrack.mockClear();
});

test('a request carries the document, its name and who asks', async () => {
  serve({ SetPanelWifi: () => found('Home') });
  await expect(makeRequest({ document: SET_PANEL_WIFI, variables, context })).resolves.toBe('Home');
  const [url, { method, headers, body }] = jest.mocked(fetch).mock.calls[0] as [
    string,
    RequestInit,
  ];
  expect([url, method]).toEqual(['https://api.example/graphql', 'POST']);
  expect(headers).toMatchObject({ authorization: 'Bearer token', Accept: 'application/json' });
  expect(JSON.parse(String(body))).toEqual({
    query: expect.stringContaining('mutation SetPanelWifi('),
    variables,
    operationName: 'SetPanelWifi',
  });
});

// The rows meet different parts of the check in `graphQLRequest`: errors, a status that isn't ok,
// and missing data. The 401 row carries data and still fails, since its status is enough.
test.each([
  ['a GraphQL error', refused('No such network'), 'No such network'],
  ['a server error without a word', { status: 500, data: {} }, undefined],
  ['a refused token', { status: 401, data: { data: 'Home' } }, undefined],
  ['an answer without data', {}, undefined],
])('%s is a failure and is told once', async (_, answer, text) => {
  serve({ SetPanelWifi: () => answer });
  // An empty text matches any message, so the rows without one only ask for a rejection.
  await expect(inWorker(apiActionsTypes.setPanelWifi)).rejects.toThrow(text ?? '');
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([[text]]);

  // The same failure in a poll adds no alert, so the count stays at one.
  await expect(inWorker(apiActionsTypes.currentUserStartPolling)).rejects.toThrow(text ?? '');
  expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);
});

describe('a failure is told', () => {
  const GET_PANEL = asDocument<{ data: string }>('query GetPanel { data: getPanel }');
  const told = () => jest.mocked(showGenericErrorAlert).mock.calls.length;

  // The columns are the document, its `alerts`, the answer and the number of alerts. A 504 counts
  // as unanswered only for a change. For a question it is a refusal, so `ifRefused` tells of it
  // once, while a question without any answer stays quiet.
  test.each<[string, unknown, Alerts, ReturnType<typeof refused> | undefined, number]>([
    ['a refused change', SET_PANEL_WIFI, 'always', refused(), 1],
    ['a change without an answer', SET_PANEL_WIFI, 'always', undefined, 1],
    ['a change that its sender tells of', SET_PANEL_WIFI, 'never', refused(), 0],
    ['a refused question', GET_PANEL, 'ifRefused', refused(), 1],
    ['a question that a gateway lost', GET_PANEL, 'ifRefused', refused('', false, 504), 1],
    ['a question without an answer', GET_PANEL, 'ifRefused', undefined, 0],
    ['a question that a press asked', GET_PANEL, 'always', undefined, 1],
  ])('%s', async (_, document, alerts, answer, times) => {
    // The handler's state outlives a test, and a modal left open would hold back the `ifRefused`
    // alerts.
    ModalHandler.close();
    serve(answer ? { SetPanelWifi: () => answer, GetPanel: () => answer } : {});
    const onError = jest.fn();
    await makeRequest({ document, variables, context: { alerts }, onError } as never);
    expect(onError).toHaveBeenCalledTimes(1);
    expect(told()).toBe(times);
  });

  // The alert itself is a mock and opens nothing, so the modal opened here is the only one in the
  // way. It holds back the first `ifRefused`, and `always` passes it, which makes one.
  // `closeUnasked` leaves it open, so the count stays at one until `close` lets the later
  // questions through.
  test('but takes the place of an open modal only if a press has asked', async () => {
    serve({ GetPanel: () => refused() });
    const ask = (alerts: Alerts) =>
      makeRequest({ document: GET_PANEL, context: { alerts }, onError: () => {} });
    ModalHandler.open(() => null);
    await ask('ifRefused');
    expect(told()).toBe(0);
    await ask('always');
    expect(told()).toBe(1);
    ModalHandler.closeUnasked();
    await ask('ifRefused');
    expect(told()).toBe(1);
    ModalHandler.close();
    await ask('ifRefused');
    expect(told()).toBe(2);
    ModalHandler.closeUnasked();
    await ask('ifRefused');
    expect(told()).toBe(3);
    ModalHandler.close();
  });

  test.each([
    ['the phone', {}],
    ['a gateway', { SetPanelWifi: () => ({ status: 504 }) }],
  ])('but a change for which %s got no answer never as not made', async (_, answers) => {
    // Without a handler the request fails unanswered, and `graphQLRequest` turns a change's 504
    // into a `TimeoutError`. Both end in the same alert.
    serve(answers);
    await makeRequest({ document: SET_PANEL_WIFI, variables, context, onError: () => {} });
    expect(jest.mocked(showGenericErrorAlert).mock.lastCall?.[0]).toMatch('may or may not');
  });
});

describe('on a phone that is known to have no internet', () => {
  beforeEach(() => {
    jest.useFakeTimers();
    // `requireConnection` comes before a change is sent, so this status decides whether the change
    // leaves the phone at all.
    mockApp.lastConnectionStatus = 'Disconnected';
  });
  afterEach(() => {
    jest.useRealTimers();
    mockApp.lastConnectionStatus = 'Connected';
  });

  test.each<[string, () => Promise<unknown>, string[]]>([
    ['out of reach', () => Promise.reject(new TypeError()), []],
    ['silent', () => new Promise(() => {}), []],
    ['there again', async () => ({}), ['SetPanelWifi', 'SetPanelWifi']],
  ])('a change finds the service %s', async (_, look, sent) => {
    const requests = serve({ SetPanelWifi: () => found('Home') });
    // Taken after `serve`, so that the wrapper below passes changes on to the fake server. A call
    // that isn't a POST is the look for the service, which `look` answers.
    const post = globalThis.fetch;
    globalThis.fetch = jest.fn((url, init) =>
      init?.method === 'POST' ? post(url, init) : (look() as Promise<Response>),
    );
    const errors: unknown[] = [];
    const onError = (error: unknown) => void errors.push(error);
    makeRequest({ document: SET_PANEL_WIFI, variables, context, onError });
    inWorker(apiActionsTypes.setPanelWifi).catch(onError);
    // Less than the usual 20 seconds, yet enough to give up on a service that stays silent.
    await jest.advanceTimersByTimeAsync(5000);

    expect(requests.map(({ operation }) => operation)).toEqual(sent);
    // Both ways of asking fail, hence two entries. Neither counts as unanswered, because nothing
    // was sent and the change surely wasn't made.
    expect(errors.map(isUnanswered)).toEqual(sent.length ? [] : [false, false]);
    const told = jest.mocked(showGenericErrorAlert).mock.calls.map(([text]) => text);
    expect(told).toEqual(errors.map(() => expect.stringMatching('nothing was done')));
  });
});

test.each([
  ['an answer', found('Home')],
  ['a refusal', refused()],
])('%s that comes after a log-out touches nothing', async (_, late) => {
  const answer = later();
  serve({ SetPanelWifi: answer.answer });
  const touched = jest.fn();
  // Not awaited, because the promise stays open after a sign-out. `touched` stands for both
  // callbacks and both outcomes of the promise.
  makeRequest({
    document: SET_PANEL_WIFI,
    variables,
    context,
    onComplete: touched,
    onError: touched,
  }).then(touched, touched);
  await closeRealtimeClients();
  answer.arrive(late);
  // Lets the waiting promise callbacks run. Without this the checks would pass before the late
  // answer could touch anything.
  await new Promise(setImmediate);
  expect(touched).not.toHaveBeenCalled();
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
});

test('what a server may not show stays out of the alert and the error', async () => {
  serve({ SetPanelWifi: () => refused('stack trace', false) });
  const onError = jest.fn();
  await makeRequest({ document: SET_PANEL_WIFI, variables, context, onError });
  // The error's message is empty and the alert gets no text, so neither repeats the server's
  // words.
  expect(onError.mock.calls[0][0].message).toBe('');
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([[undefined]]);
});

test('a password reaches analytics neither from a success nor from any failure', async () => {
  for (const answer of [
    found('Home'),
    refused('No such network'),
    refused(`Bad variables: ${JSON.stringify(variables)}`, false),
  ]) {
    serve({ SetPanelWifi: () => answer });
    await inWorker(apiActionsTypes.setPanelWifi).catch(() => {});
    await makeRequest({ document: SET_PANEL_WIFI, variables, context, onError: () => {} });
  }
  // Now the server knows no operation, which adds a failure without an answer.
  serve({});
  await inWorker(apiActionsTypes.setPanelWifi).catch(() => {});
  await new Promise(process.nextTick);

  // Three answers, each asked for in two ways, make six events, and the unanswered request makes
  // the seventh.
  expect(mockTrack).toHaveBeenCalledTimes(7);
  // Shows that failure texts do reach the events, without which the next check would prove little.
  // A success hands `trackEvent` its variables with the password among them, so the password has
  // to be dropped after that call.
  expect(eventsSent()).toContain('No such network');
  expect(eventsSent()).not.toContain('correct horse');
});

test('a screen hears of a failed token like of any other failure', async () => {
  jest.mocked(getAccessToken).mockRejectedValue(new Error('No current user'));
  const onError = jest.fn();
  // The token is fetched inside the `try` of `makeRequest`, so its failure takes the same path to
  // `onError`.
  await makeRequest({ document: SET_PANEL_WIFI, variables, context, onError });
  expect(onError).toHaveBeenCalledTimes(1);
});

test.each([
  [undefined, 20_000],
  [90_000, 90_000],
])(
  'with the time limit %s, a request without an answer ends after %d ms',
  async (timeLimit, end) => {
    jest.useFakeTimers();
    serve({ SetPanelWifi: later().answer });
    const failed = jest.fn();
    makeRequest({ document: SET_PANEL_WIFI, variables, context: { ...context, timeLimit } }).catch(
      failed,
    );
    // For the usual limit the clock stops at 19,999 ms, where the request must still be open, and
    // then goes on to 20,001 ms.
    await jest.advanceTimersByTimeAsync(end - 1);
    expect(failed).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(2);
    expect(failed).toHaveBeenCalled();
    // The time limit also aborts the `fetch`, so the request doesn't go on unheard.
    expect(jest.mocked(fetch).mock.lastCall?.[1]?.signal?.aborted).toBe(true);
    jest.useRealTimers();
  },
);

test('a success takes its least time, a failure none', async () => {
  jest.useFakeTimers();
  const ended = jest.fn();
  serve({ SetPanelWifi: () => found('Home') });
  // The saga starts the request and the delay together, so a success waits for the slower one and
  // a rejection ends both at once. `makeRequest` differs: it waits before it sends, so its
  // failures are delayed too.
  inWorker(apiActionsTypes.setPanelWifi, 1000).then(ended);
  await jest.advanceTimersByTimeAsync(999);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(ended).toHaveBeenCalledWith('Home');

  serve({ SetPanelWifi: () => refused() });
  inWorker(apiActionsTypes.setPanelWifi, 1000).catch(ended);
  await jest.advanceTimersByTimeAsync(0);
  expect(ended).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('a document of several operations is sent without a name', async () => {
  // The fake server looks an answer up by operation name, and here that name is `undefined`.
  serve({ undefined: () => found(1) });
  await graphQLRequest(
    '/',
    'query a { currentUser { userId } }\nquery b { getKumoCloudAuthUrl }',
    {},
    {},
  );
  // `operationNameOf` finds two operations and gives `undefined`, which `JSON.stringify` leaves
  // out of the body.
  expect(JSON.parse(String(jest.mocked(fetch).mock.calls[0]?.[1]?.body))).not.toHaveProperty(
    'operationName',
  );
});

test('a screen polls once by itself, and again and again between start and stop', async () => {
  jest.useFakeTimers();
  let networkName = 'Home';
  const requests = serve({ SetPanelWifi: () => found(networkName) });
  const { result, unmount } = renderHook(() =>
    usePolling({ document: SET_PANEL_WIFI, variables, context, onError: () => {} }, 15_000),
  );
  // A minute is four intervals, yet only the request of the first render is sent, since no timer
  // runs before the start.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(result.current[0]).toBe('Home');
  expect(requests).toHaveLength(1);

  networkName = 'Garden';
  act(() => result.current[1]());
  // Starting sends nothing at once. The timer fires after 15 and 30 seconds, which makes three
  // requests with the first one.
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(requests).toHaveLength(3);
  expect(result.current[0]).toBe('Garden');

  // Stopping clears the timer, so the next minute adds no request, and the screen is still mounted
  // while it passes.
  act(() => result.current[2]());
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  unmount();
  expect(requests).toHaveLength(3);
  jest.useRealTimers();
});
