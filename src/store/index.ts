/*
 * Builds the Redux store with its middleware, connects it to persistence and creates the one
 * instance that the app shares. Sagas don't run by themselves: they start when a caller passes
 * them to `runWatcher`.
 */
import { configureStore } from '@reduxjs/toolkit';
import { FLUSH, PAUSE, PERSIST, PURGE, persistStore, REGISTER, REHYDRATE } from 'redux-persist';
import createSagaMiddleware from 'redux-saga';
import { isDebugEnv } from '@/platform/environment';
import { batching } from './batching';
import { bulkUpdateMultiPanelsDataMiddleware } from './bulkUpdateFilter';
import { apiSlice } from './requestCache';
import { type RootState, rootReducer } from './rootReducer';

export { BATCH, batchActions } from './batchActions';
export { useAppSelector } from './hooks';
export * from './rootReducer';

export function setUpStore(preloadedState?: Partial<RootState>) {
  const watchers = createSagaMiddleware();
  const store = configureStore({
    reducer: rootReducer,
    preloadedState: preloadedState as RootState,
    // The order matters: an action passes the default middleware first, then batching, the panel
    // filter, the sagas and the request cache.
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({
        serializableCheck: {
          // Actions carry callbacks, and the app slice keeps the navigator's records of routes.
          ignoreActions: true,
          ignoredActions: [FLUSH, REHYDRATE, PAUSE, PERSIST, PURGE, REGISTER],
          ignoredPaths: ['app'],
        },
      }).concat(batching, bulkUpdateMultiPanelsDataMiddleware, watchers, apiSlice.middleware),
    // The developer tools show tokens and can dispatch actions, so no released build has them.
    devTools: __DEV__ && isDebugEnv,
  });
  const persistor = persistStore(store);
  // A saga can run only once its middleware is mounted, so `run` is handed out after the store
  // exists.
  return { store, persistor, runWatcher: watchers.run };
}

export const { store, persistor, runWatcher } = setUpStore();

/**
 * Derived from the built store, so that `AppDispatch` also accepts what the middleware handles,
 * such as thunks.
 */
export type AppStore = typeof store;
export type AppDispatch = AppStore['dispatch'];
