/*
 * Checks the crash report service against a fake client: what is queued, dropped or sent, and with
 * which settings. The tests share one service object, which keeps its state between them, so their
 * order matters. Each calls `init`, lets the pending promises run and then looks at what the
 * client received.
 */
import { loadCrashReports } from '@/platform/crashReports';
import { Environment } from '@/platform/environment';
import { SentryService } from './crashReports';

jest.mock('@/platform/crashReports', () => ({ loadCrashReports: jest.fn() }));
jest.mock('@/platform/deviceInformation', () => ({
  deviceInformation: { applicationId: 'home.app', appVersion: '2.30.0', buildNumber: '7' },
}));

const scope = { setExtras: jest.fn() };
const tracing = { registerNavigationContainer: jest.fn() };
const client = {
  init: jest.fn(),
  setUser: jest.fn(),
  captureException: jest.fn(),
  // Runs the callback at once with the shared `scope`, so a test can see which extras were set.
  withScope: (use: (inner: typeof scope) => void) => use(scope),
  reactNavigationIntegration: () => tracing,
  wrap: (root: unknown) => ({ wrapped: root }),
};
const Root = () => null;
/**
 * Gives pending promise callbacks their turn. The service sends through a promise, so nothing has
 * reached the client when its methods return.
 */
const settled = () => new Promise(process.nextTick);

beforeEach(() => {
  // Forgets earlier calls, which would otherwise break the check that nothing was loaded.
  jest.clearAllMocks();
  jest.mocked(loadCrashReports).mockResolvedValue(client as never);
});

// Has to stay first: only before the first `init` does the service queue a report instead of tying
// it to a loading client.
test('what went wrong before the reports were set up is reported too', async () => {
  const error = new Error('early');
  SentryService.captureException(error);
  SentryService.init({
    dsn: 'dsn',
    environment: Environment.PRODUCTION,
    codePushVersion: 'native',
  });
  await settled();
  expect(client.captureException).toHaveBeenCalledWith(error);
});

test('a build without an address for reports loads nothing and sends nothing', async () => {
  SentryService.init({ environment: Environment.PRODUCTION, codePushVersion: 'native' });
  SentryService.captureException(new Error('lost'));
  await settled();
  expect(loadCrashReports).not.toHaveBeenCalled();
});

test('reports name the release, the update and the user, also those made while loading', async () => {
  const settings = { dsn: 'dsn', environment: Environment.PRODUCTION, codePushVersion: 'v3' };
  SentryService.init(settings);
  const error = new Error('failed');
  SentryService.setUser({ id: 'user-1' });
  // An empty id is ignored, which is why the client sees a single `setUser` call below.
  SentryService.setUser({ id: '' });
  SentryService.captureExceptionWithScope(error, { action: 'Test' });
  await settled();
  expect(client.init).toHaveBeenCalledWith(
    expect.objectContaining({
      enabled: true,
      dist: 'codepush_v3',
      release: 'home.app@2.30.0+7',
      integrations: [],
      sendDefaultPii: false,
    }),
  );
  expect(client.setUser.mock.calls).toEqual([[{ id: 'user-1' }]]);
  expect(scope.setExtras).toHaveBeenCalledWith({ action: 'Test' });
  expect(client.captureException).toHaveBeenCalledWith(error);
  // The client is loaded by now, but without tracing the root stays unwrapped.
  expect(SentryService.wrap(Root)).toBe(Root);
});

// The unknown environment counts as development here: the client is still loaded and set up, but
// with `enabled` false.
test('a development build reports nothing; tracing is a setting', async () => {
  SentryService.init({
    dsn: 'dsn',
    environment: Environment.UNKNOWN,
    codePushVersion: 'native',
    tracesPerformance: true,
  });
  SentryService.registerNavigationContainer('container');
  await settled();
  expect(client.init).toHaveBeenCalledWith(
    expect.objectContaining({ enabled: false, integrations: [tracing] }),
  );
  expect(tracing.registerNavigationContainer).toHaveBeenCalledWith('container');
  expect(SentryService.wrap(Root)).toEqual({ wrapped: Root });
});
