import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

export const navigateToKindraEventInfo = (panelId: string): void =>
  NavigationService.navigate(Routes.KINDRA_EVENT_INFO, { panelId });
