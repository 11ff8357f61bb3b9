import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/ui-kit/theme/palette';
import { type Generation, lazyComponent } from './lazyComponent';
import { NotFetched } from './NotFetched';
import { Spinner } from './Spinner';

/** The content of a modal or sheet, whose code loads when it first opens, unless loaded ahead. */
export const lazyLayer = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  generation: Generation,
): ComponentType<Props> =>
  lazyComponent(load, { fallback: <Loading />, NotLoaded: NotFetched, generation });

/** The screen behind takes no taps meanwhile, so the user has to see that something is loading. */
const Loading = () => (
  <View style={styles.place}>
    <Spinner color={PaletteTavelin.gray1600} />
  </View>
);

const styles = StyleSheet.create({ place: { padding: 48 } });
