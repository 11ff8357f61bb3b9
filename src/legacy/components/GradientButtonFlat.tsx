/*
 * Stacks a shadow box, a gradient and a touchable into a button 56 points high that fills its
 * parent's width. It holds no state, and a press goes straight to `onPress`.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomLinearGradient } from './CustomLinearGradient';
import { InsetShadow } from './InsetShadow';
import { Text } from './Text';
import { PaletteTavelin, TextStyles } from './theme';

interface GradientButtonFlatProps {
  /**
   * An empty string leaves out the label but keeps the button and its height.
   */
  text: string;
  initialColor?: string;
  endColor?: string;
  /**
   * Only switches the opacity between 0 and 1. The shadow box stays in the tree either way, so the
   * layout doesn't change.
   */
  showInsetShadow?: boolean;
  onPress?: () => void;
  testID?: string;
}

/** The full-width gradient button, as on the sign-in and welcome screens. */
export function GradientButtonFlat({
  text,
  initialColor = PaletteTavelin.black100,
  endColor = PaletteTavelin.black400,
  showInsetShadow = false,
  onPress,
  testID,
}: GradientButtonFlatProps) {
  // `testID` marks the outer view, not the touchable that handles the press.
  return (
    <View style={{ width: '100%' }} testID={testID}>
      <InsetShadow
        width="100%"
        height={56}
        borderRadius={10}
        xOffset={0}
        yOffset={1}
        enableInsetLightShadow
        opacity={showInsetShadow ? 1 : 0}
      >
        <CustomLinearGradient colors={[initialColor, endColor]} style={styles.face}>
          <TouchableOpacity accessibilityRole="button" onPress={onPress} style={styles.touchable}>
            {!!text && <Text style={styles.label}>{text}</Text>}
          </TouchableOpacity>
        </CustomLinearGradient>
      </InsetShadow>
    </View>
  );
}

/**
 * The touchable repeats the 56 points of the shadow box, so the whole face reacts to a press.
 */
const styles = StyleSheet.create({
  face: { flex: 1, borderRadius: 12 },
  touchable: { height: 56, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  label: { ...TextStyles.labelLarge, color: PaletteTavelin.white100, lineHeight: 18 },
});
