/*
 * Picks the warning for leaving the connectivity list from the states of the three links, or
 * `undefined` if none is due.
 */
import { ConnectionWarningType } from '@/gen3/sheets/connection/connectionWarningType';
import { SignalStrength } from '@/gen3/state/signalStrength';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import type { ConnectivityCardProps } from './ConnectivityCard';

type Link = Pick<ConnectivityCardProps, 'deviceState' | 'signalStrength'>;

/**
 * A missing state counts as not connected, and so does `FAILED`, which lets a cable without
 * internet pass the decision on to Wi-Fi.
 */
const isConnected = ({ deviceState }: Link) => deviceState === DeviceState.CONNECTED;

/** Only the best link that works counts: a cable, then Wi-Fi, then cellular. */
export function getConnectionWarningType(
  cellular: Link,
  ethernet: Link,
  wifi: Link,
): ConnectionWarningType | undefined {
  if (isConnected(ethernet)) return undefined;
  if (isConnected(wifi)) {
    // An unknown signal isn't poor, so it gives no warning.
    return wifi.signalStrength === SignalStrength.POOR ? ConnectionWarningType.WIFI : undefined;
  }
  return isConnected(cellular) ? ConnectionWarningType.CELLULAR : undefined;
}
