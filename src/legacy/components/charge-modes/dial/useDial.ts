import { useEffect, useEffectEvent, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  type SharedValue,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { haptics } from '@/platform/haptics';
import { useWexoDriveChargeModalContext } from '../chargeModalContext';
import {
  addHours,
  DOT_RADIUS,
  FULL_TURN,
  getAngleByHour,
  getClosestAngle,
  getGrabbedDot,
  getHourByAngle,
  getPolarsByPosition,
  SelectedDotType,
} from './geometry';

const SWEEP_DURATION = 5000;
const HAPTIC_INTERVAL = 50;

let lastHaptic = 0;

function haptic() {
  if (Math.abs(Date.now() - lastHaptic) < HAPTIC_INTERVAL) return;
  lastHaptic = Date.now();
  haptics.selection();
}

export interface TimeWindowDialProps {
  /** Hour labels such as "8pm". The dial ignores later changes of them. */
  initialStartTime: string;
  initialEndTime: string;
  onFinish?: (startTime: string, endTime: string) => void;
}

/** Moves the dots of the dial: with a finger, by keys, or in the opening sweep. */
export function useDial({ initialStartTime, initialEndTime, onFinish }: TimeWindowDialProps) {
  const { params, setChargeModalContent } = useWexoDriveChargeModalContext();
  const isSweeping = Boolean(params?.doAnimation);
  const startAngle = useSharedValue(getAngleByHour(initialStartTime));
  const endAngle = useSharedValue(getAngleByHour(isSweeping ? initialStartTime : initialEndTime));
  /** The dot under the finger, and the one that the keyboard is on. */
  const selectedDot = useSharedValue<SelectedDotType | undefined>(undefined);
  const keyedDot = useSharedValue<SelectedDotType | undefined>(undefined);
  const cardDot = useDerivedValue(() => selectedDot.get() ?? keyedDot.get());
  /** Where the dots last came to rest. */
  const [times, setTimes] = useState({ StartTime: initialStartTime, EndTime: initialEndTime });

  const sweep = useEffectEvent(() =>
    sweepTo(endAngle, getAngleByHour(initialEndTime), () =>
      setChargeModalContent({ params: undefined }),
    ),
  );
  useEffect(() => {
    if (isSweeping) sweep();
  }, [isSweeping]);

  const finish = (StartTime: string, EndTime: string) => {
    setTimes({ StartTime, EndTime });
    onFinish?.(StartTime, EndTime);
  };

  const gesture = Gesture.Pan()
    .withTestId('time-window-dial')
    .enabled(!isSweeping)
    // The modal closes on a fling downwards, so the dial has to claim a drag before the modal does.
    .minDistance(2)
    .maxPointers(1)
    .hitSlop(DOT_RADIUS)
    .onBegin(({ x, y }) => {
      const window = { startAngle: startAngle.get(), endAngle: endAngle.get() };
      selectedDot.set(getGrabbedDot({ x, y }, window));
      keyedDot.set(undefined);
    })
    .onUpdate(({ x, y }) => {
      const dot = selectedDot.get();
      if (!dot) return;
      const isStart = dot === SelectedDotType.StartTime;
      const held = isStart ? startAngle : endAngle;
      const other = isStart ? endAngle : startAngle;
      const angle = getClosestAngle(getPolarsByPosition(x, y)[0]);
      if (angle === other.get()) {
        // The dots never share an hour.
        held.set(addHours(angle, 1));
      } else if (angle !== held.get()) {
        held.set(angle);
        scheduleOnRN(haptic);
      }
    })
    .onFinalize(() => {
      selectedDot.set(undefined);
      scheduleOnRN(finish, getHourByAngle(startAngle.get()), getHourByAngle(endAngle.get()));
    });

  /** Moves a dot by an hour, for keys and screen readers. It skips the hour at which the other dot stands. */
  const step = (dot: SelectedDotType, hours: 1 | -1) => {
    if (isSweeping) return;
    const isStart = dot === SelectedDotType.StartTime;
    const held = isStart ? startAngle : endAngle;
    const other = (isStart ? endAngle : startAngle).get();
    const next = addHours(held.get(), hours);
    const angle = next === other ? addHours(next, hours) : next;
    held.set(angle);
    haptic();
    finish(getHourByAngle(isStart ? angle : other), getHourByAngle(isStart ? other : angle));
  };

  return { startAngle, endAngle, keyedDot, cardDot, times, isSweeping, gesture, step };
}

/** Moves a dot to the target, always clockwise, through midnight if need be. */
function sweepTo(angle: SharedValue<number>, target: number, onArrival: () => void) {
  const turned = target < angle.get() ? target + FULL_TURN : target;
  angle.set(
    withTiming(turned, { duration: SWEEP_DURATION }, (finished) => {
      'worklet';
      if (!finished) return;
      angle.set(target);
      scheduleOnRN(onArrival);
    }),
  );
}
