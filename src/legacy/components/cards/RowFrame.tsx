/*
 * Wraps the content of a row in a shadowed frame of fixed height and makes it pressable when there
 * is something to call.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { PaletteTavelin } from '@/legacy/components/theme';

/**
 * Exported so that the content can round its own background to the same corners.
 */
export const ROW_RADIUS = 10;

export interface RowFrameProps {
  /**
   * Without it the frame is disabled and isn't announced as a button.
   */
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The raised frame of a circuit's row, which takes its press. */
export const RowFrame = ({
  onPress,
  disabled,
  style,
  testID,
  children,
}: RowFrameProps & { children: ReactNode }) => (
  <View style={[styles.row, style]}>
    <TouchableOpacity
      accessibilityRole={onPress && 'button'}
      disabled={disabled || !onPress}
      onPress={onPress}
      style={styles.fill}
      testID={testID}
    >
      <InsetShadow
        height="100%"
        borderRadius={ROW_RADIUS}
        xOffset={0}
        yOffset={1}
        lightShadow={PaletteTavelin.gray2000}
        enableOuterShadow
        enableInsetLightShadow
      >
        {children}
      </InsetShadow>
    </TouchableOpacity>
  </View>
);

/**
 * The inner parts fill this height, so a caller changes the whole row by passing another height in
 * style.
 */
const styles = StyleSheet.create({
  row: { width: '100%', height: 75 },
  fill: { height: '100%' },
});
