import { type Middleware, SHOULD_AUTOBATCH, type UnknownAction } from '@reduxjs/toolkit';
import { isBatchAction } from './batchActions';

const flatten = (actions: UnknownAction[]): UnknownAction[] =>
  actions.flatMap((action) => (isBatchAction(action) ? flatten(action.payload) : [action]));

/** Marks a child, so that screens redraw only once, with the batched action that follows. */
const quietly = (action: UnknownAction): UnknownAction => ({
  ...action,
  meta: { ...(action.meta as object), [SHOULD_AUTOBATCH]: true },
});

/** Dispatches a batched action's children one by one, through all middleware, before the action itself. */
export const batching: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if (isBatchAction(action)) {
      for (const child of flatten(action.payload)) dispatch(quietly(child));
    }
    return next(action);
  };
