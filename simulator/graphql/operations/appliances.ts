import type { Appliance } from '../../homes/build';
import { APPLIANCE_BRANDS } from '../catalogues';
import { type Context, own } from '../context';

export const operations = {
  getApplianceMonitoringEnrollmentQuestions: () => ({
    brands: APPLIANCE_BRANDS,
    enrollmentQuestions: [
      {
        title: 'About how old is it, in years?',
        responseKey: 'age',
        responseType: 'NUMBER',
        options: null,
        defaults: null,
      },
      {
        title: 'Does it have an energy label?',
        responseKey: 'label',
        responseType: 'BOOLEAN',
        options: null,
        defaults: null,
      },
    ],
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
      appliance.programEnrollmentData = {
        ...appliance.programEnrollmentData,
        ...programEnrollmentData,
      };
    }
    return appliance;
  },
};
