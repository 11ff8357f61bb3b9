/*
 * Shows the battery's charge and its forecast on a card that leads to the battery tab. The outer
 * component decides between the placeholder and the content, while `Charge` and `Forecast` read
 * the store themselves, so a new forecast doesn't render the whole card. `memo` also skips renders
 * of the parent as long as the three flags stay the same. The placeholder follows the layout of
 * the content, with the same font scaling.
 */
import { memo } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import {
  navigateToQuantifiedHome,
  TabsQuantifiedHome,
} from '@/legacy/navigation/statisticsNavigation';
import { useAppSelector } from '@/store/hooks';
import {
  batteryCapacitySelector,
  batteryChargeAtSunriseSunsetSelector,
  remainingBatteryPercentageSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { BatteryPredictionText } from './BatteryPredictionText';
import { getRemainingBatteryPercentage } from './bars';
import { CalibrationButton } from './CalibrationButton';
import { FlowCard } from './FlowCard';
import { useIsChargeUnknown } from './useIsChargeUnknown';
import { ValueUnit } from './ValueUnit';

interface BatteryDetailsCardProps {
  isCardTouchable?: boolean;
  /**
   * When it's off, the card receives `false` as its title and not `undefined`.
   */
  showTitle?: boolean;
  hasArrowLink?: boolean;
}

/** The battery's charge now and as the sun sets and rises. */
export const BatteryDetailsCard = memo(function BatteryDetailsCard({
  isCardTouchable = false,
  showTitle = false,
  hasArrowLink = false,
}: BatteryDetailsCardProps) {
  // While this is true, `Charge` and `Forecast` aren't mounted, so their selectors don't run for
  // this card.
  const isChargeUnknown = useIsChargeUnknown();
  return (
    <FlowCard
      title={showTitle && i18n.t('screens.Flow.howMuchBattery')}
      navigateTo={() => navigateToQuantifiedHome(TabsQuantifiedHome.BATTERY)}
      isCardTouchable={isCardTouchable}
      hasArrowLink={hasArrowLink}
      arrowLinkMessage={i18n.t('common.howMuchBatteryCard.arrowLinkMessage')}
      isLinkTouchable
      testID="battery-details-flow-card"
    >
      {isChargeUnknown ? (
        <BatteryDetailsCardSkeleton />
      ) : (
        <>
          <Charge />
          <Forecast />
        </>
      )}
    </FlowCard>
  );
});

/**
 * Puts the figure on the left and the calibration button on the right. The button may render
 * nothing, and `space-between` then leaves the figure on the left.
 */
function Charge() {
  const charge = useAppSelector(remainingBatteryPercentageSelector);
  return (
    <Row alignItems="center" justifyContent="space-between">
      <View testID="remaining-battery-percentage-text">
        <ValueUnit
          animated
          value={charge}
          unit="%"
          valueStyles={styles.charge}
          unitStyles={styles.percent}
        />
      </View>
      <CalibrationButton />
    </Row>
  );
}

function Forecast() {
  // The block's minimum height follows the system's font size: 110 at a scale of 1, and 143 at
  // 1.3. As a minimum it still lets longer text make the block taller.
  const { fontScale } = useWindowDimensions();
  // This selector and the next come from factories, so they're called here to get the function
  // that `useAppSelector` needs. `remainingBatteryPercentageSelector` is passed without a call.
  const capacity = useAppSelector(batteryCapacitySelector());
  const { sunset, sunrise } = useAppSelector(batteryChargeAtSunriseSunsetSelector());
  // The block goes away only when both entries are missing. An entry whose value is 0 hides its
  // own sentence but keeps the block: with no sunset and a sunrise of 0, just the note remains.
  // The hooks above have to stay before this return.
  if (!sunset && !sunrise) return null;
  // The percentages are computed even for a missing entry, with `undefined` as the value. That has
  // no effect on the screen, because `show` is false in that case.
  return (
    <View
      style={[styles.forecast, { minHeight: 110 * fontScale }]}
      testID="battery-card-subtitle-view"
    >
      <BatteryPredictionText
        show={!!sunset && sunset.value !== 0}
        iconKey={CustomIconKey.SUNSET}
        percentage={getRemainingBatteryPercentage(sunset?.value, capacity)}
        testID="sunset-battery-prediction-view"
      />
      <BatteryPredictionText
        show={!!sunrise && sunrise.value !== 0}
        iconKey={CustomIconKey.SUNRISE}
        percentage={getRemainingBatteryPercentage(sunrise?.value, capacity)}
        testID="sunrise-battery-prediction-view"
      />
      <Text allowFontScaling={false} style={styles.note} testID="battery-forecasting-subtitle-text">
        {i18n.t('screens.Battery.subtitleForecasting')}
      </Text>
    </View>
  );
}

/** Stands in while the battery's charge isn't known. */
export function BatteryDetailsCardSkeleton() {
  // Uses the same scale as `Forecast`, so the lower part is as tall as the forecast's minimum and
  // the card shifts less when the data arrives.
  const { fontScale } = useWindowDimensions();
  const line = {
    height: 8 * fontScale,
    borderRadius: 4,
    backgroundColor: PaletteTavelin.gray1900,
    highlightColor: PaletteTavelin.gray1600,
  };
  // The calibration button is the real one and not a grey line, so it can be pressed while the
  // charge is still unknown.
  return (
    <View testID="flow-battery-details-card-skeleton">
      <Row alignItems="center" justifyContent="space-between" style={styles.placeholder}>
        <Skeleton {...line} width={60} />
        <CalibrationButton />
      </Row>
      <View style={[styles.placeholderLines, { height: 110 * fontScale }]}>
        <Skeleton {...line} width={100} />
        <Skeleton {...line} width="100%" />
        <Skeleton {...line} width="100%" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  charge: {
    color: PaletteTavelin.blue800,
    fontSize: Platform.OS === 'ios' ? 48 : 50,
    lineHeight: 56,
  },
  percent: { color: PaletteTavelin.blue800, fontSize: 28 },
  forecast: { width: '100%', justifyContent: 'center', rowGap: 8 },
  note: { ...TextStyles.caption, marginTop: 4, color: PaletteTavelin.gray600, lineHeight: 14 },
  placeholder: { height: 44 },
  placeholderLines: { justifyContent: 'center', rowGap: 24 },
});
