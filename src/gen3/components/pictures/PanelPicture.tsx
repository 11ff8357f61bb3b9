/*
 * Draws the panel with its conduits and two columns of breakers. The column lists are turned into
 * positions once, when the module loads, and each render only maps over the result. Source order
 * is depth: the pipes start at y 350 and come before the casing, which reaches down to 356 and so
 * covers their tops.
 */
import { Rect } from 'react-native-svg';
import { Colors } from '@/ui-kit';
import { Drawing, type Paint, type PictureProps } from './Drawing';
import { Casing, Floor, Led, LightBar, Pipe, Wordmark } from './parts';

const { neutral } = Colors;

export const PANEL_SIZE = { width: 212, height: 410 };

const CENTRE = 106;
/**
 * The height of one breaker space. Both columns add up to 11 spaces, so they end level at 83 + 11
 * * 16 - 2 = 257, where the divider between them ends too. A change to this or to the lists has to
 * keep that sum within the door.
 */
const SPACE = 16;

/** How many spaces each breaker takes, down the left and down the right column. */
const COLUMNS = [
  { side: -1, breakers: [2, 1, 1, 2, 1, 1, 1, 2] },
  { side: 1, breakers: [1, 1, 2, 1, 1, 2, 2, 1] },
];

/**
 * A breaker starts below the sum of the spaces above it. In the left column the third one has 2 +
 * 1 above it, so its y is 83 + 16 * 3 = 131. The 2 taken off each height is the gap to the next
 * breaker.
 */
const BREAKERS = COLUMNS.flatMap(({ side, breakers }) =>
  breakers.map((spaces, index) => ({
    side,
    y: 83 + SPACE * breakers.slice(0, index).reduce((sum, above) => sum + above, 0),
    height: SPACE * spaces - 2,
  })),
);

/**
 * Offsets are multiplied by the side, so one set of numbers serves both columns: the body spans x
 * 46 to 100 on the left and 112 to 166 on the right. The switch sits near the centre line and the
 * light near the outer edge.
 */
const Breaker = ({ paint, side, y, height }: (typeof BREAKERS)[number] & { paint: Paint }) => (
  <>
    <Rect
      x={CENTRE + side * 33 - 27}
      y={y}
      width={54}
      height={height}
      rx={3}
      fill={paint.graphite}
    />
    <Rect
      x={CENTRE + side * 18 - 8}
      y={y + 3}
      width={16}
      height={height - 6}
      rx={2}
      fill={neutral[950]}
    />
    <Rect
      x={CENTRE + side * 14 - 3}
      y={y + 4}
      width={6}
      height={height - 8}
      rx={1.5}
      fill={neutral[500]}
    />
    <Led paint={paint} x={CENTRE + side * 52} y={y + 7} radius={1.3} isOn />
  </>
);

/** The electrical panel, its breakers behind a glass door. */
export const PanelPicture = (props: PictureProps) => (
  <Drawing size={PANEL_SIZE} {...props}>
    {(paint) => (
      <>
        <Floor paint={paint} x={CENTRE} y={388} width={212} />
        <Pipe paint={paint} x={72} y={350} width={10} height={37} />
        <Pipe paint={paint} x={CENTRE} y={350} width={18} height={39} />
        <Pipe paint={paint} x={140} y={350} width={10} height={37} />
        <Casing paint={paint} x={18} y={4} width={176} height={352} radius={22} />
        <Wordmark x={CENTRE} y={36} />
        <LightBar paint={paint} x={CENTRE} y={58} width={64} height={3} isOn />
        <Rect
          x={40}
          y={77}
          width={132}
          height={186}
          rx={8}
          fill={neutral[950]}
          stroke={neutral[850]}
        />
        <Rect x={CENTRE - 1} y={83} width={2} height={174} rx={1} fill={neutral[850]} />
        {BREAKERS.map((breaker) => (
          <Breaker key={`${breaker.side} ${breaker.y}`} paint={paint} {...breaker} />
        ))}
        <Rect x={181} y={152} width={3} height={36} rx={1.5} fill={paint.aluminium} />
      </>
    )}
  </Drawing>
);
