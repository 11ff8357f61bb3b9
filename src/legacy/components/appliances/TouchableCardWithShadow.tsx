/*
 * Draws the face of a card inside an inset shadow, either as a pressable or as a plain dimmed
 * view. The overlay is a sibling placed after the face, so it lies on top and takes its own
 * presses in both cases.
 */
import type { ReactNode } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { InsetShadow } from '../InsetShadow';
import { onSpaceBar } from '../spaceBar';
import { PaletteTavelin } from '../theme';
import { APPLIANCE_CARD_BORDER_RADIUS } from './constants';

interface TouchableCardWithShadowProps {
  height?: DimensionValue;
  width?: DimensionValue;
  shadowStyle?: StyleProp<ViewStyle>;
  /**
   * Comes last in the list of styles, so it can override the face's colour and the dimming of an
   * inert card.
   */
  containerStyle?: StyleProp<ViewStyle>;
  onPressButton?: () => void;
  /**
   * When false, the card ignores `onPressButton` and `isChecked`, but the overlay is neither
   * dimmed nor disabled.
   */
  isTouchable?: boolean;
  /** Makes the card a checkbox for a screen reader. */
  isChecked?: boolean;
  /** A second control, laid over the card. A screen reader wouldn't find it inside the card. */
  overlay?: ReactNode;
  children?: ReactNode;
  testID?: string;
}

export function TouchableCardWithShadow({
  height,
  width,
  shadowStyle,
  containerStyle,
  onPressButton,
  isTouchable = true,
  isChecked,
  overlay,
  children,
  testID,
}: TouchableCardWithShadowProps) {
  // An `isChecked` of false still means a checkbox, an unchecked one; only undefined leaves a
  // button. A test for truth would change the role whenever the card is unchecked, and would drop
  // the space bar handler with it.
  const isCheckbox = isChecked !== undefined;
  return (
    <InsetShadow
      height={height}
      width={width}
      borderRadius={APPLIANCE_CARD_BORDER_RADIUS}
      xOffset={0}
      yOffset={1}
      lightShadow={PaletteTavelin.gray2000}
      enableOuterShadow
      enableInsetLightShadow
      style={shadowStyle}
    >
      <View style={styles.face}>
        {isTouchable ? (
          <TouchableOpacity
            accessibilityRole={isCheckbox ? 'checkbox' : 'button'}
            aria-checked={isChecked}
            activeOpacity={0.7}
            {...(isCheckbox && onSpaceBar(onPressButton))}
            onPress={onPressButton}
            style={[styles.face, containerStyle]}
            testID={testID}
          >
            {children}
          </TouchableOpacity>
        ) : (
          <View style={[styles.face, styles.inert, containerStyle]} testID={testID}>
            {children}
          </View>
        )}
        {overlay}
      </View>
    </InsetShadow>
  );
}

const styles = StyleSheet.create({
  face: {
    flex: 1,
    borderRadius: APPLIANCE_CARD_BORDER_RADIUS,
    backgroundColor: PaletteTavelin.black200,
  },
  inert: { opacity: 0.7 },
});
