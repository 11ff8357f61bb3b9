import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { parse } from 'react-native-svg';
import { type ColorToken, useTheme } from '../theme';
import type { IconName } from './iconNames';
import { iconsIndex } from './iconsIndex';

export type IconProps = {
  name: IconName;
  /** Width and height; the drawing's grid of 24 units is scaled to it. */
  size: number;
  color?: ColorToken;
  testID?: string;
};

// Lists repeat the same few icons on every row, so each drawing is read once.
const drawings = new Map<IconName, ReactNode>();

const drawingOf = (name: IconName) => {
  if (!drawings.has(name)) {
    drawings.set(name, parse(`<svg>${iconsIndex[name] ?? ''}</svg>`)?.children);
  }
  return drawings.get(name);
};

export default function Icon({ name, size, color, testID }: IconProps) {
  const { colors } = useTheme();
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      color={color && colors[color]}
      testID={testID}
      // In a browser, the icon would otherwise shrink to make room for a long text beside it.
      style={styles.icon}
    >
      {drawingOf(name)}
    </Svg>
  );
}

const styles = StyleSheet.create({ icon: { flexShrink: 0 } });
