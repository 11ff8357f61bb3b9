/*
 * Describes the tab buttons as data: label, icon, colour and the tab each one opens. The row with
 * a drive extends the basic one, so a change to the basic row shows in both.
 */
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { buildTranslate } from '@/texts/legacy';

export interface QuantifiedHomeTabButton {
  /** For screen readers; not shown. */
  label: string;
  icon: CustomIconKey;
  /**
   * Used while the tab is active; otherwise the icon is white.
   */
  color: string;
  tabToNavigate: TabsQuantifiedHome;
  /**
   * Leave it out for a tab that can always be opened.
   */
  disabled?: () => boolean;
}

const translate = buildTranslate('screens.SettingsTab.buttons');

/**
 * Without solar or storage the entries stay in the row and are only disabled, so the other tabs
 * keep their places.
 */
export const RowQuantifiedHome = (
  hasSolar = false,
  hasStorage = false,
): QuantifiedHomeTabButton[] => [
  {
    label: translate('home'),
    icon: CustomIconKey.HOME,
    color: PaletteTavelin.blue700,
    tabToNavigate: TabsQuantifiedHome.HOME,
  },
  {
    label: translate('grid'),
    icon: CustomIconKey.GRID,
    color: PaletteTavelin.purple100,
    tabToNavigate: TabsQuantifiedHome.GRID,
  },
  {
    label: translate('solar'),
    icon: CustomIconKey.SOLAR,
    color: PaletteTavelin.yellow100,
    tabToNavigate: TabsQuantifiedHome.SOLAR,
    // Holds the flag given to the builder, so a changed building needs a new row.
    disabled: () => !hasSolar,
  },
  {
    label: translate('battery'),
    // Never drawn: this button shows the battery with its charge.
    icon: CustomIconKey.HOME,
    color: PaletteTavelin.blue800,
    tabToNavigate: TabsQuantifiedHome.BATTERY,
    disabled: () => !hasStorage,
  },
];

/**
 * The drive comes last and is never disabled.
 */
export const RowQuantifiedHomeWithDrive = (
  hasSolar = false,
  hasStorage = false,
): QuantifiedHomeTabButton[] => [
  ...RowQuantifiedHome(hasSolar, hasStorage),
  {
    label: translate('drive'),
    icon: CustomIconKey.DRIVE_STATS,
    color: PaletteTavelin.blue250,
    tabToNavigate: TabsQuantifiedHome.DRIVE,
  },
];
