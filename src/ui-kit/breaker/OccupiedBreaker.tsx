/*
 * Draws a breaker slot that is taken but has no name, as a pressable box with a stub picture
 * inside. `poles` sets both the box height and the drawing, and `side` picks the drawing's
 * direction; with neither given, it is a single left breaker, 40 high.
 */
import { SvgXml } from 'react-native-svg';
import { Box, Touchable } from '../primitives';
import {
  BORDER_RADIUS,
  BORDER_WIDTH,
  GAP,
  getBreakerHeight,
  getStubSvgXml,
  type Poles,
  type Side,
} from './constants';
import { useBreakerColors } from './useBreakerColors';

type Props = { poles?: Poles; side?: Side; testID?: string; onPress?: () => void };

export const OccupiedBreaker = ({ poles = 'single', side = 'left', testID, onPress }: Props) => {
  // `stub` is split off because it colours the SVG; the remaining colours are spread onto Box as
  // its props.
  const { stub, ...boxColors } = useBreakerColors().occupied;
  return (
    <Touchable
      dims
      style={{ borderRadius: BORDER_RADIUS }}
      testID={testID}
      onPress={onPress}
      accessibilityLabel="Breaker without a name"
    >
      <Box
        width="100%"
        height={getBreakerHeight(poles)}
        {...boxColors}
        borderRadius={BORDER_RADIUS}
        borderWidth={BORDER_WIDTH}
        gap={GAP}
        alignItems="center"
        justifyContent="center"
      >
        <SvgXml xml={getStubSvgXml(poles, side)} color={stub} />
      </Box>
    </Touchable>
  );
};
