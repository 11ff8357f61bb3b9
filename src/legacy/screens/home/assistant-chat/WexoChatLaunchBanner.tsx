/*
 * Draws a pressable, pill-shaped banner with a one-line label on a colour gradient and, if asked
 * for, an arrow after the label. It keeps no state: the caller supplies the text and the press
 * handler.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { Box, type BoxProps } from '@/ui-kit';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

/**
 * Props that the banner doesn't name itself go to the inner `Box` after its defaults and so
 * override them. A `height` of 40 replaces the 54, and a `style` replaces the whole default style,
 * while the gradient keeps its own rounding.
 */
interface WexoChatLaunchBannerProps extends BoxProps {
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
  label: string;
  showArrowIcon?: boolean;
}

export function WexoChatLaunchBanner({
  onPress,
  disabled = false,
  testID,
  label,
  showArrowIcon = false,
  ...box
}: WexoChatLaunchBannerProps) {
  // The press feedback waits 50 ms after the touch. The gradient runs straight from left to right,
  // as `start` and `end` differ just in x.
  return (
    <Pressable
      role="button"
      unstable_pressDelay={50}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
    >
      <LinearGradient
        colors={['rgba(0, 245, 234, 0.46)', 'rgba(121, 123, 255, 0.66)']}
        start={{ x: 0, y: 0.5 }}
        end={{ x: 1, y: 0.5 }}
        style={{ borderRadius: 30 }}
      >
        <Box
          flexDirection="row"
          alignItems="center"
          justifyContent="center"
          width="100%"
          height={54}
          style={{ borderRadius: 30 }}
          {...box}
        >
          <Text body1 secondary numberOfLines={1} maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}>
            {label}
          </Text>
          {showArrowIcon && (
            <CustomIcon
              iconKey={CustomIconKey.ARROW_RIGHT_BOLD}
              size={20}
              style={{ marginLeft: 5 }}
            />
          )}
        </Box>
      </LinearGradient>
    </Pressable>
  );
}
