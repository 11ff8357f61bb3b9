import type { PartialMessage } from '@protobuf-ts/runtime';
import {
  VelmarUnitTrait_PairedBreakerState as PairedBreakerState,
  VelmarGroupTrait_AuthenticationStateType as SignIn,
  VelmarGroupTrait,
  VelmarUnitTrait,
} from '../../src/messages/io/wexo/traits/velmar/velmar';
import type { Circuit, Panel } from '../homes/build';
import { type Trait, trait } from './trait';

// Milliseconds from the start of a search. Each step outlasts the second between two reports.
const SEARCHING = 1500;
const DISCOVERED = 3500;
const CONNECTED = 6500;

type GroupStatus = PartialMessage<VelmarGroupTrait>['status'];

const signedIn = (result: SignIn): GroupStatus => ({
  oneofKind: 'authenticationState',
  authenticationState: { result },
});

const discovery = {
  inProgress: { oneofKind: 'inProgress', inProgress: {} },
  timeOut: { oneofKind: 'timeOut', timeOut: { timeoutMs: DISCOVERED } },
  unknownError: {
    oneofKind: 'unknownError',
    unknownError: { errorMessage: 'Bad gateway', httpStatusCode: 502 },
  },
} as const;

const discovering = (step: keyof typeof discovery): GroupStatus => ({
  oneofKind: 'autoDiscoveryState',
  autoDiscoveryState: { status: discovery[step] },
});

const ready = (velmarUnitTraitInstanceId: number[]): GroupStatus => ({
  oneofKind: 'readyState',
  readyState: { velmarUnitTraitInstanceId },
});

/** Searches that don't settle on a unit. */
const failures = {
  none: ready([]),
  several: ready([101, 102]),
  'unknown-error': discovering('unknownError'),
  'time-out': discovering('timeOut'),
  'token-refused': signedIn(SignIn.TOKEN_INVALID),
  silence: discovering('inProgress'),
};

/** What becomes of a unit that was found. */
const connections = {
  connected: { oneofKind: 'successfulConnection', successfulConnection: {} },
  'sign-in-lost': { oneofKind: 'deviceAuthenticationError', deviceAuthenticationError: {} },
  'no-response': { oneofKind: 'noResponse', noResponse: { timeoutMs: CONNECTED } },
} as const;

export type Connection = keyof typeof connections;
export type Outcome = Connection | keyof typeof failures;

export const isConnection = (name: string): name is Connection => name in connections;
export const isOutcome = (name: string): name is Outcome => isConnection(name) || name in failures;

interface Search {
  /** Infinity for a panel that is signed in and has not been asked to search. */
  start: number;
  outcome: Outcome;
  /** Whether an earlier search has found a unit, which now connects again from the start. */
  knowsUnit: boolean;
}

/** A panel's last search for its mini-splits. There is none before a sign-in to their maker's cloud. */
const searches = new WeakMap<Panel, Search>();
const nextOutcomes = new WeakMap<Panel, Outcome>();

export const setNextOutcome = (panel: Panel, outcome: Outcome): void =>
  void nextOutcomes.set(panel, outcome);

/** How the panel's last search for its mini-splits ends. */
export const outcomeOf = (panel: Panel): Outcome | undefined => searches.get(panel)?.outcome;

export function signInAndSearch(panel: Panel): void {
  const knowsUnit = velmarTraits(panel).length > 1;
  const outcome = nextOutcomes.get(panel) ?? 'connected';
  nextOutcomes.delete(panel);
  searches.set(panel, { start: panel.home.model.now, outcome, knowsUnit });
}

export function searchAgain(panel: Panel): boolean {
  if (searches.has(panel)) signInAndSearch(panel);
  return searches.has(panel);
}

export const holdToken = (panel: Panel): void =>
  void searches.set(panel, { start: Infinity, outcome: 'connected', knowsUnit: false });

const isMiniSplit = ({ appliances }: Circuit): boolean =>
  appliances.some(({ programEnrollmentData: data }) => data?.type === 'MINI_SPLIT_AC_HP');

/** Makes the panel's mini-splits look set up long ago, with this connection now. */
export function setConnection(panel: Panel, outcome: Connection): void {
  searches.set(panel, { start: -Infinity, outcome, knowsUnit: true });
  for (const appliance of panel.circuits.filter(isMiniSplit).flatMap((one) => one.appliances)) {
    if (appliance.programEnrollmentData) appliance.programEnrollmentData.brand = 'MITSUBISHI';
  }
}

export function velmarTraits(panel: Panel): Trait[] {
  const group = (status: GroupStatus) => trait(VelmarGroupTrait, 1, { status });
  const search = searches.get(panel);
  if (!search) return [group({ oneofKind: 'initialState', initialState: {} })];

  const { start, outcome, knowsUnit } = search;
  const elapsed = panel.home.model.now - start;
  const circuits = panel.circuits.filter(isMiniSplit);
  const units = (connection?: Connection) => circuits.map((one) => unitOf(one, connection));

  if (elapsed < DISCOVERED) {
    const status =
      elapsed < SEARCHING ? signedIn(SignIn.TOKEN_PERSISTED) : discovering('inProgress');
    return [...(knowsUnit ? units() : []), group(status)];
  }
  if (!isConnection(outcome)) {
    return [...(knowsUnit ? units('no-response') : []), group(failures[outcome])];
  }
  const found = ready(circuits.map(({ tabNumber }) => tabNumber));
  return [...units(elapsed < CONNECTED ? undefined : outcome), group(found)];
}

/** Without a `connection` the unit is still trying to connect. */
const unitOf = ({ tabNumber }: Circuit, connection?: Connection): Trait =>
  trait(VelmarUnitTrait, tabNumber, {
    isWexoControllable: connection === 'connected',
    udpBroadcastConnectionInfo: { serialNumber: `ms-${tabNumber}`, localIp: '192.168.1.40' },
    apiConnectionState: { status: connection ? connections[connection] : discovery.inProgress },
    pairedBreakerStatus: {
      breakerNumber: tabNumber,
      breakerState: connection ? PairedBreakerState.VERIFIED : PairedBreakerState.PAIRING_STARTED,
    },
  });
