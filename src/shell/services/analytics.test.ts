import { SentryService } from '@/core/crashReports';
import { createAnalyticsClient } from '@/platform/analytics';
import { currentEnv } from '@/platform/environment';
import { AnalyticsService } from './analytics';

jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));
jest.mock('@/platform/analytics', () => ({ createAnalyticsClient: jest.fn() }));
jest.mock('@/platform/deviceInformation', () => ({ deviceInformation: { appVersion: '2.30.0' } }));
jest.mock('@/core/crashReports');

const client = {
  identify: jest.fn(async () => {}),
  track: jest.fn(async () => {}),
  screen: jest.fn(async () => {}),
  flush: jest.fn(async () => {}),
  getAnonymousId: () => 'anonymous',
};
const state = { app: { codePush: { version: 'native' } }, building: { buildingId: 'home-1' } };
const common = { codepushVersion: 'native', buildingId: 'home-1', version: '2.30.0' };
const settled = () => new Promise((resolve) => setTimeout(resolve));

function setup(writeKey?: string) {
  Object.assign(currentEnv, { SEGMENT_WRITE_KEY: writeKey });
  AnalyticsService.setup({ getState: () => state as never });
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(createAnalyticsClient).mockResolvedValue(client as never);
});

test('a build without a key loads nothing and sends nothing', async () => {
  setup();
  AnalyticsService.trackEvent('User', 'Logged In');
  await settled();
  expect(createAnalyticsClient).not.toHaveBeenCalled();
  expect(AnalyticsService.getAnonymousId()).toBeUndefined();
});

test('an event tells the home and the version, and no secret', async () => {
  setup('key');
  const properties = { password: 'secret', buildingId: 'other', at: new Date(0), done: () => {} };
  AnalyticsService.trackEvent('User', 'Logged In', properties, { flush: true });
  await settled();
  expect(client.track).toHaveBeenCalledWith('User Logged In', {
    password: '<REDACTED>',
    at: '1970-01-01T00:00:00.000Z',
    ...common,
  });
  expect(client.flush).toHaveBeenCalled();
  expect(AnalyticsService.getAnonymousId()).toBe('anonymous');
});

test('a screen is told with the parameters that say something', async () => {
  setup('key');
  const params = { _email: 'a', _code: '123456', count: 0, text: '', onDone: () => {}, no: false };
  AnalyticsService.trackScreenNavigation('MFA', params);
  await settled();
  expect(client.screen).toHaveBeenCalledWith('MFA', {
    navigationParams: { _email: 'a', _code: '<REDACTED>' },
    ...common,
  });
});

test('a user without a panel has no traits', async () => {
  setup('key');
  AnalyticsService.identifyUser('user-1');
  AnalyticsService.identifyUser('user-1', 'panel-1');
  await settled();
  expect(client.identify.mock.calls).toEqual([
    ['user-1', {}],
    ['user-1', { panelId: 'panel-1', panelType: '' }],
  ]);
});

test('an event that fails is reported and hurts nobody', async () => {
  setup('key');
  client.track.mockRejectedValueOnce(new Error('offline'));
  AnalyticsService.trackEvent('User', 'Logged In');
  await settled();
  expect(SentryService.captureExceptionWithScope).toHaveBeenCalledWith(new Error('offline'), {
    message: 'Failed to send analytic event to Segment',
  });
});
