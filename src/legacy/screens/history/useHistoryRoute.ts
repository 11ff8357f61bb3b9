/*
 * Turns the route's parameters, the store and a feature flag into the description that the history
 * is drawn from. The opening screen decides the variant, and the variant in turn decides the
 * colours, the double chart and the optional parts. The anchor date also goes the other way, from
 * the route into the store, for as long as the history is mounted.
 */
import { useEffect } from 'react';
import { LDFlags } from '@/core/featureFlags';
import { ChartPalette } from '@/legacy/components/charts';
import { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { useLaunchDarklyFlags, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { setGraphsAnchorDate, setPeriodCircuits, setPeriodQuantifiedHome } from '@/store/app';
import type { TimePeriods } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingHasSolarSelector, mostUpstreamPanelIdSelector } from '@/store/selectors';
import { graphColors, VariantToRouteMap } from './variants';
import { readableAnchor } from './windows';

const { HOME, SOLAR, BATTERY, GRID, DRIVE } = DiveDeeperVariants;

/** What the history is about and which parts it shows, depending on the screen that opened it. */
export function useHistoryRoute() {
  const dispatch = useAppDispatch();
  const params = useRouteParams(Routes.DIVE_DEEPER);
  const mostUpstreamPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  const hasSolar = !!useAppSelector(buildingHasSolarSelector);
  const { DATA_DOWNLOAD_ENABLED } = useLaunchDarklyFlags([LDFlags.DATA_DOWNLOAD_ENABLED]);

  const from = params.from ?? Routes.HOME;
  const variant = VariantToRouteMap[from] ?? HOME;
  // An empty id in the route counts as missing, too, and falls back to the panel from the store.
  const panelId = params.panelId || mostUpstreamPanelId;

  const anchorDate = readableAnchor(params.anchorDate);
  // The cleanup runs on leaving and before a changed anchor is stored, so no old anchor date
  // outlives its history.
  useEffect(() => {
    dispatch(setGraphsAnchorDate(anchorDate));
    return () => {
      dispatch(setGraphsAnchorDate(undefined));
    };
  }, [dispatch, anchorDate]);

  // The history and the screen that opened it share one period.
  const isFromCircuit = from === Routes.CIRCUIT_DASHBOARD;
  // A history opened from a circuit reads and writes periodCircuits, all others
  // periodQuantifiedHome. setPeriod has to branch in the same way, or a choice would not show up
  // here.
  const period = useAppSelector(({ app: { config } }) =>
    isFromCircuit ? config.periodCircuits : config.periodQuantifiedHome,
  );
  const setPeriod = (chosen: TimePeriods) =>
    dispatch(isFromCircuit ? setPeriodCircuits(chosen) : setPeriodQuantifiedHome(chosen));

  // There is no subject while neither the route nor the store names a panel. The grid gets a
  // double chart just where the home has solar; without it a single series is drawn.
  return {
    from,
    variant,
    subject: panelId ? { variant, panelId, spaceId: params.spaceId, anchorDate } : undefined,
    period,
    setPeriod,
    colors: params.driveGraphs ? ChartPalette.DRIVE : graphColors[variant],
    double: variant === BATTERY || (variant === GRID && hasSolar),
    showDataDownloadButton: DATA_DOWNLOAD_ENABLED && variant !== DRIVE,
    showAreaBelow:
      variant === BATTERY ||
      variant === SOLAR ||
      (hasSolar && (variant === HOME || variant === GRID)),
  };
}

export type HistoryRoute = ReturnType<typeof useHistoryRoute>;
