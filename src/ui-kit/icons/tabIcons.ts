/*
 * Draws the tab bar's icons, two of them straight from shared motifs.
 */
import { box, line, polygon, solid } from './draw';
import { ICONS, type IconName } from './iconNames';
import { PANEL, ROWS } from './motifs';

/**
 * All seven bars of the stats icon end at y = 21. They run from x = 1.75 to 20.5 + 1.75 = 22.25,
 * so both margins are equal on a 24-wide grid.
 */
export const tabIcons = {
  [ICONS.HOME_LEGACY]:
    line('M2 10.9L10.9 3.1a1.7 1.7 0 0 1 2.2 0L22 10.9', 1.50889) +
    solid(
      polygon('12,6 19.5,12.6 19.5,21.5 4.5,21.5 4.5,12.6', 1),
      box(9.75, 14.5, 4.5, 7, [0.75, 0.75, 0, 0]),
    ),
  [ICONS.DEVICES]: PANEL,
  [ICONS.CONTROL]: ROWS,
  [ICONS.STATS]: solid(
    ...[6, 10, 8, 14, 18, 12, 15].map((height, i) =>
      box(1.75 + i * 3.125, 21 - height, 1.75, height, 0.875),
    ),
  ),
} satisfies Partial<Record<IconName, string>>;
