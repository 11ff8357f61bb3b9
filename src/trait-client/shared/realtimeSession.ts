import type {
  AuthOptions,
  ChannelStateChange,
  ClientOptions,
  ConnectionStateChange,
  Realtime,
  RealtimeChannel,
} from 'ably';
import type { AblyTokenResponse } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { getDeviceId } from '@/platform/deviceInformation';
import { serviceEndpoints } from '@/platform/environment';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { retry } from './retry';

export interface SessionEvents {
  fetchToken(deviceId: string): Promise<AblyTokenResponse>;
  onTokenError(error: unknown): void;
  onMessage(data: unknown): void;
  /** The channel opens for the first time, or returns without some of the missed messages. */
  onHistoryLost(): void;
  onConnectionChange(change: ConnectionStateChange): void;
  onChannelChange(change: ChannelStateChange): void;
  onError(error: Error): void;
}

type Answer = Parameters<NonNullable<AuthOptions['authCallback']>>[1];

interface Waiting {
  resolve(channelName: string): void;
  reject(error: Error): void;
}

/**
 * The pause between two attempts to connect. The client's own pauses last up to half a minute, in
 * which the app would receive nothing from home.
 */
const RETRY_PAUSE = 5000;
const LOADING_RETRIES = { retriesMax: 10, maxBackoff: 5000 };

function serverOptions(): ClientOptions {
  if (!serviceEndpoints.realtime) return {};
  const { protocol, hostname, port } = new URL(serviceEndpoints.realtime);
  const tls = protocol === 'https:';
  const number = Number(port) || (tls ? 443 : 80);
  return {
    endpoint: hostname,
    port: number,
    tlsPort: number,
    tls,
    useBinaryProtocol: false,
    // The client's other transport would get a web page as its answer, and lose half a minute over
    // that.
    transports: ['web_socket'],
    // Whether the vendor's own hosts can be reached says nothing about this one.
    disableConnectivityCheck: true,
    wsConnectivityCheckUrl: `${tls ? 'wss' : 'ws'}://${hostname}:${number}/`,
  };
}

function parseToken(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    // The parser's own message may quote the token.
    throw new Error('The realtime token is not JSON');
  }
}

/** One connection to the realtime service with its channel, from opening to closing. */
export class RealtimeSession {
  isClosed = false;
  /** The name in the latest token. */
  private tokenChannelName = '';
  private client?: Realtime;
  private readonly opening: Promise<void>;
  private channel?: RealtimeChannel;
  private waiting: Waiting[] = [];

  constructor(private readonly events: SessionEvents) {
    this.opening = this.open().catch((error) => {
      events.onError(error);
      this.close();
    });
  }

  private async open(): Promise<void> {
    const load = () => Promise.all([import('ably'), getDeviceId()]);
    const [{ Realtime }, deviceId] = await retry(load, LOADING_RETRIES);
    if (this.isClosed) return;
    this.client = new Realtime({
      ...serverOptions(),
      authCallback: (_, answer) => this.authorize(deviceId, answer),
      closeOnUnload: true,
      disconnectedRetryTimeout: RETRY_PAUSE,
      suspendedRetryTimeout: RETRY_PAUSE,
    });
    this.client.connection.on((change) => {
      this.events.onConnectionChange(change);
      if (change.current === 'connected') this.followChannel();
    });
    ReconnectEventEmitter.on(ReconnectEvents.REFETCH_ACTIVE_QUERIES, this.hurry);
  }

  /** On a phone the client doesn't notice that the internet is back, and would wait out its pause. */
  private readonly hurry = () => this.client?.connect();

  private async authorize(deviceId: string, answer: Answer): Promise<void> {
    try {
      const { token, channelName } = await this.events.fetchToken(deviceId);
      const details = parseToken(token);
      this.tokenChannelName = channelName;
      answer(null, details);
    } catch (error) {
      this.events.onTokenError(error);
      answer(error instanceof Error ? error.message : String(error), null);
    }
  }

  /** Listens to the channel of the latest token. */
  private followChannel() {
    const name = this.tokenChannelName;
    if (!this.client || this.channel?.name === name) return;
    if (!name) {
      const problem = 'AblyService: channelName is undefined when connection is connected';
      return this.events.onError(new Error(problem));
    }
    this.leaveChannel();
    const channel = this.client.channels.get(name);
    this.channel = channel;
    channel.on((change) => {
      this.events.onChannelChange(change);
      if (change.current !== 'attached') return;
      if (!change.resumed) this.events.onHistoryLost();
      for (const { resolve } of this.waiting.splice(0)) resolve(name);
    });
    const receive = ({ data }: { data?: unknown }) => {
      // While the connection is closing, the service may still send messages.
      if (!this.isClosed) this.events.onMessage(data);
    };
    // The client itself tries again to attach.
    channel.subscribe(receive).catch(() => {});
  }

  private leaveChannel(): void {
    this.channel?.off();
    this.channel?.unsubscribe();
    this.channel?.detach().catch(() => {});
  }

  get isReady(): boolean {
    return this.client?.connection.state === 'connected' && this.channel?.state === 'attached';
  }

  /**
   * Settles when the service answers, by when all earlier messages have arrived, or when the
   * connection is found lost.
   */
  async ping(): Promise<void> {
    await Promise.race([this.client?.connection.ping(), this.disconnected()]);
  }

  get channelName(): string {
    return this.channel?.name ?? this.tokenChannelName;
  }

  /** The channel's name, once the channel is attached. Rejects if the session is closed before. */
  ready(): Promise<string> {
    if (this.isReady) return Promise.resolve(this.channelName);
    return new Promise((resolve, reject) => this.waiting.push({ resolve, reject }));
  }

  async disconnected(): Promise<string> {
    await this.opening;
    await this.client?.connection.whenState('disconnected');
    return this.channelName;
  }

  close(): void {
    this.isClosed = true;
    ReconnectEventEmitter.off(ReconnectEvents.REFETCH_ACTIVE_QUERIES, this.hurry);
    this.client?.close();
    for (const { reject } of this.waiting.splice(0)) reject(new ChannelClosedError());
  }
}

export class ChannelClosedError extends Error {
  override message = 'The realtime channel is closed';
}
