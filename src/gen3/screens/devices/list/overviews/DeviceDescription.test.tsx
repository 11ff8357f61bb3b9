/*
 * Tests the overviews of panels, chargers, batteries and solar by the text that ends up on the
 * screen. Each test puts traits and readings into the stores, renders `DeviceDescription` through
 * `show` and compares what `told` reads back. Timers are faked, so that waits of several seconds
 * can be stepped through exactly.
 */
import { act, render, screen } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { useSolarToday } from '@/gen3/state/graphql/solarToday';
import { Deadlines } from '@/gen3/state/resources/overdueResources';
import { OnPhone } from '@/gen3/state/testing';
import {
  clearTraits,
  linkTo,
  putBreaker,
  putMetric,
  putPower,
  putTrait,
} from '@/gen3/state/traits/testing';
import { ApiConnectivityTrait } from '@/messages/io/wexo/traits/api_connectivity/api_connectivity';
import {
  StateOfEnergyTrait_StateOfEnergyMetric as StateOfEnergyMetric,
  StateOfEnergyTrait,
  StateOfEnergyTrait_TimeRemainingEstimateMetric as TimeRemainingMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import {
  ControlFunctionSource,
  ControllableApplianceState,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import { DeviceMode, DriveTrait } from '@/messages/io/wexo/traits/drive/drive';
import { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { doubtStates } from '@/trait-client/gen3/currentStates';
import { WexoThemeProvider } from '@/ui-kit';
import type { CarouselItemType } from '../carouselItems';
import { putSitePower } from '../testing';
import { DeviceDescription } from './DeviceDescription';

jest.mock('@/platform/storage');
jest.mock('@/gen3/state/graphql/solarToday');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Solar asks for focus when it loads the day's energy. The rest of the library stays real.
  useIsFocused: () => true,
}));

/**
 * Ties the drive to breaker 1 of the panel, so the power put on that breaker is the charger's
 * power.
 */
const feeder = {
  circuitBreaker: { resourceId: { id: 'panel' }, traitInfo: linkTo(1) },
  circuit: {},
};
const panels = { panel: { drives: { drive: feeder }, backupSystems: {}, solarSystems: {} } };

beforeEach(() => {
  jest.useFakeTimers();
  // The trait store is shared by the tests, so it is emptied before the new traits go in.
  clearTraits();
  // With a trait for each resource, none of them is overdue at the start. The test of an overdue
  // panel clears these again.
  for (const id of ['site', 'panel', 'drive', 'battery']) putTrait(id, DeviceDescriptionTrait);
  appState.setState(({ siteState }) => ({
    siteState: { ...siteState, currentSiteId: 'site', sites: { site: { name: 'Home', panels } } },
  }));
});
afterEach(() => jest.useRealTimers());

/**
 * The id defaults to the item type because the panel, drive and battery are named after their
 * kinds. Solar has to pass 'site'.
 */
const show = (itemType: CarouselItemType, resourceId: string = itemType) =>
  render(
    <WexoThemeProvider mode="dark">
      <Deadlines hasHome />
      <DeviceDescription itemType={itemType} resourceId={resourceId} />
    </WexoThemeProvider>,
    { wrapper: OnPhone },
  );

/**
 * Boils the screen down to one string, such as 'Drive charging | 7.2kW'. A progress bar outranks
 * any text beside it, and more than one would make the query throw.
 */
const told = () =>
  screen.queryByRole('progressbar')
    ? 'loading'
    : screen
        .getAllByText(/./)
        .map(({ props }) => props.children)
        .join(' | ');

/**
 * Breaker ids follow the order of the names, starting at 1. An undefined power creates the breaker
 * but gives it no reading, which is not the same as 0 W.
 */
function putBreakers(watts: Record<string, number | undefined>) {
  for (const [index, [name, power]] of Object.entries(watts).entries()) {
    putBreaker('panel', index + 1, { circuit: { name } });
    if (power !== undefined) putPower('panel', index + 1, power);
  }
}

describe('a panel', () => {
  // Only three rows fit, so the Lamp at 50 W drops out. In the second case -1500 W ranks below 0
  // W, and the breaker without a reading comes last although it is shown as 0kW.
  test.each([
    [
      { Oven: 1200, Dryer: 3400, Sauna: 3400, Lamp: 50 },
      'Dryer | 3.4kW | Sauna | 3.4kW | Oven | 1.2kW',
    ],
    [{ Shed: undefined, Roof: -1500, Lamp: 0 }, 'Lamp | 0kW | Roof | -1.5kW | Shed | 0kW'],
  ])('ranks %j', (watts, rows) => {
    putBreakers(watts);
    show('panel');
    // No power was put for the panel as a whole, so the headline stays at 0kW whatever the
    // breakers draw.
    expect(told()).toBe(`Panel power | 0kW | ${rows}`);
  });

  test('shows its breakers as they arrive, and then holds the rows still for five seconds', () => {
    show('panel');
    expect(told()).toBe('loading');
    act(() => putBreakers({ Oven: 2000, Dryer: 1000 }));
    expect(told()).toContain('Oven | 2kW | Dryer | 1kW');

    // Breaker 2 is the Dryer. At 5000 W it passes the Oven's 2000 W, yet neither order nor figures
    // change until 4900 + 100 ms have gone by.
    act(() => putPower('panel', 2, 5000));
    act(() => jest.advanceTimersByTime(4900));
    expect(told()).toContain('Oven | 2kW | Dryer | 1kW');
    act(() => jest.advanceTimersByTime(100));
    expect(told()).toContain('Dryer | 5kW | Oven | 2kW');
  });

  test('says so when it alone is overdue, until it comes', () => {
    clearTraits();
    // The site has been heard from, so the message is about the panel alone and not the whole
    // home.
    putTrait('site', SiteTrait);
    show('panel');
    // The two steps pin the deadline at ten seconds: still loading at 9.9 s, overdue at 10 s.
    act(() => jest.advanceTimersByTime(9900));
    expect(told()).toBe('loading');
    act(() => jest.advanceTimersByTime(100));
    expect(told()).toContain('We can’t load this');
    act(() => void putBreaker('panel', 1));
    expect(told()).toContain('Panel power');
  });
});

test.each([
  ['panel', 'Panel power'],
  ['drive', 'loading'],
] as const)('in a short doubt a %s tells: %s', (itemType, text) => {
  // The charger hangs on breaker 1, so 7.2kW appears both in the panel's rows and in the charger's
  // headline.
  putBreakers({ Charger: 7200 });
  putTrait('drive', DriveTrait, { deviceMode: DeviceMode.CHARGING });
  putTrait('drive', ApplianceLoadManagementTrait);
  show(itemType);
  expect(told()).toContain('7.2kW');
  // The panel's figures outlast a short doubt, while the charger's state gives way to the skeleton
  // at once. By 3.5 seconds both have turned into the message.
  act(() => doubtStates());
  expect(told()).toContain(text);
  act(() => jest.advanceTimersByTime(3500));
  expect(told()).toContain('We can’t load your home');
});

describe('a charger', () => {
  const throttled = {
    source: ControlFunctionSource.POWER_LOAD_MANAGER,
    controlType: ControllableApplianceState.THROTTLED,
  };

  // A control request turns the idle title into a throttled one. A draw of 40 W rounds to 0kW, an
  // unplugged charger shows no power at all, and without a reading even a known mode stays at
  // loading.
  test.each([
    [DeviceMode.CHARGING_SELF_THROTTLED, [], 7200, 'Drive charging | 7.2kW'],
    [DeviceMode.CONNECTED_IDLE, [], 40, 'Drive plugged in | 0kW'],
    [DeviceMode.CONNECTED_IDLE, [throttled], 1400, 'Drive throttled | 1.4kW'],
    [DeviceMode.DISCONNECTED_IDLE, [], 40, 'Drive not plugged in'],
    [DeviceMode.LOCKED, [], 0, 'Drive locked | 0kW'],
    [DeviceMode.DISCONNECTED_IDLE, [], undefined, 'loading'],
  ])('in mode %s, held by %j, drawing %s W: %s', (deviceMode, controlRequests, watts, text) => {
    putBreakers({ Charger: watts });
    putTrait('drive', DriveTrait, { deviceMode });
    putTrait('drive', ApplianceLoadManagementTrait, { controlRequests });
    show('drive');
    expect(told()).toBe(text);
  });

  test('in a mode without a title is warned of once, not at every reading', () => {
    const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
    putBreakers({ Charger: 0 });
    putTrait('drive', DriveTrait, { deviceMode: DeviceMode.UNSPECIFIED });
    putTrait('drive', ApplianceLoadManagementTrait);
    show('drive');
    // A new reading runs the selector again while the mode stays the same, so the warning must not
    // be repeated.
    act(() => putPower('panel', 1, 900));
    expect(told()).toBe('loading');
    expect(warn.mock.calls).toEqual([['Got invalid device mode for WEXO Drive 0']]);
    warn.mockRestore();
  });
});

// A negative power means charging, and the label drops the sign. Without a reading the battery
// counts as idle and shows no figure.
test.each([
  [-2_400_000, 'Charging | 2.4kW'],
  [800_000, 'Discharging | 0.8kW'],
  [undefined, 'Battery idle'],
])('a battery at %s mW tells its power, not its energy: %s', (battery, headline) => {
  putSitePower({ battery });
  putTrait('battery', StateOfEnergyTrait);
  putMetric('battery', TimeRemainingMetric, {
    currentSoeEstimate: { totalTimeRemainingMinutes: 125 },
  });
  show('battery');
  // Power and remaining time are already there, but without the state of energy there is nothing
  // to show yet.
  expect(told()).toBe('loading');

  // 655 tenths of a percent are 65.5%, shown as 66%. The 9000 Wh must not appear anywhere.
  const soe = { availableOnGridUsableEnergyDecipct: 655, availableOnGridUsableEnergyWh: 9000 };
  act(() => putMetric('battery', StateOfEnergyMetric, { soe }));
  expect(told()).toBe(
    `${headline} | Battery charge | 66% | Battery time remaining\nif an outage were to occur. | 2 hrs 5 mins`,
  );

  // A lost connection replaces the charge and the remaining time. The headline stays, since the
  // site meters that power.
  const notConnected = { oneofKind: 'notConnected', notConnected: {} } as const;
  act(() => void putTrait('battery', ApiConnectivityTrait, { connectivityState: notConnected }));
  expect(told()).toBe(
    `${headline} | Battery charge | Not connected | Battery time remaining\nif an outage were to occur. | Unknown`,
  );
});

// The edge lies between 400 and 500 mW: the first rounds to 0 W and is idle, the second to 1 W and
// is producing, though 1 W still reads as 0kW.
test.each([
  [undefined, 'loading'],
  [-20_000, 'Solar idle'],
  [400, 'Solar idle'],
  [500, 'Solar producing | 0kW'],
  [3_456_000, 'Solar producing | 3.5kW'],
])('solar at %s mW: %s', (solar, text) => {
  putSitePower({ solar });
  show('solar', 'site');
  expect(told()).toBe(text);
});

test.each([
  [
    true,
    'Total today | 10.2kWh | To grid (or upstream) | 4.2kWh | To battery | 0kWh | To home | 6kWh',
  ],
  [false, 'Total today | 10.2kWh | To grid (or upstream) | 4.2kWh | To home | 6kWh'],
])('the day’s solar energy, with a battery: %s', (hasStorage, rows) => {
  // Nothing went to the battery, yet its row appears when there is storage, because zero is a
  // value and only a missing one hides the row.
  const [totalToday, toGrid, toBattery, toHome] = [10.2, 4.2, 0, 6].map((value) => ({ value }));
  const solar = { totalToday, toGrid, toBattery, toHome } as never;
  // Holds for a single call, so only the first render gets these figures.
  jest.mocked(useSolarToday).mockReturnValueOnce({ hasStorage, solar });
  // A reading of zero is enough to get past the skeleton, and it gives a headline without a power.
  putSitePower({ solar: 0 });
  show('solar', 'site');
  expect(told()).toBe(`Solar idle | ${rows}`);
});
