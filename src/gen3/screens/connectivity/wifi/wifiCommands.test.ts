/*
 * Runs the scan and join commands against a fake frontend and a fake realtime channel, on fake
 * timers, so that minutes pass at once. A command goes out through the frontend, `answer` pushes a
 * response to the last one sent through the channel, and the promise under test settles. Console
 * output, crash reports and breadcrumbs end up in one `log`, which the failure tests search for
 * the password. Each test starts with a fresh setup and a connected channel.
 */
import { RpcError } from '@protobuf-ts/runtime-rpc';
import { TimeoutError } from '@/core/utilities/waiting';
import { putTrait } from '@/gen3/state/traits/testing';
import type { CommandResponse } from '@/messages/io/wexo/traits/common/common';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import {
  AccessPoint,
  AccessPointCandidate,
  WiFiTrait_WiFiCommandResponses as Answers,
  WiFiTrait,
} from '@/messages/io/wexo/traits/network/network';
import { closeRealtimeClients } from '@/shell/signOut';
import { TraitService } from '@/trait-client/gen3';
import { addressTrait } from '@/trait-client/shared/traitMessages';
import { frontend } from '@/trait-client/testing/frontend';
import { traitInfo } from '@/trait-client/testing/messages';
import { Realtime } from '@/trait-client/testing/realtime';
import { joinNetwork, scanForNetworks } from './wifiCommands';

jest.mock('@/platform/storage');
// Jest hoists these mocks above the imports, so the factories have to `require` what they need
// instead of using an imported name.
jest.mock('ably', () => require('@/trait-client/testing/realtime'));
jest.mock('@/platform/deviceInformation', () => ({
  deviceInformation: {},
  getDeviceId: async () => 'device',
}));
// The real module is spread first, so the fake's exports replace those of the same name and the
// rest stays real.
jest.mock('@/trait-client/shared/transport', () => ({
  ...jest.requireActual('@/trait-client/shared/transport'),
  ...require('@/trait-client/testing/frontend'),
}));

const PASSWORD = 'correct-horse';
const MINUTE = 60_000;
const target = addressTrait('site', traitInfo(WiFiTrait));
const join = () => joinNetwork(target, AccessPoint.create({ ssid: 'Maple' }), PASSWORD);
/**
 * The async variant also lets promise callbacks run between the timers, which the chains of awaits
 * in a command need.
 */
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/** Stands for the console, the crash reports and the breadcrumbs alike. */
const log = jest.fn();
const getToken = jest.fn();

/** Writes out errors with their fields, and bytes as text, since a command carries its password in bytes. */
const spellOut = (told: unknown) =>
  JSON.stringify(told, (_, value) => {
    // Without this, JSON would show a byte array as numbers under indexes, and a password in it
    // would not be found.
    if (ArrayBuffer.isView(value)) return String.fromCharCode(...(value as Uint8Array));
    // The stack and cause of an error are not enumerable, so JSON alone would leave them out. The
    // spread adds the fields set on it.
    return value instanceof Error ? [value.stack, value.cause, { ...value }] : value;
  });

/**
 * Call it only after the command has been started: the first `pass` lets that go out, and the
 * response then carries the request metadata of the last message sent. The second `pass` gives the
 * answer time to arrive.
 */
async function answer(response: CommandResponse['response']) {
  await pass(0);
  const { msg } = frontend.sentMessages().at(-1) ?? {};
  const { requestMetadata } = msg?.oneofKind === 'commandRequest' ? msg.commandRequest : {};
  const commandResponse = { requestMetadata, response };
  Realtime.current.push({ ...target, msg: { oneofKind: 'commandResponse', commandResponse } });
  await pass(100);
}

const answerWith = (payload: Uint8Array) =>
  answer({ oneofKind: 'commandResponse', commandResponse: { payload } });

const failCalls = (code: string) => {
  frontend.answers.SendMessages = () => Promise.reject(new RpcError('No', code));
};

beforeEach(async () => {
  // Comes before the setup, so that timers started there are fake as well.
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(log);
  jest.spyOn(console, 'error').mockImplementation(log);
  frontend.reset();
  getToken.mockResolvedValue('Bearer token');
  TraitService.setup({
    enableDevLogging: true,
    errorLogger: log,
    breadcrumbLogger: log,
    host: 'frontend',
    getToken,
    ablyEnabled: () => true,
    subscribeTraitsWithCallbacks: [],
  });
  await pass(0);
  await Realtime.current.connect();
  await pass(0);
  // Comes last, so that what connecting logged is not mistaken for output of the test.
  log.mockClear();
});

afterEach(() => closeRealtimeClients());

test('a partial scan is a list too, and another answer is none', async () => {
  const accessPoints = [AccessPointCandidate.create({ ap: { ssid: 'Maple' } })];
  // Not awaited yet, since the promise can't settle before the answer below is pushed.
  const partial = scanForNetworks(target);
  await answerWith(
    Answers.toBinary({
      response: { oneofKind: 'scanApPartialResponse', scanApPartialResponse: { accessPoints } },
    }),
  );
  expect(await partial).toEqual(accessPoints);

  const other = scanForNetworks(target);
  // A valid message with no response chosen, unlike the garbled bytes further down, which can't be
  // read.
  await answerWith(Answers.toBinary(Answers.create()));
  expect(await other).toBeUndefined();
});

test('a join is still heard after more than two minutes', async () => {
  const outcome = join();
  // 150,000 ms, still within the 180,000 ms that a join may take.
  await pass(2.5 * MINUTE);
  await answerWith(
    Answers.toBinary({
      response: { oneofKind: 'connectSuccessResponse', connectSuccessResponse: {} },
    }),
  );
  expect(await outcome).toBe(true);
  // Proves that `spellOut` does find the password in the bytes of a command. Without this, the
  // search in the last test could pass merely because it can't see it.
  expect(spellOut(frontend.sentMessages())).toContain(PASSWORD);
});

test('without an answer, only a move to the network tells that the panel has joined', async () => {
  const status = { state: DeviceState.CONNECTED };
  const moveTo = (ssid: string) =>
    putTrait('site', WiFiTrait, { activeAp: { ssid }, interface: { status } });
  // The panel has to start on another network, or the later state would prove nothing about this
  // join.
  moveTo('Shed');
  const outcome = join();
  await pass(MINUTE);
  moveTo('Maple');
  // Four minutes have passed by now, one more than the limit, so the join has timed out and was
  // settled by the move to Maple.
  await pass(3 * MINUTE);
  expect(await outcome).toBe(true);

  // This time the panel is on Maple from the start, so the timeout is passed on. The `catch` is
  // attached at once, because a rejection while the timers advance would otherwise count as
  // unhandled.
  const again = join().catch((error) => error);
  await pass(4 * MINUTE);
  expect(await again).toBeInstanceOf(TimeoutError);
});

// `before` breaks something ahead of the join, `meanwhile` acts once it is under way.
test.each<[string, { before?: () => unknown; meanwhile?: () => unknown }]>([
  ['the panel never answers', {}],
  ['the channel is down', { before: () => Realtime.current.drop() }],
  ['there is no token', { before: () => getToken.mockResolvedValue(null) }],
  ['the service stays unavailable', { before: () => failCalls('UNAVAILABLE') }],
  ['the service rejects the call', { before: () => failCalls('INVALID_ARGUMENT') }],
  [
    'the call hangs',
    {
      before: () => Object.assign(frontend.answers, { SendMessages: () => new Promise(() => {}) }),
    },
  ],
  ['the answer is of no known kind', { meanwhile: () => answer({ oneofKind: undefined }) }],
  ['the answer is garbled', { meanwhile: () => answerWith(Uint8Array.of(0xff, 0xff)) }],
])('when %s, the join fails and its password is told to nobody', async (_, trouble) => {
  trouble.before?.();
  // Turns the rejection into a value. A join that wrongly succeeded would give a boolean and fail
  // the check for an `Error`.
  const failure = join().catch((error) => error);
  await trouble.meanwhile?.();
  await pass(4 * MINUTE);
  expect(await failure).toBeInstanceOf(Error);
  // The error is searched along with the logs, since a caller may log it in turn.
  expect(spellOut([await failure, log.mock.calls])).not.toContain(PASSWORD);
});
