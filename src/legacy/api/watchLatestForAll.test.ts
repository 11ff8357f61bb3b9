import { runSaga, stdChannel } from 'redux-saga';
import { call } from 'typed-redux-saga';
import { type Callbacks, watchLatestForAll, worker } from './worker';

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
  ask();
  await answers[2]?.();
  expect(overtaken).toHaveBeenCalledTimes(1);
  expect(newer).toHaveBeenCalledTimes(1);
});
