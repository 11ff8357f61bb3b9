/*
 * Renders the hook against a made-up home and checks which charts and breaker cards it returns as
 * readings, time, focus and connection change. The setup puts four loads in tabs 1 to 4 and gives
 * the panel a fixed setpoint of 100 A; a test then writes amps, pauses or setpoints and reads the
 * outcome through the getters of show(). Writes after rendering go through act, and time moves
 * only with the fake clock, so the test decides when the once-a-second reading takes place.
 */
import { act, renderHook } from '@testing-library/react-native';
import { linkTo, putTrait, type Sketch } from '@/gen3/state/traits/testing';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { KindraOfferingTrait } from '@/messages/io/wexo/traits/kindra/kindra';
import { ControlPointTrait } from '@/messages/io/wexo/traits/power_load_manager/power_load_manager';
import { doubtStates } from '@/trait-client/gen3/currentStates';
import { CHARGER_TAB, putAmps, putCharger, putLoad, setUpHome } from '../testHome';
import { useKindraElectricityFlowAndBreakersData } from './useKindraElectricityFlowAndBreakersData';

/**
 * Jest lifts jest.mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
let mockIsShown = true;
jest.mock('@/platform/storage');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Reads the variable at each call, so a later change takes effect with the next render.
  useIsFocused: () => mockIsShown,
}));

/**
 * Without an owner the point has no controlPoint link, which the setpoint cases below treat as
 * belonging to the site.
 */
const fixed = (milliamps: number, owner?: string): Sketch<ControlPointTrait> => ({
  setPointMilliamps: { setpoint: { oneofKind: 'fixed', fixed: milliamps } },
  ...(owner && {
    controlPoint: { traitInfo: { oneofKind: 'external', external: { resourceId: { id: owner } } } },
  }),
});

function offer(...points: Sketch<ControlPointTrait>[]) {
  // Instance ids start at 1, and the offering must link to the same ids. Called without points,
  // this leaves an offering with an empty list.
  for (const [place, point] of points.entries())
    putTrait('site', ControlPointTrait, point, place + 1);
  putTrait('site', KindraOfferingTrait, {
    controlPoints: points.map((_, place) => ({ controlPoint: linkTo(place + 1) })),
  });
}

function show() {
  // Wrapping the hook in a mock function counts its renders, which is how the tests prove that
  // nothing was redrawn.
  const drawn = jest.fn(useKindraElectricityFlowAndBreakersData);
  const { result, rerender } = renderHook(() => drawn());
  return {
    drawn,
    charts: () => result.current.electricityFlows,
    chart: () => result.current.electricityFlows[0]?.data,
    cards: () => result.current.breakerCardList,
    // The mocked focus hook can't cause a render itself, so the change needs an explicit rerender.
    setShown(isShown: boolean) {
      mockIsShown = isShown;
      rerender({});
    },
  };
}

const wait = (millis: number) => act(() => jest.advanceTimersByTime(millis));

beforeEach(() => {
  // The fake clock must be in place before the hook starts its interval, or advancing the time
  // would not fire it.
  jest.useFakeTimers();
  mockIsShown = true;
  setUpHome();
  for (const [place, name] of ['Lights', 'Dryer', 'Oven', 'Sauna'].entries())
    putLoad(place + 1, name);
  offer(fixed(100_000, 'panel'));
});
afterEach(() => jest.useRealTimers());

test('names the three that draw most, equal ones in the order of the panel', () => {
  // Shown amps are whole numbers: 12.4 and 11.5 both become 12. Lights, the fourth, is left over
  // as the remaining 4.
  for (const [place, amps] of [4, 12.4, 9, 11.5].entries()) putAmps(place + 1, amps);
  expect(show().chart()).toEqual({
    setpoint: 100,
    topBreakers: [
      { label: 'Dryer', amperage: 12 },
      { label: 'Sauna', amperage: 12 },
      { label: 'Oven', amperage: 9 },
    ],
    remainingAmperage: 4,
    pausedBreakers: [],
  });
});

test('a breaker that feeds in is no load, but one whose meter wavers around zero is', () => {
  // Lights at -30 is dropped, while Oven at -0.005 stays and is shown as 0. Sauna has no reading
  // and isn't listed.
  for (const [place, amps] of [-30, 12, -0.005].entries()) putAmps(place + 1, amps);
  expect(show().chart()).toMatchObject({
    topBreakers: [
      { label: 'Dryer', amperage: 12 },
      { label: 'Oven', amperage: 0 },
    ],
    remainingAmperage: 0,
  });
});

// Milliamps become whole amps: 47,500 gives 48, whereas 400 would round to 0 and counts as no
// setpoint. The panel's own point wins even when it is listed last.
test.each<[string, Sketch<ControlPointTrait>[], number | undefined]>([
  ["the panel's own", [fixed(80_000, 'other'), fixed(200_000), fixed(47_500, 'panel')], 48],
  ["the site's", [fixed(80_000, 'other'), fixed(200_000)], 200],
  ["another panel's", [fixed(80_000, 'other')], undefined],
  ['under half an amp', [fixed(400, 'panel')], undefined],
  [
    'dynamic',
    [{ setPointMilliamps: { setpoint: { oneofKind: 'dynamic', dynamic: {} } } }],
    undefined,
  ],
])('a setpoint that is %s', (_, points, setpoint) => {
  offer(...points);
  putAmps(1, 5);
  expect(show().chart()?.setpoint).toBe(setpoint);
});

test('the chart comes at once, changes by the second, and outlasts its data', () => {
  // Rendered before any reading exists, so the first chart must come from the store subscription
  // and not from the timer.
  const { chart, drawn } = show();
  act(() => putAmps(1, 5));
  expect(chart()?.topBreakers).toEqual([{ label: 'Lights', amperage: 5 }]);

  // Forgets the renders so far; the single call expected at the end is the one that shows 8.
  drawn.mockClear();
  for (const amps of [6, 7, 8]) act(() => putAmps(1, amps));
  expect(drawn).not.toHaveBeenCalled();
  wait(1000);
  expect(chart()?.topBreakers[0]?.amperage).toBe(8);

  // 8.2 rounds to the 8 already shown, so equal content causes no render.
  act(() => putAmps(1, 8.2));
  wait(1000);
  // An offering without points leaves no setpoint to read, and the chart keeps its 100.
  act(() => offer());
  wait(1000);
  expect(drawn).toHaveBeenCalledTimes(1);
  expect(chart()?.setpoint).toBe(100);
});

// A pausedAt of 0 means that the load isn't paused, so there is no card and no event.
test.each([
  ['stays without an event', 0, 1],
  ['goes with its states', 1, 0],
])('in a short doubt the chart %s', (_, pausedAt, charts) => {
  putLoad(1, 'Lights', { pausedAt });
  putAmps(2, 5);
  const shown = show();
  expect(shown.charts()).toHaveLength(1);
  // The panel is no longer heard but still present. Cards need a heard panel and vanish in both
  // cases; the chart survives only without an event.
  act(() => doubtStates());
  expect([shown.charts(), shown.cards()]).toMatchObject([{ length: charts }, { length: 0 }]);
});

test('each panel has its own chart and cards, also for breakers in the same space', () => {
  setUpHome({ hasGuestPanel: true });
  offer(fixed(100_000, 'panel'), fixed(48_000, 'guest'));
  putLoad(1, 'Oven', { pausedAt: 2 });
  putLoad(1, 'Sauna', { pausedAt: 1, panelId: 'guest' });
  putAmps(1, 3);
  const { charts, cards } = show();
  // The guest panel has no reading yet, and one panel's missing data must not hold back the
  // other's chart.
  expect(charts().map(({ panelName }) => panelName)).toEqual(['Garage']);

  act(() => putAmps(1, 5, 'guest'));
  expect(charts()).toMatchObject([
    { panelName: 'Garage', data: { setpoint: 100, topBreakers: [{ label: 'Oven', amperage: 3 }] } },
    {
      panelName: 'Guest house',
      data: { setpoint: 48, topBreakers: [{ label: 'Sauna', amperage: 5 }] },
    },
  ]);
  // The guest's pause is the older one, yet its card comes second: panels keep their order.
  expect(cards().map(({ panelId, tabNumber }) => [panelId, tabNumber])).toEqual([
    ['panel', 1],
    ['guest', 1],
  ]);
});

test('a hidden tab rests, and is up to date when it is shown again', () => {
  putAmps(1, 5);
  const { chart, cards, drawn, setShown } = show();
  setShown(false);
  drawn.mockClear();
  act(() => {
    putAmps(1, 20);
    putLoad(2, 'Dryer', { pausedAt: 1 });
  });
  // Five intervals pass; a timer left running would have redrawn the chart.
  wait(5000);
  expect(drawn).not.toHaveBeenCalled();

  // Both effects read at once when they start again, so no wait is needed here.
  setShown(true);
  expect(chart()?.topBreakers[0]?.amperage).toBe(20);
  expect(cards()).toHaveLength(1);
});

test('the cards: a charger that draws, then the paused from the oldest on, but no critical one', () => {
  putLoad(1, 'Lights', { pausedAt: 1, shedPolicy: ShedPolicy.IS_ALWAYS_ON });
  putLoad(2, 'Dryer', { pausedAt: 30 });
  putLoad(3, 'Oven', { pausedAt: 20, isTurnedOff: true });
  putCharger(ControllableApplianceState.THROTTLED, 40);
  putAmps(CHARGER_TAB, 0);
  const { cards } = show();
  // Lights was paused first but is always on, and the charger draws nothing, so neither has a
  // card. Oven, paused at 20, precedes Dryer at 30.
  expect(cards().map(({ tabNumber }) => tabNumber)).toEqual([3, 2]);

  // Once it draws, the charger goes to the front; 6 A appear as 1,440W, which is 240 V. A load
  // that is turned off reads Off instead of Paused but keeps its place.
  act(() => putAmps(CHARGER_TAB, 6));
  expect(cards()).toMatchObject([
    { tabNumber: CHARGER_TAB, breakerStatus: 'Throttled', livePower: '1,440W' },
    { tabNumber: 3, breakerStatus: 'Off' },
    { tabNumber: 2, breakerStatus: 'Paused' },
  ]);
});
