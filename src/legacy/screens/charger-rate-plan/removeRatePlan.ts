/*
 * Asks for confirmation, removes the rate plan from the home, and then offers the funnel for
 * finding another. The chain runs from the modal's button through the building update to its
 * completion callback, with the ids and dispatch handed along in one object.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { updateBuilding } from '@/legacy/api/operations/updateBuilding';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { clearRatePlan } from '@/store/wexoDrive';
import { RatePlanTexts } from './texts';

interface Removal {
  buildingId: string;
  /**
   * Used only to tell the funnel which charger it was opened for.
   */
  hardwareId?: string;
  dispatch: Dispatch;
}

export function showRemoveRatePlanModal(removal: Removal): void {
  showAlertModal(
    AlertModalTypes.NO_ICON,
    {
      title: RatePlanTexts('removeRatePlanModal.title'),
      text: RatePlanTexts('removeRatePlanModal.text'),
    },
    'remove-rate-plan-alert-modal',
    [
      {
        text: RatePlanTexts('removeRatePlanModal.keepInformation'),
        buttonType: ModalButtonType.PRIMARY,
        callback: ModalHandler.close,
      },
      {
        text: RatePlanTexts('removeRatePlanModal.removeRatePlan'),
        buttonType: ModalButtonType.PLAIN,
        callback: () => removeRatePlan(removal),
      },
    ],
  );
}

function removeRatePlan({ buildingId, hardwareId, dispatch }: Removal) {
  ModalHandler.close();
  // Null takes the plan off the home. The name and zip code aren't part of this update.
  dispatch(
    updateBuilding({
      variables: { buildingId, utilityRatePlan: null },
      // The stored plan is cleared only once the update has completed, and also for a user who has
      // left the screen. Just the navigation depends on where they are.
      onCompleted() {
        dispatch(clearRatePlan());
        offerAnotherPlan(hardwareId);
      },
    }),
  );
}

function offerAnotherPlan(hardwareId?: string) {
  // A user who has gone elsewhere before the answer stays there.
  if (NavigationService.getActiveRoute()?.name !== Routes.UTILITY_RATE_PLAN_SETTINGS) return;
  // Leaves the settings screen of the removed plan first, so that going back from the welcome
  // doesn't return to it.
  NavigationService.goBack();
  NavigationService.navigate(
    Routes.WELCOME_COS_FUNNEL,
    { hardwareId, fromSettings: true },
    { inverseAnimation: true },
  );
}
