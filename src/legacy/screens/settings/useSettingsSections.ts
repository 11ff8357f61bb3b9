/*
 * Builds the settings as a list of sections, each with the entries that suit the home, the feature
 * flags and the phone's connection. The hook reads its conditions from the store, creates every
 * entry with its press handler and drops the hidden ones at the end. An entry that can't apply to
 * the home is mostly hidden, while one that can't be used right now is shown disabled.
 */
import { useStore } from 'react-redux';
import { MessageCode } from '@/core/constants';
import { LDFlags } from '@/core/featureFlags';
import { CustomIconKey, type IconKey, SettingsIconKey } from '@/legacy/components/CustomIcon';
import { navigateToVehicleAccount } from '@/legacy/navigation/vehicleNavigation';
import { customFlags } from '@/platform/environment';
import { openOutside } from '@/platform/openOutside';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { navigateTo, navigationPushTo } from '@/shell/navigateTo';
import { ExternalRoutes, Routes } from '@/shell/routes';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import {
  buildingHasStorageSelector,
  buildingHasWexoDriveSelector,
  capturedErrorOnFirstDataLoadSelector,
  firstWexoDriveHardwareIdSelector,
  hasPowerwall3Selector,
  hasPowerwallStorageSelector,
  isConnectedToNetworkSelector,
  isKindraEnabledOnAnyPanelSelector,
  isMultiPanelBuildingSelector,
  mostUpstreamPanelIdSelector,
  multiPanelsFaultMessagesSingleCodeSelector,
  ratePlanMasterTariffIdSelector,
  requestAnyPanelHomeownerConfigSelector,
  smartcarEnabledSelector,
} from '@/store/selectors';
import type { navigationString } from './navigationString';
import { SettingsOptionType } from './SettingsOption';
import { useBackupSourceServiceLimit } from './useBackupSourceServiceLimit';

/**
 * Taken from the translation function's parameter, so a name without a text is a type error.
 */
type EntryName = Parameters<typeof navigationString>[0];

interface Entry {
  name: EntryName;
  icon?: IconKey;
  iconSize?: number;
  type?: SettingsOptionType;
  /**
   * Left out, it means that the entry is shown.
   */
  isHidden?: boolean;
  /**
   * Required, so that each entry has to say when it can be used.
   */
  disabled: boolean;
  onPress: () => void;
}

interface Section {
  name: 'account' | 'home' | 'devicesAndSoftware' | 'support' | 'legal';
  entries: Entry[];
}

/**
 * Created once outside the hook, so that renders share one selector.
 */
const lostBatteryFaultsSelector = multiPanelsFaultMessagesSingleCodeSelector(
  MessageCode.PT_BATTERY_CONNECTION_LOST_V2,
);

/** The sections of the settings, with the entries that this home has now. */
export function useSettingsSections(): Section[] {
  // Gives press handlers the state at the time of the press; a value from useAppSelector is that
  // of the last render.
  const store = useStore<RootState>();
  // Each flag read further down is named in this list, and a new one has to be added here too.
  const flags = useLaunchDarklyFlags([
    LDFlags.ENABLE_MFA,
    LDFlags.ENABLE_PLM_SETTINGS,
    LDFlags.EMS_FOR_BACKUP_ENABLED,
    LDFlags.ENABLE_MANUAL_GRID_STATE_UPDATES,
    LDFlags.POWERWALL_PASSWORD_ENABLED,
  ]);
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  // Without the home's data its settings have nothing to show.
  const disabled = useAppSelector(capturedErrorOnFirstDataLoadSelector);
  const hasCharger = useAppSelector(buildingHasWexoDriveSelector);
  // The entries that pass this id on are hidden while hasCharger is false.
  const hardwareId = useAppSelector(firstWexoDriveHardwareIdSelector) ?? '';
  // Decides where the rate plan entry leads: to the plan's settings when there is one, otherwise
  // to the welcome screen.
  const hasRatePlan = Boolean(useAppSelector(ratePlanMasterTariffIdSelector));
  const canConnectVehicle = useAppSelector(smartcarEnabledSelector);
  // With several panels, the connection and reconnect entries go through the lobby first. It needs
  // the real destination as targetRoute and passes it the other params with the chosen panelId.
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  const hasKindra = useAppSelector(isKindraEnabledOnAnyPanelSelector);
  // Only changes the destination of the Kindra entry; whether it is shown depends on hasKindra and
  // its flag.
  const needsKindraSetUp = useAppSelector(requestAnyPanelHomeownerConfigSelector);
  // Looks at the main panel alone, whereas hasKindra is true if any panel has it enabled.
  const hasBackupLimit = useBackupSourceServiceLimit(useAppSelector(mostUpstreamPanelIdSelector));
  const hasStorage = useAppSelector(buildingHasStorageSelector);
  // Both conditions are combined inside the selector, so the hook renders again only when the
  // result flips. A home that has a Powerwall 3 gets no password entry, even if it has other
  // Powerwall storage.
  const hasGatewayPassword = useAppSelector(
    (state) => hasPowerwallStorageSelector(state) && !hasPowerwall3Selector(state),
  );
  // Comparing the length inside the selector gives a boolean, so a new list of faults causes no
  // render unless it changes between empty and filled.
  const isBatteryLost = useAppSelector((state) => lostBatteryFaultsSelector(state).length > 0);

  // Makes an entry for a web page. It ignores the error on the home's data, because such a page
  // needs only the internet.
  const page = (name: EntryName, address: string): Entry => ({
    name,
    type: SettingsOptionType.LINK,
    disabled: !isConnected,
    onPress: () => {
      // The connection may have dropped since the row was drawn, so it is checked once more at the
      // press.
      if (isConnectedToNetworkSelector(store.getState())) openOutside(address);
    },
  });

  // The order here is the order of the returned list. navigateTo is called while the list is built
  // and returns the handler, so params such as hardwareId are those of this render. Three entries
  // have their own rule for disabled: backup also needs storage, powerwall goes by the lost
  // battery connection alone, and contact is enabled at all times.
  const sections: Section[] = [
    {
      name: 'account',
      entries: [
        {
          name: 'profile',
          icon: SettingsIconKey.ACCOUNT,
          disabled,
          onPress: navigateTo(Routes.PROFILE),
        },
        {
          name: 'notifications',
          icon: SettingsIconKey.NOTIFICATIONS,
          disabled,
          onPress: navigateTo(Routes.NOTIFICATIONS),
        },
        {
          name: 'password',
          icon: SettingsIconKey.PASSWORD,
          disabled,
          onPress: navigateTo(Routes.CHANGE_PASSWORD),
        },
        {
          name: 'security',
          icon: SettingsIconKey.SETTINGS_SECURITY,
          isHidden: !flags.ENABLE_MFA,
          disabled,
          onPress: navigateTo(Routes.SECURITY_STACK),
        },
        {
          name: 'alexa',
          icon: SettingsIconKey.ALEXA,
          disabled,
          onPress: navigationPushTo(Routes.ALEXA),
        },
        {
          name: 'vehicleAccount',
          icon: CustomIconKey.VEHICLE_ACCOUNT,
          isHidden: !hasCharger || !canConnectVehicle,
          disabled,
          // Wrapped in a function, so that the navigation starts at the press and not while the
          // list is being built.
          onPress: () =>
            navigateToVehicleAccount({ hardwareId, targetScreen: Routes.VEHICLE_ACCOUNT }),
        },
      ],
    },
    {
      name: 'home',
      entries: [
        {
          name: 'homeName',
          icon: SettingsIconKey.HOME,
          disabled,
          onPress: navigateTo(Routes.HOME_INFORMATION),
        },
        {
          name: 'utilityRatePlan',
          icon: SettingsIconKey.UTILITY_RATE_PLAN,
          isHidden: !hasCharger || !customFlags.chargeOnScheduleEnabled,
          disabled,
          onPress: navigateTo(
            hasRatePlan ? Routes.UTILITY_RATE_PLAN_SETTINGS : Routes.WELCOME_COS_FUNNEL,
            { hardwareId, fromSettings: true },
          ),
        },
        {
          name: 'members',
          icon: SettingsIconKey.MEMBERS,
          disabled,
          onPress: navigateTo(Routes.HOME_MEMBERS),
        },
        {
          name: 'wexoDrive',
          icon: CustomIconKey.DRIVE_STATS,
          isHidden: !hasCharger,
          disabled,
          onPress: navigateTo(Routes.FLOW_STACK, { screen: Routes.DRIVE, params: { hardwareId } }),
        },
        {
          name: 'kindra',
          icon: SettingsIconKey.UTILITY_RATE_PLAN,
          iconSize: 23,
          isHidden: !flags.ENABLE_PLM_SETTINGS || !hasKindra,
          disabled,
          onPress: navigateTo(
            needsKindraSetUp ? Routes.KINDRA_SETTINGS_WELCOME : Routes.KINDRA_SETTINGS,
            { fromSettings: true },
          ),
        },
        {
          name: 'kindraOffGrid',
          icon: SettingsIconKey.UTILITY_RATE_PLAN,
          iconSize: 23,
          isHidden: !flags.EMS_FOR_BACKUP_ENABLED || !hasBackupLimit,
          disabled,
          onPress: navigateTo(Routes.KINDRA_OFF_GRID_SETTINGS, { fromSettings: true }),
        },
        {
          name: 'backup',
          icon: SettingsIconKey.BATTERY,
          iconSize: 22,
          disabled: disabled || !hasStorage,
          onPress: navigateTo(Routes.BACKUP_PRIORITIES),
        },
        {
          name: 'alwaysOnCircuits',
          icon: SettingsIconKey.LOCATION,
          disabled,
          onPress: navigateTo(Routes.ALWAYS_ON_CIRCUITS),
        },
        {
          name: 'backupCommunicationLost',
          icon: SettingsIconKey.BATTERY,
          isHidden: !flags.ENABLE_MANUAL_GRID_STATE_UPDATES,
          disabled,
          onPress: navigateTo(Routes.BACKUP_COMMUNICATION_LOST),
        },
        {
          name: 'powerwall',
          icon: SettingsIconKey.TESLA_POWERWALL,
          isHidden: !flags.POWERWALL_PASSWORD_ENABLED || !hasGatewayPassword,
          disabled: isBatteryLost,
          onPress: navigateTo(Routes.POWERWALL),
        },
      ],
    },
    {
      name: 'devicesAndSoftware',
      entries: [
        {
          name: 'internetConnection',
          icon: SettingsIconKey.INTERNET,
          disabled,
          onPress: isMultiPanel
            ? navigateTo(Routes.MULTI_PANELS_LOBBY, {
                targetRoute: Routes.PANEL_CONNECTIONS,
                fromOnboarding: false,
              })
            : navigateTo(Routes.PANEL_CONNECTIONS, { fromOnboarding: false }),
        },
        {
          name: 'emergencyReconnect',
          icon: SettingsIconKey.RECONNECT,
          disabled,
          onPress: isMultiPanel
            ? navigateTo(Routes.MULTI_PANELS_LOBBY, { targetRoute: Routes.EMERGENCY_RECONNECT })
            : navigateTo(Routes.EMERGENCY_RECONNECT),
        },
        {
          name: 'software',
          icon: SettingsIconKey.ABOUT,
          disabled,
          onPress: navigateTo(Routes.ABOUT_SYSTEM),
        },
      ],
    },
    {
      name: 'support',
      entries: [
        {
          name: 'contact',
          icon: SettingsIconKey.CONTACT,
          disabled: false,
          onPress: navigateTo(Routes.SUPPORT_FEEDBACK),
        },
      ],
    },
    {
      name: 'legal',
      entries: [
        page('termsOfService', ExternalRoutes.TERMS_OF_SERVICE),
        page('privacyPolicy', ExternalRoutes.PRIVACY_POLICY),
        page('openSourceLicenses', ExternalRoutes.OPEN_SOURCE_LICENSES),
      ],
    },
  ];
  // An entry without isHidden passes the filter, and as each section has at least one of those,
  // none ends up empty. With no charger and all flags off, home keeps four of its ten entries:
  // homeName, members, backup and alwaysOnCircuits.
  return sections.map(({ name, entries }) => ({
    name,
    entries: entries.filter(({ isHidden }) => !isHidden),
  }));
}
