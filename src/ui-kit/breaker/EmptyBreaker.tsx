/*
 * Draws an unoccupied breaker slot as a pressable, hatched box. The hatching is an SVG pattern one
 * stroke wide and as tall as the slot, which repeats across whatever width the box gets.
 */
import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, Path, Pattern, Rect } from 'react-native-svg';
import { Box, Touchable } from '../primitives';
import {
  BORDER_RADIUS,
  BORDER_WIDTH,
  GAP,
  getBreakerHeight,
  HATCHING_DISTANCE,
  type Poles,
} from './constants';
import { useBreakerColors } from './useBreakerColors';

type Props = { poles?: Poles; testID?: string; onPress?: () => void };

export const EmptyBreaker = ({ poles = 'single', testID, onPress }: Props) => {
  const { backgroundColor, borderColor, hatching } = useBreakerColors().empty;
  // The fill refers to the pattern by name, so each slot needs an ID of its own.
  const pattern = useId();
  const height = getBreakerHeight(poles);
  // Each stroke rises by one distance across the tile and meets the next tile's stroke at the
  // edge, giving unbroken diagonals. With a distance of 10 and a height of 45, there are five,
  // from `M0 10L10 0` to `M0 50L10 40`.
  const strokes = Array.from(
    { length: Math.ceil(height / HATCHING_DISTANCE) },
    (_, stroke) =>
      `M0 ${HATCHING_DISTANCE * (stroke + 1)}L${HATCHING_DISTANCE} ${HATCHING_DISTANCE * stroke}`,
  );
  // The border is a separate layer after the SVG, so the hatching can't cover it.
  return (
    <Touchable
      dims
      style={{ borderRadius: BORDER_RADIUS }}
      testID={testID}
      onPress={onPress}
      accessibilityLabel="Empty space"
    >
      <Box
        width="100%"
        height={height}
        backgroundColor={backgroundColor}
        borderRadius={BORDER_RADIUS}
        gap={GAP}
      >
        <Svg width="100%" height={height}>
          <Defs>
            <Pattern
              id={pattern}
              x={-4}
              width={HATCHING_DISTANCE}
              height={height}
              patternUnits="userSpaceOnUse"
            >
              <Path d={strokes.join('')} stroke={hatching} strokeLinecap="square" />
            </Pattern>
          </Defs>
          <Rect width="100%" height={height} rx={BORDER_RADIUS} fill={`url(#${pattern})`} />
        </Svg>
        <Box
          borderRadius={BORDER_RADIUS}
          borderWidth={BORDER_WIDTH}
          borderColor={borderColor}
          style={StyleSheet.absoluteFill}
        />
      </Box>
    </Touchable>
  );
};
