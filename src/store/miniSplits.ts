/** The cloud connection of a mini-split's unit. */
export const ApiConnectionState = {
  INITIAL: 'INITIAL',
  IN_PROGRESS: 'IN_PROGRESS',
  SUCCESSFUL_CONNECTION: 'SUCCESSFUL_CONNECTION',
  DEVICE_AUTHENTICATION_ERROR: 'DEVICE_AUTHENTICATION_ERROR',
  TIMEOUT_NO_RESPONSE: 'TIMEOUT_NO_RESPONSE',
} as const;
export type ApiConnectionState = keyof typeof ApiConnectionState;

/**
 * The states in which a unit counts as set up but has to be connected again. INITIAL and
 * IN_PROGRESS are not among them, as no connection has been made yet.
 */
export const ApiConnectionLostStates: readonly ApiConnectionState[] = [
  ApiConnectionState.TIMEOUT_NO_RESPONSE,
  ApiConnectionState.DEVICE_AUTHENTICATION_ERROR,
];

/**
 * A unit that has reported no state yet doesn't count as lost.
 */
export const isApiConnectionLostState = (state?: ApiConnectionState): boolean =>
  state !== undefined && ApiConnectionLostStates.includes(state);

export const BreakerState = {
  VERIFIED: 'VERIFIED',
  FAILED: 'FAILED',
  PAIRING_STARTED: 'PAIRING_STARTED',
} as const;
export type BreakerState = keyof typeof BreakerState;

/** Where a panel stands with finding and connecting its mini-splits. */
export const VelmarGroupState = {
  INITIAL: 'INITIAL_STATE',
  AUTHENTICATION_TOKEN_PERSISTED: 'AUTHENTICATION_TOKEN_PERSISTED',
  AUTHENTICATION_TOKEN_INVALID: 'AUTHENTICATION_TOKEN_INVALID',
  AUTHENTICATION_TOKEN_TIMEOUT: 'AUTHENTICATION_TOKEN_TIMEOUT',
  AUTO_DISCOVERY_SUCCESS: 'AUTO_DISCOVERY_SUCCESS',
  AUTO_DISCOVERY_PENDING: 'AUTO_DISCOVERY_PENDING',
  AUTO_DISCOVERY_IN_PROGRESS: 'AUTO_DISCOVERY_IN_PROGRESS',
  AUTO_DISCOVERY_TIMEOUT: 'AUTO_DISCOVERY_TIMEOUT',
  AUTO_DISCOVERY_UNKNOWN_ERROR: 'AUTO_DISCOVERY_UNKNOWN_ERROR',
  READY: 'READY',
  NON_DETECTED: 'NON_DETECTED',
  MORE_THAN_ONE_DETECTED: 'MORE_THAN_ONE_DETECTED',
} as const;
/**
 * Taken from the values, not the keys, because they differ for INITIAL, whose value is
 * 'INITIAL_STATE'.
 */
export type VelmarGroupState = (typeof VelmarGroupState)[keyof typeof VelmarGroupState];

export type VelmarGroupInfo = {
  type?: VelmarGroupState;
  /** What belongs to the state, such as an error's text or the list of ready units. */
  data?: object;
};

export type VelmarUnit = {
  apiConnectionState?: ApiConnectionState;
  pairedBreakerStatus?: { breakerNumber?: number; breakerState?: BreakerState };
  isWexoControllable?: boolean;
  /**
   * Further fields are let through untyped, so code must check their type before using them.
   */
  [field: string]: unknown;
};

/** A panel's units by the id of the trait that reports each. */
export type VelmarUnitInfo = Record<string, VelmarUnit>;

/**
 * A lost connection still counts as configured: TIMEOUT_NO_RESPONSE gives true, while IN_PROGRESS
 * or no state gives false.
 */
export const isVelmarUnitConfigured = ({ apiConnectionState }: VelmarUnit): boolean =>
  apiConnectionState === ApiConnectionState.SUCCESSFUL_CONNECTION ||
  isApiConnectionLostState(apiConnectionState);

/**
 * Whatever is true here is also true for `isVelmarUnitConfigured`, so code that tells working
 * units from lost ones has to ask this too.
 */
export const needsVelmarUnitReconnection = ({ apiConnectionState }: VelmarUnit): boolean =>
  isApiConnectionLostState(apiConnectionState);
