/*
 * Draws two radio buttons side by side on a rounded track, with a thumb behind the chosen one. The
 * parent owns the choice: a press only calls `setToggled`, and the colours and the thumb change
 * once the new `toggled` comes back as a prop. An effect then animates the shared offset, which
 * the animated style turns into a sideways shift.
 */
import { useEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/**
 * Width of one side and also the distance that the thumb travels. With the track's padding of 4,
 * the right side begins at 4 + 116 = 120, exactly where the moved thumb lands.
 */
const SIDE = 116;

interface LabeledToggleProps {
  /** Whether the choice on the right is chosen. */
  toggled: boolean;
  setToggled: (toggled: boolean) => void;
  labelLeftText: string;
  labelRightText: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** One of two choices, with a thumb that slides under the chosen one. */
export function LabeledToggle({
  toggled,
  setToggled,
  labelLeftText,
  labelRightText,
  containerStyle,
}: LabeledToggleProps) {
  // Starts at the place of the current choice, so the thumb doesn't slide in when the toggle first
  // appears.
  const offset = useSharedValue(toggled ? SIDE : 0);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  useEffect(() => {
    offset.set(withTiming(toggled ? SIDE : 0, { duration: 200 }));
  }, [offset, toggled]);

  return (
    <View role="radiogroup" style={[styles.track, containerStyle]}>
      <Animated.View style={[styles.thumb, slide]} />
      <Side label={labelLeftText} isChosen={!toggled} onChoose={() => setToggled(false)} />
      <Side label={labelRightText} isChosen={toggled} onChoose={() => setToggled(true)} />
    </View>
  );
}

type SideProps = { label: string; isChosen: boolean; onChoose: () => void };

function Side({ label, isChosen, onChoose }: SideProps) {
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      hitSlop={4}
      onPress={onChoose}
      {...onSpaceBar(onChoose)}
      style={styles.side}
    >
      <Text
        numberOfLines={1}
        color={isChosen ? PaletteTavelin.white100 : PaletteTavelin.gray900}
        style={TextStyles.label}
      >
        {label}
      </Text>
    </Pressable>
  );
}

/**
 * Shared by the thumb and both sides, so that the thumb covers a side exactly. The radius is half
 * the height.
 */
const side = { width: SIDE, height: 36, borderRadius: 18 };

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    padding: 4,
    borderRadius: 22,
    backgroundColor: PaletteTavelin.black800,
  },
  thumb: {
    ...side,
    position: 'absolute',
    left: 4,
    top: 4,
    backgroundColor: PaletteTavelin.black100,
  },
  side: { ...side, alignItems: 'center', justifyContent: 'center' },
});
