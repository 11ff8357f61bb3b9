import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  updateApplianceMutation,
  updateApplianceMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { updateSpecificAppliance } from '@/store/spaces';
import { type ChangeCallbacks, homeWorker, watchLatestOfEach } from '../worker';

export const UPDATE_APPLIANCE = gql<updateApplianceMutation, updateApplianceMutationVariables>`
  mutation updateAppliance($applianceId: ID!, $appliancesInput: UpdateAppliancesInput!) {
    data: updateAppliance(applianceId: $applianceId, appliancesInput: $appliancesInput) {
      applianceId
      name
      icon
      programEnrollmentData {
        applianceMonitoringState
        type
        brand
        model
        year
        additionalInfo
      }
    }
  }
`;

type Payload = updateApplianceMutationVariables & {
  /** The circuit that the appliance is on. */
  spaceId: string;
  onCompleted?: () => void;
} & ChangeCallbacks;

export const updateAppliance = createAction<Payload>(apiActionsTypes.updateAppliance);

export const updateApplianceWorker = homeWorker<Payload>(function* (
  { applianceId, appliancesInput, spaceId, onCompleted },
  { mutate },
) {
  const appliance = yield* mutate(
    UPDATE_APPLIANCE,
    { applianceId, appliancesInput },
    { alerts: 'always' },
  );
  if (appliance) yield* put(updateSpecificAppliance({ ...appliance, spaceId }));
  onCompleted?.();
});

export const updateApplianceWatcher = watchLatestOfEach(
  apiActionsTypes.updateAppliance,
  ({ applianceId }) => applianceId,
  updateApplianceWorker,
);
