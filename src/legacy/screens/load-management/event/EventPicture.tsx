/*
 * Draws a decorative bar chart from SVG paths that are computed once, when the module loads. GIVEN
 * holds the filled part of each column under the limit and HELD the part above it, and the
 * component joins each list into a single path.
 */
import { useId } from 'react';
import { View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { box } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';

const FLOOR = 124;
const LIMIT = 78;
const CLEARANCE = 5;

/** The power that a home would use over an evening without a limit. */
const DEMAND = [
  16, 22, 19, 30, 41, 37, 54, 67, 98, 112, 120, 107, 95, 69, 57, 43, 47, 32, 24, 27, 17,
];

/**
 * Both heights are measured up from FLOOR, while y in SVG grows downwards, so the top edge is
 * FLOOR - to. Place 8 asks for 98: its lower bar runs from 0 to 73, with its top at y 51, and its
 * upper one from 83 to 98, with its top at y 26.
 */
const bar = (place: number, from: number, to: number) =>
  box(6 + place * 14, FLOOR - to, 8, to - from, 4);

const GIVEN = DEMAND.map((asked, place) => bar(place, 0, Math.min(asked, LIMIT - CLEARANCE)));
const HELD = DEMAND.map((asked, place) =>
  asked > LIMIT ? bar(place, LIMIT + CLEARANCE, asked) : '',
);

/** A home's use under its limit, and in outline what is held back. */
export function EventPicture() {
  // On the web, ids belong to the whole page, so two pictures with a fixed gradient id would
  // clash.
  const light = useId();
  return (
    <View aria-hidden>
      <Svg width="100%" height={128} viewBox="0 0 300 128" fill="none">
        <Defs>
          <LinearGradient id={light} x1={0} y1={0} x2={0} y2={1}>
            <Stop offset={0} stopColor={PaletteTavelin.blue700} />
            <Stop offset={1} stopColor={PaletteTavelin.blue700} stopOpacity={0.15} />
          </LinearGradient>
        </Defs>
        <Path d={GIVEN.join('')} fill={`url(#${light})`} />
        <Path
          d={HELD.join('')}
          fill={PaletteTavelin.orangeOpaque15}
          stroke={PaletteTavelin.orange300}
        />
        <Path
          d={`M1 ${FLOOR - LIMIT}H299`}
          stroke={PaletteTavelin.gray600}
          strokeWidth={1.5}
          strokeLinecap="round"
          strokeDasharray="1 5"
        />
      </Svg>
    </View>
  );
}
