/*
 * Draws a chip that acts as a checkbox, showing either a text or a number. It keeps no state: a
 * press reports the opposite of `selected`, and the chip looks different only when the owner
 * passes the new value back. `getColor` picks the colours from the state and flavor, and the
 * variant decides the content and how the width is found.
 */
import { Box, Text, Touchable } from '../primitives';
import { useTheme } from '../theme';
import {
  BORDER_RADIUS,
  BORDER_WIDTH,
  PADDING_HORIZONTAL,
  selectableHeights,
  WIDTH,
} from './constants';
import { getColor, type SelectableFlavor } from './getColor';

export type SelectableProps = {
  testID?: string;
  /**
   * A number sits in a box of fixed width without side padding; a text makes the chip as wide as
   * it needs, with padding at both sides.
   */
  variant?: 'text' | 'number';
  text?: string;
  number?: number;
  selected?: boolean;
  disabled?: boolean;
  height?: keyof typeof selectableHeights;
  flavor?: SelectableFlavor;
  /**
   * Gets the state that the press asks for: false when the chip is selected now.
   */
  onSelected?: (selected: boolean) => void;
};

export const Selectable = ({
  testID,
  variant = 'text',
  text = 'Item option',
  number = 1,
  selected = false,
  disabled = false,
  height = 'standard',
  flavor = 'common',
  onSelected,
}: SelectableProps) => {
  const { selectableProperties } = useTheme().components;
  // What is left after taking out `textColor` is spread on the box, so any further key that
  // `getColor` returns becomes a prop of the box.
  const { textColor, ...boxColors } = getColor(
    { selected, disabled },
    flavor,
    selectableProperties,
  );
  const isNumber = variant === 'number';
  return (
    <Touchable
      disabled={disabled}
      onPress={() => onSelected?.(!selected)}
      accessibilityRole="checkbox"
      aria-checked={selected}
      style={{ borderRadius: BORDER_RADIUS }}
    >
      <Box
        testID={testID}
        {...boxColors}
        borderWidth={BORDER_WIDTH}
        borderRadius={BORDER_RADIUS}
        width={isNumber ? WIDTH : undefined}
        height={selectableHeights[height]}
        justifyContent="center"
      >
        <Text
          variant="secondaryContentHighlight"
          color={textColor}
          textAlign="center"
          paddingHorizontal={isNumber ? 0 : PADDING_HORIZONTAL}
          testID={`${testID}-${variant}`}
        >
          {isNumber ? number : text}
        </Text>
      </Box>
    </Touchable>
  );
};
