/*
 * Sets two captioned totals side by side, to match the two series of the chart below. Both share
 * one unit, so callers must pass values measured in the same one.
 */
import { View } from 'react-native';
import { ChartTotal } from '@/legacy/components/cards/HistoryCard';
import { styles } from '@/legacy/components/cards/styles';
import { Text } from '@/legacy/components/Text';

/**
 * The value is shown without any conversion here, so callers drop the sign first and let the
 * caption name the direction.
 */
interface Total {
  value: number;
  color: string;
  caption: string;
}

/** The totals above a chart with two series. */
export const TwoTotals = ({ left, right, unit }: { left: Total; right: Total; unit: string }) => (
  <View style={styles.graphViewMeasureBatteryGrid}>
    <View style={styles.graphChargedDischarged} testID="left-total">
      <ChartTotal value={left.value} unit={unit} color={left.color} />
      <Text allowFontScaling={false} style={styles.textChargedDischargedLeft}>
        {left.caption}
      </Text>
    </View>
    <View style={styles.graphChargedDischargedRight} testID="right-total">
      <ChartTotal value={right.value} unit={unit} color={right.color} />
      <Text allowFontScaling={false} style={styles.textChargedDischargedRight}>
        {right.caption}
      </Text>
    </View>
  </View>
);
