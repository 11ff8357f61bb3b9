import type { RootState } from '@/store';
import { mostUpstreamPanelIdSelector, panelIdsWithKindraEnabledSelector } from '@/store/selectors';

/** The wanted panel, or the most upstream one, if it manages loads; else the first that does. */
export const kindraPanelIdSelector = (wanted?: string) => (state: RootState) => {
  const enabled = panelIdsWithKindraEnabledSelector(state);
  const candidate = wanted ?? mostUpstreamPanelIdSelector(state);
  return enabled.find((panelId) => panelId === candidate) ?? enabled[0];
};
