import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
} from 'react-native-keyboard-controller';
import { useTheme } from '../theme';
import { useSafeSpacing } from './useSafeSpacing';

/** The content scrolls inside the safe area. A caller's `style` replaces spacing and background. */
export function KeyboardAwareScrollableScreen(props: KeyboardAwareScrollViewProps) {
  const { backgroundColor } = useTheme().colors;
  const spacing = useSafeSpacing();
  return (
    <KeyboardAwareScrollView
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={{ flex: 1, backgroundColor, ...spacing }}
      contentContainerStyle={{ flexGrow: 1 }}
      {...props}
    />
  );
}
