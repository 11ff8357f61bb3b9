import type { ChannelStateChange, ConnectionStateChange } from 'ably';
import { GrpcFrontendService } from './frontendService';
import { LoggingService } from './loggingService';
import { TraitChannel } from './shared/traitChannel';

function leaveBreadcrumb(status: string, message: string, data: Record<string, unknown>): void {
  LoggingService.addBreadcrumb('http', 'ably', status, message, data);
}

class Gen3Channel extends TraitChannel {
  private isAblyFlagEnabled?: () => boolean;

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
