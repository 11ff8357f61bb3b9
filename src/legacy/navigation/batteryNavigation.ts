/*
 * Opens the battery calibration screen through the navigation service, without parameters.
 */
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

export const navigateToCalibrateBattery = (): void =>
  NavigationService.navigate(Routes.CALIBRATE_BATTERY);
