import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fade } from './Fade';

interface CrossFadeProps {
  /** What the children say. When it changes, the old ones fade out while the new ones fade in. */
  identity: string;
  duration: number;
  children: ReactNode;
}

/** Does without `exiting`, which in a browser misplaces the leaving view inside a scaled one. */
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
        <Fade
          key={leaving.identity}
          aria-hidden
          opacity={0}
          duration={duration}
          style={styles.leaving}
        >
          {leaving.children}
        </Fade>
      )}
      <Fade key={identity} opacity={1} duration={duration}>
        {children}
      </Fade>
    </View>
  );
}

const styles = StyleSheet.create({
  leaving: { position: 'absolute', top: 0, left: 0, right: 0 },
});
