import type { ReactNode } from 'react';
import { Freeze } from 'react-freeze';
import { StyleSheet, View } from 'react-native';

/** While another tab is shown this one keeps its state, but isn't drawn anew. */
export const TabPanel = ({ isActive, children }: { isActive: boolean; children: ReactNode }) => (
  <View role="tabpanel" aria-hidden={!isActive} style={isActive ? styles.shown : styles.hidden}>
    <Freeze freeze={!isActive}>{children}</Freeze>
  </View>
);

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
