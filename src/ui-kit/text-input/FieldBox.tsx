import { Box, type BoxProps } from '../primitives';
import { BORDER_RADIUS, BOX_HEIGHT, HORIZONTAL_PADDING, VERTICAL_GAP } from './constants';

/** The box of every form field. It keeps taps beside the text to itself, so the keyboard stays. */
export const FieldBox = (props: BoxProps) => (
  <Box
    onStartShouldSetResponder={() => true}
    flexDirection="row"
    alignItems="center"
    gap={VERTICAL_GAP}
    height={BOX_HEIGHT}
    paddingHorizontal={HORIZONTAL_PADDING}
    borderRadius={BORDER_RADIUS}
    {...props}
  />
);
