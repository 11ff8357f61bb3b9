/*
 * Copies the active route into a shared value after each navigation state event, so that worklets
 * can react to it without a React redraw. The value is null until the first event.
 */
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { NavigationService } from '@/shell/services/navigation';

type PlainRoute = { name: string; params?: { hideTabBar?: boolean } } | null;

export type AnimatedRoute = SharedValue<PlainRoute>;

/** The route in front, as a plain copy that animations can read. */
export function useAnimatedCurrentRoute(): AnimatedRoute {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const route = useSharedValue<PlainRoute>(null);
  useEffect(
    () =>
      navigation.addListener('state', () => {
        // The trip through JSON drops functions and undefined fields, leaving plain data that can
        // pass to the UI thread.
        route.set(JSON.parse(JSON.stringify(NavigationService.getActiveRoute())));
      }),
    [navigation, route],
  );
  return route;
}
