/*
 * Turns a homeowner's breaker order into trait commands for the site, or into one that resets the
 * ranks. The two exported builders at the end check their input and pass a request to
 * `siteCommand`, which addresses it to the site and lists the switch loads whose reports end the
 * wait. For a new order, the batch function first works out which ranks must change. Missing data
 * gives a logged error and `undefined` instead of a command, so callers have to check the result.
 */
import {
  SITE_METADATA,
  SWITCH_LOAD_MANAGEMENT_METADATA,
  transformTraitInstanceToMetadata,
} from '@/gen3/state/traits/metadata';
import type { ExternalTraitInfo } from '@/messages/io/wexo/traits/common/common';
import {
  type SiteTrait_SetPreferredDisconnectRankRequest,
  SiteTrait_SiteCommandRequests,
} from '@/messages/io/wexo/traits/site/site';
import type { LegacyCommandVariables } from '@/trait-client/gen3/queries/traitMutations';
import {
  compareTabs,
  effectiveRankOf,
  hasPreferredRank,
  type PriorityBreakerItem,
} from './priorityBreakers';

export type RankCommand = LegacyCommandVariables<SiteTrait_SiteCommandRequests>;

export interface CommandTarget {
  siteId: string | undefined;
  siteTraitInstanceId: number | undefined;
}

const getUpdatedSwitchLoadManagementTraitInfo = ({
  panelId,
  switchLoadManagementTraitInstanceId: id,
}: PriorityBreakerItem): ExternalTraitInfo => ({
  resourceId: { id: panelId },
  traitInfo: { traitMetadata: SWITCH_LOAD_MANAGEMENT_METADATA, traitInstanceId: { id } },
});

/**
 * Sets only the ranks that have to change: a breaker that keeps its place also keeps its rank if
 * the new order allows it. Each panel is ranked by itself.
 */
export function getUpdatedRankSwitchLoadManagementBatchRequest(
  shown: PriorityBreakerItem[],
  order: PriorityBreakerItem[],
): SiteTrait_SetPreferredDisconnectRankRequest[] {
  // `rank` holds the rank that the breaker just handled will have, whether kept or newly set. With
  // effective ranks A 1, B 2, C 3, no preferred ranks and the new order B, A, C, B is sent 1, A is
  // sent 2, and C keeps 3 because 3 is above 2.
  const requests: SiteTrait_SetPreferredDisconnectRankRequest[] = [];
  let rank = 0;
  for (const [place, breaker] of order.entries()) {
    const above = order[place - 1];
    // At place 0 `order[-1]` is undefined, and a neighbour from another panel doesn't count, so
    // both cases start again from rank 0.
    const before = above?.panelId === breaker.panelId ? above : undefined;
    if (!before) rank = 0;
    const ownRank = effectiveRankOf(breaker);
    // Equal ranks leave a difference of 0, and then `compareTabs` decides, so two breakers may
    // share a rank if their tabs already sort them correctly.
    const sortsAfter = !before || (ownRank - rank || compareTabs(breaker, before)) > 0;
    if (breaker.key === shown[place]?.key && sortsAfter) {
      rank = ownRank;
      continue;
    }
    rank += 1;
    // Compares with the preferred rank, not the effective one, so a breaker without a preferred
    // rank gets a request even if its effective rank is this number.
    if (rank === breaker.preferredDisconnectRank) continue;
    requests.push({
      switchLoadManagement: getUpdatedSwitchLoadManagementTraitInfo(breaker),
      preferredDisconnectRank: rank,
    });
  }
  return requests;
}

function missingData(): undefined {
  console.error('The priority breakers data is missing');
}

/** The command counts as done only once each of `changingLoads` has reported a newer state. */
function siteCommand(
  { siteId, siteTraitInstanceId }: CommandTarget,
  request: SiteTrait_SiteCommandRequests['request'],
  changingLoads: ExternalTraitInfo[],
): RankCommand | undefined {
  // An instance id of 0 counts as missing too.
  if (!siteId || !siteTraitInstanceId) return missingData();
  return {
    commandRequest: { request },
    messageType: SiteTrait_SiteCommandRequests,
    instanceMetadata: transformTraitInstanceToMetadata(siteId, {
      traitInstanceId: siteTraitInstanceId,
      traitMetadata: SITE_METADATA,
    }),
    changingTraits: changingLoads.map(({ resourceId, traitInfo }) => ({
      traitMetadata: traitInfo?.traitMetadata,
      instanceMetadata: { resourceId, traitInstanceId: traitInfo?.traitInstanceId },
    })),
  };
}

export function getUpdateBreakerDisconnectRankBatchRequestArgs(
  target: CommandTarget,
  shown: PriorityBreakerItem[],
  order: PriorityBreakerItem[],
): RankCommand | undefined {
  // The two lists are compared place by place, so they must be equally long.
  if (!order.length || order.length !== shown.length) return missingData();
  const requests = getUpdatedRankSwitchLoadManagementBatchRequest(shown, order);
  return siteCommand(
    target,
    {
      oneofKind: 'setPreferredDisconnectRankBatchRequest',
      setPreferredDisconnectRankBatchRequest: { requests },
    },
    requests.flatMap((one) => one.switchLoadManagement ?? []),
  );
}

export function getResetBreakerDisconnectRankBatchRequestArgs(
  target: CommandTarget,
  shown: PriorityBreakerItem[],
): RankCommand | undefined {
  if (!shown.length) return missingData();
  // Waits only for loads with a preferred rank.
  return siteCommand(
    target,
    { oneofKind: 'resetPreferredDisconnectRankRequest', resetPreferredDisconnectRankRequest: {} },
    shown.filter(hasPreferredRank).map(getUpdatedSwitchLoadManagementTraitInfo),
  );
}
