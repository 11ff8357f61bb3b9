/*
 * Sorts and searches the tree of a site's electrical topology, in which a node's downstream
 * connections each pair a connection point with a child node. Messages may be partly filled, so a
 * guard accepts undefined, checks the oneof's kind and, where its narrowed type promises trait
 * references, checks those too. Guards serve as predicates for the two searches, one over a node's
 * direct connections and one over the whole subtree, whose results are then typed by the guard.
 */
import type { ExternalTraitInfo, TraitInfo } from '@/messages/io/wexo/traits/common/common';
import type {
  SiteTopologyTrait_DownstreamConnection as Connection,
  Item,
  SiteTopologyTrait_NodeItem as NodeItem,
  ElectricalConnectionPoint as Point,
} from '@/messages/io/wexo/traits/topology/topology';
import { isValidExternalTraitInfo, isValidResourceTraitInfo } from '../traits/traitInfo';

/**
 * NonNullable takes out the `undefined` kind, which stands for an unset oneof.
 */
type ItemKind = NonNullable<Item['item']['oneofKind']>;
type PointKind = NonNullable<Point['connection']['oneofKind']>;

/** A node of one kind, whose message is known to hold these fields. */
type NodeOf<Kind extends ItemKind, Fields = unknown> = NodeItem & {
  /**
   * Extract picks the union's member for this kind, and the Record adds what a guard has proved
   * about the fields under the same key.
   */
  item: { item: Extract<Item['item'], { oneofKind: Kind }> & Record<Kind, Fields> };
};

type PointOf<Kind extends PointKind, Fields = unknown> = {
  connection: Extract<Point['connection'], { oneofKind: Kind }> & Record<Kind, Fields>;
};

/**
 * Required turns optional parts of a reference into present ones, so a value should get this type
 * only through a guard that has run isValidExternalTraitInfo.
 */
type References<Name extends string> = Record<Name, Required<ExternalTraitInfo>>;

/**
 * Only the external form promises a filled reference. The internal one is a plain TraitInfo, whose
 * parts may still be missing.
 */
type InverterReference = {
  traitInfo:
    | { oneofKind: 'internal'; internal: TraitInfo }
    | ({ oneofKind: 'external' } & References<'external'>);
};

export type PanelNode = NodeOf<'wexoPanelNode', References<'panel'>>;
export type PanelGroupNode = NodeOf<'nonWexoPanelGroupNode'>;
export type DriveNode = NodeOf<'wexoDriveNode', References<'drive'>>;
export type BackupSystemNode = NodeOf<'backupSystemNode', References<'backupSystem'>>;
export type SolarInverterNode = NodeOf<'solarInverterNode', { solarInverter: InverterReference }>;

export type FeederPoint = PointOf<
  'feederCircuitConnection',
  References<'circuitBreaker' | 'circuit'>
>;
export type LugsPoint = PointOf<'feedThroughLugsConnection', References<'lugModule'>>;

/** Tells whether something that may be missing or partly filled is of one kind. */
export type Predicate<Value, Kind extends Value> = (value: Value | undefined) => value is Kind;

export const isValidNodeItem = (node: NodeItem | undefined): boolean =>
  node?.item?.item.oneofKind !== undefined;

export const isValidElectricalConnectionPoint = (point: Point | undefined): boolean =>
  point?.connection.oneofKind !== undefined;

export const isValidDownstreamConnection = (connection: Connection | undefined): boolean =>
  isValidElectricalConnectionPoint(connection?.electricalConnectionPoint) &&
  isValidNodeItem(connection?.child);

/**
 * Both references must be valid: a feeder that names its breaker but not its circuit is refused.
 */
export const isFeederCircuitConnection = (point: Point | undefined): point is FeederPoint =>
  point?.connection.oneofKind === 'feederCircuitConnection' &&
  isValidExternalTraitInfo(point.connection.feederCircuitConnection.circuitBreaker) &&
  isValidExternalTraitInfo(point.connection.feederCircuitConnection.circuit);

export const isFeedThroughCircuitConnection = (point: Point | undefined): point is LugsPoint =>
  point?.connection.oneofKind === 'feedThroughLugsConnection' &&
  isValidExternalTraitInfo(point.connection.feedThroughLugsConnection.lugModule);

export const isGenericCircuitConnection = (
  point: Point | undefined,
): point is PointOf<'genericConnection'> => point?.connection.oneofKind === 'genericConnection';

/**
 * Checks the kind alone, so the result claims nothing about the fields. The guards below may read
 * their kind's message only because this check runs first.
 */
export const getNodeItemPredicate =
  <Kind extends ItemKind>(kind: Kind) =>
  (node: NodeItem | undefined): node is NodeOf<Kind> =>
    node?.item?.item.oneofKind === kind;

export const isNonWexoPanelNodeItem = getNodeItemPredicate('nonWexoPanelGroupNode');

export const isWexoPanelNodeItem = (node: NodeItem | undefined): node is PanelNode =>
  getNodeItemPredicate('wexoPanelNode')(node) &&
  isValidExternalTraitInfo(node.item.item.wexoPanelNode.panel);

export const isWexoDriveNodeItem = (node: NodeItem | undefined): node is DriveNode =>
  getNodeItemPredicate('wexoDriveNode')(node) &&
  isValidExternalTraitInfo(node.item.item.wexoDriveNode.drive);

export const isBackupSystemNodeItem = (node: NodeItem | undefined): node is BackupSystemNode =>
  getNodeItemPredicate('backupSystemNode')(node) &&
  isValidExternalTraitInfo(node.item.item.backupSystemNode.backupSystem);

/**
 * An inverter's trait info may be internal or external, so it needs another check than the plain
 * external references above.
 */
export const isSolarInverterNodeItem = (node: NodeItem | undefined): node is SolarInverterNode =>
  getNodeItemPredicate('solarInverterNode')(node) &&
  isValidResourceTraitInfo(node.item.item.solarInverterNode.solarInverter);

/**
 * Joins a guard for the point and one for the child. With isFeederCircuitConnection and
 * isWexoDriveNodeItem, for example, it accepts just the drives that hang on a breaker.
 */
export const getDownstreamConnectionPredicate =
  <At extends Point, Child extends NodeItem>(
    isPoint: Predicate<Point, At>,
    isChild: Predicate<NodeItem, Child>,
  ) =>
  (
    connection: Connection | undefined,
  ): connection is { electricalConnectionPoint: At; child: Child } =>
    isValidDownstreamConnection(connection) &&
    isPoint(connection?.electricalConnectionPoint) &&
    isChild(connection?.child);

/**
 * isValidNodeItem returns a plain boolean and narrows nothing, hence the `node &&` before it.
 */
const connectionsOf = (node: NodeItem | undefined): Connection[] =>
  node && isValidNodeItem(node) ? node.downstreamConnections : [];

export const getDirectConnectionsBy = <Kind extends Connection>(
  predicate: Predicate<Connection, Kind>,
  node: NodeItem | undefined,
): Kind[] => connectionsOf(node).filter((connection) => predicate(connection));

/** A node comes before all that is below it. Nothing below a node of an unknown kind is seen. */
export function getAllNodeItemsBy<Kind extends NodeItem>(
  predicate: Predicate<NodeItem, Kind>,
  node: NodeItem | undefined,
): Kind[] {
  // Children are searched whether or not this node matches, so a drive is found below a panel that
  // the predicate refuses.
  const below = connectionsOf(node).flatMap(({ child }) => getAllNodeItemsBy(predicate, child));
  // If a group holds main and garage, and main feeds shed, a search for panels gives main, shed,
  // garage. A node reached along two paths is listed twice.
  return isValidNodeItem(node) && predicate(node) ? [node, ...below] : below;
}
