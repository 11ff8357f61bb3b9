import { createContext } from 'react';

export interface MiniSplitInfo {
  spaceId: string;
  applianceId: string;
}

/** The mini-split that is being connected: its card selects it, and the screen follows its connection. */
export interface SelectedMiniSplitInfo extends MiniSplitInfo {
  setSelectedMiniSplitInfo: (miniSplit: MiniSplitInfo) => void;
}

export const selectedMiniSplitInfoInitialData: SelectedMiniSplitInfo = {
  spaceId: '',
  applianceId: '',
  setSelectedMiniSplitInfo: () => {},
};

export const SelectedMiniSplitInfoContext = createContext(selectedMiniSplitInfoInitialData);
