import type { StackNavigationOptions } from '@react-navigation/stack';
import { LDFlags } from '@/core/featureFlags';
import * as headers from '@/legacy/navigation/headers/screenHeaders';
import { lazyScreen, type ScreenModule } from '@/shell/lazyScreen';
import { Routes } from '@/shell/routes';
import type { ScreenConfigs } from './appsNavigatorConfig';

/** A screen that loads when it is first opened. Without a header it draws its own. */
const screen = <Module extends ScreenModule<Name>, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
  header?: StackNavigationOptions['header'],
) => ({ component: lazyScreen(load, name), options: header ? { header } : { headerShown: false } });

const panelConnection = screen(
  () => import('@/legacy/screens/panel-connection/PanelConnection'),
  'PanelConnection',
  headers.settingsHeader,
);

/** Each screen of the tabs and above them, once. `shell/routePlaces.ts` says which stacks hold it. */
export const appScreens: ScreenConfigs = {
  // Home
  [Routes.FLOW]: screen(() => import('@/legacy/screens/home/Flow'), 'Flow'),

  // Circuits and appliances
  [Routes.CIRCUIT_DASHBOARD]: screen(
    () => import('@/legacy/screens/circuits/dashboard/CircuitDashboard'),
    'CircuitDashboard',
    headers.circuitDashboardHeader,
  ),
  [Routes.CIRCUIT_APPLIANCES]: screen(
    () => import('@/legacy/screens/appliances/CircuitsAppliances'),
    'CircuitsAppliances',
    headers.appliancesRoomsAndDrivePersonalizationHeader,
  ),

  // Backup and battery

  // Charger, vehicle and rate plan

  // Statistics and history
  [Routes.QUANTIFIED_HOME]: screen(
    () => import('@/legacy/screens/statistics/QuantifiedHome'),
    'QuantifiedHome',
  ),
  [Routes.DIVE_DEEPER]: screen(
    () => import('@/legacy/screens/history/DiveDeeper'),
    'DiveDeeper',
    headers.diveDeeperHeader,
  ),

  // Load management and mini-splits

  // Settings of the account
  [Routes.SETTINGS]: screen(() => import('@/legacy/screens/settings/Settings'), 'Settings'),
  [Routes.SECURITY_STACK]: {
    ...screen(() => import('@/legacy/screens/security/SecurityStack'), 'SecurityStack'),
    flag: LDFlags.ENABLE_MFA,
  },

  // Settings of the home
  [Routes.PANEL_CONNECTION]: panelConnection,
  [Routes.PANEL_CONNECTION_SETTINGS]: panelConnection,
  [Routes.ALWAYS_ON_CIRCUITS]: screen(
    () => import('@/legacy/screens/onboarding/AlwaysOnCircuits'),
    'AlwaysOnCircuits',
    headers.settingsHeader,
  ),
};
