import { Platform } from 'react-native';

/** Marks the chosen one of several buttons. In a browser, "selected" is read only on tabs and options. */
export const markCurrent = (isCurrent?: boolean) =>
  Platform.OS === 'web' ? { 'aria-current': isCurrent } : { 'aria-selected': isCurrent };
