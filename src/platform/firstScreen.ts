import type { ComponentType } from 'react';

// A browser shows its first screen before the app has loaded. A phone has its splash screen for that.

export const showFirstScreen = async (_screen: ComponentType): Promise<void> => {};

export const removeFirstScreen = (): void => {};

/** Whoever was in the app when the page was left gets back into it. */
export const rememberVisit = (_isInside: boolean): void => {};

/** Whether the app will, by all that is known before it has loaded, begin with the sign-in. */
export const isSignInExpected = (): boolean => false;
