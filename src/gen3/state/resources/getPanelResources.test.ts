/*
 * Checks how a wiring tree turns into a record of panels and their devices. Each test builds a
 * tree with the helpers of testTopology, passes it through getPanelResources and compares the
 * whole result, so an extra device fails a test just as a lost one does. The last test puts such a
 * result into the app state and reads it back through the selectors, for two panels and a second
 * site.
 */
import { NonWexoPanelGroupNode_PanelRole as Role } from '@/messages/io/wexo/traits/topology/topology';
import { appState } from '../appState';
import * as selectors from '../selectors';
import { getPanelResources } from './getPanelResources';
import {
  battery,
  charger,
  feeder,
  group,
  inverter,
  node,
  on,
  onFeeder,
  onLugs,
  onWire,
  panel,
  topologyOf,
  trait,
  traitOf,
} from './testTopology';

jest.mock('@/platform/storage');

/**
 * The site is called 'site' here, so that is also the key under which internal inverters show up
 * in the results below.
 */
const panelsOf = (root?: ReturnType<typeof panel>) =>
  getPanelResources(topologyOf(root), 'site').panels;

/**
 * A panel without a resource id. It can't be a key in the record, yet the search must still go on
 * to what lies below it.
 */
const unnamedPanel = { oneofKind: 'wexoPanelNode', wexoPanelNode: { panel: {} } } as const;

test.each([
  ['no root', undefined, []],
  ['a root of an unknown kind', node({ oneofKind: undefined }, onWire(panel('a'))), []],
  ['an incomplete panel above another', node(unnamedPanel, onWire(panel('a'))), ['a']],
  ['a connection of no kind', panel('a', on({ oneofKind: undefined }, panel('b'))), ['a', 'b']],
  [
    'branches',
    group([], onWire(panel('c', onLugs(panel('a')))), onWire(panel('b'))),
    ['c', 'a', 'b'],
  ],
])('the panels of a topology with %s', (_, root, panelIds) => {
  // Comparing the list of keys also checks their order, which decides the site's first panel. In
  // the row with branches, 'a' hangs below 'c' and so comes before 'b', the next branch.
  expect(Object.keys(panelsOf(root))).toEqual(panelIds);
});

test('devices on feeders are listed with every breaker that feeds them', () => {
  const root = panel(
    'main',
    onFeeder(1, charger('car')),
    onFeeder(2, battery('wall')),
    onFeeder(3, battery('wall')),
    onFeeder(4, inverter(1)),
    onFeeder(5, inverter(2)),
    onFeeder(6, inverter('roof')),
  );
  // One device may have several breakers: 'wall' hangs on 2 and 3 and gets one entry with both
  // circuits, in that order.
  const fedBy = (...breakers: number[]) => ({
    connectionType: 'downstreamFeeder',
    circuitDetails: breakers.map(feeder),
  });
  // Inverters 1 and 2 are internal, so they share the entry 'site' with breakers 4 and 5. The
  // external 'roof' has its own.
  expect(panelsOf(root).main).toEqual({
    drives: { car: feeder(1) },
    backupSystems: { wall: fedBy(2, 3) },
    solarSystems: { site: fedBy(4, 5), roof: fedBy(6) },
  });
});

test('devices on the lugs, and in a solar and battery group behind them', () => {
  const root = panel(
    'main',
    onLugs(battery('wall')),
    onLugs(inverter(3)),
    onLugs(charger('not on a feeder')),
    onLugs(group([Role.SOLAR_BATTERY], onWire(inverter('roof')), onLugs(battery('not by wire')))),
    onLugs(group([Role.LOADS], onWire(battery('among loads')))),
    onFeeder(1, group([Role.SOLAR_BATTERY], onWire(battery('not behind the lugs')))),
  );
  const onTheLugs = { connectionType: 'downstreamDirectFTL', lugModuleTraitInfo: traitOf('lugs') };
  // Missing here are the charger, which counts on a feeder only, the battery on the group's lugs,
  // the one in the group without the solar and battery role, and the one whose group hangs on a
  // feeder.
  expect(panelsOf(root).main).toEqual({
    drives: {},
    backupSystems: { wall: { ...onTheLugs, backupSystemTraitInfo: traitOf('wall') } },
    solarSystems: {
      site: { ...onTheLugs, type: 'internal', solarInverterTraitInfo: trait(3) },
      roof: {
        connectionType: 'downstreamNonWexoPanelGroup',
        type: 'external',
        solarInverterTraitInfo: traitOf('roof'),
      },
    },
  });
});

test('a battery in a group belongs to the panels right below it, in place of their feeder', () => {
  const main = panel('main', onFeeder(1, battery('wall')), onLugs(panel('further')));
  // The group's role is LOADS, which doesn't matter for a group above a panel. The same battery
  // also hangs on breaker 1, and the group's entry must win.
  const panels = panelsOf(group([Role.LOADS], onWire(battery('wall')), onLugs(main)));
  expect(panels.main?.backupSystems).toEqual({
    wall: { connectionType: 'upstreamNonWexoPanelGroup', backupSystemTraitInfo: traitOf('wall') },
  });
  // 'further' hangs on the lugs of 'main' and not on the group itself, so it doesn't get the
  // battery.
  expect(panels.further?.backupSystems).toEqual({});
});

test("the selectors tell the current panel's devices from the site's", () => {
  const root = panel(
    'main',
    onFeeder(1, charger('car')),
    onFeeder(2, battery('fed')),
    onLugs(battery('wall')),
    onLugs(inverter('roof')),
    onLugs(group([Role.SOLAR_BATTERY], onWire(inverter(3)))),
    onFeeder(3, panel('garage', onFeeder(4, charger('van')))),
  );
  const { siteState, panelState } = appState.getState();
  siteState.setKnownSitesIds(['site', 'cabin']);
  siteState.setSiteResource('site', { name: 'Home', panels: panelsOf(root) });
  const read = (state = appState.getState()) => ({
    chargers: Object.keys(selectors.driveResourcesSelector(state)),
    allChargers: Object.keys(selectors.allDriveResourcesSelector(state)),
    van: selectors.driveDetailsSelector('van')(state),
    battery: selectors.batteryResourceIdSelector(state),
    onLugs: [
      ...selectors.allFTLBatteryResourcesSelector(state),
      ...selectors.allFTLSolarResourcesSelector(state),
    ],
  });

  // These stay the same whichever panel is current, since they are looked up in the whole site.
  const ofSite = { allChargers: ['car', 'van'], van: feeder(4), battery: 'fed' };
  panelState.setPanelResourceId('main');
  // The 3 is the trait instance id of the internal inverter in the group.
  expect(read()).toEqual({ ...ofSite, chargers: ['car'], onLugs: ['wall', 3] });
  panelState.setPanelResourceId('garage');
  expect(read()).toEqual({ ...ofSite, chargers: ['van'], onLugs: [] });
  siteState.setCurrentSiteId('cabin');
  // The cabin has no resources yet. toEqual ignores keys that are undefined, so the charger's
  // details and the battery are expected to be undefined here.
  expect(read()).toEqual({ chargers: [], allChargers: [], onLugs: [] });
});
