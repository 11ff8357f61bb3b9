/*
 * Builds and shows the alert that follows the choice of a make. Whether the make is supported
 * decides both the texts and the buttons: connecting or going on manually if it is, otherwise only
 * the manual way.
 */
import { TextStyles } from '@/legacy/components/theme';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate(
  'screens.WexoDrive2_3_X.DriveScreen.SmartCar.startPersonalizationFunnelModal',
);

type WithMake = (make: string) => void;

/** Offers to connect a vehicle of this make, or says that this can't be done yet. */
export function openSelectionFunnelModal(
  make: string,
  supportSmartcar: boolean,
  onManual: WithMake,
  onConnect: WithMake,
): void {
  const button = (text: string, buttonType: ModalButtonType, act: WithMake) => ({
    text,
    buttonType,
    // Closes before it acts, so that a modal opened by `act` isn't the one that gets closed.
    callback() {
      ModalHandler.close();
      act(make);
    },
  });
  // Completes both text keys: a supported make reads `title.fullySupported` and
  // `text.fullySupported`.
  const support = supportSmartcar ? 'fullySupported' : 'notSupported';
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate(`title.${support}`), text: translate(`text.${support}`) },
    'car-make-selection-funnel-alert-modal',
    supportSmartcar
      ? [
          button(translate('buttons.smartcarFunnel'), ModalButtonType.PRIMARY, onConnect),
          button(translate('buttons.customFunnelSmartcar'), ModalButtonType.PLAIN, onManual),
        ]
      : [button(translate('buttons.customFunnel'), ModalButtonType.PRIMARY, onManual)],
    { titleStyle: TextStyles.titleStrong },
  );
}
