/*
 * Accepts a home, edits its details and adds members. Each operation finds the home through the
 * context first and then changes that object in place.
 */
import { finishStep } from '../../homes/onboarding';
import { ApiError, type Context, findHome, type OfHome } from '../context';
import { buildingOf } from '../graph';

export const operations = {
  acceptBuilding({ buildingId }: OfHome, context: Context) {
    findHome(context, buildingId).accepted = true;
    return buildingId;
  },

  updateBuilding(
    args: OfHome & {
      name?: string;
      zipcode?: string;
      streetLine?: string;
      city?: string;
      state?: string;
      /** Null removes the plan. */
      utilityRatePlan?: string | null;
    },
    context: Context,
  ) {
    const home = findHome(context, args.buildingId);
    // Null and absent both keep the stored value in these five fields.
    home.name = args.name ?? home.name;
    home.zipcode = args.zipcode ?? home.zipcode;
    home.street = args.streetLine ?? home.street;
    home.city = args.city ?? home.city;
    home.state = args.state ?? home.state;
    // Here null differs from absent, since it clears the plan, so `??` would not do.
    if (args.utilityRatePlan !== undefined) home.tariffId = args.utilityRatePlan;
    // Onboarding is tracked by panel, so naming the home finishes the step on each one. An empty
    // name finishes nothing.
    if (args.name) {
      for (const panel of home.panels) finishStep(panel, 'SETUP_NAME_YOUR_HOME');
    }
    return buildingOf(home);
  },

  addHomeowner({ email, buildingId }: OfHome & { email: string }, context: Context) {
    const home = findHome(context, buildingId);
    // The comparison is exact, so another spelling of the same address counts as a new member.
    if (home.members.includes(email)) {
      throw new ApiError('This person is already a member of the home.', 'CONFLICT', true);
    }
    home.members.push(email);
    return { userId: `invited:${email}`, email };
  },
};
