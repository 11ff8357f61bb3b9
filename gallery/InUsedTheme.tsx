import { createContext, type PropsWithChildren, use } from 'react';

export const IsThemeInUse = createContext(true);

/** For a host of sheets: of two that opened at once, one would cover the other. */
export const InUsedTheme = ({ children }: PropsWithChildren) => use(IsThemeInUse) && children;
