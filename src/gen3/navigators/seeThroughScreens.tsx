import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ReactElement } from 'react';
import { InertBehind } from '@/shell/InertBehind';

const FADE_DURATION = 500;
const fade = { animation: 'timing', config: { duration: FADE_DURATION } } as const;

/** Fades in over the screen beneath, and out again however it is closed. */
export const fadingOver: StackNavigationOptions = {
  presentation: 'transparentModal',
  animation: 'fade',
  transitionSpec: { open: fade, close: fade },
};

/** The stack keeps screen readers off a screen that stays drawn beneath another, but not the keyboard. */
export const inertBehind = ({ children }: { children: ReactElement }) => (
  <InertBehind>{children}</InertBehind>
);
