import { type ComponentType, lazy, Suspense, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import { whenIdle } from '@/platform/idle';

const notLoaded: (() => Promise<unknown>)[] = [];

/**
 * A screen whose code loads when it is first opened:
 * `lazyScreen(() => import('../screens/home/Flow'), 'Flow')`.
 */
export function lazyScreen<Name extends string>(
  load: () => Promise<Record<Name, ComponentType<never>>>,
  name: Name,
): ComponentType {
  let loaded: ComponentType | undefined;
  const loadOnce = async () => {
    // The navigator hands the screen its route, whatever parameters that has.
    loaded ??= (await load())[name] as ComponentType;
    return { default: loaded };
  };
  const Lazy = lazy(loadOnce);
  notLoaded.push(loadOnce);

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, outside any drawing.
  return function LazyScreen(props: object) {
    // What has been loaded ahead is shown without a moment of waiting.
    const [Screen] = useState<ComponentType>(() => loaded ?? Lazy);
    return (
      <Suspense fallback={<ScreenLoading />}>
        <Screen {...props} />
      </Suspense>
    );
  };
}

/** Loads the other screens while the app has nothing else to do, so that they open at once. */
export async function loadScreensAhead(): Promise<void> {
  for (const load of notLoaded.splice(0)) {
    await whenIdle();
    // Without internet it loads when it is opened.
    await load().catch(() => {});
  }
}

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
