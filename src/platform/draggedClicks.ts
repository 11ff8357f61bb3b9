import type { RefObject } from 'react';
import type { View } from 'react-native';

/** A drag in the view presses no button in it. A phone's gesture sees to that by itself. */
export function useNoClickAfterDrag(_view: RefObject<View | null>): void {}
