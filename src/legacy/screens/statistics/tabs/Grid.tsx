/*
 * Draws the grid's page: the energy taken with its comparison, the share of taken and sent, the
 * period's chart, and the fuel mix. The totals pass through `useTotals` and then `sizeOf`, while
 * the chart's series go straight from the props to the chart. Whether the building has solar
 * decides if energy sent to the grid gets figures of its own.
 */
import { getOriginBars } from '@/legacy/components/cards/bars/grid';
import { CardBars } from '@/legacy/components/cards/CardBars';
import { CardData } from '@/legacy/components/cards/CardData';
import { ChartTotal, chartOnCard, HistoryCard } from '@/legacy/components/cards/HistoryCard';
import { ChartTimePeriodMap } from '@/legacy/components/cards/periods';
import { SectionTitle, StatisticsPage } from '@/legacy/components/cards/StatisticsPage';
import { styles } from '@/legacy/components/cards/styles';
import { BarChartSimple, ChartPalette, parseMeasurementToGraphs } from '@/legacy/components/charts';
import { PaletteTavelin } from '@/legacy/components/theme';
import { DiveDeeperVariants, goToDiveDeeper } from '@/legacy/navigation/historyNavigation';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { buildingHasSolarSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { FuelMix } from './FuelMix';
import { comparisonOf, type QuantifiedHomeTabProps, sizeOf, unitOf, useTotals } from './figures';
import { TwoTotals } from './TwoTotals';

const translate = buildTranslate('screens.QuantifiedHome.Grid');
/**
 * Each direction keeps one colour in the figures; the chart's bars take theirs from
 * `ChartPalette.DOUBLE_GRID`.
 */
const { purple100: takenColor, white100: sentColor } = PaletteTavelin;

/** What the home took from the grid and sent to it, and what the grid made its energy from. */
export function Grid({
  period,
  totals,
  dataChartsUpdated,
  ...page
}: QuantifiedHomeTabProps<'grid'>) {
  // This is null on the first draw, so the figures below start at 0 and then count up to the
  // totals.
  const grid = useTotals(totals);
  const hasSolar = useAppSelector(buildingHasSolarSelector);
  // Both are sizes without a sign, so the captions and colours have to tell the direction. A
  // missing total gives 0.
  const taken = sizeOf(grid?.[`${period}In`]);
  const sent = sizeOf(grid?.[`${period}Out`]);
  // This one unit labels the energy taken, the energy sent and the difference between them.
  const unit = unitOf(grid?.[`${period}In`]);

  // Without solar, one net figure replaces the two totals: 4 taken and 1 sent shows 3 in the
  // colour of taken energy, and the colour changes only if more was sent. The chart has both
  // series in either case, with `In` first to match the left total.
  return (
    <StatisticsPage {...page} testID="quantified-home-grid-stats">
      <SectionTitle isFirst>{translate('titleOne')}</SectionTitle>
      <CardData
        animated
        value={taken}
        unit={unit}
        valueStyle={[styles.cardValueStyle, { color: takenColor }]}
        unitStyle={[styles.cardUnitStyle, { color: takenColor }]}
        subtitle={comparisonOf(
          period,
          grid?.[`${period}In`],
          grid?.[`${period}ComparativeConsuming`],
        )}
      />

      {hasSolar && (
        <>
          <SectionTitle>{translate('titleTwo')}</SectionTitle>
          <CardBars bars={getOriginBars(taken, sent)} />
        </>
      )}

      <SectionTitle>{translate('titleThree')}</SectionTitle>
      <HistoryCard onPress={() => goToDiveDeeper(Routes.GRID, DiveDeeperVariants.GRID)}>
        {hasSolar ? (
          <TwoTotals
            left={{ value: taken, color: takenColor, caption: translate('fromTheGrid') }}
            right={{ value: sent, color: sentColor, caption: translate('toTheGrid') }}
            unit={unit}
          />
        ) : (
          <ChartTotal
            animated={false}
            value={Math.abs(taken - sent)}
            unit={unit}
            color={taken < sent ? sentColor : takenColor}
          />
        )}
        <BarChartSimple
          double
          data={parseMeasurementToGraphs(dataChartsUpdated?.[`${period}In`]?.measurements)}
          doubleData={parseMeasurementToGraphs(dataChartsUpdated?.[`${period}Out`]?.measurements)}
          colors={ChartPalette.DOUBLE_GRID}
          variant={ChartTimePeriodMap[period]}
          options={chartOnCard}
          style={[styles.graphs, styles.doubleGraphs]}
        />
      </HistoryCard>

      <FuelMix period={period} />
    </StatisticsPage>
  );
}
