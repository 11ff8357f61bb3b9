/*
 * Walks the connectivity page: its warnings, a refused scan, and joining a Wi-Fi network. The last
 * test is the strict one: it spies on the logging and reporting services, lets a join end in
 * several ways, and then searches everything they were told, along with the query caches and what
 * was sent outside, for the password. The tests share one session and run in order.
 */
import { inspect } from 'node:util';
import { LATE_MORNING } from '../../simulator/remoteControl';
import { expectErrors, gone, host, press, see, signIn, simulator, type } from '..';
import { goBack, openSettings } from '../gen3';

const account = 'gen3@example.com';
const WIFI_PASSWORD = 'Simulated-Wifi-1';
const FIELD = 'wifi-password-text-input';

/** Also reads bytes as text, since a command carries its password in bytes. */
function spellOut(value: unknown): string {
  // The nulls lift the limits of inspect. With its defaults, deep objects and long arrays or
  // strings are cut short, and a password in the part left out would go unnoticed.
  const text = inspect(value, { depth: null, maxArrayLength: null, maxStringLength: null });
  // For example "Uint8Array(2) [ 72, 105 ]" yields the list " 72, 105 ", which Buffer turns into
  // "Hi".
  const bytes = [...text.matchAll(/Uint8Array\(\d+\) \[([\d\s,]+)\]/g)];
  return text + bytes.map(([, list = '']) => Buffer.from(list.split(',').map(Number)).toString());
}

test('the connections are listed, with help and a warning', async () => {
  await simulator.steer('connections', { account, wifiSignal: 10 });
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  await openSettings('Connectivity');
  await see('wifi-card-tag', 'Poor');
  await see('backup-connection-card-tag', 'Connected');
  await press('Connection help');
  await see('Poor cellular');
  await press('connection-help-sheet-close-button');
  await gone('Poor cellular');
  await goBack();
  await press('Go back to set up connections');
  await gone('The Wi-Fi connection is poor');
});

test('a scan that is refused says so', async () => {
  expectErrors(/Failed to get list of wifi networks/);
  // Must be set before "Change", since that press starts the scan.
  await simulator.nextCommand('refused', { name: 'WiFiTrait' });
  await press('Change');
  await see(/went wrong/);
  await press('Close');
  await gone(/went wrong/);
  await goBack();
});

test('however a join ends, its password reaches no log, report, cache or event', async () => {
  expectErrors(/TraitResponseError/, /GrpcError/);
  const { SentryService } = require('@/core/crashReports');
  const { AnalyticsService } = require('@/shell/services/analytics');
  const { queryClient } = require('@/shell/queryClient');
  const { LoggingService } = require('@/trait-client/gen3/loggingService');
  // Collects the functions of the object itself and of its direct prototype. Names that every
  // object has, such as constructor and toString, are left out, so the spies don't replace them.
  const methodsOf = (service: object) =>
    [service, Object.getPrototypeOf(service)]
      .flatMap((owner) => Object.getOwnPropertyNames(owner))
      .filter((name) => !(name in Object.prototype))
      .filter((name) => typeof Reflect.get(service, name) === 'function');
  const listenTo = (service: object, names = methodsOf(service)) =>
    names.map((name) => jest.spyOn(service as Record<string, () => void>, name));
  // The spies are in place before the first password is typed. They still call the real methods,
  // so the services behave as usual while their arguments are recorded.
  const spies = [
    ...listenTo(console, ['log', 'info', 'debug', 'warn', 'error']),
    ...[SentryService, AnalyticsService, LoggingService].flatMap((service) => listenTo(service)),
  ];
  // After "Close" the typed password is still in the field, which is why the steps below can
  // connect again without typing.
  async function connectAndFail() {
    await press('Connect');
    await see(/went wrong/);
    await press('Close');
    await gone(/went wrong/);
  }

  await press('Change');
  await press('Maple-5G, connected');
  await press('Continue with 5GHz network');
  // The wrong password contains the right one, so the search at the end finds a leak of either.
  await type(FIELD, `${WIFI_PASSWORD}x`);
  await press('Connect');
  await see('Incorrect password');

  await type(FIELD, WIFI_PASSWORD);
  await simulator.nextCommand('refused', { name: 'WiFiTrait' });
  await connectAndFail();
  // This time the request itself fails, where the previous join was refused as a command. It fails
  // once, so the last attempt gets through.
  await simulator.fail({
    service: 'mobile-frontend',
    operation: 'SendMessages',
    status: 400,
    times: 1,
  });
  await connectAndFail();
  await press('Connect');
  await see('Select a Wi-Fi network');

  const told = spellOut({
    calls: spies.map(({ mock }) => mock.calls),
    queries: queryClient.getQueriesData({}),
    mutations: queryClient
      .getMutationCache()
      .getAll()
      .map(({ options, state }: { options: object; state: object }) => [options, state]),
    sentOutside: host.sentOutside,
  });
  // The search covers all of them: the screen's event, the call's breadcrumb, the warning and the scan.
  for (const sign of ['EnterWifiPassword', 'SendMessages', 'TraitResponseError', 'Garden shed']) {
    // These signs prove that the spies and caches really caught something; otherwise an empty
    // collection would pass the check for the password.
    expect(told.includes(sign)).toBe(true);
  }
  // Compares a boolean, so a failure prints true or false and not the collected text with the
  // password in it.
  expect(told.includes(WIFI_PASSWORD)).toBe(false);
});
