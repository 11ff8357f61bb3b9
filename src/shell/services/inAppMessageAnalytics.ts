import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { AnalyticsService } from './analytics';

/** Sends the event at once, because the press leads out of the app. */
export const sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.APPLIANCE_MONITORING_ENROLLMENT_IN_APP_GET_STARTED_BUTTON,
    AnalyticsAction.PRESSED,
    {},
    { flush: true },
  );
