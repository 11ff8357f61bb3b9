import { DriveHardwareState } from '@/store/enums';
import { CoSFunnelGenericTypes } from '@/store/wexoDrive';

const { LOCKED, UNLOCKED } = CoSFunnelGenericTypes;

/** The padlock's state when it doesn't move. Whatever isn't locked counts as unlocked. */
export const restingLockState = (hardwareState?: DriveHardwareState | null) =>
  hardwareState === DriveHardwareState.LOCK ? LOCKED : UNLOCKED;

export const isLockResting = (state?: CoSFunnelGenericTypes): boolean =>
  state === LOCKED || state === UNLOCKED;
