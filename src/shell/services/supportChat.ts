/*
 * Holds the one support chat client of the app and guards access to it. Set-up and logout run one
 * after the other in a promise queue, and a client becomes usable only at the end of a complete
 * set-up. A stored mark tells a later set-up whether the conversation may be kept. Opening the
 * chat and listening to it don't queue: they use the client of that moment or report that there is
 * none.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { isDebugEnv } from '@/platform/environment';
import {
  isSupportChatSupported,
  loadSupportChat,
  type SupportChatClient,
} from '@/platform/supportChat';
import { getUserNumber } from '@/shell/signOut';
import { setZendeskChatWidgetVisibility } from '@/store/app';
import { AppStorage, StorageKeys } from './storage';

export const ZendeskMessagingErrorMessages = {
  NOT_INITIALIZED: 'Service is not initialized',
} as const;

export class ZendeskMessagingError extends Error {
  override name = 'ZendeskMessagingError';
}

/** The chat with the maker's support. Its operations report failures, and never throw. */
class SupportChat {
  private client?: SupportChatClient;
  /**
   * The tail of the queue. It has to stay resolved, or later work would be skipped.
   */
  private lastTurn = Promise.resolve();

  /** Setting up and ending take turns, so that a logout also ends a set-up that is under way. */
  private inTurn(work: () => Promise<void>): Promise<void> {
    // Catching here keeps one failure from blocking the next turn. It also means that callers see
    // a resolved promise after a failed set-up.
    this.lastTurn = this.lastTurn.then(work).catch((error) => this.logErrorMessage(error));
    return this.lastTurn;
  }

  initialize(channelKey: string): Promise<void> {
    // Read at the call, not in the turn, so that a change of user while this waits is noticed
    // below.
    const user = getUserNumber();
    return this.inTurn(async () => {
      const isEnabled = LaunchDarklyService.getFlagValue(LDFlags.ENABLE_ZENDESK_MESSAGING);
      // The client is checked within the turn, so two quick calls lead to one set-up.
      if (!isSupportChatSupported || !isEnabled || this.client) return;
      const client = await loadSupportChat();
      await client.initialize({ channelKey, skipOpenMessaging: true });
      // The last user's chat is still there if their log-out didn't reach the client or its server.
      if (!(await AppStorage.get(StorageKeys.OWNS_SUPPORT_CHAT))) await client.logout();
      // If the number was 1 at the call and is 2 now, no mark is written, and a later set-up
      // without a mark logs out first.
      if (user === getUserNumber()) await AppStorage.set(StorageKeys.OWNS_SUPPORT_CHAT, 'true');
      // Comes last, so a failed step leaves no client and another call can start over.
      this.client = client;
    });
  }

  /** Clears the conversation from the phone. The next user's identification sets the chat up again. */
  endSession(): Promise<void> {
    return this.inTurn(async () => {
      const { client } = this;
      // Dropped before the logout is awaited, so nobody can open the chat meanwhile.
      this.client = undefined;
      // The reset runs even if the logout fails, and the failure still reaches the queue's report.
      await client?.logout().finally(() => client.reset());
    });
  }

  /**
   * Returns the client or throws, so callers need it inside their try block.
   */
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
      // Without a client the caller gets undefined instead of a subscription.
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
