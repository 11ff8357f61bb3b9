import type {
  SwitchLoadManagementTrait,
  SwitchLoadManagementTrait_DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { ManualControlSource } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { isKindraDisconnectReason } from './traits/kindraControl';

export type SwitchLoad = Pick<SwitchLoadManagementTrait, 'switchState' | 'disconnectReasons'>;

const isOwnHold = ({ reason }: SwitchLoadManagementTrait_DisconnectReason): boolean =>
  reason.oneofKind === 'manualControlSource' &&
  reason.manualControlSource === ManualControlSource.HOME_APP;

/** Open until the app releases it, whoever else holds it too. */
export const isTurnedOff = ({ switchState, disconnectReasons }: SwitchLoad): boolean =>
  switchState === SwitchState.OPEN && disconnectReasons.some(isOwnHold);

/** Open, but only while others hold it, such as an outage: the panel closes it without being asked. */
export const comesOnByItself = ({ switchState, disconnectReasons }: SwitchLoad): boolean =>
  switchState === SwitchState.OPEN &&
  disconnectReasons.length > 0 &&
  !disconnectReasons.some(isOwnHold);

/** The app doesn't hold it open, though others may. */
export const isReleased = (load: SwitchLoad): boolean =>
  load.switchState !== SwitchState.OPEN || comesOnByItself(load);

/**
 * The homeowner's side of it. An outage doesn't turn the breaker off, or nobody could do so to keep it
 * off afterwards; Kindra does, and can be overridden. One in an unknown state may be live.
 */
export const isTurnedOn = (load: SwitchLoad): boolean =>
  load.switchState !== SwitchState.OPEN ||
  (comesOnByItself(load) && !isKindraDisconnectReason(load.disconnectReasons));
