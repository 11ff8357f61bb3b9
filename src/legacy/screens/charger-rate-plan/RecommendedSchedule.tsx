import { StyleSheet, View } from 'react-native';
import { convert24hToString } from '@/core/utilities';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { observeOnWeekdays } from '@/store/chargeOptions';
import { buildTranslate } from '@/texts/legacy';
import { DetailRow } from './DetailRow';

const texts = buildTranslate(
  'screens.WexoDrive2_3_X.CoSFunnel.Funnel.ReviewStep.recommendedSchedule',
);

interface RecommendedScheduleProps {
  /** Hours of the day. */
  startTime: number;
  endTime: number;
  observeOnDays: readonly number[];
}

/** The hours in which a rate plan makes charging cheapest. */
export function RecommendedSchedule({
  startTime,
  endTime,
  observeOnDays,
}: RecommendedScheduleProps) {
  const isOnWeekdays = observeOnDays.join() === observeOnWeekdays.join();
  const hours = texts('timeWindow', {
    startTime: convert24hToString(startTime),
    endTime: convert24hToString(endTime),
  });
  return (
    <View testID="recommended-schedule">
      <View style={styles.titleRow}>
        <View style={styles.dot} />
        <Text role="heading" style={styles.title}>
          {texts('title')}
        </Text>
      </View>
      <Text style={styles.subtitle}>{texts('subtitle')}</Text>
      <View style={styles.card}>
        <DetailRow label={texts(isOnWeekdays ? 'weekDays' : 'everyday')} value={hours} />
        {isOnWeekdays && <DetailRow label={texts('weekend')} value={texts('anytime')} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: PaletteTavelin.orange200 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraph, marginTop: 4, color: PaletteTavelin.gray600 },
  card: {
    marginTop: 12,
    paddingVertical: 4,
    paddingHorizontal: 15,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: PaletteTavelin.black100,
  },
});
