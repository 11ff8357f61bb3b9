/*
 * Draws the electrical panel as a static SVG: a gradient rim, a door, a glowing bar and two
 * columns of twelve breakers. The breakers' places are worked out once, when the module loads, and
 * drawn in a loop.
 */
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';

/**
 * Left edges of the columns. With breakers 34 wide, they span 14 to 48 and 52 to 86, which leaves
 * a gap of 4 and equal margins to the door.
 */
const columns = { left: 14, right: 52 };
/** Breakers that catch some light. */
const lit = ['right 1', 'left 4', 'right 6', 'left 9', 'right 11'];
/**
 * Rows count from 0, so 'right 11' is the last on its side. It starts at 36 + 11 * 13 = 179 and
 * ends at 189, inside the door's edge at 194. The place is both the React key and what lit is
 * searched for.
 */
const breakers = Object.entries(columns).flatMap(([side, x]) =>
  Array.from({ length: 12 }, (_, row) => ({ place: `${side} ${row}`, x, y: 36 + row * 13 })),
);

/** The electrical panel, 100 by 200. */
export const PanelPicture = () => (
  <Svg width={100} height={200} viewBox="0 0 100 200">
    <Defs>
      <LinearGradient id="rim" x1="0" y1="0" x2="1" y2="1">
        <Stop offset="0" stopColor="#5A5D61" />
        <Stop offset="0.5" stopColor="#2C2E31" />
        <Stop offset="1" stopColor="#4A4D52" />
      </LinearGradient>
      <LinearGradient id="door" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor="#3A3B3E" />
        <Stop offset="0.14" stopColor="#1F2022" />
        <Stop offset="1" stopColor="#141517" />
      </LinearGradient>
    </Defs>
    <Rect x={0.5} y={0.5} width={99} height={199} rx={13} fill="url(#rim)" />
    <Rect x={6} y={6} width={88} height={188} rx={8} fill="url(#door)" />
    <Rect
      x={28}
      y={16}
      width={44}
      height={7}
      rx={3.5}
      fill={PaletteTavelin.mint400}
      opacity={0.15}
    />
    <Rect x={31} y={18} width={38} height={3} rx={1.5} fill={PaletteTavelin.mint400} />
    {breakers.map(({ place, x, y }) => (
      <Rect
        key={place}
        x={x}
        y={y}
        width={34}
        height={10}
        rx={1.5}
        fill={lit.includes(place) ? '#34373C' : '#24272A'}
      />
    ))}
  </Svg>
);
