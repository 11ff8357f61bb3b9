/*
 * Tests the event hook through a small component that reports what the hook returns. The history
 * request is replaced by promises kept in a list, so a test decides when and in which order they
 * are answered or refused. Messages go through the real emitter, and a change in the panel is
 * dispatched to the store. Branch ids are single letters, so that the held list reads as one word.
 */
import type { PartialMessage } from '@protobuf-ts/runtime';
import { act } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { GetKindraHistoryResponse as History } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import {
  KindraTrait_KindraEventEnd as End,
  KindraTrait_KindraEventModify as Modify,
} from '@/messages/io/wexo/traits/kindra/kindra';
import { showGenericErrorAlert } from '@/shell/alerts';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import {
  GrpcFrontendService,
  TraitMessageEventEmitter,
  TraitMessageEventEmitterTypes,
} from '@/trait-client/legacy';
import { useSubscribeToKindraEventUpdates } from './useSubscribeToKindraEventUpdates';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alerts');

/**
 * Jest lifts jest.mock above the imports and accepts this outer variable in the factory for its
 * "mock" prefix. It is read when the hook runs, so a test can change it before rendering.
 */
let mockIsSubscribed = true;
jest.mock('@/shell/hooks', () => ({
  ...jest.requireActual('@/shell/hooks'),
  useLaunchDarklyFlags: () => ({ ENABLE_ABLY_SUBSCRIBE: mockIsSubscribed }),
}));

const { KINDRA_EVENT_END, KINDRA_EVENT_MODIFY } = TraitMessageEventEmitterTypes;

/**
 * Without a start the panel has no active event, which is how a test makes the store forget a
 * running one.
 */
const runningSince = (start?: string) =>
  addOrUpdatePanelData({
    panelId: 'house',
    kindraInfo: { isKindraActive: Boolean(start), ongoingKizEventStartTimeMsec: start },
  });

const holding = (branchId: string) => Modify.create({ controlledBranches: [{ branchId }] });
const running = { currentOngoingEvent: { start: { controlledBranches: [{ branchId: 'a' }] } } };
const twoRecaps = { eventRecaps: { 1000: {}, 900: {} } };

/**
 * toEqual treats an undefined property like an absent one, so an expected object without a recap
 * also asserts that there is none.
 */
const shown = jest.fn();

function Screen({ linked }: { linked?: string }) {
  const event = useSubscribeToKindraEventUpdates('house', linked);
  shown({
    isRecap: event.isRecapEventInfo,
    held: event.managedBranches?.map(({ branchId }) => branchId).join(''),
    recap: event.targetEventRecap?.timestamp,
    isNotLoaded: event.tryAgain && true,
  });
  return null;
}

function open({ since, linked }: { since?: string; linked?: string }) {
  // Kept in the order in which they were asked; a test answers the latest unless it gives another
  // place.
  const requests: {
    start: string;
    end: string;
    resolve(history: History): void;
    reject(error: Error): void;
  }[] = [];
  jest
    .spyOn(GrpcFrontendService, 'getKindraHistory')
    .mockImplementation(
      ({ startTimeMsec: start, endTimeMsec: end }) =>
        new Promise((resolve, reject) => requests.push({ start, end, resolve, reject })),
    );
  const { store } = showAtHome(<Screen linked={linked} />, runningSince(since));
  return {
    requests,
    now: () => shown.mock.lastCall[0],
    // Awaiting act lets the promise's followers and the state updates run before the next check.
    answer: (history: PartialMessage<History>, place = -1) =>
      act(async () => requests.at(place)?.resolve(History.create(history))),
    refuse: () => act(async () => requests.at(-1)?.reject(new Error('Unavailable'))),
    panelForgetsStart: () => act(() => void store.dispatch(runningSince())),
  };
}

const modify = (update: Modify, panelId = 'house') =>
  act(() => void TraitMessageEventEmitter.emit(KINDRA_EVENT_MODIFY, update, panelId));
const end = (panelId = 'house') =>
  act(() => void TraitMessageEventEmitter.emit(KINDRA_EVENT_END, End.create(), panelId));

beforeEach(() => {
  // One test turns this off, so it is set back before each.
  mockIsSubscribed = true;
});

test('the list begins with the history in the order of time, and follows its own panel', async () => {
  const { now, answer } = open({ since: '900' });
  expect(now()).toEqual({ isRecap: true });
  // JavaScript doesn't sort integer keys this large, so c comes first in the object, and as text
  // '10000000000000' would sort before '9000000000000'. Getting 'abcd' takes a sort by number.
  const updates = { 10000000000000: holding('c'), 9000000000000: holding('b') };
  await answer({ currentOngoingEvent: { ...running.currentOngoingEvent, updates } });
  // Messages for another panel must change nothing: no x in the list and no switch to the recap.
  modify(holding('x'), 'barn');
  end('barn');
  modify(holding('d'));
  expect(now()).toEqual({ isRecap: false, held: 'abcd' });
});

test('an end without a start time asks for the event that was running, not the linked one', async () => {
  const { now, answer, requests, panelForgetsStart } = open({ since: '900', linked: '5' });
  await answer(running);
  panelForgetsStart();
  end();
  // The last list stays while the recap is awaited.
  expect(now()).toEqual({ isRecap: true, held: 'a' });
  // The start has to be remembered from before the panel forgot it; the linked 5 would ask for
  // another event.
  expect(requests.at(-1)?.start).toBe('900');
  expect(Number(requests.at(-1)?.end)).toBeGreaterThan(Date.now() - 60_000);

  await answer(twoRecaps);
  // An older request is given a history in which the event still runs, after the newer answer. The
  // recap must stay.
  await answer(running, -2);
  expect(now().recap).toBe('900');
});

// With a start, the earliest recap of the answer is taken, here 900; without one, the latest,
// 1000.
test.each([
  ['900', '900'],
  [undefined, '1000'],
])('with the start %s the recap is the one of %s', async (linked, recap) => {
  const { now, answer } = open({ linked });
  await answer(twoRecaps);
  expect(now()).toEqual({ isRecap: true, recap });
});

// The history still has a running event and no start time is known. Number(undefined) is NaN, so
// no recap passes the comparison with the start, and neither 900 nor 1000 is shown.
test('the recap of an earlier event does not stand in for the one that just ended', async () => {
  const { now, answer } = open({});
  await answer({ ...running, ...twoRecaps });
  end();
  expect(now()).toEqual({ isRecap: true, held: 'a' });
});

// With the flag off, neither the update nor the end has an effect. It is the start vanishing from
// the panel that leads to the recap.
test('without messages the list stays, and the panel’s state still brings the recap', async () => {
  mockIsSubscribed = false;
  const { now, answer, panelForgetsStart } = open({ since: '900' });
  await answer(running);
  modify(holding('b'));
  end();
  expect(now()).toEqual({ isRecap: false, held: 'a' });
  panelForgetsStart();
  await answer(twoRecaps);
  expect(now()).toMatchObject({ isRecap: true, recap: '900' });
});

describe('in the course of time', () => {
  beforeEach(() => {
    jest.useFakeTimers();
    jest.spyOn(console, 'warn').mockReturnValue();
  });
  afterEach(() => jest.useRealTimers());
  // Moves the clock by 15 seconds and lets promises settle on the way. The tests count on a new
  // request within that time.
  const moment = () => act(() => jest.advanceTimersByTimeAsync(15_000));

  test('a recap that fails to load is asked for again, and its failure told once', async () => {
    const { now, answer, refuse } = open({ since: '900' });
    await answer(running);
    end();
    // Two failures in a row, for which a single alert is expected.
    for (const _ of [1, 2]) {
      await refuse();
      await moment();
    }
    expect(now()).toEqual({ isRecap: true, held: 'a' });
    await answer(twoRecaps);
    expect(now().recap).toBe('900');
    expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);
  });

  test('what the messages have missed comes with the next answer, unless they know better', async () => {
    const { now, answer } = open({ since: '900' });
    await answer(running);
    modify(holding('b'));
    await moment();
    modify(holding('c'));
    // The message about b came before this request and the answer lacks it, so b goes. The one
    // about c came while the request was open and is put on top of the answer, which makes 'dc'.
    await answer({ currentOngoingEvent: { start: { controlledBranches: [{ branchId: 'd' }] } } });
    expect(now()).toEqual({ isRecap: false, held: 'dc' });
  });

  test('an event that is no longer heard of is not shown as running', async () => {
    const { now, answer, refuse } = open({ since: '900' });
    await answer(running);
    // Steps of a quarter of a minute make 24 refusals over six minutes.
    for (let minutes = 0; minutes < 6; minutes += 0.25) {
      await moment();
      await refuse();
    }
    expect(now().isNotLoaded).toBe(true);
    // Requests must go on after the failure is shown, so that a later answer brings the event
    // back.
    await moment();
    await answer(running);
    expect(now()).toEqual({ isRecap: false, held: 'a' });
  });
});
