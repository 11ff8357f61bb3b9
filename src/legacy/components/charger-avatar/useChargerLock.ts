/*
 * Turns a press on the padlock into a request to the charger and moves the padlock's state in the
 * store along with it. A press leads from rest to `LOADING`, then the confirmed change is read
 * again, and `FINISHING_LOADING` and `ANIMATION_IN_PROGRESS` follow. A failure or an outage puts
 * the padlock back to whatever the store says about the charger. A change that came from elsewhere
 * joins the same path at `FINISHING_LOADING`. The states are kept by `hardwareId`, so several
 * chargers can turn at once.
 */
import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { emptyCallback, sleepWithCallback } from '@/core/utilities';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import {
  ANIMATION_DURATION,
  setDriveHardwareState,
} from '@/legacy/api/operations/setDriveHardwareState';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { closeModalCallback } from '@/shell/alerts';
import type { RequestError } from '@/shell/graphql/request';
import { tellUnanswered } from '@/shell/graphql/requestErrors';
import type { RootState } from '@/store';
import { batchActions } from '@/store/batchActions';
import { DriveHardwareState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  isMostUpstreamPanelOffGridSelector,
  lockUnlockAnimationStateSelector,
  mostUpstreamPanelIdSelector,
  wexoDriveByIdSelector,
  wexoDriveHardwareStateSelector,
} from '@/store/selectors';
import {
  CoSFunnelGenericTypes,
  updateLockAnimation,
  updateSelectedWexoDrive,
} from '@/store/wexoDrive';
import { i18n } from '@/texts/legacy';
import { getNewDriveHardwareState } from './chargerLook';
import { isLockResting, restingLockState } from './lockState';

const { LOCKED, UNLOCKED, LOADING, FINISHING_LOADING, ANIMATION_IN_PROGRESS } =
  CoSFunnelGenericTypes;

/**
 * Without an error, as for a press during an outage, the general text is shown. A refusal's own
 * message takes precedence over it.
 */
function showLockError(error?: RequestError): void {
  // If no answer came, the charger may have locked or unlocked all the same.
  if (error && !error.isRefusal) {
    tellUnanswered();
    return;
  }
  const text = i18n.t(
    'screens.WexoDrive2_3_X.DriveScreen.DriveModal.generic.lockUnlockErrorModalSubtitle',
  );
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    { title: i18n.t('errors.cantLockDrive'), text: error?.message || text },
    'wexo-drive-avatar-item-lock-error-alert-modal',
    [
      {
        text: i18n.t('common.buttons.goBack'),
        buttonType: ModalButtonType.PRIMARY,
        callback: closeModalCallback,
      },
    ],
  );
}

/** Locks and unlocks a charger, and keeps its padlock in step with it. */
export function useChargerLock(hardwareId: string) {
  const { dispatch, getState } = useStore<RootState>();
  const hardwareState = useAppSelector(wexoDriveHardwareStateSelector({ hardwareId }));
  const animationState = useAppSelector(lockUnlockAnimationStateSelector(hardwareId));
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);

  const moveTo = (next: CoSFunnelGenericTypes) =>
    dispatch(updateLockAnimation({ hardwareId, animationState: next }));
  // Reads the store at the moment of the call. This may run long after the render, when an answer
  // has come, and the rendered `hardwareState` could be out of date by then.
  const settle = () =>
    moveTo(restingLockState(wexoDriveHardwareStateSelector({ hardwareId })(getState())));
  const refuse = (error?: RequestError) => {
    settle();
    showLockError(error);
  };
  const showChange = () => {
    // During an outage the padlock doesn't move.
    if (isMostUpstreamPanelOffGridSelector(getState())) return settle();
    moveTo(FINISHING_LOADING);
    // The delay keeps `FINISHING_LOADING` in place for the length of its animation before the next
    // one begins.
    sleepWithCallback(ANIMATION_DURATION, () => moveTo(ANIMATION_IN_PROGRESS));
  };

  const press = () => {
    if (isOffGrid) return refuse();
    // Leaves one change at a time for each charger. An undefined state doesn't count as resting
    // either, so such a press does nothing.
    if (!isLockResting(animationState)) return;
    const state = getState();
    const newState = getNewDriveHardwareState(hardwareState);
    const variables = {
      panelId: mostUpstreamPanelIdSelector(state),
      hardwareId,
      spaceId: wexoDriveByIdSelector({ hardwareId })(state)?.spaceId,
      state: newState,
    };
    // Both outcomes end in `showChange`, so the padlock leaves `LOADING` either way. The building
    // is the one selected at the press, even if another has been selected since.
    const readAgain = () =>
      dispatch(
        wexoDriveInformation.getWexoDriveInformationOnce({
          variables: { buildingId: buildingIdSelector(state) },
          onComplete: showChange,
          onError() {
            // The charger has confirmed the change. Only reading its data again has failed.
            dispatch(updateSelectedWexoDrive({ hardwareId, data: { hardwareState: newState } }));
            // Has to follow the update above: in an outage the padlock settles to the state that
            // the store holds.
            showChange();
          },
          alerts: 'never',
        }),
      );
    // The padlock turns busy in the same batch that sends the request, so a second press finds it
    // no longer at rest.
    dispatch(
      batchActions([
        updateLockAnimation({ hardwareId, animationState: LOADING }),
        setDriveHardwareState({
          variables,
          onComplete: readAgain,
          onError: (error) => refuse(error as RequestError),
          // Nothing to do: no newer change can replace this one, since `press` does nothing while
          // the lock turns.
          onEnd: emptyCallback,
          alerts: 'never',
        }),
      ]),
    );
  };

  // Another phone, or the charger itself, may have turned the lock.
  const isOutdated =
    !isOffGrid &&
    ((hardwareState === DriveHardwareState.LOCK && animationState === UNLOCKED) ||
      (hardwareState === DriveHardwareState.UNLOCK && animationState === LOCKED));
  // Sees the latest values without being a dependency, so the effect runs only when `isOutdated`
  // changes. The first step to `FINISHING_LOADING` makes `isOutdated` false again, which keeps the
  // movement from starting twice.
  const catchUp = useEffectEvent(showChange);
  useEffect(() => {
    if (isOutdated) catchUp();
  }, [isOutdated]);

  // This follows the charger while `isBusy` follows the padlock, so the new lock state can already
  // show here while the padlock still moves.
  const isLocked = hardwareState === DriveHardwareState.LOCK;
  return { isOffGrid, isLocked, isBusy: !isLockResting(animationState), press };
}
