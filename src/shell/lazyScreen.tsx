import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/ui-kit/theme/palette';
import { type Generation, lazyComponent, type NotLoadedProps } from './lazyComponent';
import { NotFetched } from './NotFetched';
import { goBack } from './navigateTo';
import { Spinner } from './Spinner';
import { countScreensBehind } from './screensBehind';

export type ScreenModule<Name extends PropertyKey> = Record<Name, ComponentType<never>>;

/**
 * A screen whose code loads when it is first opened, unless it was loaded ahead:
 * `lazyScreen(() => import('./Flow'), 'Flow')`.
 */
export const lazyScreen = <Module extends ScreenModule<Name>, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
  generation?: Generation,
) =>
  // Cast to the screen's own type, so that a navigator can check the screen against its route.
  lazyComponent(async () => (await load())[name] as ComponentType, {
    fallback: <ScreenLoading />,
    NotLoaded: ScreenNotFetched,
    generation,
  }) as unknown as Module[Name];

const ScreenLoading = () => (
  <View style={styles.centred}>
    <Spinner color={PaletteTavelin.gray1600} />
  </View>
);

/** Has its own way back, because the header with the back button may belong to the missing screen. */
const ScreenNotFetched = (props: NotLoadedProps) => (
  <View style={styles.centred}>
    <NotFetched {...props} onGoBack={countScreensBehind() > 0 ? goBack : undefined} />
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
