import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import type { OpenableRoute } from '@/shell/routeParams';

/** Whether a screen can be opened from here. Some exist only in one tab, or while a flag is on. */
export function useCanOpen(route: OpenableRoute): boolean {
  let navigation: NavigationProp<ParamListBase> | undefined = useNavigation();
  while (navigation) {
    if (navigation.getState().routeNames.includes(route)) return true;
    navigation = navigation.getParent();
  }
  return false;
}
