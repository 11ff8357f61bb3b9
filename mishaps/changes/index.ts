import { battery } from './battery';
import { charger } from './charger';
import { circuits } from './circuits';
import { gen3 } from './gen3';
import { settings } from './settings';
import { signIn } from './signIn';
import { views } from './views';

/** Everything that a homeowner can change. */
export const changes = [
  ...circuits,
  ...battery,
  ...charger,
  ...settings,
  ...signIn,
  ...gen3,
  ...views,
];
