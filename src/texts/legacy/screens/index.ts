/*
 * Gathers the text tables of the separate screens into one object, so that a caller can reach any
 * screen's wording through a single import. Each module contributes its own top-level keys, and a
 * new module has to be both imported and spread below before its texts appear.
 */
import { app } from './app';
import { appliances } from './appliances';
import { backup } from './backup';
import { battery } from './battery';
import { charger } from './charger';
import { chargerRatePlan } from './chargerRatePlan';
import { circuits } from './circuits';
import { history } from './history';
import { home } from './home';
import { loadManagement } from './loadManagement';
import { miniSplit } from './miniSplit';
import { onboarding } from './onboarding';
import { panelConnection } from './panelConnection';
import { security } from './security';
import { settings } from './settings';
import { signIn } from './signIn';
import { statistics } from './statistics';
import { statisticsPrices } from './statisticsPrices';
import { support } from './support';
import { vehicle } from './vehicle';

/**
 * Spread copies only the top level, so the nested groups are the same objects the modules export.
 * When two modules share a top-level key, the later spread replaces the whole earlier group
 * instead of merging with it: a second `Schedule` further down would drop every entry of the one
 * from `circuits`. The order of the lines therefore matters whenever names overlap, and top-level
 * keys should be unique across modules. The same group name at a deeper level, such as
 * `CircuitDashboard` inside the charger texts, does not clash.
 */
export const screens = {
  ...security,
  ...signIn,
  ...onboarding,
  ...panelConnection,
  ...app,
  ...home,
  ...circuits,
  ...appliances,
  ...backup,
  ...battery,
  ...charger,
  ...vehicle,
  ...chargerRatePlan,
  ...statistics,
  ...statisticsPrices,
  ...history,
  ...loadManagement,
  ...miniSplit,
  ...settings,
  ...support,
};
