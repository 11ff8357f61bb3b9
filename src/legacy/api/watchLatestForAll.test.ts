/*
 * Runs `watchLatestForAll` on a bare channel, with loads that end when the test says so. Each
 * `ask` puts an action on the channel, and the load it starts leaves its resolver in `answers`, so
 * `answers[1]` ends the second load. Resolving queues the saga's next step ahead of the test's
 * own, so the callbacks have run once the `await` is over.
 */
import { runSaga, stdChannel } from 'redux-saga';
import { call } from 'typed-redux-saga';
import { type Callbacks, QuietEnd, watchLatestForAll, worker } from './worker';

jest.mock('@/platform/storage');

test('a screen whose load is overtaken hears of the newer one, and only once', async () => {
  const answers: (() => void)[] = [];
  const load = worker<Callbacks>(function* () {
    yield* call(() => new Promise<void>((resolve) => answers.push(resolve)));
  });
  const channel = stdChannel();
  runSaga({ channel }, watchLatestForAll('load', load));
  const ask = () => {
    const onComplete = jest.fn();
    channel.put({ type: 'load', payload: { onComplete } });
    return onComplete;
  };

  const [overtaken, newer] = [ask(), ask()];
  await answers[0]?.();
  expect(overtaken).not.toHaveBeenCalled();
  await answers[1]?.();
  // The second load has ended, so this third one takes over no callbacks, and both counts stay at
  // one.
  ask();
  await answers[2]?.();
  expect(overtaken).toHaveBeenCalledTimes(1);
  expect(newer).toHaveBeenCalledTimes(1);
});

test('whoever waits for a load is told when it ends, also without a word', async () => {
  const answers: ((isQuiet: boolean) => void)[] = [];
  const load = worker<Callbacks>(function* () {
    // True ends the load with a `QuietEnd`, false lets it complete.
    const isQuiet = yield* call(() => new Promise<boolean>((resolve) => answers.push(resolve)));
    if (isQuiet) throw new QuietEnd();
  });
  const channel = stdChannel();
  runSaga({ channel }, watchLatestForAll('load', load));
  const ask = () => {
    const told: string[] = [];
    const tell = (word: string) => () => void told.push(word);
    const payload = { onComplete: tell('complete'), onError: tell('error'), onEnd: tell('end') };
    channel.put({ type: 'load', payload });
    return told;
  };

  const [overtaken, newer] = [ask(), ask()];
  expect(overtaken).toEqual([]);
  await answers[1]?.(true);
  expect([overtaken, newer]).toEqual([['end'], ['end']]);
  const last = ask();
  await answers[2]?.(false);
  expect([overtaken, newer, last]).toEqual([['end'], ['end'], ['complete', 'end']]);
});
