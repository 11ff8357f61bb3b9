import { useEffect } from 'react';
import { followBrowserHistory } from '@/platform/backHandler';
import { countLayers, onLayersChange } from '@/platform/layers';
import { GEN3_APP, Routes } from '@/shell/routes';
import { countScreensBehind, type State } from '@/shell/screensBehind';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';

/** Whether the named route is in front, or holds the route that is. */
function isWithin(
  name: string,
  state: State | undefined = NavigationService.getRootState(),
): boolean {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  return !!route && (route.name === name || (!!route.state && isWithin(name, route.state)));
}

const isInSimulatedHome = () =>
  store.getState().app.isDemoMode && (isWithin(Routes.APP) || isWithin(GEN3_APP));

let isLeaving = false;

function leaveSimulatedHome(): void {
  if (isLeaving) return;
  isLeaving = true;
  AuthService.logOut().finally(() => {
    isLeaving = false;
  });
}

const isAtTerms = () => isWithin(Routes.PRIVACY_POLICY_AND_TOS);

/**
 * Whether the browser's back button must not leave the page, even if no screen lies behind. In a
 * simulated home it then ends the visit, from new terms it leads to the sign-in, and during the
 * set-up of a home it does nothing, unless the screen itself goes back.
 */
const holdsOn = () => isInSimulatedHome() || isAtTerms() || isWithin(Routes.ONBOARDING_STACK);

/** Lets the browser's back button go back in the app as a phone's does. */
export function useBrowserBack(): void {
  useEffect(() => {
    const { align, stop } = followBrowserHistory({
      getDepth: () => countScreensBehind() + countLayers() + (holdsOn() ? 1 : 0),
      goBack() {
        if (countScreensBehind() > 0 || isAtTerms()) NavigationService.goBack();
        else if (isInSimulatedHome()) leaveSimulatedHome();
      },
    });
    // The store changes with every change of screen.
    const stops = [stop, store.subscribe(align), onLayersChange(align)];
    return () => {
      for (const end of stops) end();
    };
  }, []);
}
