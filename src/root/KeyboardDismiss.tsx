import type { PropsWithChildren } from 'react';
import { Keyboard, Platform, StyleSheet, TouchableWithoutFeedback, View } from 'react-native';
import { useKeyboardStatus } from '@/shell/hooks/keyboardStatus';

/** Closes the keyboard at a tap that no child takes. */
export function KeyboardDismiss({ children }: PropsWithChildren) {
  const isKeyboardShown = useKeyboardStatus();
  // A browser has no keyboard to close, and would call everything inside a disabled area disabled.
  if (Platform.OS === 'web') return <View style={styles.fill}>{children}</View>;
  return (
    <TouchableWithoutFeedback
      accessible={false}
      disabled={!isKeyboardShown}
      onPress={Keyboard.dismiss}
    >
      <View style={styles.fill}>{children}</View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
