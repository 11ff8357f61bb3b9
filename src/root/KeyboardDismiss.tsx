import { type PropsWithChildren, useEffect, useState } from 'react';
import { Keyboard, Platform, StyleSheet, TouchableWithoutFeedback, View } from 'react-native';
import { keyboardEvents } from '@/core/utilities';

const [KEYBOARD_DID_SHOW_EVENT, KEYBOARD_DID_HIDE_EVENT] = keyboardEvents;

/** Whether the on-screen keyboard is shown. */
export function useKeyboardStatus(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const shown = Keyboard.addListener(KEYBOARD_DID_SHOW_EVENT, () => setShown(true));
    const hidden = Keyboard.addListener(KEYBOARD_DID_HIDE_EVENT, () => setShown(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isShown;
}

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
