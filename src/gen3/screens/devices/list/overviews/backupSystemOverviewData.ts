/*
 * Turns the site's meter readings and a battery's own traits into the texts of a battery card. One
 * selector merges four sources, and a second derives the labels from them, so either nothing or a
 * complete set of labels comes out. The power is the site's, while charge and remaining time
 * belong to the given battery.
 */
import {
  BackupSystemFlowState,
  getBatteryEnergyFlowState,
  getBatteryStateLabel,
} from '@/gen3/state/batteryFlowState';
import {
  formatMilliWattsToKW,
  getFormattedBatteryRemainingTimeLabel,
} from '@/gen3/state/formatters';
import {
  batteryChargeSelector,
  sitePowerMetricSelector,
  timeRemainingEstimateMetricSelector,
} from '@/gen3/state/traits/metricSelectors';
import { isOutOfReachSelector } from '@/gen3/state/traits/networkSelectors';
import { gen3Texts } from '@/texts/gen3';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3';

const backupSystemMetricsSelector = (resourceId: string, siteId: string | undefined) =>
  mergeSelectors({
    siteInstantPower: sitePowerMetricSelector(siteId),
    charge: batteryChargeSelector(resourceId),
    timeRemaining: timeRemainingEstimateMetricSelector(resourceId),
    isOutOfReach: isOutOfReachSelector(resourceId),
  });

/** Undefined until the site's meter has reported, and the battery too if the panel reaches it. */
export const backupSystemOverviewDataSelector = (resourceId: string, siteId: string | undefined) =>
  extendSelector(
    backupSystemMetricsSelector(resourceId, siteId),
    ({ siteInstantPower, charge, timeRemaining, isOutOfReach }) => {
      // A missing time estimate holds the card back while the battery is in reach; out of reach,
      // the time reads as unknown and needs no estimate.
      if (!siteInstantPower || !charge || !(timeRemaining || isOutOfReach)) return undefined;
      // A reading without a battery part counts as 0, which still yields labels.
      const power = siteInstantPower.battery?.power?.realPowerMilliwatts ?? 0;
      const state = getBatteryEnergyFlowState(power);
      const stateKey = getBatteryStateLabel(state);
      const minutes = timeRemaining?.metrics?.currentSoeEstimate?.totalTimeRemainingMinutes ?? 0;
      // With a power of -3000 the state is taken from the signed value, but the label formats
      // 3000.
      return {
        batteryStateLabel: stateKey && gen3Texts.t(stateKey),
        // Without a sign: the state beside the power says whether the battery charges.
        batteryPowerLabel:
          state === BackupSystemFlowState.IDLE ? undefined : formatMilliWattsToKW(Math.abs(power)),
        batteryPercentageLabel: charge,
        batteryRemainingTimeLabel: isOutOfReach
          ? gen3Texts.t('common:unknown')
          : getFormattedBatteryRemainingTimeLabel(minutes),
      };
    },
  );
