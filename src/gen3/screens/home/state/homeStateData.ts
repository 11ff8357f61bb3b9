import { type AppState, useAppState } from '@/gen3/state/appState';
import type { SiteResource } from '@/gen3/state/resources/resourceModel';
import { batteryResourceIdSelector, currentSiteResourceSelector } from '@/gen3/state/selectors';
import {
  batteryChargeSelector,
  circuitBreakerPowerMetricSelector,
  getPowerMilliwatts,
  sitePowerMetricSelector,
} from '@/gen3/state/traits/metricSelectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useAreFiguresLive } from '@/gen3/state/useConnectionLoss';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';

/** Powers are in milliwatts. What is absent is not known, which is not the same as 0. */
export interface HomeStateData {
  /** Negative while the home feeds the grid. */
  gridPower?: number;
  solarPower?: number;
  /** Negative while the battery charges. */
  batteryPower?: number;
  /** Without the chargers. */
  homePower?: number;
  /** Positive while the chargers draw power. */
  drivePower?: number;
  /** A word in place of the percentage while the panel has lost the battery. */
  batteryPercentage?: string;
}

export const homeStateDataResourcesSelector = (state: AppState) => ({
  ...currentSiteResourceSelector(state),
  batteryResourceId: batteryResourceIdSelector(state),
});

/** The power that the chargers of all panels draw together; undefined for a site without a charger. */
export function drivesTotalPowerSelector(
  site: SiteResource | undefined,
): TraitSelector<number | undefined> {
  const meters = Object.entries(site?.panels ?? {}).flatMap(([panelId, { drives }]) =>
    Object.values(drives).map(({ circuitBreaker }) =>
      circuitBreakerPowerMetricSelector(panelId, circuitBreaker.traitInfo?.traitInstanceId?.id),
    ),
  );
  return (data) =>
    meters.length
      ? meters.reduce((total, meter) => total + (getPowerMilliwatts(meter(data)) ?? 0), 0)
      : undefined;
}

export const homeStateDataSelector = ({
  currentSiteId,
  currentSiteResource,
  batteryResourceId,
}: ReturnType<typeof homeStateDataResourcesSelector>): TraitSelector<HomeStateData> =>
  extendSelector(
    mergeSelectors({
      site: sitePowerMetricSelector(currentSiteId),
      drivePower: drivesTotalPowerSelector(currentSiteResource),
      batteryPercentage: batteryChargeSelector(batteryResourceId),
    }),
    ({ site, drivePower, batteryPercentage }) => {
      const home = site?.home?.power?.realPowerMilliwatts;
      return {
        gridPower: site?.grid?.power?.realPowerMilliwatts,
        solarPower: site?.solar?.power?.realPowerMilliwatts,
        batteryPower: site?.battery?.power?.realPowerMilliwatts,
        homePower: home === undefined ? undefined : home - (drivePower ?? 0),
        drivePower,
        batteryPercentage,
      };
    },
  );

/** One fact of the current site's live state. Its reader is drawn again only when that fact changes. */
export function useHomeStateData<Fact extends string | number | boolean | undefined>(
  read: (data: HomeStateData) => Fact,
): Fact {
  const selectData = homeStateDataSelector(useAppState(homeStateDataResourcesSelector));
  const isKnown = useAreFiguresLive();
  return useTraitData((data) => read(isKnown ? selectData(data) : {}));
}
