import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { whenIdle } from '@/platform/idle';

export type Generation = 'legacy' | 'gen3';

interface LazyOptions {
  fallback?: ReactNode;
  /** Whose it is. Without one, every user may come to see it. */
  generation?: Generation;
}

type Load = () => Promise<unknown>;

const notLoaded: Record<Generation | 'shared', Load[]> = { shared: [], legacy: [], gen3: [] };

/**
 * A component whose code loads when it is first shown, unless it was loaded ahead. Not React's
 * `lazy`: once that has shown its fallback, it holds the component back for 300 ms.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { fallback, generation }: LazyOptions = {},
): ComponentType<Props> {
  const code = createStore<{ Component?: ComponentType<Props> }>(() => ({}));
  const loadOnce = async () => {
    if (!code.getState().Component) code.setState({ Component: await load() });
  };
  notLoaded[generation ?? 'shared'].push(loadOnce);

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, outside any drawing.
  return function LazyComponent(props: Props) {
    const { Component } = useStore(code);
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      loadOnce().catch((error) => setFailure({ error }));
    }, []);
    if (failure) throw failure.error;
    return Component ? <Component {...props} /> : fallback;
  };
}

/**
 * Loads the other components while the app has nothing else to do, so that they open at once: those
 * that all users share, and those of the user's generation when that is known.
 */
export async function loadComponentsAhead(generation?: Generation): Promise<void> {
  await loadWhenIdle(notLoaded.shared.splice(0));
  // Only now are the sheets among them: their table comes with the shared sheet host.
  if (generation) await loadWhenIdle(notLoaded[generation].splice(0));
}

async function loadWhenIdle(loads: Load[]): Promise<void> {
  for (const load of loads) {
    await whenIdle();
    // Without internet it loads when it is opened.
    await load().catch(() => {});
  }
}
