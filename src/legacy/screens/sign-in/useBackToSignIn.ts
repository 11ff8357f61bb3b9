import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { NavigationService } from '@/shell/services/navigation';

const BACK_ACTIONS = ['GO_BACK', 'POP', 'POP_TO_TOP'];

/** Calls `goBack` instead of closing the screen, whichever way the user goes back. */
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
export const useBackToSignIn = (isActive = true): void =>
  useWayBack(() => NavigationService.navigateToAuth(), isActive);
