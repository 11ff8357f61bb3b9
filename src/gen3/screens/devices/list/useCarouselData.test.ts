/*
 * Checks the device carousel through its hook: which pages a home gets and in what order, where a
 * press leads, and which picture each device shows. The tests fill the app state with panels and
 * the trait store with readings, then look at the list that the hook returns. Each starts with
 * cleared traits, while the app state is set anew by the show helper.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import type { PanelResources } from '@/gen3/state/resources/resourceModel';
import { clearTraits, linkTo, putTrait } from '@/gen3/state/traits/testing';
import { BackupSystemTrait } from '@/messages/io/wexo/traits/backup/backup';
import { DeviceMode, DriveTrait } from '@/messages/io/wexo/traits/drive/drive';
import { NavigationService } from '@/shell/services/navigation';
import { putSitePower } from './testing';
import { useCarouselData } from './useCarouselData';

jest.mock('@/platform/storage');

/**
 * Breaker 7 feeds the devices; the navigation test expects this number in its parameters.
 */
const feeder = { circuitBreaker: { traitInfo: linkTo(7) }, circuit: {} };
const onFeeder = { connectionType: 'downstreamFeeder' as const, circuitDetails: [feeder] };
const panel = (devices?: Partial<PanelResources>) => ({
  drives: {},
  backupSystems: {},
  solarSystems: {},
  ...devices,
});

/**
 * The same battery id hangs on both panels, and the carousel must give it one page.
 */
const everything = {
  house: panel({ backupSystems: { battery: onFeeder } }),
  barn: panel({
    drives: { charger: feeder },
    backupSystems: { battery: onFeeder },
    solarSystems: { roof: onFeeder },
  }),
};

/**
 * Sets the home before the hook renders. The page helper reads result.current at each call, so it
 * finds the latest render even after an act.
 */
function show(panels: Record<string, PanelResources>) {
  appState.setState(({ siteState }) => ({
    siteState: { ...siteState, currentSiteId: 'site', sites: { site: { name: 'Home', panels } } },
  }));
  const { result } = renderHook(useCarouselData);
  return { result, page: (key: string) => result.current.find((item) => item.key === key) };
}

beforeEach(clearTraits);

test.each([
  ['no panel', {}, ['panel ', 'drive upgrade', 'battery upgrade', 'solar upgrade']],
  [
    'solar alone',
    { house: panel({ solarSystems: { roof: onFeeder, shed: onFeeder } }) },
    ['panel house', 'solar site', 'drive upgrade', 'battery upgrade'],
  ],
  [
    'two panels that share a battery',
    everything,
    ['panel house', 'panel barn', 'drive charger', 'battery battery', 'solar site'],
  ],
])('the pages of a home with %s', (_, panels, pages) => {
  const items = show(panels).result.current;
  // The default applies to an undefined resourceId, as on the upgrade pages. A home without a
  // panel has an empty id instead, hence the expected 'panel ' with nothing after the space.
  expect(items.map(({ itemType, resourceId = 'upgrade' }) => `${itemType} ${resourceId}`)).toEqual(
    pages,
  );
});

test('the second panel and its charger lead to the second panel', () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
  const { page } = show(everything);

  // The press changes the app state that the hook listens to, so it runs inside act.
  act(() => page('barn')?.onPress?.());
  expect(appState.getState().panelState.panelResourceId).toBe('barn');
  expect(navigate).toHaveBeenLastCalledWith('Devices', { screen: 'PanelView' });

  page('charger')?.onPress?.();
  expect(navigate).toHaveBeenLastCalledWith('Devices', {
    screen: 'CircuitBreakerDetails',
    params: { panelResourceId: 'barn', circuitBreakerId: 7 },
  });
});

test.each([
  [undefined, 'dark-charger'],
  [DeviceMode.UPGRADING, 'dark-charger'],
  [DeviceMode.DISCONNECTED_IDLE, 'unplugged-charger'],
  [DeviceMode.CHARGING_SELF_THROTTLED, 'plugged-in-charger'],
])('a charger in mode %s is drawn as the %s', (deviceMode, picture) => {
  // Without a mode no trait is put, which tests a charger that hasn't reported yet.
  if (deviceMode) putTrait('charger', DriveTrait, { deviceMode });
  expect(show(everything).page('charger')?.asset.name).toBe(picture);
});

test('battery and solar show what they do, and another reading of the same changes nothing', () => {
  const { page, result } = show(everything);
  // A function, so that each expectation looks up the pictures afresh.
  const pictures = () =>
    ['battery', 'site'].map((key) => [page(key)?.asset.name, page(key)?.asset.imageIcon]);

  // The site meters battery power here, but the battery itself has no trait yet and so stays dark.
  act(() => putSitePower({ battery: -3000, solar: 0 }));
  expect(pictures()).toEqual([
    ['dark-battery', undefined],
    ['idle-solar', undefined],
  ]);

  // The battery's trait arrives, and 1 milliwatt is the least whole reading that counts as
  // producing.
  act(() => {
    putTrait('battery', BackupSystemTrait);
    putSitePower({ battery: -3000, solar: 1 });
  });
  expect(pictures()).toEqual([
    ['battery', 'chargeBatteryFull'],
    ['producing-solar', 'solar'],
  ]);

  const drawn = result.current;
  // Both figures change but neither their direction nor the pictures, so the very same list must
  // remain, which toBe checks by identity.
  act(() => putSitePower({ battery: -900_000, solar: 4_000_000 }));
  expect(result.current).toBe(drawn);
});
