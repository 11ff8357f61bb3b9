import {
  DeviceState,
  type NMDeviceType,
} from '../../src/messages/io/wexo/traits/network/common/common';
import type { Home, Panel } from '../homes/build';

/** The ways by which a home reaches the internet. Signals are in percent. */
export interface Links {
  /** The network's name, or null for none. */
  wifi: string | null;
  /** The Wi-Fi signal, where it isn't the network's usual one. */
  wifiSignal?: number;
  ethernet: 'connected' | 'no-internet' | 'unplugged';
  /** The signal, or null for no reception. */
  cellular: number | null;
}

export const USUAL_CELLULAR_SIGNAL = 64;

/** What the panel's own record has no fields for, such as signals and a cable without internet. */
const details = new WeakMap<Home, Omit<Links, 'wifi'>>();

/** The first panel is the home's gateway. */
const gatewayOf = ({ panels }: Home): Panel => panels[0] as Panel;

export function linksOf(home: Home): Links {
  const { network, hasEthernet } = gatewayOf(home);
  return {
    wifi: network,
    ethernet: hasEthernet ? 'connected' : 'unplugged',
    cellular: home.definition.offline ? null : USUAL_CELLULAR_SIGNAL,
    ...details.get(home),
  };
}

export function setLinks(home: Home, changes: Partial<Links>): void {
  const { wifi, ...rest } = { ...linksOf(home), ...changes };
  Object.assign(gatewayOf(home), { network: wifi, hasEthernet: rest.ethernet === 'connected' });
  details.set(home, rest);
}

export function isOnline(home: Home): boolean {
  const { wifi, ethernet, cellular } = linksOf(home);
  return wifi !== null || ethernet === 'connected' || cellular !== null;
}

export const stateOf = (isConnected: boolean): DeviceState =>
  isConnected ? DeviceState.CONNECTED : DeviceState.DISCONNECTED;

export const interfaceOf = (name: string, type: NMDeviceType, state: DeviceState) => ({
  interface: { name, type, status: { state } },
});
