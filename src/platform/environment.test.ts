import type * as environment from './environment';

type BuildKeys = Record<string, string>;

function load(buildKeys: BuildKeys, platform = 'ios', hostUri?: string): typeof environment {
  jest.resetModules();
  jest.doMock('expo-constants', () => ({
    __esModule: true,
    default: { expoConfig: { extra: { buildKeys }, hostUri } },
  }));
  require('react-native').Platform.OS = platform;
  return require('./environment');
}

test.each([
  ['Prod', 'Prod', false],
  ['prod', 'Unknown', true],
  ['', 'Unknown', true],
])('a build for "%s" is one for %s', (ENV, expected, isDebugEnv) => {
  expect(load({ ENV })).toMatchObject({ ENV: expected, isDebugEnv });
});

test('only "true" switches a key on, and a number ends where its digits end', () => {
  const { currentEnv } = load({ USE_AWS_AUTH: 'True', POLL_INTERVAL: '5000ms' });
  expect(currentEnv).toMatchObject({
    USE_AWS_AUTH: false,
    MOCK_SETTINGS_MODE: false,
    POLL_INTERVAL: 5000,
  });
  expect(load({ POLL_INTERVAL: 'often' }).currentEnv.POLL_INTERVAL).toBe(0);
});

test.each([
  ['on a phone, the development server', {}, '192.168.1.5:8081', 'http://192.168.1.5:8081'],
  [
    'on a phone, the configured port of the development machine',
    { SERVICES_ORIGIN: 'http://localhost:8080' },
    '192.168.1.5:8081',
    'http://192.168.1.5:8080',
  ],
  ['in a release', { SERVICES_ORIGIN: 'https://home.test' }, undefined, 'https://home.test'],
])('an address without a host belongs to %s', (_, keys: BuildKeys, hostUri, origin) => {
  const { currentEnv, hostAddress } = load({ API_BASE_URL: '/graphql', ...keys }, 'ios', hostUri);
  expect(currentEnv.API_BASE_URL).toBe(`${origin}/graphql`);
  expect(hostAddress('demo.example.com')).toBe('https://demo.example.com');
});
