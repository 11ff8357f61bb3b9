import { Component, type ErrorInfo, type ReactNode } from 'react';
import { SentryService } from '@/core/crashReports';
import { hideSplashScreen } from '@/platform/splashScreen';
import { ErrorFallback } from './ErrorFallback';

interface Props {
  children: ReactNode;
}

/** Shows an apology in place of screens that failed to draw, and reports the failure. */
export class ErrorBoundary extends Component<Props, { error?: Error }> {
  override state: { error?: Error } = {};

  static getDerivedStateFromError(error: Error) {
    return { error };
  }

  override componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    // The loading guard usually hides the splash screen, but may never have been drawn.
    hideSplashScreen();
    SentryService.captureExceptionWithScope(error, { stackTrace: componentStack });
  }

  override render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    return <ErrorFallback error={error} resetError={() => this.setState({ error: undefined })} />;
  }
}
