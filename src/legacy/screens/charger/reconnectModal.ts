/*
 * Opens a modal that offers to remove the vehicle's connection and begin again. Confirming starts
 * the disconnection, and the caller takes over from its callback.
 */
import { disconnectVehicle } from '@/legacy/components/vehicle-connection/disconnectVehicle';
import { openSmartCarConnectionRetryModal } from '@/legacy/components/vehicle-connection/SmartCarConnectionRetryModal';
import type { VehicleConnectionIds } from '@/legacy/components/vehicle-connection/smartcar';
import { ModalHandler } from '@/shell/modals';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.WexoDrive2_3_X.DriveScreen.SmartCar.reconnectModal');

type Reconnection = VehicleConnectionIds & { onDisconnectCallback: () => void };

/** Some errors end only with a new connection to the vehicle, for which the old one is removed first. */
export const openSmartCarReconnectModal = ({ onDisconnectCallback, ...ids }: Reconnection): void =>
  openSmartCarConnectionRetryModal({
    title: translate('title'),
    onPressRetryText: translate('mainButton'),
    onPressDismissText: translate('secondaryButton'),
    onPressRetryButton: () =>
      disconnectVehicle(ids, () => {
        // Closing comes before the caller's callback, because in the other order it could close
        // something that the callback has just opened.
        ModalHandler.close();
        onDisconnectCallback();
      }),
  });
