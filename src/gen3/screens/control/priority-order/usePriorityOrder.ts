/*
 * Lays the homeowner's unsaved moves over the order that the panels report, and sends the result
 * or a reset to the site. Trait data gives `stored`, a draft for each moved panel rearranges it
 * into `order`, and `reorder` writes those drafts. Saving and resetting share `send`, which drops
 * the drafts after an accepted answer and otherwise keeps them for another try.
 */
import { useState } from 'react';
import { emptyCallback } from '@/core/utilities';
import type { Move } from '@/gen3/components/DraggableList';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector, panelIdsSelector } from '@/gen3/state/selectors';
import { siteInstanceSelector } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type { SiteTrait_SiteCommandRequests } from '@/messages/io/wexo/traits/site/site';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { openSheet } from '@/shell/sheets';
import { useSendTraitCommandRequestLegacy } from '@/trait-client/gen3/queries/traitMutations';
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

/**
 * Each panel's unsaved order, as a list of switch loads. Places wouldn't do, since the order that
 * the panel reports can change meanwhile.
 */
type Drafts = Record<string, number[] | undefined>;

const loadIdOf = (item: PriorityBreakerItem) => item.switchLoadManagementTraitInstanceId;

const ofPanel = (panelId: string, items: PriorityBreakerItem[]) =>
  items.filter((item) => item.panelId === panelId);

/** Puts the breakers into the draft's order, as long as the draft lists exactly these breakers. */
function arrange(stored: PriorityBreakerItem[], loadIds: number[] = []): PriorityBreakerItem[] {
  // Both lengths matter. With stored loads 1, 2, 3, the draft 3, 1 finds two breakers and misses
  // one, while 3, 1, 2, 4 finds all three but names a load that is gone. Either way the stored
  // order is shown, as it is without a draft.
  const order = loadIds.flatMap((id) => stored.filter((item) => loadIdOf(item) === id));
  return order.length === stored.length && order.length === loadIds.length ? order : stored;
}

/** The shown order (the panels' own until the homeowner moves a breaker), and how to save and reset it. */
export function usePriorityOrder() {
  const siteId = useAppState(currentSiteIdSelector);
  const panelIds = useAppState(panelIdsSelector);
  const siteTraitInstanceId = useTraitData(siteInstanceSelector(siteId))?.traitInstanceId;
  const breakers = useTraitData(customPriorityBreakersSelector(panelIds));
  const [drafts, setDrafts] = useState<Drafts>({});

  // This is an empty list while the data loads, which is why `isLoading` looks at `breakers`
  // instead.
  const stored = getBreakersDataProps(breakers) ?? [];
  const order = panelIds.flatMap((id) => arrange(ofPanel(id, stored), drafts[id]));
  const target = { siteId, siteTraitInstanceId };

  function reorder(next: PriorityBreakerItem[], { moved, isStep }: Move<PriorityBreakerItem>) {
    const { panelId } = moved;
    const [before, after] = [ofPanel(panelId, stored), ofPanel(panelId, next)];
    // Moving a breaker back to where the panel has it removes the draft, so the panel's later
    // changes show through again.
    const draft = isSameOrder(before, after) ? undefined : after.map(loadIdOf);
    setDrafts({ ...drafts, [panelId]: draft });
    // No warning at every step while the homeowner moves a misplaced breaker back, place by place.
    if (isStep && priorityUpdatesValidationForMovedBreaker(moved, order)) return;
    // Checks `next`, since the draft set above reaches `order` only with the next render.
    const warningType = priorityUpdatesValidationForMovedBreaker(moved, next);
    if (warningType) openSheet('KindraPrioritiesWarnings', { warningType });
  }

  const { mutateAsync } = useSendTraitCommandRequestLegacy<SiteTrait_SiteCommandRequests>({
    mutationOptions: { meta: { errorSheet: 'KindraPrioritiesWarnings' } },
  });
  async function send(command: RankCommand | undefined) {
    if (!command) return;
    // A rejected command ends here without a sheet, because the mutation's `errorSheet` already
    // tells the homeowner. The drafts stay, so the same order can be saved again.
    const answer = await mutateAsync(command).catch(emptyCallback);
    if (!answer) return;
    const { response } = answer;
    if (response.oneofKind === 'standardResponse' && isOk(response.standardResponse)) {
      // Drops the drafts of all panels, since both commands cover the whole site.
      setDrafts({});
    } else openSheet('KindraPrioritiesWarnings', { warningType: 'error' });
  }

  // `stored` is passed as the shown order, so ranks are compared with what the panels report and
  // not with an earlier draft.
  const [save, isSaving] = useBusyAction(() =>
    send(getUpdateBreakerDisconnectRankBatchRequestArgs(target, stored, order)),
  );
  // A reset ignores the drafts and works from the reported breakers alone.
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
