/*
 * Pins its children to the bottom of the parent over a gradient that darkens downwards, padded by
 * the device's bottom inset.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomLinearGradient } from './CustomLinearGradient';
import { HexToRgb, PaletteTavelin } from './theme';

const { black1000 } = PaletteTavelin;
/**
 * The repeated black keeps the stretch between the last two stops solid, so only the first stretch
 * fades.
 */
const fade = [HexToRgb(black1000, 0.01), black1000, black1000] as const;

interface FooterProps {
  /** The space at its sides. */
  margin: number;
  children: ReactNode;
}

/** Keeps a button at the bottom edge. What scrolls fades out under it. */
export function Footer({ margin, children }: FooterProps) {
  // An inset of 34, for example, gives 58 points of padding below the children.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingHorizontal: margin, paddingBottom: bottom + 24 }]}>
      <CustomLinearGradient colors={fade} style={styles.fade} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 40,
    pointerEvents: 'box-none',
  },
  fade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
