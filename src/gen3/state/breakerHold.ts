import type {
  SwitchLoadManagementTrait,
  SwitchLoadManagementTrait_DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { ControlFunctionSource } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { isKindraDisconnectReason } from './traits/kindraControl';

export type SwitchLoad = Pick<SwitchLoadManagementTrait, 'switchState' | 'disconnectReasons'>;

const isOutageReason = ({ reason }: SwitchLoadManagementTrait_DisconnectReason): boolean =>
  reason.oneofKind === 'controlFunctionSource' &&
  reason.controlFunctionSource === ControlFunctionSource.BACKUP;

/**
 * Whether the panel closes the switch by itself when this reason ends, as after an outage or a
 * Kindra event. Otherwise the switch stays open until somebody closes it.
 */
const endsByItself = (reason: SwitchLoadManagementTrait_DisconnectReason): boolean =>
  isOutageReason(reason) || isKindraDisconnectReason([reason]);

/** Whether the switch is open to spare the battery in an outage, whatever else holds it open too. */
export const isShedInOutage = ({ switchState, disconnectReasons }: SwitchLoad): boolean =>
  switchState === SwitchState.OPEN && disconnectReasons.some(isOutageReason);

/** Whether the switch is open, but the panel will close it by itself. */
export const comesOnByItself = ({ switchState, disconnectReasons }: SwitchLoad): boolean =>
  switchState === SwitchState.OPEN &&
  disconnectReasons.length > 0 &&
  disconnectReasons.every(endsByItself);

/** Whether the switch stays open until somebody turns it on, whatever else holds it open too. */
export const isTurnedOff = (load: SwitchLoad): boolean =>
  load.switchState === SwitchState.OPEN && !comesOnByItself(load);

/**
 * Whether the breaker's toggle shows "on". It does while only an outage holds the breaker open, so
 * that the homeowner can turn the breaker off for the time afterwards. It doesn't while Kindra holds
 * the breaker open, so that the homeowner can override that. In an unknown state the breaker may be
 * live, and counts as on.
 */
export const isTurnedOn = (load: SwitchLoad): boolean =>
  load.switchState !== SwitchState.OPEN ||
  (comesOnByItself(load) && !isKindraDisconnectReason(load.disconnectReasons));
