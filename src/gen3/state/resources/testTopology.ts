/*
 * Builds small wiring trees for tests. The device helpers make nodes, the helpers starting with
 * "on" wrap a node in the connection by which it hangs on its parent, and topologyOf makes the
 * finished tree a trait. Calls are nested just as the devices are wired.
 */
import {
  type SiteTopologyTrait_DownstreamConnection as Connection,
  type ElectricalConnectionPoint,
  type Item,
  type SiteTopologyTrait_NodeItem as NodeItem,
  type NonWexoPanelGroupNode_PanelRole as PanelRole,
  SiteTopologyTrait,
} from '@/messages/io/wexo/traits/topology/topology';

/* Wirings for tests: `panel('main', onFeeder(5, charger('car')))`. */

export const trait = (id = 1) => ({
  traitMetadata: { vendorId: 1, traitId: 1, version: 1, productId: 4 },
  traitInstanceId: { id },
});

/**
 * Without an instance id the default of trait applies, so the instance is 1.
 */
export const traitOf = (id: string, instanceId?: number) => ({
  resourceId: { id },
  traitInfo: trait(instanceId),
});

/**
 * Counts on through all trees of a test file, so that no two nodes share an id. The search for
 * groups above a panel matches by that id.
 */
let lastNodeId = 0;

/**
 * Arguments are evaluated first, so a child gets a lower id than its parent. Calling a helper
 * twice with one name gives two nodes for the same device, as for a battery on two breakers.
 */
export const node = (item: Item['item'], ...downstreamConnections: Connection[]): NodeItem => ({
  nodeId: ++lastNodeId,
  item: { item },
  downstreamConnections,
});

export const panel = (id: string, ...below: Connection[]) =>
  node({ oneofKind: 'wexoPanelNode', wexoPanelNode: { panel: traitOf(id) } }, ...below);

export const group = (panelRoles: PanelRole[], ...below: Connection[]) =>
  node({ oneofKind: 'nonWexoPanelGroupNode', nonWexoPanelGroupNode: { panelRoles } }, ...below);

export const charger = (id: string) =>
  node({ oneofKind: 'wexoDriveNode', wexoDriveNode: { drive: traitOf(id) } });

export const battery = (id: string) =>
  node({ oneofKind: 'backupSystemNode', backupSystemNode: { backupSystem: traitOf(id) } });

/** An internal one by its trait instance id, an external one by its resource id. */
export const inverter = (id: number | string) =>
  node({
    oneofKind: 'solarInverterNode',
    solarInverterNode: {
      solarInverter: {
        traitInfo:
          typeof id === 'number'
            ? { oneofKind: 'internal', internal: trait(id) }
            : { oneofKind: 'external', external: traitOf(id) },
      },
    },
  });

/**
 * Takes any connection, even one of no kind, for the tests of incomplete wiring.
 */
export const on = (connection: ElectricalConnectionPoint['connection'], child: NodeItem) => ({
  electricalConnectionPoint: { connection },
  child,
});

/**
 * All breakers belong to the resource 'breakers', whichever panel they are put on: feeder(2) is
 * instance 2 of 'breakers' with instance 2 of 'circuits'. A test that matches breakers to their
 * panel must therefore name that panel 'breakers'.
 */
export const feeder = (breaker: number) => ({
  circuitBreaker: traitOf('breakers', breaker),
  circuit: traitOf('circuits', breaker),
});

export const onFeeder = (breaker: number, child: NodeItem) =>
  on({ oneofKind: 'feederCircuitConnection', feederCircuitConnection: feeder(breaker) }, child);

/**
 * The lug module is the same for each call, so expected results can use traitOf('lugs').
 */
export const onLugs = (child: NodeItem) =>
  on(
    {
      oneofKind: 'feedThroughLugsConnection',
      feedThroughLugsConnection: { lugModule: traitOf('lugs') },
    },
    child,
  );

/**
 * The generic connection, which is the only kind by which a group's devices are recognised.
 */
export const onWire = (child: NodeItem) =>
  on(
    { oneofKind: 'genericConnection', genericConnection: { overcurrentProtectionAmps: 0 } },
    child,
  );

export const topologyOf = (root?: NodeItem) => SiteTopologyTrait.create({ root });
