/*
 * Passes errors, messages and the current user to a crash report client that is loaded only when
 * `init` gets a `dsn`. Callers never wait for it: `send` queues reports made before `init`, and
 * chains later ones to the loading promise. Without a client, because there is no `dsn` or loading
 * failed, reports are dropped silently.
 */
import type { ComponentType } from 'react';
import { type CrashReportsClient, loadCrashReports } from '@/platform/crashReports';
import { deviceInformation } from '@/platform/deviceInformation';
import { Environment } from '@/platform/environment';

interface CrashReportSettings {
  dsn?: string;
  environment?: Environment;
  /** The running over-the-air update's label, or "native". */
  codePushVersion: string;
  tracesPerformance?: boolean;
}

type Report = (client: CrashReportsClient) => void;
type NavigationTracing = ReturnType<CrashReportsClient['reactNavigationIntegration']>;

class CrashReportService {
  /** Whether performance is traced; errors are reported either way. */
  isSentryEnabled = false;
  environment = Environment.UNKNOWN;
  private client?: CrashReportsClient;
  /**
   * Undefined until `init`, which is how `send` knows that it must queue. It resolves to undefined
   * when there is no client.
   */
  private loading?: Promise<CrashReportsClient | undefined>;
  /** Reports from before `init`, which sends them. */
  private readonly early: Report[] = [];
  private routingInstrumentation?: NavigationTracing;

  init({ tracesPerformance = false, ...settings }: CrashReportSettings): void {
    this.isSentryEnabled = tracesPerformance;
    this.environment = settings.environment ?? Environment.UNKNOWN;
    this.loading = settings.dsn ? this.start(settings) : Promise.resolve(undefined);
    // `loading` must be set by now, or `send` would put the reports back into the queue.
    // `splice(0)` empties the queue and keeps the order.
    for (const report of this.early.splice(0)) this.send(report);
  }

  private async start({ dsn, codePushVersion }: CrashReportSettings) {
    try {
      const client = await loadCrashReports();
      const { applicationId, appVersion, buildNumber } = deviceInformation;
      // Must precede `client.init`, which takes the integration in its list.
      if (this.isSentryEnabled) this.routingInstrumentation = client.reactNavigationIntegration();
      client.init({
        dsn,
        environment: this.environment,
        dist: `codepush_${codePushVersion}`,
        release: `${applicationId}@${appVersion}+${buildNumber}`,
        enabled: this.environment !== Environment.UNKNOWN,
        integrations: this.routingInstrumentation ? [this.routingInstrumentation] : [],
        tracesSampleRate: 0.1,
        enableAutoSessionTracking: true,
        // Otherwise the service would keep each user's internet address.
        sendDefaultPii: false,
      });
      this.client = client;
      return client;
    } catch (error) {
      // Swallows the failure, so that `loading` resolves to undefined instead of rejecting and the
      // app runs on without reports.
      console.warn('Crash reports are off', error);
    }
  }

  /** Runs the report as soon as the client is loaded; without a client nothing is sent. */
  private send(report: Report): void {
    // Callbacks on one promise run in the order they were added, so a user set before an error is
    // also sent before it.
    if (this.loading) this.loading.then((client) => client && report(client));
    else this.early.push(report);
  }

  setUser(user?: { id?: string }): void {
    // A user without an id is ignored and doesn't clear the earlier one; `cleanUser` does that.
    if (user?.id) this.send((client) => client.setUser(user));
  }

  cleanUser(): void {
    this.send((client) => client.setUser(null));
  }

  captureException(error: unknown): void {
    this.send((client) => client.captureException(error));
  }

  /** `extras` are sent as they are, so put no secret into them. */
  captureExceptionWithScope(error: unknown, extras: Record<string, unknown>): void {
    this.send((client) =>
      client.withScope((scope) => {
        // The extras belong to this scope, so they go with this error and not with later ones.
        scope.setExtras(extras);
        client.captureException(error);
      }),
    );
  }

  captureMessage(text: string): void {
    this.send((client) => client.captureMessage(text));
  }

  captureAndLogError(error: unknown): void {
    this.captureException(error);
    console.error(error instanceof Error ? error.message : error);
  }

  wrap<Props extends Record<string, unknown>>(root: ComponentType<Props>): ComponentType<Props> {
    // Answers at once instead of waiting: until the client is loaded, the root comes back as it
    // is, even with tracing on.
    return this.isSentryEnabled && this.client ? this.client.wrap(root) : root;
  }

  registerNavigationContainer(container: unknown): void {
    // The tracing object is read inside the callback because it exists only after loading. Without
    // tracing this does nothing.
    this.send(() => this.routingInstrumentation?.registerNavigationContainer(container));
  }
}

export const SentryService = new CrashReportService();
