import { createContext } from 'react';

/** How a sheet's header tells the sheet its title. */
export const SheetTitleContext = createContext<(title?: string) => void>(() => {});
