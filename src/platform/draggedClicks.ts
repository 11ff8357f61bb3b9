import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Keeps a drag in the view from pressing a button there. A phone's gestures do so by themselves. */
export function useNoClickAfterDrag(_view: RefObject<View | null>): void {}
