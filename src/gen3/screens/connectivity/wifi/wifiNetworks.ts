/*
 * Turns what a scan heard into rows for the list, and holds the two tests on access points that
 * the screen and the join command share with it.
 */
import { getSignalStrength, SignalStrength } from '@/gen3/state/signalStrength';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import {
  type AccessPoint,
  type AccessPointCandidate,
  AccessPoint_NM80211ApSecurityFlags as Security,
  type WiFiTrait,
} from '@/messages/io/wexo/traits/network/network';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';
import type { IconName, WifiNetwork } from '@/ui-kit';

const FREQUENCY_THRESHOLD_MHZ = 2500;

const STRENGTH_ICONS = {
  [SignalStrength.POOR]: 'wifiOneBar',
  [SignalStrength.FAIR]: 'wifiTwoBars',
  [SignalStrength.GOOD]: 'wifiThreeBars',
  [SignalStrength.EXCELLENT]: 'wifiFull',
} as const;

export const is5GHz = ({ frequencyMegahertz }: AccessPoint): boolean =>
  frequencyMegahertz > FREQUENCY_THRESHOLD_MHZ;

const mapSignalStrengthToIcon = (percent: number): IconName =>
  STRENGTH_ICONS[getSignalStrength(percent)];

/**
 * The name alone is not enough, since `activeAp` can already name a network that the panel is
 * still joining. Only names are compared, so two access points called Maple both count as the one
 * in use.
 */
export const isOnNetwork = ({ activeAp, interface: link }: WiFiTrait, { ssid }: AccessPoint) =>
  link?.status?.state === DeviceState.CONNECTED && activeAp?.ssid === ssid;

/** The networks that have a password, in the order in which the panel reported them. */
export function getFilteredWifiNetworks(
  candidates: readonly AccessPointCandidate[],
  choose: (accessPoint: AccessPoint) => void,
  wifi: TraitInstance<WiFiTrait> | undefined,
): WifiNetwork[] {
  if (!wifi) return [];
  // A candidate without an access point passes the filter, as its security is undefined. It gets
  // an empty name, is never marked as connected and does nothing when pressed.
  return candidates
    .filter(({ ap }) => ap?.security !== Security.NM80211_AP_SECURITY_FLAGS_NONE)
    .map(({ ap, signalStrengthPct }) => ({
      name: ap?.ssid ?? '',
      strength: mapSignalStrengthToIcon(signalStrengthPct),
      isConnected: ap !== undefined && isOnNetwork(wifi.state, ap),
      onPress: () => ap && choose(ap),
    }));
}
