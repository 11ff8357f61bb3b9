import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import type { CoSFunnelState } from './context';
import { showArrowBackModal } from './modals';
import { StepScreensOrder } from './steps';

const BACK_ACTIONS = ['GO_BACK', 'POP'];
const LATER_STEPS = StepScreensOrder.slice(1);

/** Decides what going back out of the funnel does. Its own exits, and a logout, pass freely. */
export function useBackThroughFunnel({ fromSettings, setCoSFunnelData }: CoSFunnelState) {
  const navigation = useNavigation();
  const isLeaving = useRef(false);

  const holdBack = useEffectEvent(() => {
    setCoSFunnelData({ loadingStates: {} });
    // Asks the navigator, since `currentStep` is out of date after two quick steps back.
    const step = NavigationService.getActiveRoute()?.name;
    if (LATER_STEPS.some((later) => later === step)) return NavigationService.goBack();
    if (fromSettings) return NavigationService.navigate(Routes.SETTINGS_STACK);
    showArrowBackModal(() => {
      if (isLeaving.current) return;
      isLeaving.current = true;
      NavigationService.goBack();
    });
  });

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (isLeaving.current || !BACK_ACTIONS.includes(event.data.action.type)) return;
        event.preventDefault();
        holdBack();
      }),
    [navigation],
  );
}
