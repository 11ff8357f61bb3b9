/*
 * Imitates a realtime client in memory, so that a test decides when states change and data
 * arrives. The connection and the channels share one base that holds a state and tells listeners
 * of each change. Constructing a client adds it to a static list, whose last entry counts as the
 * one in use; nothing here empties that list. A pushed message is encoded to bytes and handed to
 * the channel's subscribers before the call returns.
 */
import { EventEmitter } from 'eventemitter3';
import { TraitMessage } from '@/messages/io/wexo/traits/common/common';

type Listener = (event: object) => void;

/** What the realtime client's connection and channels have in common. */
class Stateful {
  state = 'initialized';
  private readonly emitter = new EventEmitter();

  on = (listener: Listener) => void this.emitter.on('change', listener);
  /**
   * Drops all listeners at once, including those that `whenState` has added.
   */
  off = () => void this.emitter.removeAllListeners();

  enter(state: string, details: object = {}): void {
    // The state is set before listeners are told, so one that reads `state` already sees the new
    // value.
    const previous = this.state;
    this.state = state;
    this.emitter.emit('change', { previous, current: state, ...details });
  }
}

class Connection extends Stateful {
  /** Whether the service answers. The client takes a while to notice when it doesn't. */
  isAlive = true;
  /**
   * For a dead service the promise never settles, so the caller needs a time limit of its own.
   */
  ping = () => (this.isAlive ? Promise.resolve() : new Promise(() => {}));
  /**
   * Waits for the next change into the state; being in it already doesn't resolve the promise.
   */
  whenState = (state: string) =>
    new Promise<void>((resolve) => {
      this.on((change) => 'current' in change && change.current === state && resolve());
    });
}

class Channel extends Stateful {
  private listeners: Listener[] = [];

  constructor(readonly name: string) {
    super();
  }

  subscribe = async (listener: Listener) => void this.listeners.push(listener);
  unsubscribe = () => {
    this.listeners = [];
  };
  detach = async () => this.enter('detached');

  deliver(data: unknown): void {
    for (const listener of this.listeners) listener({ data });
  }
}

type TokenAnswer = (error: unknown, token: unknown) => void;

/** A realtime client without a network: the test says when it connects, and what arrives. */
export class Realtime {
  static clients: Realtime[] = [];
  /** The one in use. */
  static get current(): Realtime {
    const client = Realtime.clients.at(-1);
    if (!client) throw new Error('No realtime client has been opened');
    return client;
  }

  readonly connection = new Connection();
  private readonly byName = new Map<string, Channel>();
  readonly channels = {
    get: (name: string) => {
      // One name leads to one channel, so a push reaches whoever subscribed under that name.
      const channel = this.byName.get(name) ?? new Channel(name);
      this.byName.set(name, channel);
      return channel;
    },
  };

  constructor(
    readonly options: { authCallback: (parameters: object, answer: TokenAnswer) => void },
  ) {
    Realtime.clients.push(this);
  }

  close = () => this.connection.enter('closed');

  requestToken = () =>
    new Promise<{ error: unknown; token: unknown }>((resolve) => {
      // An error is part of the result and doesn't reject the promise.
      this.options.authCallback({}, (error, token) => resolve({ error, token }));
    });

  /** Fetches a token, connects and attaches its channel. */
  async connect({ channel = 'phone-1', resumed = false } = {}): Promise<void> {
    await this.requestToken();
    this.connection.enter('connected');
    this.channels.get(channel).enter('attached', { resumed });
  }

  drop = () => this.connection.enter('disconnected');

  push(message: TraitMessage, channel = 'phone-1'): void {
    this.channels.get(channel).deliver(TraitMessage.toBinary(message));
  }
}
