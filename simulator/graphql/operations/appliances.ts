/*
 * Serves the enrolment questions for an appliance type and changes one appliance. The update looks
 * through every home of the account and edits the found object in place, so its circuit shows the
 * change at once.
 */
import type { Appliance } from '../../homes/build';
import { APPLIANCE_BRANDS } from '../catalogues';
import { type Context, own } from '../context';
import { ENROLMENT_QUESTIONS } from '../enrolmentQuestions';

export const operations = {
  // A type without questions of its own gets an empty list, not null.
  getApplianceMonitoringEnrollmentQuestions: ({ applianceType }: { applianceType: string }) => ({
    brands: [...APPLIANCE_BRANDS, 'Other'],
    enrollmentQuestions: ENROLMENT_QUESTIONS[applianceType] ?? [],
  }),

  updateAppliance(
    args: { applianceId: string; appliancesInput: Partial<Appliance> },
    { account }: Context,
  ) {
    const appliances = account
      .homes()
      .flatMap((home) => home.panels)
      .flatMap((panel) => panel.circuits)
      .flatMap((circuit) => circuit.appliances);
    const appliance = own(
      appliances.find(({ applianceId }) => applianceId === args.applianceId),
      'Appliance',
    );
    const { name, icon, programEnrollmentData } = args.appliancesInput;
    appliance.name = name ?? appliance.name;
    appliance.icon = icon ?? appliance.icon;
    if (programEnrollmentData) {
      // Sent answers go over the stored ones: stored `{a: 1, b: 2}` with sent `{b: 3}` becomes
      // `{a: 1, b: 3}`.
      appliance.programEnrollmentData = {
        ...appliance.programEnrollmentData,
        ...programEnrollmentData,
      };
    }
    return appliance;
  },
};
