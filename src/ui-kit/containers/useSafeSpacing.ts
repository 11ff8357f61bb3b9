import { Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** What keeps content clear of the notch and the system's bar. Android's bar needs half as much again. */
export function useSafeSpacing() {
  const { top, bottom } = useSafeAreaInsets();
  return {
    paddingTop: top,
    paddingBottom: bottom,
    marginBottom: Platform.OS === 'android' ? bottom / 2 : 0,
  };
}
