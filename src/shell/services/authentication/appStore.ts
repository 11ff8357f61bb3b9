import type { Dispatch } from '@reduxjs/toolkit';
import type { RootState } from '@/store';

interface AppStore {
  dispatch: Dispatch;
  getState(): RootState | undefined;
}

/** The store as the sign-in service reaches it. It does nothing until `init`. */
export const appStore: AppStore = { dispatch: (action) => action, getState: () => undefined };

export function init(dispatch: Dispatch, store: { getState(): RootState }): void {
  appStore.dispatch = dispatch;
  appStore.getState = () => store.getState();
}
