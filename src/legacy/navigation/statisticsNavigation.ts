import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';

/** The tabs of the statistics, by the name that opens each. */
export const TabsQuantifiedHome = {
  HOME: 'Home',
  SOLAR: 'Solar',
  GRID: 'Grid',
  BATTERY: 'Battery',
  DRIVE: 'Drive',
} as const;
export type TabsQuantifiedHome = (typeof TabsQuantifiedHome)[keyof typeof TabsQuantifiedHome];

export const navigateToQuantifiedHome = (
  active: TabsQuantifiedHome = TabsQuantifiedHome.HOME,
): void => NavigationService.navigate(Routes.QUANTIFIED_HOME, { active });
