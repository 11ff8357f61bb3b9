/*
 * Draws a ring around the padlock that shows how far a lock or unlock request has come. The
 * animation state in the store decides which layers are visible: a turning arc in LOADING, the arc
 * and a filling ring in FINISHING_LOADING, and the ring alone in ANIMATION_IN_PROGRESS. The base
 * ring keeps the last settled colour meanwhile, and the layers over it have the opposite one. The
 * padlock inside ends the last phase by dispatching a resting state, which empties the ring again.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { ANIMATION_DURATION } from '@/legacy/api/operations/setDriveHardwareState';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import {
  isMostUpstreamPanelOffGridSelector,
  lockUnlockAnimationStateSelector,
  wexoDriveHardwareStateSelector,
} from '@/store/selectors';
import { CoSFunnelGenericTypes } from '@/store/wexoDrive';
import { AnimatedLock } from './AnimatedLock';
import { isLockResting, restingLockState } from './lockState';

/**
 * About 106.8, for a radius of 17. It is both dash and gap of the filling ring, so a ring with a
 * larger radius would not be covered when full.
 */
export const CIRCUMFERENCE = 2 * Math.PI * 17;

const { LOCKED, LOADING, FINISHING_LOADING, ANIMATION_IN_PROGRESS } = CoSFunnelGenericTypes;
const AnimatedCircle = Animated.createAnimatedComponent(Circle);
/**
 * Used for turning and for filling. Linear easing lets one turn run into the next without slowing
 * down.
 */
const ONE_TURN = { duration: ANIMATION_DURATION, easing: Easing.linear };

interface LockUnlockCircleProps {
  hardwareId: string;
  size?: number;
  testID?: string;
}

/** The padlock in its ring. The ring turns until the charger answers, and closes if it obeyed. */
export function LockUnlockCircle({ hardwareId, size = 12, testID }: LockUnlockCircleProps) {
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const animationState = useAppSelector(lockUnlockAnimationStateSelector(hardwareId));
  // Compares the settled look, not the hardware state, so the colours don't swap while a request
  // is under way.
  const isLocked = useSettledLook(hardwareId) === LOCKED;
  const { rotation, fullness } = useRing(animationState);

  const turn = useAnimatedStyle(() => ({ transform: [{ rotate: `${rotation.get()}deg` }] }));
  // At fullness 0 the dash is shifted out of the ring by its whole length. At 0.5 the offset is
  // about 53.4, and at 1 it is 0.
  const progress = useAnimatedProps(() => ({
    strokeDashoffset: CIRCUMFERENCE * (1 - fullness.get()),
  }));
  const colorOf = (locked: boolean) => (locked ? PaletteTavelin.yellow300 : PaletteTavelin.gray600);
  // The radius leaves room for the stroke: a size of 36 gives 16, and the stroke reaches out to 17
  // of the 18 available.
  const ring = { cx: size / 2, cy: size / 2, r: size / 2 - 2, strokeWidth: 2 };
  // False during an outage or without an animation state, which leaves just the base ring and the
  // padlock.
  const isIn = (...states: CoSFunnelGenericTypes[]) =>
    !isOffGrid && !!animationState && states.includes(animationState);

  // The turning arc is 1.4 radii long, about 80 degrees. Its gap of 10 radii is longer than the
  // circumference, so no second arc appears.
  return (
    <View style={{ width: size, height: size }} testID={testID}>
      <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
        <Circle {...ring} stroke={colorOf(isLocked && !isOffGrid)} />
        {isIn(FINISHING_LOADING, ANIMATION_IN_PROGRESS) && (
          <AnimatedCircle
            {...ring}
            fill="none"
            stroke={colorOf(!isLocked)}
            strokeLinecap="round"
            strokeDasharray={[CIRCUMFERENCE, CIRCUMFERENCE]}
            animatedProps={progress}
          />
        )}
      </Svg>
      {isIn(LOADING, FINISHING_LOADING) && (
        <Animated.View style={[StyleSheet.absoluteFill, turn]} testID="lock-unlock-spinner">
          <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
            <Circle
              {...ring}
              fill="none"
              stroke={colorOf(!isLocked)}
              strokeLinecap="round"
              strokeDasharray={[ring.r * 1.4, ring.r * 10]}
            />
          </Svg>
        </Animated.View>
      )}
      <View style={[StyleSheet.absoluteFill, styles.lock]}>
        <AnimatedLock hardwareId={hardwareId} />
      </View>
    </View>
  );
}

/** Whether the padlock was locked or unlocked when it last stopped moving. */
function useSettledLook(hardwareId: string): CoSFunnelGenericTypes {
  const animationState = useAppSelector(lockUnlockAnimationStateSelector(hardwareId));
  const hardwareState = useAppSelector(wexoDriveHardwareStateSelector({ hardwareId }));
  // The hardware state counts only for the first render. After that, the look follows the resting
  // animation states.
  const [look, setLook] = useState<CoSFunnelGenericTypes>(() => restingLockState(hardwareState));
  // Setting state while rendering makes React render again at once, before the old colour is
  // painted. The comparison with look keeps this from repeating forever.
  if (animationState && isLockResting(animationState) && animationState !== look) {
    setLook(animationState);
  }
  return look;
}

/**
 * Fullness has no branch for ANIMATION_IN_PROGRESS: the ring stays full from the phase before
 * until a resting state empties it.
 */
function useRing(animationState: CoSFunnelGenericTypes | undefined) {
  const rotation = useSharedValue(0);
  const fullness = useSharedValue(0);

  useEffect(() => {
    // Setting 0 in the other states stops the endless repeat and makes the next one start from the
    // top.
    rotation.set(animationState === LOADING ? withRepeat(withTiming(360, ONE_TURN), -1) : 0);
    if (animationState === FINISHING_LOADING) fullness.set(withTiming(1, ONE_TURN));
    if (isLockResting(animationState)) fullness.set(0);
  }, [animationState, rotation, fullness]);

  return { rotation, fullness };
}

const styles = StyleSheet.create({ lock: { alignItems: 'center', justifyContent: 'center' } });
