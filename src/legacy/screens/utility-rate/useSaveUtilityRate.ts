/*
 * Makes one action of saving a rate plan, in a fixed order: the mutation stores it, a query
 * fetches it back, an event asks for new statistics, and the screen goes back. Each request is
 * wrapped as a promise of true or false. A failed one therefore ends the sequence after its alert,
 * and the user stays on the screen and can try again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import {
  getBuildingUtilityRatePlan,
  SET_BUILDING_UTILITY_RATE_PLAN,
} from '@/legacy/api/operations/getBuildingUtilityRatePlan';
import type { Callbacks } from '@/legacy/api/worker';
import {
  QuantifiedHomeEventEmitter,
  QuantifiedHomeEvents,
} from '@/legacy/navigation/statisticsEvents';
import { showGenericErrorAlert } from '@/shell/alerts';
import type { BuildingUtilityRatePlanInput } from '@/shell/graphql/generated/graphql';
import { makeRequest, RequestError } from '@/shell/graphql/request';
import { useBusyAction } from '@/shell/hooks';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';
import { translate } from './texts';

/** Tells of any failure, a lost connection too: in the server's words where it has some for a homeowner. */
const succeeds = (failure: string, request: (callbacks: Callbacks<unknown>) => void) =>
  new Promise<boolean>((resolve) =>
    request({
      onComplete: () => resolve(true),
      onError(error) {
        // Only a `RequestError` may speak for itself. Other errors, and one with an empty message,
        // get the `failure` text.
        showGenericErrorAlert((error instanceof RequestError && error.message) || failure);
        // Resolves instead of rejecting, because the alert has already told the user and `save`
        // only needs to know whether to go on.
        resolve(false);
      },
    }),
  );

/** Stores a plan and returns to its costs. After a success it stays busy while the screen slides away. */
export function useSaveUtilityRate() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const buildingId = useAppSelector(buildingIdSelector);
  // Never set back to false: it lasts until the screen unmounts.
  const [isSaved, setSaved] = useState(false);

  const storePlan = (buildingUtilityRatePlan: BuildingUtilityRatePlanInput) =>
    succeeds(translate('notSaved'), (callbacks) =>
      makeRequest({
        document: SET_BUILDING_UTILITY_RATE_PLAN,
        variables: { buildingId, buildingUtilityRatePlan },
        ...callbacks,
      }),
    );

  // By now the plan is stored, so a failure here has a text of its own.
  const reloadPlan = () =>
    succeeds(translate('notReloaded'), (callbacks) =>
      dispatch(
        getBuildingUtilityRatePlan({ variables: { buildingId }, ...callbacks, isQuiet: true }),
      ),
    );

  const [save, isBusy] = useBusyAction(async (plan: BuildingUtilityRatePlanInput) => {
    if (!(await storePlan(plan)) || !(await reloadPlan())) return;
    setSaved(true);
    // Sent after the reload, so that listeners do not ask for figures before the plan has been
    // fetched back.
    QuantifiedHomeEventEmitter.emit(QuantifiedHomeEvents.REFETCH, true);
    // Who left without waiting stays where they went.
    if (navigation.isFocused()) NavigationService.goBack();
  });

  return { save, isSaving: isBusy || isSaved };
}
