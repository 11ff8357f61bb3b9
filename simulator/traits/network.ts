/*
 * Builds the connectivity, Wi-Fi, Ethernet and cellular traits of a home from the state of its
 * links. The values are those read when `networkTraits` is called, and the cellular sampler keeps
 * them too, so a later change of the links shows only in traits built afterwards.
 */
import {
  ConnectivityTrait,
  ConnectivityTrait_DisconnectReason as DisconnectReason,
} from '../../src/messages/io/wexo/traits/connectivity/connectivity';
import { DeviceState, NMDeviceType } from '../../src/messages/io/wexo/traits/network/common/common';
import {
  CellularTrait_CellularMetric as CellularMetric,
  CellularTrait,
  EthernetTrait,
  CellularTrait_NetworkCarrier as NetworkCarrier,
} from '../../src/messages/io/wexo/traits/network/network';
import type { Home } from '../homes/build';
import { interfaceOf, isOnline, type Links, linksOf, stateOf } from './links';
import { sample, type Trait, trait } from './trait';
import { wifiOf } from './wifi';

/**
 * Typed over every Ethernet state, so a new one fails to compile until it is mapped here.
 */
const CABLE: Record<Links['ethernet'], DeviceState> = {
  connected: DeviceState.CONNECTED,
  'no-internet': DeviceState.FAILED,
  unplugged: DeviceState.DISCONNECTED,
};

export function networkTraits(home: Home): Trait[] {
  const { ethernet, cellular } = linksOf(home);
  return [
    trait(ConnectivityTrait, 1, {
      isConnected: isOnline(home),
      disconnectDetails: isOnline(home)
        ? undefined
        : { disconnectReason: DisconnectReason.POOR_CONNECTION },
    }),
    wifiOf(home),
    trait(
      EthernetTrait,
      1,
      interfaceOf('eth0', NMDeviceType.NM_DEVICE_TYPE_ETHERNET, CABLE[ethernet]),
    ),
    trait(
      CellularTrait,
      1,
      {
        ...interfaceOf('wwan0', NMDeviceType.NM_DEVICE_TYPE_MODEM, stateOf(cellular !== null)),
        networkCarrier: NetworkCarrier.VERIZON,
      },
      {
        // Null means no cellular link and gives no sample, while a strength of 0 is still a
        // reading and gives one.
        samples: () =>
          cellular === null ? [] : [sample(CellularMetric, { signalStrengthPct: cellular })],
      },
    ),
  ];
}
