import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** The backdrop of a tab. It covers its whole parent, so it must be the parent's first child. */
export const TabsGradientBg = () => (
  <LinearGradient
    colors={['#312F3B', '#000000', '#14161D', '#495876']}
    locations={[0, 0.3, 0.6, 1]}
    style={StyleSheet.absoluteFill}
  />
);
