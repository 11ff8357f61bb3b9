/*
 * Draws a button as two stacked layers: a backing View and, on top of it, the pressable fill.
 * `disabled` fades both the fill and the text and blocks presses, while `loading` swaps the text
 * for an indicator and leaves presses alone. With neither text nor `loading`, the button is drawn
 * empty.
 */
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { Text } from './Text';
import { HexToRgb, PaletteTavelin, TextStyles } from './theme';

export interface ButtonFlatProps {
  text?: string;
  /** The fill, as "#RRGGBB". */
  color?: string;
  disabled?: boolean;
  onPress?: () => void;
  /**
   * Goes to both layers. On the backing, its width, corner radius and colour are overridden; on
   * the button it can change the size and shape, but the colour still comes from `color`.
   */
  customStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  transparentBackView?: boolean;
  loading?: boolean;
  testID?: string;
}

/** A solid full-width button. Disabled, its fill fades and lets the backing show through. */
export function ButtonFlat({
  text,
  color = PaletteTavelin.red100,
  disabled = false,
  onPress,
  customStyle,
  textStyle,
  transparentBackView = false,
  loading = false,
  testID,
}: ButtonFlatProps) {
  const backing = transparentBackView ? PaletteTavelin.transparent : PaletteTavelin.black200;
  // At 0.2 the backing shows through the fill, so this is where `transparentBackView` matters:
  // what lies behind the button shows instead.
  const fill = disabled ? HexToRgb(color, 0.2) : color;
  return (
    <View style={[customStyle, styles.backing, { backgroundColor: backing }]}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={text}
        aria-busy={loading}
        disabled={disabled}
        onPress={onPress}
        testID={testID}
        style={[styles.button, customStyle, { backgroundColor: fill }]}
      >
        {loading ? (
          <LoadingIndicator thickness={2} testID="button-flat-loading-indicator" />
        ) : (
          !!text && (
            <Text style={[styles.label, textStyle, { opacity: disabled ? 0.2 : 1 }]}>{text}</Text>
          )
        )}
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  backing: { width: '100%', borderRadius: 12 },
  button: { width: '100%', height: 48, borderRadius: 12, justifyContent: 'center' },
  label: { ...TextStyles.label, color: PaletteTavelin.white100, textAlign: 'center' },
});
