import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { SentryService } from '@/core/crashReports';
import { emptyCallback, TimeoutError, waitFor } from '@/core/utilities/waiting';
import { whenIdle } from '@/platform/idle';

export type Generation = 'legacy' | 'gen3';

/** `onTryAgain` rejects if the code can't be fetched this time either. */
export type NotLoadedProps = { onTryAgain: () => Promise<void> };

interface LazyOptions {
  fallback?: ReactNode;
  /** Takes the component's place if its code couldn't be fetched. */
  NotLoaded?: ComponentType<NotLoadedProps>;
  /** The generation whose users see the component. Without one, every user may see it. */
  generation?: Generation;
}

type Load = () => Promise<unknown>;

const notLoaded: Record<Generation | 'shared', Load[]> = { shared: [], legacy: [], gen3: [] };

/** Without a limit, a browser that has lost its connection would wait for the code until it is back. */
const TIME_LIMIT = 10_000;

/**
 * A component whose code loads when it is first shown, unless it was loaded ahead. Not React's
 * `lazy`: once that has shown its fallback, it holds the component back for 300 ms.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { fallback, NotLoaded = TryLater, generation }: LazyOptions = {},
): ComponentType<Props> {
  const code = createStore<{ Component?: ComponentType<Props> }>(() => ({}));
  const loadOnce = async () => {
    if (!code.getState().Component) code.setState({ Component: await load() });
  };
  notLoaded[generation ?? 'shared'].push(loadOnce);

  const show = (setMissing: (isMissing: boolean) => void) => {
    setMissing(false);
    return waitFor(loadOnce(), TIME_LIMIT).catch((error) => {
      if (!(error instanceof TimeoutError)) SentryService.captureException(error);
      setMissing(true);
      throw error;
    });
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once per component, never while drawing.
  return function LazyComponent(props: Props) {
    const { Component } = useStore(code);
    const [isMissing, setMissing] = useState(false);
    useEffect(() => void show(setMissing).catch(emptyCallback), []);
    if (Component) return <Component {...props} />;
    return isMissing ? <NotLoaded onTryAgain={() => show(setMissing)} /> : fallback;
  };
}

/** What lies over the screens has no place to say that its code is missing. It tries again until it loads. */
function TryLater({ onTryAgain }: NotLoadedProps) {
  useEffect(() => {
    const timer = setTimeout(() => onTryAgain().catch(emptyCallback), TIME_LIMIT);
    return () => clearTimeout(timer);
  }, [onTryAgain]);
  return null;
}

/**
 * Loads the other components while the app has nothing else to do, so that they open at once: those
 * that all users share, and those of the user's generation when that is known.
 */
export async function loadComponentsAhead(generation?: Generation): Promise<void> {
  await loadWhenIdle(notLoaded.shared.splice(0));
  // Only now are the sheets in this list: the shared sheet host, loaded above, adds them.
  if (generation) await loadWhenIdle(notLoaded[generation].splice(0));
}

async function loadWhenIdle(loads: Load[]): Promise<void> {
  for (const load of loads) {
    await whenIdle();
    // A component that can't be fetched now is fetched when it is first shown.
    await load().catch(() => {});
  }
}
