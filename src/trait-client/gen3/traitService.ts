import type { TraitInstanceStateRevision } from '@/messages/io/wexo/services/common/common';
import type {
  RevisionResponse,
  TraitEventsList,
  TraitInfo,
  TraitMessage,
  TraitNotify,
  TraitStateRevision,
} from '@/messages/io/wexo/traits/common/common';
import {
  DeviceDescriptionTrait,
  DeviceDescriptionTrait_TraitInstanceRemovedEvent,
} from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import { onSignOut, untilSignOut } from '@/shell/signOut';
import { getTraitMetadataKeyFromTraitMetadata, TraitMetadataKey } from '../shared/keys';
import {
  addressTrait,
  type CompleteTraitInfo,
  createRevisionError,
  createRevisionRequest,
  isComplete,
  isOk,
} from '../shared/traitMessages';
import type { TokenSource } from '../shared/transport';
import { AblyService } from './ablyService';
import { areStatesConfirmed, confirmStates, doubtStates } from './currentStates';
import { dataStore } from './dataStore';
import { GrpcFrontendService } from './frontendService';
import { type BreadcrumbLogger, type ErrorLogger, LoggingService } from './loggingService';
import { untilNextQuestion } from './nextQuestion';
import {
  acceptRevision,
  forgetInstance,
  forgetResources,
  getTrackedResourceIds,
  isInstanceTracked,
  isResourceTracked,
  type TraitAddress,
} from './trackedTraits';
import {
  addTraitEventSubscription,
  publishEvents,
  removeTraitEventSubscription,
} from './traitEvents';
import { dropMetrics, receiveMetrics } from './traitMetrics';
import {
  handleCommandResponse,
  handleSetResponse,
  sendTraitCommandRequest,
  sendTraitSetRequest,
} from './traitRequests';
import {
  addTraitMetric,
  addTraitWithCallbacks,
  findTrait,
  getRegisteredTraitMetadata,
  type MetricRegistration,
  type TraitRegistration,
} from './traitTypes';

export interface TraitServiceConfig {
  enableDevLogging: boolean;
  errorLogger: ErrorLogger;
  breadcrumbLogger: BreadcrumbLogger;
  /** Where the mobile-frontend service is. */
  host: string | undefined;
  getToken: TokenSource;
  /** Asked at each use of the realtime channel. */
  ablyEnabled: () => boolean;
  subscribeTraitsWithCallbacks: TraitRegistration[];
  subscribeMetricsWithCallbacks?: MetricRegistration[];
}

const { clear, handleStateRevision, removeResourceId } = dataStore.getState();

/** May run again, for example after the next sign-in. */
function setup(config: TraitServiceConfig): void {
  LoggingService.init(config.enableDevLogging, config.errorLogger, config.breadcrumbLogger);
  GrpcFrontendService.setup(config.host, config.getToken);
  addTraitWithCallbacks({ trait: DeviceDescriptionTrait });
  config.subscribeTraitsWithCallbacks.forEach(addTraitWithCallbacks);
  config.subscribeMetricsWithCallbacks?.forEach(addTraitMetric);
  AblyService.init(config.ablyEnabled);
  AblyService.subscribe(handleTraitMessage);
  AblyService.onReconnect(subscribeTrackedResources);
}

/** The latest request for each resource whose states haven't arrived yet. */
const questions = new Map<string, symbol>();

/** Subscribes the resources that aren't subscribed yet, and reads their states. */
function setResourceIds(resourceIds: string[]): void {
  // A resource can be tracked without being subscribed: the service may have pushed a single state
  // of it unasked.
  const isAnswered = (id: string) => isResourceTracked(id) && areStatesConfirmed(id);
  const added = resourceIds.filter((id) => !isAnswered(id) && !questions.has(id));
  if (added.length) AblyService.whenConnected((name) => subscribeResources(name, added));
}

/** Unsubscribes everything; the data store keeps the states. */
function resetResourceIds(): void {
  unsubscribeWhenConnected(getTrackedResourceIds());
}

/** Unsubscribes the resources and takes their states out of the data store. */
function removeResourceIds(resourceIds: string[]): void {
  unsubscribeWhenConnected(resourceIds);
  resourceIds.forEach(removeResourceId);
}

onSignOut((hasToken) => {
  const resourceIds = getTrackedResourceIds();
  forgetResources(resourceIds);
  questions.clear();
  dropMetrics();
  doubtStates();
  clear();
  return AblyService.close(
    (channelName) => hasToken && unsubscribeResources(channelName, resourceIds),
  );
});

/** Asks for all states again: those from before the channel was lost may be out of date. */
async function subscribeTrackedResources(channelName: string): Promise<void> {
  const tracked = getTrackedResourceIds();
  // Two requests: the service refuses a whole request for one refused resource, and the tracked
  // ones would then be asked for twice.
  const unanswered = [...questions.keys()].filter((id) => !isResourceTracked(id));
  await Promise.all([tracked, unanswered].map((ids) => subscribeResources(channelName, ids)));
}

/** Asks until every resource has been answered. A newer question for a resource replaces the older one. */
async function subscribeResources(
  channelName: string,
  resourceIds: string[],
  earlierFailures = 0,
): Promise<void> {
  if (!resourceIds.length) return;
  const question = Symbol('states');
  for (const id of resourceIds) questions.set(id, question);
  const getUnanswered = () => resourceIds.filter((id) => questions.get(id) === question);

  let failure: unknown;
  const answer = await untilSignOut(askForStates(channelName, resourceIds)).catch((error) => {
    failure = error;
  });
  if (answer) {
    for (const { resourceId, traitInstances } of answer.resourceWithTraits) {
      if (!resourceId?.id) continue;
      for (const instance of traitInstances) receiveInstance(resourceId.id, instance);
    }
    const answered = getUnanswered();
    for (const id of answered) questions.delete(id);
    // A resource that has had no state so far counts as well: it will report its first state by
    // itself.
    const told = answer.resourceWithTraits
      .filter(({ traitInstances }) => traitInstances.length)
      .map(({ resourceId }) => resourceId?.id);
    confirmStates(answered.filter((id) => told.includes(id) || !isResourceTracked(id)));
  } else if (resourceIds.length > 1) {
    // The service refuses the whole request if the user may not see one of the resources.
    await Promise.all(getUnanswered().map((id) => subscribeResources(channelName, [id])));
  } else {
    const failures = earlierFailures + 1;
    await untilNextQuestion(failure, failures);
    // After a sign-out nothing is left to ask, and the channel must not be opened again.
    if (!getUnanswered().length) return;
    void AblyService.whenConnected((name) => subscribeResources(name, getUnanswered(), failures));
  }
}

function askForStates(channelName: string, resourceIds: string[]) {
  const traitMetadata = getRegisteredTraitMetadata();
  return GrpcFrontendService.subscribeAndGetTraits({
    subscriberResourceId: { id: channelName },
    resources: resourceIds.map((id) => ({ resourceId: { id }, traitMetadata })),
  });
}

function unsubscribeWhenConnected(resourceIds: string[]): void {
  if (!resourceIds.length) return;
  for (const id of resourceIds) questions.delete(id);
  doubtStates(resourceIds);
  AblyService.whenConnected(async (channelName) => {
    // The resources are forgotten even if this fails. Otherwise the app would take their states for
    // known when it subscribes them again, and not store them.
    await unsubscribeResources(channelName, resourceIds).finally(() =>
      forgetResources(resourceIds),
    );
  });
}

async function unsubscribeResources(channelName: string, resourceIds: string[]): Promise<void> {
  if (!resourceIds.length) return;
  await GrpcFrontendService.multiUnsubscribe({
    subscriberResourceId: { id: channelName },
    resourceIds: resourceIds.map((id) => ({ id })),
  });
}

const report = (message: string, scopeInformation?: Record<string, unknown>): void =>
  LoggingService.logError({ error: new Error(message), scopeInformation, shouldRaiseError: true });

const createAddress = (
  resourceId: string,
  { traitMetadata, traitInstanceId }: CompleteTraitInfo,
): TraitAddress => ({
  resourceId,
  key: getTraitMetadataKeyFromTraitMetadata(traitMetadata),
  traitMetadata,
  instanceId: traitInstanceId.id,
});

function receiveInstance(resourceId: string, instance: TraitInstanceStateRevision) {
  const { traitMetadata, instanceId, stateRevision } = instance;
  const traitInfo = { traitMetadata, traitInstanceId: instanceId };
  const scope = { resourceId, traitMetadata, instanceId };
  if (!isComplete(traitInfo)) return report('Trait id missing in big-get response', scope);
  if (!stateRevision) return report('State revision missing in big-get response', scope);
  receiveRevision(createAddress(resourceId, traitInfo), stateRevision);
}

/** Takes whatever the service pushes, also about resources that the app hasn't subscribed. */
function handleTraitMessage(message: TraitMessage) {
  const { traitMetadata, instanceMetadata, msg } = message;
  const resourceId = instanceMetadata?.resourceId?.id;
  const traitInstanceId = instanceMetadata?.traitInstanceId;
  const traitInfo = { traitMetadata, traitInstanceId };
  if (!resourceId) return report('Resource ID missing in trait message');
  if (!isComplete(traitInfo)) {
    const scope = { resourceId, traitMetadata, instanceId: traitInstanceId };
    return report('Trait id missing in trait message', scope);
  }

  const address = createAddress(resourceId, traitInfo);
  if (msg.oneofKind === 'traitNotify') receiveNotification(address, msg.traitNotify);
  if (msg.oneofKind === 'revisionResponse') receiveAnswer(address, msg.revisionResponse);
  if (msg.oneofKind === 'commandResponse') handleCommandResponse(message, msg.commandResponse);
  if (msg.oneofKind === 'setResponse') handleSetResponse(message, msg.setResponse);
}

function receiveNotification(address: TraitAddress, notification: TraitNotify): void {
  const newest = notification.stateRevisions?.stateRevisions.at(-1);
  if (newest) receiveRevision(address, newest);
  if (notification.events) receiveEvents(address, notification.events);
  receiveMetrics(address, notification.metrics);
}

function receiveAnswer(
  address: TraitAddress,
  { requestMetadata, response }: RevisionResponse,
): void {
  if (response.oneofKind === 'stateRevision') receiveRevision(address, response.stateRevision);
  if (response.oneofKind === 'standardResponse' && !isOk(response.standardResponse)) {
    const error = createRevisionError(response.standardResponse, requestMetadata?.requestId?.id);
    report(error.message, { ...address });
  }
}

/** Keeps the state if it is newer than the one that is known. */
function receiveRevision(address: TraitAddress, { revision, payload }: TraitStateRevision) {
  const { resourceId, key, instanceId, traitMetadata } = address;
  if (!revision?.major || !payload) {
    return report('State revision missing in trait message', { ...address, revision });
  }
  const registered = findTrait(key);
  if (!registered) return;
  const state = registered.trait.fromBinary(payload.payload);
  if (!acceptRevision(address, revision)) return;

  if (key === TraitMetadataKey.DEVICE_DESCRIPTION) requestMissingStates(resourceId, state);
  else registered.onStateRevisionReceived?.(state);
  const entry = { currentRevision: revision, state, traitInstanceId: instanceId, traitMetadata };
  handleStateRevision({ resourceId, key, instances: { [instanceId]: entry } });
}

/** Asks for the states of the device's registered traits, as far as they haven't arrived yet. */
function requestMissingStates(
  resourceId: string,
  { supportedTraits }: DeviceDescriptionTrait,
): void {
  const missing = supportedTraits.filter((traitInfo) => {
    if (!isComplete(traitInfo)) return false;
    const { key, instanceId } = createAddress(resourceId, traitInfo);
    return findTrait(key) && !isInstanceTracked(resourceId, key, instanceId);
  });
  if (missing.length) {
    AblyService.whenConnected((name) => sendRevisionRequests(name, resourceId, missing));
  }
}

async function sendRevisionRequests(
  channelName: string,
  resourceId: string,
  traitInfos: TraitInfo[],
): Promise<void> {
  const msgs = traitInfos.map((traitInfo) =>
    createRevisionRequest(channelName, addressTrait(resourceId, traitInfo)),
  );
  try {
    await GrpcFrontendService.sendTraitMessages({ msgs });
  } catch (error) {
    const scopeInformation = { resourceId, traitInfos };
    const message = 'Failed to send revision requests';
    LoggingService.logError({ error, message, scopeInformation, shouldRaiseError: true });
  }
}

function receiveEvents(address: TraitAddress, list: TraitEventsList) {
  if (address.key === TraitMetadataKey.DEVICE_DESCRIPTION) {
    forgetRemovedInstances(address.resourceId, list);
  }
  if (list.events.length) return publishEvents(address, list);
  LoggingService.logError({ error: new Error('Received events list with no events') });
}

const INSTANCE_REMOVED_EVENT = 3;

/** Forgets the revisions of removed instances: an instance that is added again may start with any. */
function forgetRemovedInstances(resourceId: string, { events }: TraitEventsList): void {
  for (const { eventId, eventPayload } of events) {
    if (eventId !== INSTANCE_REMOVED_EVENT) continue;
    const { traitInfo } = DeviceDescriptionTrait_TraitInstanceRemovedEvent.fromBinary(eventPayload);
    if (!isComplete(traitInfo)) continue;
    const { key, instanceId } = createAddress(resourceId, traitInfo);
    forgetInstance(resourceId, key, instanceId);
  }
}

/** The realtime state of the user's sites, panels and devices. */
export const TraitService = {
  setup,
  setResourceIds,
  resetResourceIds,
  removeResourceIds,
  handleTraitMessage,
  addTraitEventSubscription,
  removeTraitEventSubscription,
  sendTraitCommandRequest,
  sendTraitSetRequest,
};
