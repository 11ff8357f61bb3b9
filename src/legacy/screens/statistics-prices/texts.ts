/*
 * Binds translation lookups to the rate plan's texts, so callers pass shorter keys.
 */
import { buildTranslate } from '@/texts/legacy';

export const translate = buildTranslate('screens.utilityRatePlan');
export const timeOfUseTexts = buildTranslate('screens.utilityRatePlan.timeOfUseRate');
