/*
 * Serves the realtime protocol over web sockets, passing a phone the posts of the one channel that
 * its token grants. `open` checks the token, resumes or creates a connection and gives the socket
 * to a `Session`, which answers frames and watches the token until the socket closes.
 * `connections` outlives the sockets, so a phone can return with its key, while `sessions` holds
 * the open ones, for `drop` to cut.
 */
import { randomUUID } from 'node:crypto';
import type { Service, Socket } from '../service';
import { MEMORY, type Post } from '../traits/channel';
import { forgetChannels, type Grant, grantOf, isExpired } from '../traits/realtimeTokens';

const HEARTBEAT = 10_000;
/** How long before a token expires the phone is asked for a new one. */
const NOTICE = 30_000;

/** The protocol's numbers for its actions. */
const ACTION = {
  HEARTBEAT: 0,
  CONNECTED: 4,
  DISCONNECT: 5,
  DISCONNECTED: 6,
  CLOSE: 7,
  CLOSED: 8,
  ERROR: 9,
  ATTACH: 10,
  ATTACHED: 11,
  DETACH: 12,
  DETACHED: 13,
  MESSAGE: 15,
  AUTH: 17,
};
const RESUMED = 1 << 2;
const MAY_SUBSCRIBE = 1 << 18;

/** A web socket's closing code. */
const MALFORMED_DATA = 1007;

const EXPIRED = { code: 40142, statusCode: 401, message: 'Token expired' };
const UNKNOWN = { code: 40140, statusCode: 401, message: 'Token not recognised' };
const FORBIDDEN = { code: 40160, statusCode: 401, message: 'The token is for another channel' };
const NOT_RESUMED = { code: 80008, statusCode: 400, message: 'Unable to recover connection' };

interface Frame {
  action: number;
  id?: string;
  channel?: string;
  channelSerial?: string;
  auth?: { accessToken?: string };
}

/** Connections by key. A phone that reconnects with its key resumes its old connection. */
const connections = new Map<string, { id: string; leftAt?: number }>();
const sessions = new Set<Session>();

/** A phone's connection while its socket is open. */
class Session {
  private stopListening?: () => void;
  /**
   * Checks the token and the heartbeat once a second. `unref` keeps the timer from holding the
   * process open, and `end` clears it.
   */
  private readonly timer = setInterval(() => this.checkToken(), 1000).unref();
  private lastBeat = Date.now();
  /**
   * Limits the request for a new token to one per grant; `renew` resets it.
   */
  private isAskedForToken = false;

  constructor(
    private readonly socket: Socket,
    private grant: Grant,
    private readonly key: string,
  ) {
    sessions.add(this);
    socket.on('message', (data) => {
      // An error thrown while a frame is handled closes the socket just as unreadable JSON does.
      try {
        this.receive(JSON.parse(String(data)));
      } catch {
        socket.close(MALFORMED_DATA);
      }
    });
    socket.on('close', () => this.end());
  }

  /**
   * Sent when the socket opens and again after each renewed token. The id is found by key, so
   * `open` must store the connection first.
   */
  connected(error?: object): void {
    const connectionId = connections.get(this.key)?.id;
    const connectionDetails = {
      connectionKey: this.key,
      connectionStateTtl: MEMORY,
      maxIdleInterval: 1.5 * HEARTBEAT,
      maxMessageSize: 65_536,
    };
    this.send({ action: ACTION.CONNECTED, connectionId, connectionDetails, error });
  }

  drop(): void {
    this.socket.terminate();
  }

  private receive(frame: Frame): void {
    switch (frame.action) {
      case ACTION.HEARTBEAT:
        this.send({ action: ACTION.HEARTBEAT, id: frame.id });
        break;
      case ACTION.ATTACH:
        this.attach(frame);
        break;
      case ACTION.DETACH:
        this.stopListening?.();
        this.send({ action: ACTION.DETACHED, channel: frame.channel });
        break;
      case ACTION.AUTH:
        this.renew(frame.auth?.accessToken);
        break;
      case ACTION.CLOSE:
        // Closing forgets the connection, so its key can't be resumed. DISCONNECT below only
        // closes the socket and leaves the key usable for a while.
        connections.delete(this.key);
        this.send({ action: ACTION.CLOSED });
        this.socket.close();
        break;
      case ACTION.DISCONNECT:
        this.socket.close();
    }
  }

  private attach({ channel: name, channelSerial }: Frame): void {
    const { channel } = this.grant;
    if (name !== channel.name) {
      this.send({ action: ACTION.ERROR, channel: name, error: FORBIDDEN });
      return;
    }
    // Without a serial there is nothing to catch up on, and RESUMED stays off. With two missed
    // posts, ATTACHED repeats the phone's own serial and both posts follow it. With an empty list,
    // RESUMED is still set, but the channel's current serial is sent.
    const missed = channelSerial ? channel.since(channelSerial) : undefined;
    // Ends the earlier listener, or a phone that attaches twice would get each post twice.
    this.stopListening?.();
    this.stopListening = channel.listen((post) => this.pass(post));
    this.send({
      action: ACTION.ATTACHED,
      channel: name,
      channelSerial: missed?.length ? channelSerial : channel.serial,
      flags: MAY_SUBSCRIBE | (missed ? RESUMED : 0),
    });
    for (const post of missed ?? []) this.pass(post);
  }

  private pass({ serial, messages, at }: Post): void {
    this.send({
      action: ACTION.MESSAGE,
      id: serial,
      channel: this.grant.channel.name,
      channelSerial: serial,
      timestamp: at,
      messages: messages.map((data) => ({
        data: Buffer.from(data).toString('base64'),
        encoding: 'base64',
      })),
    });
  }

  private renew(token = ''): void {
    const grant = grantOf(token);
    if (grant) {
      this.grant = grant;
      this.isAskedForToken = false;
      this.connected();
    } else {
      this.refuse(UNKNOWN);
    }
  }

  private checkToken(): void {
    // Expiry is tested first, since an expired token also falls within the notice period. A phone
    // that ignores the request is disconnected once its token runs out.
    if (isExpired(this.grant)) {
      this.refuse(EXPIRED);
    } else if (isExpired(this.grant, NOTICE) && !this.isAskedForToken) {
      this.isAskedForToken = true;
      this.send({ action: ACTION.AUTH });
    }
    // With a check each second, a beat leaves roughly 10 to 11 seconds after the last, inside the
    // 15 seconds announced as `maxIdleInterval`.
    if (Date.now() - this.lastBeat > HEARTBEAT) {
      this.lastBeat = Date.now();
      this.send({ action: ACTION.HEARTBEAT });
    }
  }

  private refuse(error: object): void {
    this.send({ action: ACTION.DISCONNECTED, error });
    this.socket.close();
  }

  private send(frame: object): void {
    this.socket.send(JSON.stringify(frame));
  }

  private end(): void {
    clearInterval(this.timer);
    this.stopListening?.();
    sessions.delete(this);
    // `leftAt` starts the period in which the key can be resumed. After a CLOSE, or a drop that
    // loses everything, there is no entry left to mark.
    const connection = connections.get(this.key);
    if (connection) connection.leftAt = Date.now();
  }
}

function open(socket: Socket, query: URLSearchParams): void {
  const grant = grantOf(query.get('access_token') ?? '');
  if (!grant || isExpired(grant)) {
    socket.send(JSON.stringify({ action: ACTION.ERROR, error: grant ? EXPIRED : UNKNOWN }));
    socket.close();
    return;
  }
  const wanted = query.get('resume');
  const known = wanted ? connections.get(wanted) : undefined;
  // A connection without `leftAt` hasn't been left, so its age counts as 0 and it can be resumed.
  // Otherwise it must have been left less than `MEMORY` ago.
  const isKnown = known && Date.now() - (known.leftAt ?? Date.now()) < MEMORY;
  const key = isKnown && wanted ? wanted : randomUUID();
  // Replacing the entry keeps the old id but removes `leftAt`.
  connections.set(key, { id: isKnown ? known.id : randomUUID() });
  // A failed resume still connects, under a new key and id, with the error attached.
  new Session(socket, grant, key).connected(wanted && !isKnown ? NOT_RESUMED : undefined);
}

/**
 * The realtime service's protocol, in JSON. Its client can be given a host and a port but no path, so
 * the socket is at the root.
 */
export const service: Service = {
  name: 'realtime',
  routes: {},
  sockets: { '/': open },
  drop({ lose = false } = {}) {
    // Emptied before the sockets are cut, so that returning phones find neither their connection
    // nor their channel.
    if (lose) {
      connections.clear();
      forgetChannels();
    }
    for (const session of sessions) session.drop();
  },
};
