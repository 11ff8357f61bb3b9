import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { clearLastDeepLink } from '@/platform/deepLinks';
import type { OnboardingStepParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService } from '@/shell/services/updates';
import { updateMostUpstreamPanelData } from '@/store/multiPanels';
import type { OnboardingStep } from '@/store/onboarding';

export { sortOnboardingSteps } from '@/store/onboarding';

export const onboardingStepEnumToScreen = {
  SETUP_NAME_YOUR_HOME: Routes.NAME_YOUR_HOME,
  SETUP_INTERNET_CONNECTION: Routes.PANEL_CONNECTION,
  SETUP_INTERNET_LOCATIONS: Routes.ALWAYS_ON_CIRCUITS,
} as const satisfies Record<OnboardingStep, string>;

const hasScreen = (step: string): step is OnboardingStep =>
  Object.hasOwn(onboardingStepEnumToScreen, step);

/** Opens the first of the outstanding steps, or the app when none is left. */
export async function navigateNextScreen(
  steps: readonly string[],
  dispatch: Dispatch,
  params: OnboardingStepParams = {},
): Promise<void> {
  // A newer panel may ask for a step that this app doesn't know.
  const [next, ...outstandingOnboarding] = steps.filter(hasScreen);
  if (!next) return endOnboarding(params);

  // An invitation's steps belong to the new home, not to the home that is still selected.
  if (!params.nextBuilding) dispatch(updateMostUpstreamPanelData({ outstandingOnboarding }));
  NavigationService.navigate(Routes.AUTH, {
    screen: Routes.ONBOARDING_STACK,
    params: {
      screen: onboardingStepEnumToScreen[next],
      params: { fromOnboarding: true, ...params },
    },
  });
}

async function endOnboarding(params: OnboardingStepParams): Promise<void> {
  // Otherwise the next start would open the invitation's link again.
  clearLastDeepLink().catch((error) => SentryService.captureException(error));
  const restartsIntoUpdate = await CodePushService.installPendingUpdate();
  if (!restartsIntoUpdate) NavigationService.navigate(Routes.APP, params);
}
