import { useKeyboardHandler } from 'react-native-keyboard-controller';
import { useSharedValue } from 'react-native-reanimated';

/** How much of the window the on-screen keyboard covers, frame by frame. */
export const useKeyboardHeight = () => {
  const height = useSharedValue(0);
  const follow = (event: { height: number }) => {
    'worklet';
    height.set(event.height);
  };
  useKeyboardHandler({ onMove: follow, onInteractive: follow, onEnd: follow }, []);
  return height;
};
