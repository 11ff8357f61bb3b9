import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

export const navigateToKindraEventInfo = (panelId: string): void =>
  NavigationService.navigate(Routes.KINDRA_EVENT_INFO, { panelId });

/** Out of the load-management settings, to where they were opened from. */
export const onPressBackButton = (fromSettings?: boolean) => (): void =>
  NavigationService.navigate(fromSettings ? Routes.SETTINGS : Routes.FLOW);
