import { useEffect } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';

/** How much of the window the on-screen keyboard covers: a browser shrinks the visible part by it. */
export const useKeyboardHeight = () => {
  const height = useSharedValue(0);
  useEffect(() => {
    const visible = window.visualViewport;
    if (!visible) return;
    const follow = () => {
      const isZoomed = visible.scale > 1;
      const covered = window.innerHeight - visible.height - visible.offsetTop;
      height.set(withTiming(isZoomed ? 0 : Math.max(0, covered), { duration: 150 }));
    };
    visible.addEventListener('resize', follow);
    visible.addEventListener('scroll', follow);
    return () => {
      visible.removeEventListener('resize', follow);
      visible.removeEventListener('scroll', follow);
    };
  }, [height]);
  return height;
};
