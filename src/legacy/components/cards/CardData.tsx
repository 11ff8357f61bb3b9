/*
 * Shows one figure on a card, with a title above and subtitle lines below. The figure is drawn by
 * `ValueUnit` or `ValueIconUnit`, depending on whether a unit or an icon was given. The remaining
 * props go to `FlowCard`, which handles the link and the press.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import type { CustomIconKey } from '@/legacy/components/CustomIcon';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { type CardLinkProps, FlowCard } from './FlowCard';
import { SubtitleLines } from './SubtitleLines';
import { ValueIconUnit } from './ValueIconUnit';
import { ValueUnit } from './ValueUnit';

interface CardDataProps extends Omit<CardLinkProps, 'isButtonInsideCard'> {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * Zero is a value like others and is shown, while `undefined` and an empty string leave the
   * figure out.
   */
  value?: number | string;
  valueStyle?: StyleProp<TextStyle>;
  /** The figure has either a unit or an icon. */
  unit?: string;
  unitStyle?: StyleProp<TextStyle>;
  iconKey?: CustomIconKey;
  iconStyle?: StyleProp<ViewStyle>;
  subtitle?: ReactNode;
  subtitleStyle?: StyleProp<TextStyle>;
  animated?: boolean;
}

/** A card with one figure. */
export function CardData({
  title,
  titleStyle,
  value,
  valueStyle,
  unit,
  unitStyle,
  iconKey,
  iconStyle,
  subtitle,
  subtitleStyle,
  animated = false,
  ...link
}: CardDataProps) {
  // A plain truth test would also drop the number 0, so the two empty cases are named.
  const hasValue = value !== undefined && value !== '';
  // The two conditions exclude each other. With both a unit and an icon, or with neither, no
  // figure appears and the title and subtitle stand alone.
  return (
    <FlowCard
      {...link}
      title={title}
      customTitle={[styles.title, titleStyle]}
      containerStyle={styles.card}
      testID="card-data-flow-card"
    >
      {hasValue && !!unit && !iconKey && (
        <ValueUnit
          value={value}
          unit={unit}
          valueStyles={valueStyle}
          unitStyles={unitStyle}
          animated={animated}
        />
      )}
      {hasValue && !unit && !!iconKey && (
        <ValueIconUnit
          value={value}
          valueStyles={valueStyle}
          iconKey={iconKey}
          iconSize={40}
          iconStyles={iconStyle}
          animated={animated}
        />
      )}
      <SubtitleLines lines={subtitle} style={[styles.subtitle, subtitleStyle]} />
    </FlowCard>
  );
}

/**
 * 124 is a minimum here, so the card grows with long subtitles and centres its content when
 * there's little of it.
 */
const styles = StyleSheet.create({
  card: { minHeight: 124, justifyContent: 'center' },
  title: {
    marginBottom: 16,
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.medium,
    fontWeight: '500',
  },
  subtitle: { ...TextStyles.paragraph, marginTop: 20, color: PaletteTavelin.gray600 },
});
