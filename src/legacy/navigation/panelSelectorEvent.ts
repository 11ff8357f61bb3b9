import { EventEmitter } from 'eventemitter3';

export enum PanelSelectorEvents {
  /** An invitation was accepted: the selector opens and switches to that home. */
  SELECT_NEW_PANEL = 'SelectNewPanel',
  OPEN_MODAL = 'OpenModal',
  CLOSE_MODAL = 'CloseModal',
}

export const panelSelectorEvent = new EventEmitter<{
  [PanelSelectorEvents.SELECT_NEW_PANEL]: (buildingId: string) => void;
  [PanelSelectorEvents.OPEN_MODAL]: () => void;
  [PanelSelectorEvents.CLOSE_MODAL]: () => void;
}>();
