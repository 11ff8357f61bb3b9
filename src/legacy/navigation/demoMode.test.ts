/*
 * Runs the opening, cancelling and failing of a simulated home against a faked `fetch`, clock and
 * `getUserInfo`. Dispatched actions gather in one list, which `stateAfter` turns into the state to
 * check, so no live store is involved. Each request takes the next queued answer, or the token
 * `new` when the queue is empty, and is recorded in `sent`. These lists and the demo session
 * outlive a single test, so `beforeEach` has to reset them.
 */
import { currentEnv } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import { demoSession } from '@/shell/services/demoSession';
import { getUserInfo } from '@/shell/services/userInfo';
import { setDemoModeToken, setDemoModeTokenAndStartDemoMode } from '@/store/auth';
import { SimulatedHomeFlags } from '@/store/enums';
import { stateAfter } from '@/store/testing';
import { getDemoModeToken, goToDemoMode, withdrawVisit } from './demoMode';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/services/userInfo', () => ({ getUserInfo: jest.fn() }));

const { THE_WATTS_RESIDENCE, THE_SECRET_MILES } = SimulatedHomeFlags;

const actions: { type: string }[] = [];
const dispatch = jest.fn((action) => {
  actions.push(action);
  return action;
});
const held = () => stateAfter(...actions).auth.demoModeToken;

const sent: { path?: string; body: Record<string, unknown> }[] = [];
/**
 * Holds functions rather than responses, so that an answer is created, or starts waiting for
 * `late`, only when its request comes.
 */
const answers: (() => Promise<Response>)[] = [];
const answer = (token: string) => async () =>
  new Response(JSON.stringify({ createDemoMode: { token } }));

const identifyUser = jest.spyOn(AuthService, 'identifyUser').mockResolvedValue();
const home = { buildingId: 'home', mostUpstreamPanelId: 'panel', userId: 'visitor' };

/** Answers that are chained to this promise come only when the test calls `arrive`. */
let late: Promise<void>;
let arrive = () => {};

/**
 * `JSON.stringify` drops an undefined `iat`, so a call without an argument gives a token with an
 * empty payload, which `isDueForRenewal` treats as not due.
 */
const tokenIssuedAt = (iat?: number) => `e30.${btoa(JSON.stringify({ iat }))}.`;
const HOUR = 3600;

beforeEach(() => {
  // Set again for each test, because one test below clears it and the change would carry over.
  currentEnv.INTRO_API_URL = 'demo.example.com';
  actions.length = 0;
  sent.length = 0;
  answers.length = 0;
  late = new Promise((resolve) => {
    arrive = resolve;
  });
  AuthService.setDemoModeState(false);
  jest.mocked(getUserInfo).mockResolvedValue(home);
  jest.useFakeTimers({ now: new Date('2026-06-21T12:00:00Z'), doNotFake: ['nextTick'] });
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const body = JSON.parse(String(init?.body));
    sent.push({ path: String(address).split('/').pop(), body });
    return (answers.shift() ?? answer('new'))();
  });
});
afterEach(() => jest.useRealTimers());

/**
 * In seconds, the unit of `iat`.
 */
const now = Date.parse('2026-06-21T12:00:00Z') / 1000;

// The age is rounded to whole hours before it is compared with 12. At 41,400 seconds, 11.5 rounds
// up to 12 and the token is replaced; one second less rounds down to 11 and it is kept.
test.each([
  ['11 h 29 min 59 s old', tokenIssuedAt(now - 11.5 * HOUR + 1), true],
  ['11 h 30 min old', tokenIssuedAt(now - 11.5 * HOUR), false],
  ['without a time', tokenIssuedAt(), true],
])('a token %s is used again: %3$s', async (_, token, isKept) => {
  expect(await goToDemoMode(dispatch, THE_WATTS_RESIDENCE, token)).toBe(true);
  expect(await AuthService.getToken()).toBe(`Bearer ${isKept ? token : 'new'}`);
  expect(sent.map(({ path, body }) => [path, body.demoModeUnused])).toEqual(
    isKept
      ? []
      : [
          ['demo-mode-end', true],
          ['demo-mode-start', undefined],
        ],
  );
});

test('the demo-mode service hears which home is wanted', async () => {
  // The last argument forces a new token. `chooseToken` then skips the stored one altogether, so
  // `old` causes no `demo-mode-end` request.
  await goToDemoMode(dispatch, THE_SECRET_MILES, 'old', undefined, undefined, true);
  expect(sent).toEqual([
    {
      path: 'demo-mode-start',
      body: expect.objectContaining({
        startTime: '2026-06-21T12:00:00.000Z',
        buildingName: 'The Vozoza Rarud',
        virtualDataType: 'MULTI_DRIVE_EV_SIMULATED_HOME_PANEL',
      }),
    },
  ]);
});

test('an environment without simulated homes asks nobody for one', async () => {
  currentEnv.INTRO_API_URL = undefined;
  // Null can only come from the `catch` in `getDemoModeToken`, since an answer without a token
  // gives an empty string.
  expect(await getDemoModeToken(dispatch)).toBeNull();
  expect(sent).toEqual([]);
});

test('a home that does not open leaves nothing of demo mode behind', async () => {
  // Without a `buildingId`, `enterHome` throws after demo mode has already started, so there is a
  // session and a token to undo.
  jest.mocked(getUserInfo).mockResolvedValue({});
  expect(await goToDemoMode(dispatch, THE_WATTS_RESIDENCE, '', undefined, () => {})).toBe(false);
  const { app, auth } = stateAfter(...actions);
  expect([app.isDemoMode, auth.demoModeToken]).toEqual([false, '']);
  expect(sent.at(-1)).toMatchObject({ path: 'demo-mode-end', body: { token: 'new' } });
});

// The first case holds the visit before `opening.token` is set, the second after, so
// `withdrawVisit` is tried both without and with a token.
test.each([
  ['its token', () => answers.push(() => late.then(answer('new')))],
  ['its home', () => jest.mocked(getUserInfo).mockReturnValue(late.then(() => home))],
])('who leaves while %s is on its way can sign in: nothing comes after', async (_, hold) => {
  hold();
  identifyUser.mockClear();
  const onDone = jest.fn();
  const visit = goToDemoMode(dispatch, THE_WATTS_RESIDENCE, '', onDone, () => {});
  await jest.advanceTimersByTimeAsync(100);
  await withdrawVisit(dispatch);
  expect(demoSession).toEqual({ isActive: false });
  // From here the list holds only what the cancelled visit still dispatches.
  actions.length = 0;

  arrive();
  // Undefined means withdrawn, whereas false would mean failed. The error from `whileWanted` ends
  // the visit at its next step.
  expect(await visit).toBeUndefined();
  expect(demoSession).toEqual({ isActive: false });
  expect(stateAfter(...actions).app.isDemoMode).toBe(false);
  expect(identifyUser).not.toHaveBeenCalled();
  expect(onDone).not.toHaveBeenCalled();
});

test('who leaves for the home that has opened stays in it', async () => {
  // `goToDemoMode` clears `opening` before it calls `onDone`, so the withdrawal finds no visit and
  // no token to end.
  const onDone = () => void withdrawVisit(dispatch);
  expect(await goToDemoMode(dispatch, THE_WATTS_RESIDENCE, '', onDone, () => {})).toBe(true);
  expect(demoSession.isActive).toBe(true);
});

test('a visit that cannot go on after a restart is over', async () => {
  actions.push(setDemoModeTokenAndStartDemoMode(''));
  answers.push(async () => new Response('{"message":"later"}', { status: 503 }));
  expect(await goToDemoMode(dispatch, THE_WATTS_RESIDENCE, '')).toBe(false);
  expect(stateAfter(...actions).app.isDemoMode).toBe(false);
});

test('a token fetched in advance comes too late for a home chosen meanwhile', async () => {
  // Answers go out in order of request: the early fetch gets the one that waits, the chosen home
  // the immediate one. When `early` arrives, its request number is no longer the newest, so it
  // isn't dispatched.
  answers.push(() => late.then(answer('early')), answer('chosen'));
  const early = getDemoModeToken(dispatch);
  await getDemoModeToken(dispatch, THE_SECRET_MILES);
  arrive();
  await early;
  expect(held()).toBe('chosen');
  expect(actions).toEqual([setDemoModeToken('chosen')]);
});
