/*
 * Draws a row-shaped card that is a button only when it gets `onPress`. Its content arrives as
 * `children` within `boxProps`. These are spread last, so callers such as NavigationCard can
 * replace height, background and corners.
 */
import { Box, type BoxProps, Touchable } from '../primitives';
import { useTheme } from '../theme';
import { CARD_BORDER_RADIUS, CARD_BORDER_RADIUS_CIRCLE, CARD_HEIGHT } from './constants';

export type CardProps = BoxProps & { state?: 'active' | 'inactive'; onPress?: () => void };

export const Card = ({ testID, state = 'active', onPress, ...boxProps }: CardProps) => {
  const { cardProperties } = useTheme().components;
  // Without `onPress`, the wrapper is not an accessible element itself, so a screen reader can
  // reach the content inside it.
  return (
    <Touchable
      testID={testID}
      onPress={onPress}
      disabled={!onPress}
      accessible={Boolean(onPress)}
      accessibilityRole={onPress ? 'button' : 'none'}
      style={{ borderRadius: CARD_BORDER_RADIUS }}
    >
      <Box
        width="100%"
        height={CARD_HEIGHT}
        backgroundColor={cardProperties[state].backgroundColor}
        flexDirection="row"
        justifyContent="space-between"
        alignItems="center"
        borderTopStartRadius={CARD_BORDER_RADIUS}
        borderBottomStartRadius={CARD_BORDER_RADIUS}
        borderTopEndRadius={CARD_BORDER_RADIUS_CIRCLE}
        borderBottomEndRadius={CARD_BORDER_RADIUS_CIRCLE}
        {...boxProps}
      />
    </Touchable>
  );
};
