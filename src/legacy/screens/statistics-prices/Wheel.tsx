import WheelPicker, {
  type RenderItemContainerProps,
  useScrollContentOffset,
  withVirtualized,
} from '@quidone/react-native-wheel-picker';
import { useState } from 'react';
import { Animated, Dimensions, Platform, Pressable, StyleSheet, View } from 'react-native';
import { adjustable } from '@/legacy/components/adjustable';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

const ITEM_HEIGHT = Math.round(Dimensions.get('screen').height / 22);
const WRAPPER_HEIGHT = ITEM_HEIGHT * 3.3;
const WRAPPER_BACKGROUND_COLOR = '#FFFFFF';
const HIGHLIGHT_BORDER_WIDTH = 2;

// In a browser only the virtualised wheel opens at its value.
const Picker = withVirtualized(WheelPicker);
// A browser snaps only a list with paging, and would make the list a tab stop without `tabIndex`.
const browserList = Platform.OS === 'web' && { pagingEnabled: true, tabIndex: -1 };

type Item = { value: number; label: string };

interface WheelProps {
  /** What a screen reader calls it. */
  name: string;
  labels: readonly string[];
  initialIndex: number;
  /** Called for each row that the user turns past: they may leave before the wheel is at rest. */
  onChange: (index: number) => void;
}

/** Rows of text that turn through a band: by finger, by a tap on a row, or by the arrow keys. */
export function Wheel({ name, labels, initialIndex, onChange }: WheelProps) {
  const [index, setIndex] = useState(initialIndex);
  // Whether the user turns the wheel by hand. After a key press, and when it opens in a browser, it
  // turns by itself: the rows that it passes or stops at then were not chosen.
  const [isInHand, setInHand] = useState(Platform.OS !== 'web');

  const step = (by: number) => {
    if (labels[index + by] === undefined) return;
    setInHand(false);
    setIndex(index + by);
    onChange(index + by);
  };
  const pass = (row: { index: number }) => {
    if (isInHand) onChange(row.index);
  };
  const rest = (row: { index: number }) => {
    if (!isInHand) return;
    setIndex(row.index);
    onChange(row.index);
  };
  const takeInHand = () => setInHand(true);

  return (
    <View
      style={styles.window}
      onTouchStart={takeInHand}
      {...(Platform.OS === 'web' && { onPointerDown: takeInHand, onWheel: takeInHand })}
      {...adjustable({ name, values: labels, index, onStep: step })}
    >
      {/* A screen reader takes the wheel as one slider, so its rows are hidden. */}
      <View aria-hidden>
        <Picker
          data={labels.map((label, value) => ({ label, value }))}
          value={index}
          onValueChanging={pass}
          onValueChanged={rest}
          itemHeight={ITEM_HEIGHT}
          initialNumToRender={labels.length}
          maxToRenderPerBatch={labels.length}
          renderItemContainer={renderRow}
          overlayItemStyle={styles.band}
          {...browserList}
        />
      </View>
    </View>
  );
}

const renderRow = ({ key, ...row }: RenderItemContainerProps<Item>) => <Row key={key} {...row} />;

function Row({ item, index, listRef }: RenderItemContainerProps<Item>) {
  const opacity = useScrollContentOffset().interpolate({
    inputRange: [index - 1, index, index + 1].map((row) => row * ITEM_HEIGHT),
    outputRange: [0.4, 1, 0.4],
    extrapolate: 'clamp',
  });
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => listRef.current?.scrollToIndex({ index, animated: true })}
    >
      <Animated.View style={[styles.row, { opacity }]}>
        <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.label}>
          {item.label}
        </Text>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  window: {
    height: WRAPPER_HEIGHT,
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 8,
    backgroundColor: WRAPPER_BACKGROUND_COLOR,
  },
  band: {
    opacity: 1,
    backgroundColor: 'transparent',
    borderRadius: 0,
    borderTopWidth: HIGHLIGHT_BORDER_WIDTH,
    borderBottomWidth: HIGHLIGHT_BORDER_WIDTH,
    borderColor: PaletteTavelin.mint400,
  },
  row: {
    height: ITEM_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    ...(Platform.OS === 'web' && { scrollSnapAlign: 'center' }),
  },
  label: { ...TextStyles.titleSmall, color: PaletteTavelin.black1000 },
});
