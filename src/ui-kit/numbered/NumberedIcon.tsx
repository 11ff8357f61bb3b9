/*
 * Draws one digit in the middle of a circle of fixed size, in colours from the theme. The text
 * doesn't grow with the system's font size, as the circle wouldn't grow with it.
 */
import { Box, Text } from '../primitives';
import { useTheme } from '../theme';
import { BORDER_RADIUS, HEIGHT_WIDTH, LINE_HEIGHT } from './constants';

export type NumberedIconProps = { testID?: string; number: number };

export const NumberedIcon = ({ testID, number }: NumberedIconProps) => {
  const { backgroundColor, textColor } = useTheme().components.numberedIconProperties;
  // Stands after `useTheme`, as a hook must run on every render. 9 is drawn, while 10 leaves a
  // warning and no element.
  if (number > 9) {
    console.warn('NumberedIcon only supports 1 digit numbers.');
    return null;
  }
  return (
    <Box
      testID={testID}
      width={HEIGHT_WIDTH}
      height={HEIGHT_WIDTH}
      borderRadius={BORDER_RADIUS}
      backgroundColor={backgroundColor}
      justifyContent="center"
    >
      <Text
        variant="button"
        color={textColor}
        textAlign="center"
        lineHeight={LINE_HEIGHT}
        allowFontScaling={false}
      >
        {number}
      </Text>
    </Box>
  );
};
