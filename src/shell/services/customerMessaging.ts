/*
 * Connects the app to Customer.io: it starts the client, passes on the user, device, screens and
 * events, and acts on button presses in in-app messages. `setup` keeps the start as one shared
 * promise, and `use` waits for it before each call, so calls made while the client starts are
 * carried out afterwards. Presses arrive through the registered listener and are sorted by button
 * name into deep links, service actions, JSON records and plain buttons. One piece of state links
 * two messages: a JSON button stores a link that a service button in a later message opens.
 */
import { Linking, Platform } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { isJSON } from '@/core/utilities';
import {
  type CustomerMessagingClient,
  type InAppEvent,
  isCustomerMessagingSupported,
  startCustomerMessaging,
} from '@/platform/customerMessaging';
import { deviceInformation } from '@/platform/deviceInformation';
import { isDebugEnv } from '@/platform/environment';
import {
  getDeepLinkPath,
  getDestinationParams,
  getScreenAndComponentKey,
  getURLParams,
  type LinkParams,
  ScreenKeys,
} from '@/shell/deepLinkFormats';
import { ModalHandler } from '@/shell/modals';
import { obfuscateSensitiveData } from '@/shell/redaction';
import { ExternalRoutes } from '@/shell/routes';
import { sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics } from './inAppMessageAnalytics';
import { type CustomerIOKeys, parseCustomerIOApiKey, ThirdPartyProvider } from './providerKeys';
import { getThirdPartyApiKey } from './thirdPartyApiKeys';
import { CodePushService } from './updates';

type Attributes = Record<string, unknown>;

/** A button whose value begins with this leads to another in-app message. */
const ENGINE_ROUTE_TO_NEW_IN_APP_ACTION_VALUE = 'engine://router-change-route';

/** The client's own click metric cuts off longer button names, so the app posts those itself. */
const CUSTOMER_IO_DELIVERY_METRIC_API_PAYLOAD_CHAR_LIMIT = 100;

enum InAppMessageActionNames {
  DEEP_LINK = 'Deep Link',
  IN_APP_SERVICES = 'In-App Services',
}

enum CustomInAppMessageActionValues {
  RESTORE_CALCULATED_URL = 'Restore Calculated URL',
}

enum ActionNameAsJsonObjectEventTypes {
  LINK_WITH_PARAMS = 'Link With Params',
}

/** A button's name may be a JSON record that says what the button does. */
interface JsonButton {
  eventType?: string;
  url?: string;
  params?: Record<string, string>;
}

interface DeliveryMetric {
  deliveryId?: string;
  event: string;
  type: string;
}

export class NotInitializedError extends Error {
  override name = 'NotInitializedError';

  constructor() {
    super('CustomerIO SDK not initialized');
  }
}

/** Fills in a link's `<placeholders>`; a link that can't be filled in completely is empty. */
export function replaceUrlParams(url: string, params: Record<string, string>): string {
  const paramsNotFound = Object.keys(params).filter((name) => !url.includes(`<${name}>`));
  // The value is given as a function because `replaceAll` would read patterns such as `$&` in a
  // string as instructions.
  const link = Object.entries(params).reduce(
    (filled, [name, value]) => filled.replaceAll(`<${name}>`, () => value),
    url,
  );
  // Looks at the filled-in link, so a value that itself contains something like `<b>` also counts
  // as a placeholder left over.
  const paramsNotReplaced = link.match(/<[^<>]+>/g) ?? [];
  if (!paramsNotFound.length && !paramsNotReplaced.length) return link;
  SentryService.captureExceptionWithScope(new Error('Could not replace certains params in URL'), {
    url,
    originalParams: params,
    paramsNotFound,
    paramsNotReplaced,
  });
  return '';
}

/** An in-app message over an app that is about to restart would be lost. */
export const enableInAppsIfNoUpdateAvailable = async (): Promise<boolean> => {
  try {
    return !(await CodePushService.checkUpdateAvailability());
  } catch {
    // A check that fails counts as no update, so in-app messages stay on.
    return true;
  }
};

/**
 * `action_name` is the short `option` from the button's parameters, not the long JSON name itself.
 */
export const getTrackInAppDeliveryMetricMetadata = (button: JsonButton, actionValue?: string) => ({
  action_name: button.params?.option,
  action_value: actionValue,
});

class CustomerMessaging {
  /**
   * The promise of the start, not its result, so that set-ups running at the same time share one
   * start. Undefined before the first set-up and again after a failed one.
   */
  private client?: Promise<CustomerMessagingClient | undefined>;
  /**
   * Set during the start, before the client is handed out, so code inside `use` reads the final
   * value.
   */
  private isInAppMessagingEnabled = false;
  private inAppMessageListener?: { remove(): void };
  /**
   * Empty until `registerDevice` has run with a started client.
   */
  private deviceToken = '';
  /**
   * Written by a JSON button, emptied by the service button that opens it.
   */
  private storedLinkFromPreviousInApp = '';
  private readonly appInfoContext = {
    app_version: deviceInformation.appVersion,
    cio_sdk_version: '2.3.0',
  };

  /** Starts the service with these keys, or else with the stored ones. Once it has started, its keys stay. */
  async setup(keys?: Partial<CustomerIOKeys>): Promise<void> {
    if (!isCustomerMessagingSupported) return;
    this.client ??= this.start(keys);
    await this.client;
  }

  /**
   * Each path to the `catch` passes an `await` first, so `setup` has already assigned the promise
   * when the `catch` clears it. A failure before the first `await` would be overwritten by that
   * assignment, and no later set-up could try again.
   */
  private async start(given?: Partial<CustomerIOKeys>) {
    try {
      // The keys are taken as a pair: if either given key is missing, both come from storage, so
      // two sources are never mixed.
      const { siteId, apiKey } =
        given?.siteId && given.apiKey ? given : await this.getCustomerIOTrackingApiKey();
      if (!siteId || !apiKey) {
        throw new Error('Unable to initialize CustomerIO SDK. No Api Key provided.');
      }
      // Must be known before the client starts, since it is one of the start options. It then
      // holds for as long as this client does.
      this.isInAppMessagingEnabled = await enableInAppsIfNoUpdateAvailable();
      return await startCustomerMessaging({
        siteId,
        apiKey,
        isDebug: isDebugEnv,
        hasInAppMessages: this.isInAppMessagingEnabled,
      });
    } catch (error) {
      SentryService.captureException(error);
      // The next set-up may bring keys that work.
      this.client = undefined;
    }
  }

  private getCustomerIOTrackingApiKey = async (): Promise<CustomerIOKeys> =>
    parseCustomerIOApiKey(await getThirdPartyApiKey(ThirdPartyProvider.CUSTOMER_IO_TRACKING));

  /** Calls the client as soon as it has started. Without a client it only sends a crash report. */
  private async use(call: (client: CustomerMessagingClient) => unknown): Promise<void> {
    if (!isCustomerMessagingSupported) return;
    // Calls waiting on the same start go on in the order they were made, but none waits for the
    // one before to finish.
    const client = await this.client;
    if (!this.isServiceInitialized(client)) return;
    try {
      await call(client);
    } catch (error) {
      // Errors end here, which lets the callers below ignore the returned promise.
      SentryService.captureException(error);
    }
  }

  private isServiceInitialized(
    client?: CustomerMessagingClient,
  ): client is CustomerMessagingClient {
    // A type guard with a side effect: each call made without a client sends its own report.
    if (!client) SentryService.captureException(new NotInitializedError());
    return Boolean(client);
  }

  identify(userId: string, attributes: Attributes = {}): void {
    // The traits are put together when the client is ready, so a token registered just before is
    // included. `attributes` comes last and wins over `version`, `id` and `platform`.
    this.use((client) =>
      client.identify({
        userId,
        traits: {
          version: deviceInformation.appVersion,
          id: this.deviceToken,
          platform: Platform.OS,
          ...attributes,
        },
      }),
    );
    this.updateDeviceAttributes(this.appInfoContext);
  }

  updateUserAttributes(attributes: Attributes): void {
    this.use((client) => client.setProfileAttributes(attributes));
  }

  updateDeviceAttributes(attributes: Attributes): void {
    this.use((client) => client.setDeviceAttributes({ attributes }));
  }

  registerDevice(token: string): void {
    this.use((client) => {
      this.deviceToken = token;
      return client.registerDeviceToken(token);
    });
  }

  clearIdentify(): void {
    // Done first and without waiting for the client, so messages stop being handled at once.
    this.unsubscribeFromInAppMessaging();
    this.use((client) => client.clearIdentify());
  }

  trackScreen(name: string, params: Attributes = {}): void {
    // Parameters are redacted before they leave the app; a `_password`, for example, is sent as
    // `<REDACTED>`.
    this.use((client) => client.screen(name, obfuscateSensitiveData(params)));
  }

  trackEvent(name: string, properties: Attributes = {}): void {
    this.use((client) => client.track(name, properties));
  }

  registerInAppMessaging(): void {
    this.use((client) => {
      if (!this.isInAppMessagingEnabled) return;
      // Without this, registering twice would leave two listeners and each press would be handled
      // twice.
      this.inAppMessageListener?.remove();
      this.inAppMessageListener = client.inAppMessaging.registerEventsListener(this.onInAppEvent);
    });
  }

  /**
   * An arrow function, because it is handed over as a bare callback and still needs `this`.
   */
  private onInAppEvent = (event: InAppEvent): void => {
    if (event.eventType === 'messageShown') ModalHandler.close();
    if (event.eventType === 'messageActionTaken') this.handleInAppMessageActionTaken(event);
    if (event.eventType === 'errorWithMessage') {
      SentryService.captureExceptionWithScope(new Error('In-App Message error'), { event });
    }
  };

  unsubscribeFromInAppMessaging(): void {
    this.inAppMessageListener?.remove();
    this.inAppMessageListener = undefined;
  }

  async closeInAppMessage(): Promise<void> {
    // Doesn't go through `use`: without a client there is no message to close, and that is not
    // worth a report.
    (await this.client)?.inAppMessaging.dismissMessage();
  }

  /**
   * The fixed names are compared first, then JSON is tried, and what remains is a plain button. A
   * press without a name or a value is ignored.
   */
  handleInAppMessageActionTaken(event: Partial<InAppEvent>): void {
    const { actionName, actionValue } = event;
    if (!actionName || !actionValue) return;
    if (actionName === InAppMessageActionNames.DEEP_LINK) {
      this.inAppExecuteDeepLinkAction(actionValue);
    } else if (actionName === InAppMessageActionNames.IN_APP_SERVICES) {
      this.inAppExecuteServiceActions(actionValue);
    } else if (isJSON(actionName)) {
      // `JSON.parse` gives null for the text `null`; the empty record then matches no event type
      // and is ignored.
      this.inAppHandleActionNameAsJsonObject(event, JSON.parse(actionName) ?? {});
    } else {
      this.checkIfActionTakenShouldCloseInApp(actionValue);
    }
  }

  private checkIfActionTakenShouldCloseInApp(actionValue: string): void {
    if (!actionValue.startsWith(ENGINE_ROUTE_TO_NEW_IN_APP_ACTION_VALUE)) this.closeInAppMessage();
  }

  /** The client opens the link itself; the app only counts who starts appliance monitoring. */
  private inAppExecuteDeepLinkAction(deepLink: string): void {
    try {
      // Throws on a malformed escape such as a lone `%`, which the `catch` reports together with
      // the link.
      const params = getURLParams(decodeURIComponent(deepLink));
      const path = getDeepLinkPath(params);
      if (path === ExternalRoutes.DEEPLINK_DESTINATION)
        this.inAppDestinationDeepLinkHandler(params);
    } catch (error) {
      SentryService.captureExceptionWithScope(error, { deepLink });
    }
  }

  private inAppDestinationDeepLinkHandler(params: LinkParams): void {
    const { buildingId, destinationKey } = getDestinationParams(params);
    if (!buildingId || !destinationKey) return;
    const [screen] = getScreenAndComponentKey(destinationKey);
    if (screen === ScreenKeys.QUALIFIED_APPLIANCES_LIST) {
      sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics();
    }
  }

  private inAppExecuteServiceActions(action: string): void {
    if (action === CustomInAppMessageActionValues.RESTORE_CALCULATED_URL) {
      this.restoreStoredUrlToRedirectUserTo();
    }
    // Runs for unknown actions too, so a button of this name can't leave its message open.
    this.closeInAppMessage();
  }

  private restoreStoredUrlToRedirectUserTo(): void {
    const link = this.storedLinkFromPreviousInApp;
    // Emptied before opening, so one stored link is opened at most once, even if opening fails.
    this.storedLinkFromPreviousInApp = '';
    if (link) {
      Linking.openURL(link).catch((error) => SentryService.captureException(error));
    } else {
      SentryService.captureException(new Error('Could redirect user to CIO empty url'));
    }
  }

  private inAppHandleActionNameAsJsonObject(event: Partial<InAppEvent>, button: JsonButton): void {
    if (button.eventType !== ActionNameAsJsonObjectEventTypes.LINK_WITH_PARAMS) return;
    const link = replaceUrlParams(button.url ?? '', button.params ?? {});
    // Turns `two panels` into `two%20panels`. Values must come unencoded, since an existing `%20`
    // would become `%2520`. A link that couldn't be filled in is stored as empty and so replaces
    // an older one.
    this.storedLinkFromPreviousInApp = encodeURI(link);
    const { actionName = '', actionValue, deliveryId } = event;
    // A name of exactly 100 characters is left to the client; from 101 on the app posts the click.
    // Posting shorter ones as well would count them twice.
    if (actionName.length <= CUSTOMER_IO_DELIVERY_METRIC_API_PAYLOAD_CHAR_LIMIT) return;
    this.trackDeliveryMetric(
      { deliveryId, event: 'clicked', type: 'in_app' },
      getTrackInAppDeliveryMetricMetadata(button, actionValue),
    );
  }

  async trackDeliveryMetric(metric: DeliveryMetric, metadata: Attributes): Promise<void> {
    // The post doesn't use the client, but going through `use` means that nothing is posted unless
    // the service has started.
    await this.use(async () => {
      try {
        await postDeliveryMetric(metric, metadata);
      } catch (error) {
        console.warn(error);
        // Caught here and not in `use`, so that the report can carry the metric and its metadata.
        SentryService.captureExceptionWithScope(error, { deliveryMetricEvent: metric, metadata });
      }
    });
  }
}

async function postDeliveryMetric(metric: DeliveryMetric, metadata: Attributes): Promise<void> {
  // A different key from the tracking key that starts the client; it is read anew for each post.
  const apiKey = await getThirdPartyApiKey(ThirdPartyProvider.CUSTOMER_IO_APP);
  if (!apiKey) throw new Error('[Customer.IO]: Auth Error - No App API Key');
  const { deliveryId, event, type } = metric;
  // Whole seconds, while `Date.now()` counts milliseconds: 1700000000123 becomes 1700000000.
  const timestamp = Math.floor(Date.now() / 1000);
  await fetch(ExternalRoutes.CUSTOMER_IO_DELIVERIES_ENDPOINT, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${apiKey}` },
    body: JSON.stringify({
      payload: { delivery_id: deliveryId, event, metadata, timestamp },
      type,
    }),
  });
}

/**
 * The one shared instance: client, listener, device token and stored link belong to it, so a
 * second instance would start a client of its own.
 */
export const CustomerIOService = new CustomerMessaging();
