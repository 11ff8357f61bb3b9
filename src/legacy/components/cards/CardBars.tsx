/*
 * Shows a list of bars on a card, with an optional subtitle and button below. The raw rows pass
 * through `parseBardData`, which also receives the sorting flag, and each result is drawn by a
 * `BarRow`. The options for the bars are taken out of the props, and what remains goes to
 * `FlowCard`. One particular card shows a message instead while its data is missing.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { useAppSelector } from '@/store/hooks';
import { finishedFirstDataLoadSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { BarRow, type BarRowOptions } from './BarRow';
import { parseBardData } from './barRows';
import type { StatsBarRow } from './bars';
import { type CardLinkProps, FlowCard } from './FlowCard';

/**
 * `navigateTo` is left out of the link props because `onPressButton` takes its place.
 */
interface CardBarsProps
  extends BarRowOptions,
    Omit<CardLinkProps, 'navigateTo' | 'isButtonInsideCard'> {
  bars: readonly StatsBarRow[];
  title?: ReactNode;
  customTitle?: StyleProp<TextStyle>;
  /** The style of the box that holds the bars. */
  containerStyle?: StyleProp<ViewStyle>;
  subtitle?: string;
  customSubtitle?: StyleProp<TextStyle>;
  /**
   * The button appears only if this text and `onPressButton` are both given.
   */
  textButton?: string;
  /** What the button does, and where the card and its link lead. */
  onPressButton?: () => void;
  /** The largest share comes first. */
  sort?: boolean;
}

/**
 * `memo` compares props by reference, so a caller that builds a new `bars` array for each render
 * gets a new render here too.
 */
export const CardBars = memo(function CardBars({
  bars,
  title,
  customTitle,
  containerStyle,
  subtitle,
  customSubtitle,
  textButton,
  onPressButton,
  sort = false,
  separator,
  showPercent,
  animatedPercentage,
  numRoundDigits,
  ...link
}: CardBarsProps) {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  // The title identifies the card: only the one with the translated home title shows the message.
  // Another card without bars keeps an empty box, its subtitle and its button. Changing how that
  // title is passed, for example as an element, would turn the message off.
  const isWaitingForHome =
    (!finishedFirstDataLoad || !bars.length) && title === i18n.t('screens.Flow.homeStats.title');
  // Options that weren't given stay `undefined`, so the defaults in `BarRow` still apply.
  // `animatedPercentage` also goes to `parseBardData`, and both need the same value so that number
  // and label fit together.
  const options = { separator, showPercent, animatedPercentage, numRoundDigits };

  // A bar without a `key` is identified by its colour and text, so two such bars in one list have
  // to differ in at least one of them.
  return (
    <FlowCard
      {...link}
      title={title}
      customTitle={customTitle}
      navigateTo={onPressButton}
      testID="card-bars-flow-card"
    >
      {isWaitingForHome ? (
        <View style={[styles.noData, containerStyle]}>
          <Text numberOfLines={2} style={styles.noDataText}>
            {i18n.t('screens.WexoDrive2_3_X.Flow.homeCard.noDataLoaded')}
          </Text>
        </View>
      ) : (
        <>
          <View style={[styles.bars, containerStyle]}>
            {parseBardData(bars, { sort, animatedPercentage }).map((bar) => (
              <BarRow key={bar.key ?? bar.color + bar.task} {...options} barData={bar} />
            ))}
          </View>
          {!!subtitle && <Text style={[styles.subtitle, customSubtitle]}>{subtitle}</Text>}
          {!!textButton && !!onPressButton && (
            <View style={styles.button}>
              <WideButton text={textButton} onPress={onPressButton} />
            </View>
          )}
        </>
      )}
    </FlowCard>
  );
});

const styles = StyleSheet.create({
  bars: { rowGap: 20 },
  noData: { paddingVertical: 24, justifyContent: 'center' },
  noDataText: { ...TextStyles.paragraph, color: PaletteTavelin.gray600, textAlign: 'center' },
  subtitle: { ...TextStyles.paragraphSmall, marginTop: 20, color: PaletteTavelin.gray600 },
  button: { marginTop: 20 },
});
