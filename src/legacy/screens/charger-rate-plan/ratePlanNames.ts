import { I_DO_NOT_KNOW_OPTION, OTHER_OPTION } from '@/core/constants';
import { sanitizeString } from '@/core/utilities';
import { CoSFunnelTexts } from './texts';

type Named = { name?: string | null; code?: string | null };

export const hintText = CoSFunnelTexts('planHint');

/** Words that are left out of a plan's name, since too many plans have them to tell any apart. */
const RATE_PLAN_KEYWORDS = [
  'Residential',
  'Time of Use',
  'Domestic',
  'General',
  'Small General',
  'Closed',
];
const RATE_PLAN_KEYWORD_PATTERNS = ['(<keyword>)', '<keyword> -', '<keyword>,'];

const isSpecialEntry = (name: string) =>
  [OTHER_OPTION, I_DO_NOT_KNOW_OPTION, hintText].includes(name);

export const sanitizeRatePlan = (name: string): string =>
  sanitizeString(name, RATE_PLAN_KEYWORDS, RATE_PLAN_KEYWORD_PATTERNS);

/** "E-1 (Baseline Service)": the name that a plan is listed under. */
export function getRatePlanFormattedName(plan: Named): string {
  const name = plan.name ?? '';
  if (isSpecialEntry(name)) return name;
  const short = sanitizeRatePlan(name);
  if (!short) return plan.code || name;
  return plan.code ? `${plan.code} (${short})` : short;
}

export const getFormattedRatePlans = <Plan extends Named>(plans: readonly Plan[]) =>
  plans.map((plan) => ({ ...plan, name: getRatePlanFormattedName(plan) }));

export const getSearchResult = <Plan extends Named>(plans: readonly Plan[], search: string) =>
  plans.filter(
    ({ name }) =>
      name &&
      !isSpecialEntry(name) &&
      name.toLocaleLowerCase().includes(search.toLocaleLowerCase()),
  );

/** The name under which the list marks the plan that the home has. */
export function getSavedPlanLabel({ name, code }: Named): string {
  if (!name) return '';
  const short = getRatePlanFormattedName({ name });
  return code ? `${code} (${short})` : short;
}
