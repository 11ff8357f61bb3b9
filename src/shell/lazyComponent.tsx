import { type ComponentType, lazy, type ReactNode, Suspense, useState } from 'react';
import { whenIdle } from '@/platform/idle';

const notLoaded: (() => Promise<unknown>)[] = [];

/** A component whose code loads when it is first shown, unless it was loaded ahead. */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  fallback: ReactNode = null,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | undefined;
  const loadOnce = async () => {
    loaded ??= await load();
    return { default: loaded };
  };
  const Lazy = lazy(loadOnce) as unknown as ComponentType<Props>;
  notLoaded.push(loadOnce);

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, outside any drawing.
  return function LazyComponent(props: Props) {
    // What has been loaded ahead is shown without a moment of waiting.
    const [Component] = useState<ComponentType<Props>>(() => loaded ?? Lazy);
    return (
      <Suspense fallback={fallback}>
        <Component {...props} />
      </Suspense>
    );
  };
}

/** Loads the other components while the app has nothing else to do, so that they open at once. */
export async function loadComponentsAhead(): Promise<void> {
  for (const load of notLoaded.splice(0)) {
    await whenIdle();
    // Without internet it loads when it is opened.
    await load().catch(() => {});
  }
}
