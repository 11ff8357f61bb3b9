import { showGenericErrorAlert } from '@/shell/alerts';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

const FUNNEL_ROUTES: readonly string[] = [Routes.COS_FUNNEL, Routes.WELCOME_COS_FUNNEL];

/** Returns to the tab that the homeowner came from. Several tabs can show a charger, so none is named. */
export const returnToTabs = (): void => NavigationService.navigate(Routes.TABS);

/** Names the settings tab too, since its screens don't exist until the tab is first opened. */
export const returnToSettings = (): void =>
  NavigationService.navigate(Routes.SETTINGS_STACK, { screen: Routes.SETTINGS });

/** Puts the rate plan's settings in the place of the funnel and its welcome. */
export function navigateToUtilityRatePlan(hardwareId?: string, fromSettings?: boolean): void {
  const root = NavigationService.getRootState();
  const app = root?.routes.find(({ name }) => name === Routes.APP);
  if (!root || !app?.state) {
    showGenericErrorAlert();
    return;
  }

  const routes = app.state.routes.filter(({ name }) => !FUNNEL_ROUTES.includes(name));
  const state = { ...app.state, routes, index: routes.length - 1 } as typeof app.state;
  NavigationService.reset({
    ...root,
    routes: root.routes.map((route) => (route === app ? { ...app, state } : route)),
  });
  NavigationService.navigate(
    Routes.UTILITY_RATE_PLAN_SETTINGS,
    { hardwareId, fromSettings },
    { inverseAnimation: !routes.some(({ name }) => name === Routes.UTILITY_RATE_PLAN_SETTINGS) },
  );
}
