/**
 * Passes errors and breadcrumbs on to the two loggers given to init. Until init has run, both are
 * silently dropped. The development switch only adds console output for errors and holds nothing
 * back from the loggers.
 */
export type ErrorLogger = (
  error: unknown,
  extras: { scopeInformation: Record<string, unknown>; message: string },
) => void;

export type BreadcrumbLogger = (
  type: string,
  category: string,
  status: string,
  message: string,
  data: Record<string, unknown>,
) => void;

interface ErrorReport {
  error: unknown;
  scopeInformation?: Record<string, unknown>;
  message?: string;
  /** Whether a developer should see it; nothing is ever thrown. */
  shouldRaiseError?: boolean;
}

class Logging {
  private enableDevLogging = false;
  private errorLogger?: ErrorLogger;
  private breadcrumbLogger?: BreadcrumbLogger;

  init(
    enableDevLogging: boolean,
    errorLogger: ErrorLogger,
    breadcrumbLogger: BreadcrumbLogger,
  ): void {
    this.enableDevLogging = enableDevLogging;
    this.errorLogger = errorLogger;
    this.breadcrumbLogger = breadcrumbLogger;
  }

  logError({ error, scopeInformation = {}, message = '', shouldRaiseError }: ErrorReport): void {
    this.errorLogger?.(error, { scopeInformation, message });
    // The error logger above gets each report; the console needs both the switch and
    // shouldRaiseError.
    if (this.enableDevLogging && shouldRaiseError) {
      console.error(`[ERROR] ${error}`, scopeInformation, message);
    }
  }

  addBreadcrumb(...breadcrumb: Parameters<BreadcrumbLogger>): void {
    this.breadcrumbLogger?.(...breadcrumb);
  }
}

export const LoggingService = new Logging();
