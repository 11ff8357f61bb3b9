/*
 * Stacks a circuit's state label and its power in a column that fills the height of its parent.
 * The default arrangement follows from the state and the power, and a caller can override it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TextStyles } from '@/legacy/components/theme';
import { noPowerSpaceStates, type SpaceState } from '@/store/enums';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { StateLabel } from './StateLabel';
import { ValueUnit } from './ValueUnit';

interface CircuitStateAndConsumptionDetailsProps {
  state: SpaceState;
  power?: number;
  unit?: string;
  /**
   * Hides the figure but doesn't enter into the default arrangement: with a power of 50 and
   * `space-between`, the label alone stands at the top.
   */
  displayPower?: boolean;
  /**
   * The default centres the column when the state draws no power or `power` is 0 or missing. It
   * reads `state` and `power`, so both have to stand before it in the parameter list.
   */
  justifyContent?: ViewStyle['justifyContent'];
  customStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * A missing state gives `false`, so an unknown state isn't treated as one without power.
 */
export const drawsNoPower = (state?: SpaceState | null): boolean =>
  noPowerSpaceStates.some((off) => off === state);

/** A circuit's state with the power that it draws. */
export function CircuitStateAndConsumptionDetails({
  state,
  power,
  unit = 'W',
  displayPower = true,
  justifyContent = drawsNoPower(state) || !power ? 'center' : 'space-between',
  customStyle,
  testID,
}: CircuitStateAndConsumptionDetailsProps) {
  return (
    <View style={[styles.block, { justifyContent }, customStyle]} testID={testID}>
      <StateLabel state={state} testID="space-state-label" />
      {displayPower && (
        <ValueUnit
          animated
          value={power}
          unit={unit}
          maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
          valueStyles={consumptionStyles.value}
          unitStyles={consumptionStyles.unit}
        />
      )}
    </View>
  );
}

export const consumptionStyles = StyleSheet.create({
  value: TextStyles.labelLarge,
  unit: TextStyles.caption,
});

const styles = StyleSheet.create({
  block: { height: '100%', alignItems: 'flex-end' },
});
