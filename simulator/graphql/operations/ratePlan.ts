import type { RatePeriod } from '../../homes/build';
import { ratePlanOf } from '../buildings';
import { UTILITIES } from '../catalogues';
import { type Context, findHome, type OfHome } from '../context';

export const operations = {
  getRatePlanDetails({ masterTariffId }: { masterTariffId: string }) {
    for (const { name, plans } of UTILITIES) {
      const plan = plans.find((one) => one.masterTariffId === masterTariffId);
      if (plan) {
        return {
          tariffName: plan.name,
          tariffCode: plan.code,
          utilityName: name,
          startTime: `${String(plan.from).padStart(2, '0')}:00`,
          endTime: `${String(plan.to).padStart(2, '0')}:00`,
          observeOnDays: [1, 2, 3, 4, 5, 6, 7],
        };
      }
    }
    return null;
  },

  getUtilitiesByZipcode: ({ zipcode }: { zipcode: string }) =>
    /^\d{5}$/.test(zipcode) ? UTILITIES.map(({ utilityId, name }) => ({ utilityId, name })) : [],

  getRatePlansByUtility: ({ utilityId }: { utilityId: string }) =>
    UTILITIES.find((utility) => utility.utilityId === utilityId)?.plans ?? [],

  setBuildingUtilityRatePlan(
    args: OfHome & {
      buildingUtilityRatePlan: {
        flatRatePlan?: { flatRate?: number };
        timeOfUsePlan?: { periods?: RatePeriod[] };
      };
    },
    context: Context,
  ) {
    const home = findHome(context, args.buildingId);
    const { flatRatePlan, timeOfUsePlan } = args.buildingUtilityRatePlan;
    home.ratePlan = timeOfUsePlan
      ? { kind: 'TIME_OF_USE', periods: timeOfUsePlan.periods ?? [] }
      : { kind: 'FLAT_RATE', rate: flatRatePlan?.flatRate ?? 0 };
    return ratePlanOf(home.ratePlan);
  },
};
