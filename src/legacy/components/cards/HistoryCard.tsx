import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { i18n } from '@/texts/legacy';
import { styles as shared } from './styles';
import { ValueUnit } from './ValueUnit';

/** The labels of a chart's axis hide the lines behind them, so they take the card's colour. */
export const chartOnCard = { yAxisOptions: { backgroundColor: PaletteTavelin.black500 } };

interface HistoryCardProps {
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The period's total and its chart. */
  children: ReactNode;
  testID?: string;
  buttonTestID?: string;
}

/** The chart of a period. A press anywhere on the card opens the history. */
export const HistoryCard = ({
  onPress,
  disabled,
  style,
  children,
  testID = 'history-card',
  buttonTestID,
}: HistoryCardProps) => (
  <TouchableOpacity
    // A screen reader uses the button instead of the card, and can reach the chart in the card.
    accessible={false}
    focusable={false}
    activeOpacity={0.7}
    disabled={disabled}
    onPress={onPress}
    style={[shared.energyContainer, style]}
    testID={testID}
  >
    {children}
    <View style={styles.button}>
      <WideButton
        text={i18n.t('screens.QuantifiedHome.Home.buttonDive')}
        disabled={disabled}
        onPress={onPress}
        testID={buttonTestID}
      />
    </View>
  </TouchableOpacity>
);

interface ChartTotalProps {
  value: number | string;
  unit: string;
  color: string;
  animated?: boolean;
}

/** The figure above a chart. */
export const ChartTotal = ({ value, unit, color, animated = true }: ChartTotalProps) => (
  <ValueUnit
    animated={animated}
    value={value}
    unit={unit}
    valueStyles={[shared.graphMeasureNumber, { color }]}
    unitStyles={[shared.graphMeasureUnit, { color }]}
  />
);

const styles = StyleSheet.create({ button: { width: '100%', marginTop: 16 } });
