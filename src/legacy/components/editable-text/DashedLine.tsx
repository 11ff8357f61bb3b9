/*
 * Draws a dashed line over the full width; y 0.5 centres it in the height of 1.
 */
import Svg, { Line } from 'react-native-svg';
import { PaletteTavelin } from '../theme';

export const DashedLine = () => (
  <Svg width="100%" height={1}>
    <Line
      x1={0}
      y1={0.5}
      x2="100%"
      y2={0.5}
      stroke={PaletteTavelin.gray2200}
      strokeDasharray="8 4"
    />
  </Svg>
);
