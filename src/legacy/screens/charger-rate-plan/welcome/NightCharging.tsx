/*
 * Draws a 24-hour dial with the hours from 21 to 7 lit and a vehicle in the middle. Hours are
 * turned into coordinates around the origin, and the view box runs from -150 to 150 to match. The
 * arc, the ticks and the two end dots use the same conversion, so they stay aligned when an hour
 * or a radius changes.
 */
import { StyleSheet } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { CustomIcon, WexoDriveIconKey } from '@/legacy/components/CustomIcon';
import { FittingPicture } from '@/legacy/components/funnel/FittingPicture';
import { PaletteTavelin } from '@/legacy/components/theme';
import { MOON } from './moon';

const EDGE = 300;
/**
 * With a stroke of 20 the ring reaches out to 144, which stays inside the view box's 150.
 */
const RING = 134;
const [FROM, TO] = [21, 7];

/** A point on a day's dial around the origin, with midnight at the top. */
function at(hour: number, radius: number) {
  // Twelve hours make half a turn. Hour 6 gives a quarter turn and lands at the right, and the
  // minus sign puts midnight at the top because y grows downwards in SVG.
  const angle = (hour / 12) * Math.PI;
  return { x: radius * Math.sin(angle), y: -radius * Math.cos(angle) };
}
const point = (hour: number, radius: number) => Object.values(at(hour, radius)).join(' ');

/**
 * The flags choose the shorter arc, drawn clockwise. From 21 to 7 is 10 hours or 150 degrees; a
 * window of more than 12 hours would need the large-arc flag set to 1.
 */
const WINDOW = `M${point(FROM, RING)}A${RING} ${RING} 0 0 1 ${point(TO, RING)}`;
/**
 * Hours 0, 6, 12 and 18 get ticks 10 units long, the others 4.
 */
const TICKS = Array.from(
  { length: 24 },
  (_, hour) => `M${point(hour, 114)}L${point(hour, hour % 6 ? 110 : 104)}`,
).join('');

/** A vehicle inside the day's dial, with the night's hours lit. */
export const NightCharging = () => (
  <FittingPicture width={EDGE} height={EDGE}>
    <Svg width={EDGE} height={EDGE} viewBox="-150 -150 300 300" style={styles.dial}>
      <G fill="none" strokeLinecap="round" strokeLinejoin="round">
        <Circle r={RING} stroke={PaletteTavelin.black200} strokeWidth={20} />
        <Path d={WINDOW} stroke={PaletteTavelin.blue275} strokeWidth={20} />
        <Path d={TICKS} stroke={PaletteTavelin.gray1600} strokeWidth={1.5} />
        <Path
          d={MOON}
          transform="translate(0 -66)"
          stroke={PaletteTavelin.white100}
          strokeWidth={1.5}
        />
        <Path d="M3 52l-10 14h14l-10 14" stroke={PaletteTavelin.blue275} strokeWidth={2} />
      </G>
      {[FROM, TO].map((hour) => {
        const { x, y } = at(hour, RING);
        return <Circle key={hour} cx={x} cy={y} r={6} fill={PaletteTavelin.white100} />;
      })}
    </Svg>
    <CustomIcon iconKey={WexoDriveIconKey.GENERIC} width={174} height={63} />
  </FittingPicture>
);

const styles = StyleSheet.create({ dial: { position: 'absolute' } });
