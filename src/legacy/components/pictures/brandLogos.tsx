import { type Drawing, drawing } from './drawing';

/** Logos of the editions that carry another brand than the maker's. */
export const brandLogoDrawings = {
  demo: drawing({
    grid: [92, 32],
    weight: 3.2,
    line: 'M3 6h6a10 10 0 0 1 0 20H3zM27 6h11M27 16h11M27 26h11M46 26V6l9 12 9-12v20M80 6a10 10 0 1 1 0 20a10 10 0 1 1 0-20z',
  }),
  tolvane: drawing({
    grid: [92, 32],
    weight: 2.8,
    line: 'M5 6v14.5a4 4 0 0 0 4 4M2 12.5h7M18 12.5a6 6 0 1 1 0 12a6 6 0 1 1 0-12zM29 6v18.5M33.5 12.5l4.75 12 4.75-12M59 18.5a6 6 0 1 0-12 0a6 6 0 1 0 12 0M59 12.5v12M65 24.5v-12M65 17.75a4.5 4.5 0 0 1 9 0v6.75M78.5 18.5h12a6 6 0 1 0-1.6 4.1',
  }),
} satisfies Record<string, Drawing>;
