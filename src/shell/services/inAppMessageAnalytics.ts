import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { AnalyticsService } from './analytics';

/** Sends the event at once: the link that the press opens may restart the app into an update. */
export const sendApplianceMonitoringInAppGetStartedButtonPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.APPLIANCE_MONITORING_ENROLLMENT_IN_APP_GET_STARTED_BUTTON,
    AnalyticsAction.PRESSED,
    {},
    { flush: true },
  );
