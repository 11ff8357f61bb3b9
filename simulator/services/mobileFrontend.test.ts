/** @jest-environment node */
import {
  CircuitTrait,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  SwitchLoadManagementTrait,
} from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitMessage } from '../../src/messages/io/wexo/traits/common/common';
import {
  KindraTrait_KindraEventEnd as EventEnd,
  KindraTrait_KindraEventStart as EventStart,
  KindraTrait_KindraCommandResponses as KindraAnswers,
  KindraTrait_KindraCommandRequests as KindraCommands,
  KindraTrait,
} from '../../src/messages/io/wexo/traits/kindra/kindra';
import type { SpatialPower } from '../../src/messages/io/wexo/traits/metering/common/common';
import {
  MeterTrait,
  MeterTrait_EnergyMetric,
  MeterTrait_PowerMetric,
} from '../../src/messages/io/wexo/traits/metering/metering';
import {
  SiteTrait_SiteCommandRequests as SiteCommands,
  SiteTrait,
} from '../../src/messages/io/wexo/traits/site/site';
import type { Call, Handler } from '../service';
import { steeringRoutes } from '../steering';
import { addressed, signedInPhone } from '../testPhone';
import { reference, remoteReference } from '../traits/trait';
import { World } from '../world';

/**
 * The offset is written out, so the moment is the same whatever the time zone of the machine. The
 * first test needs daylight, as it expects more than 1000 W from the sun.
 */
const NOON = Date.parse('2026-06-21T12:00:00-07:00');

// Has to come before the world is made, so that whatever the world reads from the clock is known.
// From here on, time passes only when a test advances it.
jest.useFakeTimers({ now: NOON });
// The first request for a home computes two years of its history.
jest.setTimeout(60_000);

/**
 * All tests share this world and nothing here resets it, so a change outlives its test: the
 * refrigerator stays off once it has been switched. That is why tests that need a circuit to be on
 * use another one.
 */
const world = new World();

const phone = (email: string) => signedInPhone(world, email);

const SPACES = `{ currentUser { buildings { panel { spaces {
  name state kizControlState latestMeasurement(type: POWER) { value }
} } } } }`;

type Phone = ReturnType<typeof phone>;

/** The circuits as the GraphQL API tells of them. */
async function spacesOf(one: Phone) {
  // Reads the first building only. The cast gives the answer the shape that SPACES asks for, which
  // the compiler can't derive from the text of a query.
  const user = await one.query(SPACES);
  const [building] = user.buildings as unknown as {
    panel: {
      spaces: {
        name: string;
        state: string;
        kizControlState: string | null;
        latestMeasurement: { value: number };
      }[];
    };
  }[];
  return building?.panel.spaces ?? [];
}

/**
 * Looks in the first panel of the account's first home and throws if the circuit isn't there, so a
 * renamed circuit fails with its name and not with a puzzling comparison.
 */
function circuitOf({ account }: Phone, name: string) {
  const [panel] = world.live(account)[0]?.panels ?? [];
  const circuit = panel?.circuits.find((one) => one.name === name);
  if (!panel || !circuit) throw new Error(`No ${name}`);
  return { panel, circuit };
}

test('live power of every breaker and of the site is what the GraphQL API tells', async () => {
  const one = phone('gen3@example.com');
  const [home] = world.live(one.account);
  const [panel] = home?.panels ?? [];
  if (!home || !panel) throw new Error('No home');
  await one.follow(panel.id, home.id);
  // Keeps just the meter's notifications and leaves their metrics as bytes, since `metricsId`
  // decides how to decode them: 1 as power and 2 as energy.
  const samples = (await one.hear(1000)).flatMap(({ instanceMetadata, traitMetadata, msg }) =>
    msg.oneofKind === 'traitNotify' &&
    traitMetadata?.traitId === reference(MeterTrait).traitMetadata.traitId
      ? msg.traitNotify.metrics.map(({ metricsId, metrics }) => ({
          id: instanceMetadata?.traitInstanceId?.id ?? 0,
          metricsId,
          bytes: metrics[0] as Uint8Array,
        }))
      : [],
  );
  const powers = samples
    .filter(({ metricsId }) => metricsId === 1)
    .map(({ id, bytes }) => ({ id, ...MeterTrait_PowerMetric.fromBinary(bytes) }));

  // A breaker counts once, whether it has one pole or two: for a double one the combined power is
  // taken. The order matters, because the list is compared with the circuits place by place.
  const breakers = powers.flatMap(({ id, measurements }) => {
    if (id < 100) return [];
    if (measurements.oneofKind === 'single') return [measurements.single.power];
    return measurements.oneofKind === 'double' ? [measurements.double.combined?.power] : [];
  });
  const spaces = await spacesOf(one);
  expect(breakers.map((power) => (power?.realPowerMilliwatts ?? 0) / 1000)).toEqual(
    spaces.map(({ latestMeasurement }) => latestMeasurement.value),
  );

  const site = powers.flatMap(({ measurements }) =>
    measurements.oneofKind === 'site' ? [measurements.site] : [],
  )[0];
  // A missing position counts as 0 W, so the sums below also hold for a home that lacks one. The
  // division turns milliwatts into watts: 1,500,000 becomes 1500.
  const watts = (position?: SpatialPower) => (position?.power?.realPowerMilliwatts ?? 0) / 1000;
  expect(watts(site?.solar)).toBeGreaterThan(1000);
  // The sum holds only if power that leaves the home has a negative sign. With 4000 W from the sun
  // and 1500 W used in the home, a battery that charges with the rest has to read -2500 W while
  // the grid reads 0.
  expect(watts(site?.grid) + watts(site?.solar) + watts(site?.battery)).toBeCloseTo(
    watts(site?.home),
  );
  expect(watts(site?.home)).toBeCloseTo(
    spaces.reduce((sum, { latestMeasurement }) => sum + latestMeasurement.value, 0),
  );

  const energy = samples
    .filter(({ metricsId }) => metricsId === 2)
    .map(({ bytes }) => MeterTrait_EnergyMetric.fromBinary(bytes).accumulations)
    .find((one) => one.oneofKind === 'site');
  const { model } = home;
  // The meter's counter covers a lifetime, so the model's energy is summed from the start of its
  // records and not from the start of the day.
  const counted = model.energy('gridToHome', model.recordedSince, model.now);
  const accumulators =
    energy?.oneofKind === 'site' ? energy.site.gridToHome?.accumulators : undefined;
  // One kilowatt-hour is 1,000,000 milliwatt-hours and so 10,000,000 tenths of one, hence the
  // divisor. The comparison allows a difference of less than 0.005 kWh.
  expect(Number(accumulators?.realEnergyLifetimeImportDecimilliwatthours) / 1e7).toBeCloseTo(
    counted,
  );
});

const disconnect = SwitchCommands.toBinary({
  request: { oneofKind: 'disconnectSwitchRequest', disconnectSwitchRequest: {} },
});

/**
 * Only notifications with state revisions count, so the steady flow of meter readings is left out.
 * Each becomes a text such as "31/7", trait before instance, and sorting makes the order of
 * arrival irrelevant.
 */
const changedIn = (messages: TraitMessage[]) =>
  messages
    .flatMap(({ traitMetadata, instanceMetadata, msg }) =>
      msg.oneofKind === 'traitNotify' && msg.traitNotify.stateRevisions
        ? [`${traitMetadata?.traitId}/${instanceMetadata?.traitInstanceId?.id}`]
        : [],
    )
    .sort();

test('a switched breaker is off for every service, and a phone beside hears of it', async () => {
  const one = phone('gen3@example.com');
  const { panel, circuit } = circuitOf(one, 'Refrigerator');
  const target = addressed(panel.id, reference(SwitchLoadManagementTrait, circuit.tabNumber));
  await one.follow(panel.id);
  // Lets the messages that follow a subscription arrive before the command, because the check
  // below expects exactly three changes.
  await one.hear(1000);
  expect(await one.command(target, disconnect)).toMatchObject({
    standardResponse: { resp: { oneofKind: 'responseOk' } },
  });
  // CircuitBreakerTrait, BranchControllerTrait and SwitchLoadManagementTrait.
  expect(changedIn(one.heard)).toEqual([15, 17, 31].map((id) => `${id}/${circuit.tabNumber}`));
  const fridge = (await spacesOf(one)).find(({ name }) => name === 'Refrigerator');
  expect(fridge).toMatchObject({ state: 'DISABLED', latestMeasurement: { value: 0 } });
});

test('a rank that the owner chooses is news, even where it equals the default', async () => {
  const one = phone('gen3@example.com');
  const { panel, circuit } = circuitOf(one, 'Dishwasher');
  await one.follow(panel.id);
  await one.hear(1000);
  // The command goes to the home's site, while the switch belongs to the panel. The reference
  // therefore has to name the panel as well as the trait and the instance.
  const switchLoadManagement = remoteReference(
    panel.id,
    SwitchLoadManagementTrait,
    circuit.tabNumber,
  );
  // Ranks count from 1 in the order of the panel's circuits, so the third circuit gets 3. Choosing
  // the value that the circuit has by default shows that the choice itself is announced, and not
  // just a changed number.
  const preferredDisconnectRank = panel.circuits.indexOf(circuit) + 1;
  const payload = SiteCommands.toBinary({
    request: {
      oneofKind: 'setPreferredDisconnectRankBatchRequest',
      setPreferredDisconnectRankBatchRequest: {
        requests: [{ switchLoadManagement, preferredDisconnectRank }],
      },
    },
  });
  await one.command(addressed(panel.home.id, reference(SiteTrait)), payload);
  expect(changedIn(one.heard)).toContain(`31/${circuit.tabNumber}`);
});

// Each row gives the title, the circuit, the payload and the expected answer. Empty bytes are a
// valid message in which no request is set, so they decode without an error and reach the answer
// for unknown commands.
test.each([
  ['an always-on circuit', 'Internet and alarm', disconnect, 'responseForbidden'],
  ['a command that nobody knows', 'Oven', new Uint8Array(), 'responseNotImplemented'],
])('%s is refused', async (_, name, payload, reason) => {
  const one = phone('gen3@example.com');
  const { panel, circuit } = circuitOf(one, name);
  const target = addressed(panel.id, reference(SwitchLoadManagementTrait, circuit.tabNumber));
  expect(await one.command(target, payload)).toMatchObject({
    standardResponse: { resp: { oneofKind: reason } },
  });
  expect(circuit.load.on).toBe(true);
});

test('a home without a connection lets a command time out', async () => {
  const one = phone('gen3-offline@example.com');
  const { panel, circuit } = circuitOf(one, 'Oven');
  const target = addressed(panel.id, reference(SwitchLoadManagementTrait, circuit.tabNumber));
  // After 9000 ms there is still no answer, and 2000 ms later the time-out has arrived. The two
  // steps together place it between 9 and 11 seconds.
  expect(await one.command(target, disconnect, 9000)).toBeUndefined();
  await jest.advanceTimersByTimeAsync(2000);
  expect(one.heard.at(-1)?.msg).toMatchObject({
    commandResponse: {
      response: { standardResponse: { resp: { oneofKind: 'responseTimeoutError' } } },
    },
  });
  expect(circuit.load.on).toBe(true);
});

test('an account reaches neither the homes nor the channel of another', async () => {
  const [one, other] = [phone('gen3@example.com'), phone('two-panels@example.com')];
  const { panel, circuit } = circuitOf(one, 'Oven');
  await expect(other.follow(panel.id)).rejects.toMatchObject({ code: 'NOT_FOUND' });
  await expect(other.client.getResource({ resourceId: panel.id })).rejects.toMatchObject({
    code: 'NOT_FOUND',
  });
  // The list of resources is empty, so the refusal can only concern the channel, which belongs to
  // the other account.
  await expect(
    other.client.multiResourceSubscribe({
      subscriberResourceId: { id: one.channelName },
      resourceIds: [],
    }),
  ).rejects.toMatchObject({ code: 'PERMISSION_DENIED' });
  // A command to another's panel isn't rejected as a call, unlike the requests above: the refusal
  // comes as an ordinary answer.
  const target = addressed(panel.id, reference(CircuitTrait, circuit.tabNumber));
  expect(await other.command(target, disconnect)).toMatchObject({
    standardResponse: { resp: { oneofKind: 'responseNotFound' } },
  });
});

describe('load management of a second-generation panel', () => {
  // Calls the route's handler directly, without a server. The cast is needed because the call has
  // nothing but `json`, from which the handler gets the account and the wanted state.
  const steer = steeringRoutes()['POST /simulator/load-management'] as Handler;
  const setActive = (account: string, isActive: boolean) =>
    steer({ json: () => ({ account, isActive }) } as unknown as Call, world);

  const eventsIn = (messages: TraitMessage[]) =>
    messages.flatMap(({ msg }) =>
      msg.oneofKind === 'traitNotify' && msg.traitNotify.events ? [msg.traitNotify.events] : [],
    );

  test('an event is told as it starts and ends, and stays in the history', async () => {
    const one = phone('sunny@example.com');
    const { panel } = circuitOf(one, 'Oven');
    // A function and not a value, because the history is read twice: while the event is going on
    // and after it has ended.
    const history = () =>
      one.client.getKindraHistory({
        resourceId: panel.id,
        startTimeMsec: String(NOON),
        endTimeMsec: '0',
      }).response;
    await one.follow(panel.id);
    await one.hear(1000);

    setActive('sunny@example.com', true);
    const [started] = eventsIn(await one.hear(1000));
    const start = Number(started?.startTime?.timeMsec);
    const held = EventStart.fromBinary(started?.events[0]?.eventPayload as Uint8Array);
    // The GraphQL API shows a control state just for the circuits that are held, so their number
    // can be compared with the branches in the event.
    const paused = (await spacesOf(one)).filter(({ kizControlState }) => kizControlState);
    expect(held.controlledBranches).toHaveLength(paused.length);
    // Without this check the test would also pass if the event held no circuit at all, as 0 equals
    // 0.
    expect(paused.length).toBeGreaterThan(0);
    expect((await history()).currentOngoingEvent?.start).toEqual(held);

    // Together with the second that passed after the start, this makes the 60,000 ms expected as
    // the duration below. Changing either wait changes that number.
    await one.hear(59_000);
    setActive('sunny@example.com', false);
    const [ended] = eventsIn(await one.hear(1000));
    const end = EventEnd.fromBinary(ended?.events[0]?.eventPayload as Uint8Array);
    expect(end.eventStartMs?.timeMsec).toBe(String(start));
    expect(end.restoredBranches).toHaveLength(paused.length);
    // An event that has ended moves from the ongoing one to the recaps, where its start in
    // milliseconds, as a text, is the key.
    const { currentOngoingEvent, eventRecaps } = await history();
    expect(currentOngoingEvent).toBeUndefined();
    expect(eventRecaps[String(start)]?.statistics?.durationMsec).toBe('60000');
  });

  test('only the backup limit can be switched by the owner', async () => {
    const one = phone('sunny@example.com');
    const { panel } = circuitOf(one, 'Oven');
    const answers = [];
    for (const source of [3, 1]) {
      const payload = KindraCommands.toBinary({
        request: {
          oneofKind: 'disableConfigurableServiceLimitRequest',
          disableConfigurableServiceLimitRequest: { source },
        },
      });
      const answer = await one.command(addressed(panel.id, reference(KindraTrait)), payload);
      // A refusal comes as a command response too, with the reason inside its payload. Any other
      // kind of message means that the panel itself hasn't answered, so the test stops there.
      if (answer?.oneofKind !== 'commandResponse') throw new Error('The panel has not answered');
      const { response } = KindraAnswers.fromBinary(answer.commandResponse.payload);
      answers.push(response);
    }
    // The answers are compared in the order of the loop: source 3 is accepted and source 1 is
    // forbidden.
    expect(answers).toMatchObject(
      ['responseOk', 'responseForbidden'].map((oneofKind) => ({
        configurableServiceLimitCommandResponse: { standardResponse: { resp: { oneofKind } } },
      })),
    );
  });
});
