import Svg, { Path } from 'react-native-svg';

export interface GlyphProps {
  size: number;
  color: string;
}

/** A line drawing on a grid of 24. */
export const glyph =
  (line: string) =>
  ({ size, color }: GlyphProps) => (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <Path
        d={line}
        stroke={color}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );

/** Marks a link that leads out of the app. */
export const LinkGlyph = glyph(
  'M14 4h6v6M20 4l-9 9M18 14v5a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V7a1 1 0 0 1 1-1h5',
);

export const PhoneGlyph = glyph(
  'M5.5 3.5h3.75l1.75 4.75-2.25 1.5a12 12 0 0 0 5.5 5.5l1.5-2.25 4.75 1.75v3.75a2 2 0 0 1-2.25 2A16.75 16.75 0 0 1 3.5 5.75a2 2 0 0 1 2-2.25z',
);
