import type {
  SpacePriorityChangeDisabledReasons,
  SpaceStateChangeDisabledReasons,
} from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';

export type DisabledReason = SpaceStateChangeDisabledReasons | SpacePriorityChangeDisabledReasons;

const translate = buildTranslate('screens.CircuitDashboard.disabled');

/** Why a circuit can't be switched, or moved to another backup priority. */
export const stateDisabled: Readonly<Record<DisabledReason, string>> = {
  ALWAYS_ON_SET: translate('alwaysOnSet'),
  DISABLED_BY_PRIORITIES: translate('disabledPriorities'),
  OUTSIDE_OF_PANEL: translate('outsidePanel'),
  BOTTOM_FOUR_NO_CONTROL: translate('bottomNoControl'),
  NEVER_BACKUP_SET: translate('neverBackupSet'),
  IS_WEXO_DRIVE: translate('isWexoDrive'),
  WEXO_DRIVE_NO_OFF_GRID: translate('noOffGrid'),
  ACTIVE_KINDRA_EVENT: translate('activeKindraEvent'),
};

/** The key of the notice's title, among the texts of the circuit's dashboard. */
export function getDisabledDropdownTitle(reason: DisabledReason) {
  if (reason === 'ACTIVE_KINDRA_EVENT') return 'circuitPausedForKindra';
  return reason === 'IS_WEXO_DRIVE' ? 'isWexoDrive' : 'disabledCircuit';
}
