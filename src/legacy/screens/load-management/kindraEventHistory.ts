import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { STATISTICS_FRESH_FOR } from '@/legacy/api/statistics';
import {
  GetKindraHistoryRequest,
  type GetKindraHistoryResponse,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { isProductionOrPrereleaseEnv } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { GrpcFrontendService } from '@/trait-client/legacy/frontendService';

const DAY = 24 * 60 * 60 * 1000;

/** A panel's events between two times in milliseconds. Without a start, those of the last day. */
export const getKindraEventHistory = (
  resourceId: string,
  startTimeMsec = String(Date.now() - DAY),
  endTimeMsec?: string,
): Promise<GetKindraHistoryResponse> =>
  GrpcFrontendService.getKindraHistory(
    GetKindraHistoryRequest.create({ resourceId, startTimeMsec, endTimeMsec }),
  );

export interface EventWindow {
  startTimeMsec?: string;
  endTimeMsec?: string;
  /** Whether the panel reports a running event. When this changes, so does the window's history. */
  isRunning?: boolean;
}

function tellAboutFailure(error: Error, scope: Record<string, unknown>): void {
  console.warn('The history of load-management events could not be loaded', error);
  SentryService.captureExceptionWithScope(error, scope);
  showGenericErrorAlert(isProductionOrPrereleaseEnv ? undefined : error.message);
}

/** In milliseconds. A message may get lost, and people who work on a circuit rely on its state here. */
const ASK_AGAIN_AFTER = 15_000;

/**
 * Loads a panel's events when the window changes, and again and again while an event runs or the
 * request fails. An answer that can't be renewed for minutes is dropped. After a failure without an
 * answer to show, there is a `tryAgain`. `onAsk` is called before each request, and returns a
 * function that gets the answer.
 */
export function useGetKindraEventHistory(
  panelId: string,
  { startTimeMsec, endTimeMsec, isRunning }: EventWindow,
  onAsk: () => (answer: GetKindraHistoryResponse) => void,
): { history?: GetKindraHistoryResponse; tryAgain?: () => void } {
  const [history, setHistory] = useState<GetKindraHistoryResponse>();
  const [hasFailed, setHasFailed] = useState(false);
  const [attempts, countAttempt] = useReducer((count: number) => count + 1, 1);
  const answeredAt = useRef(0);
  const noteQuestion = useEffectEvent(onAsk);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt asks the same.
  useEffect(() => {
    if (!panelId) return;
    // A late answer for an earlier window would bring back an event that has ended.
    let isWanted = true;
    let timer: ReturnType<typeof setTimeout>;
    async function ask(tellFailure?: typeof tellAboutFailure) {
      const noteAnswer = noteQuestion();
      try {
        const answer = await getKindraEventHistory(panelId, startTimeMsec, endTimeMsec);
        if (!isWanted) return;
        answeredAt.current = Date.now();
        setHasFailed(false);
        setHistory(answer);
        noteAnswer(answer);
        if (!answer.currentOngoingEvent) return;
      } catch (error) {
        if (!isWanted) return;
        setHasFailed(true);
        if (Date.now() - answeredAt.current > STATISTICS_FRESH_FOR) setHistory(undefined);
        tellFailure?.(error as Error, { panelId, startTimeMsec, isRunning });
      }
      timer = setTimeout(() => ask(), ASK_AGAIN_AFTER);
    }
    ask(tellAboutFailure);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [panelId, startTimeMsec, endTimeMsec, isRunning, attempts]);

  const tryAgain = () => {
    setHasFailed(false);
    countAttempt();
  };
  return { history, tryAgain: !history && hasFailed ? tryAgain : undefined };
}
