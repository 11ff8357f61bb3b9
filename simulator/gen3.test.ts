/** @jest-environment node */
import type { IMessageType, PartialMessage } from '@protobuf-ts/runtime';
import { ListDispatchesRequest } from '../src/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { ApiConnectivityTrait } from '../src/messages/io/wexo/traits/api_connectivity/api_connectivity';
import {
  SwitchLoadManagementConfig_Backup_Priority as BackupPriority,
  CircuitBreakerTrait_CircuitBreakerCommandRequests as BreakerCommands,
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  SwitchLoadManagementTrait,
} from '../src/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo, TraitMessage } from '../src/messages/io/wexo/traits/common/common';
import { ConnectivityTrait } from '../src/messages/io/wexo/traits/connectivity/connectivity';
import { ApplianceLoadManagementTrait } from '../src/messages/io/wexo/traits/load_management/load_management';
import {
  MeterTrait,
  MeterTrait_PowerMetric as PowerMetric,
} from '../src/messages/io/wexo/traits/metering/metering';
import { NMActiveConnectionStateReason as FailureReason } from '../src/messages/io/wexo/traits/network/common/common';
import {
  WiFiTrait,
  WiFiTrait_WiFiCommandResponses as WifiAnswers,
  WiFiTrait_WiFiCommandRequests as WifiCommands,
} from '../src/messages/io/wexo/traits/network/network';
import {
  SiteTrait_SiteCommandRequests as SiteCommands,
  SiteTrait,
} from '../src/messages/io/wexo/traits/site/site';
import {
  type SiteTopologyTrait_NodeItem as NodeItem,
  SiteTopologyTrait,
} from '../src/messages/io/wexo/traits/topology/topology';
import type { Home, Panel } from './homes/build';
import type { Call } from './service';
import { circuitNamed, steeringRoutes } from './steering';
import { addressed, signedInPhone } from './testPhone';
import { resourcesOf } from './traits/resources';
import { keyOf } from './traits/revisions';
import { reference, remoteReference } from './traits/trait';
import { WIFI_PASSWORD } from './traits/wifi';
import { World } from './world';

// Timers run on a fake clock that stands still until something advances it, so seconds in these
// tests cost no real time. It starts at noon in summer, and the lugs test below needs solar power
// to be flowing at that moment.
jest.useFakeTimers({ now: Date.parse('2026-06-21T12:00:00-07:00') });

/**
 * One table serves all tests, because each call to a route is handed the world that it should act
 * on.
 */
const routes = steeringRoutes();

/** An account's phone in a fresh world, which follows everything. */
async function visit(name: string, homeIndex = 0) {
  const world = new World();
  const phone = signedInPhone(world, `${name}@example.com`);
  const home = world.live(phone.account)[homeIndex] as Home;
  const panel = home.panels[0] as Panel;
  const resources = resourcesOf(phone.account);
  await phone.follow(...resources.map(({ id }) => id));
  await phone.hear(1000);
  // Both keys are made with the same first argument, so only the trait's info decides the match.
  // The result is undefined if the resource or the trait is missing, and the wiring test uses that
  // to find dangling references. `traits()` is called anew each time, so a test sees the state as
  // it is now.
  const traitAt = (resourceId: string, info?: TraitInfo) =>
    resources
      .find(({ id }) => id === resourceId)
      ?.traits()
      .find((one) => keyOf('', one.info) === keyOf('', info ?? {}));
  return {
    ...phone,
    world,
    home,
    panel,
    traitAt,
    tabOf: (circuit: string) => circuitNamed(panel, circuit).tabNumber,
    // Decodes the state straight from the account, not from what the phone has heard, so it also
    // works while nothing streams. The trait has to exist. Traits that belong to a circuit take
    // its tab number as `id`.
    stateOf: <State extends object>(resourceId: string, type: IMessageType<State>, id = 1) =>
      type.fromBinary(traitAt(resourceId, reference(type, id))?.state as Uint8Array),
    // Calls the route's handler directly, with a call that can do no more than return its JSON.
    // The account's address goes into every body, so that the route finds this visit's home. A
    // name without a route gives undefined instead of an error.
    async steer<Answer>(steering: string, body: object = {}) {
      const call = { json: () => ({ account: phone.account.email, ...body }) } as unknown as Call;
      return (await routes[`POST /simulator/${steering}`]?.(call, world))?.body as Answer;
    },
    // Sends the command as the app would, in binary and addressed to the circuit's own trait, and
    // returns only the kind of the answer, such as "responseOk" or "responseForbidden".
    async switch(circuit: string, request: PartialMessage<SwitchCommands>['request']) {
      const info = reference(SwitchLoadManagementTrait, circuitNamed(panel, circuit).tabNumber);
      const payload = SwitchCommands.toBinary(SwitchCommands.create({ request }));
      return outcomeOf(await phone.command(addressed(panel.id, info), payload));
    },
  };
}

/**
 * Undefined stands both for no answer in time and for an answer of another kind, so a test that
 * expects "responseOk" fails in either case.
 */
const outcomeOf = (answer: Awaited<ReturnType<ReturnType<typeof signedInPhone>['command']>>) =>
  answer?.oneofKind === 'standardResponse' ? answer.standardResponse.resp.oneofKind : undefined;

/**
 * A `traitNotify` may also carry events, or have no metrics at all. Only those with at least one
 * metric count as streaming.
 */
const metricsIn = (messages: TraitMessage[]) =>
  messages.filter(({ msg }) => msg.oneofKind === 'traitNotify' && msg.traitNotify.metrics.length);

// All tests share the fake clock. A timer that one test's world left behind would otherwise fire
// while the next test advances the time.
afterEach(() => jest.clearAllTimers());

/** Every way from a node to a leaf, by the kinds of its connections and nodes. */
function pathsFrom({ item, downstreamConnections }: NodeItem): string[] {
  const kind = String(item?.item.oneofKind);
  if (!downstreamConnections.length) return [kind];
  // A panel with a battery on a feeder gives "wexoPanelNode feederCircuitConnection
  // backupSystemNode". A node with three leaves below it gives three such strings, each beginning
  // with the node's own kind, so a branch never hides another.
  return downstreamConnections.flatMap(({ electricalConnectionPoint: point, child }) =>
    pathsFrom(child as NodeItem).map((rest) => `${kind} ${point?.connection.oneofKind} ${rest}`),
  );
}

/** The references to traits anywhere in a state. */
function referencesIn(value: unknown, resourceId: string): [string, TraitInfo][] {
  if (typeof value !== 'object' || !value) return [];
  if ('traitInstanceId' in value) return [[resourceId, value as TraitInfo]];
  // A message that names a resource becomes the owner of all references inside it, and the rest
  // inherit the owner from outside. In a state of the home, a reference within a message with the
  // panel's `resourceId` is therefore looked up at the panel.
  const owner = (value as { resourceId?: { id: string } }).resourceId?.id ?? resourceId;
  return Object.values(value).flatMap((inner) => referencesIn(inner, owner));
}

// Each row has an account, the index of one of its homes and a stretch of wiring that at least one
// path must contain. The patterns aren't anchored, so a path may have more nodes before and after.
// One account stands twice because its two homes are wired differently.
describe.each([
  ['gen3', 0, /wexoPanelNode feedThroughLugsConnection backupSystemNode/],
  ['gen3-two-homes', 0, /wexoPanelNode feederCircuitConnection solarInverterNode/],
  ['gen3-two-homes', 1, /feedThroughLugsConnection nonWexoPanelGroupNode genericConnection backup/],
  ['gen3-fed-panel', 0, /wexoPanelNode feederCircuitConnection wexoPanelNode/],
  ['gen3-trouble', 0, /wexoPanelNode feederCircuitConnection backupSystemNode/],
  ['gen3-large', 0, /nonWexoPanelGroupNode genericConnection wexoPanelNode/],
])('%s, home %i', (name, index, wiring) => {
  test('is wired in its own way, and names no trait that it lacks', async () => {
    const { home, stateOf, traitAt } = await visit(name, index);
    const topology = stateOf(home.id, SiteTopologyTrait);
    expect(pathsFrom(topology.root as NodeItem)).toContainEqual(expect.stringMatching(wiring));
    const references = [
      ...referencesIn(topology, home.id),
      ...home.panels.flatMap(({ id, circuits }) =>
        circuits.flatMap(({ tabNumber }) =>
          referencesIn(stateOf(id, CircuitBreakerTrait, tabNumber), id),
        ),
      ),
    ];
    // Without this lower bound, the next check would also pass if the search found no references
    // at all.
    expect(references.length).toBeGreaterThan(20);
    // Comparing the leftovers with an empty list, and not just counting them, makes a failure
    // print the resource and trait that are missing.
    expect(references.filter(([id, info]) => !traitAt(id, info))).toEqual([]);
  });

  test('gives its breakers and further panels what comes in at the lugs', async () => {
    const { home, panel, traitAt } = await visit(name, index);
    // The result is in milliwatts, in spite of the name. A double measurement counts with its
    // combined power. A missing meter, sample or measurement counts as 0, so that the sum below
    // can ask for every tab, whether or not it has a meter.
    const watts = (panelId: string, meter: number) => {
      const [sample] = traitAt(panelId, reference(MeterTrait, meter))?.samples?.() ?? [];
      const power = sample && PowerMetric.fromBinary(sample.payload).measurements;
      if (power?.oneofKind === 'single') return power.single.power?.realPowerMilliwatts ?? 0;
      return (
        (power?.oneofKind === 'double' && power.double.combined?.power?.realPowerMilliwatts) || 0
      );
    };
    // Meters 101 to 148 belong to the 48 tabs of the first panel. Further panels are added by
    // their own meter 2, except those with a `feederTab`: they hang on a breaker, whose meter has
    // their power already, and would count twice.
    const taken = [
      ...Array.from({ length: 48 }, (_, tab) => watts(panel.id, 101 + tab)),
      ...home.panels
        .slice(1)
        .filter(({ definition }) => !definition.feederTab)
        .map(({ id }) => watts(id, 2)),
    ].reduce((sum, one) => sum + one);
    // Makes sure that solar power takes part in the balance. The comparison after it is exact to
    // the milliwatt, so any rounding has to happen before the meters are summed up.
    expect(home.model.flows().solarToHome).toBeGreaterThan(0);
    expect(watts(panel.id, 2) + watts(panel.id, 3)).toBe(taken);
  });
});

test('each circuit of a shared breaker takes its own name, but none an empty one', async () => {
  const { panel, tabOf, command, stateOf } = await visit('gen3-trouble');
  const tab = tabOf('Washer');
  // One command carries the names of all three circuits, since they share a breaker and thus a
  // tab. That is why a single bad name can decide about the other two.
  const rename = async (top: string, inside: string, bottom: string) => {
    const twoPTandemQuad = {
      topCircuit: { name: top },
      insideCircuit: { name: inside },
      bottomCircuit: { name: bottom },
    };
    const payload = BreakerCommands.toBinary({
      request: {
        oneofKind: 'homeownerUpdateCircuitBreakerRequest',
        homeownerUpdateCircuitBreakerRequest: {
          updateBreakerType: { oneofKind: 'twoPTandemQuad', twoPTandemQuad },
        },
      },
    });
    return outcomeOf(
      await command(addressed(panel.id, reference(CircuitBreakerTrait, tab)), payload),
    );
  };
  expect(await rename('A', 'B', 'C')).toBe('responseOk');
  // The empty name in the middle must have the whole command refused. The names read below are
  // still A, B and C, so neither D nor F was taken over.
  expect(await rename('D', '', 'F')).toBe('responseBadRequest');
  const { breakerType } = stateOf(panel.id, CircuitBreakerTrait, tab);
  // Narrows the type for the lines below, and fails with a clear message if the breaker has
  // another shape.
  if (breakerType.oneofKind !== 'twoPTandemQuad') throw new Error('Another shape');
  const { topCircuit, insideCircuit, bottomCircuit } = breakerType.twoPTandemQuad;
  // The breaker's state holds only references to its circuits. Their names are in the state of
  // each circuit's own trait, which the reference's instance id leads to.
  expect(
    [topCircuit, insideCircuit, bottomCircuit].map(
      (info) => stateOf(panel.id, CircuitTrait, info?.traitInstanceId?.id).name,
    ),
  ).toEqual(['A', 'B', 'C']);
});

test('the charger’s breaker can be switched, and a never-backup one stays where it is', async () => {
  const one = await visit('gen3-trouble');
  const { load } = circuitNamed(one.panel, 'EV charger');
  // Sets a known draw first. Otherwise the 0 after switching off could also come from a charger
  // that was idle anyway.
  await one.steer('draw', { name: 'EV charger', watts: 7000 });
  expect(one.home.model.power(load)).toBe(7000);
  await one.switch('EV charger', {
    oneofKind: 'disconnectSwitchRequest',
    disconnectSwitchRequest: {},
  });
  expect(one.home.model.power(load)).toBe(0);

  const setBackupConfigRequest = { backupConfig: { priority: BackupPriority.HIGH } };
  const move = (name: string) =>
    one.switch(name, { oneofKind: 'setBackupConfigRequest', setBackupConfigRequest });
  const priorityOf = (name: string) =>
    one.stateOf(one.panel.id, SwitchLoadManagementTrait, one.tabOf(name)).config?.backup?.priority;
  // Both circuits get the same request, so the different answers come from the circuits
  // themselves. The priorities are read afterwards because a refusal must also leave the state
  // untouched.
  expect([await move('Sauna'), await move('Garage')]).toEqual(['responseForbidden', 'responseOk']);
  expect(['Sauna', 'Garage'].map(priorityOf)).toEqual([
    BackupPriority.NEVER_BACKUP,
    BackupPriority.HIGH,
  ]);
});

describe('an event', () => {
  const held = async ({ steer }: Awaited<ReturnType<typeof visit>>) =>
    (await steer<{ held: string[] }>('panel')).held;

  test('obeys a saved order among the default ranks', async () => {
    const one = await visit('gen3-trouble');
    const rank = (name: string, preferredDisconnectRank: number) => ({
      switchLoadManagement: remoteReference(
        one.panel.id,
        SwitchLoadManagementTrait,
        one.tabOf(name),
      ),
      preferredDisconnectRank,
    });
    const large = ['Water heater', 'Heat strip', 'Air handler', 'Heat pump', 'Oven', 'Washer'];
    // Garage moves to rank 1 and six others to 15, all in one batch, while Kitchen and Living room
    // keep their default ranks. The event then has to hold these two and Garage, in that order,
    // and none of the six.
    const requests = [rank('Garage', 1), ...large.map((name) => rank(name, 15))];
    const payload = SiteCommands.toBinary({
      request: {
        oneofKind: 'setPreferredDisconnectRankBatchRequest',
        setPreferredDisconnectRankBatchRequest: { requests },
      },
    });
    await one.command(addressed(one.home.id, reference(SiteTrait)), payload);
    // Without a draw the charger isn't among what the event holds, which leaves only breakers to
    // compare.
    await one.steer('draw', { name: 'EV charger', watts: 0 });
    await one.steer('load-management', { isActive: true });
    expect(await held(one)).toEqual(['Kitchen', 'Living room', 'Garage']);
  });

  test('holds one after the other, and tells of each release before the next', async () => {
    const one = await visit('gen3-trouble');
    const chargerId = one.home.chargers[0]?.charger.id ?? '';
    await one.steer('load-management', {
      isActive: true,
      names: ['Kitchen', 'EV charger', 'Oven'],
    });
    await one.hear(1000);
    const pausedAt = (name: string) =>
      one.stateOf(one.panel.id, SwitchLoadManagementTrait, one.tabOf(name)).lastDisconnectMsec;
    // The charger notes its pause as a throttle in a trait of its own, the breakers as a
    // disconnect in theirs. A missing time becomes NaN, which fails both comparisons below.
    const [first, second, third] = [
      pausedAt('Kitchen'),
      one.stateOf(chargerId, ApplianceLoadManagementTrait).lastThrottleMsec,
      pausedAt('Oven'),
    ].map((at) => Number(at?.timeMsec)) as [number, number, number];
    expect(first).toBeLessThan(second);
    expect(second).toBeLessThan(third);

    const eventsWithin = async (milliseconds: number) =>
      (await one.hear(milliseconds)).flatMap(({ traitMetadata, msg }) =>
        msg.oneofKind === 'traitNotify' && msg.traitNotify.events ? [traitMetadata?.traitId] : [],
      );
    // Not awaited yet, because the releases are spread over the fake clock and the states between
    // them are what this test is about. Oven, held last, is let go at once. The charger follows
    // within the first 300 ms and Kitchen within the next.
    const ended = one.steer('load-management', { isActive: false });
    expect(await held(one)).toEqual(['EV charger', 'Kitchen']);
    expect(await eventsWithin(300)).toContain(
      reference(ApplianceLoadManagementTrait).traitMetadata.traitId,
    );
    expect(await held(one)).toEqual(['Kitchen']);
    expect(await eventsWithin(300)).toContain(
      reference(SwitchLoadManagementTrait).traitMetadata.traitId,
    );
    await ended;
  });

  test('is over when its last breaker is overridden, so that the next can begin', async () => {
    const one = await visit('gen3');
    await one.steer('load-management', { isActive: true, names: ['Oven'] });
    await one.switch('Oven', {
      oneofKind: 'overrideDisconnectSwitchRequest',
      overrideDisconnectSwitchRequest: {},
    });
    // No command has ended the first event. The override of its only breaker must have done so, or
    // Dryer wouldn't be the one name in the list.
    await one.steer('load-management', { isActive: true, names: ['Dryer'] });
    expect(await held(one)).toEqual(['Dryer']);
  });
});

describe('Wi-Fi', () => {
  // The expected answers are compared with `toMatchObject`, so each names only what matters: the
  // reason of a failure, or merely the kind of a success.
  const failure = (failureReason: FailureReason) => ({ connectFailureResponse: { failureReason } });
  const success = { oneofKind: 'connectSuccessResponse' };

  // The number is the second in which the answer has to come. The last column is the network that
  // the home is on afterwards: after a failure it is still on the one from before.
  test.each([
    ['Maple', WIFI_PASSWORD, 1, success, 'Maple'],
    ['Garden shed', WIFI_PASSWORD, 13, success, 'Garden shed'],
    [
      'Maple',
      'Wrong-Password-1',
      1,
      failure(FailureReason.NM_ACTIVE_CONNECTION_STATE_REASON_LOGIN_FAILED),
      'Maple-5G',
    ],
    [
      'Neighbours',
      WIFI_PASSWORD,
      1,
      failure(FailureReason.NM_ACTIVE_CONNECTION_STATE_REASON_CONNECT_TIMEOUT),
      'Maple-5G',
    ],
  ])('joining %s with %s takes up to %i s', async (ssid, password, seconds, outcome, joined) => {
    const { home, command, hear, stateOf } = await visit('gen3');
    const connectSsidRequest = {
      configuration: { id: { oneofKind: 'ssid' as const, ssid }, password, security: 0 },
    };
    const payload = WifiCommands.toBinary({
      request: { oneofKind: 'connectSsidRequest', connectSsidRequest },
    });
    const target = addressed(home.id, reference(WiFiTrait));
    // Nothing may come until one second before the time is up. For 13 that means 12 silent seconds
    // and an answer in the 13th; for 1 the wait is 0 ms. The answer then has to be taken from what
    // the phone hears, as `command` has already returned without it.
    expect(await command(target, payload, (seconds - 1) * 1000)).toBeUndefined();
    const answers = (await hear(1000)).flatMap(({ msg }) =>
      msg.oneofKind === 'commandResponse' &&
      msg.commandResponse.response.oneofKind === 'commandResponse'
        ? [WifiAnswers.fromBinary(msg.commandResponse.response.commandResponse.payload).response]
        : [],
    );
    expect(answers).toMatchObject([outcome]);
    expect(stateOf(home.id, WiFiTrait).activeAp?.ssid).toBe(joined);
  });

  test('a scan makes no new revision, which would lead to the next scan', async () => {
    const { home, command, heard } = await visit('gen3');
    // Empties the phone's own array in place. A new array would not be the one that the phone goes
    // on filling.
    heard.length = 0;
    const payload = WifiCommands.toBinary({
      request: { oneofKind: 'scanApRequest', scanApRequest: {} },
    });
    await command(addressed(home.id, reference(WiFiTrait)), payload, 500);
    // The list has to match exactly, so a notification of any trait within those 500 ms fails the
    // test too.
    expect(heard.map(({ msg }) => msg.oneofKind)).toEqual(['commandResponse']);
  });
});

test('a home streams for as long as any of its links works', async () => {
  const { home, steer, hear, stateOf } = await visit('gen3');
  // Changes only the links that are named and leaves the others as the steps before left them. The
  // last step therefore has Ethernet alone, and the step before it shows that a link without
  // internet doesn't count as working.
  const after = async (links: object) => {
    await steer('connections', links);
    const isStreaming = metricsIn(await hear(1000)).length > 0;
    return [isStreaming, stateOf(home.id, ConnectivityTrait).isConnected];
  };
  expect(await after({ wifi: null })).toEqual([true, true]);
  expect(await after({ cellular: null, ethernet: 'no-internet' })).toEqual([false, false]);
  expect(await after({ ethernet: 'connected' })).toEqual([true, true]);
});

test('a lost battery and charger come back', async () => {
  const { home, steer, stateOf, hear } = await visit('gen3-trouble');
  const batteryId = `${home.id}:storage`;
  const states = () =>
    [batteryId, home.chargers[0]?.charger.id ?? ''].map(
      (id) => stateOf(id, ApiConnectivityTrait).connectivityState.oneofKind,
    );
  // The home may well stream metrics of other resources, so only those of the battery itself tell
  // that it is back.
  const isChargeTold = async () =>
    metricsIn(await hear(1000)).some(
      ({ instanceMetadata }) => instanceMetadata?.resourceId?.id === batteryId,
    );
  expect(states()).toEqual(['notConnected', 'notConnected']);
  expect(await isChargeTold()).toBe(false);
  await steer('reachable', { battery: true, charger: true });
  expect(states()).toEqual(['running', 'running']);
  expect(await isChargeTold()).toBe(true);
});

test('metrics come at the rate that is asked for, singly, and as usual after a reset', async () => {
  const { steer, hear, heard, world, account } = await visit('gen3-large');
  // Counts what one second brings at the usual rate, as the measure for the rest of the test.
  const usual = metricsIn(await hear(1000)).length;
  await steer('metric-rate', { perSecond: 1000 });
  const flood = metricsIn(await hear(2000));
  expect(flood).toHaveLength(2000);
  // Two seconds at 1000 bring 2000 messages, but no more different sources than usual: the flood
  // goes round all of them and doesn't repeat just one. The key needs both parts, since an
  // instance id says nothing without its trait.
  expect(
    new Set(flood.map((one) => JSON.stringify([one.instanceMetadata, one.traitMetadata]))).size,
  ).toBe(usual);

  await steer('metric-rate', { perSecond: 0 });
  expect(await hear(2000)).toEqual([]);
  await steer('metric', { name: 'Pantry lights' });
  // The array must have exactly this one entry. Its instance id comes from the meters of the tabs,
  // which begin at 101.
  expect(heard).toMatchObject([{ instanceMetadata: { traitInstanceId: { id: 103 } } }]);

  // The rate is raised again so that the reset has something to undo. `homes()` is called for its
  // effect, as its result is dropped, and the same phone must then hear the usual number without
  // following anew.
  await steer('metric-rate', { perSecond: 1000 });
  world.reset();
  world.find(account.email)?.homes();
  expect(metricsIn(await hear(1000))).toHaveLength(usual);
});

test('a phone hears the first samples right after it has subscribed', async () => {
  // Doesn't use `visit`, which lets a second pass after subscribing and would hide when the first
  // samples came. The 100 ms below are too short for the regular beat of one second.
  const phone = signedInPhone(new World(), 'gen3-plain@example.com');
  await phone.client.subscribeAndGetTraits({
    subscriberResourceId: { id: phone.channelName },
    resources: resourcesOf(phone.account).map(({ id }) => ({
      resourceId: { id },
      traitMetadata: [],
    })),
  });
  expect(metricsIn(await phone.hear(100)).length).toBeGreaterThan(9);
});

test('a pending member can be invited again, an accepted one can’t', async () => {
  const { home, client, steer } = await visit('gen3');
  const invite = (userEmail: string) => client.inviteUserForSite({ siteId: home.id, userEmail });
  await invite('robin@example.com');
  await invite('plain@example.com');
  // Only an accepted membership stands in the way of an invitation. The list below shows each
  // address once, with those still pending last.
  await expect(invite('gen3-member@example.com')).rejects.toMatchObject({ code: 'ALREADY_EXISTS' });
  const { usersWithAcceptance } = await client.getUsersForSite({ siteId: home.id }).response;
  expect(usersWithAcceptance.map(({ user, hasAccepted }) => [user?.email, hasAccepted])).toEqual([
    ['gen3@example.com', true],
    ['gen3-member@example.com', true],
    ['robin@example.com', false],
    ['plain@example.com', false],
  ]);
  expect(await steer('invitations')).toEqual(['robin@example.com', 'plain@example.com']);
});

test('a new insight is listed, and its push message names the home', async () => {
  const { home, client, steer } = await visit('gen3-plain');
  const texts = async () => {
    const request = ListDispatchesRequest.create({
      siteId: home.id,
      filter: { includeInsights: true },
    });
    const { dispatches } = await client.listDispatches(request).response;
    return dispatches.map(({ markdownDispatchTemplate }) => markdownDispatchTemplate);
  };
  // Shows that the home starts without insights, so the one found later can only be the one that
  // was steered in.
  expect(await texts()).toEqual([]);
  expect(await steer('insight', { text: 'News' })).toMatchObject({ data: { siteId: home.id } });
  expect(await texts()).toEqual(['News']);
});
