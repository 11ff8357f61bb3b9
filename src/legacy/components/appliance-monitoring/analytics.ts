/*
 * Turns events of the appliance-monitoring card and enrolment into calls of
 * AnalyticsService.trackEvent, made of an object, an action and sometimes data. Presses without
 * data call the service directly, while the event factory makes senders for typed payloads. Tables
 * keyed by route choose the object of an entered screen and the two ends of a step back. The
 * getters send nothing: they cut appliances and questions down to a few fields and return plain
 * data for a caller to pass on.
 */
import type { ApplianceMonitoringParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import type { Appliance } from '@/store/spaces';

/**
 * The route names are the keys of the parameter list, so a route added there fails to compile
 * until screenObjects has an entry for it.
 */
export type EnrollmentRoute = keyof ApplianceMonitoringParamList;

/* The home screen's card */

export const sendVisitOutFAQsLinkPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(
    AnalyticsObject.VISIT_OUR_FAQS_LINK_APPLIANCE_MONITORING_FLOW_CARD,
    AnalyticsAction.PRESSED,
  );

/**
 * Wraps its argument, so the service receives { payload: { enrollmentStarted: true } } rather than
 * the bare flag.
 */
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

/* The steps of the enrolment */

const screenObjects: Record<EnrollmentRoute, AnalyticsObject> = {
  [Routes.APPLIANCE_CHARACTERISTICS_FORM]: AnalyticsObject.APPLIANCE_CHARACTERISTICS_FORM_SCREEN,
  [Routes.APPLIANCE_BRAND_MODEL_SELECTION]: AnalyticsObject.APPLIANCE_BRAND_MODEL_SELECTION_SCREEN,
  [Routes.THANKS_FOR_ENROLLING_APPLIANCES]: AnalyticsObject.THANKS_FOR_ENROLLING_APPLIANCES_SCREEN,
  [Routes.QUALIFIED_APPLIANCE_LIST]: AnalyticsObject.QUALIFIED_APPLIANCE_LIST_SCREEN,
};

const stepBack = (from: EnrollmentRoute, to: EnrollmentRoute) => ({ from, to });

/**
 * The way back runs from brand and model to characteristics to the list; the thanks screen goes
 * straight to the list. The list itself has no entry, as these steps end there.
 */
export const goBackAnalyticsData = {
  [Routes.THANKS_FOR_ENROLLING_APPLIANCES]: stepBack(
    Routes.THANKS_FOR_ENROLLING_APPLIANCES,
    Routes.QUALIFIED_APPLIANCE_LIST,
  ),
  [Routes.APPLIANCE_CHARACTERISTICS_FORM]: stepBack(
    Routes.APPLIANCE_CHARACTERISTICS_FORM,
    Routes.QUALIFIED_APPLIANCE_LIST,
  ),
  [Routes.APPLIANCE_BRAND_MODEL_SELECTION]: stepBack(
    Routes.APPLIANCE_BRAND_MODEL_SELECTION,
    Routes.APPLIANCE_CHARACTERISTICS_FORM,
  ),
};

/**
 * The state is undefined for an appliance without enrolment data; the other fields are still
 * reported.
 */
export const getApplianceAnalyticsData = (appliance: Appliance) => ({
  applianceName: appliance.name,
  applianceIcon: appliance.icon,
  applianceId: appliance.applianceId,
  applianceMonitoringState: appliance.programEnrollmentData?.applianceMonitoringState,
});

export const getAppliancesAnalyticsData = (appliances: readonly Appliance[]) => ({
  availableAppliances: appliances.map(getApplianceAnalyticsData),
});

type Question = { responseKey: string; responseType: string; title?: string | null };

/**
 * Copies three fields by name, so whatever else a question carries stays out of the result.
 */
export const getQuestionsAnalyticsData = (questions: readonly Question[]) => ({
  questions: questions.map(({ responseKey, responseType, title }) => ({
    responseKey,
    responseType,
    title,
  })),
});

/**
 * Here the data goes under screenDataDisplayed, not payload, and is an empty object if the caller
 * gives none.
 */
export const sendApplianceMonitoringEnteredAnalytics = (
  route: EnrollmentRoute,
  screenDataDisplayed: object = {},
): void =>
  AnalyticsService.trackEvent(screenObjects[route], AnalyticsAction.ENTERED, {
    screenDataDisplayed,
  });

/**
 * Fixes the object and the action and returns a sender that takes just the payload. The brand
 * sender below, called with { brand: 'X' }, tracks { payload: { brand: 'X' } }.
 */
const event =
  <Payload extends object>(object: AnalyticsObject, action: AnalyticsAction) =>
  (payload: Payload): void =>
    AnalyticsService.trackEvent(object, action, { payload });

/**
 * Starting, completing, going back and exiting share this object and differ in the action.
 */
const PROCESS = AnalyticsObject.APPLIANCE_MONITORING_ENROLLMENT_PROCESS;

export const sendApplianceMonitoringStartedAnalytics = event<{ selectedAppliance: object }>(
  PROCESS,
  AnalyticsAction.STARTED,
);

/**
 * With no type argument the payload may be any object, but the caller must still pass one.
 */
export const sendApplianceMonitoringFlowCompletedAnalytics = event(
  PROCESS,
  AnalyticsAction.COMPLETED,
);

/**
 * The parameter type admits just the routes that have an entry in the table, so the lookup finds
 * one.
 */
export const sendApplianceMonitoringGoBackAnalytics = (
  route: keyof typeof goBackAnalyticsData,
): void =>
  AnalyticsService.trackEvent(PROCESS, AnalyticsAction.GO_BACK, {
    payload: goBackAnalyticsData[route],
  });

/**
 * Without an origin the event is still sent, with from undefined.
 */
export const sendApplianceMonitoringExitAnalytics = (from?: string): void =>
  AnalyticsService.trackEvent(PROCESS, AnalyticsAction.EXITED, { payload: { from } });

/* The answers that the homeowner gives */

export const sendApplianceMonitoringCharacteristicsFieldSetAnalytics = event<{
  responseKey: string;
  newValue?: string;
}>(AnalyticsObject.APPLIANCE_MONITORING_CHARACTERISTICS_FIELD, AnalyticsAction.SET);

export const sendApplianceMonitoringBrandSetAnalytics = event<{ brand: string }>(
  AnalyticsObject.APPLIANCE_MONITORING_BRAND,
  AnalyticsAction.SET,
);

export const sendApplianceMonitoringCustomBrandSetAnalytics = event<{ customBrand: string }>(
  AnalyticsObject.APPLIANCE_MONITORING_CUSTOM_BRAND,
  AnalyticsAction.SET,
);

export const sendApplianceMonitoringModelSetAnalytics = event<{ model: string }>(
  AnalyticsObject.APPLIANCE_MONITORING_MODEL,
  AnalyticsAction.SET,
);

/**
 * Shares its object with the entered event of the form screen; the action tells them apart.
 */
export const sendApplianceMonitoringFormCompletedAnalytics = event<{ formData: object }>(
  AnalyticsObject.APPLIANCE_CHARACTERISTICS_FORM_SCREEN,
  AnalyticsAction.COMPLETED,
);

export const sendApplianceMonitoringFormAutoFilledAnalytics = event<{ autoFillData: object }>(
  AnalyticsObject.APPLIANCE_CHARACTERISTICS_FORM_SCREEN,
  AnalyticsAction.AUTO_FILLED_DATA,
);

export const sendNoneOfTheseOptionPressedAnalytics = (): void =>
  AnalyticsService.trackEvent(AnalyticsObject.NONE_OF_THESE_OPTION, AnalyticsAction.PRESSED);
