import { createContext, type PropsWithChildren, use } from 'react';

export const IsThemeInUse = createContext(true);

/** For a host of sheets: drawn in both themes, it would open each sheet twice, one over the other. */
export const InUsedTheme = ({ children }: PropsWithChildren) => use(IsThemeInUse) && children;
