import { createContext, use, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import type { LoopClockProps, LoopProps, Pose } from './poses';

const IsRunning = createContext(false);

/** The clock is the page's own timeline: the browser moves the loops without a script for each frame. */
export function LoopClock({ isRunning, children }: LoopClockProps) {
  const isStill = useReducedMotion() || !isRunning;
  return <IsRunning value={!isStill}>{children}</IsRunning>;
}

const keyframeOf = ({ x, y, degrees, scale, opacity }: Pose): Keyframe => ({
  opacity,
  transform: `translate(${x}px, ${y}px) rotate(${degrees}deg) scale(${scale})`,
});

/** Sets the direction. A negative rate would do it too, but a browser plays that on the main thread. */
function turn(loop: Animation, direction: 'normal' | 'reverse', duration: number): void {
  if (loop.effect?.getTiming().direction === direction) return;
  loop.effect?.updateTiming({ direction });
  loop.currentTime = duration - (Number(loop.currentTime) % duration);
}

export function Loop({ poses, duration, start = 0, rate = 1, style, children }: LoopProps) {
  const view = useRef<View>(null);
  const [animation, setAnimation] = useState<Animation>();
  const speed = use(IsRunning) ? rate : 0;

  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const loop = element.animate(poses.map(keyframeOf), { duration, iterations: Infinity });
    loop.currentTime = (start % 1) * duration;
    setAnimation(loop);
    return () => loop.cancel();
  }, [poses, duration, start]);

  useLayoutEffect(() => {
    if (!animation || animation.playState === 'idle') return;
    if (speed === 0) return animation.pause();
    turn(animation, speed > 0 ? 'normal' : 'reverse', duration);
    animation.play();
  }, [animation, speed, duration]);

  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
