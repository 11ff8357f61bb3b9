/*
 * Opens the vehicle screens through the navigation service, so callers need no navigation object
 * of their own.
 */
import type { VehicleAccountParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

export const navigateToVehicleAccount = (params: VehicleAccountParams): void =>
  NavigationService.navigate(Routes.VEHICLE_ACCOUNT, params);

/**
 * Takes a space's id on top of what the account screen needs.
 */
export const navigateToPersonalizationFunel = (
  params: VehicleAccountParams & { spaceId: string },
): void => NavigationService.navigate(Routes.WEXO_DRIVE_PERSONALIZATION_FUNNEL, params);
