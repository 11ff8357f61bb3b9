import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';
import { type Places, RunningLight, useTravelled } from '@/ui-kit/running-light/RunningLight';
import type { LineAnimation, LineSpeed } from './chargerLook';

const DOT = 6;
const DOT_DISTANCE = 34;
const BEND = 10;
const PLACES = 40;

/** In points per second. */
const speeds: Record<LineSpeed, number> = { slow: 18, fast: 42, superFast: 80 };

interface ChargingLineProps {
  width: number;
  height: number;
  /** None while no energy flows. */
  animation?: LineAnimation;
}

/** The cable from the panel to the vehicle, with light running along it while the vehicle charges. */
export function ChargingLine({ width, height, animation }: ChargingLineProps) {
  const drop = height - BEND - DOT / 2;
  const length = drop + (Math.PI / 2) * BEND + (width - BEND);
  const places = placesAlong(drop, length);
  const travelled = useTravelled(animation ? speeds[animation.speed] / length : 0);
  const count = Math.round(length / DOT_DISTANCE);
  return (
    <View style={{ width, height }} aria-hidden testID="wexo-drive-charging-animation">
      <Svg width={width} height={height} style={styles.line}>
        <Path
          d={`M1 0V${drop}a${BEND} ${BEND} 0 0 0 ${BEND} ${BEND}H${width}`}
          stroke={animation?.color ?? PaletteTavelin.gray1600}
          strokeOpacity={animation ? 0.35 : 0.6}
          strokeWidth={1.5}
          fill="none"
        />
      </Svg>
      {animation &&
        Array.from({ length: count }, (_, index) => (
          <RunningLight
            // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change places.
            key={index}
            color={animation.color}
            places={places}
            start={(index + 0.5) / count}
            travelled={travelled}
          />
        ))}
    </View>
  );
}

/** Points along the cable: down from the panel, round the bend and on to the vehicle. */
function placesAlong(drop: number, length: number): Places {
  const runs = Array.from({ length: PLACES }, (_, place) => (place / (PLACES - 1)) * length);
  const angles = runs.map((run) => Math.min(Math.max((run - drop) / BEND, 0), Math.PI / 2));
  const bend = (Math.PI / 2) * BEND;
  return {
    x: runs.map(
      (run, place) =>
        1 + BEND * (1 - Math.cos(angles[place] ?? 0)) + Math.max(run - drop - bend, 0),
    ),
    y: runs.map((run, place) => Math.min(run, drop) + BEND * Math.sin(angles[place] ?? 0)),
  };
}

const styles = StyleSheet.create({
  line: { position: 'absolute' },
});
