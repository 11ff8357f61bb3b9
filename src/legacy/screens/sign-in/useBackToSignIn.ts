import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';

const BACK_ACTIONS = ['GO_BACK', 'POP', 'POP_TO_TOP'];

/** A link opens these screens also over the app, which goes on for whoever is in it. */
function leave(): void {
  const { app, user } = store.getState();
  if (user.userId || app.isDemoMode) NavigationService.navigateToApp();
  else NavigationService.navigateToAuth();
}

/** Every way back from the screen leads to the sign-in screen, whatever lies below. */
export function useBackToSignIn(isActive = true): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (!isActive) return;
    return navigation.addListener('beforeRemove', (event) => {
      if (!BACK_ACTIONS.includes(event.data.action.type)) return;
      event.preventDefault();
      leave();
    });
  }, [navigation, isActive]);
}
