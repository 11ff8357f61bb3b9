import { useIsFocused } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { PropsWithChildren, ReactElement } from 'react';
import { Platform, View } from 'react-native';

const FADE_DURATION = 500;
const fade = { animation: 'timing', config: { duration: FADE_DURATION } } as const;

/** Fades in over the screen beneath, and out again however it is closed. */
export const fadingOver: StackNavigationOptions = {
  presentation: 'transparentModal',
  animation: 'fade',
  transitionSpec: { open: fade, close: fade },
};

export function InertBehind({ children }: PropsWithChildren) {
  const isFocused = useIsFocused();
  return (
    <View style={{ flex: 1 }} {...(Platform.OS === 'web' && { inert: !isFocused })}>
      {children}
    </View>
  );
}

/** The stack keeps screen readers off a screen that stays drawn beneath another, but not the keyboard. */
export const inertBehind = ({ children }: { children: ReactElement }) => (
  <InertBehind>{children}</InertBehind>
);
