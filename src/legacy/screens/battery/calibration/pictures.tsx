/*
 * Draws the pictures of the calibration help as SVG: two small icon tiles and two sketches of a
 * battery app's screens. The sketches share a frame with a title and a bottom bar, and are put
 * together from cards, texts, grey bars for unimportant text and a blue frame around the part to
 * look for. All positions are fixed numbers in the sketch's own 268 by 550 units, so moving one
 * element means moving its neighbours by hand.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import Svg, { Circle, G, Path, Rect, Text, type TextProps } from 'react-native-svg';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';

const { white100, gray600, gray1900, black200, black500, black700, blue800 } = PaletteTavelin;

/**
 * Shared by all outlined shapes. It has no stroke colour, so each shape sets its own or inherits
 * it from a group, as the circles in `Gear` do.
 */
const line = {
  fill: 'none',
  strokeWidth: 1.5,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/**
 * The path in `d` is drawn in the tile's own units, from 0 to 34 on both axes.
 */
function Tile({ d }: { d: string }) {
  return (
    <Svg width={34} height={34} aria-hidden>
      <Rect width={34} height={34} rx={8} fill={black200} />
      <Path {...line} stroke={white100} d={d} />
    </Svg>
  );
}

export const MobileAppPicture = () => (
  <Tile d="M13.5 8h7a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-7a2 2 0 0 1-2-2V10a2 2 0 0 1 2-2zM15.5 23h3" />
);

export const WebPortalPicture = () => (
  <Tile d="M10 9.5h14a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H10a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2zM17 21.5V25M13 25h8" />
);

/**
 * `Label` and `Value` spread these props after their defaults, so a caller can override the size,
 * colour or anchor of a single text.
 */
type Words = TextProps & { text: string };

const Label = ({ text, ...props }: Words) => (
  <Text fontFamily={FontsTavelin.regular} fontSize={12} fill={gray600} {...props}>
    {text}
  </Text>
);

const Value = ({ text, ...props }: Words) => (
  <Text fontFamily={FontsTavelin.medium} fontSize={15} fill={white100} {...props}>
    {text}
  </Text>
);

type Box = { x: number; y: number; width: number; height: number };

/** Stands for a text that doesn't matter here. */
const Blank = (box: Omit<Box, 'height'>) => <Rect {...box} height={6} rx={3} fill={gray1900} />;

/**
 * Only the vertical place varies. The card runs from x 16 to 252, which leaves 16 on both sides of
 * a sketch that is 268 wide.
 */
const Card = (box: Pick<Box, 'y' | 'height'>) => (
  <Rect {...box} x={16} width={236} rx={10} fill={black200} />
);

/** A frame around what the homeowner should look for. */
const Mark = (box: Box) => (
  <Rect {...box} rx={8} fill={blue800} fillOpacity={0.08} stroke={blue800} strokeWidth={1.5} />
);

/**
 * The path for one angle draws two opposite teeth, so four angles up to 135 make all eight. Going
 * on to 180 would draw the first pair again.
 */
const TEETH = [0, 45, 90, 135];

/**
 * The shapes are drawn around the point 0,0 and the group moves them, so `x` and `y` are the
 * centre of the gear and the teeth turn around it.
 */
function Gear({ x, y }: { x: number; y: number }) {
  return (
    <G transform={`translate(${x} ${y})`} stroke={white100}>
      {TEETH.map((angle) => (
        <Path key={angle} d="M0-8.5V-6M0 6v2.5" strokeWidth={3} transform={`rotate(${angle})`} />
      ))}
      <Circle {...line} r={5.75} />
      <Circle {...line} r={2} />
    </G>
  );
}

/** A sketch of a screen in the battery's own app. The text above it says the same in words. */
function Sketch({ title, children }: { title: string; children: ReactNode }) {
  // Hidden from screen readers, since the text above carries the content. The children are drawn
  // after the background and title, and have the room down to the line at y 500, where the bottom
  // bar starts. In that bar, the first of the four dots is lighter, as `index` is 0 only there.
  return (
    <View aria-hidden style={{ alignSelf: 'center' }}>
      <Svg width={268} height={550}>
        <Rect width={268} height={550} rx={4} fill={black500} />
        <Rect x={106} y={10} width={56} height={6} rx={3} fill={black700} />
        <Value x={134} y={50} fontSize={17} textAnchor="middle" text={title} />
        {children}
        <Path d="M0 500h268" stroke={black200} />
        {[44, 104, 164, 224].map((x, index) => (
          <Circle key={x} cx={x} cy={524} r={6} fill={index ? gray1900 : gray600} />
        ))}
      </Svg>
    </View>
  );
}

/**
 * Each icon is drawn around 0,0, and `x` and `y` place its centre in the sketch. `d` also serves
 * as the React key, so no two icons may share a path.
 */
const SOURCES = [
  {
    x: 134,
    y: 106,
    d: 'M0-4a4 4 0 1 0 0 8 4 4 0 0 0 0-8zM0-10v2M0 8v2M-10 0h2M8 0h2M-7-7l1.4 1.4M7 7 5.6 5.6M7-7 5.6-5.6M-7 7l1.4-1.4',
  },
  { x: 58, y: 178, d: 'M-6 10-1.5-10h3L6 10M-8-5H8M-4 1h8L-6 10M-4 1 6 10' },
  { x: 210, y: 178, d: 'M-9-1 0-9l9 8M-7-2V9H7V-2M-2 9V3h4v6' },
  { x: 134, y: 250, d: 'M-5-7H5V10H-5zM-2-10h4M-2 6h4M-2 2h4M-2-2h4' },
];

/**
 * The dashed lines stop 6 short of the circles, which have a radius of 24: the upper circle ends
 * at y 106 + 24 = 130 and the line starts at 136. The bars of the chart stand on a common base at
 * y 468, since each starts at 468 minus its height. A height is also its bar's React key, so the
 * heights must differ.
 */
export function OperatingModePicture() {
  return (
    <Sketch title="Status">
      <Path {...line} stroke={gray1900} strokeDasharray="2 6" d="M134 136v84M88 178h92" />
      {SOURCES.map(({ x, y, d }) => (
        <G key={d} transform={`translate(${x} ${y})`}>
          <Circle r={24} fill={black200} />
          <Path {...line} stroke={gray600} d={d} />
        </G>
      ))}
      <Card y={298} height={76} />
      <Label x={30} y={329} text="Charge" />
      <Value x={30} y={351} text="76%" />
      <Mark x={82} y={306} width={134} height={60} />
      <Label x={91} y={329} fill={blue800} text="Profile" />
      <Value x={91} y={351} fontSize={14} text="Self-consumption" />
      <Gear x={234} y={336} />
      <Card y={386} height={96} />
      <Blank x={30} y={404} width={72} />
      {[10, 16, 26, 36, 42, 38, 28, 18, 12].map((height, index) => (
        <Rect
          key={height}
          x={30 + index * 24}
          y={468 - height}
          width={16}
          height={height}
          rx={3}
          fill={gray1900}
        />
      ))}
    </Sketch>
  );
}

/**
 * Everything is placed relative to `y`, the top of the card. With 284 the card ends at 376, so the
 * next one at 388 leaves a gap of 12.
 */
function OtherProfile({ y, name }: { y: number; name: string }) {
  return (
    <>
      <Card y={y} height={92} />
      <Circle {...line} cx={40} cy={y + 28} r={8} stroke={gray600} />
      <Value x={58} y={y + 33} fill={gray600} text={name} />
      <Blank x={32} y={y + 52} width={196} />
      <Blank x={32} y={y + 66} width={128} />
    </>
  );
}

/**
 * The slider matches the 30% in the text: its track is 184 wide, 30% of that is about 55, and the
 * knob sits at 42 + 55 = 97. A change of the percentage must change the filled width and the knob
 * too.
 */
export function BackupReservePicture() {
  return (
    <Sketch title="Profile">
      <Gear x={238} y={44} />
      <Card y={76} height={196} />
      <Circle {...line} cx={40} cy={104} r={8} stroke={white100} />
      <Circle cx={40} cy={104} r={4} fill={white100} />
      <Value x={58} y={109} text="Self-consumption" />
      <Blank x={32} y={128} width={196} />
      <Blank x={32} y={142} width={152} />
      <Mark x={26} y={170} width={216} height={90} />
      <Label x={42} y={201} fill={blue800} text="Reserve" />
      <Value x={226} y={202} textAnchor="end" text="30%" />
      <Rect x={42} y={228} width={184} height={4} rx={2} fill={gray1900} />
      <Rect x={42} y={228} width={55} height={4} rx={2} fill={white100} />
      <Circle cx={97} cy={230} r={9} fill={white100} />
      <OtherProfile y={284} name="Savings mode" />
      <OtherProfile y={388} name="Full backup" />
    </Sketch>
  );
}
