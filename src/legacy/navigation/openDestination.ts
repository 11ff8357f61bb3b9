/*
 * Turns a destination key and its parameters into navigation for the home held in the store. The
 * worker gathers the facts with one `select`, and `navigateToDestination` splits the key, checks
 * the parameters and picks a handler from a table. The handler opens a screen, logs a refusal, or
 * does both when it can show a fallback for a parameter that doesn't fit. Handlers work from the
 * request, except that the consumption one also uses the store and the Powerwall one reads a
 * feature flag. The stored destination is cleared at the end whether or not a screen opened.
 */
import { put, select } from 'typed-redux-saga';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { type ApiRequestAction, watchLatest } from '@/legacy/api/worker';
import { logDeeplinkError, unhandledDeeplinkErrorReasons } from '@/shell/deepLinkErrors';
import {
  buildDestinationDeeplink,
  getScreenAndComponentKey,
  ScreenKeys,
} from '@/shell/deepLinkFormats';
import type { Saga } from '@/shell/graphql/request';
import { ModalHandler } from '@/shell/modals';
import type { AppScreenParams, OpenableRoute, ParamsArgument, ParamsOf } from '@/shell/routeParams';
import type { RouteOfTab, TabRoute } from '@/shell/routePlaces';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { closeSheet } from '@/shell/sheets';
import { type RootState, store } from '@/store';
import { cleanDestinationData, type Destination, setPeriodCircuits } from '@/store/app';
import { TimePeriods } from '@/store/enums';
import {
  availableWexoDrivesSelector,
  buildingHasSolarStorageSelector,
  buildingIdSelector,
  hasPowerwall3Selector,
  hasPowerwallStorageSelector,
  isBuildingEligibleForApplianceMonitoringProgramSelector,
  mostUpstreamPanelIdSelector,
  panelIdThatOwnsSpaceSelector,
} from '@/store/selectors';
import type { WexoDriveData } from '@/store/wexoDrive';
import { checkLinkedParams, type LinkedParams } from './linkedParams';
import { otherActionsTypes } from './otherActions';
import { PanelSelectorEvents, panelSelectorEvent } from './panelSelectorEvent';
import { evaluateValidActiveTabNavParam } from './statisticsNavigation';

/** What decides whether and how a destination opens. All of it belongs to the home that is shown. */
export interface DestinationFacts {
  /**
   * Only reports of refusals use this; no handler chooses a screen by it.
   */
  buildingId: string;
  isBuildingEligibleForApplianceMonitoringProgram: boolean;
  /**
   * The keys of the store's `spaces`. A linked circuit opens only if its id is among them.
   */
  availableSpaceIds: string[];
  /**
   * The order matters, because a position in this list becomes the drive screen's
   * `initialAvatarIndex`.
   */
  wexoDrives: Pick<WexoDriveData, 'hardwareId' | 'spaceId'>[];
  hasSolar?: boolean;
  /**
   * Undefined counts as no storage when backup priorities are asked for.
   */
  hasStorage?: boolean;
  hasPowerwallStorage: boolean;
  hasPowerwall3: boolean;
  /**
   * The link's own `panelId` if it has one, otherwise the most upstream panel. It serves a circuit
   * whose own panel isn't found.
   */
  panelId: string;
}

/**
 * What a handler receives. `params` has already been through `checkLinkedParams`, while
 * `destinationKey` keeps its full form so that a report can rebuild the link.
 */
interface Request {
  destinationKey: string;
  componentKey?: string;
  facts: DestinationFacts;
  params: LinkedParams;
}

/** Closes what would hide the screen that a link leads to, such as a menu. */
export function uncoverScreens(): void {
  ModalHandler.close();
  closeSheet();
  // The panel selector is reached by an event, and emitting does nothing when no listener is
  // attached.
  panelSelectorEvent.emit(PanelSelectorEvents.CLOSE_MODAL);
}

/**
 * Uncovers first and navigates second, so a handler that refuses before it gets here leaves open
 * menus and modals alone. The rest tuple lets a route be opened by name alone, as
 * `BACKUP_COMMUNICATION_LOST` is.
 */
function openScreen<Name extends OpenableRoute>(
  route: Name,
  ...[params]: ParamsArgument<Name>
): void {
  uncoverScreens();
  NavigationService.navigate<OpenableRoute>(route, params as never);
}

/** Opens a screen in one tab, with the tab's own screen beneath it. */
const openIn = <Tab extends TabRoute, Screen extends RouteOfTab<Tab>>(
  stack: Tab,
  screen: Screen,
  params: AppScreenParams[Screen],
): void => openScreen<TabRoute>(stack, { screen, initial: false, params } as ParamsOf<TabRoute>);

/**
 * Only reports; what the user sees is up to the caller. `wrongParam` is the name of the parameter,
 * not its value.
 */
const refuse = ({ destinationKey, facts, params }: Request, wrongParam: string): void =>
  logDeeplinkError(buildDestinationDeeplink(destinationKey), facts.buildingId, params, wrongParam);

/**
 * Reports a refusal that comes from the home or the key rather than from one parameter. The
 * explanation is added to the logged parameters as `reason`, replacing a `reason` from the link,
 * and that name is given as the wrong one.
 */
const refuseFor = (request: Request, reason: keyof typeof unhandledDeeplinkErrorReasons): void =>
  refuse(
    {
      ...request,
      params: { ...request.params, reason: unhandledDeeplinkErrorReasons[reason] },
    },
    'reason',
  );

/**
 * Ignores the link's parameters: anybody can make such a link, and a code counts only with the
 * `state` of its linking.
 */
const takeUserToAlexaScreen = (): void => openIn(Routes.SETTINGS_STACK, Routes.ALEXA, undefined);

function takeUserToBackupPriorities(request: Request) {
  if (!request.facts.hasStorage) return refuseFor(request, 'noStorage');
  openIn(Routes.FLOW_STACK, Routes.BACKUP_PRIORITIES, request.params);
}

const takeUserToNotificationSettings = ({ params }: Request): void =>
  openIn(Routes.SETTINGS_STACK, Routes.NOTIFICATIONS, params);

/**
 * Wraps a circuit handler so that it runs only with a circuit of this home. With the ids `a` and
 * `b` available, a link to `b` reaches `open`, while a link to `c`, or one without an id, shows
 * the circuit list and is reported.
 */
const takeUserToCircuit =
  (open: (request: Request, spaceId: string) => void) => (request: Request) => {
    const { facts, params } = request;
    const spaceId = facts.availableSpaceIds.find((id) => id === params.spaceId);
    if (spaceId) return open(request, spaceId);
    openScreen(Routes.CIRCUITS_STACK, { screen: Routes.CIRCUITS });
    refuse(request, 'spaceId');
  };

/**
 * `spaceId` follows the spread, so the checked id is the one that counts. `componentKey` is the
 * second part of the destination key.
 */
const takeUserToCircuitDetails = ({ componentKey, params }: Request, spaceId: string): void =>
  openIn(Routes.CIRCUITS_STACK, Routes.CIRCUIT_DASHBOARD, { ...params, spaceId, componentKey });

/**
 * Opens two screens, the circuit's dashboard and then the deeper view pushed on top, so going back
 * leads to the dashboard. `period` is taken out of the parameters because it travels through the
 * store instead.
 */
function takeUserToCircuitConsumption(
  { facts, params: { period, ...params } }: Request,
  spaceId: string,
) {
  // This check is what justifies the cast below. A missing or unknown period becomes `TODAY`, and
  // it is stored before the screens open so that they find it there.
  const isKnown = Object.values(TimePeriods).some((known) => known === period);
  store.dispatch(setPeriodCircuits(isKnown ? (period as TimePeriods) : TimePeriods.TODAY));
  openIn(Routes.CIRCUITS_STACK, Routes.CIRCUIT_DASHBOARD, { ...params, spaceId });
  // Has to come after `openIn`, or the dashboard wouldn't lie beneath. The spread still carries
  // `spaceId`, which equals the checked one.
  NavigationService.push(Routes.DIVE_DEEPER, {
    ...params,
    diveDeeperVariant: 'home',
    from: Routes.CIRCUIT_DASHBOARD,
    // Only the circuit's own panel knows its history.
    panelId: panelIdThatOwnsSpaceSelector(spaceId)(store.getState()) || facts.panelId,
  });
}

/**
 * With `assistantParams` the link's parameters go through unchanged. Without them they are all
 * dropped, and the screen is only told to launch the chat.
 */
const takeUserToFlowScreen = ({ params }: Request): void =>
  openScreen(Routes.FLOW_STACK, {
    screen: Routes.FLOW,
    params: params.assistantParams ? params : { launchWexoChat: true },
  });

function takeUserToWexoDrive(request: Request) {
  const { wexoDrives } = request.facts;
  const { hardwareId } = request.params;
  // Must come first: the fallback to position 0 below needs at least one drive.
  if (!wexoDrives.length) return refuseFor(request, 'noDrive');
  // An unknown or missing id gives -1, which the next line raises to 0, the first drive. With
  // drives `x` and `y`, a link to `y` opens position 1 and a link to `z` opens position 0.
  const index = wexoDrives.findIndex((drive) => drive.hardwareId === hardwareId);
  const initialAvatarIndex = Math.max(index, 0);
  const drive = wexoDrives[initialAvatarIndex];
  openIn(Routes.FLOW_STACK, Routes.DRIVE, {
    initialAvatarIndex,
    hardwareId: drive?.hardwareId,
    spaceId: drive?.spaceId,
  });
  // A link that names no drive is content with the first one, so only an id that wasn't found is
  // reported.
  if (hardwareId && index < 0) refuse(request, 'hardwareId');
}

function takeUserToStats(request: Request) {
  const { hasSolar, hasStorage, wexoDrives } = request.facts;
  const { category } = request.params;
  const hasDrive = wexoDrives.length > 0;
  // The tab comes from what the home has, not from the link alone, so the screen opens even if the
  // wanted category doesn't fit. A replaced category is reported afterwards.
  const active = evaluateValidActiveTabNavParam(category, { hasDrive, hasSolar, hasStorage });
  openScreen(Routes.STATS_STACK, { screen: Routes.QUANTIFIED_HOME, params: { active } });
  if (active !== category) refuse(request, 'category');
}

const takeUserToSupport = ({ params }: Request): void =>
  openScreen(Routes.SUPPORT_FEEDBACK, { initial: false, params });

function takeUserToQualifiedAppliancesList(request: Request) {
  // The link's parameters are emptied for the report, which leaves only the reason in it.
  if (!request.facts.isBuildingEligibleForApplianceMonitoringProgram) {
    return refuseFor({ ...request, params: {} }, 'notEligibleForApplianceMonitoringProgram');
  }
  openScreen(Routes.APPLIANCE_MONITORING_STACK, { screen: Routes.QUALIFIED_APPLIANCE_LIST });
}

const takeUserToKindraEventInfo = ({ params }: Request): void =>
  openScreen(Routes.KINDRA_EVENT_INFO, params);

const navigateToPanelConnections = ({ params }: Request): void =>
  openIn(Routes.SETTINGS_STACK, Routes.PANEL_CONNECTIONS, params);

function takeUserToPowerwall(request: Request) {
  const { hasPowerwall3, hasPowerwallStorage } = request.facts;
  // There are three outcomes. A home without Powerwall storage gets a refusal, one with the flag
  // on and no Powerwall 3 gets the Powerwall screen, and the rest go to support without the link's
  // parameters.
  if (!hasPowerwallStorage) return refuseFor(request, 'noPowewall');
  const hasScreen = LaunchDarklyService.getFlagValue(LDFlags.POWERWALL_PASSWORD_ENABLED);
  if (hasScreen && !hasPowerwall3) openIn(Routes.SETTINGS_STACK, Routes.POWERWALL, request.params);
  else takeUserToSupport({ ...request, params: {} });
}

/**
 * Partial, because a screen key may have no handler. `navigateToDestination` refuses such a key
 * just as it refuses an unknown one.
 */
const destinations: Partial<Record<ScreenKeys, (request: Request) => void>> = {
  ALEXA: takeUserToAlexaScreen,
  BACKUP_PRIORITIES: takeUserToBackupPriorities,
  BACKUP_COMMUNICATION_LOST: () => openScreen(Routes.BACKUP_COMMUNICATION_LOST),
  NOTIFICATIONS: takeUserToNotificationSettings,
  CIRCUIT_ITEM: takeUserToCircuit(takeUserToCircuitDetails),
  CIRCUIT_CONSUMPTION: takeUserToCircuit(takeUserToCircuitConsumption),
  WEXO_CHAT: takeUserToFlowScreen,
  WEXO_DRIVE: takeUserToWexoDrive,
  STATS: takeUserToStats,
  SUPPORT: takeUserToSupport,
  QUALIFIED_APPLIANCES_LIST: takeUserToQualifiedAppliancesList,
  KINDRA_EVENT_INFO: takeUserToKindraEventInfo,
  PANEL_CONNECTIONS: navigateToPanelConnections,
  POWERWALL: takeUserToPowerwall,
};

/**
 * The destinations whose handlers consult the facts about circuits, storage, drives or
 * eligibility. A new handler that does so belongs here too, since with facts read too early it
 * would refuse a valid link. `undefined` is in the type so that a key without a screen can be
 * looked up; it is never found.
 */
const ofHome: readonly (ScreenKeys | undefined)[] = [
  ScreenKeys.BACKUP_PRIORITIES,
  ScreenKeys.CIRCUIT_ITEM,
  ScreenKeys.CIRCUIT_CONSUMPTION,
  ScreenKeys.POWERWALL,
  ScreenKeys.QUALIFIED_APPLIANCES_LIST,
  ScreenKeys.STATS,
  ScreenKeys.WEXO_DRIVE,
];

/** Whether a destination can open only after the home's circuits and devices have loaded. */
export const dependsOnHome = (destinationKey: string): boolean =>
  ofHome.includes(getScreenAndComponentKey(destinationKey)[0]);

/** Opens a destination, or reports why it can't be opened in this home. */
export function navigateToDestination(
  destinationKey: string,
  facts: DestinationFacts,
  navigationParams: Record<string, unknown> = {},
) {
  const [screenKey, componentKey] = getScreenAndComponentKey(destinationKey);
  const request = {
    destinationKey,
    componentKey,
    facts,
    params: checkLinkedParams(navigationParams),
  };
  // Undefined both for a key without a screen and for a screen without a handler.
  const open = screenKey && destinations[screenKey];
  if (open) open(request);
  else refuseFor(request, 'invalidDestinationKey');
}

/**
 * Takes the panel first and returns a selector, as `select` needs. All facts come from the same
 * state, so they agree with one another. A link's panel id is made a string, so 42 becomes `'42'`,
 * and a falsy one gives way to the most upstream panel.
 */
const gatherFacts =
  (panelId: unknown) =>
  (state: RootState): DestinationFacts => ({
    buildingId: buildingIdSelector(state),
    isBuildingEligibleForApplianceMonitoringProgram:
      isBuildingEligibleForApplianceMonitoringProgramSelector(state),
    availableSpaceIds: Object.keys(state.spaces),
    wexoDrives: availableWexoDrivesSelector(state) ?? [],
    ...buildingHasSolarStorageSelector(state),
    hasPowerwallStorage: hasPowerwallStorageSelector(state),
    hasPowerwall3: hasPowerwall3Selector(state),
    panelId: panelId ? String(panelId) : mostUpstreamPanelIdSelector(state),
  });

export function* takeUserToDestinationWorker({ payload }: ApiRequestAction<Destination>): Saga {
  const { destinationKey = '', navigationParams = {} } = payload;
  try {
    const facts = yield* select(gatherFacts(navigationParams.panelId));
    navigateToDestination(destinationKey, facts, navigationParams);
  } finally {
    // Runs after success, refusal, an exception or cancellation, so a handled destination doesn't
    // linger in the store. An exception still goes on to the caller, as nothing catches it here.
    yield* put(cleanDestinationData());
  }
}

export const takeUserToDestinationWatcher = watchLatest(
  otherActionsTypes.takeUserToDestination,
  takeUserToDestinationWorker,
);
