import type { ReceivedParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

export const navigateToKindraEventInfo = (panelId: string): void =>
  NavigationService.navigate(Routes.KINDRA_EVENT_INFO, { panelId });

/** By way of the tabs: asked for by its name alone, the home screen closes those above it unasked. */
const goHome = (): void =>
  NavigationService.navigate(Routes.TABS, {
    screen: Routes.FLOW_STACK,
    params: { screen: Routes.FLOW },
  });

/** Out of the load-management settings, to where they were opened from. */
export const onPressBackButton =
  ({ fromSettings, fromRecap }: ReceivedParams<typeof Routes.KINDRA_SETTINGS> = {}) =>
  (): void => {
    if (fromRecap) NavigationService.goBack();
    else if (fromSettings) NavigationService.navigate(Routes.SETTINGS);
    else goHome();
  };
