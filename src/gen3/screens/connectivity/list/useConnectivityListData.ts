/*
 * Gathers what the connectivity list shows. The current site leads to its three network traits,
 * the Wi-Fi and cellular traits lead to their signal metrics, and trait and grade together become
 * card props. Panel names, drives and backup systems are looked up by resource ids and don't
 * depend on those traits.
 */
import { useAppState } from '@/gen3/state/appState';
import { allPanelResourcesSelector, currentSiteIdSelector } from '@/gen3/state/selectors';
import { getSignalStrength } from '@/gen3/state/signalStrength';
import { panelNamesSelector } from '@/gen3/state/traits/deviceSelectors';
import { cellularMetricSelector, wifiMetricSelector } from '@/gen3/state/traits/metricSelectors';
import {
  cellularTraitSelector,
  ethernetTraitSelector,
  wifiTraitSelector,
} from '@/gen3/state/traits/networkSelectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useBackupCardsProps, useDriveCardsProps } from './deviceCards';
import { useCellularCardProps, useEthernetCardProps, useWiFiCardProps } from './networkCards';

/** A signal wavers with every sample; the list is drawn again only when its grade changes. */
function useSignalStrength(selectMetric: TraitSelector<{ signalStrengthPct: number } | undefined>) {
  // Grading inside the selector makes the grade the selected value, so two percentages within one
  // grade give the same result. Without a metric the result is `undefined`, not the lowest grade.
  return useTraitData((data) => {
    const metric = selectMetric(data);
    return metric && getSignalStrength(metric.signalStrengthPct);
  });
}

export function useConnectivityListData() {
  const siteId = useAppState(currentSiteIdSelector);
  const panelIds = useAppState((state) => Object.keys(allPanelResourcesSelector(state)));
  const ethernet = useTraitData(ethernetTraitSelector(siteId));
  const wifi = useTraitData(wifiTraitSelector(siteId));
  const cellular = useTraitData(cellularTraitSelector(siteId));
  // The metric is looked up by the trait's instance id, so the trait has to be read first. The id
  // is `undefined` while there is no trait.
  const wifiSignal = useSignalStrength(wifiMetricSelector(siteId, wifi?.traitInstanceId));
  const cellSignal = useSignalStrength(cellularMetricSelector(siteId, cellular?.traitInstanceId));
  // Several of these properties call hooks, so all of them must be evaluated on every render and
  // none may become conditional.
  return {
    panelNames: useTraitData(panelNamesSelector(panelIds)),
    ethernetCardProps: useEthernetCardProps(ethernet),
    wifiCardProps: useWiFiCardProps(wifi, wifiSignal),
    cellularCardProps: useCellularCardProps(cellular, cellSignal),
    driveCardsProps: useDriveCardsProps(),
    backupCardsProps: useBackupCardsProps(),
  };
}
