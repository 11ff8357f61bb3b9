/*
 * Builds the trait that describes a home's wiring as a tree, from the utility meter down to
 * panels, chargers, solar and battery. `topologyOf` composes it from the inside out: one set of
 * helpers makes nodes, another the connections that hold them, and a child exists before its
 * parent. `number` then writes ids into the finished tree, and only after that does `trait` encode
 * it.
 */
import type { PartialMessage } from '@protobuf-ts/runtime';
import {
  BackupSystemTrait,
  SolarInverterTrait,
} from '../../src/messages/io/wexo/traits/backup/backup';
import {
  CircuitBreakerTrait,
  CircuitTrait,
} from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import { DriveTrait } from '../../src/messages/io/wexo/traits/drive/drive';
import { LugModuleTrait } from '../../src/messages/io/wexo/traits/modules/modules';
import { PanelTrait } from '../../src/messages/io/wexo/traits/panel/panel';
import {
  type ElectricalConnectionPoint,
  type Item,
  NonWexoPanelGroupNode_PanelRole as PanelRole,
  SiteTopologyTrait,
  type SiteTopologyTrait_DownstreamConnection,
  type SiteTopologyTrait_NodeItem,
} from '../../src/messages/io/wexo/traits/topology/topology';
import type { ChargerRecord, Home, Panel } from '../homes/build';
import { batteryId, inverterId } from './backup';
import { type Source, sourcesOf } from './feeders';
import { FEED_THROUGH_LUGS } from './panel';
import { reference, remoteReference, type Trait, trait } from './trait';

type Node = PartialMessage<SiteTopologyTrait_NodeItem>;
type Connection = PartialMessage<SiteTopologyTrait_DownstreamConnection>;

const node = (item: Item['item'], downstreamConnections: Connection[] = []): Node => ({
  item: { item },
  downstreamConnections,
});

const connection = (point: ElectricalConnectionPoint['connection'], child: Node): Connection => ({
  electricalConnectionPoint: { connection: point },
  child,
});

/**
 * A connection that names neither breaker nor lug, only the amps that protect it. The default of
 * 60 also applies if a caller passes undefined.
 */
const wiredTo = (child: Node, overcurrentProtectionAmps = 60): Connection =>
  connection(
    { oneofKind: 'genericConnection', genericConnection: { overcurrentProtectionAmps } },
    child,
  );

/**
 * The panel here is the one that holds the breaker, not the child. Breaker and circuit share the
 * tab number as instance id, so tab 12 refers to instance 12 of both traits on that panel.
 */
const onBreaker = ({ id }: Panel, tabNumber: number, child: Node): Connection =>
  connection(
    {
      oneofKind: 'feederCircuitConnection',
      feederCircuitConnection: {
        circuitBreaker: remoteReference(id, CircuitBreakerTrait, tabNumber),
        circuit: remoteReference(id, CircuitTrait, tabNumber),
      },
    },
    child,
  );

const onLugs = ({ id }: Panel, child: Node): Connection =>
  connection(
    {
      oneofKind: 'feedThroughLugsConnection',
      feedThroughLugsConnection: {
        lugModule: remoteReference(id, LugModuleTrait, FEED_THROUGH_LUGS),
      },
    },
    child,
  );

/**
 * The grid feeds the first panel, and the first panel feeds the others. Chargers hang on their
 * breakers; solar and battery on the first panel's feed-through lugs, unless the home is wired
 * otherwise.
 */
export function topologyOf(home: Home): Trait {
  // The cast only tells the compiler that there is a first panel. A home without panels would fail
  // in `sourcesBelow`.
  const [first, ...others] = home.panels as [Panel, ...Panel[]];
  const below = [
    ...sourcesBelow(first),
    ...others.map((panel) => {
      // The tab is a position in the first panel, not in this one. Without a tab, the connection
      // carries this panel's own main breaker rating instead.
      const { feederTab } = panel.definition;
      return feederTab
        ? onBreaker(first, feederTab, panelNode(panel))
        : wiredTo(panelNode(panel), panel.mainBreaker);
    }),
  ];
  // Only the first panel gets `below`, so solar, battery and the other panels appear once in the
  // tree, after the first panel's chargers.
  const main = wiredTo(panelNode(first, below), first.mainBreaker);
  const root = node(
    {
      oneofKind: 'utilityMeterNode',
      utilityMeterNode: { utilityServiceRatingAmps: first.mainBreaker },
    },
    [
      home.definition.sourceGroup === 'above'
        ? wiredTo(groupOf(home, main), first.mainBreaker)
        : main,
    ],
  );
  // Must come before `trait`, which turns the tree into bytes at once; ids set later would not
  // reach the state.
  number(root, 1);
  return trait(SiteTopologyTrait, 1, { root });
}

/** Numbers a node and all below it; answers with the next free number. */
function number(root: Node, first: number): number {
  root.nodeId = first;
  // Goes depth first: the sum starts at the number after this node, and each child passes on the
  // next free one. If the meter is 1 and the first panel 2, a subpanel with one charger takes 3
  // and 4, and the panel's next child gets 5.
  return (root.downstreamConnections ?? []).reduce(
    (next, { child }) => (child ? number(child, next) : next),
    first + 1,
  );
}

function panelNode(panel: Panel, below: Connection[] = []): Node {
  // Compares by identity, so the panel must be the very object that the chargers' circuits point
  // to; a copy would match no charger.
  const chargers = panel.home.chargers.filter(({ circuit }) => circuit.panel === panel);
  return node(
    { oneofKind: 'wexoPanelNode', wexoPanelNode: { panel: remoteReference(panel.id, PanelTrait) } },
    [...chargers.map(chargerBelow), ...below],
  );
}

const chargerBelow = ({ charger, circuit: { panel, tabNumber } }: ChargerRecord): Connection =>
  onBreaker(
    panel,
    tabNumber,
    node({
      oneofKind: 'wexoDriveNode',
      wexoDriveNode: { drive: remoteReference(charger.id, DriveTrait) },
    }),
  );

function sourcesBelow(panel: Panel): Connection[] {
  const { home } = panel;
  const { sourceGroup, sourceTabs } = home.definition;
  // A group replaces the separate connections of solar and battery. For 'above' nothing hangs
  // here, because `topologyOf` puts the group between the meter and the first panel; adding it
  // here too would show the sources twice.
  if (sourceGroup) return sourceGroup === 'below' ? [onLugs(panel, groupOf(home))] : [];
  return sourcesOf(home).map((source) => {
    // Each source is decided on its own: with a tab for the battery alone, the battery sits on
    // that breaker and solar on the lugs.
    const [tab, child] = [sourceTabs?.[source], sourceNode(home, source)];
    return tab ? onBreaker(panel, tab, child) : onLugs(panel, child);
  });
}

/** Another maker's panel, which holds solar and battery. */
const groupOf = (home: Home, ...below: Connection[]): Node =>
  node(
    {
      oneofKind: 'nonWexoPanelGroupNode',
      nonWexoPanelGroupNode: { panelRoles: [PanelRole.SOLAR_BATTERY] },
    },
    [...sourcesOf(home).map((source) => wiredTo(sourceNode(home, source))), ...below],
  );

function sourceNode(home: Home, source: Source): Node {
  if (source === 'battery') {
    const backupSystem = remoteReference(batteryId(home), BackupSystemTrait);
    return node({ oneofKind: 'backupSystemNode', backupSystemNode: { backupSystem } });
  }
  // An external inverter is a device of its own and needs its resource id. An internal one is
  // named as instance 1 on the same device, without a resource id.
  const traitInfo = home.definition.hasExternalInverter
    ? {
        oneofKind: 'external' as const,
        external: remoteReference(inverterId(home), SolarInverterTrait),
      }
    : { oneofKind: 'internal' as const, internal: reference(SolarInverterTrait) };
  return node({
    oneofKind: 'solarInverterNode',
    solarInverterNode: { solarInverter: { traitInfo } },
  });
}
