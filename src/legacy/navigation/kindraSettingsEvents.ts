import { EventEmitter } from 'eventemitter3';

export enum KindraSettingsEvents {
  REFRESH_DATA = 'REFRESH_DATA',
}

/** Makes open load-management settings load their circuits again. */
export const KindraSettingsEventEmitter = new EventEmitter<KindraSettingsEvents>();
