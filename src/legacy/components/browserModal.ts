import type { RefObject } from 'react';
import type { View } from 'react-native';

/** On phones the screen reader keeps to the modal by itself, and there is no mouse. */
export function useBrowserModal(
  _drawer: RefObject<View | null>,
  _visible: boolean,
  _onEscape: () => void,
) {}
