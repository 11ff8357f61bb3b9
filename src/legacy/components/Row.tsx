import type { ReactNode } from 'react';
import { type FlexStyle, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';

const gaps = { md: 16, xl: 32 } as const;

export interface RowProps extends Omit<ViewProps, 'style'> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  flexDirection?: FlexStyle['flexDirection'];
  alignItems?: FlexStyle['alignItems'];
  justifyContent?: FlexStyle['justifyContent'];
  /** `vertical` puts a gap above and below, `bottom` only below. Its size is `md` or `xl`, else 0. */
  vertical?: boolean;
  bottom?: boolean;
  md?: boolean;
  xl?: boolean;
}

/** Lays its children out along one axis. */
export function Row({
  style,
  flexDirection = 'row',
  alignItems,
  justifyContent,
  vertical,
  bottom,
  md,
  xl,
  ...view
}: RowProps) {
  const gap = xl ? gaps.xl : md ? gaps.md : 0;
  return (
    <View
      {...view}
      style={[
        { flexDirection, alignItems, justifyContent },
        vertical && { marginVertical: gap },
        bottom && { marginBottom: gap },
        style,
      ]}
    />
  );
}
