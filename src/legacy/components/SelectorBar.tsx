/*
 * Shows options as tabs with a highlight behind the chosen one. The bar keeps its own `chosen` so
 * that a press shows at once; the owner is told when the app is idle, and its `selected` overrides
 * the local choice when it changes or the screen gains focus. The highlight's place is computed
 * from the measured width and passed to Reanimated through a shared value.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { kebabCase } from '@/core/utilities';
import { whenIdle } from '@/platform/idle';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { Text } from './Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from './theme';
import { WideButton } from './WideButton';

interface SelectorBarProps<Key extends string> {
  /** The options by key, from left to right. */
  contents: Readonly<Record<Key, string>>;
  selected: Key;
  /**
   * Called on each press, even on the option already chosen.
   */
  setSelected: (key: Key) => void;
  /** A short text before an option's label, such as a beta mark. */
  highlightContents?: Partial<Record<Key, string>>;
  /** The highlight slides to the chosen option instead of jumping there. */
  animated?: boolean;
  /** The width of the bar until it has been measured. */
  initialWidth?: number;
  customStyles?: StyleProp<ViewStyle>;
}

/**
 * Used both in the bar's style and in the calculation of the option width, which must agree for
 * the highlight to line up.
 */
const PADDING = 6;

/** A choice of a few options side by side. */
export function SelectorBar<Key extends string>({
  contents,
  selected,
  setSelected,
  highlightContents,
  animated = false,
  initialWidth = 0,
  customStyles,
}: SelectorBarProps<Key>) {
  // JavaScript lists string keys in the order they were written but puts integer-like keys first,
  // in ascending order, so keys such as `2` and `1` would not keep their order.
  const keys = Object.keys(contents) as Key[];
  const [chosen, setChosen] = useState(selected);
  const [width, setWidth] = useState(initialWidth);
  // With a width of 312 and three options, each gets (312 - 12) / 3 = 100, and the third has an
  // offset of 200. The offset counts from the highlight's `left`, which already includes the
  // padding.
  const optionWidth = (width - 2 * PADDING) / keys.length;
  const offset = keys.indexOf(chosen) * optionWidth;
  // The offset passed here counts for the first render only; later ones arrive through the effect
  // below.
  const position = useSharedValue(offset);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: position.get() }] }));

  // Runs on focus and when `selected` changes while focused, so a choice the owner didn't take
  // over is put back on the next visit. Without `useCallback` the effect would run after each
  // render and undo a press before the owner has heard of it.
  useFocusEffect(useCallback(() => setChosen(selected), [selected]));
  // A newly measured width changes the offset too, so the highlight also moves when the bar is
  // resized.
  useEffect(() => {
    position.set(animated ? withTiming(offset, { duration: 300 }) : offset);
  }, [position, offset, animated]);

  const choose = async (key: Key) => {
    setChosen(key);
    // Lets the highlight start moving before the screen is busy with the new choice.
    await whenIdle();
    setSelected(key);
  };

  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.bar, customStyles]}
      testID="selector-bar"
    >
      <Animated.View
        aria-hidden
        {...(Platform.OS === 'web' && { inert: true })}
        style={[styles.highlight, { width: optionWidth }, slide]}
      >
        <WideButton yOffset={0.8} containerStyle={styles.highlightFace} />
      </Animated.View>
      {keys.map((key) => {
        const isChosen = key === chosen;
        // An empty or missing text adds no element, so the label stays centred on its own.
        const mark = highlightContents?.[key];
        return (
          <TouchableOpacity
            key={key}
            accessibilityRole="tab"
            aria-selected={isChosen}
            activeOpacity={0.75}
            onPress={() => choose(key)}
            style={styles.option}
            testID={`selector-bar-${kebabCase(key)}`}
          >
            {!!mark && (
              <Text
                maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
                style={[
                  isChosen ? styles.chosen : styles.label,
                  styles.mark,
                  { fontWeight: isChosen ? 'bold' : '600' },
                ]}
                testID={`highlight-text-${kebabCase(key)}`}
              >
                {mark}
              </Text>
            )}
            <Text
              maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
              style={isChosen ? styles.chosen : styles.label}
              testID={`selector-text-${kebabCase(key)}`}
            >
              {contents[key]}
            </Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * The highlight is positioned absolutely and so takes no room in the row. The options divide the
 * whole inner width equally, as the calculation of `optionWidth` assumes. `pointerEvents` keeps
 * the highlight from catching presses meant for them.
 */
const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: 46,
    flexDirection: 'row',
    padding: PADDING,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  highlight: {
    position: 'absolute',
    top: Platform.OS === 'ios' ? 6 : 5,
    left: PADDING,
    pointerEvents: 'none',
  },
  highlightFace: { height: 35, borderRadius: 8 },
  option: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  chosen: { ...TextStyles.label, color: PaletteTavelin.white100 },
  label: {
    color: PaletteTavelin.white200,
    fontFamily: FontsTavelin.regular,
    fontWeight: '400',
    fontSize: 13.5,
  },
  mark: { marginRight: 4, color: PaletteTavelin.mint400 },
});
