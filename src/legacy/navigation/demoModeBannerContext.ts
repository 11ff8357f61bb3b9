import { createContext, useContext } from 'react';
import {
  type DerivedValue,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { emptyCallback } from '@/core/utilities';

interface DemoModeBannerControls {
  openDemoModeBanner: () => void;
  closeDemoModeBanner: () => void;
  /** How far the banner reaches below the status bar. */
  positionY?: DerivedValue<number>;
}

export const DemoModeBannerContext = createContext<DemoModeBannerControls>({
  openDemoModeBanner: emptyCallback,
  closeDemoModeBanner: emptyCallback,
});

export const useDemoModeBannerContext = (): DemoModeBannerControls =>
  useContext(DemoModeBannerContext);

/** Closes the demo banner when the user scrolls down in an animated scroll view. */
export function useDemoModeOnScroll() {
  const { closeDemoModeBanner } = useDemoModeBannerContext();
  const startOffset = useSharedValue(0);
  return useAnimatedScrollHandler({
    onBeginDrag: ({ contentOffset }) => startOffset.set(contentOffset.y),
    onScroll: ({ contentOffset }) => {
      if (contentOffset.y > startOffset.get()) scheduleOnRN(closeDemoModeBanner);
    },
  });
}
