import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Resting } from '@/legacy/components/Resting';

interface TabPanelProps {
  isActive: boolean;
  children: ReactNode;
}

/** Draws nothing until its tab is first shown. */
const AsLastShown = memo(
  ({ isActive, children }: TabPanelProps) => isActive && children,
  (_, next) => !next.isActive,
);

/** While another tab is shown this one keeps its state, but isn't drawn anew. */
export const TabPanel = ({ isActive, children }: TabPanelProps) => (
  <View role="tabpanel" aria-hidden={!isActive} style={isActive ? styles.shown : styles.hidden}>
    <Resting isResting={!isActive}>
      <AsLastShown isActive={isActive}>{children}</AsLastShown>
    </Resting>
  </View>
);

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
