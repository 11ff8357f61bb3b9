/*
 * Draws a bar chart of 24 hourly prices, with the lowest ones lit and a sun and a moon above. The
 * price blocks are spread into one value per hour, and the bars are then drawn as two paths, one
 * for each colour.
 */
import Svg, { Circle, G, Path } from 'react-native-svg';
import { FittingPicture } from '@/legacy/components/funnel/FittingPicture';
import { box } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';
import { MOON } from './moon';

/**
 * Fits 24 bars, 7 wide and 13 apart: the last starts at 299 and ends at 306.
 */
const WIDTH = 306;
const HEIGHT = 160;
const LOW = 44;
const MIDDLE = 88;
const PEAK = 150;

/** From morning to morning: how many hours each price lasts, and how high it stands. */
const PRICES = [
  [7, MIDDLE],
  [6, PEAK],
  [2, MIDDLE],
  [9, LOW],
] as const;
/**
 * The blocks must add up to 24 hours, here 7 + 6 + 2 + 9, or the bars no longer fill the width.
 */
const HOURS = PRICES.flatMap(([hours, price]) => Array<number>(hours).fill(price));

/**
 * Hours that don't match add nothing but keep their place. Bars stand on the bottom edge, so a
 * peak of 150 starts at y = 10.
 */
const barsWhere = (matches: (price: number) => boolean) =>
  HOURS.map((price, hour) =>
    matches(price) ? box(hour * 13, HEIGHT - price, 7, price, 3.5) : '',
  ).join('');

/**
 * Drawn around the origin. The translation to x = 42 centres the sun over the first seven bars,
 * which span 0 to 85.
 */
const SUN_RAYS = 'M0-15v-5M0 15v5M-15 0h-5M15 0h5M11-11l3-3M-11 11l-3 3M11 11l3 3M-11-11l-3-3';

/** A day's prices, with the cheap hours lit. */
export const PricesOfTheDay = () => (
  <FittingPicture width={WIDTH} height={HEIGHT}>
    <Svg width={WIDTH} height={HEIGHT} fill="none">
      <Path d={barsWhere((price) => price > LOW)} fill={PaletteTavelin.gray1900} />
      <Path d={barsWhere((price) => price === LOW)} fill={PaletteTavelin.blue275} />
      <G strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
        <G transform="translate(42 26)" stroke={PaletteTavelin.gray600}>
          <Circle r={9} />
          <Path d={SUN_RAYS} />
        </G>
        <Path d={MOON} transform="translate(251 74)" stroke={PaletteTavelin.white100} />
      </G>
    </Svg>
  </FittingPicture>
);
