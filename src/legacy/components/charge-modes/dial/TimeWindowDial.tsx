/*
 * Puts the dial together: the drawn ring at the bottom, the two dots over it and the time card on
 * top. `useDial` owns the angles and hands the same shared values to the layers, so a change by
 * finger, key or sweep reaches them together. The off-peak hours come from the store and are
 * turned into angles here, for the face and the charge window alike.
 */
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Svg from 'react-native-svg';
import { ChargeWindow } from './ChargeWindow';
import { DialFace } from './DialFace';
import { Dot } from './Dot';
import { ANGLE_STEPS, DIAL_SIZE, SelectedDotType } from './geometry';
import { TimeCard } from './TimeCard';
import { type TimeWindowDialProps, useDial } from './useDial';
import { useOffPeakHours } from './useOffPeakHours';

/** A day as a ring, on which two dots are dragged to the hours when charging begins and ends. */
export function TimeWindowDial(props: TimeWindowDialProps) {
  const { startAngle, endAngle, keyedDot, cardDot, times, isSweeping, gesture, step } =
    useDial(props);
  const { fromHour, toHour } = useOffPeakHours();
  // Hour 0 is a valid midnight, so the test is against `undefined`, not for a falsy value. Hour 21
  // becomes 21 steps, about 5.50 radians.
  const offPeakStart = fromHour === undefined ? undefined : ANGLE_STEPS[fromHour];
  const offPeakEnd = toHour === undefined ? undefined : ANGLE_STEPS[toHour];
  // Both dots share one step handler and are disabled together while the sweep runs, since the
  // sweep is moving the end angle itself.
  const dot = { keyedDot, disabled: isSweeping, onStep: step };

  // The view inside the detector has the full dial size, so touch coordinates count from the same
  // top left corner as the geometry does. `collapsable={false}` keeps Android from flattening away
  // the native view that the gesture needs.
  return (
    <View style={styles.dial} testID="time-window-dial">
      <GestureDetector gesture={gesture}>
        <View style={styles.dial} collapsable={false} pointerEvents={isSweeping ? 'none' : 'auto'}>
          <View aria-hidden>
            <Svg width={DIAL_SIZE} height={DIAL_SIZE} viewBox={`0 0 ${DIAL_SIZE} ${DIAL_SIZE}`}>
              <DialFace offPeakStart={offPeakStart} offPeakEnd={offPeakEnd} />
              <ChargeWindow
                startAngle={startAngle}
                endAngle={endAngle}
                offPeakStart={offPeakStart}
                offPeakEnd={offPeakEnd}
                isSweeping={isSweeping}
              />
            </Svg>
          </View>
          <Dot
            {...dot}
            type={SelectedDotType.StartTime}
            angle={startAngle}
            time={times.StartTime}
          />
          <Dot {...dot} type={SelectedDotType.EndTime} angle={endAngle} time={times.EndTime} />
        </View>
      </GestureDetector>
      <TimeCard
        startAngle={startAngle}
        endAngle={endAngle}
        cardDot={cardDot}
        initialStartTime={props.initialStartTime}
        initialEndTime={props.initialEndTime}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  dial: { width: DIAL_SIZE, height: DIAL_SIZE, alignSelf: 'center' },
});
