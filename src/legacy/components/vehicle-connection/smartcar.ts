import type {
  getSmartcarAuthUrlForDriveQuery,
  getSmartcarAuthUrlForDriveQueryVariables,
  smartcarConnectMutation,
  smartcarConnectMutationVariables,
  smartcarDisconnectMutation,
  smartcarDisconnectMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestContext, type RequestError } from '@/shell/graphql/request';
import { SmartcarMode } from '@/store/schemaEnums';

/** The page on which the homeowner lets the app see the vehicle. */
export const GET_SMART_CAR_AUTH_URL_FOR_DRIVE = gql<
  getSmartcarAuthUrlForDriveQuery,
  getSmartcarAuthUrlForDriveQueryVariables
>`
  query getSmartcarAuthUrlForDrive(
    $panelId: ID!
    $hardwareId: ID!
    $brand: String
    $mode: SmartcarMode
    $useLocalRedirect: Boolean
  ) {
    data: getSmartcarAuthUrlForDrive(
      panelId: $panelId
      hardwareId: $hardwareId
      brand: $brand
      mode: $mode
      useLocalRedirect: $useLocalRedirect
    )
  }
`;

export const SmartCarAuthUrlModes = SmartcarMode;

export const SMARTCAR_CONNECT = gql<smartcarConnectMutation, smartcarConnectMutationVariables>`
  mutation smartcarConnect($code: String!, $panelId: ID!, $hardwareId: ID!) {
    data: smartcarConnect(code: $code, panelId: $panelId, hardwareId: $hardwareId)
  }
`;

export const SMARTCAR_DISCONNECT = gql<
  smartcarDisconnectMutation,
  smartcarDisconnectMutationVariables
>`
  mutation smartcarDisconnect($panelId: ID!, $hardwareId: ID!, $smartcarId: ID!) {
    data: smartcarDisconnect(panelId: $panelId, hardwareId: $hardwareId, smartcarId: $smartcarId)
  }
`;

/** The least time that disconnecting takes: the modal that asked for it slides away meanwhile. */
const DISCONNECT_DELAY = 250;

type OfCharger = { panelId: string; hardwareId: string };
export type VehicleConnectionIds = OfCharger & { smartcarId: string };
type OnError = (error: RequestError) => void;

/** The address of the page on which the owner signs in to the vehicle's account. */
export const getSmartCarAuthUrlForDrive = (
  variables: OfCharger & { brand?: string },
  context: RequestContext,
) => makeRequest({ document: GET_SMART_CAR_AUTH_URL_FOR_DRIVE, variables, context });

/** Trades the sign-in page's code for a connection. `onError` has to tell of a failure itself. */
export const smartcarConnect = (
  variables: OfCharger & { code: string },
  onComplete?: (smartcarId?: string | null) => void,
  onError?: OnError,
) =>
  makeRequest({
    document: SMARTCAR_CONNECT,
    variables,
    context: { alerts: onError ? 'never' : 'always' },
    onComplete,
    onError,
  });

export const smartcarDisconnect = (
  variables: VehicleConnectionIds,
  onComplete: () => void,
  onError: OnError,
) =>
  makeRequest({
    document: SMARTCAR_DISCONNECT,
    variables,
    context: { minDelay: DISCONNECT_DELAY, alerts: 'never' },
    onComplete,
    onError,
  });
