/*
 * Draws the solar page: the energy produced with its comparison, the carbon avoided, where the
 * energy went, and the period's chart. Most figures are read from one set of totals by keys built
 * from the period, while the chart's series come straight from the props. The total of the period
 * feeds both the card at the top and the figure above the chart.
 */
import { addCommaAndRoundStatic } from '@/core/utilities';
import {
  type CarbonAvoided,
  getCarbonAvoided,
  getOriginBars,
} from '@/legacy/components/cards/bars/solar';
import { CardBars } from '@/legacy/components/cards/CardBars';
import { CardData } from '@/legacy/components/cards/CardData';
import { ChartTotal, chartOnCard, HistoryCard } from '@/legacy/components/cards/HistoryCard';
import { ChartTimePeriodMap } from '@/legacy/components/cards/periods';
import { SectionTitle, StatisticsPage } from '@/legacy/components/cards/StatisticsPage';
import { styles } from '@/legacy/components/cards/styles';
import { BarChartSimple, ChartPalette, parseMeasurementToGraphs } from '@/legacy/components/charts';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { DiveDeeperVariants, goToDiveDeeper } from '@/legacy/navigation/historyNavigation';
import { Routes } from '@/shell/routes';
import { buildTranslate } from '@/texts/legacy';
import {
  comparisonOf,
  partOf,
  type QuantifiedHomeTabProps,
  sizeOf,
  unitOf,
  useTotals,
} from './figures';

const translate = buildTranslate('screens.QuantifiedHome.Solar');
/**
 * The styles use this name in shorthand, as `{ color }`, so renaming it would also change the
 * style property.
 */
const color = PaletteTavelin.yellow100;

/** What the home's solar panels produced, and where that energy went. */
export function Solar({
  period,
  totals,
  dataChartsUpdated,
  ...page
}: QuantifiedHomeTabProps<'solar'>) {
  // Null on the first draw. The figures show 0 until the totals follow, and the section on carbon
  // waits for them, since its values are worked out from the whole set.
  const solar = useTotals(totals);
  const total = solar?.[`${period}Total`];

  // The three destinations go through `partOf`, so a missing one counts as 0 while one without a
  // value stays unknown. The order of home, battery and grid is the order of the arguments of
  // `getOriginBars`.
  return (
    <StatisticsPage {...page} testID="quantified-home-solar-stats">
      <SectionTitle isFirst>{translate('titleOne')}</SectionTitle>
      <CardData
        animated
        value={sizeOf(total)}
        unit={unitOf(total)}
        valueStyle={[styles.cardValueStyle, { color }]}
        unitStyle={[styles.cardUnitStyle, { color }]}
        subtitle={comparisonOf(period, total, solar?.[`${period}Comparative`])}
      />

      {solar && <Carbon {...getCarbonAvoided(solar)[period]} />}

      <SectionTitle>{translate('titleTwo')}</SectionTitle>
      <CardBars
        bars={getOriginBars(
          partOf(solar?.[`${period}Home`]),
          partOf(solar?.[`${period}Battery`]),
          partOf(solar?.[`${period}Grid`]),
        )}
      />

      <SectionTitle>{translate('titleThree')}</SectionTitle>
      <HistoryCard onPress={() => goToDiveDeeper(Routes.SOLAR, DiveDeeperVariants.SOLAR)}>
        <ChartTotal value={sizeOf(total)} unit={unitOf(total)} color={color} />
        <BarChartSimple
          data={parseMeasurementToGraphs(dataChartsUpdated?.[period]?.measurements)}
          colors={ChartPalette.SOLAR}
          variant={ChartTimePeriodMap[period]}
          options={chartOnCard}
          style={styles.graphs}
        />
      </HistoryCard>
    </StatisticsPage>
  );
}

/**
 * A number is rounded and given commas here, while a value of another type is shown as it is. The
 * header comes with the data, so it can differ by period.
 */
const Carbon = ({ header, value, icon, text }: CarbonAvoided) => (
  <>
    <SectionTitle>{header}</SectionTitle>
    <CardData
      value={typeof value === 'number' ? addCommaAndRoundStatic(value) : value}
      valueStyle={{ fontSize: 40 }}
      iconKey={icon}
      subtitle={text}
      subtitleStyle={TextStyles.labelLarge}
    />
  </>
);
