import { type ReactNode, useId } from 'react';
import { View } from 'react-native';
import Svg, { Defs, LinearGradient, RadialGradient, Stop } from 'react-native-svg';
import { Colors } from '@/ui-kit';

const { neutral, mint, blue } = Colors;

type Stops = [offset: number, color: string, opacity?: number][];

interface Material {
  /** Where the gradient that starts in the top left corner ends. Without this, the gradient is radial. */
  towards?: [x: number, y: number];
  stops: Stops;
}

const fadingOut = (color: string, opacity: number): Stops => [
  [0, color, opacity],
  [0.45, color, opacity * 0.35],
  [1, color, 0],
];

/** What the devices are made of. The light falls on all of them from the upper left. */
const MATERIALS = {
  aluminium: {
    towards: [0.7, 1],
    stops: [
      [0, neutral[150]],
      [0.3, neutral[400]],
      [0.7, neutral[750]],
      [1, neutral[600]],
    ],
  },
  flank: {
    towards: [0, 1],
    stops: [
      [0, neutral[750]],
      [1, neutral[925]],
    ],
  },
  graphite: {
    towards: [0.6, 1],
    stops: [
      [0, neutral[750]],
      [0.45, neutral[850]],
      [1, neutral[900]],
    ],
  },
  glass: {
    towards: [0.4, 1],
    stops: [
      [0, neutral[850]],
      [0.3, neutral[925]],
      [1, neutral[950]],
    ],
  },
  silicon: {
    towards: [0.5, 1],
    stops: [
      [0, blue[600]],
      [0.4, blue[700]],
      [1, neutral[925]],
    ],
  },
  pipe: {
    towards: [1, 0],
    stops: [
      [0, neutral[850]],
      [0.3, neutral[600]],
      [1, neutral[925]],
    ],
  },
  sheen: {
    towards: [0.2, 1],
    stops: [
      [0, neutral['000'], 0.13],
      [1, neutral['000'], 0],
    ],
  },
  glow: { stops: fadingOut(mint[400], 0.55) },
  floorLight: { stops: fadingOut(blue[100], 0.3) },
} satisfies Record<string, Material>;

/** The fill of each material: `<Rect fill={paint.glass} />`. */
export type Paint = Record<keyof typeof MATERIALS, string>;

export interface Size {
  width: number;
  height: number;
}

export interface DrawingProps {
  /** The drawing's coordinate system, and its size at a scale of 1. */
  size: Size;
  scale?: number;
  /** What the picture says, for screen readers. They skip a picture without a label. */
  label?: string;
  testID?: string;
  children: (paint: Paint) => ReactNode;
}

export type PictureProps = Pick<DrawingProps, 'scale' | 'testID'>;

/** The SVG that every picture of a device is drawn in. */
export function Drawing({ size, scale = 1, label, testID, children }: DrawingProps) {
  // Each drawing has gradient ids of its own: a browser looks an id up in the whole page, and
  // paints nothing if it finds the gradient on a hidden screen.
  const prefix = useId().replace(/\W/g, '');
  const materials = Object.entries<Material>(MATERIALS);
  const paint = Object.fromEntries(materials.map(([name]) => [name, `url(#${prefix}${name})`]));

  return (
    <View
      testID={testID}
      {...(label
        ? { accessible: true, role: 'img', 'aria-label': label }
        : { 'aria-hidden': true })}
    >
      <Svg
        width={size.width * scale}
        height={size.height * scale}
        viewBox={`0 0 ${size.width} ${size.height}`}
        fill="none"
      >
        <Defs>{materials.map(([name, material]) => gradient(prefix + name, material))}</Defs>
        {children(paint as Paint)}
      </Svg>
    </View>
  );
}

function gradient(id: string, { towards, stops }: Material) {
  const shades = stops.map(([offset, color, opacity = 1]) => (
    <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
  ));
  return towards ? (
    <LinearGradient key={id} id={id} x1={0} y1={0} x2={towards[0]} y2={towards[1]}>
      {shades}
    </LinearGradient>
  ) : (
    <RadialGradient key={id} id={id}>
      {shades}
    </RadialGradient>
  );
}
