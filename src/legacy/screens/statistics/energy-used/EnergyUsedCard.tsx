/*
 * Builds a card with an optional switch between energy and cost, the total for the period and the
 * list of circuits. useView works out the view from a feature flag, the rate plan and the choice
 * in the store. That one value picks both the total and the circuit list, so the two can't
 * disagree. The totals arrive as props, while the circuit lists read the store themselves. Until
 * hasSpaceDataDownloaded is set, a placeholder stands in for the list.
 */
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { convertTodayTimePeriodToDay } from '@/legacy/api/timeWindows';
import { FlowCard } from '@/legacy/components/cards/FlowCard';
import { SubtitleLines } from '@/legacy/components/cards/SubtitleLines';
import { MARGIN } from '@/legacy/components/cards/styles';
import { ValueUnit } from '@/legacy/components/cards/ValueUnit';
import { SelectorBar } from '@/legacy/components/SelectorBar';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setEnergyUsedViewQuantifiedHome } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { type Measurement, MeasurementUnitSign } from '@/store/measurements';
import { configSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { ConsumptionBreakDown, ConsumptionBreakDownVariant } from './ConsumptionBreakDown';
import { circuitsContentOptions } from './circuitLists';
import {
  DOLLAR_DECIMAL_PLACES,
  DOLLAR_MAX_VALUE,
  EnergyUsedViewType,
  getEnergyViewOptions,
  getHighlightTextOptions,
  getSourcePercents,
  hasFlatRateSelector,
  homeDollarSubtitle,
  planPeriodsSelector,
  translate,
} from './costs';
import { NoteWithLink } from './NoteWithLink';

interface EnergyProps {
  /**
   * Without a numeric value the figure is left out and not shown as zero; the subtitle is still
   * passed on.
   */
  energyValue?: Measurement | null;
  hasSolar?: boolean;
  hasStorage?: boolean;
  /**
   * This and cardUnitStyle reach the energy figure only; the cost has fixed styles.
   */
  cardValueStyle?: StyleProp<TextStyle>;
  cardUnitStyle?: StyleProp<TextStyle>;
  subtitle?: ReactNode;
  animated?: boolean;
}

interface EnergyUsedCardProps extends EnergyProps {
  /**
   * Unlike a missing energy value, a missing cost is shown as 0.
   */
  dollarValue?: Measurement | null;
  hasSpaceDataDownloaded?: boolean;
}

const { DOLLAR, KILOWATT } = EnergyUsedViewType;
/**
 * Shared by the view switch, when there is no plan yet, and by the link above the cost.
 */
const openRatePlan = navigateTo(Routes.UTILITY_RATE_PLAN_SCREEN);

/** What the home used in the period, as energy or as cost, with the circuits behind it. */
export function EnergyUsedCard({
  dollarValue,
  hasSpaceDataDownloaded,
  ...energy
}: EnergyUsedCardProps) {
  const { width } = useWindowDimensions();
  const { hasDollars, view, chooseView } = useView();
  // The capital letter matters: JSX would take a lower-case name for a built-in element. Each view
  // has its own component, so switching views mounts a new list.
  const Circuits = circuitsContentOptions[view];
  return (
    <FlowCard containerStyle={styles.card} testID="energy-data-flow-card">
      {hasDollars && (
        <SelectorBar
          animated
          contents={getEnergyViewOptions()}
          highlightContents={getHighlightTextOptions(hasDollars)}
          selected={view}
          setSelected={chooseView}
          initialWidth={width - 4 * MARGIN}
          customStyles={styles.selector}
        />
      )}
      {view === DOLLAR ? (
        <Cost total={dollarValue} animated={energy.animated} />
      ) : (
        <Energy {...energy} />
      )}
      {hasSpaceDataDownloaded ? (
        <Circuits />
      ) : (
        <View style={styles.comingCircuits}>
          <LoadingIndicator size={48} testID="loading-indicator" />
        </View>
      )}
    </FlowCard>
  );
}

/**
 * Costs need a rate plan. Without one, choosing costs opens the plan's screen, and the card shows the
 * energy until there is a plan.
 */
function useView() {
  const dispatch = useAppDispatch();
  const { DOLLARS_IN_THE_APP_ENABLED: hasDollars } = useLaunchDarklyFlags([
    LDFlags.DOLLARS_IN_THE_APP_ENABLED,
  ]);
  // `chosen` is what was last picked, which isn't always what is shown; see the returned view.
  const { energyUsedViewQuantifiedHome: chosen, periodQuantifiedHome: period } =
    useAppSelector(configSelector);
  // Reduced to a boolean, so that changes inside the plan don't redraw the card through this
  // selector.
  const hasPlan = useAppSelector(({ building }) => Boolean(building.buildingUtilityRatePlan));

  // The choice is stored first, even without a plan, so that costs appear by themselves once a
  // plan exists. Only then comes the event, and last the move to the plan's screen.
  const chooseView = (view: EnergyUsedViewType) => {
    dispatch(setEnergyUsedViewQuantifiedHome(view));
    if (view !== DOLLAR) return;
    // `hasPlan` is the value at the time of the press, so the event tells whether the press led to
    // costs or to the plan's screen.
    AnalyticsService.trackEvent(AnalyticsObject.COST_BUTTON, AnalyticsAction.PRESSED, {
      hasBuildingUtilityRateSet: hasPlan,
      timePeriod: convertTodayTimePeriodToDay(period),
    });
    if (!hasPlan) openRatePlan();
  };
  // With the flag on and costs chosen, a home with a plan gets DOLLAR and one without gets
  // KILOWATT, so the selector stays on energy as well. With the flag off the view is KILOWATT,
  // even if the store still holds DOLLAR.
  return { hasDollars, view: hasDollars && hasPlan ? chosen : KILOWATT, chooseView };
}

/**
 * The value is tested by type and not by truth, so a total of 0 is still shown. The sources need
 * data, the flag and at least one of solar and storage; with neither, grid would be the only
 * share.
 */
function Energy({
  energyValue,
  hasSolar,
  hasStorage,
  cardValueStyle,
  cardUnitStyle,
  subtitle,
  animated,
}: EnergyProps) {
  const { ENERGY_SOURCES_ENABLED } = useLaunchDarklyFlags([LDFlags.ENERGY_SOURCES_ENABLED]);
  const sources = energyValue?.percentConsumption;
  return (
    <View style={styles.summary}>
      {typeof energyValue?.value === 'number' && (
        <View style={styles.figure} testID="energy-used">
          <ValueUnit
            animated={animated}
            value={energyValue.value}
            unit={MeasurementUnitSign.KILO_WATT_HOUR}
            suffix={translate('energySuffix')}
            valueStyles={cardValueStyle}
            unitStyles={cardUnitStyle}
          />
        </View>
      )}
      <SubtitleLines lines={subtitle} style={styles.subtitle} />
      {!!sources && ENERGY_SOURCES_ENABLED && (hasSolar || hasStorage) && (
        <ConsumptionBreakDown
          variant={ConsumptionBreakDownVariant.MEDIUM}
          {...getSourcePercents(sources)}
          hideSolar={!hasSolar}
          hideBattery={!hasStorage}
        />
      )}
    </View>
  );
}

function Cost({ total, animated }: { total?: Measurement | null; animated?: boolean }) {
  const hasFlatRate = useAppSelector(hasFlatRateSelector);
  const planPeriods = useAppSelector(planPeriodsSelector);
  // A missing total becomes 0, which is shown with cents like other small amounts.
  const cost = total?.value ?? 0;
  // The limit itself keeps its cents: 100 is shown with two decimals, 100.4 becomes 100 and 123.6
  // becomes 124.
  const hasCents = cost <= DOLLAR_MAX_VALUE;
  // False at a flat rate and undefined without a breakdown; both leave the line out. Savings of
  // zero still make a text, so that line is shown.
  const savings = !hasFlatRate && homeDollarSubtitle(total?.costBreakdown, planPeriods);
  return (
    <View style={styles.summary}>
      <NoteWithLink
        note={i18n.t('screens.utilityRatePlan.simulatorDescription')}
        link={translate('editSimulationInputs')}
        onPress={openRatePlan}
      />
      <View style={styles.figure} testID="energy-cost">
        <ValueUnit
          animated={animated}
          value={hasCents ? cost : Math.round(cost)}
          unit={MeasurementUnitSign.USD}
          decimalPlaces={hasCents ? DOLLAR_DECIMAL_PLACES : 0}
          forceDecimalPlaces={hasCents}
          suffix={translate('dollarSuffix')}
          valueStyles={styles.dollars}
          unitStyles={styles.dollars}
          suffixStyle={styles.dollarSuffix}
        />
      </View>
      {!!savings && (
        <Text style={styles.savings}>
          {savings}
          <Text style={[styles.savings, styles.light]}>{translate('dollarTabSubtitleSecond')}</Text>
        </Text>
      )}
    </View>
  );
}

/** The height of five circuits and their title, so that nothing jumps when they arrive. */
const CIRCUITS_HEIGHT = 448;

/**
 * In `comingCircuits` the bottom padding takes 224 of the 448 points, which leaves the loading
 * indicator the upper half.
 */
const styles = StyleSheet.create({
  card: { minHeight: 124, rowGap: 20 },
  selector: { backgroundColor: PaletteTavelin.black900 },
  summary: { rowGap: 12, marginBottom: 8 },
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  subtitle: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  dollars: { color: PaletteTavelin.mint400, fontSize: 48 },
  dollarSuffix: { color: PaletteTavelin.mint400, fontSize: 32 },
  savings: { ...TextStyles.label, color: PaletteTavelin.white100, lineHeight: 20 },
  light: { fontFamily: FontsTavelin.light },
  comingCircuits: { height: CIRCUITS_HEIGHT, paddingBottom: CIRCUITS_HEIGHT / 2 },
});
