import { useRef, useState } from 'react';
import { LDFlags } from '@/core/featureFlags';
import type { KindraTrait_KindraEventModify } from '@/messages/io/wexo/traits/kindra/kindra';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { specificPanelOngoingKizEventStartTimeMsecSelector } from '@/store/selectors';
import {
  TraitMessageEventEmitterTypes,
  useSubscribeToTraitMessageEvents,
} from '@/trait-client/legacy';
import { type EventWindow, useGetKindraEventHistory } from '../kindraEventHistory';
import {
  type ControlledBranch,
  controlledBranchesOf,
  getControlledBranchesAfterKindraEventUpdates,
  targetRecapOf,
} from './history';

const { KINDRA_EVENT_MODIFY, KINDRA_EVENT_END } = TraitMessageEventEmitterTypes;

/** Keeps the running event's start time: the store drops it when the event ends, but the recap needs it. */
function useRunningEvent(panelId: string, linkedStartMsec?: string) {
  const runningSince = useAppSelector(specificPanelOngoingKizEventStartTimeMsecSelector(panelId));
  const [lastKnown, setLastKnown] = useState(runningSince);
  if (runningSince && runningSince !== lastKnown) setLastKnown(runningSince);
  const isRunning = Boolean(runningSince);
  const hasStopped = !isRunning && lastKnown !== undefined;
  return { startTimeMsec: lastKnown ?? linkedStartMsec, isRunning, hasStopped };
}

/**
 * Follows the panel's running event until it becomes a recap. While none runs, the recap is that of the
 * event which began at the linked time, or of the most recent one.
 */
export function useSubscribeToKindraEventUpdates(panelId: string, linkedStartMsec?: string) {
  const running = useRunningEvent(panelId, linkedStartMsec);
  const [ended, setEnded] = useState<EventWindow>();
  const eventWindow = ended ?? running;

  const [managedBranches, setManagedBranches] = useState<ControlledBranch[]>();
  const updatesSinceQuestion = useRef<KindraTrait_KindraEventModify[]>([]);
  const { history, tryAgain } = useGetKindraEventHistory(panelId, eventWindow, () => {
    // Updates that arrive before the answer may be newer than it, so they are applied to it.
    const updates: KindraTrait_KindraEventModify[] = [];
    updatesSinceQuestion.current = updates;
    return (answer) => {
      const branches = controlledBranchesOf(answer);
      if (!branches) return;
      setManagedBranches(getControlledBranchesAfterKindraEventUpdates(branches, updates));
    };
  });

  const { ENABLE_ABLY_SUBSCRIBE } = useLaunchDarklyFlags([LDFlags.ENABLE_ABLY_SUBSCRIBE]);
  const isListening = ENABLE_ABLY_SUBSCRIBE && !ended;

  useSubscribeToTraitMessageEvents(
    KINDRA_EVENT_MODIFY,
    (update, from) => {
      if (from !== panelId) return;
      updatesSinceQuestion.current.push(update);
      setManagedBranches(
        (now) => now && getControlledBranchesAfterKindraEventUpdates(now, [update]),
      );
    },
    isListening,
  );
  useSubscribeToTraitMessageEvents(
    KINDRA_EVENT_END,
    ({ eventStartMs }, from) => {
      if (from !== panelId) return;
      const startTimeMsec = eventStartMs?.timeMsec ?? running.startTimeMsec;
      setEnded({ startTimeMsec, endTimeMsec: String(Date.now()) });
    },
    isListening && managedBranches !== undefined,
  );

  const isRecapEventInfo = Boolean(ended || running.hasStopped || !history?.currentOngoingEvent);
  const targetEventRecap = isRecapEventInfo
    ? targetRecapOf(history, eventWindow.startTimeMsec)
    : undefined;
  const isKnown = history !== undefined;
  return { targetEventRecap, managedBranches, isRecapEventInfo, isKnown, tryAgain };
}
