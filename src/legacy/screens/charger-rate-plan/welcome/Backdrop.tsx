/*
 * Draws a faint white ellipse that fades from 0.11 opacity at its centre to nothing at its rim.
 * The layer fills its parent, lets touches through and is hidden from screen readers.
 */
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, Ellipse, RadialGradient, Stop } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';

/** A pool of light behind the welcome. */
export function Backdrop() {
  // Gives each instance its own gradient id, so the fill below refers to the gradient drawn with
  // it.
  const glow = useId();
  return (
    <View aria-hidden style={styles.layer}>
      <Svg width="100%" height="100%" viewBox="0 0 390 844">
        <Defs>
          <RadialGradient id={glow}>
            <Stop offset={0} stopColor={PaletteTavelin.white100} stopOpacity={0.11} />
            <Stop offset={1} stopColor={PaletteTavelin.white100} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Ellipse cx={195} cy={460} rx={195} ry={230} fill={`url(#${glow})`} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
