/*
 * Runs `createFlagClient` against a fake library client, to check that a user whose flags never
 * come doesn't block the next.
 */
import { ReactNativeLDClient } from '@launchdarkly/react-native-client-sdk';
import { createFlagClient } from './flags';

jest.mock('@launchdarkly/react-native-client-sdk', () => ({
  AutoEnvAttributes: {},
  ReactNativeLDClient: jest.fn(),
}));

/** Like the library's client, it asks for a user's flags only once the previous user's have come. */
function queueingClient() {
  let last: Promise<unknown> = Promise.resolve();
  const heard: (() => void)[] = [];
  return {
    identify: jest.fn(({ key }: { key: string }) => {
      // After 'silent' the queue never settles, so a later `identify` on this same client would
      // wait forever.
      last = last.then(() => (key === 'silent' ? new Promise(() => {}) : undefined));
      return last.then(() => heard.forEach((listener) => void listener()));
    }),
    on: (_: string, listener: () => void) => heard.push(listener),
    close: jest.fn(),
  };
}

test('a user without an answer holds up nobody, and the listeners hear of the next', async () => {
  // Each `new` yields a fresh object from here, so a replacement client starts with an empty queue
  // and no listeners.
  jest.mocked(ReactNativeLDClient).mockImplementation(queueingClient as never);
  const client = await createFlagClient({ mobileKey: 'x', polling: true });
  const listener = jest.fn();
  client.on('change', listener);
  // Awaiting this would hang the test.
  void client.identify({ kind: 'user', key: 'silent' });
  await client.identify({ kind: 'user', key: 'next' });
  expect(listener).toHaveBeenCalledTimes(1);
});
