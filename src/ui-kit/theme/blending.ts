/**
 * Mixes two hex colours channel by channel into an rgb string, or turns one into an rgba string.
 * Both ways read their input through channels; blend then picks its formula from mixes by the
 * method's name.
 */
export const BlendMethods = { NORMAL: 'normal', SOFT_LIGHT: 'softLight' } as const;
export type BlendMethod = (typeof BlendMethods)[keyof typeof BlendMethods];

type Channels = [red: number, green: number, blue: number];

/** Reads "#RRGGBB"; anything after the third pair is ignored. */
const channels = (hex: string): Channels => [
  Number.parseInt(hex.slice(1, 3), 16),
  Number.parseInt(hex.slice(3, 5), 16),
  Number.parseInt(hex.slice(5, 7), 16),
];

export function HexToRgb(hex: string, alpha?: number): string {
  const rgb = channels(hex).join(', ');
  return alpha ? `rgba(${rgb}, ${alpha})` : `rgba(${rgb})`;
}

type Mix = (base: number, top: number, amount: number) => number;

const mixes: Record<BlendMethod, Mix> = {
  normal: (base, top, amount) => base + (top - base) * amount,
  softLight: (base, top, amount) => {
    // A top of 0.5 leaves the base as it is, and both branches agree there; a darker top darkens
    // the base, a lighter one lightens it.
    const lit =
      top < 0.5
        ? 2 * base * top + base ** 2 * (1 - 2 * top)
        : 2 * base * (1 - top) + Math.sqrt(base) * (2 * top - 1);
    return amount * lit + (1 - amount) * base;
  },
};

/** Lays `top` over `base` at the opacity `amount`. Channels stay unrounded. */
export function blend(top: string, base: string, amount: number, method: BlendMethod): string {
  const over = channels(top);
  // The formulas need channels from 0 to 1, as the square and the root would leave the range
  // otherwise.
  const mixed = channels(base).map(
    (channel, index) => mixes[method](channel / 255, (over[index] ?? 0) / 255, amount) * 255,
  );
  return `rgb(${mixed.join(', ')})`;
}
