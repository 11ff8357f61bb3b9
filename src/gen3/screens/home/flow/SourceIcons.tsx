import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ENERGY_FLOW_ICON_SIZE, ENERGY_FLOW_SOURCE_SIZE } from './Source';

/** How far above the square the upper sources begin: their figures stay clear of the streams. */
export const UPPER_ROW_RISE = 50;

interface SourceIconsProps {
  /** The side of the square at whose corners the sources stand. */
  size: number;
  children: [
    topLeft: ReactNode,
    topRight: ReactNode,
    bottomLeft: ReactNode,
    bottomRight: ReactNode,
  ];
}

export const SourceIcons = ({
  size,
  children: [topLeft, topRight, bottomLeft, bottomRight],
}: SourceIconsProps) => (
  <View style={[styles.corners, { width: size + ENERGY_FLOW_SOURCE_SIZE }]}>
    <View style={[styles.row, { height: UPPER_ROW_RISE + size - ENERGY_FLOW_ICON_SIZE / 2 }]}>
      {topLeft}
      {topRight}
    </View>
    <View style={[styles.row, styles.lower]}>
      {bottomLeft}
      {bottomRight}
    </View>
  </View>
);

const styles = StyleSheet.create({
  corners: { pointerEvents: 'box-none' },
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  // Room for the battery's two figures, so that nothing moves when they come and go.
  lower: { minHeight: 88 },
});
