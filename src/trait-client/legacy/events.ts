import { EventEmitter } from 'eventemitter3';
import type {
  KindraTrait_KindraEventEnd,
  KindraTrait_KindraEventModify,
} from '@/messages/io/wexo/traits/kindra/kindra';
import { useEventListener } from '@/shell/hooks/eventListener';

export enum TraitMessageEventEmitterTypes {
  KINDRA_EVENT_MODIFY = 'KINDRA_EVENT_MODIFY',
  KINDRA_EVENT_END = 'KINDRA_EVENT_END',
}

export interface TraitMessageEvents {
  [TraitMessageEventEmitterTypes.KINDRA_EVENT_MODIFY]: [KindraTrait_KindraEventModify, string];
  [TraitMessageEventEmitterTypes.KINDRA_EVENT_END]: [KindraTrait_KindraEventEnd, string];
}

/** Tells screens of each event, with the id of the panel that it came from. */
export const TraitMessageEventEmitter = new EventEmitter<TraitMessageEvents>();

/** Calls the latest handler while the component is mounted and the condition holds. */
export function useSubscribeToTraitMessageEvents<Type extends TraitMessageEventEmitterTypes>(
  type: Type,
  handler: (...event: TraitMessageEvents[Type]) => void,
  condition: boolean,
): void {
  useEventListener(TraitMessageEventEmitter, type, (...event) => {
    if (condition) handler(...(event as TraitMessageEvents[Type]));
  });
}
