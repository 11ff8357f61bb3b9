/*
 * Draws a solar module in perspective. Points given as fractions of the module go through one
 * projection, and the paths built from them are computed once at load, since they depend on no
 * prop. Rendering then layers the sun, floor, legs, frame, cells and sheen, with isProducing
 * choosing the sun, the cell fill and the colour of the gaps.
 */
import { Circle, G, Path } from 'react-native-svg';
import { Colors } from '@/ui-kit';
import { Drawing, type PictureProps } from './Drawing';
import { Floor, Pipe } from './parts';

const { neutral, mint, blue } = Colors;

export const SOLAR_SIZE = { width: 250, height: 390 };

const CENTRE = 125;
const [TOP, BOTTOM] = [72, 334];
/**
 * The module's width at TOP and at BOTTOM. Their ratio also sets how strongly the rows bunch up
 * towards the far edge.
 */
const [FAR_WIDTH, NEAR_WIDTH] = [164, 230];

/** A point on the module, across and down from 0 to 1. The module leans back, so its far rows are smaller. */
function place(across: number, down: number) {
  // Runs from 0 at the far edge to 1 at the near edge, but not evenly. Halfway down it is 82 / (82
  // + 115), about 0.416, so that row lies at y 181.1 and not at the middle, 203. Equal rows
  // therefore look shorter the farther away they are.
  const nearness = (down * FAR_WIDTH) / (down * FAR_WIDTH + (1 - down) * NEAR_WIDTH);
  const width = FAR_WIDTH + (NEAR_WIDTH - FAR_WIDTH) * nearness;
  const [x, y] = [CENTRE + (across - 0.5) * width, TOP + (BOTTOM - TOP) * nearness];
  // Ready to follow an M or an L in a path: place(0, 0.5) gives "29.3 181.1".
  return `${x.toFixed(1)} ${y.toFixed(1)}`;
}

const patch = (left: number, top: number, right: number, bottom: number) =>
  `M${place(left, top)}L${place(right, top)}L${place(right, bottom)}L${place(left, bottom)}z`;

/** The lines that cut the module into this many equal parts. */
const cuts = (parts: number, line: (at: number) => string) =>
  Array.from({ length: parts - 1 }, (_, index) => line((index + 1) / parts)).join('');
/**
 * Two ends are enough, because x and y both change linearly with nearness, so a line down the
 * module stays straight.
 */
const downwards = (at: number) => `M${place(at, 0)}L${place(at, 1)}`;
const sideways = (at: number) => `M${place(0, at)}L${place(1, at)}`;

const MODULE = patch(0, 0, 1, 1);
/**
 * Cutting into n parts takes n - 1 lines: 3 down and 5 across make 4 by 6 cells.
 */
const CELL_GAPS = cuts(4, downwards) + cuts(6, sideways);
/**
 * Every fourth of these 15 lines falls on a gap between cells, where the gaps, drawn later, cover
 * it.
 */
const BUSBARS = cuts(16, downwards);
const SHEEN = `M${place(0, 0)}L${place(0.8, 0)}L${place(0, 0.8)}z`;

/** A solar module on its stand, with the sun behind it while it produces. */
export const SolarPicture = ({
  isProducing,
  ...props
}: PictureProps & { isProducing: boolean }) => (
  <Drawing size={SOLAR_SIZE} {...props}>
    {(paint) => (
      <>
        {isProducing && (
          <>
            <Circle cx={CENTRE} cy={76} r={76} fill={paint.glow} />
            <Circle cx={CENTRE} cy={66} r={44} stroke={mint[400]} strokeOpacity={0.25} />
            <Circle cx={CENTRE} cy={66} r={30} fill={mint[200]} />
          </>
        )}
        <Floor paint={paint} x={CENTRE} y={370} width={250} />
        <Pipe paint={paint} x={56} y={BOTTOM} width={10} height={36} />
        <Pipe paint={paint} x={194} y={BOTTOM} width={10} height={36} />
        <G strokeLinejoin="round">
          <Path d={MODULE} transform="translate(0 6)" stroke={neutral[850]} strokeWidth={10} />
          <Path d={MODULE} stroke={paint.aluminium} strokeWidth={10} />
          <Path
            d={MODULE}
            fill={isProducing ? paint.silicon : paint.glass}
            stroke={neutral[950]}
            strokeWidth={4}
          />
        </G>
        <Path d={BUSBARS} stroke={blue[100]} strokeOpacity={0.16} strokeWidth={0.6} />
        <Path
          d={CELL_GAPS}
          stroke={isProducing ? neutral[950] : neutral[800]}
          strokeWidth={isProducing ? 2 : 1}
        />
        <Path d={SHEEN} fill={paint.sheen} />
      </>
    )}
  </Drawing>
);
