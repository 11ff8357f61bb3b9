import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { RunningLight, useTravelled } from '@/ui-kit/running-light/RunningLight';
import type { Energy, FlowAnimation } from './flowAnimations';
import type { Line } from './flowLines';

const DOT_DISTANCE = 30;
const SLOWEST = 14;
const FASTEST = 90;
/** Watts at which light runs fastest. */
const FULL_POWER = 10_000;

const colors: Record<Energy, string> = {
  solar: PaletteTavelin.yellow100,
  grid: PaletteTavelin.purple100,
  battery: PaletteTavelin.blue800,
};

/** Points per second, in steps, so that a slightly different reading doesn't change the speed. */
export function speedOf(watts: number): number {
  const share = Math.sqrt(Math.min(Math.abs(watts) / FULL_POWER, 1));
  return SLOWEST + Math.round((share * (FASTEST - SLOWEST)) / 8) * 8;
}

interface FlowLineProps {
  line: Line;
  color: string;
  /** None while nothing flows: the line stays dark. */
  animation?: FlowAnimation;
  watts: number;
}

/** The line between a source and the panel. Light runs along it while power is known to flow. */
export const FlowLine = memo(function FlowLine({ line, color, animation, watts }: FlowLineProps) {
  const isLive = useAppSelector(isConnectedToNetworkSelector);
  const { width, height, path } = line;
  return (
    <View style={{ width, height }} aria-hidden>
      <Svg width={width} height={height} style={styles.line}>
        <Path
          d={path}
          stroke={color}
          strokeOpacity={animation ? 0.35 : 0.15}
          strokeWidth={1.5}
          fill="none"
        />
      </Svg>
      {animation && isLive && (
        <Lights
          key={`${animation.towards} ${animation.carries}`}
          line={line}
          animation={animation}
          speed={speedOf(watts)}
        />
      )}
    </View>
  );
});

interface LightsProps {
  line: Line;
  animation: FlowAnimation;
  speed: number;
}

function Lights({ line, animation: { carries, towards }, speed }: LightsProps) {
  // Every energy has as many dots as the others, so that the colours alternate without a seam.
  const rounds = Math.max(1, Math.round(line.length / DOT_DISTANCE / carries.length));
  const count = rounds * carries.length;
  const travelled = useTravelled(speed / line.length);
  return (
    <Animated.View entering={FadeIn} exiting={FadeOut} style={StyleSheet.absoluteFill}>
      {Array.from({ length: count }, (_, index) => (
        <RunningLight
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place in the row.
          key={index}
          places={line.places}
          color={colors[carries[index % carries.length] ?? 'grid']}
          isReversed={towards === 'source'}
          start={(index + 0.5) / count}
          travelled={travelled}
        />
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  line: { position: 'absolute' },
});
