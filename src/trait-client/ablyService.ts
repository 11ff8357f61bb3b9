import type { ChannelStateChange, ConnectionStateChange } from 'ably';
import { AppState, type AppStateStatus } from 'react-native';
import { doubtFigures, doubtStates, setListening } from './currentStates';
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
/** From then on the service can't repeat what was missed. */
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
    // Its return counts once the channel is back as well.
    if (!this.isReady) this.hearOut(SHORT_GAP);
  }

  protected override onChannelChange(change: ChannelStateChange): void {
    const url = `channel/${this.channelName}`;
    leaveBreadcrumb(change.current, JSON.stringify(change), { url });
    if (change.current !== 'attached' || change.resumed) {
      this.hearOut(SHORT_GAP);
    } else {
      // Nothing is caught up on: all states are asked for anew.
      doubtStates();
      this.endDoubt();
    }
  }

  /**
   * Once the service answers, it has said all that was missed before. Until then what is known is taken
   * to hold for a moment only.
   */
  private async hearOut(moment: number): Promise<void> {
    this.doubt ??= setTimeout(setListening, moment, false);
    this.checks += 1;
    const check = this.checks;
    await this.checkConnection();
    // An answer from before the next gap or sleep says nothing after it.
    if (check === this.checks && this.isReady) this.endDoubt();
  }

  private endDoubt(): void {
    clearTimeout(this.doubt);
    this.doubt = undefined;
    setListening(true);
  }

  /** An app that is away may fall asleep, and its connection die without its knowing. */
  private followApp(status: AppStateStatus): void {
    // iOS covers an app for a moment, as with a question of its own, without leaving it.
    if (status === 'background') this.leftAt ??= Date.now();
    if (status !== 'active' || this.leftAt === undefined) return;
    if (Date.now() - this.leftAt >= LONG_ABSENCE) {
      setListening(false);
      doubtFigures();
    }
    this.leftAt = undefined;
    // A gap that was noticed just before may have begun long ago.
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
