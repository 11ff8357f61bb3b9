import type { Dispatch } from '@reduxjs/toolkit';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import { swapSpacePriorities } from '@/legacy/api/operations/swapSpacePriorities';
import { updateSpacePriority } from '@/legacy/api/operations/updateSpacePriority';
import { haptics } from '@/platform/haptics';
import type { SpaceOffGridPriority } from '@/store/enums';
import { priorityPoller } from './useFetchData';

export interface Home {
  panelId: string;
  buildingId: string;
  hasWexoDrive: boolean;
}

export interface PriorityChange {
  spaceId: string;
  sourcePriority: SpaceOffGridPriority;
  targetPriority: SpaceOffGridPriority;
}

export interface PrioritySwap {
  selectedSpaceId: string;
  targetSpaceId: string;
}

type Callback = () => void;

/**
 * Pauses the poll, which could overwrite the change, and returns the home and the callbacks for its
 * request. If a newer save replaces this one or another home is opened, only `onEnd` is called.
 */
function beginSave(dispatch: Dispatch, home: Home, onComplete?: Callback, onError?: Callback) {
  let isSaved = false;
  haptics.impactMedium();
  priorityPoller.pause(dispatch);
  return {
    home: home.buildingId,
    onComplete() {
      isSaved = true;
    },
    onEnd() {
      // Also after a failure: the change may have been made, and the backup times must stay fresh.
      priorityPoller.resume(dispatch);
      if (!isSaved) onError?.();
      const onEnd = isSaved ? onComplete : undefined;
      if (!home.hasWexoDrive) return onEnd?.();
      // The next tap decides on a swap by the chargers' own records, so these are read again. The
      // change is saved even if that fails.
      dispatch(
        wexoDriveInformation.getWexoDriveInformationOnce({
          variables: { buildingId: home.buildingId },
          onEnd,
          alerts: 'never',
        }),
      );
    },
  };
}

export function updatePriority(
  dispatch: Dispatch,
  { spaceId, sourcePriority, targetPriority, ...home }: Home & PriorityChange,
  onComplete?: Callback,
  onError?: Callback,
): void {
  if (sourcePriority === targetPriority) {
    onComplete?.();
    return;
  }
  const variables = { panelId: home.panelId, spaceId, offGridPriority: targetPriority };
  dispatch(updateSpacePriority({ variables, ...beginSave(dispatch, home, onComplete, onError) }));
}

export function swapPriorities(
  dispatch: Dispatch,
  { selectedSpaceId, targetSpaceId, ...home }: Home & PrioritySwap,
  onComplete?: Callback,
  onError?: Callback,
): void {
  const { panelId } = home;
  const variables = { panelId, spaceId: selectedSpaceId, swapWithSpaceId: targetSpaceId };
  dispatch(swapSpacePriorities({ variables, ...beginSave(dispatch, home, onComplete, onError) }));
}
