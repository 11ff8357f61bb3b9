/*
 * Draws a short text in a rounded, bordered tag, in the colours that useTagTextColors gives for
 * its variant.
 */
import { Box, Text } from '../primitives';
import { BORDER_RADIUS, BORDER_WIDTH, HORIZONTAL_PADDING, VERTICAL_PADDING } from './constants';
import { type TagTextVariant, useTagTextColors } from './useTagTextColors';

export type TagTextProps = { testID?: string; text?: string; variant?: TagTextVariant };

export const TagText = ({ testID = 'tagText', text = '', variant = 'red' }: TagTextProps) => {
  // The text's colour is taken out because it belongs to the Text. The rest goes to the Box, which
  // gets no bg for 'outlined'.
  const { textColor, ...boxColors } = useTagTextColors()[variant];
  return (
    <Box
      testID={testID}
      paddingHorizontal={HORIZONTAL_PADDING}
      paddingVertical={VERTICAL_PADDING}
      borderRadius={BORDER_RADIUS}
      borderWidth={BORDER_WIDTH}
      {...boxColors}
    >
      <Text variant="secondaryContentHighlight" color={textColor} testID={`${testID}-text`}>
        {text}
      </Text>
    </Box>
  );
};
