/*
 * Tests which banner is active after loads are paused, throttled and released. Each test starts
 * from a home with two loads and a rendered KizEventProvider, changes the trait state through
 * putLoad and putCharger, and delivers trait events through hear. The label of the active banner
 * in the app state is what gets checked. State and events travel separately, so a test decides
 * which of them arrives first.
 */
import type { IMessageType } from '@protobuf-ts/runtime';
import { act, render } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { EPHEMERAL_MILLIS } from '@/gen3/state/slices/banner';
import { OnPhone } from '@/gen3/state/testing';
import { SwitchLoadManagementTrait_SwitchCloseEvent as SwitchClose } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ControllableApplianceState as Appliance } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { ApplianceLoadManagementTrait_ApplianceStateChangeEvent as StateChange } from '@/messages/io/wexo/traits/load_management/load_management';
import { useTraitEvent } from '@/trait-client/gen3/traitEvents';
import { putCharger, putLoad, setUpHome } from '../testHome';
import { KizEventProvider } from './KizEventProvider';

jest.mock('@/platform/storage');
jest.mock('@/trait-client/gen3/traitEvents');

// Fake timers come before the render, so that timers started by the provider or by a banner can be
// moved on by hand.
beforeEach(() => {
  jest.useFakeTimers();
  setUpHome();
  putLoad(1, 'Dryer');
  putLoad(2, 'Oven');
  render(<KizEventProvider />, { wrapper: OnPhone });
});
afterEach(() => jest.useRealTimers());

const banner = () => appState.getState().banner.getActiveBanner()?.label;

function hear(type: IMessageType<object>, resourceId: string, id: number, event = {}) {
  // The hook is called again at each render with a fresh closure. The last listener for the type
  // is therefore the one that sees the current panels and drives.
  const calls = jest.mocked(useTraitEvent).mock.calls;
  const listener = calls.filter(([heard]) => heard === type).at(-1)?.[1];
  act(() => listener?.({ resourceId, traitInstanceId: { id }, event } as never));
}

test.each([
  [2000, 'Charger throttled'],
  [1000, 'Oven paused'],
  [500, 'Oven paused'],
])('a charger throttled at %d, after pauses at 1000 and 700, gives "%s"', (at, label) => {
  // All three loads are put in one act. At 1000 the charger ties with the Oven, and the tie goes
  // to the paused breaker; at 500 it is older than both pauses.
  act(() => {
    putLoad(1, 'Dryer', { pausedAt: 700 });
    putLoad(2, 'Oven', { pausedAt: 1000 });
    putCharger(Appliance.THROTTLED, at);
  });
  expect(banner()).toBe(label);
});

test.each(['before', 'after'])('a switch may tell of its closing %s its new state', (when) => {
  // With 'before', the load is still counted when its event arrives; with 'after', it has already
  // left the count. Both orders must lead to the same banners.
  function release(tab: number, name: string) {
    if (when === 'before') hear(SwitchClose, 'panel', tab);
    act(() => putLoad(tab, name));
    if (when === 'after') hear(SwitchClose, 'panel', tab);
  }
  act(() => {
    putLoad(1, 'Dryer', { pausedAt: 1 });
    putLoad(2, 'Oven', { pausedAt: 2 });
  });

  release(2, 'Oven');
  expect(banner()).toBe('Oven unpaused');
  // The ephemeral banner runs out, and the lasting one for the load that is still paused shows
  // again.
  act(() => jest.advanceTimersByTime(EPHEMERAL_MILLIS));
  expect(banner()).toBe('Dryer paused');

  // This is the last held load. The count is 1 with the load still in it, or 0 without it, and
  // either way nothing else is held.
  release(1, 'Dryer');
  expect(banner()).toBe('All breakers available');
  act(() => jest.advanceTimersByTime(EPHEMERAL_MILLIS));
  expect(banner()).toBeUndefined();
});

test('a throttled charger that is paused has not come back', () => {
  // The stored state stays THROTTLED throughout this test; only the events differ. PAUSED still
  // holds the charger back, whereas UNCONTROLLED releases the only counted load.
  act(() => putCharger(Appliance.THROTTLED, 1));
  hear(StateChange, 'charger', 1, { newApplianceState: Appliance.PAUSED });
  expect(banner()).toBe('Charger throttled');
  hear(StateChange, 'charger', 1, { newApplianceState: Appliance.UNCONTROLLED });
  expect(banner()).toBe('All breakers available');
});

test('a second panel’s loads are told with its name, and count as well', () => {
  // Both loads have id 1, so only the panel id tells the Dryer from the Sauna.
  act(() => {
    setUpHome({ hasGuestPanel: true });
    putLoad(1, 'Dryer', { pausedAt: 1 });
    putLoad(1, 'Sauna', { pausedAt: 2, panelId: 'guest' });
  });
  expect(banner()).toBe('Sauna paused (Guest house)');
  hear(SwitchClose, 'guest', 1);
  expect(banner()).toBe('Sauna unpaused (Guest house)');
  // The Sauna's new state lowers the count from 2 to 1. The Dryer's event then comes ahead of its
  // own state, so the one load still counted is the Dryer itself.
  act(() => putLoad(1, 'Sauna', { panelId: 'guest' }));
  hear(SwitchClose, 'panel', 1);
  expect(banner()).toBe('All breakers available');
});

test('a switch that closes before any event, or in another home, says nothing', () => {
  hear(SwitchClose, 'panel', 1);
  expect(banner()).toBeUndefined();
  act(() => putLoad(1, 'Dryer', { pausedAt: 1 }));
  // The first event is dropped because its panel is not among the home's panels, the second
  // because no load is stored for that charger.
  hear(SwitchClose, 'other panel', 1);
  hear(StateChange, 'other charger', 1, { newApplianceState: Appliance.UNCONTROLLED });
  expect(banner()).toBe('Dryer paused');
});
