/*
 * Turns a site's wiring tree into a flat record of its panels, each with the chargers, batteries
 * and inverters that belong to it. For each panel found in the tree, the code looks at what hangs
 * directly on its feeders and lugs, then at other makers' panel groups next to it. The small
 * readers give each device its id and trait info, and getDevices merges the ways in which it is
 * connected into one entry per id. Nothing is kept between calls, so the same tree gives an equal
 * result, which adoptSite relies on when it compares the new panels with the former ones.
 */
import {
  type ElectricalConnectionPoint,
  type SiteTopologyTrait_NodeItem as NodeItem,
  NonWexoPanelGroupNode_PanelRole as PanelRole,
  type SiteTopologyTrait,
} from '@/messages/io/wexo/traits/topology/topology';
import {
  type BackupSystem,
  type DeviceResource,
  type FeederCircuit,
  type InPanelGroup,
  type OnFeeders,
  type PanelResources,
  type SiteResource,
  type SolarInverter,
  SolarType,
} from './resourceModel';
import {
  type BackupSystemNode,
  type FeederPoint,
  getAllNodeItemsBy,
  getDirectConnectionsBy,
  getDownstreamConnectionPredicate,
  isBackupSystemNodeItem,
  isFeederCircuitConnection,
  isFeedThroughCircuitConnection,
  isGenericCircuitConnection,
  isNonWexoPanelNodeItem,
  isSolarInverterNodeItem,
  isWexoDriveNodeItem,
  isWexoPanelNodeItem,
  type PanelGroupNode,
  type PanelNode,
  type Predicate,
  type SolarInverterNode,
} from './topology';

/** What hangs directly on a node, by one kind of connection. */
const hangingOn = <At extends ElectricalConnectionPoint, Child extends NodeItem>(
  node: NodeItem,
  isPoint: Predicate<ElectricalConnectionPoint, At>,
  isChild: Predicate<NodeItem, Child>,
) =>
  getDirectConnectionsBy(getDownstreamConnectionPredicate(isPoint, isChild), node).map(
    ({ electricalConnectionPoint: point, child }) => ({ point, child }),
  );

/**
 * Takes over these two fields only, so that nothing else on the connection can make the panels
 * look changed when they are compared.
 */
function feederCircuitOf({ connection }: FeederPoint): FeederCircuit {
  const { circuitBreaker, circuit } = connection.feederCircuitConnection;
  return { circuitBreaker, circuit };
}

/**
 * A charger has room for one circuit. If it hangs on feeders 1 and 5, the entry for 5 replaces
 * that for 1, whereas getDevices collects both.
 */
const getDrives = (panel: PanelNode): PanelResources['drives'] =>
  Object.fromEntries(
    hangingOn(panel, isFeederCircuitConnection, isWexoDriveNodeItem).map(({ point, child }) => [
      child.item.item.wexoDriveNode.drive.resourceId.id,
      feederCircuitOf(point),
    ]),
  );

function readBackupSystem({ item }: BackupSystemNode): [id: string, BackupSystem] {
  const { backupSystem } = item.item.backupSystemNode;
  return [backupSystem.resourceId.id, { backupSystemTraitInfo: backupSystem }];
}

/**
 * An internal inverter has no resource of its own, so it goes under the site's id. Internal
 * inverters 1 and 2 of one panel therefore end up in a single entry.
 */
function readInverter({ item }: SolarInverterNode, siteId: string): [id: string, SolarInverter] {
  const { traitInfo } = item.item.solarInverterNode.solarInverter;
  if (traitInfo.oneofKind === 'internal') {
    return [siteId, { type: SolarType.INTERNAL, solarInverterTraitInfo: traitInfo.internal }];
  }
  const { external } = traitInfo;
  return [external.resourceId.id, { type: SolarType.EXTERNAL, solarInverterTraitInfo: external }];
}

/**
 * Only groups that have the solar and battery role among their roles count, so a battery behind a
 * group of mere loads isn't taken for the panel's.
 */
const groupsOnLugs = (panel: PanelNode): PanelGroupNode[] =>
  hangingOn(panel, isFeedThroughCircuitConnection, isNonWexoPanelNodeItem)
    .map(({ child }) => child)
    .filter(({ item }) =>
      item.item.nonWexoPanelGroupNode.panelRoles.includes(PanelRole.SOLAR_BATTERY),
    );

/**
 * Nodes don't point to their parents, so the whole tree is searched for groups that have this
 * panel as a direct child. The match is by node id, which must be unique in the tree. Unlike on
 * the lugs, the group's role isn't checked.
 */
const groupsAbove = (panel: PanelNode, root: NodeItem | undefined): PanelGroupNode[] =>
  getAllNodeItemsBy(isNonWexoPanelNodeItem, root).filter(({ downstreamConnections }) =>
    downstreamConnections.some(({ child }) => child?.nodeId === panel.nodeId),
  );

/**
 * A panel's devices of one kind. If a device is connected in several ways, each later step of this
 * function replaces what an earlier one found.
 */
function getDevices<DeviceNode extends NodeItem, Device extends object>(
  panel: PanelNode,
  root: NodeItem | undefined,
  isDevice: Predicate<NodeItem, DeviceNode>,
  read: (node: DeviceNode) => [id: string, Device],
): Record<string, DeviceResource<Device>> {
  // Only the id is needed from a device on a feeder, since its entry holds circuits and no trait
  // info.
  const onFeeders: Record<string, OnFeeders> = {};
  for (const { point, child } of hangingOn(panel, isFeederCircuitConnection, isDevice)) {
    const [id] = read(child);
    // Creates the entry at the first breaker only. For a battery on breakers 2 and 3, the second
    // round finds the entry and adds circuit 3 to it.
    onFeeders[id] ??= { connectionType: 'downstreamFeeder', circuitDetails: [] };
    onFeeders[id].circuitDetails.push(feederCircuitOf(point));
  }

  const devices: Record<string, DeviceResource<Device>> = { ...onFeeders };
  for (const { point, child } of hangingOn(panel, isFeedThroughCircuitConnection, isDevice)) {
    const [id, device] = read(child);
    const lugModuleTraitInfo = point.connection.feedThroughLugsConnection.lugModule;
    // Replaces the whole entry, so a device that is also on a feeder loses its list of circuits
    // here.
    devices[id] = { connectionType: 'downstreamDirectFTL', lugModuleTraitInfo, ...device };
  }

  function addGroups(groups: PanelGroupNode[], connectionType: InPanelGroup['connectionType']) {
    // Within a group, only devices on a generic connection count. One that hangs on the group by a
    // feeder or by lugs is passed over.
    const members = groups.flatMap((group) =>
      hangingOn(group, isGenericCircuitConnection, isDevice),
    );
    for (const { child } of members) {
      const [id, device] = read(child);
      devices[id] = { connectionType, ...device };
    }
  }
  addGroups(groupsOnLugs(panel), 'downstreamNonWexoPanelGroup');
  // Must stay last: a battery both on the panel's feeder and in the group above it is to be listed
  // as upstream.
  addGroups(groupsAbove(panel, root), 'upstreamNonWexoPanelGroup');
  return devices;
}

/** A site's panels with their chargers, batteries and solar. What is incomplete is left out. */
export function getPanelResources(
  { root }: SiteTopologyTrait,
  siteId: string,
): Pick<SiteResource, 'panels'> {
  // The keys keep the order in which the panels are found, and the first one becomes the panel
  // that the app opens. Without a root the record stays empty.
  const panels: SiteResource['panels'] = {};
  for (const panel of getAllNodeItemsBy(isWexoPanelNodeItem, root)) {
    panels[panel.item.item.wexoPanelNode.panel.resourceId.id] = {
      drives: getDrives(panel),
      backupSystems: getDevices(panel, root, isBackupSystemNodeItem, readBackupSystem),
      solarSystems: getDevices(panel, root, isSolarInverterNodeItem, (inverter) =>
        readInverter(inverter, siteId),
      ),
    };
  }
  return { panels };
}
