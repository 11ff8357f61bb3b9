/*
 * Runs the panel code against a fake service and a fake realtime connection, with the real
 * `multiPanels` reducer behind it. Each test starts with one panel that has been looked up,
 * subscribed and asked for its device description. Tests then push messages through
 * `Realtime.current` and read the outcome from the recorded calls or from the store. Timers are
 * fake, so retries and timeouts happen only when a test moves the clock.
 */
import { RpcError } from '@protobuf-ts/runtime-rpc';
import { configureStore } from '@reduxjs/toolkit';
import { LaunchDarklyService } from '@/core/featureFlags';
import type { CommandResponse, StandardResponse } from '@/messages/io/wexo/traits/common/common';
import { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import {
  KindraTrait,
  KindraTrait_KindraCommandResponses,
  KindraTrait_KindraEventEnd,
  KindraTrait_KindraEventModify,
} from '@/messages/io/wexo/traits/kindra/kindra';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { VelmarGroupTrait, VelmarUnitTrait } from '@/messages/io/wexo/traits/velmar/velmar';
import { closeRealtimeClients } from '@/shell/signOut';
import { logout } from '@/store/app';
import { addOrUpdatePanelData, multiPanelsReducer } from '@/store/multiPanels';
import { addressTrait } from '../shared/traitMessages';
import { frontend } from '../testing/frontend';
import { about, notify, stateRevision, traitInfo } from '../testing/messages';
import { Realtime } from '../testing/realtime';
import { TraitService, waitForCommandResponse } from '.';

jest.mock('@/platform/storage');
// The factory calls `require` itself because Jest hoists these mocks above the imports, whose
// bindings aren't ready at that point.
jest.mock('ably', () => require('../testing/realtime'));
jest.mock('@/platform/deviceInformation', () => ({
  deviceInformation: {},
  getDeviceId: async () => 'device',
}));
jest.mock('@/shell/services/accessToken', () => ({
  getAccessToken: async () => 'Bearer token',
}));
// The fake is spread last, so its `createTransport` wins, while whatever it doesn't export stays
// real.
jest.mock('../shared/transport', () => ({
  ...jest.requireActual('../shared/transport'),
  ...require('../testing/frontend'),
}));

const description = traitInfo(DeviceDescriptionTrait);
const kindra = traitInfo(KindraTrait);
const group = traitInfo(VelmarGroupTrait);
const unit = (id: number) => traitInfo(VelmarUnitTrait, id);

const store = configureStore({ reducer: { multiPanels: multiPanelsReducer } });
const panel = () => store.getState().multiPanels.find(({ panelId }) => panelId === 'panel');
/**
 * Moves the clock by nothing, which still runs the timers that are due and lets waiting promises
 * go on.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

/**
 * Pushes a complete new list and not an addition: a trait that is left out counts as dropped.
 */
const describeDevice = (...supportedTraits: object[]) =>
  Realtime.current.push(
    notify('panel', description, stateRevision(DeviceDescriptionTrait, { supportedTraits })),
  );

/**
 * Collects the trait ids of all messages sent so far, in order, so the list keeps growing during a
 * test. The ids alone don't tell the description from load management, as both have 1.
 */
const requestedStates = () =>
  frontend.sentMessages().map(({ traitMetadata }) => traitMetadata?.traitId);

/**
 * Looks only at the latest subscription, which names the full set of a panel's traits. It is
 * undefined if there was none.
 */
const subscribed = () =>
  frontend
    .callsOf('MultiSubscribe')
    .at(-1)
    ?.request.traitInstanceMetadata.map(
      ({ traitMetadata }: { traitMetadata: { traitId: number } }) => traitMetadata.traitId,
    );

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(LaunchDarklyService, 'getFlagValue').mockReturnValue(true);
  frontend.reset();
  frontend.answers.GetResource = () => ({ resource: { descriptionTraitInfo: description } });
  store.dispatch(logout());
  store.dispatch(addOrUpdatePanelData({ panelId: 'panel' }));
  TraitService.setup(store.dispatch);
  // Isn't awaited, because the work behind it has to wait for the connection that is made below.
  TraitService.subscribeToPanels(['panel']);
  await settle();
  await Realtime.current.connect();
  await settle();
});

// Traits are tracked in module state that outlives a test. Signing out clears it, so the next test
// sets its panel up from the start.
afterEach(closeRealtimeClients);

test('a panel tells what it has, and is then asked for each of its states', async () => {
  expect(requestedStates()).toEqual([1]);
  // The empty entry has no metadata and is left out of both the subscription and the requests. The
  // expected ids are 1 for the description, 1 for load management and 12 for the panel trait.
  describeDevice(kindra, traitInfo(PanelTrait), {});
  await settle();
  expect(subscribed()).toEqual([1, 1, 12]);
  expect(requestedStates()).toEqual([1, 1, 12]);

  // The shorter list drops trait 12. The description stays subscribed although the list doesn't
  // name it.
  describeDevice(kindra);
  await settle();
  expect(subscribed()).toEqual([1, 1]);
  expect(frontend.callsOf('MultiUnsubscribe')).toMatchObject([
    { request: { traitInstanceMetadata: [addressTrait('panel', traitInfo(PanelTrait))] } },
  ]);
});

test('a panel that is followed already tells its states again', async () => {
  describeDevice(kindra);
  await settle();
  const before = frontend.sentMessages().length;
  await TraitService.subscribeToPanels(['panel']);
  // The single request is for load management, since a followed panel isn't asked for its
  // description again. The one `GetResource` call is that of the setup.
  expect(requestedStates().slice(before)).toEqual([1]);
  expect(frontend.callsOf('GetResource')).toHaveLength(1);
});

test('a home that is left and chosen again without a connection is followed again', async () => {
  Realtime.current.drop();
  TraitService.unsubscribeFromPanels();
  TraitService.subscribeToPanels(['panel']);
  await settle();
  await Realtime.current.connect();
  await settle();
  // One lookup comes from the setup and one from here: the panel must be forgotten by the time it
  // is chosen again, or it would only be asked for its states.
  expect(frontend.callsOf('GetResource')).toHaveLength(2);
  expect(subscribed()).toEqual([1]);
});

test('after a lost connection everything is subscribed and asked for again', async () => {
  describeDevice(kindra);
  await settle();
  const before = frontend.calls.length;
  await Realtime.current.connect();
  await settle();
  // Only one message goes out although two traits are tracked. It asks for the description, and
  // load management would follow once that arrives.
  expect(frontend.calls.slice(before).map(({ name }) => name)).toEqual([
    'AblyToken',
    'MultiSubscribe',
    'SendMessages',
  ]);
});

test('a panel is found, subscribed and asked until the service answers', async () => {
  // Forgets the panel of the setup, which would otherwise skip the lookup.
  await TraitService.unsubscribeFromPanels();
  const before = frontend.calls.length;
  const steps = ['GetResource', 'MultiSubscribe', 'SendMessages'];
  // Makes each step fail exactly once: the replacement puts the former answer back before it
  // throws, so the second attempt succeeds.
  for (const step of steps) {
    const answer = frontend.answers[step];
    frontend.answers[step] = () => {
      frontend.answers[step] = answer;
      throw new Error('Unavailable');
    };
  }
  TraitService.subscribeToPanels(['panel']);
  await jest.advanceTimersByTimeAsync(1000);
  expect(frontend.calls.slice(before).map(({ name }) => name)).toEqual(
    steps.flatMap((step) => [step, step]),
  );
});

test('load management reaches the store, also a state with everything off', () => {
  // The keys are out of order on purpose. JavaScript lists integer keys in ascending order, so the
  // limit under 2 comes first in the store, and fields that were not set arrive as 0 or false.
  const limits = { 7: { source: 3, enablementStatus: 3 }, 2: { source: 1, isActive: true } };
  const state = {
    isEnabled: true,
    isActive: true,
    ongoingEventStartMs: { timeMsec: '1767000000000' },
    configurableServiceLimits: limits,
  };
  Realtime.current.push(notify('panel', kindra, stateRevision(KindraTrait, state)));
  expect(panel()?.kindraInfo).toEqual({
    isEnabled: true,
    isKindraActive: true,
    ongoingKizEventStartTimeMsec: '1767000000000',
    requestHomeownerConfig: false,
    configurableServiceLimits: [
      { source: 1, enablementStatus: 0, isActive: true, currentLimitMilliamps: 0 },
      { source: 3, enablementStatus: 3, isActive: false, currentLimitMilliamps: 0 },
    ],
  });
  // With every field at its default the message encodes to no bytes, yet it has to replace the
  // active state from before.
  Realtime.current.push(notify('panel', kindra, stateRevision(KindraTrait, {})));
  expect(panel()?.kindraInfo).toMatchObject({ isEnabled: false, isKindraActive: false });
});

test('an event of load management starts, moves and ends', () => {
  // Sends one event and returns what the store holds right after it. That works without waiting
  // because messages are handled synchronously.
  const send = (eventId: number, eventPayload: Uint8Array, startTime?: { timeMsec: string }) => {
    const events = { startTime, events: [{ eventId, eventPayload, millisSinceStart: 500 }] };
    const traitNotify = { events, metrics: [] };
    Realtime.current.push(about('panel', kindra, { oneofKind: 'traitNotify', traitNotify }));
    const { isKindraActive, ongoingKizEventStartTimeMsec } = panel()?.kindraInfo ?? {};
    return [isKindraActive, ongoingKizEventStartTimeMsec];
  };
  const moved = KindraTrait_KindraEventModify.create({ eventStartMs: { timeMsec: '2000' } });
  const ended = KindraTrait_KindraEventEnd.create();
  // Without a start time the event still counts as active, only with its start unknown. With one,
  // the offset is added: 1000 + 500 gives 1500.
  expect(send(3, new Uint8Array())).toEqual([true, undefined]);
  expect(send(3, new Uint8Array(), { timeMsec: '1000' })).toEqual([true, '1500']);
  // The new start is taken from the payload as it is, so the 500 isn't added to 2000.
  expect(send(4, KindraTrait_KindraEventModify.toBinary(moved))).toEqual([true, '2000']);
  expect(send(5, KindraTrait_KindraEventEnd.toBinary(ended))).toEqual([false, undefined]);
});

test('mini-splits reach the store without the password of their cloud', () => {
  const cloudConnectionInfo = { serialNumber: 'MS-1', password: 'secret' };
  const ready = {
    oneofKind: 'readyState' as const,
    readyState: { velmarUnitTraitInstanceId: [4] },
  };
  const status = { oneofKind: 'noResponse' as const, noResponse: { timeoutMs: 5 } };
  Realtime.current.push(notify('panel', group, stateRevision(VelmarGroupTrait, { status: ready })));
  // This state has no status, and the ready state before it must survive.
  Realtime.current.push(notify('panel', group, stateRevision(VelmarGroupTrait, {})));
  Realtime.current.push(
    notify('panel', unit(4), stateRevision(VelmarUnitTrait, { cloudConnectionInfo })),
  );
  // Unit 5 has its own instance id and so lands beside unit 4 instead of replacing it.
  Realtime.current.push(
    notify(
      'panel',
      unit(5),
      stateRevision(VelmarUnitTrait, {
        apiConnectionState: { status },
        pairedBreakerStatus: { breakerState: 3, breakerNumber: 12 },
      }),
    ),
  );
  expect(panel()).toMatchObject({
    velmarGroupInfo: { type: 'READY', data: { velmarUnitTraitInstanceId: [4] } },
    velmarUnitInfo: {
      4: { isWexoControllable: false, cloudConnectionInfo: { serialNumber: 'MS-1' } },
      5: {
        apiConnectionState: 'TIMEOUT_NO_RESPONSE',
        pairedBreakerStatus: { breakerState: 'VERIFIED', breakerNumber: 12 },
      },
    },
  });
  // Searching the whole serialized store finds the password under whatever key it might have been
  // copied to.
  expect(JSON.stringify(store.getState())).not.toContain('secret');
});

describe('the backup limit', () => {
  const ok: StandardResponse = { resp: { oneofKind: 'responseOk', responseOk: {} } };
  const refusal: StandardResponse = {
    resp: { oneofKind: 'responseForbidden', responseForbidden: {} },
  };
  // Builds the plain form of an answer, where the verdict is the response itself.
  const accepted = (standardResponse: StandardResponse): CommandResponse['response'] => ({
    oneofKind: 'standardResponse',
    standardResponse,
  });
  // Builds the form in which the verdict sits inside the trait's own encoded payload. Leaving the
  // argument out gives an answer without a verdict, which counts as a success.
  const answered = (standardResponse?: StandardResponse): CommandResponse['response'] => ({
    oneofKind: 'commandResponse',
    commandResponse: {
      payload: KindraTrait_KindraCommandResponses.toBinary({
        response: {
          oneofKind: 'configurableServiceLimitCommandResponse',
          configurableServiceLimitCommandResponse: { standardResponse },
        },
      }),
    },
  });

  // The panel has to list load management first, because the command is rejected for a panel
  // without that trait. The result is the request id that an answer must carry.
  async function switchOn(): Promise<string> {
    describeDevice(kindra);
    await settle();
    return TraitService.enableEMSStatus('panel');
  }

  const answer = (id: string, response: CommandResponse['response']) =>
    Realtime.current.push(
      about('panel', kindra, {
        oneofKind: 'commandResponse',
        commandResponse: {
          requestMetadata: { requestId: { id }, clientTimeoutDurationMsec: 0 },
          response,
        },
      }),
    );

  test.each<[string, CommandResponse['response'], string]>([
    ['accepted', accepted(ok), 'saved'],
    ['refused', accepted(refusal), 'Trait command error.'],
    ['accepted with an answer', answered(ok), 'saved'],
    ['answered without a verdict', answered(), 'saved'],
    ['refused inside the answer', answered(refusal), 'Trait command error.'],
  ])('%s, before anybody waits', async (_, response, outcome) => {
    const requestId = await switchOn();
    // An answer with another request id must not settle this command.
    answer('somebody else’s', accepted(refusal));
    // Arrives before `waitForCommandResponse` is called, so the outcome has to be kept until
    // somebody asks for it.
    answer(requestId, response);
    const result = waitForCommandResponse(requestId).then(
      () => 'saved',
      (error) => error.message,
    );
    expect(await result).toBe(outcome);
  });

  test('fails without an answer in time, and at once for a panel without the trait', async () => {
    const requestId = await switchOn();
    // Wrapping the reason tells a rejection with undefined from a normal result. The handler is
    // attached before the clock moves, so the rejection never goes unhandled.
    const silence = waitForCommandResponse(requestId).catch((reason) => ({ reason }));
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await silence).toEqual({ reason: undefined });
    await expect(TraitService.enableEMSStatus('unknown')).rejects.toThrow();
  });

  test('fails at once, and not as unanswered, if the service doesn’t take it', async () => {
    describeDevice(kindra);
    await settle();
    frontend.answers.SendMessages = () => Promise.reject(new RpcError('Down', 'UNAVAILABLE'));
    // Sending fails, but the id is still returned. The failure shows up only when somebody waits
    // for that id, and no time has to pass for it.
    const requestId = await TraitService.enableEMSStatus('panel');
    await expect(waitForCommandResponse(requestId)).rejects.toThrow('Trait command error.');
  });
});

test('sign-out unsubscribes the panels and closes the connection', async () => {
  await closeRealtimeClients();
  // One request is enough, since it covers all traits of the only panel.
  expect(frontend.callsOf('MultiUnsubscribe')).toHaveLength(1);
  expect(Realtime.current.connection.state).toBe('closed');
});
