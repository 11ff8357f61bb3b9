import type { RefObject } from 'react';
import type { View } from 'react-native';
import type { Cursor } from './useCursor';

/** On a phone the gesture is all that a cursor needs. */
export function useBrowserCursor(_plot: RefObject<View | null>, _cursor: Cursor): void {}
