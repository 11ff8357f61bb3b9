import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, G, Path, RadialGradient, Stop } from 'react-native-svg';
import { box } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';

const FLOOR = 570;
const LOW = 44;
const MIDDLE = 88;
const PEAK = 150;

/** A day's prices, from morning to morning: how many hours each lasts, and how high it stands. */
const PRICES = [
  [7, MIDDLE],
  [6, PEAK],
  [2, MIDDLE],
  [9, LOW],
] as const;
const HOURS = PRICES.flatMap(([hours, price]) => Array<number>(hours).fill(price));

const barsWhere = (matches: (price: number) => boolean) =>
  HOURS.map((price, hour) =>
    matches(price) ? box(42 + hour * 13, FLOOR - price, 7, price, 3.5) : '',
  ).join('');

const SUN_RAYS = 'M0-15v-5M0 15v5M-15 0h-5M15 0h5M11-11l3-3M-11 11l-3 3M11 11l3 3M-11-11l-3-3';
export const MOON = 'M11 4A12 12 0 1 1-4-11 10 10 0 0 0 11 4z';

/** A pool of light behind the welcome; in it, if wanted, a day's prices with the cheap hours lit. */
export function Backdrop({ withPrices }: { withPrices?: boolean }) {
  const glow = useId();
  return (
    <View aria-hidden style={styles.layer}>
      <Svg width="100%" height="100%" viewBox="0 0 390 844" fill="none">
        <Defs>
          <RadialGradient id={glow}>
            <Stop offset={0} stopColor={PaletteTavelin.white100} stopOpacity={0.11} />
            <Stop offset={1} stopColor={PaletteTavelin.white100} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Ellipse cx={195} cy={460} rx={195} ry={230} fill={`url(#${glow})`} />
        {withPrices && (
          <>
            <Path d={barsWhere((price) => price > LOW)} fill={PaletteTavelin.gray1900} />
            <Path d={barsWhere((price) => price === LOW)} fill={PaletteTavelin.blue275} />
            <G strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
              <G transform="translate(84 436)" stroke={PaletteTavelin.gray600}>
                <Circle r={9} />
                <Path d={SUN_RAYS} />
              </G>
              <Path d={MOON} transform="translate(293 484)" stroke={PaletteTavelin.white100} />
            </G>
          </>
        )}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
