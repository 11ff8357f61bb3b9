/*
 * Lists the circuits of the home, by energy or by cost. circuitsContentOptions offers one
 * component without props for each view, so a card can pick its list by key. Both use
 * EnergyOrderedSpacesCard, which chooses the store selector and makes an EnergyOrderSpace of each
 * circuit. That row works out the figure, the subtitle and whether it can be pressed. The order of
 * the circuits is the selector's and isn't changed here.
 */
import { StyleSheet, View } from 'react-native';
import { isNotEmpty } from '@/core/utilities';
import { FlowCard } from '@/legacy/components/cards/FlowCard';
import { TypeOfMeasurement } from '@/legacy/components/cards/OrderedSpacesCard';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { navigateToCircuit } from '@/legacy/navigation/circuitNavigation';
import { openDollarsInAppFAQs } from '@/legacy/navigation/openDollarsInAppFAQs';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { MeasurementUnitSign } from '@/store/measurements';
import {
  allPanelOrderedCircuitsDollarsSelector,
  allPanelOrderedCircuitsEnergySelector,
  availableWexoDrivesSpaceIdSelector,
  buildingHasSolarStorageSelector,
  type OrderedSpace,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import {
  DOLLAR_DECIMAL_PLACES,
  DOLLAR_MAX_VALUE,
  EnergyUsedViewType,
  hasFlatRateSelector,
  planPeriodsSelector,
  spaceSavingsForCostBreakdown,
  translate,
} from './costs';
import { EnergySpaceStatusButton } from './EnergySpaceStatusButton';
import { NoteWithLink } from './NoteWithLink';

const EnergyUsedByKilowatt = () => (
  <EnergyOrderedSpacesCard typeOfMeasurement={TypeOfMeasurement.ENERGY} />
);

const EnergyUsedByDollar = () => (
  <View style={styles.withNote}>
    <EnergyOrderedSpacesCard typeOfMeasurement={TypeOfMeasurement.DOLLARS} />
    <NoteWithLink
      note={translate('questions')}
      link={translate('wexoFaqs')}
      onPress={openDollarsInAppFAQs}
    />
  </View>
);

/**
 * Needs an entry for each EnergyUsedViewType, because the view indexes it without a fallback.
 */
export const circuitsContentOptions = {
  [EnergyUsedViewType.KILOWATT]: EnergyUsedByKilowatt,
  [EnergyUsedViewType.DOLLAR]: EnergyUsedByDollar,
};

/** The circuits that used or cost the most in the period. */
function EnergyOrderedSpacesCard({
  typeOfMeasurement,
}: {
  /**
   * Power is excluded because the code below knows two cases: whatever isn't dollars is listed as
   * energy.
   */
  typeOfMeasurement: Exclude<TypeOfMeasurement, 'POWER'>;
}) {
  const isCost = typeOfMeasurement === TypeOfMeasurement.DOLLARS;
  // The filter stays outside the selector because it makes a new array each time; inside, each
  // store update would look like a change and redraw the list. It runs before the length is
  // tested, so a list of nothing but empty entries shows the text for no circuits.
  const circuits = useAppSelector(
    isCost ? allPanelOrderedCircuitsDollarsSelector : allPanelOrderedCircuitsEnergySelector,
  ).filter(isNotEmpty);
  return (
    <FlowCard
      title={i18n.t(`screens.utilityRatePlan.${isCost ? 'dollarCardTitle' : 'energyCardTitle'}`)}
      marginBottomTitle={4}
      containerStyle={styles.card}
      testID="ordered-spaces-flow-card"
    >
      {!circuits.length && (
        <Text style={styles.empty}>{i18n.t('screens.Flow.noOrderedSpaces')}</Text>
      )}
      {circuits.map((space) => (
        <EnergyOrderSpace key={space.spaceId} space={space} isDollarTypeMeasurement={isCost} />
      ))}
    </FlowCard>
  );
}

interface EnergyOrderSpaceProps {
  space: OrderedSpace;
  isDollarTypeMeasurement: boolean;
}

function EnergyOrderSpace({ space, isDollarTypeMeasurement }: EnergyOrderSpaceProps) {
  const { spaceId, hasWexoDrive, costMeasurement } = space;
  const dispatch = useAppDispatch();
  const { hasSolar, hasStorage } = useAppSelector(buildingHasSolarStorageSelector);
  const hasFlatRate = useAppSelector(hasFlatRateSelector);
  const planPeriods = useAppSelector(planPeriodsSelector);
  // Concerns only circuits with a drive. One with id "a" is disabled and dimmed when the available
  // ids are just "b", and also while there is no list of ids at all, since `?.` then gives
  // undefined.
  const isChargerMissing = useAppSelector(
    (state) => hasWexoDrive && !availableWexoDrivesSpaceIdSelector(state)?.includes(spaceId),
  );

  const share = i18n.t('common.percent', { percent: space.percent });
  const cost = costMeasurement?.value ?? 0;
  // Below 100 dollars the two decimals are forced, so 5 is shown as 5.00; from 100 on they aren't.
  // At a flat rate no hour is cheaper, so the subtitle gives the circuit's share instead of
  // savings. Without a cost breakdown the savings text is undefined and the subtitle stays empty.
  const figures = isDollarTypeMeasurement
    ? {
        value: cost,
        unit: MeasurementUnitSign.USD,
        valueColor: PaletteTavelin.mint400,
        decimalPlaces: DOLLAR_DECIMAL_PLACES,
        forceDecimalPlaces: cost < DOLLAR_MAX_VALUE,
        subtitle: hasFlatRate
          ? share
          : spaceSavingsForCostBreakdown(costMeasurement?.costBreakdown, planPeriods),
      }
    : { value: space.power, unit: space.unit, valueColor: PaletteTavelin.blue700, subtitle: share };

  // The sources are passed for costs as well, but the row ignores them when the unit is dollars.
  return (
    <EnergySpaceStatusButton
      {...figures}
      name={space.name}
      percentConsumption={space.percentConsumptionBreakdown}
      hideSolar={!hasSolar}
      hideBattery={!hasStorage}
      disabled={isChargerMissing}
      onPress={() => navigateToCircuit(dispatch, spaceId, { checkCharger: hasWexoDrive })}
      style={isChargerMissing && styles.dimmed}
      testID={`energy-space-status-button-${spaceId}`}
    />
  );
}

const styles = StyleSheet.create({
  // It lies inside another card, which has the padding.
  card: { padding: 0, rowGap: 10 },
  withNote: { rowGap: 20 },
  empty: {
    ...TextStyles.paragraph,
    paddingVertical: 24,
    color: PaletteTavelin.gray600,
    textAlign: 'center',
  },
  dimmed: { opacity: 0.4 },
});
