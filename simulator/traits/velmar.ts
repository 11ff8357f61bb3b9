import type { PartialMessage } from '@protobuf-ts/runtime';
import {
  VelmarUnitTrait_PairedBreakerState as PairedBreakerState,
  VelmarGroupTrait_AuthenticationStateType as SignIn,
  VelmarGroupTrait,
  VelmarUnitTrait,
} from '../../src/messages/io/wexo/traits/velmar/velmar';
import type { Circuit, Panel } from '../homes/build';
import { type Trait, trait } from './trait';

const SIGNED_IN = 1000;
const DISCOVERED = 4000;
const CONNECTED = 6000;

/** When a panel last began to look for its mini-splits; only after a sign-in to their maker's cloud. */
const searches = new WeakMap<Panel, number>();

export function signInAndSearch(panel: Panel): void {
  searches.set(panel, panel.home.model.now);
}

export function searchAgain(panel: Panel): boolean {
  if (!searches.has(panel)) return false;
  searches.set(panel, panel.home.model.now - SIGNED_IN);
  return true;
}

const isMiniSplit = ({ appliances }: Circuit): boolean =>
  appliances.some(({ programEnrollmentData: data }) => data?.type === 'MINI_SPLIT_AC_HP');

export function velmarTraits(panel: Panel): Trait[] {
  const started = searches.get(panel);
  const elapsed = started === undefined ? -1 : panel.home.model.now - started;
  const units = panel.circuits.filter(isMiniSplit);
  const group = trait(VelmarGroupTrait, 1, { status: groupStatus(elapsed, units) });
  if (elapsed < DISCOVERED) return [group];
  return [group, ...units.map((unit) => unitOf(unit, elapsed >= CONNECTED))];
}

function groupStatus(
  elapsed: number,
  units: Circuit[],
): PartialMessage<VelmarGroupTrait>['status'] {
  if (elapsed < 0) return { oneofKind: 'initialState', initialState: {} };
  if (elapsed < SIGNED_IN) {
    const result = SignIn.TOKEN_PERSISTED;
    return { oneofKind: 'authenticationState', authenticationState: { result } };
  }
  if (elapsed < DISCOVERED) {
    const status = { oneofKind: 'inProgress', inProgress: {} } as const;
    return { oneofKind: 'autoDiscoveryState', autoDiscoveryState: { status } };
  }
  const velmarUnitTraitInstanceId = units.map(({ tabNumber }) => tabNumber);
  return { oneofKind: 'readyState', readyState: { velmarUnitTraitInstanceId } };
}

const unitOf = ({ tabNumber }: Circuit, isConnected: boolean): Trait =>
  trait(VelmarUnitTrait, tabNumber, {
    isWexoControllable: isConnected,
    udpBroadcastConnectionInfo: { serialNumber: `ms-${tabNumber}`, localIp: '192.168.1.40' },
    apiConnectionState: {
      status: isConnected
        ? { oneofKind: 'successfulConnection', successfulConnection: {} }
        : { oneofKind: 'inProgress', inProgress: {} },
    },
    pairedBreakerStatus: {
      breakerNumber: tabNumber,
      breakerState: isConnected ? PairedBreakerState.VERIFIED : PairedBreakerState.PAIRING_STARTED,
    },
  });
