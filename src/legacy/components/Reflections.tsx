import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Row } from './Row';
import { PaletteTavelin } from './theme';

export interface ReflectionsProps {
  children?: ReactNode;
  borderRadius?: number;
  /** How far the dark rim is moved right and down. Without offsets of its own, the light rim moves as far. */
  xOffset?: number;
  yOffset?: number;
  /** How far the light rim is moved left and up. */
  xLightOffset?: number;
  yLightOffset?: number;
  darkShadow?: string;
  lightShadow?: string;
  enableInsetDarkShadow?: boolean;
  enableInsetLightShadow?: boolean;
  /** Factors of the corner radius: top left, top right, bottom right, bottom left. */
  radiusMask?: readonly [number, number, number, number];
  opacity?: number;
}

/** Content with a dark rim below and to the right and a light one above and to the left. */
export function Reflections({
  children,
  borderRadius = 0,
  xOffset = 0,
  yOffset = 0,
  xLightOffset,
  yLightOffset,
  darkShadow = PaletteTavelin.black600,
  lightShadow = PaletteTavelin.gray2100,
  enableInsetDarkShadow,
  enableInsetLightShadow,
  radiusMask: [topLeft, topRight, bottomRight, bottomLeft] = [1, 1, 1, 1],
  opacity = 1,
}: ReflectionsProps) {
  const rim: ViewStyle = {
    ...StyleSheet.absoluteFill,
    opacity,
    borderTopLeftRadius: borderRadius * topLeft,
    borderTopRightRadius: borderRadius * topRight,
    borderBottomRightRadius: borderRadius * bottomRight,
    borderBottomLeftRadius: borderRadius * bottomLeft,
  };
  const shifted = (translateX: number, translateY: number) => ({
    transform: [{ translateX }, { translateY }],
  });

  return (
    <Row alignItems="stretch" style={styles.fill}>
      {enableInsetDarkShadow && (
        <View style={[rim, { backgroundColor: darkShadow }, shifted(xOffset, yOffset)]} />
      )}
      {enableInsetLightShadow && (
        <View
          style={[
            rim,
            { backgroundColor: lightShadow },
            shifted(-(xLightOffset || xOffset), -(yLightOffset || yOffset)),
          ]}
        />
      )}
      <Row alignItems="stretch" style={styles.content}>
        {children}
      </Row>
    </Row>
  );
}

const styles = StyleSheet.create({
  fill: { width: '100%', height: '100%' },
  content: { flex: 1 },
});
