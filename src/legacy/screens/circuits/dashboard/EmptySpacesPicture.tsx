/*
 * Draws the picture of the empty appliances card as vector paths in a space of 302 by 140 units.
 * Shapes with the same fill and stroke are joined into one path string, and later paths lie over
 * earlier ones.
 */
import Svg, { G, Path } from 'react-native-svg';
import { box, circle } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';

const { black500, blue700, gray600, gray1800 } = PaletteTavelin;

/**
 * The wire's coordinates are written out by hand and have to follow these shapes. It leaves the
 * breaker at x 33, the middle of its width (20 + 26 / 2), and y 100, its lower edge (58 + 42).
 */
const breaker = box(20, 58, 26, 42, 5);
const lamp = 'M80 30h22l7 22H73z';
const television = box(130, 38, 70, 44, 4);
const unknown = box(226, 34, 56, 56, 10);

/** A breaker whose wire leads to a lamp, a television, and something yet to be named. */
export const EmptySpacesPicture = () => (
  <Svg width="100%" height="100%" viewBox="0 0 302 140" fill="none">
    <G strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
      <Path
        d="M33 100v8a8 8 0 0 0 8 8h205a8 8 0 0 0 8-8V90M91 116V90M165 116V90"
        stroke={blue700}
      />
      <Path d={circle(91, 116, 3) + circle(165, 116, 3)} fill={blue700} />
      <Path d={breaker + lamp + television} fill={black500} stroke={gray600} />
      <Path d={`${box(28, 67, 10, 24, 3)}M91 52v38M81 90h20M165 82v8M151 90h28`} stroke={gray600} />
      <Path d={box(28, 67, 10, 11, 3)} fill={gray600} />
      <Path d={unknown} stroke={gray1800} strokeDasharray="4 5" />
      <Path d="M254 53v18M245 62h18" stroke={gray600} />
    </G>
  </Svg>
);
