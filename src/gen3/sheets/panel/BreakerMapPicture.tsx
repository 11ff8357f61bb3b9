/*
 * Draws a small static picture from fixed coordinates, coloured from the theme and hidden from
 * screen readers. The size constants also define the viewBox, so raising them adds blank space
 * around the drawing instead of enlarging it.
 */
import Svg, { G, Line, Path, Rect } from 'react-native-svg';
import { useTheme } from '@/ui-kit';

const BREAKER_MAP_SVG_WIDTH = 237;
const BREAKER_MAP_SVG_HEIGHT = 286;

/**
 * Sixteen evenly spaced heights, the first at 73.5 and the last at 271.9. The step is 198.4 / 15,
 * about 13.23, so the second row lies near 86.7.
 */
const ROWS = Array.from({ length: 16 }, (_, row) => 73.5 + (row * (271.9 - 73.5)) / 15);
/**
 * The length is that of the left stroke; the other strokes of a line are the same for all three.
 * The y value is also the React key, so it must be unique.
 */
const SMALL_PRINT = [
  { y: 38, length: 56 },
  { y: 45, length: 48 },
  { y: 52, length: 34 },
];

/** A panel's blank circuit directory, in miniature. */
export function BreakerMapPicture({ testID }: { testID: string }) {
  const { colors } = useTheme();
  // Used for the sheet itself and again for the shape cut into the dark square.
  const paper = colors['neutral.050'];
  const ink = colors['neutral.900'];
  const faint = colors['neutral.400'];
  return (
    <Svg
      testID={testID}
      aria-hidden
      width={BREAKER_MAP_SVG_WIDTH}
      height={BREAKER_MAP_SVG_HEIGHT}
      viewBox={`0 0 ${BREAKER_MAP_SVG_WIDTH} ${BREAKER_MAP_SVG_HEIGHT}`}
    >
      <Path d="M0 10A10 10 0 0 1 10 0H227a10 10 0 0 1 10 10V286H0Z" fill={paper} />
      <Path d="M23 18h26m8 0h38" stroke={ink} strokeWidth={5} strokeLinecap="round" />
      <Line x1={21} x2={216} y1={29} y2={29} stroke={ink} strokeWidth={0.6} />
      <Rect x={92} y={36.5} width={17} height={17} rx={2} fill={ink} />
      <Path d="M102 39l-5.5 7h3.5l-1 5 5.5-7h-3.5Z" fill={paper} />
      {SMALL_PRINT.map(({ y, length }) => (
        <G key={y} stroke={faint} strokeLinecap="round">
          <Path d={`M22 ${y}h${length}M121.5 ${y}h16`} strokeWidth={2} />
          <Path d={`M143 ${y + 1}H216`} strokeWidth={0.6} />
        </G>
      ))}
      {ROWS.map((y) => (
        <G key={y} strokeLinecap="round">
          <Path d={`M35.7 ${y}H112.1M120.6 ${y}H195.8`} stroke={faint} strokeWidth={0.6} />
          <Path d={`M22 ${y - 3}h4M211 ${y - 3}h4`} stroke={ink} strokeWidth={2} />
        </G>
      ))}
    </Svg>
  );
}
