import { createElement, type ReactElement } from 'react';
import Svg, { Path } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';

/** Edge of an illustration's square grid: big for tiles to choose from, small for the heads of cards. */
export type Grid = 162 | 40;

const white = PaletteTavelin.white100;

/**
 * Draws an appliance in white lines, whatever colour is asked for. On the big grid, the body has a
 * heavier line than its details.
 */
export const illustration =
  (grid: Grid, body: string, ...details: ReactElement[]) =>
  () =>
    createElement(
      Svg,
      { width: '100%', height: '100%', viewBox: `0 0 ${grid} ${grid}`, fill: 'none' },
      line(body, grid === 162 ? 2 : 1),
      ...details,
    );

export const line = (path: string, weight = 1) => (
  <Path d={path} stroke={white} strokeWidth={weight} strokeLinejoin="round" />
);

/** Handles and other lines with round ends. */
export const bar = (path: string, weight = 1) => (
  <Path d={path} stroke={white} strokeWidth={weight} strokeLinecap="round" />
);

export const solid = (path: string) => <Path d={path} fill={white} />;

export const oval = (x: number, y: number, width: number, height: number) => {
  const radii = `${width / 2} ${height / 2}`;
  return `M${x - width / 2} ${y}a${radii} 0 1 0 ${width} 0a${radii} 0 1 0 ${-width} 0z`;
};

/** A box whose lower corners alone are rounded. */
export const tab = (x: number, y: number, width: number, height: number, radius: number) => {
  const corner = (dx: number, dy: number) => `a${radius} ${radius} 0 0 1 ${dx} ${dy}`;
  const side = height - radius;
  return `M${x} ${y}h${width}v${side}${corner(-radius, radius)}h${2 * radius - width}${corner(-radius, -radius)}z`;
};
