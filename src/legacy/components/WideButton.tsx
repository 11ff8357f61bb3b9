/*
 * Draws a pressable gradient face inside an inset shadow, with one or two lines of text, an
 * optional icon and optional content below. The container style is split first: its height and
 * radius go to both the shadow and the face, the rest to the shadow. Whether there are children
 * then decides between a slim button with centred text and a tall card with text placed from the
 * top. The disabled state dims colours, texts and icon through one shared strength.
 */
import type { ComponentType, ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { CustomLinearGradient } from './CustomLinearGradient';
import { InsetShadow } from './InsetShadow';
import { markCurrent } from './markCurrent';
import { Text } from './Text';
import { BlendMethods, blend, PaletteTavelin, TextStyles } from './theme';

/**
 * The constant and the type share a name, so one import serves both as IconPosition.LEFT and as
 * the type of the prop.
 */
export const IconPosition = { LEFT: 'Left', RIGHT: 'Right' } as const;
export type IconPosition = (typeof IconPosition)[keyof typeof IconPosition];

export interface WideButtonProps {
  text?: string;
  subtext?: string;
  textStyle?: StyleProp<TextStyle>;
  subtextStyle?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
  /** Its height, width and corner radius size the button, the rest styles the box around it. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Its height and top margin place the texts and the icon. */
  textContainerStyle?: StyleProp<ViewStyle>;
  Icon?: ComponentType;
  iconPosition?: IconPosition;
  showLoadingSpinner?: boolean;
  loadingSpinnerSize?: number;
  loadingSpinnerThickness?: number;
  loading?: boolean;
  yOffset?: number;
  disabled?: boolean;
  /** Tells a screen reader that this button is the chosen one of several. */
  isCurrent?: boolean;
  onPress?: () => void;
  colorAboveGradient?: string;
  colorBelowGradient?: string;
  lightShadow?: string;
  /** Content below the texts; it makes the button a tall card. */
  children?: ReactNode;
  testID?: string;
}

/** The raised gradient button. */
export function WideButton({
  text = '',
  subtext = '',
  textStyle,
  subtextStyle,
  maxFontSizeMultiplier = MAX_FONT_SIZE_MULTIPLIER,
  containerStyle,
  textContainerStyle,
  Icon,
  iconPosition = IconPosition.RIGHT,
  showLoadingSpinner = false,
  loadingSpinnerSize = 30,
  loadingSpinnerThickness = 3,
  loading = false,
  yOffset = 1,
  disabled = false,
  isCurrent,
  onPress,
  colorAboveGradient = PaletteTavelin.black100,
  colorBelowGradient = PaletteTavelin.black200,
  lightShadow = PaletteTavelin.gray1500,
  children,
  testID,
}: WideButtonProps) {
  // Flattening turns a nested style array into one object so that the size can be taken out; a
  // missing style yields an empty object, and so width '100%' and radius 12.
  const {
    height: containerHeight,
    width = '100%',
    borderRadius = 12,
    ...outerStyle
  } = StyleSheet.flatten(containerStyle) ?? {};
  const { height: textHeight, marginTop: textTop = 21 } =
    StyleSheet.flatten(textContainerStyle) ?? {};
  const isCard = !!children;
  const oneLine = { numberOfLines: 1, maxFontSizeMultiplier };
  // An explicit height wins, even 0; otherwise a card is 113 high and a slim button 48.
  const height = containerHeight ?? (isCard ? 113 : 48);
  const strength = disabled ? 0.4 : 1;
  // The shadow and the face get a number, so a radius given as a string such as '50%' becomes 12.
  const corner = typeof borderRadius === 'number' ? borderRadius : 12;

  const face = (color: string) =>
    blend(color, PaletteTavelin.black500, strength, BlendMethods.NORMAL);
  // A card by default reserves a text box 48 high, 21 below its top. The slim layout skips both
  // defaults, though textContainerStyle is applied after textPlace and can still set them.
  const textPlace: ViewStyle = isCard
    ? { height: textHeight ?? 48, marginTop: textTop }
    : { alignSelf: 'center', maxWidth: '100%', paddingHorizontal: 8 };
  // A slim button gives the icon a square at one end: with a container height of 60 and no text
  // height it is 60 by 60.
  const iconPlace: ViewStyle = isCard
    ? { marginTop: textTop, marginLeft: 20 }
    : { width: containerHeight ?? 48 };

  // The label joins the texts that are not empty, so 'Save' and 'Now' become 'Save, Now', and is
  // undefined rather than empty with neither. The spinner needs showLoadingSpinner, loading and at
  // least one text, and takes the place of both texts; loading alone marks the button busy but
  // doesn't disable it. Opacity comes last in the text styles, so a caller's style can't undo the
  // dimming.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={[text, subtext].filter(Boolean).join(', ') || undefined}
      aria-busy={loading}
      {...markCurrent(isCurrent)}
      onPress={onPress}
      disabled={disabled}
      testID={testID}
    >
      <InsetShadow
        height={height}
        width={width}
        borderRadius={corner}
        xOffset={0}
        yOffset={yOffset}
        lightShadow={lightShadow}
        enableOuterShadow
        enableInsetLightShadow
        opacity={strength}
        style={outerStyle}
      >
        <CustomLinearGradient
          colors={[face(colorAboveGradient), face(colorBelowGradient)]}
          style={[
            styles.face,
            { height, borderRadius: corner },
            !isCard && { justifyContent: 'center' },
          ]}
        >
          {!!(text || subtext) && (
            <View style={[textPlace, textContainerStyle]}>
              {showLoadingSpinner && loading ? (
                <LoadingIndicator
                  size={loadingSpinnerSize}
                  thickness={loadingSpinnerThickness}
                  testID="wide-button-loading-indicator"
                />
              ) : (
                <>
                  <Text {...oneLine} style={[styles.text, textStyle, { opacity: strength }]}>
                    {text}
                  </Text>
                  {!!subtext && (
                    <Text {...oneLine} style={[styles.text, subtextStyle, { opacity: strength }]}>
                      {subtext}
                    </Text>
                  )}
                </>
              )}
            </View>
          )}
          {Icon && (
            <View
              style={[
                styles.icon,
                { height: textHeight ?? containerHeight ?? 48, opacity: strength },
                iconPosition === IconPosition.RIGHT ? { right: 0 } : { left: 0 },
                iconPlace,
              ]}
            >
              <Icon />
            </View>
          )}
          {children}
        </CustomLinearGradient>
      </InsetShadow>
    </TouchableOpacity>
  );
}

/**
 * The icon is out of the flow, so it doesn't shift the texts or the children.
 */
const styles = StyleSheet.create({
  face: { width: '100%', boxShadow: '0 1px 2px rgba(0, 0, 0, 0.3)' },
  text: { ...TextStyles.label, color: PaletteTavelin.white100, paddingHorizontal: 6 },
  icon: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
});
