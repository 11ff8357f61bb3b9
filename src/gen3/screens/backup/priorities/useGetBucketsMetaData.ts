/*
 * Supplies the title, description, colour and position of each bucket, kept up to date from the
 * trait data. The ids from the app state decide which readings are selected, and the label
 * functions turn these into words. When the connection is lost, the battery's and breakers'
 * readings are dropped, but the last grid state is still used.
 */
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import {
  stateOfEnergyMetricSelector,
  timeRemainingEstimateMetricSelector,
} from '@/gen3/state/traits/metricSelectors';
import { siteInstanceSelector } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { useUnheardPanelId } from '@/gen3/state/useHeardPanels';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import { batteryAndSiteIdSelector } from './batteryAndSiteIdSelector';
import {
  getAvailableBucketHeaderLabels,
  getPartiallyAvailableBucketHeaderLabels,
  getUnavailableBucketHeaderLabels,
} from './bucketHeaders';
import { areLowPriorityBreakersShedSelector } from './bucketsData';
import { isOffGrid } from './gridStatus';

/** Selects the texts themselves, so that a reading which changes no word redraws nothing. */
export function useGetBucketsMetaData() {
  const { currentSiteId, batteryResourceId } = useAppState(batteryAndSiteIdSelector);
  const panelIds = useAppState(panelIdsSelector);
  const isLive = !useConnectionLoss();
  const areAllHeard = useUnheardPanelId() === undefined;
  // With no id there is neither an estimate nor a charge, so the descriptions with a countdown
  // turn empty.
  const meteredId = isLive ? batteryResourceId : undefined;
  // An empty list of panels makes areTurnedOff false. Without a charge the middle bucket then
  // counts as above 50%, so it isn't called unavailable on the strength of old or partial reports.
  const readings = mergeSelectors({
    offGrid: extendSelector(siteInstanceSelector(currentSiteId), isOffGrid),
    timeRemaining: timeRemainingEstimateMetricSelector(meteredId),
    stateOfEnergy: stateOfEnergyMetricSelector(meteredId),
    areTurnedOff: areLowPriorityBreakersShedSelector(isLive && areAllHeard ? panelIds : []),
  });

  // The three buckets are selected separately, as their texts depend on different readings.
  const available = useTraitData(
    extendSelector(readings, ({ offGrid, timeRemaining }) =>
      getAvailableBucketHeaderLabels(offGrid, timeRemaining),
    ),
  );
  const partiallyAvailable = useTraitData(
    extendSelector(readings, ({ offGrid, timeRemaining, stateOfEnergy, areTurnedOff }) =>
      getPartiallyAvailableBucketHeaderLabels(offGrid, timeRemaining, stateOfEnergy, areTurnedOff),
    ),
  );
  const unavailable = useTraitData(
    extendSelector(readings, ({ offGrid }) => getUnavailableBucketHeaderLabels(offGrid)),
  );

  // The positions follow the order of BUCKETS, and BucketItem gets them to know its side.
  return {
    available: { ...available, bg: 'mint.400', position: 'left' },
    partiallyAvailable: { ...partiallyAvailable, bg: 'blue.400', position: 'center' },
    unavailable: { ...unavailable, bg: 'neutral.000', position: 'right' },
  } as const;
}
