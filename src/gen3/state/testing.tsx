import { configureStore } from '@reduxjs/toolkit';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { setLastConnectionStatus } from '@/store/app';
import { ConnectionStatus } from '@/store/enums';
import { rootReducer } from '@/store/rootReducer';

const store = configureStore({ reducer: rootReducer });

/** Provides the store that tells the second generation's views whether the phone is online. */
export const OnPhone = ({ children }: PropsWithChildren) => (
  <Provider store={store}>{children}</Provider>
);

export function setPhoneOnline(isOnline: boolean): void {
  const { CONNECTED, DISCONNECTED } = ConnectionStatus;
  store.dispatch(setLastConnectionStatus(isOnline ? CONNECTED : DISCONNECTED));
}
