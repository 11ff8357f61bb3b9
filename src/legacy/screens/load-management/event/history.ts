import type {
  GetKindraHistoryResponse,
  KindraEventRecap,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import type {
  KindraTrait_KindraBranchControlled,
  KindraTrait_KindraEventModify,
} from '@/messages/io/wexo/traits/kindra/kindra';

export type ControlledBranch = KindraTrait_KindraBranchControlled;
export type TimedRecap = KindraEventRecap & { timestamp: string };

const inOrderOfTime = <Value>(byTime: Record<string, Value>): [string, Value][] =>
  Object.entries(byTime).sort(([a], [b]) => Number(a) - Number(b));

const byBranchId = (branches: ControlledBranch[]) =>
  new Map(branches.map((branch) => [branch.branchId, branch]));

function applyUpdate(
  current: ControlledBranch[],
  { controlledBranches, restoredBranches }: KindraTrait_KindraEventModify,
): ControlledBranch[] {
  if (restoredBranches.length) {
    const restored = new Set(restoredBranches.map(({ branchId }) => branchId));
    return current.filter(({ branchId }) => !restored.has(branchId));
  }
  const merged = byBranchId(current);
  for (const [id, branch] of byBranchId(controlledBranches)) {
    merged.set(id, { ...merged.get(id), ...branch });
  }
  return [...merged.values()];
}

export const getControlledBranchesAfterKindraEventUpdates = (
  current: ControlledBranch[],
  updates: KindraTrait_KindraEventModify[] = [],
): ControlledBranch[] => updates.reduce(applyUpdate, current);

/** The circuits that the running event limits, according to the history. */
export function controlledBranchesOf(history?: GetKindraHistoryResponse) {
  const event = history?.currentOngoingEvent;
  if (!event?.start) return;
  const updates = inOrderOfTime(event.updates).map(([, update]) => update);
  return getControlledBranchesAfterKindraEventUpdates(event.start.controlledBranches, updates);
}

/** The recap of the event that began at this time; without a start time, that of the most recent event. */
export function targetRecapOf(
  history: GetKindraHistoryResponse | undefined,
  startTimeMsec?: string,
): TimedRecap | undefined {
  if (!history) return;
  const recaps = inOrderOfTime(history.eventRecaps)
    // A history that was loaded while the event still ran may contain recaps of earlier events.
    .filter(([time]) => !history.currentOngoingEvent || Number(time) >= Number(startTimeMsec))
    .map(([timestamp, recap]) => ({ ...recap, timestamp }));
  return recaps.at(startTimeMsec ? 0 : -1);
}
