/*
 * Declares the names of the screens and the parameters each one takes, as types alone. Every stack
 * or tab bar has a list of its own, and AppParamList nests these lists under the names of the
 * top-level routes. The module declaration at the end then adds them to the shell's ParamLists. A
 * renamed screen has to change here and where its navigator registers it.
 */
import type { AccessPoint } from '@/messages/io/wexo/traits/network/network';
import type { Nested } from '@/shell/routeParams';
import type { GEN3_APP } from '@/shell/routes';

// To open a screen of another stack: NavigationService.navigate('Devices', { screen: 'PanelView' }).
// For a screen of the same stack, its name is enough. A screen reads its own parameters with
// useRouteParams('EnterWifiPassword').

export type TargetDeviceType = 'panel' | 'drive' | 'battery' | 'solar';

export type BottomTabParamList = {
  HomeTab: undefined;
  /**
   * Can be opened with no parameters at all, or with an object that leaves the device type out.
   */
  HardwareTab: { targetDeviceType?: TargetDeviceType } | undefined;
  ControlTab: undefined;
  DataTab: { deviceType?: 'battery' | 'solar' } | undefined;
};

export type DevicesParamList = {
  PanelView: undefined;
  /** Shows the breaker whose tab number the opener has put into the app state. */
  BreakerDetails: undefined;
  /**
   * Names its breaker in the parameters, both of them required, whereas BreakerDetails relies on
   * the app state being set before it opens.
   */
  CircuitBreakerDetails: { panelResourceId: string; circuitBreakerId: number };
  Troubleshoot: undefined;
};

export type ControlParamList = {
  AboutKindra: undefined;
  CustomPriorityKindra: undefined;
};

export type AccountSettingsParamList = {
  AccountSettingsDashboard: undefined;
  PasswordSettings: undefined;
  NotificationSettings: undefined;
  NotificationsTurnedOff: undefined;
};

export type SettingsParamList = {
  SettingsDashboard: undefined;
  AccountSettings: Nested<AccountSettingsParamList>;
  SystemAlerts: undefined;
  HomeMemberSettings: undefined;
  HelpAndSupport: undefined;
  CriticalBreakers: undefined;
  AddCriticalBreakers: undefined;
  DeviceAndVersion: undefined;
  ConnectivityList: undefined;
  SelectWifiNetwork: undefined;
  EnterWifiPassword: { accessPoint: AccessPoint };
};

export type HomeParamList = {
  EnergyConsumption: undefined;
};

export type BackupParamList = {
  BatteryPriorities: undefined;
  BatteryConnectivityLost: { batteryResourceId: string };
  OverrideGridStatus: undefined;
  WexoConnectivityLost: undefined;
  ResetBreakers: undefined;
};

/**
 * These keys are the first argument when navigating from another stack, and the nested list
 * decides which screens and parameters may follow.
 */
export type AppParamList = {
  Tabs: Nested<BottomTabParamList>;
  Devices: Nested<DevicesParamList>;
  Control: Nested<ControlParamList>;
  Settings: Nested<SettingsParamList>;
  Home: Nested<HomeParamList>;
  Backup: Nested<BackupParamList>;
};

/**
 * Merges with the interface that the shell declares. This works as an addition because the imports
 * above make this file a module; without any import or export it would declare the module anew.
 */
declare module '@/shell/routeParams' {
  interface ParamLists {
    gen3Root: { [GEN3_APP]: Nested<AppParamList> };
    gen3: AppParamList;
    gen3Tabs: BottomTabParamList;
    devices: DevicesParamList;
    control: ControlParamList;
    settings: SettingsParamList;
    accountSettings: AccountSettingsParamList;
    home: HomeParamList;
    backup: BackupParamList;
  }
}
