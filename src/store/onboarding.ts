export const PanelState = { ISLANDED: 'ISLANDED', ON_GRID: 'ON_GRID' } as const;

/** The steps that a panel may still ask for, in the order in which a homeowner takes them. */
export const OnboardingStepEnum = {
  SETUP_NAME_YOUR_HOME: 'SETUP_NAME_YOUR_HOME',
  SETUP_INTERNET_CONNECTION: 'SETUP_INTERNET_CONNECTION',
  SETUP_INTERNET_LOCATIONS: 'SETUP_INTERNET_LOCATIONS',
} as const;
export type OnboardingStep = keyof typeof OnboardingStepEnum;

/** The steps that may be left for later. */
export const OnboardingSkippableSteps = {
  SETUP_INTERNET_LOCATIONS: 'SETUP_INTERNET_LOCATIONS',
} as const;

/** Why the homeowner can't take a panel off the grid or back onto it. */
export const GridTransitionDisabledReason = {
  UNSUPPORTED_BY_HARDWARE: 'UNSUPPORTED_BY_HARDWARE',
  GRID_UNAVAILABLE: 'GRID_UNAVAILABLE',
} as const;

const order: readonly string[] = Object.keys(OnboardingStepEnum);
const place = (step: string) => (order.includes(step) ? order.indexOf(step) : order.length);

export const sortOnboardingSteps = <Step extends string>(steps?: readonly Step[] | null): Step[] =>
  [...(steps ?? [])].sort((a, b) => place(a) - place(b));
