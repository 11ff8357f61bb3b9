/*
 * Creates the legacy client's one shared realtime channel, which a feature flag enables, the
 * legacy gRPC service supplies with tokens, and the console receives error reports from.
 */
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { TraitChannel } from '../shared/traitChannel';
import { GrpcFrontendService } from './frontendService';

class LegacyChannel extends TraitChannel {
  protected isEnabled(): boolean {
    return LaunchDarklyService.getFlagValue(LDFlags.ENABLE_ABLY_SUBSCRIBE);
  }

  protected fetchToken(deviceId: string) {
    return GrpcFrontendService.getAblyToken(deviceId);
  }

  protected report(message: string, error: unknown): void {
    console.error(message, error);
  }
}

export const AblyService = new LegacyChannel();
