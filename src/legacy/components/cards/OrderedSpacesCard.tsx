/*
 * Lists the circuits that rank highest by power or energy inside a card that links to the full
 * list of circuits. The card reads only whether the first load is done, while the inner list
 * subscribes to the ranking, so new figures redraw the list and not the card around it. Each row
 * gets plain values and is memoised, and rows slide to their new place when the order changes.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';
import { isNotEmpty } from '@/core/utilities';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { navigateToCircuit } from '@/legacy/navigation/circuitNavigation';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  allPanelOrderedCircuitsEnergySelector,
  allPanelOrderedCircuitsPowerSelector,
  availableWexoDrivesSpaceIdSelector,
  finishedFirstDataLoadSelector,
  type OrderedSpace,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { FlowCard } from './FlowCard';
import { SpaceStatusButton } from './SpaceStatusButton';

/** What circuits are ranked by: what they draw now, or what they used or cost in a period. */
export const TypeOfMeasurement = { POWER: 'POWER', ENERGY: 'ENERGY', DOLLARS: 'DOLLARS' } as const;
/**
 * Shares its name with the constant, so one import serves as value and as type. The type is made
 * from the keys, which works because each key equals its value.
 */
export type TypeOfMeasurement = keyof typeof TypeOfMeasurement;

interface OrderedSpacesCardProps {
  hasTitle?: boolean;
  hasArrowLink?: boolean;
  /**
   * Dollars are excluded because there is no ranking by cost to choose below.
   */
  typeOfMeasurement?: Exclude<TypeOfMeasurement, 'DOLLARS'>;
}

/** The home's busiest circuits. */
export const OrderedSpacesCard = memo(function OrderedSpacesCard({
  hasTitle = true,
  hasArrowLink = true,
  typeOfMeasurement = TypeOfMeasurement.POWER,
}: OrderedSpacesCardProps) {
  // Until the first load is done, the link is visible but can't be pressed.
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  return (
    <FlowCard
      title={hasTitle && i18n.t('screens.Flow.orderedSpacesTitle')}
      hasArrowLink={hasArrowLink}
      arrowLinkMessage={i18n.t('screens.Flow.viewAllSpaces')}
      isLinkTouchable={finishedFirstDataLoad}
      navigateTo={navigateTo(Routes.CIRCUITS)}
      testID="ordered-spaces-flow-card"
    >
      <BusiestCircuits typeOfMeasurement={typeOfMeasurement} />
    </FlowCard>
  );
});

function BusiestCircuits({ typeOfMeasurement }: { typeOfMeasurement: TypeOfMeasurement }) {
  // Whatever isn't power gets the energy ranking.
  const places = useAppSelector(
    typeOfMeasurement === TypeOfMeasurement.POWER
      ? allPanelOrderedCircuitsPowerSelector
      : allPanelOrderedCircuitsEnergySelector,
  );
  const hasLoaded = useAppSelector(finishedFirstDataLoadSelector);
  // The ranking can contain empty places. They must go before the rows are built, since those take
  // each entry apart, and before the length is checked, or a list of empty places would count as
  // filled.
  const circuits = places.filter(isNotEmpty);

  // Circuits that are already known are shown even if the first load is still running. An empty
  // list means placeholders before the load is done and the message after it.
  if (!circuits.length) {
    if (!hasLoaded) return <PlaceholderRows />;
    return <Text style={styles.empty}>{i18n.t('screens.Flow.noOrderedSpaces')}</Text>;
  }
  // Fields are handed over one by one because the memoised row compares its props one by one: a
  // new object with equal figures then causes no redraw. The circuit's id as key lets a row move
  // with its circuit, which the slide depends on.
  return (
    <View style={styles.rows}>
      {circuits.map(({ spaceId, hasWexoDrive, name, power, percent, unit }) => (
        <Animated.View key={spaceId} layout={changePlaces}>
          <CircuitRow {...{ spaceId, hasWexoDrive, name, power, percent, unit }} />
        </Animated.View>
      ))}
    </View>
  );
}

/**
 * One transition of 400 ms, shared by the rows and created outside the render.
 */
const changePlaces = LinearTransition.duration(400);

type CircuitRowProps = Pick<
  OrderedSpace,
  'spaceId' | 'hasWexoDrive' | 'name' | 'power' | 'percent' | 'unit'
>;

/** Redrawn only when the figures of this circuit change. */
const CircuitRow = memo(function CircuitRow({ spaceId, hasWexoDrive, ...data }: CircuitRowProps) {
  const dispatch = useAppDispatch();
  // A charger's circuit counts as missing also while the list of available chargers doesn't exist,
  // so its row stays dimmed and can't be pressed until the charger turns up there. Circuits
  // without a charger are not affected.
  const isChargerMissing = useAppSelector(
    (state) => hasWexoDrive && !availableWexoDrivesSpaceIdSelector(state)?.includes(spaceId),
  );
  // No state is passed, so the row shows the circuit's share and its power.
  return (
    <SpaceStatusButton
      {...data}
      decimalPlaces={0}
      disabled={isChargerMissing}
      onPress={() => navigateToCircuit(dispatch, spaceId, { checkCharger: hasWexoDrive })}
      style={isChargerMissing && styles.dimmed}
      testID={`space-status-button-${spaceId}`}
    />
  );
});

/**
 * The widths double as keys, so they must differ from one another. Height, corner radius and gap
 * match those of the real rows, which keeps a row's size the same when the data arrives.
 */
const PlaceholderRows = () => (
  <View style={styles.rows} testID="ordered-spaces-placeholder">
    {[120, 96, 140, 88, 112].map((width) => (
      <View key={width} style={styles.placeholder}>
        <Skeleton width={width} height={8} borderRadius={4} {...shimmer} />
        <Skeleton width={40} height={8} borderRadius={4} {...shimmer} />
      </View>
    ))}
  </View>
);

const shimmer = {
  backgroundColor: PaletteTavelin.gray2000,
  highlightColor: PaletteTavelin.gray1800,
};

const styles = StyleSheet.create({
  rows: { rowGap: 10 },
  empty: {
    ...TextStyles.paragraph,
    paddingVertical: 24,
    color: PaletteTavelin.gray600,
    textAlign: 'center',
  },
  dimmed: { opacity: 0.4 },
  placeholder: {
    height: 75,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: PaletteTavelin.black200,
  },
});
