/*
 * Tests the watchers on a channel without a store, with work that waits until its answer is let
 * through. `serve` starts a watcher; each `ask` sends an action and returns a list that fills as
 * its callbacks are called. The answers stand in the order of asking, so a test can also answer a
 * run that was replaced.
 */
import { runSaga, stdChannel } from 'redux-saga';
import { call, cancel } from 'typed-redux-saga';
import { type Callbacks, QuietEnd, watchLatest, watchLatestOfEach, worker } from './worker';

jest.mock('@/platform/storage');

type Asked = { variables: { name: string } } & Callbacks<string>;
type Watch = typeof watchLatest<Asked>;

/**
 * One id for all actions: each replaces the one before, even if the variables differ.
 */
const ofOneThing: Watch = (type, work) => watchLatestOfEach(type, () => 'thing', work);

/** Serves an operation whose answers come when they are let through, in whatever order. */
function serve(watch: Watch) {
  jest.spyOn(console, 'warn').mockImplementation();
  const answers: ((error?: Error) => Promise<void>)[] = [];
  const work = worker<Asked, string>(function* ({ variables }) {
    yield* call(
      () =>
        new Promise<void>((resolve, reject) => {
          // Being async, it gives the test a promise to await, and the saga goes on in the
          // meantime.
          answers.push(async (error) => (error ? reject(error) : resolve()));
        }),
    );
    return variables.name;
  });
  const channel = stdChannel();
  const task = runSaga({ channel }, watch('ask', work));
  /** Asks, and returns the list of callbacks that were called for it. */
  const ask = (name: string) => {
    const told: string[] = [];
    const payload: Asked = {
      variables: { name },
      onComplete: (result) => told.push(`made ${result}`),
      onError: () => told.push('failed'),
      onEnd: () => told.push('end'),
    };
    channel.put({ type: 'ask', payload });
    return told;
  };
  // Cancelling the watcher also cancels the runs it has forked.
  return { ask, answers, signOut: () => runSaga({}, () => cancel(task)) };
}

test.each([
  ['its answer', undefined, ['made oven', 'end']],
  ['its failure', new Error('Refused'), ['failed', 'end']],
  ['its end, when there is nothing to say', new QuietEnd(), ['end']],
])('whoever has asked the same before hears %s', async (_, error, outcome) => {
  const { ask, answers } = serve(watchLatest);
  const asked = [ask('oven'), ask('oven'), ask('oven')];
  const other = ask('pump');
  // This run was cancelled by the second `ask`, so its answer reaches nobody.
  await answers[0]?.();
  expect(asked).toEqual([[], [], []]);
  // The third run carries the callbacks of all three. The pump has other variables and waits on at
  // index 3, so the next oven gets index 4.
  await answers[2]?.(error);
  expect(asked).toEqual([outcome, outcome, outcome]);
  expect(other).toEqual([]);

  // Once a query is answered, a later one calls only its own callbacks.
  const next = ask('oven');
  await answers[4]?.();
  expect(next).toEqual(['made oven', 'end']);
  expect(asked).toEqual([outcome, outcome, outcome]);
});

test('for whom a newer change takes the place of theirs, the wait is over', async () => {
  const { ask, answers } = serve(ofOneThing);
  const [older, newer] = [ask('Stove'), ask('Cooker')];
  // Told during the second `ask`, before any answer.
  expect(older).toEqual(['end']);
  for (const answer of answers) await answer();
  expect([older, newer]).toEqual([['end'], ['made Cooker', 'end']]);
});

test.each([
  ['question', watchLatest<Asked>],
  ['change', ofOneThing],
])('whoever has signed out hears nothing more of a %s', async (_, watch) => {
  const { ask, answers, signOut } = serve(watch);
  const told = ask('oven');
  signOut();
  // Not even `onEnd` is called for a cancelled run.
  await answers[0]?.();
  expect(told).toEqual([]);
});
