/*
 * Lays out a card of fixed height with an optional title, one large figure, an optional text
 * beside it and subtitle lines below. The count-up happens in `AnimatedNumber`, which receives the
 * plain number and its unit, so nothing here holds state. Caller styles are merged after the
 * card's own and win where both set a property.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { AnimatedNumber } from './AnimatedNumber';
import { SubtitleLines } from './SubtitleLines';

/**
 * The card doesn't grow with its content: the children are spread evenly within this height, so
 * longer text has to fit into it.
 */
export const CARD_HEIGHT = 124;

interface AnimatedCardDataProps {
  title?: string;
  customTitle?: StyleProp<TextStyle>;
  /**
   * A change of `number` starts a new count, while `unit` is shown as it is.
   */
  measure: { number: number; unit?: string };
  /** The style of both the number and its unit. */
  customMeasure?: StyleProp<TextStyle>;
  /**
   * Merged after `customMeasure`, so it wins for the unit where both set the same property.
   */
  customUnit?: StyleProp<TextStyle>;
  /** A text beside the figure. */
  subMeasure?: string;
  customSubMeasure?: StyleProp<TextStyle>;
  subtitle?: ReactNode;
  customSubtitle?: StyleProp<TextStyle>;
}

/** A card with one large figure that counts up. */
export function AnimatedCardData({
  title,
  customTitle,
  measure,
  customMeasure,
  customUnit,
  subMeasure,
  customSubMeasure,
  subtitle,
  customSubtitle,
}: AnimatedCardDataProps) {
  // `!!` turns an empty string into `false`. Without it the bare string would become a child of a
  // `View`, and React Native wants strings inside a `Text`.
  return (
    <View style={styles.card} testID="animated-card-data">
      {!!title && <Text style={[styles.title, customTitle]}>{title}</Text>}
      <View style={styles.figure}>
        <AnimatedNumber
          measure={measure.number}
          unit={measure.unit}
          measureStyle={[styles.number, customMeasure]}
          unitStyle={[styles.unit, customMeasure, customUnit]}
        />
        {!!subMeasure && (
          <Text allowFontScaling={false} style={[styles.subMeasure, customSubMeasure]}>
            {subMeasure}
          </Text>
        )}
      </View>
      <SubtitleLines
        lines={subtitle}
        allowFontScaling={false}
        style={[styles.subtitle, customSubtitle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    height: CARD_HEIGHT,
    justifyContent: 'space-evenly',
    paddingHorizontal: 20,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.black500,
  },
  title: { ...TextStyles.label, color: PaletteTavelin.white100 },
  figure: { flexDirection: 'row', alignItems: 'baseline' },
  number: { color: PaletteTavelin.gray600, fontSize: 48, lineHeight: 56 },
  unit: { color: PaletteTavelin.gray600, fontSize: 32 },
  subMeasure: { ...TextStyles.titleSmall, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
});
