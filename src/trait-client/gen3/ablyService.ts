import type { ChannelStateChange, ConnectionStateChange } from 'ably';
import { AppState, type AppStateStatus } from 'react-native';
import { TraitChannel } from '../shared/traitChannel';
import { doubtFigures, doubtStates, setListening } from './currentStates';
import { GrpcFrontendService } from './frontendService';
import { LoggingService } from './loggingService';

function leaveBreadcrumb(status: string, message: string, data: Record<string, unknown>): void {
  LoggingService.addBreadcrumb('http', 'ably', status, message, data);
}

/**
 * How long the states still count when the app comes back, while the connection is checked. The
 * screen needn't blink for so short a time: news from home takes as long anyway.
 */
const LATENCY = 300;
/**
 * How long the states still count when the connection is interrupted. A phone that changes its
 * network is back sooner, and figures come only once a second anyway.
 */
const SHORT_GAP = 1000;
/** After so long the service no longer has the messages that the phone missed. */
const LONG_ABSENCE = 120_000;

class Gen3Channel extends TraitChannel {
  private isAblyFlagEnabled?: () => boolean;
  private leftAt = AppState.currentState === 'background' ? Date.now() : undefined;
  private doubt?: ReturnType<typeof setTimeout>;
  private checks = 0;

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
    // When the connection returns, it counts only once the channel is back too: see
    // `onChannelChange`.
    if (!this.isReady) this.hearOut(SHORT_GAP);
  }

  protected override onChannelChange(change: ChannelStateChange): void {
    const url = `channel/${this.channelName}`;
    leaveBreadcrumb(change.current, JSON.stringify(change), { url });
    if (change.current !== 'attached' || change.resumed) {
      this.hearOut(SHORT_GAP);
    } else {
      // The service can't repeat the missed messages, so the app asks for all states again.
      doubtStates();
      this.endDoubt();
    }
  }

  /**
   * Checks the connection. The service answers only after all missed messages, so the states are
   * then current. Until it answers, they count for `moment` milliseconds at most.
   */
  private async hearOut(moment: number): Promise<void> {
    this.doubt ??= setTimeout(setListening, moment, false);
    this.checks += 1;
    const check = this.checks;
    await this.checkConnection();
    // An answer says nothing about a later interruption or absence, which has begun a check of its
    // own.
    if (check === this.checks && this.isReady) this.endDoubt();
  }

  private endDoubt(): void {
    clearTimeout(this.doubt);
    this.doubt = undefined;
    setListening(true);
  }

  /** A phone may suspend an app in the background, which then doesn't notice that its connection is lost. */
  private followApp(status: AppStateStatus): void {
    // While iOS shows a question of its own over the app, the app is "inactive", but not away.
    if (status === 'background') this.leftAt ??= Date.now();
    if (status !== 'active' || this.leftAt === undefined) return;
    if (Date.now() - this.leftAt >= LONG_ABSENCE) {
      setListening(false);
      doubtFigures();
    }
    this.leftAt = undefined;
    // An interruption that was noticed just before may have begun long ago, so the states don't
    // count for another `SHORT_GAP`.
    clearTimeout(this.doubt);
    this.doubt = undefined;
    this.hearOut(this.isReady ? LATENCY : 0);
  }

  protected override onMessageHandled(error?: unknown): void {
    const url = `message/${this.channelName}`;
    const reason = error === undefined ? {} : { reason: String(error) };
    leaveBreadcrumb(error === undefined ? 'success' : 'error', url, { url, ...reason });
  }
}

export const AblyService = new Gen3Channel();
