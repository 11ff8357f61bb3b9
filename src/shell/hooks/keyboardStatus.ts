/*
 * Turns the keyboard's show and hide events into a boolean state, so that a component is drawn
 * again when the keyboard comes or goes.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { keyboardEvents } from '@/core/utilities';

const [KEYBOARD_DID_SHOW_EVENT, KEYBOARD_DID_HIDE_EVENT] = keyboardEvents;

/** Whether the on-screen keyboard is shown. */
export function useKeyboardStatus(): boolean {
  // Stays false until the first show event after mounting.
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
