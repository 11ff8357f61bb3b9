/*
 * Turns the site's ethernet, Wi-Fi and cellular traits into card props. Each hook starts from a
 * card with a general name and the device state, then adds a tag and an icon that fit that state.
 * For a connected Wi-Fi or cellular link these follow the signal grade, which the caller passes in
 * separately. The state and the grade stay in the result for the warning on leaving.
 */
import { SignalStrength } from '@/gen3/state/signalStrength';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import type {
  CellularTrait,
  EthernetTrait,
  WiFiTrait,
} from '@/messages/io/wexo/traits/network/network';
import { NavigationService } from '@/shell/services/navigation';
import { useTranslation } from '@/texts/gen3';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';
import type { ConnectivityCardProps } from './ConnectivityCard';
import { TAGS } from './tags';

const { POOR, FAIR, GOOD, EXCELLENT } = SignalStrength;

/**
 * Needs an entry for each grade, as the lookup has no fallback for a grade that is missing here.
 */
const WIFI_ICONS = {
  [POOR]: 'wifiOneBarDark',
  [FAIR]: 'wifiTwoBarsDark',
  [GOOD]: 'wifiThreeBarsDark',
  [EXCELLENT]: 'wifiFull',
} as const;

const CELLULAR_ICONS = {
  [POOR]: 'cellConnectionOneBarDark',
  [FAIR]: 'cellConnectionTwoBarsDark',
  [GOOD]: 'cellConnectionThreeBarsDark',
  [EXCELLENT]: 'cellConnectionFullDark',
} as const;

/**
 * Needs nothing from a render, so both Wi-Fi buttons can share this one function.
 */
const selectNetwork = () => NavigationService.navigate('SelectWifiNetwork');

export function useEthernetCardProps(
  ethernet: TraitInstance<EthernetTrait> | undefined,
): ConnectivityCardProps {
  const { t } = useTranslation();
  const deviceState = ethernet?.state.interface?.status?.state;
  const card = {
    connectionName: t('settings:connectivityList.connectionType.ethernet'),
    deviceState,
  };
  switch (deviceState) {
    case DeviceState.CONNECTED:
      return { ...card, tag: TAGS.connected, connectionStatusIcon: 'wiredConnection' };
    // A failed cable keeps the plain wired icon, so the card isn't greyed out and only the red tag
    // tells the trouble.
    case DeviceState.FAILED:
      return { ...card, tag: TAGS.noInternet, connectionStatusIcon: 'wiredConnection' };
    // Also covers a trait that is absent or hasn't reported a state.
    default:
      return { ...card, tag: TAGS.notConnected, connectionStatusIcon: 'wiredConnectionOff' };
  }
}

export function useWiFiCardProps(
  wifi: TraitInstance<WiFiTrait> | undefined,
  signalStrength: SignalStrength | undefined,
): ConnectivityCardProps {
  const { t } = useTranslation();
  const deviceState = wifi?.state.interface?.status?.state;
  const card = {
    connectionName: t('settings:connectivityList.connectionType.wifi'),
    deviceState,
    signalStrength,
  };
  // Unlike ethernet, a failed Wi-Fi is shown as not connected. The last grade stays in the card,
  // so whoever reads `signalStrength` must check `deviceState` first.
  if (deviceState !== DeviceState.CONNECTED) {
    return {
      ...card,
      tag: TAGS.notConnected,
      connectionStatusIcon: 'wifiOff',
      buttonProps: { label: t('common:setup'), variant: 'primary', onPress: selectNetwork },
    };
  }
  // The network's own name replaces the general one as soon as there is one. Without a grade the
  // tag stays `undefined`, which the card draws as a skeleton, while the icon falls back to one
  // bar.
  return {
    ...card,
    connectionName: wifi?.state.activeAp?.ssid || card.connectionName,
    tag: signalStrength && TAGS[signalStrength],
    connectionStatusIcon: WIFI_ICONS[signalStrength ?? POOR],
    buttonProps: { label: t('common:change'), variant: 'secondary', onPress: selectNetwork },
  };
}

export function useCellularCardProps(
  cellular: TraitInstance<CellularTrait> | undefined,
  signalStrength: SignalStrength | undefined,
): ConnectivityCardProps {
  const { t } = useTranslation();
  const deviceState = cellular?.state.interface?.status?.state;
  const card = {
    connectionName: t('settings:connectivityList.connectionType.cellular'),
    deviceState,
    signalStrength,
  };
  // Cellular has no button in either state, as there is no network to choose.
  if (deviceState !== DeviceState.CONNECTED) {
    return { ...card, tag: TAGS.notConnected, connectionStatusIcon: 'cellConnectionOff' };
  }
  // The same fallbacks as for Wi-Fi: a skeleton for the tag and one bar for the icon until a grade
  // is known.
  return {
    ...card,
    tag: signalStrength && TAGS[signalStrength],
    connectionStatusIcon: CELLULAR_ICONS[signalStrength ?? POOR],
  };
}
