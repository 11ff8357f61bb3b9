import type { ReceivedParams } from '@/shell/routeParams';
import { type RouteName, Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';

/** What has a history: `space` is one circuit, `drive` the charger's circuit. */
export const DiveDeeperVariants = {
  HOME: 'home',
  SPACE: 'space',
  BATTERY: 'battery',
  SOLAR: 'solar',
  GRID: 'grid',
  DRIVE: 'drive',
} as const;
export type DiveDeeperVariants = (typeof DiveDeeperVariants)[keyof typeof DiveDeeperVariants];

export type DiveDeeperParams = ReceivedParams<typeof Routes.DIVE_DEEPER>;

const title = buildTranslate('screens.DiveDeeper.titles');

export const DiveDeeperTitles: Readonly<Record<DiveDeeperVariants, string>> = {
  home: title('home'),
  space: title('space'),
  battery: title('battery'),
  solar: title('solar'),
  grid: title('grid'),
  drive: title('drive'),
};

/** Opens the history screen. `from` decides whose history it shows, the variant decides its title. */
export const goToDiveDeeper = (
  from: RouteName,
  diveDeeperVariant: DiveDeeperVariants,
  panelId?: string,
  spaceId?: string,
  driveGraphs?: boolean,
): void =>
  NavigationService.navigate(Routes.DIVE_DEEPER, {
    from,
    panelId,
    spaceId,
    driveGraphs,
    diveDeeperVariant,
  });
