/*
 * Asks about unsaved changes before the calibration screen is left, and closes the screen once a
 * save has ended. Choosing to save only sets `saveData`; the form's own effect does the saving and
 * later sets `exitScreen`. That flag switches the guard off and goes back.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { TextStyles } from '@/legacy/components/theme';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { useLeaveGuard } from '@/shell/hooks/leaveGuard';
import { ModalHandler } from '@/shell/modals';
import { NavigationService } from '@/shell/services/navigation';
import { type Changes, translate } from './form';

function askBeforeLeaving(save: () => void, leave: () => void) {
  // Closes the dialog before acting, so that it isn't still open when a save or the navigation
  // starts.
  const thenClose = (act: () => void) => () => {
    ModalHandler.close();
    act();
  };
  Keyboard.dismiss();
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate('unsavedModal.title'), text: translate('unsavedModal.subtitle') },
    'calibrate-battery-unsaved-alert-modal',
    [
      {
        text: translate('unsavedModal.save'),
        buttonType: ModalButtonType.PRIMARY,
        callback: thenClose(save),
      },
      {
        text: translate('unsavedModal.goBack'),
        buttonType: ModalButtonType.PLAINGRAY,
        callback: thenClose(leave),
      },
    ],
    { titleStyle: TextStyles.titleStrong },
  );
}

interface Leaving {
  /** Leaving would lose changes. */
  isUnsaved: boolean;
  exitScreen: boolean;
  change: (changes: Changes) => void;
}

export function useLeaving({ isUnsaved, exitScreen, change }: Leaving): void {
  const isFocused = useIsFocused();
  // The stored values may still be the old ones when a save ends, above all after a timeout.
  // Without the test of `exitScreen`, going back would then ask again.
  useLeaveGuard(isUnsaved && !exitScreen, (leave) =>
    askBeforeLeaving(() => change({ saveData: true }), leave),
  );

  // A save that ends while the help is open must not close the help.
  useEffect(() => {
    // Focus is a dependency as well: if the save ends while another screen is in front, the effect
    // runs again on return and goes back then.
    if (exitScreen && isFocused) NavigationService.goBack();
  }, [exitScreen, isFocused]);
}
