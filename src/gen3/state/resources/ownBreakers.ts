/*
 * Selects the breakers of a panel that don't merely pass power on to a further panel. One selector
 * gathers such feeders from each known topology, and the other takes those of the given panel out
 * of its breakers. Until a topology arrives, all the panel's breakers are returned.
 */
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import { TraitMetadataKey } from '@/trait-client/shared/keys';
import { circuitBreakersSelector } from '../traits/deviceSelectors';
import type { TraitSelector } from '../traits/selectors';
import {
  getAllNodeItemsBy,
  getDirectConnectionsBy,
  getDownstreamConnectionPredicate,
  isFeederCircuitConnection,
  isWexoPanelNodeItem,
} from './topology';

/**
 * Both ends must match: a panel on the lugs doesn't count, nor does one behind another maker's
 * group on a feeder.
 */
const feedsPanel = getDownstreamConnectionPredicate(isFeederCircuitConnection, isWexoPanelNodeItem);

/** The breakers that feed a further panel, in every home whose wiring is known. */
const panelFeedersSelector = extendSelector(
  ({ traits }) =>
    Object.values(traits).flatMap((resource) =>
      Object.values(resource[TraitMetadataKey.SITE_TOPOLOGY] ?? {}),
    ),
  (topologies) =>
    topologies
      .flatMap(({ state }) => getAllNodeItemsBy(isWexoPanelNodeItem, state.root))
      .flatMap((panel) => getDirectConnectionsBy(feedsPanel, panel))
      .map(({ electricalConnectionPoint: { connection } }) => {
        // The breaker's trait info names both the panel that it sits in, by resource id, and the
        // breaker itself, by instance id.
        const { resourceId, traitInfo } = connection.feederCircuitConnection.circuitBreaker;
        return { panelId: resourceId.id, breakerId: traitInfo.traitInstanceId?.id };
      }),
);

/**
 * A panel's breakers without those that feed a further panel, whose own breakers report what is
 * used there.
 */
export const ownBreakersSelector = (
  panelId: string,
): TraitSelector<ReturnType<ReturnType<typeof circuitBreakersSelector>>> =>
  extendSelector(
    mergeSelectors({ breakers: circuitBreakersSelector(panelId), feeders: panelFeedersSelector }),
    ({ breakers, feeders }) => {
      // Breaker numbers repeat from panel to panel, so the panel is compared first. The ids become
      // strings because object keys are strings: breaker 2 has to match the key '2'.
      const passingOn = feeders
        .filter((feeder) => feeder.panelId === panelId)
        .map(({ breakerId }) => String(breakerId));
      return Object.fromEntries(Object.entries(breakers).filter(([id]) => !passingOn.includes(id)));
    },
  );
