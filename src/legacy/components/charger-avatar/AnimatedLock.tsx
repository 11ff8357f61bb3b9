/*
 * Draws a padlock whose shackle, body and colour move between open and closed. The pose hook turns
 * the charger's hardware state, its animation state and the outage flag from the store into one
 * target, and drives three shared values towards it. The component turns those values into SVG
 * path strings and an opacity. When the colour has finished during ANIMATION_IN_PROGRESS, the hook
 * dispatches the resting state, which ends that phase for the other readers of the store.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { PaletteTavelin } from '@/legacy/components/theme';
import { DriveHardwareState } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  isMostUpstreamPanelOffGridSelector,
  lockUnlockAnimationStateSelector,
  wexoDriveHardwareStateSelector,
} from '@/store/selectors';
import { CoSFunnelGenericTypes, updateLockAnimation } from '@/store/wexoDrive';
import { isLockResting, restingLockState } from './lockState';

const AnimatedPath = Animated.createAnimatedComponent(Path);

/** How far the shackle sinks into the body, and the body rises to meet it. */
const SHACKLE_TRAVEL = 1.3;
/**
 * Both distances are in units of the 12 by 16 viewBox, so the movement scales with the size.
 */
const BODY_TRAVEL = 0.5;

interface AnimatedLockProps {
  hardwareId: string;
  size?: number;
}

/** A charger's padlock. It closes or opens once the charger has confirmed the change. */
export function AnimatedLock({ hardwareId, size = 18 }: AnimatedLockProps) {
  const { shackle, body, color } = useLockPose(hardwareId);

  const bodyProps = useAnimatedProps(() => {
    // A smaller y is higher: the top edge is at 6.5 when open and at 6 when closed.
    const top = 6.5 - BODY_TRAVEL * body.get();
    const roundedBox = `M2.75 ${top}h6.5a2.75 2.75 0 0 1 2.75 2.75v3.833a2.75 2.75 0 0 1-2.75 2.75h-6.5A2.75 2.75 0 0 1 0 ${top + 6.583}V${top + 2.75}A2.75 2.75 0 0 1 2.75 ${top}z`;
    const keyhole = `M6 ${top + 2.667}a1.333 1.333 0 0 1 .667 2.488v.845a.667.667 0 0 1-1.334 0v-.845A1.333 1.333 0 0 1 6 ${top + 2.667}z`;
    // Both outlines go into one path, so that the evenodd fill rule leaves the keyhole as a hole
    // in the box.
    return { d: roundedBox + keyhole };
  });
  // Draws the arch and the left leg. The right side ends in a round tip at the height of middle,
  // which goes from 3.333 when open to 4.633 when closed.
  const shackleProps = useAnimatedProps(() => {
    const middle = SHACKLE_TRAVEL * shackle.get() + 3.333;
    return {
      d: `M2.667 ${middle}a3.333 3.333 0 0 1 6.666 0a.667.667 0 0 1-1.333 0a2 2 0 0 0-4 0v3.667a.667.667 0 0 1-1.333 0z`,
    };
  });
  // The missing right leg is a path of its own, because it has to fade in as the shackle sinks. At
  // 0 it is invisible, which leaves the gap of an open lock.
  const rightLegProps = useAnimatedProps(() => ({
    d: `M8 ${SHACKLE_TRAVEL * shackle.get() + 3.333}h1.333v4.333H8z`,
    opacity: shackle.get(),
  }));

  const yellow = useAnimatedStyle(() => ({ opacity: color.get() }));

  // Called twice with the same animated props, so the grey and the yellow copy stay aligned while
  // the yellow one fades over the grey.
  const drawIn = (fill: string) => (
    <Svg width={size} height={size} viewBox="0 0 12 16" fill={fill}>
      <AnimatedPath fillRule="evenodd" animatedProps={bodyProps} />
      <AnimatedPath fillRule="evenodd" animatedProps={shackleProps} />
      <AnimatedPath fillRule="evenodd" animatedProps={rightLegProps} />
    </Svg>
  );
  return (
    <View style={{ width: size, height: size }}>
      {drawIn(PaletteTavelin.gray600)}
      <Animated.View style={[StyleSheet.absoluteFill, yellow]}>
        {drawIn(PaletteTavelin.yellow300)}
      </Animated.View>
    </View>
  );
}

/** Shackle, body and colour between open (0) and closed (1). */
function useLockPose(hardwareId: string) {
  const dispatch = useAppDispatch();
  const hardwareState = useAppSelector(wexoDriveHardwareStateSelector({ hardwareId }));
  const animationState = useAppSelector(lockUnlockAnimationStateSelector(hardwareId));
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  // Any hardware state other than LOCK counts as open, also one that isn't known yet.
  const closed = hardwareState === DriveHardwareState.LOCK && !isOffGrid ? 1 : 0;
  const shackle = useSharedValue(closed);
  const body = useSharedValue(closed);
  const color = useSharedValue(closed);

  const updateToFinalState = useEffectEvent(() => {
    const resting = restingLockState(hardwareState);
    dispatch(updateLockAnimation({ hardwareId, animationState: resting }));
  });

  // During an outage the padlock is shown open. Afterwards it shows the charger's lock again.
  const takePose = useEffectEvent(() => {
    // Plain values jump without animation. When an outage ends, this effect runs before the one
    // below, whose animations then start at their target.
    for (const value of [shackle, body, color]) value.set(closed);
    // The effect below does nothing during an outage, so the animation state is put to rest here.
    if (isOffGrid) updateToFinalState();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when an outage begins or ends.
  useEffect(() => takePose(), [isOffGrid]);

  const isMoving = animationState === CoSFunnelGenericTypes.ANIMATION_IN_PROGRESS;
  // In a state that is neither moving nor resting, the pose holds even if the hardware state has
  // already changed.
  const mayMove = !isOffGrid && (isMoving || isLockResting(animationState));
  useEffect(() => {
    if (!mayMove) return;
    const finish = () => updateToFinalState();
    shackle.set(withTiming(closed, { duration: 250 }));
    body.set(withSpring(closed, { stiffness: 205 }));
    // At 300 ms the colour outlasts the shackle's 250 ms, so it is the one that reports the end.
    // Its callback runs on the UI thread, and the dispatch has to be scheduled back on the React
    // Native thread.
    color.set(
      withTiming(closed, { duration: 300 }, () => {
        if (isMoving) scheduleOnRN(finish);
      }),
    );
  }, [mayMove, isMoving, closed, shackle, body, color]);

  return { shackle, body, color };
}
