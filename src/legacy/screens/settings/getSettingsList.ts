import type { StyleProp, TextStyle } from 'react-native';
import { sleepWithCallback } from '@/core/utilities';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { i18n } from '@/texts/legacy';
import { navigationString } from './navigationString';

export interface SettingsListEntry {
  name: string;
  onPress?: () => void;
  display: boolean;
  disabled?: boolean;
  hasArrow?: boolean;
  textStyle?: StyleProp<TextStyle>;
  testID: string;
}

interface SettingsListInputs {
  isDemoMode: boolean;
  acceptedBuildings: readonly unknown[];
  appVersion: string;
  iconLightMode: boolean;
}

/** By then the menu has slid away. */
const SELECTOR_DELAY = 500;

function openHomeSelector(): void {
  ModalHandler.close();
  sleepWithCallback(SELECTOR_DELAY, () => panelSelectorEvent.emit(PanelSelectorEvents.OPEN_MODAL));
}

function openAllSettings(): void {
  ModalHandler.close();
  NavigationService.navigate(Routes.SETTINGS_STACK, { screen: Routes.SETTINGS });
}

/** The shortcuts of the more menu. */
export const getSettingsList = ({
  isDemoMode,
  acceptedBuildings,
  appVersion,
  iconLightMode,
}: SettingsListInputs): SettingsListEntry[] => [
  {
    name: i18n.t('screens.Settings.switchPanel'),
    display: !isDemoMode && acceptedBuildings.length > 1,
    hasArrow: true,
    onPress: openHomeSelector,
    testID: 'more-menu-switch-panel',
  },
  {
    name: navigationString('all'),
    display: !isDemoMode,
    hasArrow: true,
    onPress: openAllSettings,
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
