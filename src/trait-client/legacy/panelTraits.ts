/*
 * Follows the traits of the panels in a home and turns their messages into store updates and
 * emitted events. A panel is set up in two stages: its resource names the device-description
 * trait, and once that description arrives, `followDevice` subscribes the traits it lists and asks
 * for their states. The list of tracked traits is the shared state: it decides what is renewed
 * after a reconnection, what is unsubscribed, and whether a failed request is repeated. Requests
 * that need the channel name wait for the connection. Importing the module registers its handlers.
 */
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import type {
  RevisionResponse,
  TraitEventsList,
  TraitMessage,
  TraitNotify,
  TraitStateRevision,
} from '@/messages/io/wexo/traits/common/common';
import { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import {
  KindraTrait,
  KindraTrait_KindraEventEnd,
  KindraTrait_KindraEventModify,
  KindraTrait_KindraEventStart,
} from '@/messages/io/wexo/traits/kindra/kindra';
import { VelmarGroupTrait, VelmarUnitTrait } from '@/messages/io/wexo/traits/velmar/velmar';
import { getUserNumber, onSignOut } from '@/shell/signOut';
import type { KindraInfo } from '@/store/multiPanels';
import { getTraitMetadataKeyFromTraitMetadata, TraitMetadataKey } from '../shared/keys';
import { retry } from '../shared/retry';
import {
  addressTrait,
  type CompleteTraitInfo,
  createRevisionError,
  createRevisionRequest,
  isComplete,
  isOk,
} from '../shared/traitMessages';
import { AblyService } from './ablyService';
import { receiveCommandResponse } from './commands';
import { TraitMessageEventEmitter, TraitMessageEventEmitterTypes } from './events';
import { GrpcFrontendService } from './frontendService';
import { updatePanel } from './panelStore';
import { KizEventStartedWithoutStartTimeError, logError } from './reporting';
import {
  forgetTraits,
  getTrackedPanelIds,
  getTrackedTraits,
  getTraitsToUnsubscribe,
  isDeviceDescription,
  isPanelTracked,
  trackTraits,
} from './trackedTraits';
import { getVelmarGroupTraitStateFromInfo, getVelmarUnitTraitStateFromInfo } from './velmarRecords';

/**
 * Each key joins a trait's key and an event id, as `receiveEvents` does: `v1_t1` and event 3 give
 * `v1_t1_e3`.
 */
const TraitEventMetadataKey = {
  KINDRA_EVENT_START: 'v1_t1_e3',
  KINDRA_EVENT_MODIFY: 'v1_t1_e4',
  KINDRA_EVENT_END: 'v1_t1_e5',
} as const;

const PATIENCE = { retriesMax: 10, maxBackoff: 5000 };

// Both handlers are function declarations, which are hoisted, so they can be registered above
// their definitions.
AblyService.subscribe(handleTraitMessage);
AblyService.onReconnect(renewSubscriptions);

onSignOut((hasToken) => {
  // Copies the traits before they are forgotten, because the unsubscribe requests are built from
  // them. Forgetting comes first so that requests still being repeated for these panels stop.
  const tracked = getTrackedPanelIds().map((id) => [id, getTrackedTraits(id)] as const);
  for (const [panelId, traitInfos] of tracked) forgetTraits(panelId, traitInfos);
  // Without a token the callback sends nothing, as a request to unsubscribe would need one.
  return AblyService.close(
    (name) =>
      hasToken &&
      Promise.all(tracked.map(([id, traitInfos]) => unsubscribeTraits(name, id, traitInfos))),
  );
});

/** Subscribes the panels of a home. A panel that is subscribed already is asked for its states again. */
export function subscribeToPanels(panelIds: string[]): Promise<void> {
  return AblyService.whenConnected((name) =>
    Promise.all(
      panelIds.map((id) =>
        // The store may have been emptied since a panel was set up.
        isPanelTracked(id) ? sendRevisionRequests(name, id, false) : setUpPanel(name, id),
      ),
    ),
  );
}

export function unsubscribeFromPanels(): Promise<void> {
  return AblyService.whenConnected((name) =>
    Promise.all(
      getTrackedPanelIds().map((panelId) => {
        // Has to be read before the traits are forgotten. The panel is forgotten without waiting
        // for the service, so it stays forgotten even if the request fails.
        const traitInfos = getTrackedTraits(panelId);
        forgetTraits(panelId, traitInfos);
        return unsubscribeTraits(name, panelId, traitInfos);
      }),
    ),
  );
}

async function setUpPanel(channelName: string, panelId: string): Promise<void> {
  // Remembers who is signed in, so that a lookup which outlasts a sign-out is neither repeated nor
  // used for the next user.
  const user = getUserNumber();
  try {
    const { resource } = await retry(
      () => GrpcFrontendService.getResource({ resourceId: panelId }),
      PATIENCE,
      () => user === getUserNumber(),
    );
    const description = resource?.descriptionTraitInfo;
    // Checked once more because the user may have changed while the last answer was on its way.
    // Without a complete description there is nothing to follow, and the setup ends here.
    if (!isComplete(description) || user !== getUserNumber()) return;
    // Must come before the requests below: they read the tracked traits, and `insist` gives up on
    // a panel that isn't tracked.
    trackTraits(panelId, [description]);
  } catch (error) {
    // The error is logged and not thrown, so one panel that can't be found doesn't reject the
    // setup of the others.
    return logError(error);
  }
  await subscribeTraits(channelName, panelId);
  // The description is included here because its arrival is what starts the second stage.
  await sendRevisionRequests(channelName, panelId, true);
}

/**
 * Asks again after a failure. Otherwise the app would go on showing a load-management event that
 * has ended, and miss the next one.
 */
const insist = (panelId: string, ask: () => Promise<unknown>): Promise<unknown> =>
  retry(ask, PATIENCE, () => isPanelTracked(panelId)).catch(logError);

const addressTraits = (panelId: string, traitInfos: CompleteTraitInfo[]): TraitInstanceMetadata[] =>
  traitInfos.map((traitInfo) => addressTrait(panelId, traitInfo));

/**
 * Sends all tracked traits of the panel, not only new ones, and sends nothing if there are none.
 */
async function subscribeTraits(channelName: string, panelId: string): Promise<void> {
  const traitInstanceMetadata = addressTraits(panelId, getTrackedTraits(panelId));
  if (!traitInstanceMetadata.length) return;
  const request = { resourceId: { id: channelName }, traitInstanceMetadata };
  await insist(panelId, () => GrpcFrontendService.multiSubscribe(request));
}

/**
 * Takes the traits as an argument because callers have already removed them from the tracked ones.
 * It is tried once, and a failure is only logged.
 */
async function unsubscribeTraits(
  channelName: string,
  panelId: string,
  traitInfos: CompleteTraitInfo[],
): Promise<void> {
  if (!traitInfos.length) return;
  const traitInstanceMetadata = addressTraits(panelId, traitInfos);
  const request = { resourceId: { id: channelName }, traitInstanceMetadata };
  await GrpcFrontendService.multiUnsubscribe(request).catch(logError);
}

/**
 * Sends one message per trait, so that a failure repeats the request for that trait alone.
 */
async function requestRevision(
  channelName: string,
  panelId: string,
  traitInfo: CompleteTraitInfo,
): Promise<void> {
  const message = createRevisionRequest(channelName, addressTrait(panelId, traitInfo));
  await insist(panelId, () => GrpcFrontendService.sendTraitMessages({ msgs: [message] }));
}

async function sendRevisionRequests(
  channelName: string,
  panelId: string,
  withDeviceDescription: boolean,
): Promise<void> {
  // `followDevice` must leave the description out: its arrival calls `followDevice` again, so
  // asking for it there would go round forever.
  const traitInfos = getTrackedTraits(panelId).filter(
    (traitInfo) => withDeviceDescription || !isDeviceDescription(traitInfo),
  );
  await Promise.all(traitInfos.map((info) => requestRevision(channelName, panelId, info)));
}

/**
 * Subscribes again and asks for the device descriptions. When they arrive, `followDevice` renews
 * the rest.
 */
async function renewSubscriptions(channelName: string): Promise<void> {
  await Promise.all(
    getTrackedPanelIds().map(async (panelId) => {
      // Subscribes before asking, so that a change right after the answer isn't missed.
      await subscribeTraits(channelName, panelId);
      const description = getTrackedTraits(panelId).find(isDeviceDescription);
      if (description) await requestRevision(channelName, panelId, description);
    }),
  );
}

/**
 * Tells where a message came from. The instance id separates traits of the same type on one panel,
 * such as two mini-split units.
 */
interface Source {
  panelId: string;
  typeKey: string;
  traitInstanceId: number;
}

export function handleTraitMessage({ traitMetadata, instanceMetadata, msg }: TraitMessage): void {
  const panelId = instanceMetadata?.resourceId?.id;
  const traitInstanceId = instanceMetadata?.traitInstanceId?.id;
  // Compares with undefined because 0 is accepted as an instance id.
  if (!traitMetadata || !panelId || traitInstanceId === undefined) return;

  const typeKey = getTraitMetadataKeyFromTraitMetadata(traitMetadata);
  const source = { panelId, typeKey, traitInstanceId };
  if (msg.oneofKind === 'traitNotify') receiveNotification(source, msg.traitNotify);
  if (msg.oneofKind === 'revisionResponse') receiveAnswer(source, msg.revisionResponse);
  if (msg.oneofKind === 'commandResponse') receiveCommandResponse(msg.commandResponse);
}

function receiveNotification(source: Source, { stateRevisions, events }: TraitNotify): void {
  // Each revision holds a whole state, so only the last one in the list is applied.
  const newest = stateRevisions?.stateRevisions.at(-1);
  if (newest) receiveRevision(source, newest);
  // Comes after the state, so that events in the same message change the newer values and aren't
  // overwritten by it.
  if (events) receiveEvents(source, events);
}

function receiveAnswer(source: Source, { requestMetadata, response }: RevisionResponse): void {
  if (response.oneofKind === 'stateRevision') receiveRevision(source, response.stateRevision);
  // A positive answer without a state needs no action. A refusal is logged with the id of its
  // request and isn't repeated.
  if (response.oneofKind === 'standardResponse' && !isOk(response.standardResponse)) {
    logError(createRevisionError(response.standardResponse, requestMetadata?.requestId?.id));
  }
}

/** No bytes are a state too: one with every field at its default. */
function receiveRevision(source: Source, { payload }: TraitStateRevision) {
  // Skips only a revision without a payload object. An empty byte array inside that object is
  // still decoded.
  if (!payload) return;
  const { panelId, typeKey, traitInstanceId } = source;
  const state = payload.payload;
  // Traits without a case here are ignored, even though they may be subscribed.
  switch (typeKey) {
    case TraitMetadataKey.DEVICE_DESCRIPTION:
      return followDevice(panelId, DeviceDescriptionTrait.fromBinary(state));
    case TraitMetadataKey.KINDRA:
      return updatePanel(panelId, { kindraInfo: toKindraInfo(KindraTrait.fromBinary(state)) });
    case TraitMetadataKey.VELMAR_GROUP: {
      const group = VelmarGroupTrait.fromBinary(state);
      return updatePanel(panelId, { velmarGroupInfo: getVelmarGroupTraitStateFromInfo(group) });
    }
    case TraitMetadataKey.VELMAR_UNIT: {
      const unit = VelmarUnitTrait.fromBinary(state);
      const velmarUnitInfo = getVelmarUnitTraitStateFromInfo(traitInstanceId, unit);
      return updatePanel(panelId, { velmarUnitInfo });
    }
  }
}

/**
 * Keeps the start time only while an event is active, so an inactive state also clears an old
 * start. The limits become a list in ascending order of their keys: keys 7 and 2 give the limit of
 * 2 first.
 */
const toKindraInfo = (kindra: KindraTrait): KindraInfo => ({
  isEnabled: kindra.isEnabled,
  isKindraActive: kindra.isActive,
  ongoingKizEventStartTimeMsec: kindra.isActive ? kindra.ongoingEventStartMs?.timeMsec : undefined,
  requestHomeownerConfig: kindra.requestHomeownerConfig,
  configurableServiceLimits: Object.values(kindra.configurableServiceLimits).map((limit) => ({
    source: limit.source,
    enablementStatus: limit.enablementStatus,
    isActive: limit.isActive,
    currentLimitMilliamps: limit.currentLimitMilliamps,
  })),
});

/** Subscribes the traits that the device lists now, and unsubscribes those that it no longer lists. */
function followDevice(panelId: string, { supportedTraits }: DeviceDescriptionTrait): void {
  // A description can arrive after the panel was left, and must not subscribe it again.
  if (!isPanelTracked(panelId)) return;
  // Has to be worked out while the old traits are still tracked. The request to unsubscribe needs
  // this list after they are forgotten.
  const dropped = getTraitsToUnsubscribe(panelId, supportedTraits);
  forgetTraits(panelId, dropped);
  trackTraits(panelId, supportedTraits);
  AblyService.whenConnected(async (name) => {
    // `subscribeTraits` reads the tracked traits, which hold the new list by now. The states are
    // asked for only once both requests are done.
    await Promise.all([unsubscribeTraits(name, panelId, dropped), subscribeTraits(name, panelId)]);
    await sendRevisionRequests(name, panelId, false);
  });
}

function receiveEvents({ panelId, typeKey }: Source, { startTime, events }: TraitEventsList): void {
  for (const { eventId, eventPayload, millisSinceStart } of events) {
    // An event with an id that has no case is skipped, and the loop goes on with the next one.
    switch (`${typeKey}_e${eventId}`) {
      case TraitEventMetadataKey.KINDRA_EVENT_START: {
        // Adds the event's offset to the start of the list: '1000' and 500 give '1500'. Without a
        // start time the result is undefined.
        const start = startTime && String(Number(startTime.timeMsec) + millisSinceStart);
        // The payload is decoded just for the report. The panel is marked active in either case.
        if (!start) reportMissingStart(KindraTrait_KindraEventStart.fromBinary(eventPayload));
        updatePanel(panelId, {
          kindraInfo: { isKindraActive: true, ongoingKizEventStartTimeMsec: start },
        });
        break;
      }
      case TraitEventMetadataKey.KINDRA_EVENT_MODIFY: {
        const event = KindraTrait_KindraEventModify.fromBinary(eventPayload);
        const start = event.eventStartMs?.timeMsec;
        // Leaves `isKindraActive` out, so it stays as it was. Without a new start the stored one
        // is kept.
        if (start) updatePanel(panelId, { kindraInfo: { ongoingKizEventStartTimeMsec: start } });
        else reportMissingStart(event);
        const { KINDRA_EVENT_MODIFY } = TraitMessageEventEmitterTypes;
        // Emitted after the store update, so that a listener that reads the store finds the new
        // start.
        TraitMessageEventEmitter.emit(KINDRA_EVENT_MODIFY, event, panelId);
        break;
      }
      case TraitEventMetadataKey.KINDRA_EVENT_END: {
        const event = KindraTrait_KindraEventEnd.fromBinary(eventPayload);
        // Names the start time explicitly as undefined, because leaving it out would keep the old
        // one.
        updatePanel(panelId, {
          kindraInfo: { isKindraActive: false, ongoingKizEventStartTimeMsec: undefined },
        });
        const { KINDRA_EVENT_END } = TraitMessageEventEmitterTypes;
        TraitMessageEventEmitter.emit(KINDRA_EVENT_END, event, panelId);
        break;
      }
    }
  }
}

const reportMissingStart = (event: object): void =>
  logError(KizEventStartedWithoutStartTimeError, { event });
