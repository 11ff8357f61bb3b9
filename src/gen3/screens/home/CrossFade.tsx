import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

interface CrossFadeProps {
  /** What the children say. When it changes, the old ones fade out while the new ones fade in. */
  identity: string;
  duration: number;
  children: ReactNode;
}

/** Not `exiting`: in a browser that puts the leaving view in the wrong place inside a scaled one. */
export function CrossFade({ identity, duration, children }: CrossFadeProps) {
  const [shown, setShown] = useState({ identity, children });
  const [leaving, setLeaving] = useState<typeof shown>();
  if (shown.identity !== identity) {
    setLeaving(shown);
    setShown({ identity, children });
  }

  useEffect(() => {
    if (!leaving) return;
    const timer = setTimeout(() => setLeaving(undefined), duration);
    return () => clearTimeout(timer);
  }, [leaving, duration]);

  return (
    <View>
      {leaving && (
        <Fade key={leaving.identity} duration={duration} isLeaving>
          {leaving.children}
        </Fade>
      )}
      <Fade key={identity} duration={duration}>
        {children}
      </Fade>
    </View>
  );
}

function Fade({
  duration,
  isLeaving,
  children,
}: Omit<CrossFadeProps, 'identity'> & { isLeaving?: boolean }) {
  const opacity = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  useEffect(() => {
    opacity.set(withTiming(isLeaving ? 0 : 1, { duration }));
  }, [opacity, isLeaving, duration]);
  return (
    <Animated.View aria-hidden={isLeaving} style={[isLeaving && styles.leaving, fade]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  leaving: { position: 'absolute', top: 0, left: 0, right: 0 },
});
