import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { isDebugEnv } from '@/platform/environment';
import {
  isSupportChatSupported,
  loadSupportChat,
  type SupportChatClient,
} from '@/platform/supportChat';
import { setZendeskChatWidgetVisibility } from '@/store/app';

export const ZendeskMessagingErrorMessages = {
  NOT_INITIALIZED: 'Service is not initialized',
} as const;

export class ZendeskMessagingError extends Error {
  override name = 'ZendeskMessagingError';
}

/** The chat with the maker's support. No operation fails towards its caller. */
class SupportChat {
  private client?: SupportChatClient;

  async initialize(channelKey: string): Promise<void> {
    const isEnabled = LaunchDarklyService.getFlagValue(LDFlags.ENABLE_ZENDESK_MESSAGING);
    if (!isSupportChatSupported || !isEnabled || this.client) return;
    try {
      const client = await loadSupportChat();
      await client.initialize({ channelKey, skipOpenMessaging: true });
      this.client = client;
    } catch (error) {
      this.logErrorMessage(error);
    }
  }

  private isInitialized(): SupportChatClient {
    if (this.client) return this.client;
    throw new ZendeskMessagingError(ZendeskMessagingErrorMessages.NOT_INITIALIZED);
  }

  async openMessagingView(dispatch: Dispatch): Promise<void> {
    try {
      await this.isInitialized().openMessagingView();
      this.setChatWidgetVisibility(dispatch, true);
    } catch (error) {
      this.logErrorMessage(error);
    }
  }

  async openMessagingViewForGen3(): Promise<void> {
    try {
      await this.isInitialized().openMessagingView();
    } catch (error) {
      this.logErrorMessage(error);
    }
  }

  setChatWidgetVisibility(dispatch: Dispatch, isVisible = false): void {
    try {
      this.isInitialized();
      dispatch(setZendeskChatWidgetVisibility(isVisible));
    } catch (error) {
      this.logErrorMessage(error);
    }
  }

  addEventListener(
    ...listener: Parameters<SupportChatClient['addEventListener']>
  ): ReturnType<SupportChatClient['addEventListener']> | undefined {
    try {
      return this.isInitialized().addEventListener(...listener);
    } catch (error) {
      this.logErrorMessage(error);
    }
  }

  private logErrorMessage(error: unknown): void {
    if (isDebugEnv) console.warn('[Zendesk Messaging] Error: ', error);
    SentryService.captureException(error);
  }
}

export const ZendeskMessagingService = new SupportChat();
