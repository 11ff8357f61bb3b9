import { useEffect } from 'react';
import { followBrowserHistory } from '@/platform/backHandler';
import { countLayers, onLayersChange } from '@/platform/layers';
import { store } from '@/store';
import { GEN3_APP, Routes } from './routes';
import { countScreensBehind, type State } from './screensBehind';
import { AuthService } from './services/auth';
import { NavigationService } from './services/navigation';

/** Whether the route is the one in front, or leads to it. */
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
 * Setting up a home has no way back, a simulated home has the way out of it, and new terms have that to the
 * sign-in, also at a start: none of them leaves the page.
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
    // The store hears of every change of screen.
    const stops = [stop, store.subscribe(align), onLayersChange(align)];
    return () => {
      for (const end of stops) end();
    };
  }, []);
}
