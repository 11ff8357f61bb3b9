/*
 * Draws a breaker slot as a pressable box with a single line of action text. The number of poles
 * sets the height, and the side decides which end the text is aligned to.
 */
import { Box, Text, Touchable } from '../primitives';
import {
  BORDER_RADIUS,
  BORDER_WIDTH,
  getBreakerHeight,
  PADDING,
  type Poles,
  type Side,
} from './constants';
import { useBreakerColors } from './useBreakerColors';

type Props = {
  poles?: Poles;
  side?: Side;
  testID?: string;
  onPress?: () => void;
  editLabelText?: string;
};

export const EditBreaker = ({ poles, side = 'left', testID, onPress, editLabelText }: Props) => {
  // The text colour is split off because the remaining colours are spread onto the box as its
  // props.
  const { textColor, ...boxColors } = useBreakerColors().edit;
  return (
    <Touchable dims style={{ borderRadius: BORDER_RADIUS }} testID={testID} onPress={onPress}>
      <Box
        width="100%"
        height={getBreakerHeight(poles)}
        {...boxColors}
        borderRadius={BORDER_RADIUS}
        borderWidth={BORDER_WIDTH}
        paddingHorizontal={PADDING}
        justifyContent="center"
        alignItems={side === 'left' ? 'flex-start' : 'flex-end'}
      >
        <Text variant="secondaryContentText" color={textColor}>
          {editLabelText}
        </Text>
      </Box>
    </Touchable>
  );
};
