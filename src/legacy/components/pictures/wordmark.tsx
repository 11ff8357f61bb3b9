import { drawing } from './drawing';

/** The maker's name as it stands on its products. */
export const wordmark = drawing({
  grid: [92, 32],
  weight: 3.2,
  line: 'M2 6l5.5 20L13 9l5.5 17L24 6M31 6h12M31 16h12M31 26h12M50 6l15 20M65 6 50 26M80 6a10 10 0 1 1 0 20a10 10 0 1 1 0-20z',
});
