import { appState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { closeSheet, openSheet, sheetState } from '@/shell/sheets';

/**
 * Call this as the request goes out, and the returned function once the request has succeeded: it
 * opens a notice, even if the user has closed the sheet meanwhile, unless another home is open.
 * Another sheet that the user has opened instead stays beneath the notice.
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
