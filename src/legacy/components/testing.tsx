/*
 * Renders an element over a real store built on the app's root reducer. The starting actions go
 * through the same recording middleware as later ones, so the record is emptied just before the
 * element renders.
 */
import { configureStore, type Middleware, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { isBatchAction } from '@/store/batchActions';
import { rootReducer } from '@/store/rootReducer';

const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};

/** Renders an element whose store the actions have filled, and records what the element dispatches. */
export function showAtHome(element: ReactElement, ...actions: UnknownAction[]) {
  const asked: UnknownAction[] = [];
  const record: Middleware = () => (next) => (action) => {
    // A batch is recorded and reduced as its single actions, in order, so a test needn't know how
    // they were grouped.
    const single = isBatchAction(action) ? action.payload : [action as UnknownAction];
    asked.push(...single);
    for (const one of single) next(one);
  };
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple(record) });
  for (const action of actions) store.dispatch(action);
  asked.length = 0;
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>{element}</SafeAreaProvider>
    </Provider>,
  );
  // `askedFor` empties the record as it reads, so a second call gives only the types dispatched
  // since the first.
  return { store, asked, askedFor: () => asked.splice(0).map(({ type }) => type) };
}
