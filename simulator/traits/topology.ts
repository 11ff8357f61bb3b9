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
  SiteTopologyTrait,
  type SiteTopologyTrait_DownstreamConnection,
  type SiteTopologyTrait_NodeItem,
} from '../../src/messages/io/wexo/traits/topology/topology';
import type { ChargerRecord, Home, Panel } from '../homes/build';
import { batteryId } from './backup';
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
 * The grid feeds the first panel. Solar and battery hang on its feed-through lugs, chargers on their
 * breakers, and further panels below it.
 */
export function topologyOf(home: Home): Trait {
  const [first, ...others] = home.panels as [Panel, ...Panel[]];
  const below = [...sourcesOf(home, first), ...others.map((panel) => panelBelow(panel))];
  const root = node(
    {
      oneofKind: 'utilityMeterNode',
      utilityMeterNode: { utilityServiceRatingAmps: first.mainBreaker },
    },
    [panelBelow(first, below)],
  );
  number(root, 1);
  return trait(SiteTopologyTrait, 1, { root });
}

/** Numbers a node and all below it; answers with the next free number. */
function number(root: Node, first: number): number {
  root.nodeId = first;
  return (root.downstreamConnections ?? []).reduce(
    (next, { child }) => (child ? number(child, next) : next),
    first + 1,
  );
}

function panelBelow(panel: Panel, below: Connection[] = []): Connection {
  const chargers = panel.home.chargers.filter(({ circuit }) => circuit.panel === panel);
  return connection(
    {
      oneofKind: 'genericConnection',
      genericConnection: { overcurrentProtectionAmps: panel.mainBreaker },
    },
    node(
      {
        oneofKind: 'wexoPanelNode',
        wexoPanelNode: { panel: remoteReference(panel.id, PanelTrait) },
      },
      [...chargers.map(chargerBelow), ...below],
    ),
  );
}

const chargerBelow = ({ charger, circuit: { panel, tabNumber } }: ChargerRecord): Connection =>
  connection(
    {
      oneofKind: 'feederCircuitConnection',
      feederCircuitConnection: {
        circuitBreaker: remoteReference(panel.id, CircuitBreakerTrait, tabNumber),
        circuit: remoteReference(panel.id, CircuitTrait, tabNumber),
      },
    },
    node({
      oneofKind: 'wexoDriveNode',
      wexoDriveNode: { drive: remoteReference(charger.id, DriveTrait) },
    }),
  );

function sourcesOf(home: Home, panel: Panel): Connection[] {
  const { battery, solar } = home.definition;
  const lugModule = remoteReference(panel.id, LugModuleTrait, FEED_THROUGH_LUGS);
  const onLugs = (item: Item['item']) =>
    connection(
      { oneofKind: 'feedThroughLugsConnection', feedThroughLugsConnection: { lugModule } },
      node(item),
    );
  const sources: Connection[] = [];
  if (battery) {
    const backupSystem = remoteReference(batteryId(home), BackupSystemTrait);
    sources.push(onLugs({ oneofKind: 'backupSystemNode', backupSystemNode: { backupSystem } }));
  }
  if (solar) {
    const internal = reference(SolarInverterTrait);
    const solarInverter = { traitInfo: { oneofKind: 'internal' as const, internal } };
    sources.push(onLugs({ oneofKind: 'solarInverterNode', solarInverterNode: { solarInverter } }));
  }
  return sources;
}
