import { useState } from 'react';
import type { Move } from '@/gen3/components/DraggableList';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector, panelIdSelector } from '@/gen3/state/selectors';
import { siteInstanceSelector } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type { SiteTrait_SiteCommandRequests } from '@/messages/io/wexo/traits/site/site';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { openSheet } from '@/shell/sheets';
import { getUserNumber } from '@/shell/signOut';
import { useSendTraitCommandRequestLegacy } from '@/trait-client/queries/traitRequests';
import { isOk } from '@/trait-client/shared/traitMessages';
import {
  isPriorityUpdatesAreValidToBeSaved,
  isSameOrder,
  priorityUpdatesValidationForMovedBreaker,
} from './hvacRules';
import {
  customPriorityBreakersSelector,
  getBreakersDataProps,
  getResetButtonEnableStateForBreakerData,
  type PriorityBreakerItem,
} from './priorityBreakers';
import {
  getResetBreakerDisconnectRankBatchRequestArgs,
  getUpdateBreakerDisconnectRankBatchRequestArgs,
  type RankCommand,
} from './rankCommands';

/** By switch load and not by place, since the panel's own order can change underneath. */
type Draft = { panelId: string; loadIds: number[] };

const loadIdOf = (item: PriorityBreakerItem) => item.switchLoadManagementTraitInstanceId;

/** A draft holds only as long as it is one of exactly these breakers. */
function arrange(stored: PriorityBreakerItem[], loadIds: number[]): PriorityBreakerItem[] {
  const order = loadIds.flatMap((id) => stored.filter((item) => loadIdOf(item) === id));
  return order.length === stored.length && order.length === loadIds.length ? order : stored;
}

/** The order on show, which is the panel's until the homeowner moves a breaker, and its commands. */
export function usePriorityOrder() {
  const siteId = useAppState(currentSiteIdSelector);
  const panelId = useAppState(panelIdSelector);
  const siteTraitInstanceId = useTraitData(siteInstanceSelector(siteId))?.traitInstanceId;
  const breakers = useTraitData(customPriorityBreakersSelector(panelId));
  const [draft, setDraft] = useState<Draft>();

  const stored = getBreakersDataProps(breakers) ?? [];
  const order = draft?.panelId === panelId ? arrange(stored, draft.loadIds) : stored;
  const target = { siteId, siteTraitInstanceId, panelId };

  function reorder(next: PriorityBreakerItem[], { moved, isStep }: Move<PriorityBreakerItem>) {
    setDraft(isSameOrder(stored, next) ? undefined : { panelId, loadIds: next.map(loadIdOf) });
    // A breaker that is out of place can be walked home without a warning at every step.
    if (isStep && priorityUpdatesValidationForMovedBreaker(moved, order)) return;
    const warningType = priorityUpdatesValidationForMovedBreaker(moved, next);
    if (warningType) openSheet('KindraPrioritiesWarnings', { warningType });
  }

  const { mutateAsync } = useSendTraitCommandRequestLegacy<SiteTrait_SiteCommandRequests>({
    mutationOptions: { meta: { isQuiet: true } },
  });
  async function send(command: RankCommand | undefined) {
    if (!command) return;
    const user = getUserNumber();
    const response = (await mutateAsync(command).catch(console.error))?.response;
    if (user !== getUserNumber()) return;
    if (response?.oneofKind === 'standardResponse' && isOk(response.standardResponse)) {
      setDraft(undefined);
    } else openSheet('KindraPrioritiesWarnings', { warningType: 'error' });
  }

  const [save, isSaving] = useBusyAction(() =>
    send(getUpdateBreakerDisconnectRankBatchRequestArgs(target, stored, order)),
  );
  const [reset, isResetting] = useBusyAction(() =>
    send(getResetBreakerDisconnectRankBatchRequestArgs(target, stored)),
  );

  return {
    isLoading: !breakers,
    order,
    reorder,
    saveButtonEnableState: isPriorityUpdatesAreValidToBeSaved(stored, order),
    save,
    isSaving,
    resetButtonEnableState: getResetButtonEnableStateForBreakerData(stored),
    reset,
    isResetting,
  };
}
