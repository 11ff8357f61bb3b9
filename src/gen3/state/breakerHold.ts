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

/** An outage's and Kindra's do. What somebody or a schedule has opened waits for somebody to close it. */
const endsByItself = (reason: SwitchLoadManagementTrait_DisconnectReason): boolean =>
  isOutageReason(reason) || isKindraDisconnectReason([reason]);

/** Open to spare the battery, whoever else holds it too. */
export const isShedInOutage = ({ switchState, disconnectReasons }: SwitchLoad): boolean =>
  switchState === SwitchState.OPEN && disconnectReasons.some(isOutageReason);

/** Open, but the panel closes it without being asked. */
export const comesOnByItself = ({ switchState, disconnectReasons }: SwitchLoad): boolean =>
  switchState === SwitchState.OPEN &&
  disconnectReasons.length > 0 &&
  disconnectReasons.every(endsByItself);

/** Open until somebody turns it on, whoever else holds it too. */
export const isTurnedOff = (load: SwitchLoad): boolean =>
  load.switchState === SwitchState.OPEN && !comesOnByItself(load);

/**
 * The homeowner's side of it. An outage doesn't turn the breaker off, or nobody could do so to keep it
 * off afterwards; Kindra does, and can be overridden. One in an unknown state may be live.
 */
export const isTurnedOn = (load: SwitchLoad): boolean =>
  load.switchState !== SwitchState.OPEN ||
  (comesOnByItself(load) && !isKindraDisconnectReason(load.disconnectReasons));
