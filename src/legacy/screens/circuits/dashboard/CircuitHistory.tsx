/*
 * Shows the circuit's energy use for the period in the store, with a selector to change it. It
 * first settles whether to show a failure, a loading indicator or the data. The data then takes
 * one of two forms: charging statistics, or the circuit's share of the home's use above a bar
 * chart. One flag picks both what the hook is asked for and which form is drawn, so the two must
 * stay in step.
 */
import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedCardData, CARD_HEIGHT } from '@/legacy/components/cards/AnimatedCardData';
import { Drive } from '@/legacy/components/cards/Drive';
import { energyUsageComparisonCard } from '@/legacy/components/cards/energyUsage';
import { ChartTotal, chartOnCard, HistoryCard } from '@/legacy/components/cards/HistoryCard';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { PeriodSelector } from '@/legacy/components/cards/PeriodSelector';
import { ChartTimePeriodMap, getPeriodTitle } from '@/legacy/components/cards/periods';
import { SectionTitle } from '@/legacy/components/cards/StatisticsPage';
import { styles as statistics } from '@/legacy/components/cards/styles';
import { BarChartSimple } from '@/legacy/components/charts/BarChartSimple';
import { ChartPalette } from '@/legacy/components/charts/palettes';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { DiveDeeperVariants, goToDiveDeeper } from '@/legacy/navigation/historyNavigation';
import { Routes } from '@/shell/routes';
import { setPeriodCircuits } from '@/store/app';
import { MeasurementUnit } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { MeasurementUnitSign } from '@/store/measurements';
import { configSelector, isMultiDriveSimulatedWexoHomeSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { useCircuitHistory } from './useCircuitHistory';

interface CircuitHistoryProps {
  panelId: string;
  spaceId: string;
  isCharger: boolean;
  /** The block with the chart, to which a link can scroll. */
  graphRef: RefObject<View | null>;
  /**
   * Called from the chart block, so it doesn't fire while loading, after a failure or in the
   * charging form.
   */
  onGraphLayout: () => void;
}

const translate = buildTranslate('screens.CircuitDashboard');
/**
 * Used for both the share and the total, so that the two figures match.
 */
const color = PaletteTavelin.blue700;

/** What the circuit used in the chosen period. */
export function CircuitHistory({
  panelId,
  spaceId,
  isCharger,
  graphRef,
  onGraphLayout,
}: CircuitHistoryProps) {
  const dispatch = useAppDispatch();
  // Comes from the store rather than local state, so the chosen period stays when another circuit
  // is opened.
  const period = useAppSelector((state) => configSelector(state).periodCircuits);
  // The hook has to stand on the left. With the operands swapped, `isCharger` being false would
  // skip it and change the number of hooks between renders.
  const showsCharging = useAppSelector(isMultiDriveSimulatedWexoHomeSelector) && isCharger;
  const { history, circuits, chargerStats, isComplete, hasFailed, loadAgain } = useCircuitHistory(
    panelId,
    spaceId,
    showsCharging,
  );

  // Must come before the loading check, which is also true for a failed first load and would show
  // the indicator for good. If the answers are complete, a failure is passed over and the history
  // stays on screen.
  if (hasFailed && !isComplete)
    return <NotLoaded message={i18n.t('screens.DiveDeeper.notLoaded')} onTryAgain={loadAgain} />;

  // Waits only for the answers. A new circuit has a history too, even if it is all zeros.
  if (!history || !isComplete) {
    return (
      <View style={styles.loading}>
        <LoadingIndicator testID="circuit-dashboard-loading-indicator" />
      </View>
    );
  }

  // May be missing for a period, in which case the total reads 0 in kilowatt-hours.
  const total = history.aggregationData[period];
  const unit = (total?.unit ?? MeasurementUnit.KILO_WATT_HOUR) as MeasurementUnit;
  // Can be empty even when `circuits` is there, and then the block about the share is left out
  // with its title.
  const share = energyUsageComparisonCard(spaceId, period, circuits);
  // Tells "not answered yet" from "no share to show". While `circuits` is undefined a skeleton as
  // high as the card holds the place, so the chart below doesn't jump when a share arrives. If
  // there is none, the chart's title becomes the first one.
  const isShareAwaited = circuits === undefined;
  // Opens the detailed history for this circuit and names this dashboard as the route it came
  // from.
  const openHistory = () =>
    goToDiveDeeper(Routes.CIRCUIT_DASHBOARD, DiveDeeperVariants.HOME, panelId, spaceId);

  // The period selector and the date stand above both forms, so choosing a period works the same
  // in each. The total is shown without its sign: a value of -3.2 reads 3.2.
  return (
    <>
      <View style={styles.periods} testID="circuit-dashboard-historical-data-container">
        <PeriodSelector
          period={period}
          onChoose={(chosen) => dispatch(setPeriodCircuits(chosen))}
        />
      </View>
      <Text style={[statistics.date, styles.date]}>{getPeriodTitle(period, total)}</Text>

      {showsCharging ? (
        <Drive
          period={period}
          dataUpdated={chargerStats}
          dataChartsUpdated={history}
          circuits={circuits}
          spaceId={spaceId}
          testID="circuit-dashboard-drive-stats"
        />
      ) : (
        <>
          {(share || isShareAwaited) && (
            <SectionTitle isFirst>{translate('energySpace')}</SectionTitle>
          )}
          {isShareAwaited && <Skeleton width="100%" height={CARD_HEIGHT} borderRadius={16} />}
          {share && (
            <AnimatedCardData
              measure={{ number: share.percentage, unit: MeasurementUnitSign.PERCENT }}
              customMeasure={{ color }}
              subtitle={share.message}
            />
          )}

          <View ref={graphRef} onLayout={onGraphLayout}>
            <SectionTitle isFirst={!share && !isShareAwaited}>
              {translate('energyTime')}
            </SectionTitle>
            <HistoryCard
              onPress={openHistory}
              testID="circuit-dashboard-bar-chart-container"
              buttonTestID="circuit-dashboard-view-history-button"
            >
              <ChartTotal
                value={Math.abs(total?.value ?? 0)}
                unit={MeasurementUnitSign[unit]}
                color={color}
              />
              <BarChartSimple
                data={history.graphData[period]}
                colors={ChartPalette.HOME}
                variant={ChartTimePeriodMap[period]}
                options={chartOnCard}
                style={statistics.graphs}
              />
            </HistoryCard>
          </View>
        </>
      )}
    </>
  );
}

/**
 * The loading block has a fixed height of 200, so the indicator has room in a scroll view that
 * otherwise sizes itself to its content.
 */
const styles = StyleSheet.create({
  loading: { height: 200, alignItems: 'center', justifyContent: 'center' },
  periods: { marginTop: 32 },
  date: { marginTop: 24 },
});
