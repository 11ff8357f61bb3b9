import { SentryService } from '@/core/crashReports';
import {
  type AnalyticsClient,
  type AnalyticsProperties,
  createAnalyticsClient,
} from '@/platform/analytics';
import { deviceInformation } from '@/platform/deviceInformation';
import { getSelectedEnvironment } from '@/platform/environment';
import { whenIdle } from '@/platform/idle';
import type { PushMessage } from '@/platform/push';
import { obfuscateSensitiveData } from '@/shell/redaction';
import type { RootState } from '@/store';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';

type Properties = Record<string, unknown>;

const asPlainData = (properties: Properties): Properties => JSON.parse(JSON.stringify(properties));

class Analytics {
  private client?: Promise<AnalyticsClient>;
  private anonymousId?: () => string | undefined;
  private reduxStore?: { getState(): RootState };

  setup(store: { getState(): RootState }): void {
    this.reduxStore = store;
    const { SEGMENT_WRITE_KEY } = getSelectedEnvironment();
    if (SEGMENT_WRITE_KEY) this.client = this.start(SEGMENT_WRITE_KEY);
  }

  private async start(writeKey: string): Promise<AnalyticsClient> {
    await whenIdle();
    const client = await createAnalyticsClient(writeKey);
    this.anonymousId = client.getAnonymousId;
    return client;
  }

  /** `prepare` reads the event's data at once. The function it returns runs when the client has loaded. */
  private async send(prepare: () => (client: AnalyticsClient) => Promise<unknown>): Promise<void> {
    if (!this.client) return;
    try {
      const call = prepare();
      await call(await this.client);
    } catch (error) {
      SentryService.captureExceptionWithScope(error, {
        message: 'Failed to send analytic event to Segment',
      });
    }
  }

  /** The properties of every event. They replace the event's own ones of the same name. */
  private common() {
    const state = this.reduxStore?.getState();
    return {
      codepushVersion: state?.app.codePush.version,
      buildingId: state?.building.buildingId,
      version: deviceInformation.appVersion,
    };
  }

  identifyUser(userId: string, panelId?: string, panelType = ''): void {
    const traits = panelId ? { panelId, panelType } : {};
    this.send(() => (client) => client.identify(userId, traits));
  }

  getAnonymousId(): string | undefined {
    return this.anonymousId?.();
  }

  trackScreenNavigation(name: string, params: Properties = {}): void {
    this.send(() => {
      const kept = Object.entries(params).filter(
        ([, value]) => value && typeof value !== 'function',
      );
      const navigationParams = obfuscateSensitiveData(Object.fromEntries(kept));
      const properties = { navigationParams, ...this.common() } as AnalyticsProperties;
      return (client) => client.screen(name, properties);
    });
  }

  /** Returns at once; with `flush` the event doesn't wait for others to be sent. */
  trackEvent(
    object: AnalyticsObject,
    action: AnalyticsAction,
    properties: Properties = {},
    { flush = false } = {},
  ): void {
    this.send(() => {
      const event = {
        ...obfuscateSensitiveData(asPlainData(properties)),
        ...this.common(),
      } as AnalyticsProperties;
      return async (client) => {
        await client.track(`${object} ${action}`, event);
        if (flush) await client.flush();
      };
    });
  }

  trackPushNotification({ messageId, notification }: PushMessage): void {
    this.trackEvent(AnalyticsObject.PUSH_NOTIFICATION, AnalyticsAction.OPENED, {
      messageId,
      notification,
    });
  }

  async flush(): Promise<void> {
    await this.send(() => (client) => client.flush());
  }

  reset(): void {
    this.send(() => (client) => client.reset());
  }
}

export const AnalyticsService = new Analytics();
