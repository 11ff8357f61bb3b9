import { AppState } from 'react-native';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { GrpcError, GrpcStatusCode } from '../shared/grpcStatus';

const USUAL_DELAY = 15_000;
const LONGEST_DELAY = 3_600_000;

const REFUSALS = [GrpcStatusCode.PERMISSION_DENIED, GrpcStatusCode.NOT_FOUND];

/** Whether the service refuses this user an answer, and so will hardly give one a moment later. */
export const isRefusal = (error: unknown): boolean =>
  error instanceof GrpcError && REFUSALS.includes(error.code);

/**
 * How long to wait before asking again, after so many failures. After refusals the wait grows,
 * since each failure is sent as a crash report.
 */
export const getNextQuestionDelay = (error: unknown, failures: number): number =>
  isRefusal(error) ? Math.min(USUAL_DELAY * 2 ** (failures - 1), LONGEST_DELAY) : USUAL_DELAY;

/** Ends sooner when the user comes back to the app, or the phone to the internet. */
export const untilNextQuestion = (error: unknown, failures: number): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      app.remove();
      ReconnectEventEmitter.off(ReconnectEvents.REFETCH_ACTIVE_QUERIES, end);
      resolve();
    };
    const timer = setTimeout(end, getNextQuestionDelay(error, failures));
    const app = AppState.addEventListener('change', (status) => status === 'active' && end());
    ReconnectEventEmitter.on(ReconnectEvents.REFETCH_ACTIVE_QUERIES, end);
  });
