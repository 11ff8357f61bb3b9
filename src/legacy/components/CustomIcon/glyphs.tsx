import Svg, { Path } from 'react-native-svg';
import type { Drawing } from '../pictures/drawing';

/**
 * Arrows, chevrons and the password eye stand on the very first screen, so they are drawn here:
 * an icon font would leave their places empty until its file has arrived.
 */
const glyph =
  (line: string, weight = 2): Drawing =>
  ({ color, size = 32 }) => (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" style={{ margin: 'auto' }}>
      <Path
        d={line}
        stroke={color}
        strokeWidth={weight}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );

const eye =
  'M1.75 12C3.5 7.6 7.35 4.75 12 4.75S20.5 7.6 22.25 12C20.5 16.4 16.65 19.25 12 19.25S3.5 16.4 1.75 12zM8.75 12a3.25 3.25 0 1 0 6.5 0a3.25 3.25 0 1 0-6.5 0z';

const thinLeft = glyph('M16.25 2.5 7.25 12l9 9.5', 1.4);
const thinRight = glyph('M7.75 2.5l9 9.5-9 9.5', 1.4);

export const glyphs = {
  arrowLeft: glyph('M19 12H5M12 19l-7-7 7-7'),
  close: glyph('M4.5 4.5l15 15M19.5 4.5l-15 15', 1.8),
  thinLeft,
  thinRight,
  boldRight: glyph('M9.5 6.25 15 12l-5.5 5.75', 2.6),
  boldDown: glyph('M6.25 9.5 12 15l5.75-5.5', 2.6),
  eye: glyph(eye, 1.7),
  eyeOff: glyph(
    'M3.25 3.25l17.5 17.5M9.7 5a10.5 10.5 0 0 1 2.3-.25c4.65 0 8.5 2.85 10.25 7.25a12.6 12.6 0 0 1-3.1 4.5M6.2 6.7A12.3 12.3 0 0 0 1.75 12c1.75 4.4 5.6 7.25 10.25 7.25a10.8 10.8 0 0 0 4.9-1.15M9.7 9.75a3.25 3.25 0 0 0 4.55 4.6',
    1.7,
  ),
};
