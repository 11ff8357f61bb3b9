/*
 * Declares the actions for update checks and for opening destinations, along with the saga that
 * runs the checks. A single check and polling share one worker, which hands the payload to the
 * update service. The destination action is only declared here, and its worker in
 * `openDestination.ts` listens for the type.
 */
import { call } from 'typed-redux-saga';
import { generatePollingQuery, generateStartPollingActionFunction } from '@/legacy/api/polling';
import { type ApiRequestAction, watchLatest } from '@/legacy/api/worker';
import { validateAndTypeActions } from '@/shell/graphql/actionTypes';
import type { Saga } from '@/shell/graphql/request';
import { ON_PUSH_NOTIFICATION } from '@/shell/pushRouting';
import { CodePushService } from '@/shell/services/updates';
import type { Destination } from '@/store/app';

const typed = validateAndTypeActions();

/**
 * Frozen, so the types can't change once watchers are bound to them. The notification type reuses
 * the constant that `pushWorker.ts` listens for.
 */
export const otherActionsTypes = Object.freeze({
  ...typed({
    checkForCodePushUpdate: 'other/checkForCodePushUpdate',
    onPushNotification: ON_PUSH_NOTIFICATION,
    takeUserToDestination: 'other/takeUserToDestination',
  }),
  ...typed({ checkForCodePushUpdateStartPolling: 'other/checkForCodePushUpdateStartPolling' }),
  ...typed({ checkForCodePushUpdateStopPolling: 'other/checkForCodePushUpdateStopPolling' }),
});

/**
 * Derived from the signature of `sync`, so the action creators follow it when its options change.
 */
type SyncOptions = NonNullable<Parameters<typeof CodePushService.sync>[0]>;

export const checkForCodePushUpdateOnce = (payload: SyncOptions) => ({
  type: otherActionsTypes.checkForCodePushUpdate,
  payload,
});

export const checkForCodePushUpdateStartPolling = generateStartPollingActionFunction<SyncOptions>(
  otherActionsTypes.checkForCodePushUpdateStartPolling,
);

export const checkForCodePushUpdateStopPolling = () => ({
  type: otherActionsTypes.checkForCodePushUpdateStopPolling,
});

export function* checkForCodePushUpdateWorker({ payload }: ApiRequestAction<SyncOptions>): Saga {
  // The pair passes the service as `this`, which a bare method reference would lose. Errors aren't
  // caught here.
  yield* call([CodePushService, CodePushService.sync], payload);
}

export const checkForCodePushUpdateWatcher = watchLatest(
  otherActionsTypes.checkForCodePushUpdate,
  checkForCodePushUpdateWorker,
);

export const checkForCodePushUpdatePollingWatcher = generatePollingQuery(
  checkForCodePushUpdateWorker,
  otherActionsTypes.checkForCodePushUpdateStartPolling,
  otherActionsTypes.checkForCodePushUpdateStopPolling,
);

/** Opens a destination of the home that the app shows. */
export const takeUserToDestination = (payload: Destination) => ({
  type: otherActionsTypes.takeUserToDestination,
  payload,
});
