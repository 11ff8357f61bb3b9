/*
 * Runs the real chat service against a fake client, with the feature flag and the platform modules
 * replaced. The service instance and AppStorage are shared by the tests, so the client and the
 * ownership mark that one test leaves behind are the starting point of the next. The tests follow
 * a set-up, a logout and a restart by counting the calls that reach the fake client.
 */
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { loadSupportChat } from '@/platform/supportChat';
import { AppStorage } from './storage';
import { ZendeskMessagingService } from './supportChat';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/supportChat', () => ({
  isSupportChatSupported: true,
  loadSupportChat: jest.fn(),
}));
jest.mock('@/core/crashReports');
jest.mock('@/core/featureFlags', () => ({
  LDFlags: {},
  LaunchDarklyService: { getFlagValue: jest.fn(() => false) },
}));

type Chat = typeof ZendeskMessagingService;

const client = {
  initialize: jest.fn(),
  openMessagingView: jest.fn(),
  logout: jest.fn(async () => {}),
  reset: jest.fn(),
};

test('the chat opens once it is set up, which waits for its flag and happens once', async () => {
  jest.mocked(loadSupportChat).mockResolvedValue(client as never);
  const dispatch = jest.fn();
  jest.spyOn(console, 'warn').mockImplementation();

  await ZendeskMessagingService.initialize('key');
  await ZendeskMessagingService.openMessagingView(dispatch);
  expect(loadSupportChat).not.toHaveBeenCalled();
  expect(SentryService.captureException).toHaveBeenCalledWith(
    new Error('Service is not initialized'),
  );

  jest.mocked(LaunchDarklyService.getFlagValue).mockReturnValue(true as never);
  await ZendeskMessagingService.initialize('key');
  // The first call has kept a client, so this one returns before it loads anything.
  await ZendeskMessagingService.initialize('key');
  await ZendeskMessagingService.openMessagingView(dispatch);
  expect(client.initialize).toHaveBeenCalledTimes(1);
  expect(client.openMessagingView).toHaveBeenCalled();
  expect(dispatch).toHaveBeenCalledWith({
    type: 'app/setZendeskChatWidgetVisibility',
    payload: true,
  });
});

describe('the conversation belongs to one account', () => {
  beforeEach(async () => {
    jest.mocked(loadSupportChat).mockResolvedValue(client as never);
    jest.mocked(LaunchDarklyService.getFlagValue).mockReturnValue(true as never);
    jest.spyOn(console, 'warn').mockImplementation();
    await ZendeskMessagingService.initialize('key');
    // The set-up above may itself call initialize and logout. Clearing the records lets each test
    // count from zero, while the implementations stay.
    for (const operation of Object.values(client)) operation.mockClear();
  });

  test('a logout clears it, and the chat opens again only once it is set up anew', async () => {
    await ZendeskMessagingService.endSession();
    await ZendeskMessagingService.openMessagingViewForGen3();
    expect(client.logout).toHaveBeenCalled();
    expect(client.reset).toHaveBeenCalled();
    expect(client.openMessagingView).not.toHaveBeenCalled();

    await ZendeskMessagingService.initialize('key');
    await ZendeskMessagingService.openMessagingViewForGen3();
    expect(client.openMessagingView).toHaveBeenCalled();
  });

  test('what a logout could not clear is cleared before the next user can open it', async () => {
    // The rejection is reported inside the service, so endSession still resolves. The next set-up
    // finds no ownership mark after the storage is cleared and logs out again: one failed call and
    // one more make two.
    client.logout.mockRejectedValueOnce(new Error('Offline'));
    await ZendeskMessagingService.endSession();
    await AppStorage.clear();
    await ZendeskMessagingService.initialize('key');
    expect(client.logout).toHaveBeenCalledTimes(2);
  });

  test('the same user finds it again after a restart', async () => {
    // The class isn't exported, so its constructor is taken from the instance. The new object has
    // no client but reads the same storage, where the mark is still set.
    const restarted = new (ZendeskMessagingService.constructor as new () => Chat)();
    await restarted.initialize('key');
    expect(client.initialize).toHaveBeenCalled();
    expect(client.logout).not.toHaveBeenCalled();
  });
});
