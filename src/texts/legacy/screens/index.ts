import { app } from './app';
import { appliances } from './appliances';
import { backup } from './backup';
import { battery } from './battery';
import { charger } from './charger';
import { circuits } from './circuits';
import { history } from './history';
import { home } from './home';
import { loadManagement } from './loadManagement';
import { miniSplit } from './miniSplit';
import { onboarding } from './onboarding';
import { panelConnection } from './panelConnection';
import { ratePlan } from './ratePlan';
import { security } from './security';
import { settings } from './settings';
import { signIn } from './signIn';
import { statistics } from './statistics';
import { support } from './support';
import { vehicle } from './vehicle';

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
  ...ratePlan,
  ...statistics,
  ...history,
  ...loadManagement,
  ...miniSplit,
  ...settings,
  ...support,
};
