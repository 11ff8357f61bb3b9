/*
 * Formats the bulk meter's two totals as the lines of text for the panel header.
 */
import { useAppState } from '@/gen3/state/appState';
import { formatMilliWattsToKW, formatPower } from '@/gen3/state/formatters';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useTranslation } from '@/texts/gen3';
import { panelLivePowerMetricsSelector, panelViewSelector } from './selectors';

/** The lines below the panel's name: the power out of the panel and into it, or 0W until that is known. */
export function usePanelTotals(): string[] {
  const { t } = useTranslation();
  const { panelTraitInstanceId, panelResourceId } = useAppState(panelViewSelector);
  const { totalPowerIntoHome, totalPowerIntoPanel } = useTraitData((data) => {
    const totals = panelLivePowerMetricsSelector(panelTraitInstanceId, panelResourceId)(data);
    // What leaves the panel is shown as power into the home, with 0 standing in when it is
    // missing.
    return {
      totalPowerIntoHome: formatMilliWattsToKW(totals?.totalPowerOutOfPanel ?? 0),
      totalPowerIntoPanel: formatMilliWattsToKW(totals?.totalPowerIntoPanel),
    };
  });
  // Only the figure into the panel decides this, since the other one has already been given a
  // fallback.
  if (totalPowerIntoPanel === undefined) return [formatPower(0)];
  return [
    t('panelView.totalPowerIntoHome', { totalPowerIntoHome }),
    t('panelView.totalPowerIntoPanel', { totalPowerIntoPanel }),
  ];
}
