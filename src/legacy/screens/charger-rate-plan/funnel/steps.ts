/*
 * Defines the funnel's four steps, their order, titles, icons and colours, and the move from one
 * step to the next. The step names double as route names, so the navigator's active route can be
 * compared with them directly.
 */
import { WexoDriveIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { NavigationService } from '@/shell/services/navigation';
import { StepsTexts } from '../texts';

/** Also the routes of the funnel's own stack. */
export const StepScreens = {
  ZIPCODE_STEP: 'ZIPCODE_STEP',
  UTILITY_STEP: 'UTILITY_STEP',
  PLAN_STEP: 'PLAN_STEP',
  REVIEW_STEP: 'REVIEW_STEP',
} as const;
/**
 * Shares its name with the object above: as a type it is the union of the four step names.
 */
export type StepScreens = keyof typeof StepScreens;

const { ZIPCODE_STEP, UTILITY_STEP, PLAN_STEP, REVIEW_STEP } = StepScreens;

/** The steps that offer a list to choose from. */
export type ListStep = typeof UTILITY_STEP | typeof PLAN_STEP;

/**
 * The order carries meaning: going back treats whatever follows the first entry as a later step,
 * which returns to the one before.
 */
export const StepScreensOrder = [ZIPCODE_STEP, UTILITY_STEP, PLAN_STEP, REVIEW_STEP];

export const FunnelStepsTitle: Record<StepScreens, string> = {
  ZIPCODE_STEP: StepsTexts('zipcode'),
  UTILITY_STEP: StepsTexts('utility'),
  PLAN_STEP: StepsTexts('ratePlan'),
  REVIEW_STEP: StepsTexts('review'),
};

export const FunnelStepNumberArray = [
  WexoDriveIconKey.RATE_PLAN_STEP_1,
  WexoDriveIconKey.RATE_PLAN_STEP_2,
  WexoDriveIconKey.RATE_PLAN_STEP_3,
  WexoDriveIconKey.RATE_PLAN_STEP_4,
];

/**
 * The review step has no entry, so the compiler refuses it as an argument of the function below.
 */
const nextScreen = { ZIPCODE_STEP: UTILITY_STEP, UTILITY_STEP: PLAN_STEP, PLAN_STEP: REVIEW_STEP };

export const navigateToNextCoSFunnelScreen = (step: keyof typeof nextScreen): void =>
  NavigationService.navigate(nextScreen[step]);

export const chargeOnScheduleFunnelStepColors = {
  currentStep: PaletteTavelin.blue275,
  pastStep: PaletteTavelin.white100,
  futureStep: PaletteTavelin.gray1600,
};

/**
 * With the third step open, currentIndex is 2: indexes 0 and 1 get the past colour, 2 the current
 * one and 3 the future one.
 */
export function getFunnelStepColor(currentIndex: number, stepIndex: number): string {
  const { currentStep, pastStep, futureStep } = chargeOnScheduleFunnelStepColors;
  if (stepIndex === currentIndex) return currentStep;
  return stepIndex < currentIndex ? pastStep : futureStep;
}
