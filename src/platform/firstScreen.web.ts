import { type ComponentType, createElement, useEffect } from 'react';
import { AppRegistry } from 'react-native';
import type * as phone from './firstScreen';

const NAME = 'first-screen';

let remove: (() => void) | undefined;

interface Options {
  rootTag: HTMLElement;
  initialProps: { onShown: () => void };
}

/** The library's types know only phones, where an app can't end itself. */
const run = AppRegistry.runApplication as unknown as (
  name: string,
  options: Options,
) => { unmount: () => void };

/** Shows a screen over the page while the app is still loading beneath it. */
export async function showFirstScreen(Screen: ComponentType): Promise<void> {
  removeFirstScreen();
  const rootTag = document.createElement('div');
  rootTag.className = NAME;
  document.body.append(rootTag);
  AppRegistry.registerComponent(NAME, () => ({ onShown }: Options['initialProps']) => {
    useEffect(onShown, [onShown]);
    return createElement(Screen);
  });
  await new Promise<void>((onShown) => {
    const root = run(NAME, { rootTag, initialProps: { onShown } });
    remove = () => {
      rootTag.remove();
      // The app is in the middle of a drawing of its own.
      setTimeout(() => root.unmount());
    };
  });
  // Drawn, and not only ready to be.
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}

/** Leaves the page to the app. The keyboard's focus stays in the field in which it was. */
export const removeFirstScreen: typeof phone.removeFirstScreen = () => {
  if (!remove) return;
  const field = (document.activeElement as HTMLElement | null)?.dataset.testid;
  remove();
  remove = undefined;
  if (field) document.querySelector<HTMLElement>(`[data-testid="${field}"]`)?.focus();
};

export const rememberVisit: typeof phone.rememberVisit = (isInside) => {
  if (isInside) localStorage.setItem(NAME, 'app');
  else localStorage.removeItem(NAME);
};

export const isSignInExpected: typeof phone.isSignInExpected = () => {
  const { pathname, search } = window.location;
  return pathname === '/' && !search && localStorage.getItem(NAME) === null;
};
