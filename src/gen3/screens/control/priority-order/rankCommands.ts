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
import type { LegacyCommandVariables } from '@/trait-client/queries/traitRequests';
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
  panelId: string | undefined;
}

const getUpdatedSwitchLoadManagementTraitInfo = (
  panelId: string,
  { switchLoadManagementTraitInstanceId: id }: PriorityBreakerItem,
): ExternalTraitInfo => ({
  resourceId: { id: panelId },
  traitInfo: { traitMetadata: SWITCH_LOAD_MANAGEMENT_METADATA, traitInstanceId: { id } },
});

/** Only the ranks that have to change: a breaker that keeps its place keeps its rank where it can. */
export function getUpdatedRankSwitchLoadManagementBatchRequest(
  panelId: string,
  shown: PriorityBreakerItem[],
  order: PriorityBreakerItem[],
): SiteTrait_SetPreferredDisconnectRankRequest[] {
  const requests: SiteTrait_SetPreferredDisconnectRankRequest[] = [];
  let rank = 0;
  for (const [place, breaker] of order.entries()) {
    const before = order[place - 1];
    const ownRank = effectiveRankOf(breaker);
    const sortsAfter = !before || (ownRank - rank || compareTabs(breaker, before)) > 0;
    if (breaker.key === shown[place]?.key && sortsAfter) {
      rank = ownRank;
      continue;
    }
    rank += 1;
    if (rank === breaker.preferredDisconnectRank) continue;
    requests.push({
      switchLoadManagement: getUpdatedSwitchLoadManagementTraitInfo(panelId, breaker),
      preferredDisconnectRank: rank,
    });
  }
  return requests;
}

function missingData(): undefined {
  console.error('The priority breakers data is missing');
}

/** Counts as done only once each of the changing switch loads shows a newer state. */
function siteCommand(
  { siteId, siteTraitInstanceId, panelId }: CommandTarget,
  request: SiteTrait_SiteCommandRequests['request'],
  changingLoadIds: number[],
): RankCommand | undefined {
  if (!siteId || !siteTraitInstanceId || !panelId) return missingData();
  return {
    commandRequest: { request },
    messageType: SiteTrait_SiteCommandRequests,
    instanceMetadata: transformTraitInstanceToMetadata(siteId, {
      traitInstanceId: siteTraitInstanceId,
      traitMetadata: SITE_METADATA,
    }),
    changingTraits: changingLoadIds.map((traitInstanceId) =>
      transformTraitInstanceToMetadata(panelId, {
        traitInstanceId,
        traitMetadata: SWITCH_LOAD_MANAGEMENT_METADATA,
      }),
    ),
  };
}

export function getUpdateBreakerDisconnectRankBatchRequestArgs(
  target: CommandTarget,
  shown: PriorityBreakerItem[],
  order: PriorityBreakerItem[],
): RankCommand | undefined {
  if (!target.panelId || !order.length || order.length !== shown.length) return missingData();
  const requests = getUpdatedRankSwitchLoadManagementBatchRequest(target.panelId, shown, order);
  return siteCommand(
    target,
    {
      oneofKind: 'setPreferredDisconnectRankBatchRequest',
      setPreferredDisconnectRankBatchRequest: { requests },
    },
    requests.flatMap((one) => one.switchLoadManagement?.traitInfo?.traitInstanceId?.id ?? []),
  );
}

export function getResetBreakerDisconnectRankBatchRequestArgs(
  target: CommandTarget,
  shown: PriorityBreakerItem[],
): RankCommand | undefined {
  if (!shown.length) return missingData();
  return siteCommand(
    target,
    { oneofKind: 'resetPreferredDisconnectRankRequest', resetPreferredDisconnectRankRequest: {} },
    shown.filter(hasPreferredRank).map((one) => one.switchLoadManagementTraitInstanceId),
  );
}
