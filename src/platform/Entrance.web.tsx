/*
 * Draws its children in a view with a CSS keyframe animation that ends at their normal place and
 * full opacity.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EntranceProps } from './Entrance';

/** The browser moves it by itself, also while the page is busy with loading the app. */
export function Entrance({ style, children, ...entrance }: EntranceProps) {
  // Built once, on the first render, so later changes to the timing props don't restart the
  // motion.
  const [moving] = useState(() => animate(entrance));
  return <View style={[style, moving]}>{children}</View>;
}

function animate({ lowered = 0, transparent, duration, delay = 0, startedAt }: EntranceProps) {
  // With a delay of 100 and a start 250 ms ago, the CSS delay is -150 ms: the animation begins 150
  // ms in.
  const elapsed = startedAt === undefined ? 0 : performance.now() - startedAt;
  const from = { transform: `translateY(${lowered}px)`, opacity: transparent ? 0 : 1 };
  const { moving } = StyleSheet.create({
    moving: {
      animationKeyframes: { from, to: { transform: 'none', opacity: 1 } },
      animationDuration: `${duration}ms`,
      animationDelay: `${delay - elapsed}ms`,
      animationTimingFunction: 'ease-in-out',
      animationFillMode: 'backwards',
    } as object,
  });
  return moving;
}
