/*
 * Draws the fixed parts of the dial as SVG: the track, the hour ticks with their labels, and the
 * off-peak band. The ticks and label places depend on no props, so they are worked out once when
 * the module loads and reused by each render. Only the band follows the props.
 */
import { Circle, Path, Text } from 'react-native-svg';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import {
  ANGLE_STEPS,
  CENTRE,
  DOT_RADIUS,
  getLabelsPosition,
  getPathByAngles,
  getPoint,
  LABELS,
  RECOMMENDED_SCHEDULE_BORDER_LENGTH,
  RECOMMENDED_STROKE_WIDTH,
  TRACK_RADIUS,
} from './geometry';

const TICK_RADIUS = TRACK_RADIUS - 13;

/**
 * The index in ANGLE_STEPS is taken as the hour. Each tick runs from the outer radius towards the
 * centre, and all chosen ticks are joined into one outline, so a whole group needs a single Path.
 */
const ticks = (length: number, isDrawn: (hour: number) => boolean) =>
  ANGLE_STEPS.filter((_, hour) => isDrawn(hour))
    .map((angle) => {
      const outer = getPoint(angle, TICK_RADIUS);
      const inner = getPoint(angle, TICK_RADIUS - length);
      return `M${outer.x} ${outer.y}L${inner.x} ${inner.y}`;
    })
    .join('');

/**
 * Hours 0, 4, 8 and so on get the longer tick. The two conditions are opposites, so no hour is
 * drawn twice or left out.
 */
const labelledTicks = ticks(5, (hour) => hour % 4 === 0);
const otherTicks = ticks(3, (hour) => hour % 4 !== 0);
const labelPlaces = getLabelsPosition(LABELS, CENTRE - 40 - DOT_RADIUS);

export interface OffPeakAngles {
  offPeakStart?: number;
  offPeakEnd?: number;
}

/** What stands still on the dial: the track with its hours, and the rate plan's off-peak band. */
export function DialFace({ offPeakStart, offPeakEnd }: OffPeakAngles) {
  // The band needs both angles, and they are compared with undefined because 0 is a valid angle.
  // Both ends are drawn in by the same border length, since round caps reach past the ends of a
  // path.
  return (
    <>
      <Circle
        cx={CENTRE}
        cy={CENTRE}
        r={TRACK_RADIUS}
        fill="none"
        stroke={PaletteTavelin.black800}
        strokeWidth={RECOMMENDED_STROKE_WIDTH}
      />
      <Path d={otherTicks} stroke={PaletteTavelin.gray1800} {...TICK} />
      <Path d={labelledTicks} stroke={PaletteTavelin.gray900} {...TICK} />
      {LABELS.map((label, index) => (
        <Text
          key={label}
          {...labelPlaces[index]}
          textAnchor="middle"
          alignmentBaseline="central"
          fill={PaletteTavelin.gray600}
          fontFamily={FontsTavelin.regular}
          fontSize={14}
        >
          {label}
        </Text>
      ))}
      {offPeakStart !== undefined && offPeakEnd !== undefined && (
        <Path
          d={getPathByAngles(
            offPeakStart + RECOMMENDED_SCHEDULE_BORDER_LENGTH,
            offPeakEnd - RECOMMENDED_SCHEDULE_BORDER_LENGTH,
          )}
          fill="none"
          stroke={PaletteTavelin.blue1000}
          strokeWidth={RECOMMENDED_STROKE_WIDTH}
          strokeLinecap="round"
          testID="off-peak-band"
        />
      )}
    </>
  );
}

/**
 * Can stand below DialFace because it is read only when the component renders, after the module
 * has loaded. Code that runs at load time further up could not use it.
 */
const TICK = { strokeWidth: 1.5, strokeLinecap: 'round' } as const;
