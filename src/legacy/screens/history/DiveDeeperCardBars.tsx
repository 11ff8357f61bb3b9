import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import type { BarRowOptions } from '@/legacy/components/cards/BarRow';
import { type ParsedBarRow, parseBardData } from '@/legacy/components/cards/barRows';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { AnimatedBarRow } from './AnimatedBarRow';
import type { OriginBars } from './originBars';

interface DiveDeeperCardBarsProps extends BarRowOptions {
  bars: OriginBars;
  /** The chart's bar under the cursor, and whether the cursor is held. */
  animatedIndex: SharedValue<number>;
  deeperViewing: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  title?: string;
  customTitle?: StyleProp<TextStyle>;
  subtitle?: string;
  customSubtitle?: StyleProp<TextStyle>;
  textButton?: string;
  onPressButton?: () => void;
  /** The largest share comes first. */
  sort?: boolean;
}

/** For each origin, the window's row and one for each bar. A bar without a known split has the window's. */
export function groupRows(
  { basic, deeperView }: OriginBars,
  options?: Parameters<typeof parseBardData>[1],
): [ParsedBarRow, ...ParsedBarRow[]][] {
  const ofWindow = parseBardData(basic, options);
  const ofBars = deeperView.map((rows) =>
    rows.length === basic.length ? parseBardData(rows, options) : [],
  );
  return ofWindow.map((row, origin) => [row, ...ofBars.map((rows) => rows[origin] ?? row)]);
}

/** The window split by origin or, while the chart's cursor is held, the bar under the cursor. */
export function DiveDeeperCardBars({
  bars,
  animatedIndex,
  deeperViewing,
  containerStyle,
  title,
  customTitle,
  subtitle,
  customSubtitle,
  textButton,
  onPressButton,
  sort,
  animatedPercentage,
  ...options
}: DiveDeeperCardBarsProps) {
  const groups = groupRows(bars, { sort, animatedPercentage });
  return (
    <View style={[styles.card, containerStyle]}>
      {!!title && <Text style={[styles.title, customTitle]}>{title}</Text>}
      {groups.map((group) => (
        <AnimatedBarRow
          key={group[0].key}
          {...options}
          animatedPercentage={animatedPercentage}
          barsData={group}
          indexValue={animatedIndex}
          deeperViewing={deeperViewing}
        />
      ))}
      {!!subtitle && <Text style={[styles.subtitle, customSubtitle]}>{subtitle}</Text>}
      {!!textButton && !!onPressButton && <WideButton text={textButton} onPress={onPressButton} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    padding: 20,
    rowGap: 20,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.black500,
  },
  title: { ...TextStyles.label, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraphSmall, color: PaletteTavelin.gray600 },
});
