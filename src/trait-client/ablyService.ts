import type { ChannelStateChange, ConnectionStateChange } from 'ably';
import { createStore } from 'zustand';
import { GrpcFrontendService } from './frontendService';
import { LoggingService } from './loggingService';
import { TraitChannel } from './shared/traitChannel';

function leaveBreadcrumb(status: string, message: string, data: Record<string, unknown>): void {
  LoggingService.addBreadcrumb('http', 'ably', status, message, data);
}

/** So long a gap passes unnoticed, since most are over at once. */
const LONGEST_GAP = 5000;

/** Whether nothing comes from home any more: what the data store holds may be so no longer. */
export const isChannelLost = createStore(() => false);

class Gen3Channel extends TraitChannel {
  private isAblyFlagEnabled?: () => boolean;
  private gap?: ReturnType<typeof setTimeout>;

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
    if (change.current === 'connected' || change.current === 'closed') {
      clearTimeout(this.gap);
      isChannelLost.setState(false);
    } else if (change.previous === 'connected') {
      this.gap = setTimeout(() => isChannelLost.setState(true), LONGEST_GAP);
    }
  }

  protected override onChannelChange(change: ChannelStateChange): void {
    const url = `channel/${this.channelName}`;
    leaveBreadcrumb(change.current, JSON.stringify(change), { url });
  }

  protected override onMessageHandled(error?: unknown): void {
    const url = `message/${this.channelName}`;
    const reason = error === undefined ? {} : { reason: String(error) };
    leaveBreadcrumb(error === undefined ? 'success' : 'error', url, { url, ...reason });
  }
}

export const AblyService = new Gen3Channel();
