import {
  ConnectivityTrait,
  ConnectivityTrait_DisconnectReason as DisconnectReason,
} from '../../src/messages/io/wexo/traits/connectivity/connectivity';
import {
  DeviceState,
  NMActiveConnectionStateReason as FailureReason,
  NMDeviceType,
} from '../../src/messages/io/wexo/traits/network/common/common';
import {
  type AccessPoint,
  AccessPoint_NM80211Mode as AccessPointMode,
  CellularTrait_CellularMetric as CellularMetric,
  CellularTrait,
  EthernetTrait,
  CellularTrait_NetworkCarrier as NetworkCarrier,
  AccessPoint_NM80211ApSecurityFlags as Security,
  WiFiTrait,
  WiFiTrait_WiFiCommandResponses as WifiAnswers,
  WiFiTrait_WiFiCommandRequests as WifiCommands,
  WiFiTrait_WifiMetric as WifiMetric,
} from '../../src/messages/io/wexo/traits/network/network';
import type { Home, Panel, WifiNetwork } from '../homes/build';
import { Refusal, sample, type Trait, trait } from './trait';

const SIGNAL: Record<WifiNetwork['signalStrength'], number> = {
  STRONG: 86,
  MODERATE: 58,
  WEAK: 22,
};
const SHORTEST_PASSWORD = 8;

/** The first panel is the home's gateway. */
const gatewayOf = ({ panels }: Home): Panel => panels[0] as Panel;

export const isOnline = (home: Home): boolean => gatewayOf(home).network !== null;

const interfaceOf = (name: string, type: NMDeviceType, isConnected: boolean) => ({
  interface: {
    name,
    type,
    status: { state: isConnected ? DeviceState.CONNECTED : DeviceState.DISCONNECTED },
  },
});

export const networkTraits = (home: Home): Trait[] => [
  trait(ConnectivityTrait, 1, {
    isConnected: isOnline(home),
    disconnectDetails: isOnline(home)
      ? undefined
      : { disconnectReason: DisconnectReason.POOR_CONNECTION },
  }),
  wifiOf(home),
  trait(EthernetTrait, 1, interfaceOf('eth0', NMDeviceType.NM_DEVICE_TYPE_ETHERNET, false)),
  trait(
    CellularTrait,
    1,
    {
      ...interfaceOf('wwan0', NMDeviceType.NM_DEVICE_TYPE_MODEM, isOnline(home)),
      networkCarrier: NetworkCarrier.VERIZON,
    },
    { samples: () => [sample(CellularMetric, { signalStrengthPct: 64 })] },
  ),
];

function accessPoint({ networkName, secured }: WifiNetwork, index: number): AccessPoint {
  return {
    ssid: networkName,
    bssid: `02:00:00:00:00:0${index}`,
    mode: AccessPointMode.NM80211_MODE_INFRA,
    frequencyMegahertz: networkName.endsWith('5G') ? 5180 : 2437,
    security: secured
      ? Security.NM80211_AP_SECURITY_FLAGS_KEY_MGMT_PSK
      : Security.NM80211_AP_SECURITY_FLAGS_NONE,
  };
}

export function wifiOf(home: Home): Trait {
  const { networks, network } = gatewayOf(home);
  const active = networks.findIndex(({ networkName }) => networkName === network);
  const joined = networks[active];
  return trait(
    WiFiTrait,
    1,
    {
      ...interfaceOf('wlan0', NMDeviceType.NM_DEVICE_TYPE_WIFI, Boolean(joined)),
      activeAp: joined && accessPoint(joined, active),
    },
    {
      run: (command) =>
        WifiAnswers.toBinary({
          response: runWifiCommand(gatewayOf(home), WifiCommands.fromBinary(command)),
        }),
      samples: () =>
        joined ? [sample(WifiMetric, { signalStrengthPct: SIGNAL[joined.signalStrength] })] : [],
    },
  );
}

function runWifiCommand(gateway: Panel, { request }: WifiCommands): WifiAnswers['response'] {
  switch (request.oneofKind) {
    case 'scanApRequest':
      return {
        oneofKind: 'scanApResponse',
        scanApResponse: {
          accessPoints: gateway.networks.map((network, index) => ({
            ap: accessPoint(network, index),
            signalStrengthPct: SIGNAL[network.signalStrength],
          })),
        },
      };
    case 'connectSsidRequest': {
      const { id, password = '' } = request.connectSsidRequest.configuration ?? {};
      const name = id?.oneofKind === 'ssid' ? id.ssid : undefined;
      const network = gateway.networks.find(({ networkName }) => networkName === name);
      if (!network) return failure(FailureReason.NM_ACTIVE_CONNECTION_STATE_REASON_CONNECT_TIMEOUT);
      if (network.secured && password.length < SHORTEST_PASSWORD) {
        return failure(FailureReason.NM_ACTIVE_CONNECTION_STATE_REASON_LOGIN_FAILED);
      }
      gateway.network = network.networkName;
      return { oneofKind: 'connectSuccessResponse', connectSuccessResponse: {} };
    }
    default:
      throw new Refusal('responseNotImplemented');
  }
}

const failure = (failureReason: FailureReason): WifiAnswers['response'] => ({
  oneofKind: 'connectFailureResponse',
  connectFailureResponse: { failureReason },
});
