/*
 * Binds a translate function to each group of the feature's texts, so callers pass short keys such
 * as 'title' instead of full paths.
 */
import { buildTranslate } from '@/texts/legacy';

export const WelcomeTexts = buildTranslate('screens.WexoDrive2_3_X.CoSFunnel.Welcome');
export const CoSFunnelTexts = buildTranslate('screens.WexoDrive2_3_X.CoSFunnel.Funnel');
export const StepsTexts = buildTranslate('screens.WexoDrive2_3_X.CoSFunnel.Funnel.steps');
export const ReviewTexts = buildTranslate('screens.WexoDrive2_3_X.CoSFunnel.Funnel.ReviewStep');
export const RatePlanTexts = buildTranslate('screens.UtilityRatePlan');
