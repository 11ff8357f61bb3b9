/*
 * Two ways to follow a view's size through its onLayout: one keeps the whole rectangle in state
 * and renders on a change, the other keeps just the height in a shared value.
 */
import { useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

export const useLayout = (initial: LayoutRectangle) => {
  const [layout, setLayout] = useState(initial);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => setLayout(nativeEvent.layout);
  return { ...layout, onLayout };
};

/** The height as it is measured, for animations, without drawing the view again. */
export const useAnimatedLayout = (initial: LayoutRectangle) => {
  // Worklets can read the initial height until the first layout event replaces it.
  const height = useSharedValue(initial.height);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => height.set(nativeEvent.layout.height);
  return { height, onLayout };
};
