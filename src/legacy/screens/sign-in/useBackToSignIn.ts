import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { NavigationService } from '@/shell/services/navigation';
import { areTermsAhead, navigateToAcceptAppPoliciesOrFlowScreen } from '@/shell/termsOfService';
import { store } from '@/store';

const BACK_ACTIONS = ['GO_BACK', 'POP', 'POP_TO_TOP'];

/** A link opens these screens also over the app, or over the terms that stand before it. */
function leave(): void {
  const { app, user } = store.getState();
  if (!user.userId && !app.isDemoMode) NavigationService.navigateToAuth();
  else if (areTermsAhead()) navigateToAcceptAppPoliciesOrFlowScreen();
  else NavigationService.navigateToApp();
}

/** Takes the place of every way back from the screen. */
export function useWayBack(goBack: () => unknown, isActive = true): void {
  const navigation = useNavigation();
  const onBack = useEffectEvent(goBack);
  useEffect(() => {
    if (!isActive) return;
    return navigation.addListener('beforeRemove', (event) => {
      if (!BACK_ACTIONS.includes(event.data.action.type)) return;
      event.preventDefault();
      onBack();
    });
  }, [navigation, isActive]);
}

/** Every way back from the screen leads to the sign-in screen, whatever lies below. */
export const useBackToSignIn = (isActive = true): void => useWayBack(leave, isActive);
