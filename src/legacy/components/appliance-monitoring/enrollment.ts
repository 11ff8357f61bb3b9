/*
 * Reads the monitoring state stored with an appliance; the started check and the sorting both rest
 * on one comparison, isExpectedApplianceState.
 */
import { ApplianceMonitoringState } from '@/store/enums';
import type { Appliance } from '@/store/spaces';

const { ELIGIBLE_NOT_STARTED, ENROLLMENT_COMPLETE } = ApplianceMonitoringState;

/**
 * An appliance without enrolment data matches no state, so the result is false.
 */
export const isExpectedApplianceState = (
  { programEnrollmentData }: Appliance,
  state: ApplianceMonitoringState,
): boolean => programEnrollmentData?.applianceMonitoringState === state;

/** Whether any of the appliances has begun its enrolment in the monitoring programme. */
export const isEnrollmentStarted = (appliances: readonly Appliance[]): boolean =>
  appliances.some((appliance) => !isExpectedApplianceState(appliance, ELIGIBLE_NOT_STARTED));

/** Enrolled appliances first. */
export function sortEnrollmentAppliances<Item extends Appliance>(
  appliances: readonly Item[],
): Item[] {
  const isEnrolled = (appliance: Item) => isExpectedApplianceState(appliance, ENROLLMENT_COMPLETE);
  // Two filters keep the given order within each group and leave the input array alone: new A,
  // enrolled B, new C, enrolled D become B, D, A, C.
  return [
    ...appliances.filter(isEnrolled),
    ...appliances.filter((appliance) => !isEnrolled(appliance)),
  ];
}
