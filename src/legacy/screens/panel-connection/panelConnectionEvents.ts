import { EventEmitter } from 'eventemitter3';

export enum PanelConnectionEvents {
  UPDATE = 'UPDATE',
}

/** Makes an open panel-connection screen check its panel again. */
export const panelConnectionEventEmitter = new EventEmitter<PanelConnectionEvents>();
