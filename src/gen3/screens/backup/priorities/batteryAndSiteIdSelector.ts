/*
 * Reads the site's and the battery's id together, so one useAppState call serves both.
 */
import type { AppState } from '@/gen3/state/appState';
import { batteryResourceIdSelector, currentSiteIdSelector } from '@/gen3/state/selectors';

export const batteryAndSiteIdSelector = (state: AppState) => ({
  currentSiteId: currentSiteIdSelector(state),
  batteryResourceId: batteryResourceIdSelector(state),
});
