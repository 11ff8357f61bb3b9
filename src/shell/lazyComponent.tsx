import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { SentryService } from '@/core/crashReports';
import { emptyCallback, TimeoutError, waitFor } from '@/core/utilities/waiting';
import { whenIdle } from '@/platform/idle';

export type Generation = 'legacy' | 'gen3';

/** Trying again fails as the first time did. */
export type NotLoadedProps = { onTryAgain: () => Promise<void> };

interface LazyOptions {
  fallback?: ReactNode;
  /** Says in its place that the code couldn't be fetched. */
  NotLoaded?: ComponentType<NotLoadedProps>;
  /** Whose it is. Without one, every user may come to see it. */
  generation?: Generation;
}

type Load = () => Promise<unknown>;

const notLoaded: Record<Generation | 'shared', Load[]> = { shared: [], legacy: [], gen3: [] };

/** A browser without a connection would wait for the code as long as that is gone. */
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

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, outside any drawing.
  return function LazyComponent(props: Props) {
    const { Component } = useStore(code);
    const [isMissing, setMissing] = useState(false);
    useEffect(() => void show(setMissing).catch(emptyCallback), []);
    if (Component) return <Component {...props} />;
    return isMissing ? <NotLoaded onTryAgain={() => show(setMissing)} /> : fallback;
  };
}

/** What lies over the screens has no place of its own to say it in, and comes as soon as it can. */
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
