import { EventEmitter } from 'eventemitter3';

export enum VelmarEvents {
  AUTH_CODE_SENT = 'AUTH_CODE_SENT',
  AUTH_CODE_REFUSED = 'AUTH_CODE_REFUSED',
}

/** Carries the code of a sign-in from the browser to the screen that sends it on, and a refusal back. */
export const VelmarEventEmitter = new EventEmitter<{
  [VelmarEvents.AUTH_CODE_SENT]: [code: string];
  [VelmarEvents.AUTH_CODE_REFUSED]: [];
}>();
