import type { ReactNode } from 'react';
import Svg, { Path } from 'react-native-svg';
import { PaletteTavelin } from '../theme';

export interface DrawingProps {
  color: string;
  /** Edge of the box in points. Most pictures simply fill their box. */
  size?: number;
  onlyBorder?: boolean;
}

export type Drawing = (props: DrawingProps) => ReactNode;
export type DrawingSet = Readonly<Record<string, Drawing>>;

interface Picture {
  /** Outline, stroked in the picture's colour. */
  line?: string;
  /** Shapes filled in the picture's colour. */
  fill?: string;
  /** Shapes filled with a faint tint of the colour. They are left out if only the border is asked for. */
  wash?: string;
  grid?: readonly [width: number, height: number];
  weight?: number;
}

/** A picture in one colour that fits its box. */
export function drawing({ line, fill, wash, grid = [24, 24], weight = 1.5 }: Picture) {
  return ({ color = PaletteTavelin.white100, onlyBorder }: Partial<DrawingProps>) => (
    <Svg width="100%" height="100%" viewBox={`0 0 ${grid.join(' ')}`} fill="none">
      {wash && !onlyBorder && <Path d={wash} fill={color} fillOpacity={0.18} />}
      {line && (
        <Path
          d={line}
          stroke={color}
          strokeWidth={weight}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
      {fill && <Path d={fill} fill={color} fillRule="evenodd" />}
    </Svg>
  );
}

export const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/** A rectangle with rounded corners. */
export const box = (x: number, y: number, width: number, height: number, radius = 0) => {
  const corner = (dx: number, dy: number) => `a${radius} ${radius} 0 0 1 ${dx} ${dy}`;
  return [
    `M${x + radius} ${y}h${width - 2 * radius}${corner(radius, radius)}`,
    `v${height - 2 * radius}${corner(-radius, radius)}`,
    `h${2 * radius - width}${corner(-radius, -radius)}`,
    `v${2 * radius - height}${corner(radius, -radius)}z`,
  ].join('');
};

export const line = (path: string) => drawing({ line: path });
