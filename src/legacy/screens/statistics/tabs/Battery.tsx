/*
 * Draws the battery's page: banners, the details card, the backup times, the day's charge level,
 * and what was discharged and charged in the chosen period. `Battery` hands the figures from its
 * props to the sections that need them, while those sections read capacity, lost storage
 * communication and calibration from the store themselves. The day's level comes from `historic`
 * and is the same for each period; the totals and series at the bottom are looked up by keys built
 * from the period.
 */
import { DateTime } from 'luxon';
import { StyleSheet, View } from 'react-native';
import type { QuantifiedChartsData } from '@/legacy/api/quantifiedDocuments';
import { BatteryBackup } from '@/legacy/components/cards/BatteryBackup';
import { BatteryDetailsCard } from '@/legacy/components/cards/BatteryDetailsCard';
import { chartOnCard, HistoryCard } from '@/legacy/components/cards/HistoryCard';
import { ChartTimePeriodMap, getPeriodTitle } from '@/legacy/components/cards/periods';
import { SectionTitle, StatisticsPage } from '@/legacy/components/cards/StatisticsPage';
import { styles as shared } from '@/legacy/components/cards/styles';
import {
  BarChartSimple,
  BarChartVariants,
  ChartPalette,
  parseMeasurementToGraphs,
} from '@/legacy/components/charts';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { DiveDeeperVariants, goToDiveDeeper } from '@/legacy/navigation/historyNavigation';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import {
  areStorageCommsLostSelector,
  batteryCapacitySelector,
  isBatteryCalibratingSelector,
  remainingTotalBatteryTimeSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { PeriodOfTabs } from '../PeriodOfTabs';
import { BatteryBanners } from './BatteryBanners';
import { type QuantifiedHomeTabProps, sizeOf, type TabFigures, unitOf, useTotals } from './figures';
import { TwoTotals } from './TwoTotals';

/**
 * This can be undefined while the charts haven't arrived, which is why `LevelOfTheDay` strips that
 * case before it takes the type of `historic`.
 */
type Charts = QuantifiedChartsData['battery'];

const translate = buildTranslate('screens.QuantifiedHome.Battery');

/** The battery's charge now and through the day, and what went in and out in the period. */
export function Battery({
  period,
  totals,
  dataChartsUpdated,
  ...page
}: QuantifiedHomeTabProps<'battery'>) {
  // The period selector stands below the day's level because only what follows it depends on the
  // period. For `today`, the title is made from `todayIn`, and the last section reads `todayIn`
  // and `todayOut`.
  return (
    <StatisticsPage {...page} testID="quantified-home-battery-stats">
      <BatteryBanners />

      <SectionTitle isFirst>{translate('titleOne')}</SectionTitle>
      <BatteryDetailsCard />

      <SectionTitle>{translate('titleTwo')}</SectionTitle>
      <Backup />

      <SectionTitle>{translate('titleThree')}</SectionTitle>
      <LevelOfTheDay history={dataChartsUpdated?.historic} />

      <View style={styles.selector}>
        <PeriodOfTabs />
      </View>
      <Text
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        style={[shared.date, shared.batteryComparisonText]}
      >
        {getPeriodTitle(period, dataChartsUpdated?.[`${period}In`])}
      </Text>

      <SectionTitle isFirst>{translate('titleFour')}</SectionTitle>
      <UseOverTime {...{ period, totals, dataChartsUpdated }} />
    </StatisticsPage>
  );
}

function Backup() {
  const times = useAppSelector(remainingTotalBatteryTimeSelector);
  return (
    <BatteryBackup
      isCardTouchable
      isButtonInsideCard
      highPriorityTime={times.totalTimeRemaining}
      lowPriorityTime={times.lowPriorityTimeRemaining}
    />
  );
}

/**
 * Kept outside the component so that the chart gets the same object on each render. The y-axis
 * options of `chartOnCard` are spread first, so that `adjustTop` is added to them instead of
 * replacing them.
 */
const levelOptions = {
  unit: undefined,
  yAxisOptions: { ...chartOnCard.yAxisOptions, adjustTop: true },
};

/**
 * Shows the charge as a percentage of the capacity, so the measurements and the capacity must be
 * in the same unit.
 */
function LevelOfTheDay({ history }: { history: NonNullable<Charts>['historic'] }) {
  const capacity = useAppSelector(batteryCapacitySelector());
  const isLost = useAppSelector(areStorageCommsLostSelector);
  const isCalibrating = useAppSelector(isBatteryCalibratingSelector());
  // With a capacity of 13.5, a measurement of 6.75 becomes 50. A capacity that is missing or zero
  // gives an empty chart, since dividing by it would give no usable height.
  const levels = capacity
    ? parseMeasurementToGraphs(history?.measurements).map(({ x, y }) => ({
        x,
        y: Math.round((y / capacity) * 100),
      }))
    : [];
  // The title names the day of the last data, so that older levels aren't shown under today's
  // date; today is used only if there is no such time. The fixed locale keeps the month's name in
  // English on any device.
  const day = history?.lastDataTime ? DateTime.fromISO(history.lastDataTime) : DateTime.now();
  // The skeleton covers the chart in both states, but lost communication decides the text if the
  // battery is calibrating as well.
  return (
    <View style={[shared.dayBatteryContainer, styles.level]} testID="battery-level-card">
      <BarChartSimple
        interactable
        data={levels}
        XTitle={day.toFormat('MMMM d', { locale: 'en-US' })}
        colors={ChartPalette.BATTERY}
        variant={BarChartVariants.DAY_BATTERY}
        options={levelOptions}
        displaySkeleton={isLost || isCalibrating}
        skeletonText={translate(isLost ? 'noStorageCommsSkeleton' : 'calibratingSkeleton')}
        style={shared.batteryGraphs}
      />
    </View>
  );
}

function UseOverTime({ period, totals, dataChartsUpdated: charts }: TabFigures<'battery'>) {
  const battery = useTotals(totals);
  const isLost = useAppSelector(areStorageCommsLostSelector);
  // While communication is lost, both sides show a gray 0, even if the store still holds totals.
  // Otherwise the sign is dropped, so -4.2 is shown as 4.2 and the caption alone tells the
  // direction.
  const totalOf = (way: 'In' | 'Out', color: string) =>
    isLost
      ? { value: 0, color: PaletteTavelin.gray100 }
      : { value: sizeOf(battery?.[`${period}${way}`]), color };
  // Discharged comes first in both the totals and the chart, so the two orders must change
  // together. The unit of the charged total labels both sides.
  return (
    <HistoryCard
      disabled={isLost}
      onPress={() => goToDiveDeeper(Routes.BATTERY, DiveDeeperVariants.BATTERY)}
      style={shared.overtimeContainer}
    >
      <TwoTotals
        left={{ ...totalOf('Out', PaletteTavelin.blue800), caption: translate('discharged') }}
        right={{ ...totalOf('In', PaletteTavelin.white100), caption: translate('charged') }}
        unit={unitOf(battery?.[`${period}In`])}
      />
      <BarChartSimple
        double
        data={parseMeasurementToGraphs(charts?.[`${period}Out`]?.measurements)}
        doubleData={parseMeasurementToGraphs(charts?.[`${period}In`]?.measurements)}
        colors={ChartPalette.DOUBLE_BATTERY}
        variant={ChartTimePeriodMap[period]}
        options={chartOnCard}
        displaySkeleton={isLost}
        skeletonText={translate('noStorageCommsSkeleton')}
        style={[shared.graphs, shared.doubleGraphs]}
      />
    </HistoryCard>
  );
}

const styles = StyleSheet.create({
  selector: { marginTop: 40 },
  level: { paddingHorizontal: 20 },
});
