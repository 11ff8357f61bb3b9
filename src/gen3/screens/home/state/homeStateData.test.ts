/*
 * Tests the selector for the home's live state and the hook that reads one fact of it. The
 * selector tests fill the trait store and read it through `homeState`; the hook tests render
 * inside `OnPhone` and watch the value as readings arrive, states fall into doubt or the phone
 * goes offline. They share the global app state and trait store, so each test calls `moveIn`
 * before it puts any reading.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createElement } from 'react';
import { appState } from '@/gen3/state/appState';
import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import { Deadlines } from '@/gen3/state/resources/overdueResources';
import type { PanelResources } from '@/gen3/state/resources/resourceModel';
import { OnPhone, setPhoneOnline } from '@/gen3/state/testing';
import {
  clearTraits,
  linkTo,
  putBreaker,
  putMetric,
  putPower,
  putTrait,
  select,
} from '@/gen3/state/traits/testing';
import {
  StateOfEnergyTrait,
  StateOfEnergyTrait_StateOfEnergyMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import {
  confirmStates,
  doubtFigures,
  doubtStates,
  setListening,
} from '@/trait-client/gen3/currentStates';
import {
  homeStateDataResourcesSelector,
  homeStateDataSelector,
  useHomeStateData,
} from './homeStateData';

jest.mock('@/platform/storage');

const bare: PanelResources = { drives: {}, backupSystems: {}, solarSystems: {} };
const feeder = { traitInfo: linkTo(1) };
/**
 * The charger's breaker and circuit both link to instance 1, the one that `putPower(panelId, 1,
 * …)` gives a reading.
 */
const withCharger = { ...bare, drives: { charger: { circuitBreaker: feeder, circuit: feeder } } };

/**
 * The selected panel is set apart from the site's panels, so a test can look at one panel and
 * expect data that belong to another.
 */
function moveIn(panels: Record<string, PanelResources>, panelResourceId = 'main') {
  clearTraits();
  putTrait('site', SiteTrait, { siteBulkMeter: linkTo(1) });
  for (const panelId of Object.keys(panels)) putBreaker(panelId, 1);
  appState.setState(({ siteState, panelState }) => ({
    siteState: { ...siteState, currentSiteId: 'site', sites: { site: { name: 'Home', panels } } },
    panelState: { ...panelState, panelResourceId },
  }));
}

/**
 * Takes watts and stores milliwatts: `at(900)` holds 900,000.
 */
const at = (watts: number) => ({ power: { realPowerMilliwatts: watts * 1000 } });
const putSite = (home: number, grid: number) =>
  putMetric('site', MeterTrait_PowerMetric, {
    measurements: { oneofKind: 'site', site: { home: at(home), grid: at(grid) } },
  });

const homeState = () =>
  select(homeStateDataSelector(homeStateDataResourcesSelector(appState.getState())));

test('what has not been told is absent, never 0', () => {
  moveIn({ main: bare });
  expect(homeState()).toEqual({});
  putSite(900, 900);
  expect(homeState()).toEqual({ homePower: 900_000, gridPower: 900_000 });
});

test('the chargers of all panels are taken out of the home, as far as they have reported', () => {
  moveIn({ main: withCharger, guest: withCharger });
  putSite(9000, 9000);
  // The chargers exist but haven't reported, so each counts as 0 and the home keeps its full 9000
  // W. A site without chargers would have no `drivePower` at all.
  expect(homeState()).toMatchObject({ homePower: 9_000_000, drivePower: 0 });
  putPower('main', 1, 2000);
  putPower('guest', 1, 3000);
  // The chargers' 2000 + 3000 W leave 9000 - 5000 = 4000 W for the home.
  expect(homeState()).toMatchObject({ homePower: 4_000_000, drivePower: 5_000_000 });
});

test('the battery stays after a look at a panel that has none', () => {
  const battery = { connectionType: 'downstreamFeeder' as const, circuitDetails: [] };
  moveIn({ main: { ...bare, backupSystems: { battery } }, guest: bare }, 'guest');
  putTrait('battery', StateOfEnergyTrait);
  putMetric('battery', StateOfEnergyTrait_StateOfEnergyMetric, {
    soe: { availableOnGridUsableEnergyDecipct: 455 },
  });
  // 455 tenths of a percent are 45.5%, which rounds up to 46%.
  expect(homeState().batteryPercentage).toBe('46%');
});

test('a figure is drawn again only for a reading that changes its text', () => {
  moveIn({ main: bare });
  putSite(1200, 1200);
  const drawn: (string | undefined)[] = [];
  renderHook(
    () => drawn.push(useHomeStateData(({ gridPower }) => formatMilliWattsToKW(gridPower))),
    { wrapper: OnPhone },
  );
  // The first two readings leave the text as it is: a breaker's power isn't part of this fact, and
  // 1210 W still rounds to 1.2kW. Only -3457 W gives a new text, so there are two renders in all.
  act(() => putPower('main', 1, 500));
  act(() => putSite(3000, 1210));
  act(() => putSite(3000, -3457));
  expect(drawn).toEqual(['1.2kW', '-3.5kW']);
});

test('the figures outlast a short gap, but after a longer one or a long absence only new ones count', () => {
  jest.useFakeTimers();
  moveIn({ main: bare });
  putSite(1200, 1200);
  confirmStates(['site']);
  const { result } = renderHook(() => useHomeStateData(({ gridPower }) => gridPower), {
    wrapper: ({ children }) =>
      createElement(OnPhone, null, createElement(Deadlines, { hasHome: true }), children),
  });
  act(() => doubtStates());
  expect(result.current).toBe(1_200_000);
  // Doubt alone kept the figure above; 4 seconds without a confirmation are more than the gap that
  // is bridged.
  act(() => jest.advanceTimersByTime(4000));
  expect(result.current).toBeUndefined();

  // A phone that has just come back online has no new figures yet.
  act(() => setPhoneOnline(false));
  act(() => setPhoneOnline(true));
  expect(result.current).toBeUndefined();
  // Confirming the site isn't enough after an absence: the 1200 W in the store are from before it,
  // so the figure stays away until the next reading.
  act(() => confirmStates(['site']));
  expect(result.current).toBeUndefined();
  act(() => putSite(600, 600));
  expect(result.current).toBe(600_000);

  // With listening off and the figures in doubt, the 600 W vanish at once, without the wait that a
  // short gap gets.
  act(() => {
    setListening(false);
    doubtFigures();
  });
  expect(result.current).toBeUndefined();
  // A reading that the phone had received before it fell asleep doesn't count.
  act(() => putSite(600, 600));
  act(() => setListening(true));
  expect(result.current).toBeUndefined();
  // Only a reading put after listening has resumed counts, hence 300 W and not the 600 W from
  // before.
  act(() => putSite(300, 300));
  expect(result.current).toBe(300_000);
  jest.useRealTimers();
});
