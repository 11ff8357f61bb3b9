import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { getBuildingUtilityRatePlan } from '@/legacy/api/operations/getBuildingUtilityRatePlan';
import type {
  BuildingUtilityRatePlanInput,
  setBuildingUtilityRatePlanMutation,
  setBuildingUtilityRatePlanMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { useBusyAction } from '@/shell/hooks';
import { NavigationService } from '@/shell/services/navigation';
import { setBuildingData } from '@/store/building';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';

export const SET_BUILDING_UTILITY_RATE_PLAN = gql<
  setBuildingUtilityRatePlanMutation,
  setBuildingUtilityRatePlanMutationVariables
>`
  mutation setBuildingUtilityRatePlan(
    $buildingId: ID!
    $buildingUtilityRatePlan: BuildingUtilityRatePlanInput!
  ) {
    setBuildingUtilityRatePlan(
      buildingId: $buildingId
      buildingUtilityRatePlan: $buildingUtilityRatePlan
    ) {
      flatRatePlan {
        type
        flatRate
      }
      timeOfUsePlan {
        type
        periods {
          fromDay
          toDay
          fromHour
          toHour
          rate
        }
      }
    }
  }
`;

/** Stores a plan and returns to the statistics. After a success it stays busy as the screen slides away. */
export function useSaveUtilityRate() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const buildingId = useAppSelector(buildingIdSelector);
  const [isSaved, setSaved] = useState(false);

  const storePlan = (buildingUtilityRatePlan: BuildingUtilityRatePlanInput) =>
    makeRequest({
      document: SET_BUILDING_UTILITY_RATE_PLAN,
      variables: { buildingId, buildingUtilityRatePlan },
      context: { alerts: 'always' },
    }).then(
      () => true,
      () => false,
    );

  const reloadPlan = (saved: BuildingUtilityRatePlanInput) =>
    new Promise<void>((resolve) =>
      dispatch(
        getBuildingUtilityRatePlan({
          variables: { buildingId },
          onError() {
            // The plan is saved all the same, so the store takes it as it was sent.
            const buildingUtilityRatePlan = { flatRatePlan: null, timeOfUsePlan: null, ...saved };
            dispatch(setBuildingData({ buildingUtilityRatePlan }));
          },
          onEnd: resolve,
          alerts: 'never',
        }),
      ),
    );

  const [save, isBusy] = useBusyAction(async (plan: BuildingUtilityRatePlanInput) => {
    if (!(await storePlan(plan))) return;
    await reloadPlan(plan);
    // A user who has gone elsewhere meanwhile stays there.
    if (!navigation.isFocused()) return;
    setSaved(true);
    NavigationService.goBack();
  });

  return { save, isSaving: isBusy || isSaved };
}
