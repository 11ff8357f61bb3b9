/** @jest-environment node */
import { TimeoutError, waitUntil } from '@/core/utilities/waiting';
import {
  RemoveCircuitBreakerRequest,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandResponses as SwitchAnswer,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommand,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SetRequest_UpdateType } from '@/messages/io/wexo/traits/common/common';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import {
  PanelTrait_PanelCommandResponses as PanelAnswer,
  PanelTrait_PanelCommandRequests as PanelCommand,
  PanelTrait,
} from '@/messages/io/wexo/traits/panel/panel';
import { SiteTopologyTrait } from '@/messages/io/wexo/traits/topology/topology';
import { serviceEndpoints } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { closeRealtimeClients } from '@/shell/signOut';
import { addressTrait, createRequestMetadata } from '../shared/traitMessages';
import { Simulator } from '../testing/simulator';
import {
  callGrpc,
  callGrpcOnce,
  dataStore,
  GrpcFrontendService,
  MobileFrontendServiceMethods,
  sendTraitCommandRequest,
  sendTraitSetRequest,
  type TraitInstance,
  TraitMetadataKey,
  TraitMetricMetadataKey,
  TraitService,
} from '.';

// The tests run in Node, where there is no phone to ask, so the client gets a fixed device id.
jest.mock('@/platform/deviceInformation', () => ({
  deviceInformation: {},
  getDeviceId: async () => 'device',
}));
jest.mock('@/platform/protectedStorage');
// Looks up the global fetch at each call, not once when the mock is set up.
jest.mock('expo/fetch', () => ({
  fetch: (...call: Parameters<typeof fetch>) => globalThis.fetch(...call),
}));
// Jest's default of 5 seconds could be too short here, as the tests wait for real connections,
// delays and pushed values.
jest.setTimeout(30_000);

let simulator: Simulator;
/**
 * Taken before the first call that needs a token, so that the test of the token's end can reckon
 * from it.
 */
let signedInAt: number;
/**
 * Empty until beforeAll has read the topology. The helpers below are functions for that reason:
 * they look up the id and the store's current state at each call.
 */
let panelId: string;

const traits = () => dataStore.getState().traits[panelId];
const panelName = () => traits()?.[TraitMetadataKey.PANEL]?.[1]?.state.name;
const until = (condition: () => boolean) => waitUntil(condition, 20, 15_000);

/** The panel that the home's topology begins with. */
function findPanel(siteId: string): string {
  const sites = dataStore.getState().traits[siteId]?.[TraitMetadataKey.SITE_TOPOLOGY];
  // Until the topology has arrived, an empty one is searched, which holds no panel.
  const text = SiteTopologyTrait.toJsonString(sites?.[1]?.state ?? SiteTopologyTrait.create());
  // Searching the JSON text spares a walk through the nested nodes. From
  // '"wexoPanelNode":{"panel":{"resourceId":{"id":"p1"' it takes p1; without a match it gives '',
  // which beforeAll reads as not there yet.
  return /"wexoPanelNode":\{"panel":\{"resourceId":\{"id":"([^"]+)/.exec(text)?.[1] ?? '';
}

beforeAll(async () => {
  // The realtime client warns of each interruption.
  jest.spyOn(console, 'warn').mockImplementation();
  simulator = await Simulator.start('gen3@example.com');
  // Must be set before TraitService connects, or the client would look for the realtime service
  // elsewhere.
  serviceEndpoints.realtime = simulator.address;
  signedInAt = Date.now();
  TraitService.setup({
    enableDevLogging: false,
    errorLogger: () => {},
    breadcrumbLogger: () => {},
    host: `${simulator.address}/mobile-frontend`,
    getToken: async () => `Bearer ${await identity.getAccessToken()}`,
    ablyEnabled: () => true,
    subscribeTraitsWithCallbacks: [
      { trait: PanelTrait },
      { trait: SiteTopologyTrait },
      { trait: SwitchLoadManagementTrait },
    ],
    subscribeMetricsWithCallbacks: [{ trait: MeterTrait_PowerMetric }],
  });
  const { sitesWithAcceptance } = await callGrpc(MobileFrontendServiceMethods.GetSitesForUser, {});
  const siteId = sitesWithAcceptance[0]?.site?.siteId ?? '';
  // The panel's id isn't known at first. The site is subscribed so that its topology arrives, and
  // the panel can be subscribed only with the id found in there.
  TraitService.setResourceIds([siteId]);
  await until(() => findPanel(siteId) !== '');
  panelId = findPanel(siteId);
  TraitService.setResourceIds([panelId]);
  // The helpers need a stored panel state: without one, panel() would throw in the first test that
  // renames or commands it.
  await until(() => panelName() !== undefined);
});

afterAll(async () => {
  // Closed before the simulator stops, so that the client doesn't take the stop for an
  // interruption and try to connect again.
  await closeRealtimeClients();
  simulator.stop();
});

/** Addresses a trait instance as the panel itself named it. */
function target(instance?: TraitInstance) {
  if (!instance) throw new Error('The panel has no such trait');
  const { traitMetadata, traitInstanceId } = instance;
  // The store keeps the instance id as a bare number, while an address wraps it: 1 becomes { id: 1
  // }.
  return addressTrait(panelId, { traitMetadata, traitInstanceId: { id: traitInstanceId } });
}

const panel = () => target(traits()?.[TraitMetadataKey.PANEL]?.[1]);
/**
 * The instances are keyed by number, and Object.values lists such keys in ascending order. An
 * index therefore keeps pointing at the same switch while its state changes, as long as no
 * instance comes or goes.
 */
const switches = () => Object.values(traits()?.[TraitMetadataKey.SWITCH_LOAD_MANAGEMENT] ?? {});

const rename = (name: string) =>
  sendTraitSetRequest(PanelTrait, {
    payload: PanelTrait.create({ name }),
    instanceMetadata: panel(),
  });

/** Renames the panel as another phone would, so that this phone gets no answer. */
async function renameUnheard(name: string): Promise<void> {
  const client = GrpcFrontendService.getClient();
  // Another device id gets a channel of its own, and the answer goes to that channel, to which
  // this phone doesn't listen.
  const { channelName } = await client.callGrpc({ deviceId: 'another' }, client.ablyToken);
  // A change has to name the revision it builds on; one that is out of date is refused.
  const revision = traits()?.[TraitMetadataKey.PANEL]?.[1]?.currentRevision;
  const payload = { payload: PanelTrait.toBinary(PanelTrait.create({ name })) };
  // MERGE leaves the rest of the panel's state alone, although the payload is a PanelTrait with
  // nothing but a name.
  const setRequest = {
    requestMetadata: createRequestMetadata(channelName),
    stateRevision: { revision, payload },
    updateType: SetRequest_UpdateType.MERGE,
  };
  const message = { ...panel(), msg: { oneofKind: 'setRequest' as const, setRequest } };
  await client.callGrpc({ msgs: [message] }, client.sendMessages);
}

/** Takes the last one, so that the tests switch an ordinary circuit: the first is the charger's. */
const findClosedSwitch = () =>
  switches().findLastIndex(({ state }) => {
    // If no switch fits, the index is -1, switches()[-1] is undefined, and target throws instead
    // of addressing a wrong circuit.
    const maySwitch = state.config?.shedPolicy === ShedPolicy.IS_SHEDDABLE;
    return maySwitch && state.switchState === SwitchState.CLOSED;
  });

function disconnect(index: number, timeoutMs?: number) {
  // The same address serves as the target and in changingTraits, so the command is done only when
  // this very switch shows a newer state.
  const instanceMetadata = target(switches()[index]);
  // fromBinary relies on this, hence the bind; it is passed on as a bare function.
  return sendTraitCommandRequest(SwitchCommand, SwitchAnswer.fromBinary.bind(SwitchAnswer), {
    commandRequest: {
      request: { oneofKind: 'disconnectSwitchRequest', disconnectSwitchRequest: {} },
    },
    instanceMetadata,
    changingTraits: [instanceMetadata],
    timeoutMs,
  });
}

test('a circuit is off once the panel has said so', async () => {
  const index = findClosedSwitch();
  await disconnect(index);
  // Read without until, since disconnect has already waited for the switch's new state.
  expect(switches()[index]?.state.switchState).toBe(SwitchState.OPEN);
});

const sendPanelCommand = (request: PanelCommand['request']) =>
  sendTraitCommandRequest(PanelCommand, PanelAnswer.fromBinary.bind(PanelAnswer), {
    commandRequest: { request },
    instanceMetadata: panel(),
  });

test('what only an installer may do is refused', async () => {
  const removeCircuitBreakerRequest = RemoveCircuitBreakerRequest.create();
  await expect(
    sendPanelCommand({ oneofKind: 'removeCircuitBreakerRequest', removeCircuitBreakerRequest }),
  ).rejects.toThrow('[SendTraitCommandRequest] responseForbidden error');
});

// Not tested with a slow command to `PanelTrait`: carried out late, it would give the panel a new
// revision in the middle of the next test, whose rename would then be refused as out of date.
test.each([
  ['the phone', { outcome: 'ignored' }],
  ['the service', { outcome: 'refused', reason: 'responseTimeoutError' }],
])('a command for whose answer %s waits in vain counts as unanswered', async (_, mishap) => {
  await simulator.steer('next-command', { ...mishap, name: 'SwitchLoadManagementTrait' });
  const index = findClosedSwitch();
  // Both cases end in the same error by different ways: in one the phone's own wait of 1000 ms
  // runs out, in the other the service answers with responseTimeoutError, which
  // sendTraitCommandRequestLegacy turns into a TimeoutError.
  await expect(disconnect(index, 1000)).rejects.toThrow(TimeoutError);
  expect(switches()[index]?.state.switchState).toBe(SwitchState.CLOSED);
});

test('a refused change fails and leaves the state as it was', async () => {
  const before = panelName();
  await simulator.steer('next-command', { outcome: 'refused', name: 'PanelTrait' });
  // sendTraitSetRequest puts the whole answer into its message as JSON, and that is where this
  // word is found.
  await expect(rename('Refused')).rejects.toThrow('responseForbidden');
  expect(panelName()).toBe(before);
});

test('a fault shows on the panel until it is cleared', async () => {
  const account = 'gen3@example.com';
  const faults = () => traits()?.[TraitMetadataKey.PANEL]?.[1]?.state.activeFaults ?? [];
  await simulator.steer('raise-fault', { account, code: 'unconfiguredLoad' });
  // Faults are pushed to the phone, so both the raising and the clearing have to be waited for.
  await until(() => faults()[0]?.fault.oneofKind === 'unconfiguredLoad');
  await simulator.steer('clear-fault', { account });
  await until(() => faults().length === 0);
});

test('after a short interruption the phone hears what it missed', async () => {
  const subscribe = jest.spyOn(GrpcFrontendService, 'subscribeAndGetTraits');
  // Without this delay the client would reconnect before it had missed anything.
  await simulator.steer('faults', { service: 'realtime', delayMs: 1000, times: 1 });
  await simulator.steer('faults', { service: 'realtime', drop: true });
  // Goes to the mobile frontend, not over the realtime connection, and so gets through while this
  // phone is cut off.
  await renameUnheard('Renamed meanwhile');
  await until(() => panelName() === 'Renamed meanwhile');
  // The name must have come over the resumed connection; a new subscription would have brought it
  // too and hidden a failure to resume.
  expect(subscribe).not.toHaveBeenCalled();
});

test('after a lost connection everything is subscribed again', async () => {
  const subscribe = jest.spyOn(GrpcFrontendService, 'subscribeAndGetTraits');
  // With lose, the missed messages don't come after the reconnection, so only a new subscription
  // can bring the name.
  await simulator.steer('faults', { service: 'realtime', drop: true, lose: true });
  await renameUnheard('Renamed unheard');
  await until(() => subscribe.mock.calls.length > 0);
  // The site and the panel, both of which beforeAll asked for, have to be in the one request.
  expect(subscribe.mock.calls[0]?.[0].resources).toHaveLength(2);
  await until(() => panelName() === 'Renamed unheard');
  // Shows that the phone can write again: this change must build on the revision that came with
  // the new subscription, or it would be refused.
  await rename('Renamed again');
  expect(panelName()).toBe('Renamed again');
});

test('a service that is unavailable for a while gets the request later', async () => {
  // Three calls fail, so the fourth attempt is the first to get through; rename resolves only if
  // the client keeps trying that long.
  await simulator.steer('faults', { service: 'mobile-frontend', status: 503, times: 3 });
  await rename('Renamed after all');
  expect(panelName()).toBe('Renamed after all');
});

test('live power goes on with a new token when the old one ends', async () => {
  // Waits for one more power sample. A new sample is told by its identity, so an equal reading
  // counts too.
  const hearPower = async () => {
    const latest = () =>
      dataStore.getState().metrics[panelId]?.[TraitMetricMetadataKey.POWER_METRIC];
    const before = latest();
    await until(() => latest() !== before);
  };
  const getToken = jest.spyOn(GrpcFrontendService, 'getAblyToken');
  // 3,575,000 ms are 59 minutes and 35 seconds, which leaves 25 seconds of the hour. The later
  // step of 60,000 ms ends 35 seconds past it.
  const almostAnHour = signedInAt + 3_575_000;
  await simulator.steer('clock', { now: new Date(almostAnHour).toISOString() });
  await until(() => getToken.mock.results.length > 0);
  // The spy records the promise that getToken returned; awaiting it makes sure the new token is
  // there before the clock moves on.
  await getToken.mock.results[0]?.value;
  await hearPower();
  // From here on the old token has ended, so power can keep coming only if the connection has
  // taken up the new one.
  await simulator.steer('clock', { now: new Date(almostAnHour + 60_000).toISOString() });
  // The service looks at the tokens once a second.
  for (let second = 0; second < 3; second++) await hearPower();
});

test('a breaker map that the service doesn’t take at first is e-mailed once', async () => {
  const account = 'gen3@example.com';
  const fault = { service: 'mobile-frontend', operation: 'SendBreakerMap' };
  const send = () =>
    callGrpcOnce(MobileFrontendServiceMethods.SendBreakerMap, {
      panelResourceId: panelId,
      recipientsType: [],
    });
  await simulator.steer('faults', { ...fault, status: 503, times: 2 });
  // Succeeds although the first two attempts get a 503: that status means the request wasn't
  // taken, so sending it again can't double the e-mail.
  await send();
  // With this status the service may have sent the e-mail all the same.
  await simulator.steer('faults', { ...fault, status: 504, times: 1 });
  // The fault covers one call only, so a second attempt would succeed and send another e-mail. The
  // rejection shows that none was made.
  await expect(send()).rejects.toThrow(TimeoutError);
  const sent = await simulator.steer('breaker-maps', { account });
  // The one e-mail comes from the first send().
  expect(await sent.json()).toHaveLength(1);
});
