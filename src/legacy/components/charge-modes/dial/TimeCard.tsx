/*
 * Floats a card with the start and end hours over the dial, placed and updated from shared values,
 * so it follows a drag without a React render. `cardDot` decides both whether the card is seen and
 * which dot it stands above. Each half turns its own angle into an hour label, so both hours stay
 * current whichever dot moves.
 */
import { StyleSheet, View } from 'react-native';
import Animated, {
  type DerivedValue,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
} from 'react-native-reanimated';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { byScheduleModalTexts } from '../texts';
import {
  CARD_HEIGHT,
  CARD_OPACITY,
  CARD_WIDTH,
  getDotPosition,
  getHourByAngle,
  SelectedDotType,
} from './geometry';

/**
 * Measured from the dot's centre to the card's lower edge. With a dot radius of 12, a gap of 13
 * stays open above the rim.
 */
const ABOVE_DOT = 25;

interface TimeCardProps {
  startAngle: SharedValue<number>;
  endAngle: SharedValue<number>;
  cardDot: DerivedValue<SelectedDotType | undefined>;
  initialStartTime: string;
  initialEndTime: string;
}

/** Shows both hours above the dot in use, where a finger doesn't hide them. */
export function TimeCard({
  startAngle,
  endAngle,
  cardDot,
  initialStartTime,
  initialEndTime,
}: TimeCardProps) {
  // The card stays mounted and only turns transparent when no dot is in use; it then waits above
  // the start dot. The offsets centre it and lift it: a dot at x 150, y 100 puts its corner at 150
  // - 59 = 91 and 100 - 52 - 25 = 23.
  const place = useAnimatedStyle(() => {
    const dot = cardDot.get();
    const { x, y } = getDotPosition(
      (dot === SelectedDotType.EndTime ? endAngle : startAngle).get(),
    );
    return {
      opacity: dot ? CARD_OPACITY : 0,
      transform: [{ translateX: x - CARD_WIDTH / 2 }, { translateY: y - CARD_HEIGHT - ABOVE_DOT }],
    };
  });
  return (
    <Animated.View aria-hidden style={[styles.card, place]} testID="time-card">
      <Time title={byScheduleModalTexts('from')} angle={startAngle} initial={initialStartTime} />
      <View style={styles.divider} />
      <Time title={byScheduleModalTexts('to')} angle={endAngle} initial={initialEndTime} />
    </Animated.View>
  );
}

type TimeProps = { title: string; angle: SharedValue<number>; initial: string };

/**
 * Angles are rounded to the nearest step, so one that stands at 5.6 steps reads as hour 6.
 */
function Time({ title, angle, initial }: TimeProps) {
  const hour = useDerivedValue(() => getHourByAngle(angle.get()));
  return (
    <View style={styles.half}>
      <Text allowFontScaling={false} style={styles.title}>
        {title}
      </Text>
      <LiveText allowFontScaling={false} text={hour} initialText={initial} style={styles.hour} />
    </View>
  );
}

/**
 * The card is drawn over the dial, so `pointerEvents: 'none'` is needed to let touches through to
 * the dots and the track beneath it.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 0,
    top: 0,
    width: CARD_WIDTH,
    height: CARD_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: PaletteTavelin.white100,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.45)',
    pointerEvents: 'none',
  },
  half: { flex: 1 },
  divider: { width: 1, height: 28, backgroundColor: PaletteTavelin.gray400 },
  title: { ...TextStyles.caption, color: PaletteTavelin.gray1800, textAlign: 'center' },
  hour: { ...TextStyles.labelLarge, color: PaletteTavelin.black1000, textAlign: 'center' },
});
