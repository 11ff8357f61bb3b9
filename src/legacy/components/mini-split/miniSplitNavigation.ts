import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

/** An answer may come when its screen has been left, or was never open. */
const leave = (route: string) => (): void => {
  if (NavigationService.getActiveRoute()?.name === route) NavigationService.goBack();
};

export const leaveConnectScreen = leave(Routes.CONNECT_TO_MINI_SPLIT);
export const leaveTroubleshooting = leave(Routes.MINI_SPLIT_TROUBLESHOOT);
