import type { ReceivedParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

export const navigateToKindraEventInfo = (panelId: string): void =>
  NavigationService.navigate(Routes.KINDRA_EVENT_INFO, { panelId });

/**
 * Names the tabs on the way to the home screen. With the home screen's name alone, the settings
 * would close without asking about unsaved changes.
 */
const goHome = (): void =>
  NavigationService.navigate(Routes.TABS, {
    screen: Routes.FLOW_STACK,
    params: { screen: Routes.FLOW },
  });

/** Leaves the load-management settings for the screen that opened them. */
export const onPressBackButton =
  ({ fromSettings, fromRecap }: ReceivedParams<typeof Routes.KINDRA_SETTINGS> = {}) =>
  (): void => {
    if (fromRecap) NavigationService.goBack();
    else if (fromSettings) NavigationService.navigate(Routes.SETTINGS);
    else goHome();
  };
