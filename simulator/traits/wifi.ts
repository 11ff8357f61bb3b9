/*
 * Simulates a home's Wi-Fi: its state, its signal samples, and the commands to scan for networks
 * and to join one. `wifiOf` takes a snapshot from the home's links, and its `run` decodes a
 * command, waits as a real radio would and encodes the answer. A successful join only writes to
 * the links, so the new network shows in a trait that is built afterwards.
 */
import {
  NMActiveConnectionStateReason as FailureReason,
  NMDeviceType,
} from '../../src/messages/io/wexo/traits/network/common/common';
import {
  type AccessPoint,
  AccessPoint_NM80211Mode as AccessPointMode,
  AccessPoint_NM80211ApSecurityFlags as Security,
  WiFiTrait,
  WiFiTrait_WiFiCommandResponses as WifiAnswers,
  WiFiTrait_WiFiCommandRequests as WifiCommands,
  WiFiTrait_WifiMetric as WifiMetric,
} from '../../src/messages/io/wexo/traits/network/network';
import type { Home } from '../homes/build';
import { wait } from '../wait';
import { interfaceOf, linksOf, setLinks, stateOf } from './links';
import { Refusal, sample, type Trait, trait } from './trait';

/** The password of every network that isn't open. */
export const WIFI_PASSWORD = 'Simulated-Wifi-1';

const SCAN_TIME = 300;
const JOIN_TIME = 800;

interface Network {
  name: string;
  megahertz: number;
  signal: number;
  isOpen?: boolean;
  /** Milliseconds, where joining takes longer than usual. */
  joinTime?: number;
  /** The panel receives the network's signal, but the network doesn't receive the panel's. */
  isTooFar?: boolean;
}

/** The networks that a panel of the third generation finds around it. */
export const NETWORKS: Network[] = [
  { name: 'Maple', megahertz: 2437, signal: 92 },
  { name: 'Maple-5G', megahertz: 5180, signal: 86 },
  { name: 'Guest', megahertz: 2437, signal: 58, isOpen: true },
  { name: 'Upstairs', megahertz: 2462, signal: 61 },
  { name: 'Garden shed', megahertz: 2412, signal: 38, joinTime: 12_000 },
  { name: 'Neighbours', megahertz: 2412, signal: 17, isTooFar: true },
];

/**
 * The network's position in `NETWORKS` is the last digit of its bssid, so 'Garden shed' ends in
 * 04. The lookup is by identity, so pass an entry of that list; a single digit suffices for ten
 * networks.
 */
const accessPoint = (network: Network): AccessPoint => ({
  ssid: network.name,
  bssid: `02:00:00:00:00:0${NETWORKS.indexOf(network)}`,
  mode: AccessPointMode.NM80211_MODE_INFRA,
  frequencyMegahertz: network.megahertz,
  security: network.isOpen
    ? Security.NM80211_AP_SECURITY_FLAGS_NONE
    : Security.NM80211_AP_SECURITY_FLAGS_KEY_MGMT_PSK,
});

/**
 * A `wifiSignal` in the links overrides the strength of the joined network only. With 'Maple'
 * joined and a `wifiSignal` of 40, 'Maple' reads 40 instead of 92, while 'Guest' stays at 58.
 */
function signalOf(home: Home, { name, signal }: Network): number {
  const { wifi, wifiSignal = signal } = linksOf(home);
  return name === wifi ? wifiSignal : signal;
}

export function wifiOf(home: Home): Trait {
  // Undefined when the links name no network of the list. The state then has no active access
  // point, and no signal is sampled.
  const joined = NETWORKS.find(({ name }) => name === linksOf(home).wifi);
  return trait(
    WiFiTrait,
    1,
    {
      ...interfaceOf('wlan0', NMDeviceType.NM_DEVICE_TYPE_WIFI, stateOf(Boolean(joined))),
      activeAp: joined && accessPoint(joined),
    },
    {
      run: async (command) =>
        WifiAnswers.toBinary({
          response: await runWifiCommand(home, WifiCommands.fromBinary(command)),
        }),
      // Phones scan at every new revision, so a scan must not make one.
      keepsRevision: true,
      // The network is the one joined when the trait was built, but its strength is read anew at
      // each call.
      samples: () =>
        joined ? [sample(WifiMetric, { signalStrengthPct: signalOf(home, joined) })] : [],
    },
  );
}

type Answer = WifiAnswers['response'];

async function runWifiCommand(home: Home, { request }: WifiCommands): Promise<Answer> {
  switch (request.oneofKind) {
    case 'scanApRequest': {
      await wait(SCAN_TIME);
      const accessPoints = NETWORKS.map((network) => ({
        ap: accessPoint(network),
        signalStrengthPct: signalOf(home, network),
      }));
      return { oneofKind: 'scanApResponse', scanApResponse: { accessPoints } };
    }
    case 'connectSsidRequest': {
      // A request without a configuration, or with another kind of id, leaves the ssid undefined.
      // `join` then finds no network and answers with a timeout.
      const { id, password } = request.connectSsidRequest.configuration ?? {};
      return join(home, id?.oneofKind === 'ssid' ? id.ssid : undefined, password);
    }
    default:
      // Because `run` is async, this reaches the caller as a rejected promise. A failed join, by
      // contrast, is a normal answer.
      throw new Refusal('responseNotImplemented');
  }
}

async function join(home: Home, ssid?: string, password?: string): Promise<Answer> {
  const network = NETWORKS.find(({ name }) => name === ssid);
  // The wait comes before every outcome, so failures take time too: 12 seconds for 'Garden shed',
  // 800 milliseconds for an unknown name.
  await wait(network?.joinTime ?? JOIN_TIME);
  // Checked before the password, so 'Neighbours' times out even with a wrong one. Both failures
  // return before the links are written, and the home keeps its earlier network.
  if (!network || network.isTooFar) {
    return failure(FailureReason.NM_ACTIVE_CONNECTION_STATE_REASON_CONNECT_TIMEOUT);
  }
  if (!network.isOpen && password !== WIFI_PASSWORD) {
    return failure(FailureReason.NM_ACTIVE_CONNECTION_STATE_REASON_LOGIN_FAILED);
  }
  // `signalOf` falls back to the network's own strength when `wifiSignal` is undefined, so an
  // override meant for the earlier network must not carry over.
  setLinks(home, { wifi: network.name, wifiSignal: undefined });
  return { oneofKind: 'connectSuccessResponse', connectSuccessResponse: {} };
}

const failure = (failureReason: FailureReason): Answer => ({
  oneofKind: 'connectFailureResponse',
  connectFailureResponse: { failureReason },
});
