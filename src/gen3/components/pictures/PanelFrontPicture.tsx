/*
 * Draws the panel head-on as flat shapes stacked in source order, each later one lying over those
 * before it. The casing has a depth of 0, so its flank stays hidden behind the body. Everything is
 * placed in the units of PANEL_FRONT_SIZE, and the caller's scale enlarges the whole without
 * touching these numbers.
 */
import { G, Rect } from 'react-native-svg';
import { Colors } from '@/ui-kit';
import { Drawing, type PictureProps } from './Drawing';
import { Casing, LightBar, Wordmark } from './parts';

const { neutral } = Colors;

export const PANEL_FRONT_SIZE = { width: 99, height: 308 };

/**
 * Half of the width, 99 / 2, so it has to change together with PANEL_FRONT_SIZE.
 */
const CENTRE = 49.5;
/**
 * The rows start at y 88, 99 and 110, which leaves gaps of 2 between handles 9 high. Multiplying
 * an offset by the side mirrors it about CENTRE: the left bodies span x 27 to 45, the right ones
 * 54 to 72.
 */
const HANDLES = [-1, 1].flatMap((side) => [0, 1, 2].map((row) => ({ side, y: 88 + 11 * row })));

/** The panel straight from the front, tall enough to be cut off at any height. */
export const PanelFrontPicture = (props: PictureProps) => (
  <Drawing size={PANEL_FRONT_SIZE} {...props}>
    {(paint) => (
      <>
        <Casing paint={paint} x={0} y={0} {...PANEL_FRONT_SIZE} radius={16} depth={0} />
        <Rect x={8.5} y={8.5} width={82} height={291} rx={9} stroke={neutral[850]} />
        <Wordmark x={CENTRE} y={42} scale={0.85} />
        <LightBar paint={paint} x={CENTRE} y={60} width={36} height={2} isOn />
        <Rect x={19.5} y={79.5} width={60} height={155} rx={7} stroke={neutral[850]} />
        <Rect
          x={24.5}
          y={84.5}
          width={50}
          height={145}
          rx={4}
          fill={neutral[950]}
          stroke={neutral[800]}
        />
        <Rect x={CENTRE - 2} y={84.5} width={4} height={145} stroke={neutral[850]} />
        {HANDLES.map(({ side, y }) => (
          <G key={`${side} ${y}`}>
            <Rect
              x={CENTRE + side * 13.5 - 9}
              y={y}
              width={18}
              height={9}
              rx={2}
              fill={paint.graphite}
            />
            <Rect
              x={CENTRE + side * 9 - 1.5}
              y={y + 2}
              width={3}
              height={5}
              rx={1}
              fill={neutral[500]}
            />
          </G>
        ))}
      </>
    )}
  </Drawing>
);
