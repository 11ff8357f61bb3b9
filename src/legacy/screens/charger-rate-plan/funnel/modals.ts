/*
 * Builds the alert modals that interrupt the funnel: one asks before leaving it, and the others
 * explain why it can't go on. The latter share one builder, which picks the way out from the
 * origin: back to the settings, or on to the drive screen to set a schedule by hand. Callers pass
 * the origin along, since these are plain functions that can't read the context.
 */
import { openWexoDriveModal } from '@/legacy/components/charge-modes/openWexoDriveModal';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ChargeType } from '@/store/chargeOptions';
import { CoSFunnelTexts } from '../texts';
import type { CoSFunnelState } from './context';
import { returnToSettings, returnToTabs } from './exits';
import { type ListStep, StepScreens } from './steps';

/**
 * Follows the keys that `CoSFunnelTexts` accepts, so the builder below takes keys and looks the
 * texts up itself.
 */
type TextKey = Parameters<typeof CoSFunnelTexts>[0];

/** Where the funnel was opened from. If it can't go on, it leads back there. */
type Origin = Pick<CoSFunnelState, 'hardwareId' | 'fromSettings'>;

/**
 * The primary button just closes the modal and stays in the funnel; `onLeave` runs for the other
 * one alone.
 */
export function showArrowBackModal(onLeave: () => void): void {
  showAlertModal(
    AlertModalTypes.NO_ICON,
    {
      title: CoSFunnelTexts('backArrowModal.title'),
      text: CoSFunnelTexts('backArrowModal.subtitle'),
    },
    'cos-funnel-back-arrow-alert-modal',
    [
      {
        text: CoSFunnelTexts('backArrowModal.selectRatePlanButton'),
        buttonType: ModalButtonType.PRIMARY,
        callback: ModalHandler.close,
      },
      {
        text: CoSFunnelTexts('backArrowModal.backButton'),
        buttonType: ModalButtonType.PLAIN,
        callback() {
          onLeave();
          ModalHandler.close();
        },
      },
    ],
  );
}

function backToSettingsCallback() {
  ModalHandler.close();
  returnToSettings();
}

/**
 * Leaves the funnel for the tabs first, then opens the charger's drive screen, and last its modal
 * with charging by schedule. The funnel's own modal is closed before the second one opens.
 */
function scheduleManuallyCallback(hardwareId?: string) {
  ModalHandler.close();
  returnToTabs();
  NavigationService.navigate(Routes.DRIVE, { hardwareId });
  openWexoDriveModal(ChargeType.BY_SCHEDULE, hardwareId);
}

function CoSFunnelModalsGeneric(title: TextKey, text: TextKey, origin: Origin) {
  // An origin without `fromSettings` is treated like `false` and gets the manual schedule.
  const wayOut = origin.fromSettings
    ? { text: CoSFunnelTexts('backToSettingsButton'), callback: backToSettingsCallback }
    : {
        text: CoSFunnelTexts('scheduleManuallyButton'),
        callback: () => scheduleManuallyCallback(origin.hardwareId),
      };
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: CoSFunnelTexts(title), text: CoSFunnelTexts(text) },
    'cos-funnel-rate-plan-unavailable-alert-modal',
    [{ ...wayOut, buttonType: ModalButtonType.PRIMARY }],
  );
}

export const showZipcodeNotSupportedModal = (origin: Origin): void =>
  CoSFunnelModalsGeneric('otherOptionModal.title', 'otherOptionModal.zipcodeSubtitle', origin);

/**
 * Any step other than the utility step gets the plan's text.
 */
export const showNoRatePlanSupportedModal = (step: ListStep, origin: Origin): void =>
  CoSFunnelModalsGeneric(
    'otherOptionModal.title',
    step === StepScreens.UTILITY_STEP
      ? 'otherOptionModal.utilitySubtitle'
      : 'otherOptionModal.planSubtitle',
    origin,
  );

/**
 * Here the origin decides the subtitle as well as the button, so the two agree on where the
 * homeowner is led.
 */
export const showIDontKnowModal = (origin: Origin): void =>
  CoSFunnelModalsGeneric(
    'IDontKnowModal.title',
    origin.fromSettings ? 'IDontKnowModal.settingsSubtitle' : 'IDontKnowModal.subtitle',
    origin,
  );
