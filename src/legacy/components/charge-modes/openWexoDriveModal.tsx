import { lazyLayer } from '@/shell/lazyLayer';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';
import { ChargeType } from '@/store/chargeOptions';
import { isMostUpstreamPanelOffGridSelector } from '@/store/selectors';
import type { ChargeModalContent } from './chargeModalContext';
import { getModalTitle } from './texts';

const WexoDriveChargeModal = lazyLayer(
  async () => (await import('./WexoDriveChargeModal')).WexoDriveChargeModal,
  'legacy',
);

/** Opens the modal to set up one way of charging. In an outage, only the modal about outages opens. */
export function openWexoDriveModal(
  chargeType: ChargeType,
  hardwareId = '',
  params?: ChargeModalContent['params'],
): void {
  const isOffGrid = isMostUpstreamPanelOffGridSelector(store.getState());
  if (isOffGrid && chargeType !== ChargeType.OFF_GRID) return;
  ModalHandler.open(
    () => <WexoDriveChargeModal chargeType={chargeType} hardwareId={hardwareId} params={params} />,
    // A blurred backdrop would be rendered again whenever the dial or a picture moves.
    { name: getModalTitle(chargeType), disableBlur: true },
  );
}

/** Shows a charger with its schedule open, and the dial sweeping over the hours. */
export function goToCoSModal(hardwareId?: string): void {
  NavigationService.navigate(Routes.DRIVE, { hardwareId });
  openWexoDriveModal(ChargeType.BY_SCHEDULE, hardwareId, { doAnimation: true });
}
