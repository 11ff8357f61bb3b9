/**
 * Holds the palette as groups of numbered shades and derives from it both the names that styles
 * may use and the table that resolves them. The groups come first, since system and energy borrow
 * shades from the ones above. flattenColorPalette joins group and shade with a dot and adds the
 * colours that depend on the mode. Shades below 100 are string keys, because their leading zero is
 * part of the token.
 */
const neutral = {
  '000': '#FFFFFF',
  '050': '#F3F4F6',
  100: '#E4E4E4',
  150: '#DAE1E7',
  200: '#D3D6DB',
  250: '#C6CBD2',
  300: '#C1C3C6',
  350: '#B2B7C0',
  400: '#96A1AA',
  450: '#959CA1',
  500: '#9299A6',
  550: '#7F8C97',
  600: '#717A8B',
  650: '#727272',
  700: '#5B5B5B',
  750: '#49525F',
  800: '#353E4D',
  850: '#2F3540',
  900: '#20252D',
  925: '#151821',
  950: '#08090B',
  1000: '#000000',
} as const;

const mint = {
  200: '#A3E4D4',
  300: '#8EDBC8',
  400: '#2EDBB1',
  500: '#39BA9B',
  700: '#0C876A',
  800: '#08624C',
  900: '#063E30',
} as const;

const blue = {
  100: '#ADBBD5',
  200: '#B1CAFC',
  300: '#89AFFA',
  400: '#6295F9',
  450: '#576B90',
  500: '#3B7AF7',
  600: '#2F62C8',
  700: '#234B98',
  800: '#36445D',
  850: '#222934',
} as const;

const red = {
  100: '#EED0CC',
  200: '#DBA59D',
  300: '#F7483B',
  400: '#E2432B',
  500: '#AB200B',
  600: '#2F0600',
} as const;

const green = {
  100: '#CFFF78',
  200: '#A6FE06',
  300: '#7FE200',
  400: '#49C000',
  450: '#329B00',
  500: '#007813',
  550: '#005D0F',
} as const;

const yellow = {
  100: '#CFFF78',
  200: '#FDFF00',
  300: '#E0E000',
  400: '#49C000',
  450: '#666600',
  500: '#3D3D00',
  550: '#292901',
} as const;

const orange = { '050': '#DFC8B2', 100: '#FFE0B1', 300: '#FF9900' } as const;

const brown = { 100: '#964800', 200: '#4F2906', 300: '#835106' } as const;

const purple = {
  100: '#D4CAF2',
  200: '#AA86FF',
  300: '#7C4AF1',
  400: '#4F1ACB',
  500: '#3607A5',
  700: '#2C0588',
} as const;

const magenta = {
  200: '#DC29FD',
  300: '#C924E8',
  400: '#9415AC',
  500: '#700E82',
  700: '#52065F',
} as const;

/**
 * These copy the hex value of a shade, so a change to red[300] also changes "system.critical".
 */
const system = {
  critical: red[300],
  warning: yellow[200],
  success: green[200],
  informational: '#3B9DF7',
} as const;

const energy = {
  solar: mint[400],
  battery: mint[200],
  home: blue[400],
  grid: blue[300],
} as const;

export const Colors = {
  neutral,
  mint,
  blue,
  system,
  energy,
  red,
  green,
  yellow,
  orange,
  brown,
  purple,
  magenta,
};

type Palette = typeof Colors;

/**
 * Builds a union of names per group, then indexes by the groups to merge them into one union.
 * Numeric keys become text on the way: 950 in neutral gives "neutral.950".
 */
type PaletteToken = {
  [Group in keyof Palette]: `${Group}.${keyof Palette[Group] & (string | number)}`;
}[keyof Palette];

/**
 * Names for a purpose rather than a shade. A name added here joins ColorToken by itself.
 */
const semanticColors = (isDark: boolean) => ({
  primaryText: isDark ? neutral['000'] : neutral[900],
  secondaryText: isDark ? neutral[350] : neutral[550],
  formFieldFilledText: neutral[900],
  formFieldPreFilledText: neutral[550],
  backdropColor: 'rgba(8, 9, 11, 0.8)',
  backgroundColor: isDark ? neutral[950] : neutral['050'],
  dividerColor: isDark ? neutral[900] : neutral[200],
});

export type ColorToken = PaletteToken | keyof ReturnType<typeof semanticColors>;

export type ThemeMode = 'dark' | 'light';

/** Every colour of the mode by its token: "neutral.950", "energy.solar", "primaryText" … */
export const flattenColorPalette = (mode?: ThemeMode): Record<ColorToken, string> => {
  const shades = Object.entries(Colors).flatMap(([group, colors]) =>
    Object.entries(colors).map(([shade, color]) => [`${group}.${shade}`, color]),
  );
  // The two sets can't overwrite each other, as the names of shades contain a dot and the semantic
  // ones don't.
  return { ...Object.fromEntries(shades), ...semanticColors(mode === 'dark') };
};
