import type { NavigationState, PartialState } from '@react-navigation/native';
import { Routes } from '@/shell/routes';

type State = NavigationState | PartialState<NavigationState>;

/** From the root navigator down. */
const WAY_HOME = [Routes.APP, Routes.TABS, Routes.FLOW_STACK, Routes.FLOW];

/**
 * The same state with the legacy home screen in front: nothing above it, and the other tabs as if
 * never opened. The routes on the way keep their keys, so their screens stay mounted. Undefined if
 * the legacy app isn't open.
 */
export function homeState(state?: State, [name, ...rest]: string[] = WAY_HOME): State | undefined {
  const index = state?.routes.findIndex((route) => route.name === name) ?? -1;
  const next = state?.routes[index];
  if (!state || !next) return undefined;

  const front = { ...next, state: homeState(next.state, rest) };
  if (state.type !== 'tab') {
    return { ...state, index, routes: [...state.routes.slice(0, index), front] } as State;
  }
  // The other tabs lose their keys: with its key, a tab would keep the screens opened in it.
  const routes = state.routes.map((tab) => (tab === next ? front : { name: tab.name }));
  const history = [{ type: 'route', key: next.key }];
  return { ...state, index, routes, history, stale: true } as State;
}
