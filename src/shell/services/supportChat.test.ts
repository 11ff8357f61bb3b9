import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { loadSupportChat } from '@/platform/supportChat';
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

test('the chat opens once it is set up, which waits for its flag and happens once', async () => {
  const client = { initialize: jest.fn(), openMessagingView: jest.fn() };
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
  await ZendeskMessagingService.initialize('key');
  await ZendeskMessagingService.openMessagingView(dispatch);
  expect(client.initialize).toHaveBeenCalledTimes(1);
  expect(client.openMessagingView).toHaveBeenCalled();
  expect(dispatch).toHaveBeenCalledWith({
    type: 'app/setZendeskChatWidgetVisibility',
    payload: true,
  });
});
