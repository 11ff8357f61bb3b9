import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { Colors } from '@/ui-kit';
import type { Paint, Size } from './Drawing';

const { neutral, mint } = Colors;

interface Point {
  x: number;
  y: number;
}

interface CasingProps extends Point, Size {
  paint: Paint;
  radius: number;
  face?: keyof Paint;
  /** How much of its right flank shows. */
  depth?: number;
}

const RIM = 3;

/** An aluminium body around a dark face, with the light lying across its upper corner. */
export function Casing({ paint, face = 'glass', depth = 7, radius, ...body }: CasingProps) {
  const [x, y] = [body.x + RIM, body.y + RIM];
  const [width, height, corner] = [body.width - 2 * RIM, body.height - 2 * RIM, radius - RIM];
  const front = { x, y, width, height, rx: corner };
  const sheen = [
    `M${x} ${y + corner}a${corner} ${corner} 0 0 1 ${corner} ${-corner}`,
    `H${x + Math.min(width * 0.72, width - corner)}L${x} ${y + height * 0.62}z`,
  ].join('');
  return (
    <>
      <Rect
        {...body}
        x={body.x + depth}
        y={body.y + 2}
        height={body.height - 3}
        rx={radius}
        fill={paint.flank}
      />
      <Rect {...body} rx={radius} fill={paint.aluminium} />
      <Rect {...front} fill={paint[face]} stroke={neutral[950]} />
      <Path d={sheen} fill={paint.sheen} />
    </>
  );
}

interface LightProps extends Point {
  paint: Paint;
  isOn: boolean;
}

/** A strip of light with its centre at the point. */
export const LightBar = ({ paint, x, y, width, height, isOn }: LightProps & Size) => (
  <>
    {isOn && <Ellipse cx={x} cy={y} rx={width / 2 + 18} ry={height / 2 + 18} fill={paint.glow} />}
    <Rect
      x={x - width / 2}
      y={y - height / 2}
      width={width}
      height={height}
      rx={Math.min(width, height) / 2}
      fill={isOn ? mint[400] : neutral[750]}
    />
  </>
);

export const Led = ({ paint, x, y, radius, isOn }: LightProps & { radius: number }) => (
  <>
    {isOn && <Circle cx={x} cy={y} r={radius * 3.5} fill={paint.glow} />}
    <Circle cx={x} cy={y} r={radius} fill={isOn ? mint[400] : neutral[750]} />
  </>
);

/** The maker's name, 44 wide, with its centre at the point. */
export const Wordmark = ({ x, y, scale = 1 }: Point & { scale?: number }) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>
    <Path
      d="M-22-4l2.5 8 3-8 3 8 2.5-8M-1-4h-5.5v8H-1M-6.5 0H-2M3-4l7 8M10-4L3 4M14 0a4 4 0 1 0 8 0a4 4 0 1 0-8 0"
      stroke={neutral[300]}
      strokeWidth={1.3}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </G>
);

/** The patch of light that a device stands in. */
export const Floor = ({ paint, x, y, width }: Point & { paint: Paint; width: number }) => (
  <Ellipse cx={x} cy={y} rx={width / 2} ry={14} fill={paint.floorLight} />
);

/** A conduit or a leg, from the point down. */
export const Pipe = ({ paint, x, y, width, height }: Point & Size & { paint: Paint }) => (
  <>
    <Rect x={x - width / 2} y={y} width={width} height={height} fill={paint.pipe} />
    <Rect
      x={x - width / 2 - 2}
      y={y + height - 4}
      width={width + 4}
      height={5}
      rx={2}
      fill={paint.pipe}
    />
  </>
);

/** The opacity of a device that the home lacks, that hasn't reported or that isn't ready for use. */
export const IN_THE_SHADOW = 0.5;
