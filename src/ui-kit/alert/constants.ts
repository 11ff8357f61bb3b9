/*
 * Sizes of the alert and the colours of its variants.
 */
import type { ColorToken } from '../theme';

export const BORDER_RADIUS = 10;
export const PADDING = 20;
export const GAP = 5;
export const BORDER_WIDTH = 1;
export const TEXT_ICON_GAP = 10;

type AlertColors = { bg: ColorToken; borderColor: ColorToken };

/**
 * The keys double as the allowed variants; `satisfies` checks the colours without widening those
 * keys.
 */
export const alertColors = {
  good: { bg: 'green.500', borderColor: 'green.200' },
  severe: { bg: 'red.600', borderColor: 'red.300' },
  mild: { bg: 'yellow.450', borderColor: 'yellow.200' },
} satisfies Record<string, AlertColors>;
