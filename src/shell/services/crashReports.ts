/*
 * Sends errors, messages and the current user to Sentry once its client has loaded. `init` sets
 * the flags and starts the load, and `loading` holds a promise that yields the client after its
 * own `init` has run. The reporting methods go through `send`, which waits on that promise, so
 * `init` must come first: a report made before it is dropped, while one made during the load is
 * kept until the client is ready.
 */
import type { ComponentType } from 'react';
import { type CrashReportsClient, loadCrashReports } from '@/platform/crashReports';
import { deviceInformation } from '@/platform/deviceInformation';
import { Environment } from '@/shell/environment';

interface CrashReportSettings {
  dsn?: string;
  environment?: Environment;
  /** The running over-the-air update's label, or "native". */
  codePushVersion: string;
  tracesPerformance?: boolean;
}

type NavigationTracing = ReturnType<CrashReportsClient['reactNavigationIntegration']>;

class CrashReportService {
  /** Whether performance is traced; errors are reported either way. */
  isSentryEnabled = false;
  environment = Environment.UNKNOWN;
  private client?: CrashReportsClient;
  private loading?: Promise<CrashReportsClient | undefined>;
  private routingInstrumentation?: NavigationTracing;

  init({
    dsn,
    environment = Environment.UNKNOWN,
    codePushVersion,
    tracesPerformance = false,
  }: CrashReportSettings): void {
    this.isSentryEnabled = tracesPerformance;
    this.environment = environment;
    // Without a `dsn` the flags above are still set, but `loading` stays undefined, so `send`
    // drops what it is given.
    if (!dsn) return;

    const { applicationId, appVersion, buildNumber } = deviceInformation;
    const start = (client: CrashReportsClient) => {
      this.client = client;
      // Has to exist before `client.init`, which takes it as an integration.
      if (this.isSentryEnabled) this.routingInstrumentation = client.reactNavigationIntegration();
      client.init({
        dsn,
        environment,
        dist: `codepush_${codePushVersion}`,
        release: `${applicationId}@${appVersion}+${buildNumber}`,
        enabled: environment !== Environment.UNKNOWN,
        integrations: this.routingInstrumentation ? [this.routingInstrumentation] : [],
        tracesSampleRate: 0.1,
        enableAutoSessionTracking: true,
        // Route parameters can hold a password or a code, and tracing would attach them.
        sendDefaultPii: false,
      });
      return client;
    };
    // A failed load resolves to undefined instead of rejecting, so `send` skips its report and
    // callers never see the failure.
    this.loading = loadCrashReports()
      .then(start)
      .catch((error) => void console.warn('Crash reports are off', error));
  }

  /** Runs as soon as the client is loaded; without a client nothing is sent. */
  private send(report: (client: CrashReportsClient) => void): void {
    this.loading?.then((client) => client && report(client));
  }

  setUser(user?: { id?: string }): void {
    // A user without an id is ignored and the previous one stays; only `cleanUser` removes it.
    if (user?.id) this.send((client) => client.setUser(user));
  }

  cleanUser(): void {
    this.send((client) => client.setUser(null));
  }

  captureException(error: unknown): void {
    this.send((client) => client.captureException(error));
  }

  /** The record goes with the report unchanged, so put no secret into it. */
  captureExceptionWithScope(error: unknown, extras: Record<string, unknown>): void {
    this.send((client) =>
      client.withScope((scope) => {
        // The extras live in this scope only, so later reports don't carry them.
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
    // Decided at the moment of the call: while the client is still loading, the root comes back
    // unwrapped.
    return this.isSentryEnabled && this.client ? this.client.wrap(root) : root;
  }

  registerNavigationContainer(container: unknown): void {
    this.send(() => this.routingInstrumentation?.registerNavigationContainer(container));
  }
}

export const SentryService = new CrashReportService();
