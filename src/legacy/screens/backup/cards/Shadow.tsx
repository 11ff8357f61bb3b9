/*
 * Gives its child a thin edge in two colours by drawing two rounded rectangles behind it, one
 * shifted down and one shifted up, so that only their rims show.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import Svg, { Rect } from 'react-native-svg';

interface ShadowConfig {
  borderRadius?: number;
  topShadowColor: string;
  topShadowWidth?: number;
  bottomShadowColor: string;
  bottomShadowWidth?: number;
}

type ShadowProps = PropsWithChildren<
  Pick<ViewProps, 'style' | 'testID'> & { shadowConfig: ShadowConfig }
>;

/** An edge above its child and one below. */
export function Shadow({ children, style, shadowConfig, testID }: ShadowProps) {
  const { borderRadius = 0, topShadowWidth = 1, bottomShadowWidth = 1 } = shadowConfig;
  const edge = (color: string, top: number) => (
    <Svg width="100%" height="100%" style={[styles.edge, { top }]}>
      <Rect width="100%" height="100%" rx={borderRadius} fill={color} />
    </Svg>
  );
  // Offscreen compositing blends the stack as one picture; otherwise the rectangles would show
  // through a half-transparent card. The children come last to lie on top.
  return (
    <View style={style} testID={testID} needsOffscreenAlphaCompositing>
      {edge(shadowConfig.bottomShadowColor, bottomShadowWidth)}
      {edge(shadowConfig.topShadowColor, -topShadowWidth)}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ edge: { position: 'absolute', left: 0 } });
