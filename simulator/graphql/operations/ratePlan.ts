/*
 * Looks up utilities and their rate plans in the catalogue, and sets a home's own rate plan. The
 * lookups need no context because the catalogue is the same for every account.
 */
import type { RatePeriod } from '../../homes/build';
import { ratePlanOf } from '../buildings';
import { UNSERVED_ZIPCODE, UTILITIES } from '../catalogues';
import { type Context, findHome, type OfHome } from '../context';

/**
 * Hour 7 becomes '07:00' and hour 0 '00:00'. Only an undefined hour gives null.
 */
const timeOf = (hour?: number) =>
  hour === undefined ? null : `${String(hour).padStart(2, '0')}:00`;

export const operations = {
  getRatePlanDetails({ masterTariffId }: { masterTariffId: string }) {
    for (const { name, plans } of UTILITIES) {
      const plan = plans.find((one) => one.masterTariffId === masterTariffId);
      // A plan without details is passed over, so it ends in null like an unknown id.
      if (plan && !plan.hasNoDetails) {
        return {
          tariffName: plan.name,
          tariffCode: plan.code,
          utilityName: name,
          startTime: timeOf(plan.from),
          endTime: timeOf(plan.to),
          observeOnDays: plan.weekdaysOnly ? [1, 2, 3, 4, 5] : [1, 2, 3, 4, 5, 6, 7],
        };
      }
    }
    return null;
  },

  // Exactly five digits are needed. Anything else, and the unserved code, gives an empty list.
  getUtilitiesByZipcode: ({ zipcode }: { zipcode: string }) =>
    /^\d{5}$/.test(zipcode) && zipcode !== UNSERVED_ZIPCODE
      ? UTILITIES.map(({ utilityId, name }) => ({ utilityId, name }))
      : [],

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
    // Time of use wins if both plans are sent. With neither, the home gets a flat rate of 0.
    home.ratePlan = timeOfUsePlan
      ? { kind: 'TIME_OF_USE', periods: timeOfUsePlan.periods ?? [] }
      : { kind: 'FLAT_RATE', rate: flatRatePlan?.flatRate ?? 0 };
    return ratePlanOf(home.ratePlan);
  },
};
