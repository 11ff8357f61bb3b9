/*
 * Defines the steps of the vehicle funnel, their titles and the order they are taken in. The order
 * is not fixed: it is worked out at each call from what the owner has typed, so a caller must pass
 * the flags as they stand after the latest choice.
 */
import { buildTranslate } from '@/texts/legacy';

/** Also the routes of the funnel's own stack. */
export const PersonalizationSteps = {
  CAR_MAKE_SELECTION: 'CAR_MAKE_SELECTION',
  CAR_CUSTOM_MAKE_SELECTION: 'CAR_CUSTOM_MAKE_SELECTION',
  CAR_MODEL_SELECTION: 'CAR_MODEL_SELECTION',
  CAR_CUSTOM_MODEL_SELECTION: 'CAR_CUSTOM_MODEL_SELECTION',
  CAR_YEAR_SELECTION: 'CAR_YEAR_SELECTION',
  CAR_VERSION_SELECTION: 'CAR_VERSION_SELECTION',
} as const;
export type PersonalizationSteps = keyof typeof PersonalizationSteps;

export const funnelTexts = buildTranslate('screens.WexoDrive2_3_X.Personalization.Funnel');

/**
 * The Record type makes a step without a title a compile error.
 */
export const stepTitles: Record<PersonalizationSteps, string> = {
  CAR_MAKE_SELECTION: funnelTexts('CarMakeSelection.title'),
  CAR_CUSTOM_MAKE_SELECTION: funnelTexts('CarCustomMakeSelection.title'),
  CAR_MODEL_SELECTION: funnelTexts('CarModelSelection.title'),
  CAR_CUSTOM_MODEL_SELECTION: funnelTexts('CarCustomModelSelection.title'),
  CAR_YEAR_SELECTION: funnelTexts('CarYearSelection.title'),
  CAR_VERSION_SELECTION: funnelTexts('CarVersionSelection.title'),
};

/** What the owner has typed because no list had it. */
export interface Typed {
  isCustomMake?: boolean;
  isCustomModel?: boolean;
}

/** The steps that lead to this vehicle. After a typed make the model is typed too. */
function pathOf({ isCustomMake, isCustomModel }: Typed): PersonalizationSteps[] {
  const make = 'CAR_MAKE_SELECTION';
  const typedModel = 'CAR_CUSTOM_MODEL_SELECTION';
  const year = 'CAR_YEAR_SELECTION';
  // Checked first, because after a typed make the model flag no longer matters.
  if (isCustomMake) return [make, 'CAR_CUSTOM_MAKE_SELECTION', typedModel, year];
  if (isCustomModel) return [make, 'CAR_MODEL_SELECTION', typedModel, year];
  return [make, 'CAR_MODEL_SELECTION', year, 'CAR_VERSION_SELECTION'];
}

/**
 * From CAR_MODEL_SELECTION a distance of 1 gives CAR_CUSTOM_MODEL_SELECTION if the model is typed,
 * else CAR_YEAR_SELECTION. Past either end the result is undefined. The step must be on the path
 * for these flags, since indexOf gives -1 for a missing one.
 */
const neighbour = (distance: number) => (step: PersonalizationSteps, typed: Typed) => {
  const path = pathOf(typed);
  return path[path.indexOf(step) + distance];
};

export const getNextStep = neighbour(1);
export const getPreviousStep = neighbour(-1);
