/*
 * Shares a pool user between the sign-in screens through React state, which lasts as long as the
 * provider stays mounted.
 */
import { createContext, type PropsWithChildren, useContext, useState } from 'react';
import type { PoolUser } from '@/shell/services/auth';

interface AuthContextValue {
  /** The user of a sign-in that still awaits its second factor. */
  cognitoUser?: PoolUser;
  setCognitoUser: (user?: PoolUser) => void;
}

/**
 * With no provider above, readers get no user and a setter that does nothing.
 */
const AuthContext = createContext<AuthContextValue>({ setCognitoUser: () => {} });

export const useAuthContext = () => useContext(AuthContext);

export function AuthContextProvider({ children }: PropsWithChildren) {
  const [cognitoUser, setCognitoUser] = useState<PoolUser>();
  return <AuthContext value={{ cognitoUser, setCognitoUser }}>{children}</AuthContext>;
}
