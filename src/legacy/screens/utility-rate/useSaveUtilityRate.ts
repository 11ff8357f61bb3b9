import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import {
  getBuildingUtilityRatePlan,
  SET_BUILDING_UTILITY_RATE_PLAN,
} from '@/legacy/api/operations/getBuildingUtilityRatePlan';
import {
  QuantifiedHomeEventEmitter,
  QuantifiedHomeEvents,
} from '@/legacy/navigation/statisticsEvents';
import type { BuildingUtilityRatePlanInput } from '@/shell/graphql/generated/graphql';
import { makeRequest } from '@/shell/graphql/request';
import { useBusyAction } from '@/shell/hooks';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';

/** Stores a plan and returns to its costs. After a success it stays busy while the screen slides away. */
export function useSaveUtilityRate() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const buildingId = useAppSelector(buildingIdSelector);
  const [isSaved, setSaved] = useState(false);

  const storePlan = (buildingUtilityRatePlan: BuildingUtilityRatePlanInput) =>
    new Promise<boolean>((resolve) =>
      makeRequest({
        document: SET_BUILDING_UTILITY_RATE_PLAN,
        variables: { buildingId, buildingUtilityRatePlan },
        onComplete: () => resolve(true),
        onError: () => resolve(false),
      }),
    );

  const reloadPlan = () =>
    new Promise<boolean>((resolve) =>
      dispatch(
        getBuildingUtilityRatePlan({
          variables: { buildingId },
          onComplete: () => resolve(true),
          onError: () => resolve(false),
        }),
      ),
    );

  const [save, isBusy] = useBusyAction(async (plan: BuildingUtilityRatePlanInput) => {
    if (!(await storePlan(plan)) || !(await reloadPlan())) return;
    setSaved(true);
    QuantifiedHomeEventEmitter.emit(QuantifiedHomeEvents.REFETCH, true);
    // Who left without waiting stays where they went.
    if (navigation.isFocused()) NavigationService.goBack();
  });

  return { save, isSaving: isBusy || isSaved };
}
