import type { ChannelStateChange, ConnectionStateChange } from 'ably';
import { waitFor } from '@/core/utilities/waiting';
import type { AblyTokenResponse } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { TraitMessage } from '@/messages/io/wexo/traits/common/common';
import { toBytes } from './messageData';
import { ChannelClosedError, RealtimeSession } from './realtimeSession';

type MessageCallback = (message: TraitMessage) => unknown;
type NameCallback = (channelName: string) => unknown;

const LONGEST_PING = 3000;

/** How long a sign-out waits at most while the service is told to stop sending. */
const MAXIMUM_FAREWELL = 2000;

/** The channel on which the service pushes what happens at home. It opens with its first use. */
export abstract class TraitChannel {
  private session?: RealtimeSession;
  private readonly callbacks = new Set<MessageCallback>();
  private readonly reconnectCallbacks = new Set<NameCallback>();

  protected abstract isEnabled(): boolean;
  protected abstract fetchToken(deviceId: string): Promise<AblyTokenResponse>;
  protected abstract report(message: string, error: unknown): void;
  protected onTokenError(_error: unknown): void {}
  protected onConnectionChange(_change: ConnectionStateChange): void {}
  protected onChannelChange(_change: ChannelStateChange): void {}
  protected onMessageHandled(_error?: unknown): void {}

  subscribe(callback: MessageCallback): void {
    this.callbacks.add(callback);
    this.followSwitch();
  }

  unsubscribe(callback: MessageCallback): void {
    this.callbacks.delete(callback);
    this.followSwitch();
  }

  /** Calls back when the channel first opens, and when it returns without the missed messages. */
  onReconnect(callback: NameCallback): void {
    this.reconnectCallbacks.add(callback);
    this.followSwitch();
  }

  /** The channel's name, once the channel is attached. Rejects if the channel is switched off or closed. */
  async ready(): Promise<string> {
    const session = this.followSwitch();
    if (!session) throw new ChannelClosedError();
    return session.ready();
  }

  /** Runs the callback once the channel is attached, however long that takes. */
  whenConnected(callback: NameCallback): Promise<void> {
    return this.runWhen(this.ready(), callback, 'whenConnected');
  }

  whenDisconnected(callback: NameCallback): Promise<void> {
    const session = this.followSwitch();
    const disconnected = session?.disconnected() ?? Promise.reject(new ChannelClosedError());
    return this.runWhen(disconnected, callback, 'whenDisconnected');
  }

  private async runWhen(moment: Promise<string>, callback: NameCallback, name: string) {
    try {
      await callback(await moment);
    } catch (error) {
      if (error instanceof ChannelClosedError) return;
      this.report(`AblyService: ${name} callback failed`, error);
    }
  }

  /** Closes the channel and lets the service know. The next use opens a new one. */
  async close(sayGoodbye: NameCallback): Promise<void> {
    const { session } = this;
    if (!session) return;
    const { isReady, channelName } = session;
    this.session = undefined;
    session.close();
    try {
      const goodbye = isReady && sayGoodbye(channelName);
      // Without a goodbye the service notices by itself, only later.
      await waitFor(goodbye, MAXIMUM_FAREWELL, (resolve) => resolve(undefined));
    } catch (error) {
      this.report('AblyService: closed without a goodbye', error);
    }
  }

  protected get isReady(): boolean {
    return this.session?.isReady ?? false;
  }

  /**
   * A connection can be lost unnoticed. If the service doesn't answer, a new session replaces the
   * old one.
   */
  protected async checkConnection(): Promise<void> {
    const { session } = this;
    if (!session?.isReady) return;
    try {
      await waitFor(session.ping(), LONGEST_PING);
    } catch {
      // After a sign-out no new session may be opened.
      if (session.isClosed) return;
      session.close();
      this.followSwitch();
    }
  }

  protected get channelName(): string {
    return this.session?.channelName ?? '';
  }

  private followSwitch(): RealtimeSession | undefined {
    if (!this.isEnabled()) {
      this.session?.close();
      this.session = undefined;
    } else if (!this.session || this.session.isClosed) {
      this.session = new RealtimeSession({
        fetchToken: (deviceId) => this.fetchToken(deviceId),
        onTokenError: (error) => this.onTokenError(error),
        onMessage: (data) => this.receive(data),
        onHistoryLost: () => this.reconnect(),
        onConnectionChange: (change) => this.onConnectionChange(change),
        onChannelChange: (change) => this.onChannelChange(change),
        onError: (error) => this.report(error.message, error),
      });
    }
    return this.session;
  }

  private async receive(data: unknown): Promise<void> {
    const bytes = toBytes(data);
    if (!bytes) {
      return this.report('AblyService: unknown message data type', new Error(String(data)));
    }
    try {
      const message = TraitMessage.fromBinary(bytes);
      this.onMessageHandled();
      await Promise.all([...this.callbacks].map(async (callback) => callback(message)));
    } catch (error) {
      this.onMessageHandled(error);
      this.report('AblyService: failed to handle message', error);
    }
  }

  private reconnect(): void {
    for (const callback of this.reconnectCallbacks) {
      Promise.resolve(this.channelName)
        .then(callback)
        .catch((error) => this.report('AblyService: onReconnect callback failed', error));
    }
  }
}
