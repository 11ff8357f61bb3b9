import { Circle, G, Path, Rect } from 'react-native-svg';
import { BreakerType } from '@/gen3/state/breakerType';
import { Colors } from '@/ui-kit';
import { Drawing, type Paint, type PictureProps, type Size } from './Drawing';

const { neutral } = Colors;

interface Shape {
  size: Size;
  /** Each pole has two narrow handles in place of a wide one. */
  isSplit?: boolean;
  /** The two ends of the bar that joins the handles, so that they move as one. */
  tie?: [left: number, right: number];
  /** The outer handles are joined too, around the inner pair. */
  hasFrame?: boolean;
}

const ONE_POLE = { width: 49, height: 150 };
const TWO_POLES = { width: 110, height: 150 };
const QUAD: Shape = { size: { ...TWO_POLES, height: 147 }, isSplit: true, tie: [32, 78] };

const BREAKER_ILLUSTRATIONS: Partial<Record<BreakerType, Shape>> = {
  [BreakerType.OnePStandard]: { size: ONE_POLE },
  [BreakerType.OnePTandem]: { size: ONE_POLE, isSplit: true },
  [BreakerType.TwoPStandard]: { size: TWO_POLES, tie: [13, 97] },
  [BreakerType.TwoPTandemQuad]: QUAD,
  [BreakerType.TwoPQuad]: { ...QUAD, hasFrame: true },
};

/** The height at which the handles are gripped. */
const GRIP = 70;

/** A breaker of this type from the front. The picture's lower edge cuts its body off. */
export function BreakerIllustration({
  breakerType,
  ...picture
}: PictureProps & { breakerType: BreakerType }) {
  const shape = BREAKER_ILLUSTRATIONS[breakerType];
  if (!shape) return null;
  const { size, isSplit, tie, hasFrame } = shape;
  const { width } = size;
  const poles = size === ONE_POLE ? [width / 2] : [28, width - 28];
  const body = { x: 0.5, y: 0.5, width: width - 1, height: size.height + 20, rx: 8 };
  return (
    <Drawing size={size} testID={`breaker-illustration-${breakerType}`} {...picture}>
      {(paint) => (
        <>
          <Rect {...body} fill={paint.glass} stroke={neutral[750]} />
          <Path d={`M1 9a8 8 0 0 1 8-8H${width * 0.72}L1 96z`} fill={paint.sheen} />
          {poles.length > 1 && <Path d={`M${width / 2} 1V${size.height}`} stroke={neutral[800]} />}
          {poles.map((x) => (
            <Pole key={x} paint={paint} x={x} isSplit={isSplit} />
          ))}
          {tie && (
            <Rect
              x={tie[0]}
              y={GRIP - 3}
              width={tie[1] - tie[0]}
              height={6}
              rx={3}
              fill={paint.aluminium}
              stroke={neutral[950]}
            />
          )}
          {hasFrame && <OuterTie />}
        </>
      )}
    </Drawing>
  );
}

/** With its centre at `x`: the terminal's screw, the handles in their well, and the grip lines. */
const Pole = ({ paint, x, isSplit }: { paint: Paint; x: number; isSplit?: boolean }) => (
  <G transform={`translate(${x} 0)`}>
    <Circle cy={23} r={11} fill={neutral[950]} stroke={neutral[800]} />
    <Circle cy={23} r={7.5} fill={paint.aluminium} />
    <Path d="M-4.5 26l9-6" stroke={neutral[950]} strokeWidth={2} strokeLinecap="round" />
    <Rect x={-18} y={48} width={36} height={54} rx={5} fill={neutral[950]} stroke={neutral[800]} />
    {isSplit ? (
      [-14, 3].map((left) => <Handle key={left} paint={paint} x={left} width={11} />)
    ) : (
      <Handle paint={paint} x={-12} width={24} />
    )}
    <Path
      d={[0, 1, 2, 3, 4].map((line) => `M-11 ${115.5 + 6 * line}h22`).join('')}
      stroke={neutral[800]}
      strokeLinecap="round"
    />
  </G>
);

const Handle = ({ paint, x, width }: { paint: Paint; x: number; width: number }) => (
  <>
    <Rect x={x} y={GRIP} width={width} height={26} rx={3} fill={paint.flank} />
    <Rect
      x={x}
      y={GRIP - 9}
      width={width}
      height={18}
      rx={3}
      fill={paint.graphite}
      stroke={neutral[600]}
    />
  </>
);

const OuterTie = () => (
  <>
    <Rect
      x={19.5}
      y={GRIP - 15}
      width={71}
      height={30}
      rx={5}
      stroke={neutral[400]}
      strokeWidth={2.5}
    />
    {[19.5, 90.5].map((x) => (
      <Circle key={x} cx={x} cy={GRIP} r={3} fill={neutral[150]} stroke={neutral[950]} />
    ))}
  </>
);
