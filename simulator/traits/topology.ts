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
} from '../../src/messages/io/wexo/traits/topology/topology';
import type { Home, Panel } from '../homes/build';
import { batteryId } from './backup';
import { FEED_THROUGH_LUGS } from './panel';
import { reference, remoteReference, type Trait, trait } from './trait';

type Connection = PartialMessage<SiteTopologyTrait_DownstreamConnection>;

/**
 * The grid feeds the first panel. Solar and battery hang on its feed-through lugs, chargers on their
 * breakers, and further panels below it.
 */
export function topologyOf(home: Home): Trait {
  let lastNode = 0;
  const connect = (
    connection: ElectricalConnectionPoint['connection'],
    item: Item['item'],
    below: () => Connection[] = () => [],
  ): Connection => {
    lastNode += 1;
    return {
      electricalConnectionPoint: { connection },
      child: { nodeId: lastNode, item: { item }, downstreamConnections: below() },
    };
  };

  const connectPanel = (panel: Panel, below: () => Connection[]): Connection =>
    connect(
      {
        oneofKind: 'genericConnection',
        genericConnection: { overcurrentProtectionAmps: panel.mainBreaker },
      },
      {
        oneofKind: 'wexoPanelNode',
        wexoPanelNode: { panel: remoteReference(panel.id, PanelTrait) },
      },
      () => [...chargersOf(panel), ...below()],
    );

  const chargersOf = (panel: Panel): Connection[] =>
    home.chargers
      .filter(({ circuit }) => circuit.panel === panel)
      .map(({ charger, circuit: { tabNumber } }) =>
        connect(
          {
            oneofKind: 'feederCircuitConnection',
            feederCircuitConnection: {
              circuitBreaker: remoteReference(panel.id, CircuitBreakerTrait, tabNumber),
              circuit: remoteReference(panel.id, CircuitTrait, tabNumber),
            },
          },
          {
            oneofKind: 'wexoDriveNode',
            wexoDriveNode: { drive: remoteReference(charger.id, DriveTrait) },
          },
        ),
      );

  const onLugs = ({ id }: Panel): ElectricalConnectionPoint['connection'] => ({
    oneofKind: 'feedThroughLugsConnection',
    feedThroughLugsConnection: {
      lugModule: remoteReference(id, LugModuleTrait, FEED_THROUGH_LUGS),
    },
  });

  const sourcesOf = (panel: Panel): Connection[] => {
    const { battery, solar } = home.definition;
    const sources: Item['item'][] = [];
    if (battery) {
      const backupSystem = remoteReference(batteryId(home), BackupSystemTrait);
      sources.push({ oneofKind: 'backupSystemNode', backupSystemNode: { backupSystem } });
    }
    if (solar) {
      const internal = reference(SolarInverterTrait);
      const solarInverter = { traitInfo: { oneofKind: 'internal' as const, internal } };
      sources.push({ oneofKind: 'solarInverterNode', solarInverterNode: { solarInverter } });
    }
    return sources.map((item) => connect(onLugs(panel), item));
  };

  const [first, ...others] = home.panels as [Panel, ...Panel[]];
  const { child } = connect(
    { oneofKind: undefined },
    {
      oneofKind: 'utilityMeterNode',
      utilityMeterNode: { utilityServiceRatingAmps: first.mainBreaker },
    },
    () => [
      connectPanel(first, () => [
        ...sourcesOf(first),
        ...others.map((panel) => connectPanel(panel, () => [])),
      ]),
    ],
  );
  return trait(SiteTopologyTrait, 1, { root: child });
}
