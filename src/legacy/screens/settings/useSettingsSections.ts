import { Linking } from 'react-native';
import { useStore } from 'react-redux';
import { LDFlags } from '@/core/featureFlags';
import { type IconKey, SettingsIconKey } from '@/legacy/components/CustomIcon';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { ExternalRoutes, Routes } from '@/shell/routes';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import {
  capturedErrorOnFirstDataLoadSelector,
  isConnectedToNetworkSelector,
} from '@/store/selectors';
import type { navigationString } from './navigationString';
import { SettingsOptionType } from './SettingsOption';

type EntryName = Parameters<typeof navigationString>[0];

interface Entry {
  name: EntryName;
  icon?: IconKey;
  type?: SettingsOptionType;
  isHidden?: boolean;
  disabled: boolean;
  onPress: () => void;
}

interface Section {
  name: 'account' | 'home' | 'devicesAndSoftware' | 'legal';
  entries: Entry[];
}

/** What can be set now. A section without entries is left out. */
export function useSettingsSections(): Section[] {
  const store = useStore<RootState>();
  const { ENABLE_MFA } = useLaunchDarklyFlags([LDFlags.ENABLE_MFA]);
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  // Without the home's data its settings have nothing to show.
  const disabled = useAppSelector(capturedErrorOnFirstDataLoadSelector);

  const page = (name: EntryName, address: string): Entry => ({
    name,
    type: SettingsOptionType.LINK,
    disabled: !isConnected,
    onPress: () => {
      if (isConnectedToNetworkSelector(store.getState())) Linking.openURL(address).catch(() => {});
    },
  });

  const sections: Section[] = [
    {
      name: 'account',
      entries: [
        {
          name: 'security',
          icon: SettingsIconKey.SETTINGS_SECURITY,
          isHidden: !ENABLE_MFA,
          disabled,
          onPress: navigateTo(Routes.SECURITY_STACK),
        },
      ],
    },
    {
      name: 'home',
      entries: [
        {
          name: 'alwaysOnCircuits',
          icon: SettingsIconKey.LOCATION,
          disabled,
          onPress: navigateTo(Routes.ALWAYS_ON_CIRCUITS),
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
          onPress: navigateTo(Routes.PANEL_CONNECTION_SETTINGS, { fromOnboarding: false }),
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
  return sections
    .map(({ name, entries }) => ({ name, entries: entries.filter(({ isHidden }) => !isHidden) }))
    .filter(({ entries }) => entries.length > 0);
}
