import {
  BackupSystemFlowState,
  getBatteryEnergyFlowState,
  getBatteryStateLabel,
} from '@/gen3/state/batteryFlowState';
import {
  deciToPercentage,
  formatMilliWattsToKW,
  getFormattedBatteryRemainingTimeLabel,
} from '@/gen3/state/formatters';
import {
  gridUsableEnergyDecipct,
  sitePowerMetricSelector,
  stateOfEnergyMetricSelector,
  timeRemainingEstimateMetricSelector,
} from '@/gen3/state/traits/metricSelectors';
import { gen3Texts } from '@/texts/gen3';
import { extendSelector, mergeSelectors } from '@/trait-client';

const backupSystemMetricsSelector = (resourceId: string, siteId: string | undefined) =>
  mergeSelectors({
    siteInstantPower: sitePowerMetricSelector(siteId),
    timeRemainingEstimateMetricInstance: timeRemainingEstimateMetricSelector(resourceId),
    stateOfEnergyMetricInstance: stateOfEnergyMetricSelector(resourceId),
  });

/** Nothing until the site's meter and both of the battery's own metrics have been heard. */
export const backupSystemOverviewDataSelector = (resourceId: string, siteId: string | undefined) =>
  extendSelector(
    backupSystemMetricsSelector(resourceId, siteId),
    ({
      siteInstantPower,
      timeRemainingEstimateMetricInstance: timeRemaining,
      stateOfEnergyMetricInstance: stateOfEnergy,
    }) => {
      if (!siteInstantPower || !timeRemaining || !stateOfEnergy) return undefined;
      const power = siteInstantPower.battery?.power?.realPowerMilliwatts ?? 0;
      const state = getBatteryEnergyFlowState(power);
      const stateKey = getBatteryStateLabel(state);
      const minutes = timeRemaining.metrics?.currentSoeEstimate?.totalTimeRemainingMinutes ?? 0;
      return {
        batteryStateLabel: stateKey && gen3Texts.t(stateKey),
        // The state beside it tells the direction.
        batteryPowerLabel:
          state === BackupSystemFlowState.IDLE ? undefined : formatMilliWattsToKW(Math.abs(power)),
        batteryPercentageLabel: deciToPercentage(gridUsableEnergyDecipct(stateOfEnergy) ?? 0),
        batteryRemainingTimeLabel: getFormattedBatteryRemainingTimeLabel(minutes),
      };
    },
  );
