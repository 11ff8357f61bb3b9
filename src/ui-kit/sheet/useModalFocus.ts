import { useRef } from 'react';
import type { View } from 'react-native';

/** On phones the panel itself is marked as modal, and the screen reader does the rest. */
export const useModalFocus = (_isOpen: boolean, _onClose: () => void) => useRef<View>(null);
