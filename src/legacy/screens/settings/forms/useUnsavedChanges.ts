import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { showUnsavedChangesAlert } from '@/shell/alerts';
import { ModalButtonEventEmitter, type ModalButtonEvents } from '@/shell/modals';
import { useEventListener } from '@/shell/useEventListener';
import { setUnsavedFormChanges } from '@/store/app';
import { useAppDispatch } from '@/store/hooks';

/** Tells the app whether the form in front has changes. */
export function useChangedMark(hasChanges: boolean): void {
  const dispatch = useAppDispatch();
  useEffect(() => void dispatch(setUnsavedFormChanges(hasChanges)), [dispatch, hasChanges]);
}

/** Asks before a form is left with changes. Whoever chooses to save stays on the screen. */
export function useUnsavedChanges(
  hasChanges: boolean,
  saveEvent: ModalButtonEvents,
  save: () => void,
): void {
  const navigation = useNavigation();
  useChangedMark(hasChanges);
  useEventListener(ModalButtonEventEmitter, saveEvent, save);

  useEffect(() => {
    if (!hasChanges) return;
    return navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data;
      // A session that has ended, or a home that was withdrawn, can't wait for an answer.
      if (action.type === 'RESET') return;
      event.preventDefault();
      Keyboard.dismiss();
      showUnsavedChangesAlert(
        () => ModalButtonEventEmitter.emit(saveEvent),
        () => navigation.dispatch(action),
      );
    });
  }, [navigation, hasChanges, saveEvent]);
}
