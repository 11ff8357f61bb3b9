import { LDFlags } from '@/core/featureFlags';
import { dispatchGetAllSpacesConsumption } from '@/legacy/api/operations/getAllSpacesConsumption';
import { dispatchGetQuantifiedData } from '@/legacy/api/operations/getQuantifiedData';
import type { TimePeriodsToFetch } from '@/legacy/api/statistics';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, mostUpstreamPanelIdSelector } from '@/store/selectors';

const succeeds = (request: (onComplete: () => void, onError: () => void) => void) =>
  new Promise<boolean>((resolve) =>
    request(
      () => resolve(true),
      () => resolve(false),
    ),
  );

/** The two requests that bring the totals of the home and of its circuits into the store. */
export function useTotalsRequests() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const plan = useAppSelector((state) => state.building.buildingUtilityRatePlan);
  const { DOLLARS_IN_THE_APP_ENABLED: hasDollars, ENERGY_SOURCES_ENABLED: hasSources } =
    useLaunchDarklyFlags([LDFlags.DOLLARS_IN_THE_APP_ENABLED, LDFlags.ENERGY_SOURCES_ENABLED]);

  // A plan that was just saved counts before the store shows it.
  const variablesOf = (withPlan: boolean) => ({
    buildingId,
    hasBuildingUtilityRatePlan: hasDollars && (withPlan || Boolean(plan)),
  });

  return {
    /** Changes with everything that the answers depend on. */
    subject: JSON.stringify([buildingId, panelId, plan, hasDollars, hasSources]),
    /** Without costs and sources the year is cheap, and every answer holds it. */
    bringAllPeriods: !hasDollars && !hasSources,
    getTotals: (periods: TimePeriodsToFetch, withPlan: boolean) =>
      succeeds((...callbacks) =>
        dispatchGetQuantifiedData(
          { ...variablesOf(withPlan), isFlowScreen: true },
          { dollarsInTheAppEnabled: hasDollars, energyInTheAppEnabled: hasSources },
          dispatch,
          periods,
          ...callbacks,
        ),
      ),
    getCircuits: (periods: TimePeriodsToFetch, withPlan: boolean) =>
      succeeds((...callbacks) =>
        dispatchGetAllSpacesConsumption(
          variablesOf(withPlan),
          { dollarInTheAppEnabled: hasDollars, energyInTheAppEnabled: hasSources },
          dispatch,
          periods,
          ...callbacks,
        ),
      ),
  };
}
