import type { NavigationState, PartialState } from '@react-navigation/native';
import { NavigationService } from './services/navigation';

export type State = NavigationState | PartialState<NavigationState>;

/** How many steps back there are in a navigator and in those nested in its open route. */
function countSteps(state?: State): number {
  if (!state) return 0;
  const { history, index = state.routes.length - 1, routes, type } = state;
  const own = type === 'tab' ? (history?.length ?? 1) - 1 : index;
  return own + countSteps(routes[index]?.state);
}

/** Leaves out the top navigator's own steps, since it refuses to go back from its screens. */
export function countScreensBehind(): number {
  const top = NavigationService.getRootState();
  return countSteps(top?.routes[top.index]?.state);
}
