import { createContext } from 'react';

export interface MiniSplitInfo {
  spaceId: string;
  applianceId: string;
}

/** The mini-split that is being connected: a card chooses it, the screen around it follows it. */
export interface SelectedMiniSplitInfo extends MiniSplitInfo {
  setSelectedMiniSplitInfo: (miniSplit: MiniSplitInfo) => void;
}

export const selectedMiniSplitInfoInitialData: SelectedMiniSplitInfo = {
  spaceId: '',
  applianceId: '',
  setSelectedMiniSplitInfo: () => {},
};

export const SelectedMiniSplitInfoContext = createContext(selectedMiniSplitInfoInitialData);
