import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { Reflections, type ReflectionsProps } from './Reflections';

export interface InsetShadowProps extends Omit<ReflectionsProps, 'radiusMask'> {
  height?: DimensionValue;
  width?: DimensionValue;
  enableOuterShadow?: boolean;
  style?: StyleProp<ViewStyle>;
}

const outerShadow: ViewStyle = { boxShadow: '0 2px 6px rgba(0, 0, 0, 0.35)' };

/** A raised box: lit rims around its content and, if wanted, a shadow on the ground below. */
export function InsetShadow({
  height,
  width,
  enableOuterShadow,
  style,
  ...reflections
}: InsetShadowProps) {
  const { borderRadius } = reflections;
  return (
    <View style={[{ height, width, borderRadius }, enableOuterShadow && outerShadow, style]}>
      <Reflections {...reflections} />
    </View>
  );
}
