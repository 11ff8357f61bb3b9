/*
 * Draws the light that runs between one source's corner and the ring: fixed strands with a glow,
 * and dots that travel along them. The incoming flow decides whether the stream is visible, while
 * a remembered flow decides its direction and whether anything is rendered. The two differ only
 * after a stop, until the fade is over and a timer clears the remembered one.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, Path, RadialGradient, Stop } from 'react-native-svg';
import { Loop } from '@/ui-kit/looping/Loop';
import { Fade } from '../Fade';
import type { FlowStatus } from '../state/flowRules';
import { DOT_CORE_COLOR, DOT_HALO_COLOR } from './dots';
import { RING_COLOR } from './RingAnimation';
import { type Corner, SOURCES_CONFIG, type SourceType } from './sources';
import { STREAM_END, STREAM_START, type StreamDot, strandsPath, streamDots } from './streams';

/**
 * Used for both the fade and the timer that removes the stream; a shorter timer would cut the fade
 * off.
 */
const FADE_DURATION = 1000;
const LOOP_DURATION = 8333;
const DOT_SIZE = 4;

interface FlowAnimationProps {
  sourceType: SourceType;
  /** A source that is "producing" sends its dots to the ring; one that is "consuming" gets them. */
  energyFlow: FlowStatus;
  size: number;
}

/** The stream of light between a source's corner and the ring. */
export function FlowAnimation({ sourceType, energyFlow, size }: FlowAnimationProps) {
  const { corner } = SOURCES_CONFIG[sourceType];
  const isFlowing = energyFlow !== 'disabled';
  // A stream that has stopped keeps its direction while it fades.
  const [shownFlow, setShownFlow] = useState(energyFlow);
  // Setting state while rendering makes React render again before it shows the old direction. The
  // comparison ends this after one round, as the two are equal then.
  if (isFlowing && shownFlow !== energyFlow) setShownFlow(energyFlow);

  // If the flow resumes during the fade, the cleanup cancels the removal.
  useEffect(() => {
    if (isFlowing) return;
    const timer = setTimeout(() => setShownFlow('disabled'), FADE_DURATION);
    return () => clearTimeout(timer);
  }, [isFlowing]);

  if (shownFlow === 'disabled') return null;
  return (
    <Fade
      opacity={isFlowing ? 1 : 0}
      duration={FADE_DURATION}
      style={StyleSheet.absoluteFill}
      testID={`energy-flow-${sourceType}-${shownFlow}`}
    >
      <Strands id={`${sourceType}-strands`} corner={corner} size={size} />
      <Dots dots={streamDots(corner, size)} rate={shownFlow === 'consuming' ? 1 : -1} />
    </Fade>
  );
}

interface StrandsProps {
  id: string;
  corner: Corner;
  size: number;
}

/**
 * Covers only the source's quarter of the square, but the viewBox keeps the coordinates of the
 * whole, so paths and gradients need no conversion. For size 290 and a corner at the lower left,
 * the viewBox is "0 145 145 145".
 */
function Strands({ id, corner, size }: StrandsProps) {
  const half = size / 2;
  const left = corner.x < 0 ? 0 : half;
  const top = corner.y < 0 ? 0 : half;
  // The ring is brighter where the stream meets it.
  const glow = {
    cx: half + corner.x * size * 0.27,
    cy: half + corner.y * size * 0.27,
    r: size * 0.22,
  };
  return (
    <Svg
      width={half}
      height={half}
      viewBox={`${left} ${top} ${half} ${half}`}
      style={{ position: 'absolute', left, top }}
    >
      <Defs>
        <RadialGradient
          id={id}
          cx={half}
          cy={half}
          r={size * STREAM_END}
          gradientUnits="userSpaceOnUse"
        >
          <Stop offset={STREAM_START / STREAM_END} stopColor={RING_COLOR} stopOpacity={0.75} />
          <Stop offset={0.85} stopColor={DOT_HALO_COLOR} stopOpacity={0.3} />
          <Stop offset={1} stopColor={DOT_HALO_COLOR} stopOpacity={0} />
        </RadialGradient>
        <RadialGradient id={`${id}-glow`} {...glow} gradientUnits="userSpaceOnUse">
          <Stop offset={0} stopColor={RING_COLOR} stopOpacity={0.26} />
          <Stop offset={0.5} stopColor={RING_COLOR} stopOpacity={0.09} />
          <Stop offset={1} stopColor={RING_COLOR} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Circle {...glow} fill={`url(#${id}-glow)`} />
      <Path d={strandsPath(corner, size)} fill="none" stroke={`url(#${id})`} strokeWidth={0.75} />
    </Svg>
  );
}

/** The dots come as a prop: made here they would be new whenever the flow turns round, and start over. */
function Dots({ dots, rate }: { dots: StreamDot[]; rate: 1 | -1 }) {
  // The poses lead from the ring outwards, so rate 1 sends the dots to a consuming source and -1
  // plays them back towards the ring. As the key is the start, no two dots may share one.
  return dots.map(({ poses, start }) => (
    <Loop
      key={start}
      poses={poses}
      start={start}
      duration={LOOP_DURATION}
      rate={rate}
      style={styles.dot}
    />
  ));
}

/**
 * The offset of -2 puts the centre of a dot 4 wide, and not its corner, on the parent's origin.
 * The "cc" adds an opacity of 204 / 255 = 0.8, which works only if the halo colour is a six-digit
 * hex value.
 */
const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    left: -DOT_SIZE / 2,
    top: -DOT_SIZE / 2,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: DOT_CORE_COLOR,
    boxShadow: `0 0 6px 1.5px ${DOT_HALO_COLOR}cc`,
  },
});
