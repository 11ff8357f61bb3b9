import { useIsFocused } from '@react-navigation/native';
import type { PropsWithChildren, ReactElement } from 'react';
import { Platform, View } from 'react-native';
import { useReturningFocus } from '@/platform/focus';

/** The navigators keep screen readers off a screen that stays drawn behind another, but not the keyboard. */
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
