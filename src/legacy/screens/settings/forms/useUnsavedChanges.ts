import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { showUnsavedChangesAlert } from '@/shell/alerts';
import { useEventListener } from '@/shell/hooks';
import { useLeaveGuard } from '@/shell/hooks/leaveGuard';
import { ModalButtonEventEmitter, type ModalButtonEvents } from '@/shell/modals';
import { setUnsavedFormChanges } from '@/store/app';
import { useAppDispatch } from '@/store/hooks';

/** Tells the app whether the form in front has changes. */
export function useChangedMark(hasChanges: boolean): void {
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(setUnsavedFormChanges(hasChanges)), [dispatch, hasChanges]);
}

/** Asks before the user leaves a form with changes. A user who chooses to save stays on the screen. */
export function useUnsavedChanges(
  hasChanges: boolean,
  saveEvent: ModalButtonEvents,
  save: () => void,
): void {
  useChangedMark(hasChanges);
  useEventListener(ModalButtonEventEmitter, saveEvent, save);
  useLeaveGuard(hasChanges, (leave) => {
    Keyboard.dismiss();
    showUnsavedChangesAlert(() => ModalButtonEventEmitter.emit(saveEvent), leave);
  });
}
