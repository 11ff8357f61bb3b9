/*
 * Translates the panel's Velmar messages into the records that the mini-split store holds. A group
 * message becomes one state with the data that belongs to it: the outer switch picks the kind of
 * status and hands authentication and discovery on to their own functions. A unit message becomes
 * a record under its instance id, with its connection and breaker states translated through
 * tables. What has no counterpart in the store comes out as undefined instead of raising an error.
 */
import {
  VelmarGroupTrait_AuthenticationStateType as AuthenticationResult,
  VelmarUnitTrait_PairedBreakerState as PairedBreakerState,
  type VelmarGroupTrait,
  type VelmarGroupTrait_AutoDiscoveryState,
  type VelmarUnitTrait,
  type VelmarUnitTrait_ApiConnectionState,
} from '@/messages/io/wexo/traits/velmar/velmar';
import {
  ApiConnectionState,
  BreakerState,
  type VelmarGroupInfo,
  VelmarGroupState,
  type VelmarUnitInfo,
} from '@/store/miniSplits';

/**
 * Partial, because not every result needs a counterpart; a result without an entry gives no record
 * at all.
 */
const authenticationStates: Partial<Record<AuthenticationResult, VelmarGroupState>> = {
  [AuthenticationResult.TOKEN_PERSISTED]: VelmarGroupState.AUTHENTICATION_TOKEN_PERSISTED,
  [AuthenticationResult.TIME_OUT]: VelmarGroupState.AUTHENTICATION_TOKEN_TIMEOUT,
  [AuthenticationResult.TOKEN_INVALID]: VelmarGroupState.AUTHENTICATION_TOKEN_INVALID,
};

export function getAuthenticationState(result: AuthenticationResult): VelmarGroupInfo | undefined {
  const type = authenticationStates[result];
  return type && { type };
}

/**
 * A success that found 3 units becomes AUTO_DISCOVERY_SUCCESS with numberVelmarUnitDiscovered 3 as
 * its data. A status that matches no case falls out of the switch and gives undefined.
 */
export function getAutoDiscoveryState({
  status,
}: VelmarGroupTrait_AutoDiscoveryState): VelmarGroupInfo | undefined {
  switch (status.oneofKind) {
    case 'pending':
      return { type: VelmarGroupState.AUTO_DISCOVERY_PENDING };
    case 'inProgress':
      return { type: VelmarGroupState.AUTO_DISCOVERY_IN_PROGRESS };
    case 'autoDiscoverySuccess': {
      const { numberVelmarUnitDiscovered } = status.autoDiscoverySuccess;
      return {
        type: VelmarGroupState.AUTO_DISCOVERY_SUCCESS,
        data: { numberVelmarUnitDiscovered },
      };
    }
    case 'timeOut': {
      const { timeoutMs } = status.timeOut;
      return { type: VelmarGroupState.AUTO_DISCOVERY_TIMEOUT, data: { timeoutMs } };
    }
    case 'unknownError': {
      const { errorMessage, httpStatusCode } = status.unknownError;
      return {
        type: VelmarGroupState.AUTO_DISCOVERY_UNKNOWN_ERROR,
        data: { errorMessage, httpStatusCode },
      };
    }
  }
}

/** Nothing for an empty or unknown status, so that the panel's last record stays. */
export function getVelmarGroupTraitStateFromInfo({
  status,
}: VelmarGroupTrait): VelmarGroupInfo | undefined {
  switch (status.oneofKind) {
    case 'initialState':
      return { type: VelmarGroupState.INITIAL };
    case 'authenticationState':
      return getAuthenticationState(status.authenticationState.result);
    case 'autoDiscoveryState':
      return getAutoDiscoveryState(status.autoDiscoveryState);
    case 'moreThanOneDetectedState':
      return { type: VelmarGroupState.MORE_THAN_ONE_DETECTED };
    case 'nonDetectedState':
      return { type: VelmarGroupState.NON_DETECTED };
    case 'readyState': {
      const { velmarUnitTraitInstanceId } = status.readyState;
      return { type: VelmarGroupState.READY, data: { velmarUnitTraitInstanceId } };
    }
  }
}

/**
 * The keys must be spelled like the oneof's cases in the message, since getApiConnectionState
 * looks them up by oneofKind.
 */
const connectionStates = {
  initialState: ApiConnectionState.INITIAL,
  inProgress: ApiConnectionState.IN_PROGRESS,
  successfulConnection: ApiConnectionState.SUCCESSFUL_CONNECTION,
  deviceAuthenticationError: ApiConnectionState.DEVICE_AUTHENTICATION_ERROR,
  noResponse: ApiConnectionState.TIMEOUT_NO_RESPONSE,
};

export function getApiConnectionState(
  state?: VelmarUnitTrait_ApiConnectionState,
): ApiConnectionState | undefined {
  // Undefined both when the unit sent no connection state and when the state's oneof is unset.
  const kind = state?.status.oneofKind;
  return kind && connectionStates[kind];
}

const breakerStates: Partial<Record<PairedBreakerState, BreakerState>> = {
  [PairedBreakerState.PAIRING_STARTED]: BreakerState.PAIRING_STARTED,
  [PairedBreakerState.FAILED]: BreakerState.FAILED,
  [PairedBreakerState.VERIFIED]: BreakerState.VERIFIED,
};

/**
 * Tested against undefined and not for truthiness, since protobuf enum values are numbers and 0 is
 * one of them. States missing from the table also give undefined.
 */
export const getBreakerState = (state?: PairedBreakerState): BreakerState | undefined =>
  state === undefined ? undefined : breakerStates[state];

/** A unit's record. The password of its cloud connection has no place in the store. */
export function getVelmarUnitTraitStateFromInfo(
  traitInstanceId: number,
  unit: VelmarUnitTrait,
): VelmarUnitInfo {
  const { cloudConnectionInfo: cloud, udpBroadcastConnectionInfo: local } = unit;
  // Unit 7 gives an object with the single key 7. The breaker status is present even if the
  // message has none, with undefined members, whereas the two connection infos are left out
  // entirely. Their fields are picked one by one; spreading the cloud info instead would carry its
  // password into the store.
  return {
    [traitInstanceId]: {
      isWexoControllable: unit.isWexoControllable,
      apiConnectionState: getApiConnectionState(unit.apiConnectionState),
      pairedBreakerStatus: {
        breakerNumber: unit.pairedBreakerStatus?.breakerNumber,
        breakerState: getBreakerState(unit.pairedBreakerStatus?.breakerState),
      },
      ...(cloud && { cloudConnectionInfo: { serialNumber: cloud.serialNumber } }),
      ...(local && {
        udpBroadcastConnectionInfo: { serialNumber: local.serialNumber, localIp: local.localIp },
      }),
    },
  };
}
