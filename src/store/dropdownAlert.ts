import { EventEmitter } from 'eventemitter3';

type DropdownAlertHandle = { closeAction: () => void };

/** Empty until the app can show a dropdown alert. */
export const dropdownRef: { current: DropdownAlertHandle | null } = { current: null };

/** The events that tell a screen that its dropdown alert has closed. */
export const AlertDismissEvents = {
  REAUTHENTICATE: 'REAUTHENTICATE',
  DISCONNECT_RECONNECT: 'DISCONNECT_RECONNECT',
  DATA_SAVED: 'DATA_SAVED',
} as const;
export type AlertDismissEvents = keyof typeof AlertDismissEvents;

export const AlertDismissEmitter = new EventEmitter<AlertDismissEvents>();

export const isDismissEvent = (resolution?: string): resolution is AlertDismissEvents =>
  !!resolution && Object.hasOwn(AlertDismissEvents, resolution);

/** How an error of the vehicle connection can be resolved. */
export const SmartcarResolution = {
  DISCONNECT_RECONNECT: 'DISCONNECT_RECONNECT',
  REAUTHENTICATE: 'REAUTHENTICATE',
  RESOLVE_OUTSIDE_WEXO: 'RESOLVE_OUTSIDE_WEXO',
  NO_RESOLUTION_FYI_ONLY: 'NO_RESOLUTION_FYI_ONLY',
} as const;
export type SmartcarResolution = keyof typeof SmartcarResolution;

export const SmartcarStatus = { CONNECTED: 'CONNECTED', NOT_CONNECTED: 'NOT_CONNECTED' } as const;
export type SmartcarStatus = keyof typeof SmartcarStatus;

export const CoSFunnelResolution = { DATA_SAVED: 'DATA_SAVED' } as const;
