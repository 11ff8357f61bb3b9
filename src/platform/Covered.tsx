import type { PropsWithChildren } from 'react';
import { View } from 'react-native';

/** Keeps a phone's screen reader out of what a sheet or modal covers. In a browser that is inert. */
export const Covered = ({ isCovered, children }: PropsWithChildren<{ isCovered: boolean }>) => (
  <View
    accessibilityElementsHidden={isCovered}
    importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    collapsable={false}
    style={{ flex: 1 }}
  >
    {children}
  </View>
);
