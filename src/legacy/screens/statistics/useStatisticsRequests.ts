import { LDFlags } from '@/core/featureFlags';
import { emptyCallback } from '@/core/utilities';
import { dispatchGetAllSpacesConsumption } from '@/legacy/api/operations/getAllSpacesConsumption';
import { dispatchGetQuantifiedData } from '@/legacy/api/operations/getQuantifiedData';
import { GET_QUANTIFIED_CHARTS, type QuantifiedChartsData } from '@/legacy/api/quantifiedDocuments';
import type { TimePeriodsToFetch } from '@/legacy/api/statistics';
import { makeRequest } from '@/shell/graphql/request';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { store } from '@/store';
import type { BuildingState } from '@/store/building';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, mostUpstreamPanelIdSelector } from '@/store/selectors';

/** The home's totals, and the main panel's charts of the same moment. */
export interface Figures {
  building: BuildingState;
  charts: QuantifiedChartsData;
}

const succeeds = (request: (onComplete: () => void, onEnd: () => void) => void) =>
  new Promise<boolean>((resolve) =>
    request(
      () => resolve(true),
      () => resolve(false),
    ),
  );

/** The requests behind the statistics. The screen itself tells of a failure. */
export function useStatisticsRequests() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const plan = useAppSelector((state) => state.building.buildingUtilityRatePlan);
  const { DOLLARS_IN_THE_APP_ENABLED: hasDollars, ENERGY_SOURCES_ENABLED: hasSources } =
    useLaunchDarklyFlags([LDFlags.DOLLARS_IN_THE_APP_ENABLED, LDFlags.ENERGY_SOURCES_ENABLED]);
  const variables = { buildingId, hasBuildingUtilityRatePlan: hasDollars && Boolean(plan) };

  const getTotals = (periods: TimePeriodsToFetch) =>
    succeeds((onComplete, onEnd) =>
      dispatchGetQuantifiedData(
        { ...variables, isFlowScreen: false },
        {
          dollarsInTheAppEnabled: hasDollars,
          energyInTheAppEnabled: hasSources,
          alerts: 'never',
          onEnd,
        },
        dispatch,
        periods,
        onComplete,
      ),
    );
  const getCharts = async () =>
    panelId
      ? makeRequest({
          document: GET_QUANTIFIED_CHARTS,
          variables: { panelId },
          context: { alerts: 'never' },
          onError: emptyCallback,
        })
      : undefined;

  return {
    /** Everything that the answers depend on, as one text to compare. */
    subject: JSON.stringify([buildingId, panelId, plan, hasDollars, hasSources]),
    /** Without costs and sources the year is quick to load, so every answer includes it. */
    bringAllPeriods: !hasDollars && !hasSources,
    /** Undefined unless both totals and charts have come. */
    async getFigures(periods: TimePeriodsToFetch): Promise<Figures | undefined> {
      const [hasTotals, charts] = await Promise.all([getTotals(periods), getCharts()]);
      return hasTotals && charts ? { building: store.getState().building, charts } : undefined;
    },
    /** Brings what each circuit used into the store. */
    getCircuits: (periods: TimePeriodsToFetch) =>
      succeeds((onComplete, onEnd) =>
        dispatchGetAllSpacesConsumption(
          variables,
          {
            dollarInTheAppEnabled: hasDollars,
            energyInTheAppEnabled: hasSources,
            alerts: 'never',
            onEnd,
          },
          dispatch,
          periods,
          onComplete,
        ),
      ),
  };
}
