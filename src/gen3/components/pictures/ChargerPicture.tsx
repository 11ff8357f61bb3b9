/*
 * Draws the charger from back to front in one of three states. Plugged in, the cable runs over to
 * the car's port, the holster shows its empty socket and the light bar is longer; otherwise the
 * cable is coiled and the plug hangs in the holster. The same plug is drawn in either place, moved
 * there by a transform. Each cable course has to end under its plug, which is painted later and
 * covers the end.
 */
import { Circle, G, Path, Rect } from 'react-native-svg';
import { Colors } from '@/ui-kit';
import { Drawing, type Paint, type PictureProps } from './Drawing';
import { Casing, Floor, IN_THE_SHADOW, LightBar, Wordmark } from './parts';

const { neutral, mint } = Colors;

export const CHARGER_SIZE = { width: 160, height: 440 };

const CENTRE = 80;
/**
 * The height of the holster's centre, which is also the origin of the plug when it hangs there.
 */
const HOLSTER = 196;
/**
 * The plug is drawn here at 0.8 of its size, so its lowest part spans y 356.4 to 372.4 and covers
 * the cable's end at 362. Moving the port means moving the end of `LAID_OUT` too.
 */
const CAR_PORT = { cx: 132, cy: 318 };

/** The cable's course: `COILED` leads back up to the holster, `LAID_OUT` over to the car's port. */
const COILED =
  'M58 244C58 284 18 296 18 344C18 386 48 404 80 404S142 386 142 344C142 290 80 306 80 256';
/**
 * Both courses start at the same point, 58 244, which the casing covers because it is drawn after
 * the cable.
 */
const LAID_OUT = 'M58 244C58 284 18 296 18 346C18 388 46 412 80 412C112 412 132 396 132 362';

/**
 * Three strokes on one course, the widest first, so that each leaves a rim of the one beneath: 11
 * under 7 shows 2 on either side. The thin line in the middle is coloured when the cable is live.
 */
const Cable = ({ d, isLive }: { d: string; isLive: boolean }) => (
  <G strokeLinecap="round">
    <Path d={d} stroke={neutral[900]} strokeWidth={11} />
    <Path d={d} stroke={neutral[800]} strokeWidth={7} />
    <Path d={d} stroke={isLive ? mint[400] : neutral[600]} strokeWidth={1.5} />
  </G>
);

/** Hangs down from the origin. */
const Plug = ({ paint, transform }: { paint: Paint; transform: string }) => (
  <G transform={transform}>
    <Rect x={-7} y={48} width={14} height={20} rx={4} fill={paint.pipe} />
    <Path
      d="M-18 0a18 18 0 0 1 36 0c0 14-7 20-7 34v14q0 8-8 8h-6q-8 0-8-8V34c0-14-7-20-7-34z"
      fill={paint.aluminium}
    />
    <Rect x={-4} y={-7} width={8} height={22} rx={4} fill={neutral[900]} />
  </G>
);

/**
 * Offsets from the holster's centre. The first number also serves as the React key, so no two pins
 * may share it.
 */
const SOCKET_PINS = [
  [-7, -4],
  [7, -4],
  [0, 8],
] as const;

/**
 * `dark` has the same coiled cable and hanging plug as `notPluggedIn`, but faded and with the
 * light bar off.
 */
export type ChargerState = 'pluggedIn' | 'notPluggedIn' | 'dark';

/** The EV charger on its wall. */
export function ChargerPicture({ state, ...props }: PictureProps & { state: ChargerState }) {
  const isPluggedIn = state === 'pluggedIn';
  return (
    <Drawing size={CHARGER_SIZE} {...props}>
      {(paint) => (
        <G opacity={state === 'dark' ? IN_THE_SHADOW : 1}>
          <Floor paint={paint} x={CENTRE} y={422} width={160} />
          <Cable d={isPluggedIn ? LAID_OUT : COILED} isLive={isPluggedIn} />
          <Casing paint={paint} x={22} y={24} width={116} height={226} radius={44} />
          <Wordmark x={CENTRE} y={62} scale={0.9} />
          <LightBar
            paint={paint}
            x={CENTRE}
            y={116}
            width={3}
            height={isPluggedIn ? 64 : 24}
            isOn={state !== 'dark'}
          />
          <Circle
            cx={CENTRE}
            cy={HOLSTER}
            r={25}
            fill={neutral[950]}
            stroke={neutral[800]}
            strokeWidth={1.5}
          />
          {isPluggedIn ? (
            SOCKET_PINS.map(([x, y]) => (
              <Circle key={x} cx={CENTRE + x} cy={HOLSTER + y} r={4} fill={neutral[850]} />
            ))
          ) : (
            <Plug paint={paint} transform={`translate(${CENTRE} ${HOLSTER})`} />
          )}
          {isPluggedIn && (
            <>
              <Circle {...CAR_PORT} r={28} fill={paint.glow} />
              <Circle
                {...CAR_PORT}
                r={20}
                fill={neutral[950]}
                stroke={mint[400]}
                strokeWidth={1.5}
              />
              <Plug
                paint={paint}
                transform={`translate(${CAR_PORT.cx} ${CAR_PORT.cy}) scale(0.8)`}
              />
            </>
          )}
        </G>
      )}
    </Drawing>
  );
}
