import { type Middleware, SHOULD_AUTOBATCH, type UnknownAction } from '@reduxjs/toolkit';
import { isBatchAction } from './batchActions';

const flatten = (actions: UnknownAction[]): UnknownAction[] =>
  actions.flatMap((action) => (isBatchAction(action) ? flatten(action.payload) : [action]));

/** Screens hear of it with the batched action that follows its children, so they draw once. */
const quietly = (action: UnknownAction): UnknownAction => ({
  ...action,
  meta: { ...(action.meta as object), [SHOULD_AUTOBATCH]: true },
});

/** Dispatches the children of a batched action one by one, each through the whole chain, before the action itself. */
export const batching: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if (isBatchAction(action)) {
      for (const child of flatten(action.payload)) dispatch(quietly(child));
    }
    return next(action);
  };
