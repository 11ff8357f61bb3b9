import { lazyComponent } from '@/shell/lazyComponent';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ChargeType } from '@/store/chargeOptions';
import type { ChargeModalContent } from './chargeModalContext';
import { getModalTitle } from './texts';

const WexoDriveChargeModal = lazyComponent(
  async () => (await import('./WexoDriveChargeModal')).WexoDriveChargeModal,
  { generation: 'legacy' },
);

/** Opens the modal in which one way of charging is set up for a charger. */
export function openWexoDriveModal(
  chargeType: ChargeType,
  hardwareId = '',
  params?: ChargeModalContent['params'],
): void {
  ModalHandler.open(
    () => <WexoDriveChargeModal chargeType={chargeType} hardwareId={hardwareId} params={params} />,
    // A blurred backdrop would be worked out anew whenever the dial or a picture moves.
    { name: getModalTitle(chargeType), disableBlur: true },
  );
}

/** Shows a charger with its schedule open, and the dial sweeping over the hours. */
export function goToCoSModal(hardwareId?: string): void {
  NavigationService.navigate(Routes.DRIVE, { hardwareId });
  openWexoDriveModal(ChargeType.BY_SCHEDULE, hardwareId, { doAnimation: true });
}
