/*
 * Connects the funnel's collected choice to saveRatePlan and decides where the user lands
 * afterwards. A failed save changes nothing on screen from here. After a success the way out
 * depends on where the funnel was opened: from the settings it leads to the rate plan screen,
 * otherwise to the tabs and the charger's modal.
 */
import { useState } from 'react';
import { useStore } from 'react-redux';
import { goToCoSModal } from '@/legacy/components/charge-modes/openWexoDriveModal';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import type { RootState } from '@/store';
import { DropdownOnTapActions, type DropdownRequest, showDropdown } from '@/store/alert';
import { CoSFunnelResolution } from '@/store/dropdownAlert';
import { buildTranslate } from '@/texts/legacy';
import { ReviewTexts } from '../texts';
import { useCoSFunnelContext } from './context';
import { navigateToUtilityRatePlan, returnToTabs } from './exits';
import { saveRatePlan } from './saveRatePlan';

const savedTexts = buildTranslate('screens.WexoDrive2_3_X.UtilityRatePlan.RatePlanSavedDropdown');

const ratePlanSavedDropdownParams: DropdownRequest = {
  type: 'success',
  title: savedTexts('title'),
  message: savedTexts('subtitle'),
};

/**
 * For the way out to the settings, where the charger's modal isn't opened directly: a tap on the
 * message leads there instead.
 */
const settingsUpdatedDropdownParams: DropdownRequest = {
  type: 'info',
  title: ReviewTexts('settingsUpdatedModal.title'),
  message: ReviewTexts('settingsUpdatedModal.text'),
  onTap: DropdownOnTapActions.GO_TO_COS_MODAL,
  onDismissResolution: CoSFunnelResolution.DATA_SAVED,
};

/** Saves the funnel's plan and leaves. After a success it stays busy, while the funnel slides away. */
export function useSaveRatePlan(): [save: () => void, isSaving: boolean] {
  const store = useStore<RootState>();
  const { isInFront, tell } = useOwnScreen();
  const { currentZipcode, planTariffId = '', hardwareId, fromSettings } = useCoSFunnelContext();
  const [isSaved, setSaved] = useState(false);

  const [save, isBusy] = useBusyAction(async () => {
    const choice = { zipcode: currentZipcode, masterTariffId: planTariffId, hardwareId };
    // On false the user stays on the step, and the busy state ends so that saving can be tried
    // again.
    if (!(await saveRatePlan(store, choice))) return;

    // A user who has gone elsewhere meanwhile stays there, even on an earlier step of the funnel.
    if (!isInFront()) return tell(showDropdown(ratePlanSavedDropdownParams));
    // Skipped for a user who has gone elsewhere: for them the busy state ends with the action, so
    // a step they return to isn't left blocked.
    setSaved(true);
    if (fromSettings) {
      navigateToUtilityRatePlan(hardwareId, true);
      store.dispatch(showDropdown(settingsUpdatedDropdownParams));
    } else {
      store.dispatch(showDropdown(ratePlanSavedDropdownParams));
      returnToTabs();
      goToCoSModal(hardwareId);
    }
  });

  // `isBusy` covers the requests, and `isSaved` takes over when the action ends.
  return [save, isBusy || isSaved];
}
