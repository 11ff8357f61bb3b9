/*
 * Runs the trait client through its public entry point, with the realtime library and the
 * transport replaced by fakes and the clock by Jest's timers. A test pushes messages through the
 * current fake connection or scripts the answers of the fake service, moves the time on, and then
 * looks at the stores, at the calls that were made or at what became of a request. The client
 * keeps its state in modules, so the tests share it: a set-up with a fresh connection goes before
 * each one, and a sign-out after it clears up.
 */
import { RpcError } from '@protobuf-ts/runtime-rpc';
import { AppState, type AppStateStatus } from 'react-native';
import { TimeoutError } from '@/core/utilities/waiting';
import {
  CircuitBreakerTrait_CircuitBreakerCommandRequests as BreakerCommand,
  CircuitBreakerTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { CommandResponse, StandardResponse } from '@/messages/io/wexo/traits/common/common';
import {
  DeviceDescriptionTrait,
  DeviceDescriptionTrait_TraitInstanceRemovedEvent as RemovedEvent,
} from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import { KindraTrait, KindraTrait_KindraEventEnd } from '@/messages/io/wexo/traits/kindra/kindra';
import { MeterTrait, MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { changeUser, closeRealtimeClients } from '@/shell/signOut';
import { addressTrait } from '../shared/traitMessages';
import { frontend } from '../testing/frontend';
import { about, notify, stateRevision, traitInfo } from '../testing/messages';
import { Realtime } from '../testing/realtime';
import {
  areStatesCurrentSelector,
  callGrpcForChange,
  callGrpcOnce,
  currentStates,
  dataStore,
  GrpcError,
  MobileFrontendServiceMethods,
  staleResources,
  TraitMetadataKey,
  TraitMetricMetadataKey,
  TraitService,
} from '.';

// Jest lifts these mocks above the imports, so the factories load the fakes themselves instead of
// using an imported name.
jest.mock('ably', () => require('../testing/realtime'));
jest.mock('@/platform/deviceInformation', () => ({
  deviceInformation: {},
  getDeviceId: async () => 'device',
}));
// The fake comes last in the spread: what it exports replaces the real export of the same name,
// and the rest of the module stays real.
jest.mock('../shared/transport', () => ({
  ...jest.requireActual('../shared/transport'),
  ...require('../testing/frontend'),
}));

const errorLogger = jest.fn();
/**
 * Moves the clock by nothing, which still runs the timers that are due and lets pending promises
 * go on.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

/**
 * Several tests rest on what is left out here: KindraTrait is no known trait, so its states are
 * ignored, and the power metric is the one metric whose samples get decoded.
 */
const setUp = () =>
  TraitService.setup({
    enableDevLogging: false,
    errorLogger,
    breadcrumbLogger: () => {},
    host: 'frontend',
    getToken: async () => 'Bearer token',
    ablyEnabled: () => true,
    subscribeTraitsWithCallbacks: [
      { trait: PanelTrait },
      { trait: DeviceDescriptionTrait },
      { trait: CircuitBreakerTrait },
    ],
    subscribeMetricsWithCallbacks: [{ trait: MeterTrait_PowerMetric }],
  });

const panel = traitInfo(PanelTrait);
/**
 * Instance 3, so that an answer from instance 4 can stand for another breaker of the same panel.
 */
const breaker = traitInfo(CircuitBreakerTrait, 3);
const description = traitInfo(DeviceDescriptionTrait);

const named = (name: string, major: number, minor = 0) =>
  stateRevision(PanelTrait, { name }, major, minor);

/**
 * Reads instance 1 of the panel trait straight from the store; undefined until a state of it has
 * arrived.
 */
const panelName = (id = 'panel') =>
  dataStore.getState().traits[id]?.[TraitMetadataKey.PANEL]?.[1]?.state.name;

beforeEach(async () => {
  // The fake clock has to be in place before the set-up, or timers started there would run in real
  // time. The first settling lets the asynchronous part of the set-up finish, so that there is a
  // current client to connect.
  jest.useFakeTimers();
  frontend.reset();
  errorLogger.mockClear();
  setUp();
  await settle();
  await Realtime.current.connect();
  await settle();
});

// The sign-out is the clean-up as well: it empties the store and closes the connection, so
// revisions of one test can't make the next one ignore its own. Jest waits for the returned
// promise.
afterEach(() => closeRealtimeClients());

describe('states', () => {
  test('only a newer major revision replaces what is shown', () => {
    // Traced by major revision: 2 is stored first, 1 is older, 2.9 has a higher minor but the same
    // major, 3 is newer, and 0 is older again. The name therefore changes just twice.
    const names = [
      named('Garage', 2),
      named('older', 1),
      named('same', 2, 9),
      named('Cellar', 3),
      named('unnumbered', 0),
    ].map((revision) => {
      // The name is read right after the push, without settling, so a state has to reach the store
      // synchronously.
      Realtime.current.push(notify('panel', panel, revision));
      return panelName();
    });
    expect(names).toEqual(['Garage', 'Garage', 'Garage', 'Cellar', 'Cellar']);
  });

  test('the last revision of a notification counts, and a trait without a type does not', () => {
    // Within one notification the position decides and not the number: major 4 wins over 5 because
    // it comes later.
    Realtime.current.push(notify('panel', panel, named('first', 5), named('last', 4)));
    Realtime.current.push(notify('panel', traitInfo(KindraTrait), stateRevision(KindraTrait, {})));
    expect(panelName()).toBe('last');
    expect(Object.keys(dataStore.getState().traits.panel ?? {})).toEqual([TraitMetadataKey.PANEL]);
  });

  test('a device is asked for the states of traits that the app knows but has not seen', async () => {
    // Of these four, the panel has a state already, KindraTrait isn't known to the app and the
    // empty entry names no trait. That leaves the breaker, and the expected list would not match
    // if there were a second message.
    const supportedTraits = [panel, breaker, traitInfo(KindraTrait), {}];
    Realtime.current.push(notify('panel', panel, named('Garage', 1)));
    Realtime.current.push(
      notify('panel', description, stateRevision(DeviceDescriptionTrait, { supportedTraits })),
    );
    await settle();
    expect(frontend.sentMessages()).toMatchObject([
      { ...addressTrait('panel', breaker), msg: { oneofKind: 'revisionRequest' } },
    ]);
  });

  test('an instance that was removed starts again with any revision', () => {
    // The removal is announced by the device description trait, and the payload names the instance
    // that is gone. Without it, major 1 would be ignored as older than the stored 7.
    const eventPayload = RemovedEvent.toBinary({ traitInfo: panel });
    const events = { events: [{ eventId: 3, millisSinceStart: 0, eventPayload }] };
    Realtime.current.push(notify('panel', panel, named('Garage', 7)));
    Realtime.current.push(
      about('panel', description, {
        oneofKind: 'traitNotify',
        traitNotify: { events, metrics: [] },
      }),
    );
    Realtime.current.push(notify('panel', panel, named('Replaced', 1)));
    expect(panelName()).toBe('Replaced');
  });

  test('the last sample of a metric is kept, decoded if its type is known', async () => {
    const sample = (sequenceNumber: number) =>
      MeterTrait_PowerMetric.toBinary(
        MeterTrait_PowerMetric.create({ metadata: { sequenceNumber } }),
      );
    // One list for each case: two samples of which the second counts, a sample of a metric without
    // a registered type, and a list without samples, which must leave no entry.
    const metrics = [
      { metricsId: 1, metrics: [sample(1), sample(2)] },
      { metricsId: 2, metrics: [sample(1)] },
      { metricsId: 4, metrics: [] },
    ];
    Realtime.current.push(
      about('panel', traitInfo(MeterTrait, 9), {
        oneofKind: 'traitNotify',
        traitNotify: { metrics },
      }),
    );
    // Samples are gathered for 16 ms and stored together, so nothing would be found before that.
    await jest.advanceTimersByTimeAsync(16);
    const stored = dataStore.getState().metrics.panel;
    const power = stored?.[TraitMetricMetadataKey.POWER_METRIC]?.[9]?.metrics;
    expect(power?.metadata?.sequenceNumber).toBe(2);
    // The sample couldn't be decoded, but the entry exists. Its start time and its metrics are
    // undefined, which toEqual treats like missing fields.
    expect(stored?.[TraitMetricMetadataKey.ENERGY_METRIC]?.[9]).toEqual({ metricsId: 2 });
    expect(stored?.[TraitMetricMetadataKey.AGGREGATE_STATS_METRIC]).toBeUndefined();
  });
});

test('events reach their subscribers in order, with the time at which they happened', () => {
  const heard: unknown[] = [];
  const listen = (name: string) =>
    TraitService.addTraitEventSubscription({
      messageType: KindraTrait_KindraEventEnd,
      callback: ({ event, eventTimeMillis, resourceId }) =>
        heard.push([name, event.eventStartMs?.timeMsec, eventTimeMillis, resourceId]),
    });
  // Both are registered here, in this order, but just the first subscription is kept for the
  // removal further down.
  const [first] = [listen('first'), listen('second')];
  const eventPayload = KindraTrait_KindraEventEnd.toBinary({
    eventStartMs: { timeMsec: '500' },
    restoredBranches: [],
  });
  // KindraTrait isn't among the traits of the set-up; a subscription to the event is enough for it
  // to be heard. The start of 1000 and the offset of 20 make the expected 1020, while the 500
  // comes from the payload itself.
  const event = about('panel', traitInfo(KindraTrait), {
    oneofKind: 'traitNotify',
    traitNotify: {
      metrics: [],
      events: {
        startTime: { timeMsec: '1000' },
        events: [{ eventId: 5, millisSinceStart: 20, eventPayload }],
      },
    },
  });
  Realtime.current.push(event);
  // Takes effect for the next push, so the same event is heard twice the first time and once the
  // second.
  TraitService.removeTraitEventSubscription(first);
  Realtime.current.push(event);
  expect(heard).toEqual([
    ['first', '500', 1020, 'panel'],
    ['second', '500', 1020, 'panel'],
    ['second', '500', 1020, 'panel'],
  ]);
});

describe('requests', () => {
  const target = addressTrait('panel', breaker);
  const breakerState = (major: number) =>
    notify('panel', breaker, stateRevision(CircuitBreakerTrait, {}, major));
  const refusal: StandardResponse = {
    resp: { oneofKind: 'responseForbidden', responseForbidden: {} },
  };
  const ok: StandardResponse = { resp: { oneofKind: 'responseOk', responseOk: {} } };

  /** What a request came to so far. */
  function follow(work: Promise<unknown>) {
    // The object is filled in when the promise settles, so a test can look at a request that is
    // still pending instead of waiting for it. Handling the rejection here also keeps an expected
    // failure from ending the test as an unhandled one.
    const outcome = { state: 'pending', value: undefined as unknown };
    const end = (state: string) => (value: unknown) =>
      void Object.assign(outcome, { state, value });
    work.then(end('resolved'), end('rejected'));
    return outcome;
  }

  // The target is also named as the trait that changes, so an accepted command needs a newer
  // breaker state before it is done. Leaving out the time limit passes undefined, which selects
  // the default of the service.
  const press = (timeoutMs?: number) =>
    follow(
      TraitService.sendTraitCommandRequest(
        BreakerCommand.create(),
        BreakerCommand,
        target,
        [target],
        timeoutMs,
      ),
    );

  // Takes the metadata of the command that was sent last, since an answer is matched by its
  // request id. The command must therefore have gone out already, which is why the tests settle
  // first. Another address in the second parameter changes just the trait that the answer is
  // about.
  function answer(standardResponse: StandardResponse, to = target): void {
    const { msg } = frontend.sentMessages().at(-1) ?? {};
    const { requestMetadata } = msg?.oneofKind === 'commandRequest' ? msg.commandRequest : {};
    const commandResponse: CommandResponse = {
      requestMetadata,
      response: { oneofKind: 'standardResponse', standardResponse },
    };
    Realtime.current.push({ ...to, msg: { oneofKind: 'commandResponse', commandResponse } });
  }

  test('a command is done when it is accepted and the new state has arrived', async () => {
    // Gives the command a state to compare with: major 1 is recorded at the sending, so the
    // acceptance alone isn't enough, and major 2 completes it at the next check, which comes every
    // 100 ms.
    Realtime.current.push(breakerState(1));
    const command = press();
    await settle();
    answer(ok);
    await jest.advanceTimersByTimeAsync(5000);
    expect(command.state).toBe('pending');
    Realtime.current.push(breakerState(2));
    await jest.advanceTimersByTimeAsync(100);
    expect(command.state).toBe('resolved');
  });

  test('a refusal ends a command at once, but not the answer of another trait', async () => {
    const command = press();
    await settle();
    // Carries the right request id but comes from breaker 4, so it must not count for a command to
    // breaker 3.
    answer(refusal, addressTrait('panel', traitInfo(CircuitBreakerTrait, 4)));
    await jest.advanceTimersByTimeAsync(100);
    expect(command.state).toBe('pending');
    answer(refusal);
    await jest.advanceTimersByTimeAsync(100);
    // A refusal resolves the request, and no new state is waited for, since none will come of it.
    expect(command).toMatchObject({
      state: 'resolved',
      value: { response: { standardResponse: refusal } },
    });
  });

  test('a command without an answer fails in time', async () => {
    const command = press(3000);
    // Looks shortly before and shortly after the limit of 3000 ms, at 2900 and at 3100.
    await jest.advanceTimersByTimeAsync(2900);
    expect(command.state).toBe('pending');
    await jest.advanceTimersByTimeAsync(200);
    expect(command.state).toBe('rejected');
  });

  test('a breaker pressed without a connection does not move when it is back', async () => {
    Realtime.current.drop();
    // The request waits for a connection first and gives up in less than ten seconds. By the time
    // the connection returns, nothing must be left that could still be sent.
    const command = press();
    await jest.advanceTimersByTimeAsync(10_000);
    expect(command.state).toBe('rejected');
    // A time-out would mean that the command may have been carried out.
    expect(command.value).not.toBeInstanceOf(TimeoutError);
    await Realtime.current.connect({ resumed: true });
    await settle();
    expect(frontend.sentMessages()).toEqual([]);
  });

  test('a command that the service could not take is not tried after its time', async () => {
    frontend.answers.SendMessages = () => Promise.reject(new RpcError('Down', 'UNAVAILABLE'));
    const command = press();
    // Such as joining a Wi-Fi, for which the panel has minutes.
    const longCommand = press(180_000);
    // Both commands fail to go out, but the default time limit ends the first one sooner. The
    // second has 180 seconds for its answer, yet it has failed after twenty, because the time for
    // sending has a limit of its own.
    await jest.advanceTimersByTimeAsync(10_000);
    expect([command.state, longCommand.state]).toEqual(['rejected', 'pending']);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(longCommand.state).toBe('rejected');
    // Counted once both have given up. Another minute must not add a try.
    const tries = frontend.sentMessages().length;
    expect(tries).toBeGreaterThan(1);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(frontend.sentMessages()).toHaveLength(tries);
  });

  test('a command that was answered is not sent again, though the service seemed to be down', async () => {
    // The service reports a failure although the command got through, as the answer below shows.
    frontend.answers.SendMessages = () => Promise.reject(new RpcError('Down', 'UNAVAILABLE'));
    const command = press();
    await settle();
    answer(ok);
    // No breaker state was known before, which counts as major -1, so 1 is new enough. Together
    // with the answer this completes the command, and the error of the sending is dropped.
    Realtime.current.push(breakerState(1));
    await jest.advanceTimersByTimeAsync(60_000);
    expect(command.state).toBe('resolved');
    expect(frontend.sentMessages()).toHaveLength(1);
  });

  // The kind of error tells the caller what is known: after the first code the command wasn't
  // taken, after the second it may have been.
  test.each([
    ['UNAVAILABLE', GrpcError],
    // The one try may have arrived.
    ['DEADLINE_EXCEEDED', TimeoutError],
  ])(
    'a command that fails as %s is not sent by a phone that wakes up later',
    async (code, failure) => {
      frontend.answers.SendMessages = () => Promise.reject(new RpcError('Down', code));
      const command = press();
      await settle();
      // Sets the clock ahead by an hour without running the timers in between, as when a phone
      // sleeps. A repeat that was planned before wakes up after the deadline and must not send.
      jest.setSystemTime(Date.now() + 3_600_000);
      await jest.advanceTimersByTimeAsync(1000);
      expect(frontend.sentMessages()).toHaveLength(1);
      expect(command.value).toBeInstanceOf(failure);
    },
  );

  test('a new name waits a while for the connection and is set on the current revision', async () => {
    // A set request is built on the stored revision, so there must be one. It outlives the loss of
    // the connection.
    Realtime.current.push(notify('panel', panel, named('Garage', 4, 2)));
    Realtime.current.drop();
    const payload = { payload: PanelTrait.toBinary(PanelTrait.create({ name: 'Cellar' })) };
    const rename = () =>
      follow(TraitService.sendTraitSetRequest(payload, addressTrait('panel', panel)));
    // Waits longer than the connection is given, so this first attempt fails and never shows up
    // among the sent messages.
    const tooEarly = rename();
    await jest.advanceTimersByTimeAsync(10_000);
    expect(tooEarly.state).toBe('rejected');
    const set = rename();
    await jest.advanceTimersByTimeAsync(5000);
    await Realtime.current.connect({ resumed: true });
    await settle();
    // One message, that of the second attempt, which was still waiting after five seconds. It
    // carries the stored revision 4.2, and the update type 1 is the merge that leaves the other
    // fields alone.
    expect(frontend.sentMessages()).toMatchObject([
      {
        msg: {
          setRequest: {
            updateType: 1,
            stateRevision: { revision: { major: 4, minor: 2 }, payload },
          },
        },
      },
    ]);
    // Being sent doesn't complete it. With neither an answer nor a newer state it runs into its
    // time limit.
    expect(set.state).toBe('pending');
    await jest.advanceTimersByTimeAsync(10_000);
    expect(set.state).toBe('rejected');
  });

  test('a change that the service leaves unanswered fails in time, and is not made again', async () => {
    // A promise that never settles plays a service that stays silent. The invitation may have been
    // made all the same, so the one call must remain the only one.
    frontend.answers.InviteUserForSite = () => new Promise(() => {});
    const request = { userEmail: 'kim@example.com', siteId: 'site' };
    const change = callGrpcForChange(MobileFrontendServiceMethods.InviteUserForSite, request);
    const invitation = follow(change);
    await jest.advanceTimersByTimeAsync(20_000);
    expect(invitation.state).toBe('rejected');
    await jest.advanceTimersByTimeAsync(60_000);
    expect(frontend.callsOf('InviteUserForSite')).toHaveLength(1);
  });

  // The two codes stand for the two things a caller can know: with the first the request may have
  // been carried out, with the second it was not taken.
  const LOST = 'DEADLINE_EXCEEDED';
  const REFUSED = 'UNAVAILABLE';
  const invitation = { userEmail: 'kim@example.com', siteId: 'site' };

  // The columns are the codes of the successive tries, the expected number of calls and the
  // expected error. Three refusals and a success make 4 calls; twenty refusals are more than are
  // used up, since the tries end after 11; a lost answer ends them at the second call.
  test.each([
    ['refused at first', [REFUSED, REFUSED, REFUSED], 4, undefined],
    ['refused each time', Array(20).fill(REFUSED), 11, GrpcError],
    ['left without an answer after a refusal', [REFUSED, LOST], 2, TimeoutError],
  ])(
    'what sends an e-mail is tried again unless one may have gone out: %s',
    async (_, codes, calls, failure) => {
      frontend.answers.InviteUserForSite = () => {
        // Uses up one code for each call. Once there are none left, the service accepts.
        const code = codes.shift();
        return code ? Promise.reject(new RpcError('Down', code)) : {};
      };
      const sending = follow(
        callGrpcOnce(MobileFrontendServiceMethods.InviteUserForSite, invitation),
      );
      await jest.advanceTimersByTimeAsync(60_000);
      expect(frontend.callsOf('InviteUserForSite')).toHaveLength(calls);
      if (failure) expect(sending.value).toBeInstanceOf(failure);
      else expect(sending.state).toBe('resolved');
    },
  );

  // One lost answer among the tries is enough to leave the outcome unknown, even when later tries
  // are refused. The caller may report the change as unmade if, and only if, no try can have got
  // through.
  test.each([
    ['as unmade if each try was refused', [], GrpcError],
    ['as unknown if one of them got no answer', [REFUSED, LOST], TimeoutError],
  ])('a change that the service takes in vain for too long fails %s', async (_, codes, failure) => {
    frontend.answers.DismissDispatch = () =>
      Promise.reject(new RpcError('Down', codes.shift() ?? REFUSED));
    const request = { siteId: 'site', dispatchId: 'tip' };
    const change = follow(callGrpcForChange(MobileFrontendServiceMethods.DismissDispatch, request));
    await jest.advanceTimersByTimeAsync(20_000);
    expect(change.value).toBeInstanceOf(failure);
  });

  test('a set of something unknown fails without being sent', async () => {
    // No state of the breaker has been pushed, so there is no revision to build the request on,
    // and it fails before anything goes out.
    const set = follow(TraitService.sendTraitSetRequest({ payload: new Uint8Array() }, target));
    await settle();
    expect(set.state).toBe('rejected');
    expect(frontend.sentMessages()).toEqual([]);
  });
});

describe('the channel', () => {
  const isCurrent = (id = 'panel') => areStatesCurrentSelector(id)(currentStates.getState());

  const setAppState = (status: AppStateStatus) => {
    // Goes through the listeners that the mock has recorded, which include those of earlier
    // set-ups as long as the mock isn't cleared.
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(status);
  };

  // One row for each call: the name of the subscribing channel, followed by the resources asked
  // for, such as phone-1, panel, site.
  const subscriptions = () =>
    frontend
      .callsOf('SubscribeAndGetTraits')
      .map(({ request }) => [
        request.subscriberResourceId.id,
        ...request.resources.map(({ resourceId }: { resourceId: { id: string } }) => resourceId.id),
      ]);

  /** Every resource is a panel with this name. */
  const answerWith = (stateRevision: ReturnType<typeof named>) => {
    // Replaces whatever answer was scripted before, so calling it also ends a refusal.
    frontend.answers.SubscribeAndGetTraits = ({ resources }) => ({
      resourceWithTraits: resources.map(({ resourceId }: { resourceId: object }) => ({
        resourceId,
        traitInstances: [
          {
            traitMetadata: panel.traitMetadata,
            instanceId: panel.traitInstanceId,
            stateRevision,
          },
        ],
      })),
    });
  };

  // The answer has to be scripted before the resources are set, as that triggers the call. The
  // second, shorter list asks for nothing new, and the site stays subscribed: later reconnections
  // still name it.
  beforeEach(async () => {
    answerWith(named('Garage', 1));
    TraitService.setResourceIds(['panel', 'site']);
    await settle();
    TraitService.setResourceIds(['panel']);
    await settle();
  });

  test('subscribes a resource once, with every trait that the app knows', () => {
    expect(subscriptions()).toEqual([['phone-1', 'panel', 'site']]);
    const [{ request } = { request: undefined }] = frontend.callsOf('SubscribeAndGetTraits');
    const traitIds = request.resources[0].traitMetadata.map(
      ({ traitId }: { traitId: number }) => traitId,
    );
    // Three ids for the three traits of the set-up. The metric registered there adds none.
    expect(traitIds).toEqual([1, 12, 15]);
    expect(panelName()).toBe('Garage');
  });

  test('vouches for no state once a gap lasts, and for all again when what was missed has come', async () => {
    const isCurrentAfter = async (millis: number) => {
      await jest.advanceTimersByTimeAsync(millis);
      return isCurrent();
    };
    // Two gaps of which the first ends after 900 ms and the second lasts. The 900 ms of the first
    // don't count towards the second, which is given its full second before the states are
    // doubted.
    Realtime.current.drop();
    expect(await isCurrentAfter(900)).toBe(true);
    await Realtime.current.connect({ resumed: true });
    expect(await isCurrentAfter(900)).toBe(true);
    Realtime.current.drop();
    expect(await isCurrentAfter(1000)).toBe(false);
    let answer = () => {};
    // Holds back the reply to the ping. Being connected again isn't enough: the states count as
    // current when the reply is there, two seconds later, and not before.
    Realtime.current.connection.ping = () =>
      new Promise<void>((resolve) => {
        answer = resolve;
      });
    await Realtime.current.connect({ resumed: true });
    expect(await isCurrentAfter(2000)).toBe(false);
    answer();
    expect(await isCurrentAfter(0)).toBe(true);
    // A resumed connection needs no new subscription, so the call of the set-up remains the only
    // one.
    expect(subscriptions()).toHaveLength(1);
  });

  test('is tried again as soon as the internet is back', async () => {
    Realtime.current.drop();
    ReconnectEventEmitter.emit(ReconnectEvents.REFETCH_ACTIVE_QUERIES);
    await settle();
    expect(isCurrent()).toBe(true);
  });

  test('is doubted when the app wakes up, and replaced if it has died meanwhile', async () => {
    const client = Realtime.current;
    const wakeUp = async () => {
      setAppState('background');
      setAppState('active');
      await jest.advanceTimersByTimeAsync(300);
      return isCurrent();
    };
    expect(await wakeUp()).toBe(true);
    // The client object stays while its connection is dead. Its states are doubted within 300 ms,
    // but the client itself is replaced later, during the next three seconds.
    client.connection.isAlive = false;
    expect(await wakeUp()).toBe(false);
    expect(Realtime.current).toBe(client);
    await jest.advanceTimersByTimeAsync(3000);
    const next = Realtime.current;
    expect(next).not.toBe(client);
    expect(isCurrent()).toBe(false);
    // The new connection is kept, however slow it is.
    next.connection.isAlive = false;
    await next.connect();
    await jest.advanceTimersByTimeAsync(10_000);
    // Ten seconds are well beyond the time after which the old client was given up, so a new one
    // that was judged by the same measure would be gone by now.
    expect([isCurrent(), Realtime.current === next]).toEqual([true, true]);
  });

  test('vouches for nothing, nor for the last figures, when the app was away for minutes', async () => {
    dataStore.getState().handleMetrics([{ resourceId: 'panel', key: 'power', instances: {} }]);
    const comeBackAfter = async (millis: number) => {
      setAppState('background');
      await jest.advanceTimersByTimeAsync(millis);
      setAppState('active');
      // Read right after the app becomes active, with no settling: old states and figures must be
      // marked before a screen can show them. A minute away does no harm, two minutes do.
      return [isCurrent(), staleResources.getState().panel ?? false];
    };
    expect(await comeBackAfter(60_000)).toEqual([true, false]);
    expect(await comeBackAfter(120_000)).toEqual([false, true]);
    await settle();
    expect(isCurrent()).toBe(true);
  });

  test('vouches for nothing when the app wakes up to a gap that has only just been noticed', async () => {
    setAppState('background');
    // The gap is brand new when the app wakes up, so the second of patience that a gap normally
    // gets would still be running. It must not apply here, since the connection may have been gone
    // for much longer.
    Realtime.current.drop();
    setAppState('active');
    await jest.advanceTimersByTimeAsync(1);
    expect(isCurrent()).toBe(false);
  });

  test('a resource that was heard by the way is still asked for its other states', async () => {
    // Puts a state of the shed into the store without a subscription, so being in the store must
    // not be taken for being subscribed.
    Realtime.current.push(notify('shed', panel, named('Shed', 1)));
    TraitService.setResourceIds(['shed']);
    await settle();
    expect(subscriptions().at(-1)).toEqual(['phone-1', 'shed']);
  });

  test('brings nothing older than what has arrived since it was lost', async () => {
    const older = frontend.answers.SubscribeAndGetTraits;
    let arrive = () => {};
    frontend.answers.SubscribeAndGetTraits = async (request) => {
      // Holds the answer until the test lets it arrive, and builds it from the old script, which
      // still says Garage with major 1.
      await new Promise<void>((resolve) => {
        arrive = resolve;
      });
      return older?.(request) ?? {};
    };
    Realtime.current.drop();
    // Not a resumed connection, so messages may have been missed and the resources are subscribed
    // anew, which makes the second call.
    await Realtime.current.connect();
    await settle();
    expect(subscriptions()).toHaveLength(2);
    // Overtakes the held answer. When that arrives with major 1 it loses against major 2, but it
    // still completes the subscription, and the states are current again.
    Realtime.current.push(notify('panel', panel, named('Cellar', 2)));
    expect(isCurrent()).toBe(false);
    arrive();
    await settle();
    expect([panelName(), isCurrent()]).toEqual(['Cellar', true]);
  });

  describe('asks until it is answered', () => {
    // Wraps the answer that is scripted at this moment. A call is refused as a whole if the
    // refused resource is among those it asks for, and without an id every call is refused.
    const refuse = (status: string, refusedId?: string) => {
      const answered = frontend.answers.SubscribeAndGetTraits;
      frontend.answers.SubscribeAndGetTraits = (request) => {
        const isRefused =
          !refusedId ||
          request.resources.some(
            ({ resourceId }: { resourceId: { id: string } }) => resourceId.id === refusedId,
          );
        if (isRefused) throw new RpcError('Refused', status);
        return answered?.(request) ?? {};
      };
    };

    test('also when a home is refused, which keeps no other one blank', async () => {
      refuse('PERMISSION_DENIED', 'strange');
      TraitService.setResourceIds(['strange', 'own']);
      await settle();
      // The common call for both was refused, so the own home can have its state just because the
      // resources are then asked for separately.
      expect([panelName('strange'), panelName('own')]).toEqual([undefined, 'Garage']);

      answerWith(named('Garage', 1));
      await jest.advanceTimersByTimeAsync(15_000);
      expect(panelName('strange')).toBe('Garage');
      const asked = subscriptions().length;
      // Once all have answered, the asking must stop, so a further minute adds no call.
      await jest.advanceTimersByTimeAsync(60_000);
      expect(subscriptions()).toHaveLength(asked);
    });

    test('after a gap too, and vouches for those that have answered', async () => {
      refuse('PERMISSION_DENIED', 'site');
      Realtime.current.drop();
      await Realtime.current.connect();
      await settle();
      // The panel has answered since the gap and the site has not, so being current is kept for
      // each resource on its own.
      expect([isCurrent('panel'), isCurrent('site')]).toEqual([true, false]);
    });

    test('ever more seldom when the refusal stays, but at once for a user who returns', async () => {
      refuse('NOT_FOUND');
      TraitService.setResourceIds(['gone']);
      await jest.advanceTimersByTimeAsync(3_600_000);
      // At a steady 15 seconds, an hour would bring 240 errors, so fewer than 10 means that the
      // waits grow.
      expect(errorLogger.mock.calls.length).toBeLessThan(10);
      answerWith(named('Garage', 1));
      // The next planned try may be far off by now. Coming back to the app asks at once.
      setAppState('active');
      await settle();
      expect(panelName('gone')).toBe('Garage');
    });

    test('also after a reconnection, for what has changed meanwhile', async () => {
      refuse('UNAVAILABLE');
      Realtime.current.drop();
      await Realtime.current.connect();
      await jest.advanceTimersByTimeAsync(120_000);
      expect(panelName('panel')).toBe('Garage');
      // Major 2 is needed for the difference to show, since an equal major wouldn't replace the
      // stored Garage.
      answerWith(named('Cellar', 2));
      await jest.advanceTimersByTimeAsync(20_000);
      expect([panelName('panel'), panelName('site')]).toEqual(['Cellar', 'Cellar']);
    });

    test('but not for a user who has signed out', async () => {
      refuse('NOT_FOUND');
      TraitService.setResourceIds(['gone']);
      await settle();
      await closeRealtimeClients();
      const [asked, clients] = [subscriptions().length, Realtime.clients.length];
      // A minute is enough for a planned try to show up. Neither a call nor a new client may
      // follow the sign-out.
      await jest.advanceTimersByTimeAsync(60_000);
      expect([subscriptions().length, Realtime.clients.length]).toEqual([asked, clients]);
    });
  });

  test('follows its new name, and subscribes under it', async () => {
    frontend.answers.AblyToken = () => ({ token: '{"issued":1}', channelName: 'phone-2' });
    await Realtime.current.connect({ channel: 'phone-2' });
    await settle();
    Realtime.current.push(notify('panel', panel, named('Cellar', 2)), 'phone-2');
    // Has the highest major of all, so it would win if the old channel were still listened to.
    Realtime.current.push(notify('panel', panel, named('unheard', 3)), 'phone-1');
    expect(panelName()).toBe('Cellar');
    expect(subscriptions().at(-1)).toEqual(['phone-2', 'panel', 'site']);
  });

  test('answers a token that is not JSON with an error that does not quote it', async () => {
    frontend.answers.AblyToken = () => ({ token: 'secret', channelName: 'phone-1' });
    const { error, token } = await Realtime.current.requestToken();
    expect(token).toBeNull();
    expect(String(error)).toContain('not JSON');
    // A JSON parser may quote its input in its message, so the log is searched for the token as
    // well as the error for its wording.
    expect(String(errorLogger.mock.calls)).not.toContain('secret');
  });

  test('sign-out says goodbye, closes the connection, and the next user starts afresh', async () => {
    const lastUsers = Realtime.current;
    await closeRealtimeClients();
    expect(frontend.callsOf('MultiResourceUnsubscribe')).toHaveLength(1);
    expect(lastUsers.connection.state).toBe('closed');

    setUp();
    await settle();
    expect(Realtime.current).not.toBe(lastUsers);
    await Realtime.current.connect();
    TraitService.setResourceIds(['other']);
    await settle();
    // The second user's row lacks the panel and the site: the list of the first one is gone.
    expect(subscriptions()).toEqual([
      ['phone-1', 'panel', 'site'],
      ['phone-1', 'other'],
    ]);
  });

  test('after a sign-out without a connection the same home is subscribed again, and stays so', async () => {
    Realtime.current.drop();
    TraitService.resetResourceIds();
    await closeRealtimeClients();

    setUp();
    // Set while there is no connection yet, so the subscription has to wait for it and then go out
    // once.
    TraitService.setResourceIds(['panel', 'site']);
    await settle();
    await Realtime.current.connect();
    // Leaves time for a goodbye that was put off at the sign-out. If it came now, it would cancel
    // the subscriptions of the same home that have just been made.
    await jest.advanceTimersByTimeAsync(60_000);
    expect(subscriptions()).toEqual([
      ['phone-1', 'panel', 'site'],
      ['phone-1', 'panel', 'site'],
    ]);
    expect(frontend.callsOf('MultiResourceUnsubscribe')).toEqual([]);
  });

  test("a goodbye that the service could not take is not said again in the next user's name", async () => {
    frontend.answers.MultiResourceUnsubscribe = () =>
      Promise.reject(new RpcError('Down', 'UNAVAILABLE'));
    const signedOut = closeRealtimeClients();
    // The clock moves on before the promise is awaited, because timers that the sign-out may be
    // waiting for don't run by themselves.
    await jest.advanceTimersByTimeAsync(2000);
    await signedOut;
    changeUser();
    const goodbyes = frontend.callsOf('MultiResourceUnsubscribe').length;
    await jest.advanceTimersByTimeAsync(60_000);
    expect(goodbyes).toBeGreaterThan(0);
    expect(frontend.callsOf('MultiResourceUnsubscribe')).toHaveLength(goodbyes);
  });

  test("the next user sees nothing of the last one's home, not even what was on its way", async () => {
    const lastUsers = Realtime.current;
    // An empty sample is still a sample. Its metric has no registered type, so it would be stored
    // undecoded if it got through.
    const metrics = [{ metricsId: 2, metrics: [new Uint8Array()] }];
    const reading = about('panel', panel, {
      oneofKind: 'traitNotify',
      traitNotify: { metrics },
    });
    lastUsers.push(notify('panel', panel, named('Garage', 1)));
    // Still among the gathered samples when the sign-out begins, as storing them takes 16 ms.
    lastUsers.push(reading);
    const signedOut = closeRealtimeClients();
    // Arrives while the sign-out is running, on a client that isn't closed completely yet or has
    // just been.
    lastUsers.push(notify('panel', panel, named('Garage', 2)));
    lastUsers.push(reading);
    await signedOut;
    // Longer than the 16 ms after which gathered samples are stored, so any that were left over
    // would show up below.
    await jest.advanceTimersByTimeAsync(100);
    expect(dataStore.getState().traits).toEqual({});
    expect(dataStore.getState().metrics).toEqual({});
  });

  test('an answer for the last user does not reach the next one', async () => {
    let arrive: (answer: object) => void = () => {};
    // Builds the real answer before the script is replaced, so that what arrives late would give
    // the resource a name if it were accepted.
    const late = frontend.answers.SubscribeAndGetTraits?.({
      resources: [{ resourceId: { id: 'late' } }],
    });
    frontend.answers.SubscribeAndGetTraits = () =>
      new Promise<object>((resolve) => {
        arrive = resolve;
      });
    TraitService.setResourceIds(['late']);
    await settle();
    await closeRealtimeClients();
    arrive((await late) ?? {});
    await settle();
    expect(panelName('late')).toBeUndefined();
  });
});
