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

/** The tab that a link asks for, if the home has such a device. Otherwise, the home's own tab. */
export function evaluateValidActiveTabNavParam(
  tab: unknown,
  home: { hasDrive?: boolean; hasSolar?: boolean; hasStorage?: boolean },
): TabsQuantifiedHome {
  const { BATTERY, DRIVE, HOME, SOLAR } = TabsQuantifiedHome;
  const offered = [home.hasStorage && BATTERY, home.hasSolar && SOLAR, home.hasDrive && DRIVE];
  return offered.find((one) => one === tab) || HOME;
}
