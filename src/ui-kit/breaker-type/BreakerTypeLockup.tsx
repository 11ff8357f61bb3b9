/*
 * Shows a breaker drawing in a rounded square with a label underneath, as one option of a radio
 * choice. The component holds no selection: `state` selects the colours and tells accessibility
 * tools whether the option is checked, and a press is merely reported to the parent.
 */
import { Box, Text, Touchable } from '../primitives';
import { BreakerType } from './BreakerType';
import type { BreakerTypes } from './breakerTypes';
import {
  BORDER_RADIUS,
  BREAKER_TYPE_CONTAINER_HEIGHT,
  breakerTypeLockupStyle,
  GAP,
  HEIGHT,
  WIDTH,
} from './constants';

export type BreakerTypeLockupProps = {
  breakerType: BreakerTypes;
  state: keyof typeof breakerTypeLockupStyle;
  label?: string;
  onPress?: () => void;
  testID?: string;
};

export const BreakerTypeLockup = ({
  breakerType,
  state,
  label,
  onPress,
  testID,
}: BreakerTypeLockupProps) => {
  // The two colours for drawing and label are taken out, so that what remains, border and
  // background, can be spread onto the square.
  const { drawingColor, labelColor, ...squareStyle } = breakerTypeLockupStyle[state];
  return (
    <Touchable
      onPress={onPress}
      accessibilityRole="radio"
      aria-checked={state === 'selected'}
      style={{ width: WIDTH, borderRadius: BORDER_RADIUS }}
    >
      <Box testID={testID} width={WIDTH} height={HEIGHT} gap={GAP} alignItems="center">
        <Box
          width={WIDTH}
          height={BREAKER_TYPE_CONTAINER_HEIGHT}
          borderRadius={BORDER_RADIUS}
          alignItems="center"
          justifyContent="center"
          {...squareStyle}
        >
          <BreakerType name={breakerType} color={drawingColor} testID="breaker-type" />
        </Box>
        <Text variant="secondaryContentHighlight" color={labelColor} testID="breaker-type-label">
          {label}
        </Text>
      </Box>
    </Touchable>
  );
};
