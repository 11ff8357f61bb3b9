import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate, i18n } from '@/texts/legacy';
import {
  connectionRetryModalStrings,
  openSmartCarConnectionRetryModal,
} from './SmartCarConnectionRetryModal';
import { SmartcarDeeplinkErrors } from './useSmartcarSubmitCodeListener';

const VEHICLE_ALREADY_LINKED = 'Vehicle already linked to another WEXO Drive';

const accessDenied = buildTranslate(
  'screens.WexoDrive2_3_X.DriveScreen.SmartCar.deeplinkErrorModal.accessDenied',
);

/**
 * A text is the answer of the vehicle service's pages, an `Error` a failed request. The `Error` has
 * a message only if the homeowner may see it.
 */
export function describeConnectionFailure(error?: string | Error) {
  if (error === SmartcarDeeplinkErrors.ACCESS_DENIED) {
    return {
      title: accessDenied('title'),
      subtitle: accessDenied('subtitle'),
      onPressRetryText: accessDenied('retryButton'),
      onPressDismissText: accessDenied('dismissButton'),
    };
  }
  const message = error instanceof Error ? error.message : '';
  return {
    title: connectionRetryModalStrings(
      message.includes(VEHICLE_ALREADY_LINKED) ? 'VehicleAlreadyLinked' : 'troubleConnecting',
    ),
    subtitle: message || connectionRetryModalStrings('defaultErrorText'),
  };
}

export function openRetryConnectModal(
  onPressRetryButton: () => void,
  onPressDismissButton?: () => void,
  error?: string | Error,
): void {
  const leave = error instanceof Error ? () => NavigationService.goBack() : undefined;
  openSmartCarConnectionRetryModal({
    ...describeConnectionFailure(error),
    onPressRetryButton,
    onPressDismissButton: onPressDismissButton ?? leave,
  });
}

export const openRetryDisconnectModal = (onPressRetryButton: () => void): void =>
  openSmartCarConnectionRetryModal({
    title: connectionRetryModalStrings('troubleDisconnecting'),
    onPressRetryButton,
    // The usual text offers to continue without connecting, but this vehicle is still connected.
    onPressDismissText: i18n.t(
      'screens.WexoDrive2_3_X.DriveScreen.SmartCar.reconnectModal.secondaryButton',
    ),
  });
