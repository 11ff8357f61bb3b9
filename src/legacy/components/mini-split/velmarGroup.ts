/*
 * Reads the result of a discovery out of a group's state. A failure can show in two ways: the
 * state names it, or the state is READY but its list holds no unit or several. `getDiscoveryError`
 * merges both into one value, while a refused token is asked for separately.
 */
import { type VelmarGroupInfo, VelmarGroupState } from '@/store/miniSplits';

/** The failures of a discovery that have an alert of their own. */
export enum VelmarGroupHandleErrors {
  NON_DETECTED = 'NON_DETECTED',
  MORE_THAN_ONE_DETECTED = 'MORE_THAN_ONE_DETECTED',
  AD_ERROR = 'AD_ERROR',
}

/** The units that a finished discovery found. */
function unitsFound(group?: VelmarGroupInfo): number[] | undefined {
  // Undefined means that no list is known, which is not the same as an empty list: only the empty
  // one counts as "none found".
  if (group?.type !== VelmarGroupState.READY) return undefined;
  return (group.data as { velmarUnitTraitInstanceId?: number[] })?.velmarUnitTraitInstanceId;
}

export const isVelmarGroupNoneFound = (group?: VelmarGroupInfo): boolean =>
  unitsFound(group)?.length === 0;

export const isVelmarGroupMoreThanOneFound = (group?: VelmarGroupInfo): boolean =>
  (unitsFound(group)?.length ?? 0) > 1;

/**
 * [7] gives 7, while [], [7, 8] and a missing list give undefined. A unit 0 would come back as 0,
 * so compare with undefined.
 */
export function getTheOneUnitFound(group?: VelmarGroupInfo): number | undefined {
  const units = unitsFound(group);
  return units?.length === 1 ? units[0] : undefined;
}

export function getDiscoveryError(group?: VelmarGroupInfo): VelmarGroupHandleErrors | undefined {
  const type = group?.type;
  if (type === VelmarGroupState.NON_DETECTED || isVelmarGroupNoneFound(group)) {
    return VelmarGroupHandleErrors.NON_DETECTED;
  }
  if (type === VelmarGroupState.MORE_THAN_ONE_DETECTED || isVelmarGroupMoreThanOneFound(group)) {
    return VelmarGroupHandleErrors.MORE_THAN_ONE_DETECTED;
  }
  if (
    type === VelmarGroupState.AUTO_DISCOVERY_UNKNOWN_ERROR ||
    type === VelmarGroupState.AUTO_DISCOVERY_TIMEOUT
  ) {
    return VelmarGroupHandleErrors.AD_ERROR;
  }
}

export const isVelmarGroupHandledErrorState = (group?: VelmarGroupInfo): boolean =>
  getDiscoveryError(group) !== undefined;

export const isVelmarTokenRefused = (group?: VelmarGroupInfo): boolean =>
  group?.type === VelmarGroupState.AUTHENTICATION_TOKEN_INVALID ||
  group?.type === VelmarGroupState.AUTHENTICATION_TOKEN_TIMEOUT;
