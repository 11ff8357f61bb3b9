import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalEventEmitter, ModalEvents, ModalHandler } from '@/shell/modals';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.Powerwall');

function goToSettings() {
  NavigationService.goBack();
  ModalHandler.close();
}

/** Returns a function that closes this modal. Called minutes later, it leaves any other modal open. */
export function showVerifyingModal(): () => void {
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate('verifyingPassword'), text: translate('verifyPasswordSubtitle') },
    'powerwall-verifying-password-alert-modal',
    [
      {
        text: translate('goToSettings'),
        buttonType: ModalButtonType.PRIMARY,
        callback: goToSettings,
      },
    ],
    { titleStyle: { fontFamily: FontsTavelin.semiBold, color: PaletteTavelin.white100 } },
    { allowToCloseWithoutTapButton: false },
  );

  let isShown = true;
  function forget() {
    isShown = false;
    ModalEventEmitter.off(ModalEvents.OPEN, forget).off(ModalEvents.CLOSE, forget);
  }
  ModalEventEmitter.on(ModalEvents.OPEN, forget).on(ModalEvents.CLOSE, forget);

  return () => {
    if (isShown) ModalHandler.close();
  };
}
