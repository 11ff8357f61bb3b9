import type { ComponentType } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/ui-kit/theme/palette';
import { lazyComponent } from './lazyComponent';

/**
 * A screen whose code loads when it is first opened:
 * `lazyScreen(() => import('./Flow'), 'Flow')`.
 */
export const lazyScreen = <Name extends string>(
  load: () => Promise<Record<Name, ComponentType<never>>>,
  name: Name,
): ComponentType =>
  // The navigator hands the screen its route, whatever parameters that has.
  lazyComponent(async () => (await load())[name] as ComponentType, <ScreenLoading />);

const ScreenLoading = () => (
  <View style={styles.centred}>
    <ActivityIndicator color={PaletteTavelin.gray1600} />
  </View>
);

const styles = StyleSheet.create({
  centred: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black1000,
  },
});
