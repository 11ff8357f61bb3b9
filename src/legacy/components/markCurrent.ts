import { Platform } from 'react-native';

/** Marks the button chosen among several. A browser reads "selected" only on tabs and options. */
export const markCurrent = (isCurrent?: boolean) =>
  Platform.OS === 'web' ? { 'aria-current': isCurrent } : { 'aria-selected': isCurrent };
