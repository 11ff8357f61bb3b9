import {
  NavigationContext,
  type ParamListBase,
  useFocusEffect,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { use, useCallback, useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { emptyCallback } from '@/core/utilities';
import { BackHandler } from '@/platform/backHandler';
import { countLayers } from '@/platform/layers';
import type { OpenableRoute, ReceivedParams } from '@/shell/routeParams';
import { NavigationService } from '@/shell/services/navigation';
import type { RootState } from '@/store';
import { type StatusBarStyle, setStatusBarStyle } from '@/store/app';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { useLatestCallback } from './state';

/** The parameters that the screen was opened with. The name of its route gives them their type. */
export const useRouteParams = <Name extends OpenableRoute>(_route: Name) =>
  (useRoute().params ?? {}) as ReceivedParams<Name>;

/** Whether the screen is focused and the app isn't in the background. */
export function useIsInFront(): boolean {
  const isFocused = useIsFocused();
  return useAppSelector(({ app }) => app.currentStatus !== 'background') && isFocused;
}

function useNavigationEvent(name: 'focus' | 'blur', callback: () => void): void {
  const navigation = use(NavigationContext);
  const call = useEffectEvent(callback);
  useEffect(() => navigation?.addListener(name, () => call()), [navigation, name]);
}

/** Calls back when another screen comes to the front, so that an open modal can close and not hide it. */
export const useOnLeave = (callback: () => void): void => useNavigationEvent('blur', callback);

/** Calls back when the screen comes to the front again, and may do so when it opens, too. */
export const useOnReturn = (callback: () => void): void => useNavigationEvent('focus', callback);

/**
 * Sets the status bar's style when the screen gets the focus. Without internet its text is dark,
 * because the signed-out screens then have a white notice at the top.
 */
export function useStatusBarStyle(style: StatusBarStyle): void {
  const store = useStore<RootState>();
  useFocusEffect(
    useCallback(() => {
      const isConnected = isConnectedToNetworkSelector(store.getState());
      store.dispatch(setStatusBarStyle(isConnected ? style : 'dark-content'));
    }, [store, style]),
  );
}

/** Handles Android's and browsers' back button on the focused screen. `consume` stops its usual effect. */
export function useBackHandler(consume = false, handler: () => void = emptyCallback): void {
  const onBackPress = useLatestCallback(() => {
    // A sheet or modal comes first, also one that opened before this screen did.
    if (countLayers() > 0) return false;
    handler();
    return consume;
  });
  useFocusEffect(
    useCallback(() => {
      const listener = BackHandler.addEventListener('hardwareBackPress', onBackPress);
      return () => listener.remove();
    }, [onBackPress]),
  );
}

/** Calls back every `delay` milliseconds while the screen is focused; null pauses. */
export function useInterval(callback: () => void, delay: number | null): void {
  const callLatest = useLatestCallback(callback);
  useFocusEffect(
    useCallback(() => {
      if (delay === null) return;
      const timer = setInterval(() => callLatest(), delay);
      return () => clearInterval(timer);
    }, [callLatest, delay]),
  );
}

/**
 * Runs an effect when the screen gets the focus. If the screen was opened with
 * `fromStackNavigation`, the effect runs again once the screen has slid in.
 */
export function useSafeFocusEffect(effect: Parameters<typeof useFocusEffect>[0]): void {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  useFocusEffect(
    useCallback(() => {
      const isSlidingIn = NavigationService.getParams().fromStackNavigation === true;
      if (isSlidingIn) NavigationService.setParams({ fromStackNavigation: false });

      let cleanUp = effect();
      const runAgain = () => {
        cleanUp = effect() ?? cleanUp;
      };
      const stopListening = isSlidingIn && navigation.addListener('transitionEnd', runAgain);

      return () => {
        cleanUp?.();
        if (stopListening) stopListening();
      };
    }, [effect, navigation]),
  );
}
