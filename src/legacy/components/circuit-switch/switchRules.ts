/*
 * Decides what a press leads to and leaves the acting to the caller, which branches on `does`. The
 * first check that applies wins: a reason to explain comes before any warning, and an event's
 * warning before the ordinary one.
 */
import { SpaceState, type SpaceStateChangeDisabledReasons } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';
import { ForYourSafetyModalType } from './forYourSafetyModal';

export const isChangeable = ({ capabilities, hasWexoDrive }: SpaceData): boolean =>
  (capabilities?.branchStateChange?.enabled ?? true) && !hasWexoDrive;

export type PressOutcome =
  | { does: 'nothing' | 'switch' }
  | { does: 'explain'; reason: SpaceStateChangeDisabledReasons }
  | { does: 'warn'; modal: ForYourSafetyModalType };

/** What a press on a circuit's switch leads to. */
export function outcomeOfPress(
  circuit: SpaceData,
  { isEventRunning, showCircuitAlert }: { isEventRunning: boolean; showCircuitAlert: boolean },
): PressOutcome {
  if (!circuit.panelId || !circuit.spaceId) return { does: 'nothing' };

  const changeable = isChangeable(circuit);
  // A reason from the capabilities wins over the drive's.
  const reason =
    circuit.capabilities?.branchStateChange?.disabledReason ??
    (circuit.hasWexoDrive ? 'IS_WEXO_DRIVE' : undefined);
  // Without a reason there is nothing to explain, so a locked circuit goes on to the checks below.
  if (!changeable && reason) return { does: 'explain', reason };

  // Only DISABLED counts as off; STANDBY can still warn.
  if (circuit.state === SpaceState.DISABLED) return { does: 'switch' };
  if (isEventRunning) return { does: 'warn', modal: ForYourSafetyModalType.KINDRA_TURN_OFF };
  if (changeable && showCircuitAlert) {
    return { does: 'warn', modal: ForYourSafetyModalType.SINGLE_TURN_OFF };
  }
  return { does: 'switch' };
}
