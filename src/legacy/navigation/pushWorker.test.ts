/*
 * Runs the notification worker by itself against a fixed state, with a `dispatch` that records
 * actions. Opening links is mocked and `fetch` is spied on, so the tests can tell an opened link
 * from a queued one and read the events that were sent.
 */
import { runSaga } from 'redux-saga';
import { openAppLink } from '@/platform/appLinks';
import { onPushNotification } from '@/shell/pushRouting';
import { setDeeplinkingInitialized, setDeeplinkQueue } from '@/store/app';
import { stateAfter } from '@/store/testing';
import { onPushNotificationWorker } from './pushWorker';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/appLinks', () => ({ openAppLink: jest.fn() }));

const post = jest.spyOn(globalThis, 'fetch');
const events = () => post.mock.calls.map(([, init]) => JSON.parse(String(init?.body)));

async function open(data: Record<string, string>, fromBackground: boolean, isReady: boolean) {
  jest.clearAllMocks();
  // An empty successful answer, so that nothing goes to the network.
  post.mockResolvedValue(new Response());
  const dispatched: unknown[] = [];
  // `linking` alone decides between opening the link and queueing it.
  const state = stateAfter(setDeeplinkingInitialized({ linking: isReady }));
  await runSaga(
    { dispatch: (action) => dispatched.push(action), getState: () => state },
    onPushNotificationWorker,
    onPushNotification({ message: { data } as never, fromBackground }),
  ).toPromise();
  return dispatched;
}

/**
 * Encoded because the worker decodes the destination before use.
 */
const destination = encodeURIComponent('vazadu-test://deep/destination?destinationKey=STATS');
/**
 * Ends in `=` so that each test can add the expected value.
 */
const link = 'vazadu-test://deep/destination?destinationKey=STATS&fromBackground=';

test('a notification that starts the app waits until links can be followed', async () => {
  expect(await open({ destination }, false, false)).toEqual([setDeeplinkQueue(`${link}false`)]);
  expect(openAppLink).not.toHaveBeenCalled();
});

test('a notification tapped while the app runs opens its destination and is counted', async () => {
  const ids = { 'CIO-Delivery-ID': 'd1', 'CIO-Delivery-Token': 't1' };
  // Nothing is dispatched, since the link is opened rather than queued.
  expect(await open({ destination, ...ids }, true, true)).toEqual([]);
  expect(openAppLink).toHaveBeenCalledWith(`${link}true`);
  // The array has to match in length and order: exactly two events, delivery first.
  expect(events()).toMatchObject([
    { delivery_id: 'd1', device_id: 't1', event: 'delivered' },
    { delivery_id: 'd1', device_id: 't1', event: 'opened' },
  ]);
});

test("somebody else's page is opened as it is", async () => {
  await open({ destination: 'https://news.example/today' }, true, true);
  // This address isn't in the app's own link format, so no `fromBackground` is added.
  expect(openAppLink).toHaveBeenCalledWith('https://news.example/today');
});
