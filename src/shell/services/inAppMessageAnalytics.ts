import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { AnalyticsService } from './analytics';

/** The press leaves the app, so the event goes out at once. */
export const sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.APPLIANCE_MONITORING_ENROLLMENT_IN_APP_GET_STARTED_BUTTON,
    AnalyticsAction.PRESSED,
    {},
    { flush: true },
  );
