import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';

export const sendVisitOutFAQsLinkPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.VISIT_OUR_FAQS_LINK_APPLIANCE_MONITORING_FLOW_CARD,
    AnalyticsAction.PRESSED,
  );

export const sendApplianceMonitoringFlowCardShowedAnalytics = (payload: {
  enrollmentStarted: boolean;
}): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.APPLIANCE_MONITORING_FLOW_CARD,
    AnalyticsAction.SHOWED,
    { payload },
  );

export const sendEditAppliancesButtonPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.EDIT_APPLIANCES_BUTTON_APPLIANCE_MONITORING_FLOW_CARD,
    AnalyticsAction.PRESSED,
  );

export const sendEnrollAppliancesButtonPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.ENROLL_APPLIANCES_BUTTON_APPLIANCE_MONITORING_FLOW_CARD,
    AnalyticsAction.PRESSED,
  );
