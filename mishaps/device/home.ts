// The simulated home, in the phone's own thread: what they send each other needs no network.
import { EventEmitter } from 'node:events';
import { URL } from 'node:url';
import type { HomeDefinition } from '../../simulator/homes/define';
import { openServices } from '../../simulator/server';
import { BadRequest, type Call, type Reply } from '../../simulator/service';
import { carry, network } from './network';

/**
 * Nothing is ever looked up under this address. `callOf` keeps only the path and the query, and
 * uses the host as a default header.
 */
const ORIGIN = 'http://home.example';

/**
 * The one world that the app's requests, its sockets and the walks all share.
 */
export const services = openServices();

/** The second home that accounts get here: the first one's panels and devices, under other names. */
const cabinOf = (home: HomeDefinition): HomeDefinition => ({
  ...home,
  name: 'Cabin',
  street: '1 Cabin Road',
  rooms: {},
  panels: home.panels.map((panel) => ({
    ...panel,
    circuits: panel.circuits.map((circuit) => ({ ...circuit, name: `Cabin's ${circuit.name}` })),
  })),
});

// Changes the definitions in place when this module loads. A home that sets its own `daysOnRecord`
// keeps it, because it is spread after the default of 3.
for (const { definition } of services.world.accounts) {
  const { homes, prepare } = definition;
  const [first, second] = homes;
  // Accounts with an open invitation keep the homes that they have.
  if (!first || definition.temporaryPassword || second?.accepted === false) continue;
  // Skips the cabin, whose circuits have other names and which has no rooms. The wrapper calls the
  // `prepare` taken out above; reading it from `definition` here would make it call itself for
  // ever.
  definition.prepare = (home) => home.name !== 'Cabin' && prepare?.(home);
  // The usual two years of history would take seconds to compute, at every start.
  definition.homes = [first, cabinOf(first)].map((home) => ({ daysOnRecord: 3, ...home }));
}

const { now } = Date;
// Gives `performance.now()` the same time as `Date.now()`, so times of frames and dates can be
// compared. The frames' 16 ms below are the delay that `clock.js` stretches to 250.
Object.assign(performance, { now });
Object.assign(globalThis, {
  requestAnimationFrame: (draw: (at: number) => void) => setTimeout(() => draw(now()), 16),
});

/**
 * Takes headers as pairs or as a plain object. Their names become lower case, which `isChange` in
 * `network.ts` needs to find `x-amz-target`.
 */
function callOf(url: string, { method = 'GET', headers = {}, body }: RequestInit): Call {
  const { pathname, searchParams } = new URL(url);
  const bytes = Buffer.from((body as string | undefined) ?? '');
  const pairs: [string, string][] = Array.isArray(headers) ? headers : Object.entries(headers);
  const named = pairs.map(([name, value]) => [name.toLowerCase(), value]);
  return {
    method,
    path: pathname,
    rest: '',
    query: searchParams,
    headers: { host: new URL(ORIGIN).host, ...Object.fromEntries(named) },
    body: bytes,
    // Parsed only on demand, since binary messages come this way too. An empty body counts as an
    // empty object.
    json: () => (bytes.length ? JSON.parse(bytes.toString()) : {}),
  };
}

function responseOf(url: string, { status = 200, headers = {}, body }: Reply) {
  // Text, bytes and a missing body go out unchanged and without a content type. Anything else
  // becomes JSON, and the reply's own headers win over the default one.
  const isPlain = body === undefined || typeof body === 'string' || Buffer.isBuffer(body);
  const bytes = Buffer.from(isPlain ? (body ?? '') : JSON.stringify(body));
  const all = { ...(isPlain ? {} : { 'content-type': 'application/json' }), ...headers };
  return {
    url,
    status,
    statusText: '',
    ok: status < 400,
    headers: new Map(Object.entries(all)),
    text: async () => bytes.toString(),
    json: async () => JSON.parse(bytes.toString()),
    // Copies the bytes, because a small Buffer is often a slice of a larger shared one, and its
    // `buffer` would hand over all of that.
    arrayBuffer: async () => Uint8Array.from(bytes).buffer,
  };
}

async function fetch(url: string, options: RequestInit = {}) {
  const call = callOf(url, options);
  // Nothing reaches the services until this is called, so a fate can drop, delay or repeat the
  // request.
  async function pass(): Promise<Reply | null> {
    try {
      return await services.answer(call);
    } catch (error) {
      // Only a bad request becomes an answer; other errors reject, as a failed `fetch` does.
      if (error instanceof BadRequest) return { status: 400, body: String(error) };
      throw error;
    }
  }
  // Steering requests go around `carry`, so they work while the network is down and don't count as
  // changes.
  const isSteering = call.path.startsWith('/simulator/');
  return responseOf(url, (await (isSteering ? pass() : carry(call, pass))) ?? { status: 404 });
}

/** One end of a connection. */
class End extends EventEmitter {
  protocol = '';
  isOpen = true;
  other!: End;

  send(text: string): void {
    // Checked only here, so a message sent just before the connection closes still arrives.
    if (!this.isOpen) return;
    // Delivers later, as a network would, and checks the network only then: a message already on
    // its way is lost too if the connection fails.
    setTimeout(() => {
      if (!network.isDown && !network.isDeaf) this.other.emit('message', text);
    });
  }
  /**
   * Closes both ends, whichever asks. An end that is already closed is skipped, so each emits
   * `close` once.
   */
  close(code = 1000): void {
    for (const end of [this, this.other]) {
      if (!end.isOpen) continue;
      end.isOpen = false;
      setTimeout(() => end.emit('close', code));
    }
  }
  terminate(): void {
    // 1006 is the WebSocket code for a connection that ended without a proper close.
    this.close(1006);
  }
}

class PhoneSocket extends End {
  constructor(url: string) {
    super();
    // Both ends must know each other before `connect`, which may close them or hand one to a
    // service.
    this.other = new End();
    this.other.other = this;
    this.connect(new URL(url));
  }

  private async connect({ pathname, searchParams }: URL): Promise<void> {
    // Awaiting also gives the caller time to add its listeners: no event comes before the
    // constructor has returned.
    const open = await services.socketAt(pathname);
    if (!open) {
      this.emit('error', new Error('Connection refused'));
      return this.terminate();
    }
    // The phone learns that the socket is open before the service gets the other end and can send
    // anything.
    this.emit('open');
    open(this.other, searchParams);
  }
}

Object.assign(globalThis, {
  host: {
    origin: ORIGIN,
    isHurried: true,
    fetch,
    WebSocket: PhoneSocket,
    Response: { json: (body: object) => responseOf('', { body }) },
  },
});
