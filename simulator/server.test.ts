/** @jest-environment node */
import { once } from 'node:events';
import { connect } from 'node:net';
import { runInThisContext } from 'node:vm';
import { type Simulator, startSimulator } from './server';
import { issueToken } from './tokens';
import { cloudOf } from './traits/cloud';
import { issueRealtimeToken } from './traits/realtimeTokens';

// The first request for a home computes two years of its history.
jest.setTimeout(60_000);

// Node's own `fetch`: Jest's set-up replaces the global one with the phone's, which needs a phone.
const fetch: typeof globalThis.fetch = runInThisContext('fetch');
const account = 'plain@example.com';
let simulator: Simulator;

// One simulator serves all tests, so what a test leaves behind reaches the next. That is why the
// outage and the faults are undone at the end of their tests.
beforeAll(async () => {
  simulator = await startSimulator();
});
afterAll(() => simulator.close());

/**
 * Looks the account up on each call instead of keeping it, so that a test sees what the world
 * holds after a reset.
 */
function owner() {
  const found = simulator.world.find(account);
  if (!found) throw new Error(`No ${account}`);
  return found;
}

const post = (path: string, body: object, headers = {}) =>
  fetch(`http://127.0.0.1:${simulator.port}${path}`, {
    method: 'POST',
    headers,
    body: JSON.stringify(body),
  });
/**
 * The body is spread last, so a test could name another account than the usual one.
 */
const steer = (name: string, body = {}) => post(`/simulator/${name}`, { account, ...body });
/**
 * Issues a token for each request, so no test depends on an earlier sign-in.
 */
const send = (query: string) => post('/graphql', { query }, { authorization: issueToken(owner()) });
const ask = async (query: string) => (await send(query)).json();
/**
 * A function, because there is no simulator to ask until beforeAll has run.
 */
const panelId = () => owner().homes()[0]?.panels[0]?.id;
const panel = async (fields: string) =>
  (await ask(`{ getPanel(panelId: "${panelId()}") { ${fields} } }`)).data.getPanel;

test('in an outage a home without a battery is dark, until the grid is back', async () => {
  const poweredCircuits = async () =>
    (await panel('spaces { state }')).spaces.filter(({ state }: never) => state === 'ACTIVE');
  await steer('outage', { isActive: true });
  expect(await panel('state')).toEqual({ state: 'ISLANDED' });
  expect(await poweredCircuits()).toEqual([]);
  await steer('outage', { isActive: false });
  expect(await poweredCircuits()).not.toEqual([]);
});

// Clearing by code must leave the other fault alone, and clearing without a code must remove what
// is left.
test('a fault is reported until it is cleared', async () => {
  const faults = async () =>
    (await panel('faultMessages { messageCode key linkPath }')).faultMessages;
  await steer('raise-fault', { code: 'PT_OFFLINE' });
  await steer('raise-fault', { code: 'PT_BATTERY_CONNECTION_LOST_V2', linkPath: 'battery' });
  await steer('clear-fault', { code: 'PT_OFFLINE' });
  expect(await faults()).toEqual([
    {
      messageCode: 'PT_BATTERY_CONNECTION_LOST_V2',
      key: 'STORAGE_SYSTEM_DISCONNECTED',
      linkPath: 'battery',
    },
  ]);
  await steer('clear-fault');
  expect(await faults()).toEqual([]);
});

test.each([
  ['refused', { errors: [{ extensions: { code: 'FORBIDDEN' } }] }],
  ['ignored', { data: { updatePanel: { name: expect.any(String) } } }],
])('the next mutation is %s, and the one after it carried out', async (outcome, answer) => {
  // The outcome doubles as the new name. The second run thus starts from the name "refused" and
  // asks for "ignored", so a rename that wrongly went through would show.
  const rename = () =>
    ask(`mutation { updatePanel(panelId: "${panelId()}", name: "${outcome}") { name } }`);
  const before = await panel('name');
  await steer('next-command', { outcome });
  // This is a mutation as well, but it must not use up the mishap that waits for the rename.
  await ask(`mutation { requestPanelHeartbeat(panelId: "${panelId()}") }`);
  expect(await rename()).toMatchObject(answer);
  expect(await panel('name')).toEqual(before);
  await rename();
  expect(await panel('name')).toEqual({ name: outcome });
});

// The same request is hit whether the fault names the operation, whoAmI, or the field it asks for,
// currentUser.
test.each(['whoAmI', 'currentUser'])('only the operation "%s" fails', async (operation) => {
  const whoAmI = async () => (await send('query whoAmI { currentUser { email } }')).status;
  await steer('faults', { service: 'graphql', operation, status: 503, times: 1 });
  // Sent while the fault is waiting: another operation must neither fail nor count as its one
  // time. The two requests after it then get 503 and 200.
  expect((await send('{ getNotificationCategories { slug } }')).status).toBe(200);
  expect([await whoAmI(), await whoAmI()]).toEqual([503, 200]);
});

// The misspelt steering finds no route, the next two are refused by the steering itself, and the
// last path has an escape that can't be decoded.
test.each([
  ['/simulator/outtage', {}, 404],
  ['/simulator/outage', { account: 'nobody@example.com' }, 400],
  ['/simulator/raise-fault', { code: 'NO_SUCH_CODE' }, 400],
  ['/%E0%A4%A', {}, 400],
])('a slip in %s %j is answered with %d', async (path, body, status) => {
  expect((await post(path, body)).status).toBe(status);
});

describe('a bad web socket ends itself and nothing else', () => {
  /** A short text frame, masked with zeros. */
  const frame = (text: string) =>
    Buffer.from([0x81, 0x80 + text.length, 0, 0, 0, 0, ...Buffer.from(text)]);
  // Called inside the test, since the simulator doesn't exist yet while describe collects the
  // cases.
  const withToken = () => {
    const { world } = simulator;
    const { token } = issueRealtimeToken(world.clock, cloudOf(world).channelOf(owner(), 'phone'));
    return `/?access_token=${token}`;
  };
  // These bytes set the reserved bits and an undefined opcode, which no valid frame does here.
  const NO_FRAME = Buffer.from([0xff, 0xff, 0xff, 0xff]);

  test.each([
    ['an upgrade to //', () => '//', Buffer.alloc(0)],
    ['no frame', withToken, NO_FRAME],
    ['no frame and no token', () => '/', NO_FRAME],
    ['no JSON', withToken, frame('{')],
    ['no message', withToken, frame('null')],
  ])('%s', async (_, path, bytes) => {
    // A raw connection, because a web socket client wouldn't send broken frames. Without resume
    // the incoming data would stay unread and the close might never be seen.
    const socket = connect(simulator.port, '127.0.0.1').resume();
    const lines = [
      `GET ${path()} HTTP/1.1`,
      'Host: simulator',
      'Connection: Upgrade',
      'Upgrade: websocket',
      'Sec-WebSocket-Version: 13',
      `Sec-WebSocket-Key: ${Buffer.alloc(16).toString('base64')}`,
    ];
    socket.write(`${lines.join('\r\n')}\r\n\r\n`);
    // Waits for the first bytes of the answer, so that the bad ones arrive after the upgrade. If
    // the server hangs up without an answer, nothing is sent and the close below still comes.
    socket.once('data', () => socket.end(bytes));
    await once(socket, 'close');
    // An uncaught error in the socket's handling would have ended the simulator, and this request
    // with it.
    expect((await send('{ currentUser { email } }')).status).toBe(200);
  });
});

// The follower registered here outlives the reset. The wait is longer than one round of news, so a
// round that touched the account would mark it as in use.
test('a phone that followed a home before a reset does not bring it back to life', async () => {
  const { world } = simulator;
  cloudOf(world).follow(owner(), `${owner().id}:phone`, [String(panelId())]);
  await steer('reset');
  // The cloud tells its followers the news once a second.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  expect(owner().isInUse()).toBe(false);
});
