import { Platform } from 'react-native';

/** Shown, then hidden. iOS announces both before the keyboard moves, Android only afterwards. */
export const keyboardEvents =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);
