import { appState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { closeSheet, openSheet, sheetState } from '@/shell/sheets';

/**
 * Called as the request goes out. What it gives back tells that it was done, also to whoever has closed the
 * sheet meanwhile, as long as the home is open. A sheet that they have opened instead stays beneath.
 */
export function prepareToTell(): typeof openSheet {
  const siteId = currentSiteIdSelector(appState.getState());
  const { stack } = sheetState.getState();
  return (...notice) => {
    if (currentSiteIdSelector(appState.getState()) !== siteId) return;
    if (sheetState.getState().stack === stack) closeSheet();
    openSheet(...notice);
  };
}
