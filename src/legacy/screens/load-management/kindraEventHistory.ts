import { useEffect, useState } from 'react';
import { SentryService } from '@/core/crashReports';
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
  /** What the panel says. When it changes, the same window holds something else. */
  isRunning?: boolean;
}

function tellAboutFailure(error: Error, scope: Record<string, unknown>): void {
  console.warn('The history of load-management events could not be loaded', error);
  SentryService.captureExceptionWithScope(error, scope);
  showGenericErrorAlert(isProductionOrPrereleaseEnv ? undefined : error.message);
}

/**
 * The last answer. It asks again when the window changes, and offers to `tryAgain` when it has failed
 * and there is no earlier answer.
 */
export function useGetKindraEventHistory(
  panelId: string,
  { startTimeMsec, endTimeMsec, isRunning }: EventWindow,
): { history?: GetKindraHistoryResponse; tryAgain?: () => void } {
  const [history, setHistory] = useState<GetKindraHistoryResponse>();
  const [attempts, setAttempts] = useState({ count: 1, hasFailed: false });

  useEffect(() => {
    if (!panelId) return;
    // A late answer for an earlier window would bring back an event that has ended.
    let isWanted = true;
    const onFailure = (error: Error) => {
      if (!isWanted) return;
      setAttempts({ count: attempts.count, hasFailed: true });
      tellAboutFailure(error, { panelId, startTimeMsec, isRunning });
    };
    getKindraEventHistory(panelId, startTimeMsec, endTimeMsec).then(
      (answer) => isWanted && setHistory(answer),
      onFailure,
    );
    return () => {
      isWanted = false;
    };
  }, [panelId, startTimeMsec, endTimeMsec, isRunning, attempts.count]);

  const tryAgain = () => setAttempts({ count: attempts.count + 1, hasFailed: false });
  return { history, tryAgain: !history && attempts.hasFailed ? tryAgain : undefined };
}
