import { createContext, type PropsWithChildren, use } from 'react';
import { View } from 'react-native';

const CoveredContext = createContext(false);

/** Whether a sheet or modal lies over the calling component. */
export const useIsCovered = (): boolean => use(CoveredContext);

/** Keeps a phone's screen reader out of what a sheet or modal covers; in a browser `coverPage` does. */
export function Covered({ isCovered, children }: PropsWithChildren<{ isCovered: boolean }>) {
  const isCoveredFromAbove = useIsCovered();
  return (
    <View
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      collapsable={false}
      style={{ flex: 1 }}
    >
      <CoveredContext value={isCovered || isCoveredFromAbove}>{children}</CoveredContext>
    </View>
  );
}
