/*
 * Builds the rows of the more menu as plain data from the inputs alone, with the texts translated
 * at each call. The array holds the same rows in the same order every time; `display` tells which
 * to show and `disabled` which can't be used. Rows that lead to another screen get their handler
 * from `leaveFor`, which closes the menu before it navigates. The home selector is reached by an
 * event instead, sent once the menu has had time to go.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { sleepWithCallback } from '@/core/utilities';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { ModalHandler } from '@/shell/modals';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { i18n } from '@/texts/legacy';
import { navigationString } from './navigationString';

export interface SettingsListEntry {
  name: string;
  /**
   * Left out by the row with the app's version, which is only a label.
   */
  onPress?: () => void;
  display: boolean;
  /**
   * Left out by the rows for switching homes, help and all settings, so these don't depend on
   * `disableOptions`.
   */
  disabled?: boolean;
  hasArrow?: boolean;
  textStyle?: StyleProp<TextStyle>;
  testID: string;
}

interface SettingsListInputs {
  isDemoMode: boolean;
  /**
   * Only the length is read: the row for switching homes needs at least two, so one building hides
   * it.
   */
  acceptedBuildings: readonly unknown[];
  appVersion: string;
  /**
   * Colours the version row only: white text if true, black if false.
   */
  iconLightMode: boolean;
  hasWexoDrive: boolean;
  /**
   * Goes to the drive's screen as it is, even when undefined, because `hasWexoDrive` alone decides
   * whether the row shows.
   */
  firstWexoDriveHardwareId?: string;
  /**
   * Without storage the backup row stays visible but is disabled, unlike the drive's row, which
   * disappears without a drive.
   */
  hasStorage: boolean;
  /** The home's data could not be loaded. */
  disableOptions: boolean;
}

/** In milliseconds. By then the menu has slid away, and the home selector can open. */
const SELECTOR_DELAY = 500;

function openHomeSelector(): void {
  ModalHandler.close();
  sleepWithCallback(SELECTOR_DELAY, () => panelSelectorEvent.emit(PanelSelectorEvents.OPEN_MODAL));
}

/**
 * Returns a handler, so nothing closes or navigates while the list is being built. `navigateTo`
 * returns a handler as well, hence the second pair of brackets in its call. Sharing its type keeps
 * the same checks on routes and their parameters.
 */
const leaveFor: typeof navigateTo =
  (route, ...params) =>
  () => {
    ModalHandler.close();
    navigateTo(route, ...params)();
  };

/** The shortcuts of the more menu. */
export const getSettingsList = ({
  isDemoMode,
  acceptedBuildings,
  appVersion,
  iconLightMode,
  hasWexoDrive,
  firstWexoDriveHardwareId,
  hasStorage,
  disableOptions,
}: SettingsListInputs): SettingsListEntry[] => [
  {
    name: i18n.t('screens.Settings.switchPanel'),
    display: !isDemoMode && acceptedBuildings.length > 1,
    hasArrow: true,
    onPress: openHomeSelector,
    testID: 'more-menu-switch-panel',
  },
  {
    name: navigationString('wexoDrive'),
    display: hasWexoDrive,
    disabled: disableOptions,
    hasArrow: true,
    onPress: leaveFor(Routes.FLOW_STACK, {
      screen: Routes.DRIVE,
      params: { hardwareId: firstWexoDriveHardwareId },
    }),
    testID: 'more-menu-wexo-drive',
  },
  {
    name: navigationString('backup'),
    display: true,
    disabled: disableOptions || !hasStorage,
    hasArrow: true,
    onPress: leaveFor(Routes.FLOW_STACK, { screen: Routes.BACKUP_PRIORITIES }),
    testID: 'more-menu-backup',
  },
  {
    name: navigationString('notifications'),
    display: !isDemoMode,
    disabled: disableOptions,
    hasArrow: true,
    // Puts the settings screen beneath this one, so that the user can go back to it.
    onPress: leaveFor(Routes.SETTINGS_STACK, { screen: Routes.NOTIFICATIONS, initial: false }),
    testID: 'more-menu-notifications',
  },
  {
    name: navigationString('members'),
    display: !isDemoMode,
    disabled: disableOptions,
    hasArrow: true,
    onPress: leaveFor(Routes.HOME_MEMBERS),
    testID: 'more-menu-members',
  },
  {
    name: navigationString('renameHome'),
    display: isDemoMode,
    disabled: disableOptions,
    hasArrow: true,
    onPress: leaveFor(Routes.HOME_INFORMATION),
    testID: 'more-menu-rename-home',
  },
  {
    name: navigationString('help'),
    display: true,
    hasArrow: true,
    onPress: leaveFor(Routes.SUPPORT_FEEDBACK),
    testID: 'more-menu-help',
  },
  {
    name: navigationString('all'),
    display: !isDemoMode,
    hasArrow: true,
    onPress: leaveFor(Routes.SETTINGS_STACK, { screen: Routes.SETTINGS }),
    testID: 'more-menu-all-settings',
  },
  {
    name: navigationString('homeAppVersion', { version: appVersion }),
    display: true,
    disabled: true,
    textStyle: {
      ...TextStyles.caption,
      color: iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black900,
    },
    testID: 'more-menu-app-version',
  },
];
