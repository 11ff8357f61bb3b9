/*
 * Runs the trait selectors against the real data store, filled through the helpers in testing.
 * Most tests put traits and metrics, then read a selector once with select; the first one draws
 * hooks instead, to see which selectors cause a redraw. The store is shared by all tests, so it is
 * emptied before each.
 */
import { act, renderHook } from '@testing-library/react-native';
import { getSolarSystemsTitle, translateBatteryTitle } from '@/gen3/state/deviceTitles';
import { ApiConnectivityTrait } from '@/messages/io/wexo/traits/api_connectivity/api_connectivity';
import {
  BackupSystemTrait,
  SolarInverterTrait,
  StateOfEnergyTrait,
  StateOfEnergyTrait_StateOfEnergyMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { LugModuleTrait } from '@/messages/io/wexo/traits/modules/modules';
import { WiFiTrait_WifiMetric } from '@/messages/io/wexo/traits/network/network';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { dataStore } from '@/trait-client/gen3/dataStore';
import {
  applianceLoadsSelector,
  backupSystemNameSelector,
  circuitsSelector,
  devicesSerialNumberSelector,
  panelInstanceSelector,
  panelNamesSelector,
  solarInverterTraitInstancesSelector,
  solarSystemNameSelector,
} from './deviceSelectors';
import { prioritizedActiveFaultsSelector } from './faultSelectors';
import {
  batteryChargeSelector,
  circuitBreakerPowerMetricSelector,
  getLivePowerValueOfMeter,
  getPowerMilliwatts,
  panelPowerMetricSelector,
  powerMetricsSelector,
  sitePowerMetricSelector,
  stateOfEnergyMetricSelector,
  wifiMetricSelector,
} from './metricSelectors';
import {
  ApiConnectionStatus,
  drivesApiConnectivityStateSelector,
  resourceConnectivitySelector,
} from './networkSelectors';
import type { TraitSelector } from './selectors';
import { clearTraits, linkTo, putBreaker, putMetric, putPower, putTrait, select } from './testing';
import { isValidResourceTraitInfo } from './traitInfo';

beforeEach(clearTraits);

/**
 * The nested shape that the site, panel and double readings share for one figure, in milliwatts.
 */
const power = (realPowerMilliwatts: number) => ({ power: { realPowerMilliwatts } });

// Guards the rule that a selector gives the identical result until what it reads has changed. A
// selector that built a new object or array on each run would show up in the list of redraws.
test('a reading redraws the breaker that it is about, and nothing else', () => {
  putTrait('panel', PanelTrait);
  putTrait('site', SolarInverterTrait, { manufacturer: 'Helio' });
  putBreaker('panel', 1);
  putBreaker('panel', 2);
  // Several of these ask for resources that aren't in the store, such as 'another panel',
  // 'battery' and 'charger'. Empty results must be stable too.
  const readers: Record<string, TraitSelector<unknown>> = {
    first: circuitBreakerPowerMetricSelector('panel', 1),
    second: circuitBreakerPowerMetricSelector('panel', 2),
    circuits: circuitsSelector('panel'),
    awaited: circuitsSelector('another panel'),
    names: panelNamesSelector(['panel']),
    batteries: backupSystemNameSelector(['battery']),
    solar: solarSystemNameSelector(['site']),
    loads: applianceLoadsSelector(['charger']),
    chargers: drivesApiConnectivityStateSelector(['charger']),
    faults: prioritizedActiveFaultsSelector(['panel']),
  };
  const drawn: string[] = [];
  for (const [name, selector] of Object.entries(readers)) {
    // push returns the new length, which is at least 1, so the right side of && always runs and
    // the hook is called on each draw.
    renderHook(() => drawn.push(name) && dataStore(selector));
  }
  // Drops the first draws, so that only redraws are counted from here on.
  drawn.length = 0;

  // Meter 2 belongs to breaker 2, because putBreaker gives the meter the number of the breaker.
  act(() => putPower('panel', 2, 1200));
  expect(drawn).toEqual(['second']);

  // A changed name must still get through, or the check above would also pass for selectors that
  // never update. The void keeps the instance that putTrait returns from reaching act.
  act(() => void putTrait('panel', PanelTrait, { name: 'Garage' }));
  expect(drawn).toContain('names');
});

test('of a trait that should be there once, the lowest instance counts', () => {
  expect(select(panelInstanceSelector(undefined))).toBeUndefined();
  // Instance 3 is put before 2 on purpose: the lowest id must win, not the first to arrive.
  // Integer keys of an object are listed in rising order, so Object.values starts with 2.
  putTrait('panel', PanelTrait, { name: 'Third' }, 3);
  putTrait('panel', PanelTrait, { name: 'Second' }, 2);
  expect(select(panelNamesSelector(['panel', 'awaited']))).toEqual({
    panel: 'Second',
    awaited: '',
  });
});

test('a link holds only when it names all that it needs', () => {
  const traitInfo = linkTo(1);
  // The first two links are complete. The third lacks the instance id, the fourth lacks the
  // resource id that an external link needs, and the last has no kind at all.
  const links = [
    { oneofKind: 'internal', internal: traitInfo },
    { oneofKind: 'external', external: { traitInfo, resourceId: { id: 'panel' } } },
    { oneofKind: 'internal', internal: { ...traitInfo, traitInstanceId: undefined } },
    { oneofKind: 'external', external: { traitInfo } },
    { oneofKind: undefined },
  ] as const;
  expect(links.map((link) => isValidResourceTraitInfo({ traitInfo: link }))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

describe('live figures', () => {
  test('a site and a panel read their own bulk meter, and only its kind of reading', () => {
    // The meters have ids 8 and 9, while the traits have id 1. A selector that used the trait's
    // own id would find nothing.
    putTrait('site', SiteTrait, { siteBulkMeter: linkTo(8) });
    putTrait('panel', PanelTrait, { panelBulkMeter: linkTo(9) });
    // putPower writes a 'single' reading, which is the wrong kind for both bulk meters, so both
    // selectors must give undefined even though a sample is there.
    putPower('site', 8, 100);
    putPower('panel', 9, 100);
    expect(select(sitePowerMetricSelector('site'))).toBeUndefined();
    expect(select(panelPowerMetricSelector('panel'))).toBeUndefined();

    putMetric(
      'site',
      MeterTrait_PowerMetric,
      { measurements: { oneofKind: 'site', site: { solar: power(5000) } } },
      8,
    );
    putMetric(
      'panel',
      MeterTrait_PowerMetric,
      { measurements: { oneofKind: 'panel', panel: { panelIn: power(7000), panelOut: power(1) } } },
      9,
    );
    expect(select(sitePowerMetricSelector('site'))).toMatchObject({ solar: power(5000) });
    // panelOut is set to 1 to show that it is neither added nor subtracted.
    expect(select(panelPowerMetricSelector('panel'))).toBe(7000);
  });

  test('a double breaker shows both its lines together, with their sign', () => {
    // Moves the meter link from the default 1 to 40. The reading put on meter 1 in the next line
    // is a decoy that must not be picked up.
    putBreaker('panel', 1, { breaker: { meter: linkTo(40) } });
    putPower('panel', 1, 5);
    putMetric(
      'panel',
      MeterTrait_PowerMetric,
      { measurements: { oneofKind: 'double', double: { combined: power(-3000) } } },
      40,
    );
    expect(getPowerMilliwatts(select(circuitBreakerPowerMetricSelector('panel', 1)))).toBe(-3000);
    // The same figure by the other route: from the meter link and the samples of the whole panel,
    // without going through the breaker.
    expect(getLivePowerValueOfMeter(linkTo(40), select(powerMetricsSelector('panel')))).toBe(-3000);
    // Breaker 2 was never put, so there is no meter to follow.
    expect(select(circuitBreakerPowerMetricSelector('panel', 2))).toBeUndefined();
  });

  test("an empty battery reads 0%; a lost or removed one doesn't keep its last charge", () => {
    // A function, because select reads the store only once and the charge is checked again after
    // each change.
    const charge = () => select(batteryChargeSelector('battery'));
    putTrait('battery', StateOfEnergyTrait);
    // The battery is known but has sent no sample, which must not be shown as 0%.
    expect(charge()).toBeUndefined();
    // The message is created with an empty soe, whose charge defaults to 0. That is a real
    // reading, hence 0%.
    putMetric('battery', StateOfEnergyTrait_StateOfEnergyMetric, { soe: {} });
    expect(charge()).toBe('0%');

    putTrait('battery', ApiConnectivityTrait, {
      connectivityState: { oneofKind: 'notConnected', notConnected: {} },
    });
    expect(charge()).toBe('Not connected');
    // The sample is still in the store; the selector holds it back while the battery is out of
    // reach.
    expect(select(stateOfEnergyMetricSelector('battery'))).toBeUndefined();
    putTrait('battery', ApiConnectivityTrait, {
      connectivityState: { oneofKind: 'running', running: {} },
    });
    // No new sample was put in between: the kept one counts again as soon as the connection runs.
    expect(charge()).toBe('0%');
    dataStore.getState().removeResourceId('battery');
    expect(charge()).toBeUndefined();
  });

  test('the signal is that of the asked interface', () => {
    // The sample belongs to interface 7. Asking for 1 or for no interface must not fall back to
    // it.
    putMetric('site', WiFiTrait_WifiMetric, { signalStrengthPct: 80 }, 7);
    expect(
      [7, 1, undefined].map((id) => select(wifiMetricSelector('site', id))?.signalStrengthPct),
    ).toEqual([80, undefined, undefined]);
  });
});

describe('devices', () => {
  test('a battery goes by its model, by the number of a newer one, or by the fallback', () => {
    // Model 4 has a name, 9 has none and shows as its number, and 0 leads to the fallback title.
    for (const [id, model] of Object.entries({ known: 4, newer: 9, unnamed: 0 })) {
      putTrait(id, BackupSystemTrait, {
        systemInformation: { system: { oneofKind: 'tesla', tesla: { model } } },
      });
    }
    // Four ids are asked for but three titles come back: 'awaited' has no trait and is left out.
    const keys = select(backupSystemNameSelector(['known', 'newer', 'unnamed', 'awaited']));
    expect(Object.values(keys).map((key) => translateBatteryTitle(key, 'Battery'))).toEqual([
      'Tesla Powerwall 3',
      '9',
      'Battery',
    ]);
  });

  test('solar systems go by their makers, in the order of their instances', () => {
    // Instance 2 is put first, yet Aurora of instance 1 must lead the list.
    putTrait('site', SolarInverterTrait, { manufacturer: 'Helio' }, 2);
    putTrait('site', SolarInverterTrait, { manufacturer: 'Aurora' }, 1);
    // 'other' has no inverters, so it gets no entry rather than an empty list.
    expect(select(solarSystemNameSelector(['site', 'other']))).toEqual({
      site: ['Aurora', 'Helio'],
    });
    const inverters = select(solarInverterTraitInstancesSelector('site'));
    // Undefined ids mean all inverters, [2] means only Helio, and an empty list selects none and
    // gives the fallback.
    expect(
      [undefined, [2], []].map((ids) => getSolarSystemsTitle(inverters, 'Solar', ids)),
    ).toEqual(['Aurora, Helio', 'Helio', 'Solar']);
  });

  test('only a running connection counts as connected', () => {
    putTrait('a', ApiConnectivityTrait, {
      connectivityState: { oneofKind: 'running', running: {} },
    });
    putTrait('b', ApiConnectivityTrait, {
      connectivityState: { oneofKind: 'connecting', connecting: {} },
    });
    const { CONNECTED, NOT_CONNECTED } = ApiConnectionStatus;
    // 'c' never got the trait, and counts as not connected just like 'b', which is still
    // connecting.
    expect(select(drivesApiConnectivityStateSelector(['a', 'b', 'c']))).toEqual({
      a: CONNECTED,
      b: NOT_CONNECTED,
      c: NOT_CONNECTED,
    });
  });

  test("a device's description gives its serial number and leads to its site's connectivity", () => {
    const { state } = putTrait('site', ConnectivityTrait);
    // The site's connectivity is there already, but nothing links the panel to the site yet.
    expect(select(resourceConnectivitySelector('panel'))).toBeUndefined();
    putTrait('panel', DeviceDescriptionTrait, { siteId: 'site', serialNumber: 'XC-1' });
    // toBe checks identity: the selector must hand out the stored state, not a copy.
    expect(select(resourceConnectivitySelector('panel'))).toBe(state);
    expect(select(devicesSerialNumberSelector(['panel', 'charger']))).toEqual({
      panel: 'XC-1',
      charger: '',
    });
  });
});

// Severity comes before time, and time only orders alerts of equal severity.
test('alerts come gravest first, then newest; one that says nothing is left out', () => {
  // Joins id and severity into one string, so that a single comparison checks order, severity and
  // omissions.
  const alerts = () =>
    select(prioritizedActiveFaultsSelector(['panel'])).map(
      ({ metadata, severity }) => `${metadata.faultId} ${severity}`,
    );
  expect(alerts()).toEqual([]);

  // Times are strings. With '900' and '1000' the order is right only if they are compared as
  // numbers, since as text '900' comes after '1000'.
  const at = (faultId: string, timeMsec: string) => ({
    faultId,
    faultStartOrEndTimestampMs: { timeMsec },
  });
  const fault = { oneofKind: 'unconfiguredLoad', unconfiguredLoad: {} } as const;
  // Five entries, of which three remain. The one without metadata and the one without a fault are
  // dropped, the latter although its time of 2000 is the newest. 'undated' stays and comes last.
  putTrait('panel', PanelTrait, {
    activeFaults: [
      { fault, metadata: { faultId: 'undated' } },
      { fault, metadata: at('old', '900') },
      { fault, metadata: at('new', '1000') },
      { fault },
      { metadata: at('unknown', '2000') },
    ],
  });
  // Faults are gathered from several traits of the panel. This one has the oldest time, 1, but is
  // critical and so comes first.
  putTrait('panel', LugModuleTrait, {
    activeFaults: [
      {
        fault: { oneofKind: 'mainsModulePowerSupplyFault', mainsModulePowerSupplyFault: {} },
        metadata: at('mains', '1'),
      },
    ],
  });
  expect(alerts()).toEqual(['mains critical', 'new warning', 'old warning', 'undated warning']);
});
