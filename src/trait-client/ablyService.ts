import type { ChannelStateChange, ConnectionStateChange } from 'ably';
import { AppState, type AppStateStatus } from 'react-native';
import { doubtStates, setListening } from './currentStates';
import { GrpcFrontendService } from './frontendService';
import { LoggingService } from './loggingService';
import { TraitChannel } from './shared/traitChannel';

function leaveBreadcrumb(status: string, message: string, data: Record<string, unknown>): void {
  LoggingService.addBreadcrumb('http', 'ably', status, message, data);
}

/** News from home takes as long anyway, so an answer within it needs no blinking at every wake-up. */
const LATENCY = 300;
/** A phone that changes its network is back sooner. Figures come once a second anyway. */
const SHORT_GAP = 1000;

class Gen3Channel extends TraitChannel {
  private isAblyFlagEnabled?: () => boolean;
  private isAppAway = AppState.currentState === 'background';
  private wakeUps = 0;
  private gap?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    AppState.addEventListener('change', (status) => this.followApp(status));
  }

  init(isAblyFlagEnabled: () => boolean): void {
    this.isAblyFlagEnabled = isAblyFlagEnabled;
  }

  protected isEnabled(): boolean {
    if (this.isAblyFlagEnabled) return this.isAblyFlagEnabled();
    const message = 'No isAblyFlagEnabled provided. Call init before other functions.';
    LoggingService.logError({ error: new Error(message), message, shouldRaiseError: true });
    return false;
  }

  protected fetchToken(deviceId: string) {
    return GrpcFrontendService.getAblyToken(deviceId);
  }

  protected report(message: string, error: unknown): void {
    LoggingService.logError({ error, message });
  }

  protected override onTokenError(error: unknown): void {
    this.report('AblyService: failed to get the token', error);
  }

  protected override onConnectionChange(change: ConnectionStateChange): void {
    const url = `connection/${this.channelName}`;
    leaveBreadcrumb(change.current, JSON.stringify(change), { url });
    // Its return counts once the channel is back as well.
    if (!this.isReady) this.followGap();
  }

  protected override onChannelChange(change: ChannelStateChange): void {
    const url = `channel/${this.channelName}`;
    leaveBreadcrumb(change.current, JSON.stringify(change), { url });
    if (change.current === 'attached' && !change.resumed) doubtStates();
    this.followGap();
  }

  private followGap(): void {
    if (!this.isReady) {
      this.gap ??= setTimeout(setListening, SHORT_GAP, false);
      return;
    }
    clearTimeout(this.gap);
    this.gap = undefined;
    setListening(true);
  }

  /** An app that is away may fall asleep, and its connection die without its knowing. */
  private async followApp(status: AppStateStatus): Promise<void> {
    // iOS covers an app for a moment, as with a question of its own, without leaving it.
    if (status === 'background') this.isAppAway = true;
    if (status !== 'active' || !this.isAppAway) return;
    this.isAppAway = false;
    this.wakeUps += 1;
    const wakeUp = this.wakeUps;
    const doubt = setTimeout(setListening, LATENCY, false);
    await this.checkConnection();
    clearTimeout(doubt);
    // An answer from before the next sleep says nothing after it.
    if (wakeUp === this.wakeUps) setListening(this.isReady);
  }

  protected override onMessageHandled(error?: unknown): void {
    const url = `message/${this.channelName}`;
    const reason = error === undefined ? {} : { reason: String(error) };
    leaveBreadcrumb(error === undefined ? 'success' : 'error', url, { url, ...reason });
  }
}

export const AblyService = new Gen3Channel();
