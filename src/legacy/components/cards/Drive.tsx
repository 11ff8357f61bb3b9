/*
 * Lays out the statistics of one vehicle charger for a chosen period as a column of titled cards.
 * It first settles which circuit is meant, then derives the figures from the loaded statistics,
 * the chart data and the energy of the home's circuits. Scrolling and refreshing are left to the
 * page around the cards, which gets the props that aren't used here. The last card leads to the
 * history of the same circuit.
 */
import { StyleSheet } from 'react-native';
import { addCommaAndRoundStatic } from '@/core/utilities';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { ChartPalette } from '@/legacy/components/charts';
import { BarChartSimple } from '@/legacy/components/charts/BarChartSimple';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { DiveDeeperVariants, goToDiveDeeper } from '@/legacy/navigation/historyNavigation';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import type { TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { MeasurementUnitSign } from '@/store/measurements';
import {
  allPanelSpacesMeasurementsByCategorySelector,
  availableWexoDrivesSelector,
  firstWexoDriveSpaceIdSelector,
  panelIdThatOwnsSpaceSelector,
  selectedCircuitSelector,
} from '@/store/selectors';
import type { SpaceUpdate } from '@/store/spaces';
import { buildTranslate } from '@/texts/legacy';
import { AnimatedCardData } from './AnimatedCardData';
import { CardBars } from './CardBars';
import { CardData } from './CardData';
import type { WexoDriveGraphData } from './chargerLoaders';
import {
  getCurrentDriveStats,
  getGallonsAvoided,
  getHowYouChargeStats,
  getMileOrigins,
  getMilesAdded,
} from './driveStats';
import { energyUsageComparisonCard } from './energyUsage';
import { FlowCard } from './FlowCard';
import { ChartTotal, chartOnCard, HistoryCard } from './HistoryCard';
import { ChartTimePeriodMap } from './periods';
import { SpaceStatusButton } from './SpaceStatusButton';
import { SectionTitle, StatisticsPage, type StatisticsPageProps } from './StatisticsPage';
import type { WexoDriveStatsData } from './spaceStatistics';
import { styles as shared } from './styles';

interface DriveProps extends StatisticsPageProps {
  period: TimePeriods;
  /**
   * Missing until the statistics have loaded. The helpers that compute the figures are called all
   * the same, so they have to cope with having no data.
   */
  dataUpdated?: WexoDriveStatsData;
  /**
   * Holds totals and chart points by period. If the chosen period has none, the total shows 0 and
   * the chart gets an empty list.
   */
  dataChartsUpdated?: WexoDriveGraphData;
  /** The charger's circuit; without it, that of the home's first charger. */
  spaceId?: string;
  /** The energy that each circuit of the home has used. If it isn't given, the figures in the store count. */
  circuits?: readonly SpaceUpdate[] | null;
}

/**
 * Built once for the module, so the titles below need just the last part of their key.
 */
const translate = buildTranslate('screens.QuantifiedHome.Drive');
const color = PaletteTavelin.blue250;

/** What a charger gave the vehicle in a period, and where that came from. */
export function Drive({
  period,
  dataUpdated,
  dataChartsUpdated,
  spaceId,
  circuits,
  ...page
}: DriveProps) {
  // The given circuit comes first, then the home's first charger, then an empty string, so the
  // selectors below have a string to work with even in a home without a charger.
  const circuitId = useAppSelector(
    (state) => spaceId ?? firstWexoDriveSpaceIdSelector(state) ?? '',
  );
  // The owning panel is looked up from the circuit settled above. It is needed when the history
  // opens.
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(circuitId));
  // In a home with several chargers, the circuit's name says which one the statistics are about.
  const name = useAppSelector((state) => {
    // A given circuit means that the caller has already chosen, so no name is shown. Otherwise it
    // takes at least two available chargers: a count of 1 or a missing list gives no name.
    const isOneOfSeveral = !spaceId && (availableWexoDrivesSelector(state)?.length ?? 0) > 1;
    // Returning the name instead of the whole circuit keeps other changes to that circuit from
    // redrawing the page through this selector.
    return isOneOfSeveral ? selectedCircuitSelector(circuitId)(state).name : undefined;
  });
  const storedCircuits = useAppSelector(allPanelSpacesMeasurementsByCategorySelector);
  // An empty list still counts as given; just null or undefined falls back to the store. When
  // there is nothing to compare, the result is falsy and the fifth section is left out with its
  // title.
  const share = energyUsageComparisonCard(circuitId, period, circuits ?? storedCircuits);
  // The statistics are narrowed to the period once, and the miles, gallons, origins and charging
  // modes below are all worked out from this one result, so they can't disagree about the period.
  const stats = getCurrentDriveStats(dataUpdated?.wexoDrive, period);

  const openHistory = () => {
    // The route is read at the moment of the press, because this component can stand in the
    // circuit's dashboard as well as on the drive screen. The history is told which of the two it
    // was opened from.
    const isInDashboard = NavigationService.getActiveRoute()?.name === Routes.CIRCUIT_DASHBOARD;
    const from = isInDashboard ? Routes.CIRCUIT_DASHBOARD : Routes.DRIVE;
    goToDiveDeeper(from, DiveDeeperVariants.DRIVE, panelId, circuitId, true);
  };

  return (
    <StatisticsPage {...page}>
      {!!name && <Text style={styles.name}>{name}</Text>}
      <SectionTitle isFirst>{translate('titleOne')}</SectionTitle>
      <CardData
        animated
        value={Math.abs(getMilesAdded(stats, period))}
        unit={MeasurementUnitSign.MILE}
        valueStyle={[shared.cardValueStyle, { color }]}
        unitStyle={[shared.cardUnitStyle, { color }]}
      />

      <SectionTitle>{translate('titleTwo')}</SectionTitle>
      <CardData
        value={addCommaAndRoundStatic(getGallonsAvoided(stats, period))}
        valueStyle={styles.gallons}
        iconKey={CustomIconKey.GAS}
        subtitle={translate('cardTwoSubtitle')}
        subtitleStyle={TextStyles.paragraphSmall}
      />

      <SectionTitle>{translate('titleThree')}</SectionTitle>
      <CardBars bars={getMileOrigins(stats, period)} />

      <SectionTitle>{translate('titleFour')}</SectionTitle>
      <FlowCard containerStyle={styles.modes} testID="how-you-charged">
        {getHowYouChargeStats(stats, period).map(({ key, name, percent }) => (
          <SpaceStatusButton key={key} onlyPct name={name} percent={percent} pctColor={color} />
        ))}
      </FlowCard>

      {share && (
        <>
          <SectionTitle>{translate('titleFive')}</SectionTitle>
          <AnimatedCardData
            measure={{ number: share.percentage, unit: MeasurementUnitSign.PERCENT }}
            customMeasure={{ color }}
            subtitle={share.message}
          />
        </>
      )}

      <SectionTitle>{translate('titleSix')}</SectionTitle>
      <HistoryCard onPress={openHistory}>
        <ChartTotal
          value={dataChartsUpdated?.aggregationData[period]?.value ?? 0}
          unit={MeasurementUnitSign.KILO_WATT_HOUR}
          color={color}
        />
        <BarChartSimple
          data={dataChartsUpdated?.graphData[period] ?? []}
          colors={ChartPalette.DRIVE}
          variant={ChartTimePeriodMap[period]}
          options={chartOnCard}
          style={shared.graphs}
        />
      </HistoryCard>
    </StatisticsPage>
  );
}

const styles = StyleSheet.create({
  name: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  gallons: { fontSize: 40 },
  modes: { rowGap: 10 },
});
