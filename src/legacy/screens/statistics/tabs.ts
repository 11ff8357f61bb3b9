/** The tabs of the statistics, by the name that opens each. */
export const TabsQuantifiedHome = {
  HOME: 'Home',
  SOLAR: 'Solar',
  GRID: 'Grid',
  BATTERY: 'Battery',
  DRIVE: 'Drive',
} as const;
export type TabsQuantifiedHome = (typeof TabsQuantifiedHome)[keyof typeof TabsQuantifiedHome];
