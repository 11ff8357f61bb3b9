/*
 * Draws the home's page: the energy used, where it came from, the uses it went to, and the
 * period's chart. `Home` looks up its totals by keys built from the period and derives the
 * comparison and self-sufficiency from them before drawing. The equipment and two feature flags
 * decide which sections appear. `Uses` gets the period and the raw total, and combines them with
 * the circuits' measurements from the store.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { getBarsUsage, getOriginBars } from '@/legacy/components/cards/bars/home';
import { CardBars } from '@/legacy/components/cards/CardBars';
import { CardData } from '@/legacy/components/cards/CardData';
import { ChartTotal, chartOnCard, HistoryCard } from '@/legacy/components/cards/HistoryCard';
import { OrderedSpacesCard, TypeOfMeasurement } from '@/legacy/components/cards/OrderedSpacesCard';
import { ChartTimePeriodMap } from '@/legacy/components/cards/periods';
import { SectionTitle, StatisticsPage } from '@/legacy/components/cards/StatisticsPage';
import { styles } from '@/legacy/components/cards/styles';
import { BarChartSimple, ChartPalette, parseMeasurementToGraphs } from '@/legacy/components/charts';
import { PaletteTavelin } from '@/legacy/components/theme';
import { DiveDeeperVariants, goToDiveDeeper } from '@/legacy/navigation/historyNavigation';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import type { TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  allPanelSpacesMeasurementsByCategorySelector,
  buildingHasSolarStorageSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { EnergyUsedCard } from '../energy-used/EnergyUsedCard';
import {
  comparisonOf,
  partOf,
  type QuantifiedHomeTabProps,
  sizeOf,
  unitOf,
  useTotals,
} from './figures';
import { SelfSufficientGauge } from './SelfSufficientGauge';

/**
 * The extra flag is only handed on to `EnergyUsedCard`, so it has no effect when the plain card is
 * drawn.
 */
interface HomeProps extends QuantifiedHomeTabProps<'buildingConnection'> {
  hasSpaceDataDownloaded: boolean;
}

const translate = buildTranslate('screens.QuantifiedHome.Home');

/** What the home used, where that came from and what it was used for. */
export function Home({
  period,
  totals,
  dataChartsUpdated,
  hasSpaceDataDownloaded,
  ...page
}: HomeProps) {
  // Null on the first draw, so the totals below are undefined then, and each figure has to cope
  // with that.
  const home = useTotals(totals);
  const { hasSolar, hasStorage } = useAppSelector(buildingHasSolarStorageSelector);
  const { DOLLARS_IN_THE_APP_ENABLED: hasDollars, ENERGY_SOURCES_ENABLED: hasSources } =
    useLaunchDarklyFlags([LDFlags.DOLLARS_IN_THE_APP_ENABLED, LDFlags.ENERGY_SOURCES_ENABLED]);

  const total = home?.[`${period}Total`];
  // `used` is for display and falls back to 0; `total` is kept beside it because the unit, the
  // comparison and the uses need the measurement itself or its raw value.
  const used = sizeOf(total);
  const comparison = comparisonOf(period, total, home?.[`${period}Comparative`]);
  // `partOf` is used here instead of `sizeOf` so that the bars can tell an unknown part
  // (undefined) from a source that has no total at all (0).
  const solar = partOf(home?.[`${period}Solar`]);
  const battery = partOf(home?.[`${period}Battery`]);
  const grid = partOf(home?.[`${period}Grid`]);
  // Solar 6 and battery 3 out of a total of 12 give 75. An unknown part counts as 0 here, and a
  // total that is missing or zero gives 0 instead of a division by zero.
  const selfSufficiency = total?.value ? (((solar ?? 0) + (battery ?? 0)) / total.value) * 100 : 0;

  // Either flag brings in `EnergyUsedCard`, but only dollars removes the list of spaces further
  // down, so with energy sources alone both are shown. The origin bars and the gauge need solar; a
  // battery without it doesn't bring them in.
  return (
    <StatisticsPage {...page} testID="quantified-home-home-stats">
      {hasDollars || hasSources ? (
        <EnergyUsedCard
          animated
          energyValue={total}
          dollarValue={home?.[`${period}DOLLARS`]}
          hasSolar={hasSolar}
          hasStorage={hasStorage}
          cardValueStyle={styles.energyUsedCardValueStyle}
          cardUnitStyle={styles.energyUsedCardUnitStyle}
          subtitle={comparison}
          hasSpaceDataDownloaded={hasSpaceDataDownloaded}
        />
      ) : (
        <>
          <SectionTitle isFirst>{translate('titleOne')}</SectionTitle>
          <CardData
            animated
            value={used}
            unit={unitOf(total)}
            valueStyle={styles.cardValueStyle}
            unitStyle={styles.cardUnitStyle}
            subtitle={comparison}
          />
        </>
      )}

      {hasSolar && (
        <>
          <SectionTitle>{translate('titleTwo')}</SectionTitle>
          <CardBars bars={getOriginBars(solar, battery, grid)} />
          <SectionTitle>{translate('titleThree')}</SectionTitle>
          <View style={styles.energyContainer}>
            <SelfSufficientGauge percentage={selfSufficiency} />
          </View>
        </>
      )}

      <SectionTitle>{translate('titleFour')}</SectionTitle>
      <Uses period={period} total={total?.value} />

      {!hasDollars && (
        <>
          <SectionTitle>{translate('titleFive')}</SectionTitle>
          <OrderedSpacesCard
            hasTitle={false}
            hasArrowLink={false}
            typeOfMeasurement={TypeOfMeasurement.ENERGY}
          />
        </>
      )}

      <SectionTitle>{translate('titleSix')}</SectionTitle>
      <HistoryCard onPress={() => goToDiveDeeper(Routes.HOME, DiveDeeperVariants.HOME)}>
        <ChartTotal value={used} unit={unitOf(total)} color={PaletteTavelin.blue700} />
        <BarChartSimple
          data={parseMeasurementToGraphs(dataChartsUpdated?.[period]?.measurements)}
          colors={ChartPalette.HOME}
          variant={ChartTimePeriodMap[period]}
          options={chartOnCard}
          style={styles.graphs}
        />
      </HistoryCard>
    </StatisticsPage>
  );
}

/**
 * The total is passed on as it was recorded, possibly null or undefined, and not as the 0 that the
 * card shows. `useGoToCircuits` is a hook, so its call among the props must stay unconditional.
 */
function Uses({ period, total }: { period: TimePeriods; total?: number | null }) {
  const circuits = useAppSelector(allPanelSpacesMeasurementsByCategorySelector);
  return (
    <CardBars
      separator
      bars={getBarsUsage(period, circuits, total)}
      subtitle={translate('energyAdvice')}
      textButton={translate('buttonCircuits')}
      onPressButton={useGoToCircuits()}
    />
  );
}

/** Opens the list of circuits: in this stack if it has that screen, or else in the circuits' tab. */
function useGoToCircuits() {
  const navigation = useNavigation();
  return () => {
    // Looked up on each press, so the answer fits the navigator's state at that moment.
    // `routeNames` lists the screens the navigator defines, visited or not. Without a state the
    // check is undefined, and the press goes to the circuits' tab.
    const isInThisStack = navigation.getState()?.routeNames.includes(Routes.CIRCUITS);
    if (isInThisStack) NavigationService.navigate(Routes.CIRCUITS);
    else NavigationService.navigate(Routes.CIRCUITS_STACK, { screen: Routes.CIRCUITS });
  };
}
