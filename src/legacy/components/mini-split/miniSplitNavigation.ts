import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

/** An answer may come when the connect screen has been left, or was never open. */
export function leaveConnectScreen(): void {
  if (NavigationService.getActiveRoute()?.name === Routes.CONNECT_TO_MINI_SPLIT) {
    NavigationService.goBack();
  }
}
