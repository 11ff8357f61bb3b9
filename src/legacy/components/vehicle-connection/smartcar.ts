import {
  GET_SMART_CAR_AUTH_URL_FOR_DRIVE,
  SMARTCAR_CONNECT,
  SMARTCAR_DISCONNECT,
} from '@/legacy/api/operations/getSmartcarData';
import { makeRequest, type RequestContext, type RequestError } from '@/shell/graphql/request';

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
