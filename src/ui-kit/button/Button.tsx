/*
 * Draws the app's button in three variants. Variant and flavor select a colour set from the theme,
 * `useButtonThemeStyles` narrows it to the colours of the current state, and its press handlers go
 * back to Touchable to drive that state. Touchable handles presses and accessibility, while the
 * inner Box carries the look and takes the remaining props.
 */
import { memo, type ReactNode } from 'react';
import { Box, type BoxProps, LoadingIndicator, Text, Touchable } from '../primitives';
import { type ButtonColors, useTheme } from '../theme';
import {
  BORDER_RADIUS,
  buttonHeights,
  buttonLabelTextSizes,
  buttonPaddings,
  loadingIndicatorSizes,
  loadingIndicatorThickness,
  PRESS_IN_DELAY,
  SECONDARY_BORDER_WIDTH,
  shadowProps,
  TERTIARY_HORIZONTAL_PADDING,
} from './constants';
import { useButtonThemeStyles } from './useButtonThemeStyles';

/**
 * Ties each flavor to the variants that offer it, so a destructive tertiary button does not
 * compile.
 */
type Look =
  | { variant: 'primary'; flavor?: 'common' | 'emphasized' | 'destructive' }
  | { variant: 'secondary'; flavor?: 'common' | 'destructive' }
  | { variant: 'tertiary'; flavor?: 'common' };

export type ButtonProps = Look &
  Omit<BoxProps, 'children'> & {
    onPress?: () => void;
    disabled?: boolean;
    size?: 'small' | 'standard';
    label?: string;
    /**
     * Swaps the label for a spinner and blocks presses, but keeps the colours of an enabled
     * button.
     */
    loading?: boolean;
    /**
     * Appears only beside the label of a small secondary button that is not loading.
     */
    trailingElement?: ReactNode;
  };

/**
 * `memo` compares props shallowly, so a `trailingElement` or `onPress` created anew by the parent
 * still causes a render. As `accessibilityLabel` defaults to `label`, the button keeps its spoken
 * name while the spinner hides the text.
 */
export const Button = memo(
  ({
    onPress,
    disabled = false,
    testID,
    size = 'standard',
    label,
    variant,
    flavor = 'common',
    loading = false,
    trailingElement,
    accessibilityLabel = label,
    accessibilityHint,
    ...boxProps
  }: ButtonProps) => {
    const { buttonFlavors } = useTheme().components;
    // The wider type allows a lookup by a flavor that this variant may lack; the result is then
    // undefined, and the hook throws.
    const flavors: Record<string, ButtonColors> | undefined = buttonFlavors[variant];
    const { backgroundColor, borderColor, textColor, onPressIn, onPressOut } = useButtonThemeStyles(
      disabled,
      flavors?.[flavor],
    );

    // `boxProps` is spread last, so a caller's `backgroundColor` or `minHeight` replaces the one
    // set here, in the pressed and disabled states too.
    return (
      <Touchable
        testID={testID}
        onPress={onPress}
        onPressIn={onPressIn}
        onPressOut={onPressOut}
        unstable_pressDelay={PRESS_IN_DELAY}
        disabled={disabled || loading}
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={accessibilityHint}
        aria-busy={loading}
        style={{ borderRadius: BORDER_RADIUS }}
      >
        <Box
          // A label that wraps at a large type makes the button taller.
          minHeight={buttonHeights[size]}
          paddingVertical={buttonPaddings[size].vertical}
          backgroundColor={backgroundColor}
          borderColor={borderColor}
          borderWidth={variant === 'secondary' ? SECONDARY_BORDER_WIDTH : 0}
          alignSelf={variant === 'tertiary' ? 'center' : undefined}
          paddingHorizontal={
            variant === 'tertiary' ? TERTIARY_HORIZONTAL_PADDING : buttonPaddings[size].horizontal
          }
          borderRadius={BORDER_RADIUS}
          flexDirection="row"
          alignItems="center"
          justifyContent="center"
          {...(variant === 'primary' && shadowProps)}
          {...boxProps}
        >
          {loading ? (
            <LoadingIndicator
              testID="button-loading-indicator"
              // The button itself says that it is busy.
              accessible={false}
              accessibilityRole="none"
              size={loadingIndicatorSizes[size]}
              thickness={loadingIndicatorThickness[size]}
              color={['system.warning', 'system.success', 'neutral.500']}
            />
          ) : (
            <>
              <Text
                variant="button"
                color={textColor}
                flexShrink={1}
                textAlign="center"
                fontSize={buttonLabelTextSizes[size]}
                textDecorationLine={variant === 'tertiary' ? 'underline' : 'none'}
              >
                {label}
              </Text>
              {size === 'small' && variant === 'secondary' && trailingElement}
            </>
          )}
        </Box>
      </Touchable>
    );
  },
);
