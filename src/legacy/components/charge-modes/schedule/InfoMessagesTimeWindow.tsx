/*
 * Shows up to two notes under the dial: one about weekends and one warning about cost. The days
 * come from props and the store, but whether the window leaves the off-peak hours comes from a
 * shared value, which is copied into React state when it changes. Both rows are laid out at all
 * times, and an empty text only makes its row invisible.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { checkScheduleIsEveryday } from '@/store/chargeOptions';
import { useAppSelector } from '@/store/hooks';
import { utilityRatePlanSelector } from '@/store/selectors';
import { useIsTimeoutWindowContext } from '../dial/timeoutWindow';
import { byScheduleModalTexts } from '../texts';

/** What the chosen hours and days mean for the bill. It follows the dial while a dot is dragged. */
export function InfoMessagesTimeWindow({ isEveryday }: { isEveryday: boolean }) {
  const isOutside = useIsOutsideOffPeak();
  const planDays = useAppSelector(utilityRatePlanSelector)?.observeOnDays;
  // A schedule for weekdays charges at any hour of the weekend, the plan's peak hours included.
  const risksWeekend = checkScheduleIsEveryday(planDays) && !isEveryday;

  return (
    <View style={styles.block} aria-live="polite">
      <Notice text={isEveryday ? '' : byScheduleModalTexts('anytimeOnWeekends')}>
        <CustomIcon iconKey={CustomIconKey.CLOCK} size={14} color={PaletteTavelin.gray600} />
      </Notice>
      <Notice text={getWarning({ isOutside, risksWeekend })}>
        <CustomIcon
          iconKey={CustomIconKey.WARNING}
          size={14}
          color={PaletteTavelin.red100}
          onlyBorder
        />
      </Notice>
    </View>
  );
}

/**
 * The case where both risks apply has to be tested first, or the single warning about hours would
 * hide the one about the weekend. With neither risk the empty text hides the row.
 */
function getWarning({ isOutside, risksWeekend }: { isOutside: boolean; risksWeekend: boolean }) {
  if (isOutside && risksWeekend) return byScheduleModalTexts('combinedWarning');
  if (isOutside) return byScheduleModalTexts('energyMoreExpensiveDuringHours');
  return risksWeekend ? byScheduleModalTexts('peakHoursApplyEveryDay') : '';
}

/**
 * Brings the flag from the UI thread into React state, since the texts are chosen during render.
 * Without a provider the context is an empty object, and the answer stays false.
 */
function useIsOutsideOffPeak(): boolean {
  const { isTimeoutWindow } = useIsTimeoutWindowContext();
  const [isOutside, setOutside] = useState(false);
  useAnimatedReaction(
    () => isTimeoutWindow?.get() ?? false,
    (now, before) => {
      // On the first run `before` is null, so the current value is sent once even if it is false.
      // After that only a change crosses threads, not each frame of a drag.
      if (now !== before) scheduleOnRN(setOutside, now);
    },
  );
  return isOutside;
}

/** Takes up its space even without a text, so that the dial doesn't move under the finger. */
function Notice({ text, children: icon }: { text: string; children: ReactNode }) {
  // The icon stays in the row when the text is empty, and `minHeight` holds the line's space.
  return (
    <View style={[styles.row, !text && styles.unseen]}>
      <View style={styles.icon}>{icon}</View>
      <Text adjustsFontSizeToFit={false} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

/**
 * Two rows of 18 and the gap of 6 take 42 of the block's 60, which leaves 18 for a text that wraps
 * before the block has to grow.
 */
const styles = StyleSheet.create({
  block: { width: '100%', minHeight: 60, gap: 6 },
  row: { flexDirection: 'row', gap: 8, minHeight: 18 },
  unseen: { opacity: 0 },
  icon: { marginTop: 2 },
  text: { ...TextStyles.paragraphSmall, flex: 1, color: PaletteTavelin.gray600 },
});
