/*
 * Lists the cards for the ways to charge, and decides which of them appear, whether they can be
 * pressed and what the schedule card opens. The dynamic card is shown in every case, while the
 * schedule and solar cards depend on flags and on the home. While the welcome is due, the schedule
 * card leads to the welcome screen instead of its modal. An effect takes the stored flag down once
 * the home has a rate plan, and the card then goes back to the modal.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { useFeatureFlagContext } from '@/core/featureFlags';
import { customFlags } from '@/platform/environment';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { setShowCoSFunnel } from '@/store/app';
import { ChargeType } from '@/store/chargeOptions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingHasStorageSelector,
  isMostUpstreamPanelOffGridSelector,
  isMultiDriveSimulatedWexoHomeSelector,
  ratePlanMasterTariffIdSelector,
  showCoSFunnelSelector,
  wexoDriveIsSolarChargingModeEnabledSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { useRatePlanDetails } from './useRatePlanDetails';
import { WexoDriveChargeOption } from './WexoDriveChargeOption';

/** The ways in which a charger can charge, each on its card. */
export function WexoDriveChargeOptions({ hardwareId }: { hardwareId?: string }) {
  const { DRIVE_ON_SUNSHINE_ENABLED } = useFeatureFlagContext();
  const hasSolar = useAppSelector(wexoDriveIsSolarChargingModeEnabledSelector({ hardwareId }));
  const isMultiDriveHome = useAppSelector(isMultiDriveSimulatedWexoHomeSelector);
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const hasStorage = useAppSelector(buildingHasStorageSelector);
  const isWelcomeDue = useIsScheduleWelcomeDue();
  // Loads the off-peak hours for the dial, in case the homeowner left the home screen before it had
  // asked for them.
  useRatePlanDetails();
  // Off grid without storage, the cards are disabled. Off grid with storage they keep their normal
  // look, but a press still does nothing, since each card checks the grid itself.
  const card = { hardwareId, disabled: Boolean(isOffGrid && !hasStorage) };

  return (
    <View testID="wexo-drive-charge-options">
      <WexoDriveChargeOption {...card} type={ChargeType.DYNAMICALLY} />
      {customFlags.chargeOnScheduleEnabled && (
        <WexoDriveChargeOption
          {...card}
          type={ChargeType.BY_SCHEDULE}
          onPress={isWelcomeDue ? () => openScheduleWelcome(hardwareId) : undefined}
        />
      )}
      {((DRIVE_ON_SUNSHINE_ENABLED && hasSolar) || isMultiDriveHome) && (
        <WexoDriveChargeOption {...card} type={ChargeType.BY_SOLAR} />
      )}
    </View>
  );
}

/**
 * Whether the schedule's card opens the welcome screen, which offers to find a rate plan: until the
 * homeowner has made a choice there, or the home has a plan.
 */
function useIsScheduleWelcomeDue(): boolean {
  const dispatch = useAppDispatch();
  const isDue = useAppSelector(showCoSFunnelSelector);
  const hasRatePlan = Boolean(useAppSelector(ratePlanMasterTariffIdSelector));
  useEffect(() => {
    // The effect runs after the render, so the render in which a plan first appears still gets
    // true from this hook. The check on isDue keeps the dispatch from being repeated once the flag
    // is down.
    if (isDue && hasRatePlan) dispatch(setShowCoSFunnel(false));
  }, [dispatch, isDue, hasRatePlan]);
  return isDue;
}

function openScheduleWelcome(hardwareId?: string) {
  // The welcome screen needs the charger's id as a route parameter. Without one the homeowner gets
  // an error alert with a single button that closes it, and no navigation takes place.
  if (hardwareId) return NavigationService.navigate(Routes.WELCOME_COS_FUNNEL, { hardwareId });
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    {
      title: i18n.t('errors.general'),
      text: i18n.t('errors.missingVariable', { variable: 'hardwareId' }),
    },
    'wexo-drive-charge-options-hardwareId-missing-error-alert-modal',
    [
      {
        text: i18n.t('common.buttons.goBack'),
        buttonType: ModalButtonType.PRIMARY,
        callback: ModalHandler.close,
      },
    ],
  );
}
