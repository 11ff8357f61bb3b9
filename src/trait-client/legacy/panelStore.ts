import type { Dispatch } from '@reduxjs/toolkit';
import { type MultiPanelData, updateSpecificPanelTraitsData } from '@/store/multiPanels';

let dispatch: Dispatch = (action) => action;

export function setDispatch(storeDispatch: Dispatch): void {
  dispatch = storeDispatch;
}

type PanelTraits = Pick<MultiPanelData, 'kindraInfo' | 'velmarGroupInfo' | 'velmarUnitInfo'>;

/** Changes what the store knows of a panel's load management and mini-splits. */
export function updatePanel(panelId: string, traits: PanelTraits): void {
  dispatch(updateSpecificPanelTraitsData({ panelId, ...traits }));
}
