import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

/** Goes back only from this screen, which may have been left, or never opened, when the answer comes. */
const leave = (route: string) => (): void => {
  if (NavigationService.getActiveRoute()?.name === route) NavigationService.goBack();
};

export const leaveConnectScreen = leave(Routes.CONNECT_TO_MINI_SPLIT);
export const leaveTroubleshooting = leave(Routes.MINI_SPLIT_TROUBLESHOOT);
