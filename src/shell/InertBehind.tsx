import { useIsFocused } from '@react-navigation/native';
import type { PropsWithChildren, ReactElement } from 'react';
import { Platform, View } from 'react-native';
import { useReturningFocus } from '@/platform/focus';

/** Keeps a browser's keyboard off a screen behind another: navigators hide it only from screen readers. */
export function InertBehind({ children }: PropsWithChildren) {
  const isFocused = useIsFocused();
  const returningFocus = useReturningFocus(isFocused);
  return (
    <View
      style={{ flex: 1 }}
      {...(Platform.OS === 'web' && { inert: !isFocused })}
      {...returningFocus}
    >
      {children}
    </View>
  );
}

/** The same as a navigator's `screenLayout`. */
export const inertBehind = ({ children }: { children: ReactElement }) => (
  <InertBehind>{children}</InertBehind>
);
