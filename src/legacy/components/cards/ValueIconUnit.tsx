/*
 * Draws a figure in a row with an icon to its right. The value passes through `useCountingText`,
 * whose result is spread onto `LiveText`, while the icon takes its key, colour and size straight
 * from the props.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { CustomIcon, type CustomIconKey } from '@/legacy/components/CustomIcon';
import { Row } from '@/legacy/components/Row';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { useCountingText } from './useCountingText';

interface ValueIconUnitProps {
  value?: number | string;
  valueStyles?: StyleProp<TextStyle>;
  iconKey: CustomIconKey;
  iconColor?: string;
  iconSize?: number;
  iconStyles?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  animated?: boolean;
}

/** A figure whose unit is a picture. */
export function ValueIconUnit({
  value,
  valueStyles,
  iconKey,
  iconColor = PaletteTavelin.white100,
  iconSize = 32,
  iconStyles,
  containerStyle,
  animated,
}: ValueIconUnitProps) {
  // Counting is turned off for 0 and '0', which both convert to 0. A missing value or a text such
  // as '--' converts to NaN, which differs from 0, so `animated` is then passed on as given.
  const figure = useCountingText(value, { animated: animated && Number(value) !== 0 });
  return (
    <Row style={[styles.container, containerStyle]}>
      <LiveText
        {...figure}
        numberOfLines={1}
        allowFontScaling={false}
        style={[styles.figure, valueStyles]}
      />
      <CustomIcon iconKey={iconKey} color={iconColor} size={iconSize} style={iconStyles} />
    </Row>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', columnGap: 4 },
  figure: { ...TextStyles.label, color: PaletteTavelin.white100, fontVariant: ['tabular-nums'] },
});
