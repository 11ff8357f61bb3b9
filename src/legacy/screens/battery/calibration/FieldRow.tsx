/*
 * Draws a card whose header row opens and closes the content below it. It holds no state: a press
 * calls onPress, and the caller answers by passing a new isOpen. While closed, the row shows the
 * current value beside its label; while open, the content takes over that role.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface FieldRowProps {
  label: string;
  /** Shown while the row is closed. */
  value?: string;
  isOpen: boolean;
  /** Why the row can't be opened; missing if it can. */
  disabledText?: string;
  /**
   * Called for opening and closing alike, so the caller has to flip isOpen. It isn't called while
   * disabledText is set.
   */
  onPress: () => void;
  /** Shown below the row while it is open. */
  children: ReactNode;
  testID: string;
}

export function FieldRow({
  label,
  value,
  isOpen,
  disabledText,
  onPress,
  children,
  testID,
}: FieldRowProps) {
  // The double negation turns a missing or empty value into false. An empty string left as it is
  // would land directly in a View, where React Native accepts no bare text.
  const showsValue = !isOpen && !!value;
  // disabledText only blocks the press and greys the row; whether the children show depends on
  // isOpen alone. Closing unmounts the children, so anything they must remember has to live with
  // the caller.
  return (
    <View style={styles.card}>
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        disabled={!!disabledText}
        onPress={onPress}
        style={styles.row}
        testID={testID}
      >
        <View style={styles.texts}>
          <View style={styles.labels}>
            <Text style={[styles.label, isOpen && TextStyles.label, showsValue && styles.grey]}>
              {label}
            </Text>
            {!!disabledText && <Text style={styles.note}>{disabledText}</Text>}
          </View>
          {showsValue && <Text style={[styles.value, !!disabledText && styles.grey]}>{value}</Text>}
        </View>
        <View style={[isOpen ? styles.up : styles.down, !!disabledText && styles.faded]}>
          <CustomIcon iconKey={CustomIconKey.NEXT} size={16} color={PaletteTavelin.gray600} />
        </View>
      </TouchableOpacity>
      {isOpen && <View style={styles.content}>{children}</View>}
    </View>
  );
}

/**
 * A single icon serves both states, turned a quarter one way when closed and the other way when
 * open. Grey has to follow the label or value style in the lists above, because the later colour
 * wins.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 12, backgroundColor: PaletteTavelin.black500 },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 12,
  },
  // A value that doesn't fit beside its label goes below it.
  texts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  labels: { flexShrink: 1, gap: 2 },
  label: { ...TextStyles.body, color: PaletteTavelin.white100 },
  note: { ...TextStyles.caption, color: PaletteTavelin.gray1000 },
  value: { ...TextStyles.label, color: PaletteTavelin.white100 },
  grey: { color: PaletteTavelin.gray600 },
  down: { transform: [{ rotate: '90deg' }] },
  up: { transform: [{ rotate: '-90deg' }] },
  faded: { opacity: 0.3 },
  content: { paddingHorizontal: 20, paddingBottom: 10 },
});
