/*
 * Draws the charging window as up to four arcs and reports whether part of it lies outside the
 * off-peak hours. A derived value turns the angles of the two dots into arcs: places 0 and 1 are
 * drawn in blue, 2 and 3 in red. A reaction on the same arcs sets isTimeoutWindow, so that flag
 * and the red parts agree. Shared values carry the changes, so moving a dot needs no React render.
 */
import Animated, {
  type DerivedValue,
  type SharedValue,
  useAnimatedProps,
  useAnimatedReaction,
  useDerivedValue,
} from 'react-native-reanimated';
import { Path } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';
import type { OffPeakAngles } from './DialFace';
import { FULL_TURN, getPathByAngles, getPaths, type Paths, STROKE_WIDTH } from './geometry';
import { useIsTimeoutWindowContext } from './timeoutWindow';

const AnimatedPath = Animated.createAnimatedComponent(Path);

interface ChargeWindowProps extends OffPeakAngles {
  startAngle: SharedValue<number>;
  endAngle: SharedValue<number>;
  isSweeping: boolean;
}

/** The arc between the dots: blue, but red where it leaves the rate plan's off-peak hours. */
export function ChargeWindow({
  startAngle,
  endAngle,
  offPeakStart,
  offPeakEnd,
  isSweeping,
}: ChargeWindowProps) {
  const { isTimeoutWindow } = useIsTimeoutWindowContext();
  const paths = useDerivedValue((): Paths => {
    const start = startAngle.get();
    // Brings an end of one full turn back to 0, so that it counts as equal to a start at 0 in the
    // comparison below.
    const end = endAngle.get() % FULL_TURN;
    // When the sweep starts, both dots are at the same hour, which would be drawn as a whole day.
    return isSweeping && start === end ? [] : getPaths(start, end, offPeakStart, offPeakEnd);
  });
  useAnimatedReaction(
    () => Boolean(paths.get()[2] ?? paths.get()[3]),
    (reachesOutside) => isTimeoutWindow?.set(reachesOutside),
  );

  return (
    <>
      <WindowPart paths={paths} place={0} color={PaletteTavelin.blue275RGB} />
      <WindowPart paths={paths} place={1} color={PaletteTavelin.blue275RGB} />
      <WindowPart paths={paths} place={2} color={PaletteTavelin.red100RGB} />
      <WindowPart paths={paths} place={3} color={PaletteTavelin.red100RGB} />
    </>
  );
}

type WindowPartProps = { paths: DerivedValue<Paths>; place: number; color: string };

function WindowPart({ paths, place, color }: WindowPartProps) {
  // All four parts stay mounted however many arcs there are, because arcs come and go without a
  // React render. The list can be empty, as at the start of the sweep, so each part has to cope
  // with a missing arc.
  const shape = useAnimatedProps(() => {
    const arc = paths.get()[place];
    return { d: arc ? getPathByAngles(arc.startAngle, arc.endAngle) : '' };
  });
  return (
    <AnimatedPath
      animatedProps={shape}
      fill="none"
      stroke={color}
      strokeWidth={STROKE_WIDTH}
      strokeLinecap="round"
    />
  );
}
