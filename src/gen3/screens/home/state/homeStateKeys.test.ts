/*
 * Checks the keys by the text they lead to, so a key without a text fails just as a wrong choice
 * does. The tables cover usage level, flow and breakers; the breaker table first goes through the
 * trait store and `getSwitchOnBreakerCircuits`. The last test renders the hook over two panels and
 * lets one of them go stale.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import {
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { clearTraits, linkTo, putBreaker, select } from '@/gen3/state/traits/testing';
import { SwitchState, VoltageRating } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { gen3Texts } from '@/texts/gen3';
import { doubtStates, staleResources } from '@/trait-client/gen3/currentStates';
import { getHomeEnergyFlowState } from './flowRules';
import {
  getEnergyUsageBreakerKeyData,
  getEnergyUsageFlowKey,
  getEnergyUsageLevelKey,
} from './homeStateKeys';
import { getSwitchOnBreakerCircuits, useSwitchOnBreakerCircuits } from './switchedOnCircuits';

jest.mock('@/platform/storage');

const KW = 1_000_000;

// The rows lie on both sides of 1 kW and 8 kW, and a limit itself belongs to the higher level.
// Chargers without a figure for the home give no level, while 4 kW each for home and chargers add
// up to high.
test.each([
  [undefined, 5 * KW, undefined],
  [-KW, undefined, 'low usage'],
  [KW - 1, 0, 'low usage'],
  [KW, undefined, 'medium usage'],
  [8 * KW - 1, 0, 'medium usage'],
  [4 * KW, 4 * KW, 'high usage'],
])('a home at %s mW with chargers at %s mW reads %s', (homePower, drivePower, text) => {
  const key = getEnergyUsageLevelKey({ homePower, drivePower });
  expect(key && gen3Texts.t(key)).toBe(text);
});

// A positive figure means that the source gives power, a negative one that it takes power. In -3,
// 5, -1 both grid and battery take it, so solar alone is named as exporting.
test.each([
  [-3, 5, 1, 'Exporting solar and battery to the grid'],
  [-3, 0, 4, 'Exporting battery to the grid'],
  [-3, 5, -1, 'Exporting solar to the grid'],
  [-3, 0, 0, undefined],
  [2, 1, 1, 'Powered by solar, battery, and grid electricity'],
  [2, 1, -1, 'Powered by solar and grid electricity'],
  [2, 0, 1, 'Powered by the grid electricity'],
  [0, 1, 1, 'Powered by solar and battery'],
  [undefined, 0, 1, 'Powered by battery'],
  [0, 3, 0, undefined],
])('grid %s, solar %s and battery %s kW read "%s"', (grid, solar, battery, text) => {
  // `grid &&` passes undefined on as unknown, where a multiplication would give NaN; 0 stays 0.
  const key = getEnergyUsageFlowKey(
    getHomeEnergyFlowState({
      gridPower: grid && grid * KW,
      solarPower: solar * KW,
      batteryPower: battery * KW,
    }),
  );
  expect(key && gen3Texts.t(key)).toBe(text);
});

/**
 * No `load` is given here, and the breaker that `putBreaker` then stores counts as on.
 */
const on = (name: string, voltageRatingVolts: VoltageRating) => ({
  circuit: { name, voltageRatingVolts },
});
const lights = on('Lights', VoltageRating.VOLTAGE_RATING_120V);
const kiln = on('Kiln', VoltageRating.VOLTAGE_RATING_208V);
const dryer = on('Dryer', VoltageRating.VOLTAGE_RATING_240V);
const oven = on('Oven', VoltageRating.VOLTAGE_RATING_240V);
const ovenOff = { ...oven, load: { switchState: SwitchState.OPEN } };
/**
 * Links to instance 99, while the table below numbers its breakers from 1 to 4 at most. No breaker
 * is found for this load, so its circuit is left out.
 */
const ovenWithoutBreaker = { ...oven, load: { target: linkTo(99) } };

// Only 240 V makes a large appliance: the kiln at 208 V reads the same as the lights. Breakers
// that are off or not found yield no text, as if nothing were there.
test.each([
  [undefined, [ovenOff, ovenWithoutBreaker]],
  ['Only lights and outlets are in use.', [lights, kiln]],
  ['Dryer is the only large appliance in use.', [ovenOff, lights, dryer]],
  ['Dryer & 1 other large appliance in use.', [dryer, oven]],
  ['Dryer & 2 other large appliances in use.', [lights, dryer, oven, oven]],
])('the breakers that are on read "%s"', (text, breakers) => {
  clearTraits();
  // Instances are numbered in the order of the row, which settles the name that is told: `[dryer,
  // oven]` names the dryer and counts the oven.
  for (const [index, parts] of breakers.entries()) putBreaker('panel', index + 1, parts);
  const {
    energyUsageKey,
    applianceName = '',
    otherApplianceCount = 0,
  } = getEnergyUsageBreakerKeyData(
    getSwitchOnBreakerCircuits(
      select(switchLoadsSelector('panel')),
      select(circuitBreakersSelector('panel')),
      select(circuitsSelector('panel')),
    ),
  );
  // `count` selects the singular or plural form, "1 other large appliance" or "2 other large
  // appliances"; `otherApplianceCount` is the number put into the text.
  expect(
    energyUsageKey &&
      gen3Texts.t(energyUsageKey, {
        applianceName,
        otherApplianceCount,
        count: otherApplianceCount,
      }),
  ).toBe(text);
});

test('nothing is told of what is in use once a panel is missed', () => {
  clearTraits();
  const devices = { drives: {}, backupSystems: {}, solarSystems: {} };
  const { siteState } = appState.getState();
  siteState.setKnownSitesIds(['site']);
  siteState.setSiteResource('site', { name: '', panels: { panel: devices, guest: devices } });
  putBreaker('panel', 1, dryer);
  putBreaker('guest', 1, oven);
  const { result } = renderHook(useSwitchOnBreakerCircuits);
  expect(result.current.map(({ circuitName }) => circuitName)).toEqual(['Dryer', 'Oven']);
  act(() => doubtStates(['guest']));
  expect(result.current).toHaveLength(2);
  // Doubt alone left both circuits in place. Once one panel is stale the whole list goes,
  // including the dryer in the panel that is still heard.
  act(() => staleResources.setState({ guest: true }));
  expect(result.current).toEqual([]);
});
