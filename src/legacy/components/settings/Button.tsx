/*
 * Stacks an inset shadow, a touchable and a gradient face into one square button. The brand
 * colour, if given, decides both the face and the shadows through colorsOf, and the same border
 * radius goes to the shadow and the gradient so that their corners coincide. Icon and text share
 * the face in a column.
 */
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { CustomLinearGradient } from '@/legacy/components/CustomLinearGradient';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { Text } from '@/legacy/components/Text';
import { BlendMethods, blend, PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface ButtonProps {
  /**
   * Used for both width and height.
   */
  size: number;
  borderRadius?: number;
  /** Tints the button. */
  brandColor?: string;
  enableInsetDarkShadow?: boolean;
  enableInsetLightShadow?: boolean;
  /** An icon. */
  children?: ReactNode;
  /**
   * An empty string counts as no text. Beside an icon it is held to one line, alone it may take
   * three.
   */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  iconContainerStyle?: StyleProp<ViewStyle>;
  touchableStyle?: StyleProp<ViewStyle>;
  /**
   * Without a handler the button is neither accessible nor focusable, so it serves as plain
   * decoration.
   */
  onPress?: () => void;
  /**
   * Blocks presses but does not change the look.
   */
  disabled?: boolean;
  testID?: string;
}

const { NORMAL, SOFT_LIGHT } = BlendMethods;

/**
 * An empty brand gets the neutral greys too. The shadow keys must keep the names of InsetShadow's
 * props, because Button spreads them.
 */
const colorsOf = (brand?: string) =>
  brand
    ? {
        face: [
          blend(PaletteTavelin.white100, brand, 0.8, SOFT_LIGHT),
          blend(PaletteTavelin.white100, brand, 0.1, SOFT_LIGHT),
        ] as const,
        lightShadow: blend(PaletteTavelin.white100, brand, 0.3, NORMAL),
        darkShadow: blend(PaletteTavelin.black1100, brand, 0.3, NORMAL),
      }
    : {
        face: [PaletteTavelin.gray2300, PaletteTavelin.black500] as const,
        lightShadow: PaletteTavelin.gray2100,
        darkShadow: PaletteTavelin.black600,
      };

/** The square raised button of the settings, with an icon, a text or both. */
export function Button({
  size,
  borderRadius = 32,
  brandColor,
  enableInsetDarkShadow = true,
  enableInsetLightShadow = true,
  children,
  text,
  textStyle,
  iconContainerStyle,
  touchableStyle,
  onPress,
  disabled = false,
  testID,
}: ButtonProps) {
  // Splits off the gradient's two colours; what remains goes straight to InsetShadow.
  const { face, ...shadows } = colorsOf(brandColor);
  return (
    <InsetShadow
      {...shadows}
      width={size}
      height={size}
      borderRadius={borderRadius}
      xOffset={1}
      yOffset={1}
      enableInsetDarkShadow={enableInsetDarkShadow}
      enableInsetLightShadow={enableInsetLightShadow}
    >
      <TouchableOpacity
        accessible={!!onPress}
        focusable={!!onPress}
        activeOpacity={0.5}
        disabled={disabled}
        onPress={onPress}
        style={[styles.fill, touchableStyle]}
        testID={testID}
      >
        <CustomLinearGradient colors={face} angle={135} style={[styles.fill, { borderRadius }]}>
          {children && <View style={[styles.icon, iconContainerStyle]}>{children}</View>}
          {!!text && (
            <View style={styles.text}>
              <Text numberOfLines={children ? 1 : 3} style={[styles.label, textStyle]}>
                {text}
              </Text>
            </View>
          )}
        </CustomLinearGradient>
      </TouchableOpacity>
    </InsetShadow>
  );
}

/**
 * With both parts present, the icon gets two thirds of the height and the text one third.
 */
const styles = StyleSheet.create({
  fill: { width: '100%', height: '100%' },
  icon: { flex: 2, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { ...TextStyles.body, color: PaletteTavelin.white100, textAlign: 'center' },
});
