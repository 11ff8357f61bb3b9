import { type RouteName, Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

interface VehicleAccountParams {
  /** Opens when the vehicle is known. */
  targetScreen: RouteName;
  targetScreenParams?: object;
  /** The charger. */
  hardwareId: string;
}

export const navigateToVehicleAccount = (params: VehicleAccountParams): void =>
  NavigationService.navigate(Routes.VEHICLE_ACCOUNT, params);

export const navigateToPersonalizationFunel = (
  params: VehicleAccountParams & { spaceId: string },
): void => NavigationService.navigate(Routes.WEXO_DRIVE_PERSONALIZATION_FUNNEL, params);
