import type { NavigationState, PartialState } from '@react-navigation/native';
import { NavigationService } from './services/navigation';

export type State = NavigationState | PartialState<NavigationState>;

/** The steps back inside a navigator and those within it. */
function countSteps(state?: State): number {
  if (!state) return 0;
  const { history, index = state.routes.length - 1, routes, type } = state;
  const own = type === 'tab' ? (history?.length ?? 1) - 1 : index;
  return own + countSteps(routes[index]?.state);
}

/** Beneath the top navigator's screens lies only the loading guard, so those steps don't count. */
export function countScreensBehind(): number {
  const top = NavigationService.getRootState();
  return countSteps(top?.routes[top.index]?.state);
}
