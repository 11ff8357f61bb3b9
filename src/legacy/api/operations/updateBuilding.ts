import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  updateBuildingMutation,
  updateBuildingMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { setBuildingData } from '@/store/building';
import { buildingIdSelector } from '@/store/selectors';
import { updateUserBuilding } from '@/store/userBuildings';
import { consumptionOfAllPeriods } from '../documents';
import { MeasurementFragment, SpaceFragment } from '../fragments';
import { type Callbacks, QuietEnd, watchLatestOfEach, whileLoading, worker } from '../worker';

export const UPDATE_BUILDING = gql<updateBuildingMutation, updateBuildingMutationVariables>`
  mutation updateBuilding(
    $buildingId: ID!
    $name: String
    $zipcode: String
    $streetLine: String
    $city: String
    $state: String
    $utilityRatePlan: String
  ) {
    data: updateBuilding(
      buildingId: $buildingId
      name: $name
      zipcode: $zipcode
      streetLine: $streetLine
      city: $city
      state: $state
      utilityRatePlan: $utilityRatePlan
    ) {
      buildingId
      name
      multiPanels {
        panelId
        spaces {
          ...SpaceFragment
          category
          ${consumptionOfAllPeriods}
        }
        upstreamPanel {
          panelId
        }
      }
      streetLine
      secondaryLine
      city
      state
      zipcode
      accepted
      utilityRatePlan
    }
  }
  ${SpaceFragment}
  ${MeasurementFragment}
`;

type Payload = {
  variables: updateBuildingMutationVariables;
  onCompleted?: () => void;
} & Pick<Callbacks, 'onError' | 'onEnd' | 'alerts'>;

export const updateBuilding = createAction<Payload>(apiActionsTypes.updateBuilding);

const changesRatePlan = ({ variables }: Payload) => variables.utilityRatePlan !== undefined;

export const updateBuildingWorker = whileLoading<Payload>(
  (payload) => (changesRatePlan(payload) ? 'updatingRatePlan' : 'updatingBuilding'),
  worker(function* (payload, { mutate }) {
    const { buildingId } = payload.variables;
    const building = yield* mutate(UPDATE_BUILDING, payload.variables, { alerts: 'always' });
    // Another home may be open by now, but saving a rate plan for this one may still need its name.
    if (building) yield* put(updateUserBuilding({ buildingId, name: building.name }));
    if (buildingId !== (yield* select(buildingIdSelector))) throw new QuietEnd();
    if (building) {
      const { multiPanels: _, utilityRatePlan, ...home } = building;
      // The answer to a renaming may hold a rate plan that was removed since, and no poll corrects it.
      yield* put(setBuildingData(changesRatePlan(payload) ? { ...home, utilityRatePlan } : home));
    }
    payload.onCompleted?.();
  }),
);

export const updateBuildingWatcher = watchLatestOfEach(
  apiActionsTypes.updateBuilding,
  // A home's name and its rate plan are saved apart.
  (payload) => `${payload.variables.buildingId} ${changesRatePlan(payload)}`,
  updateBuildingWorker,
);
