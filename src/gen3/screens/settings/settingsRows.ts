/*
 * Turns plain row data into props for settings items. The caller's navigate decides what a target
 * means, so the same rows can hold routes or web addresses.
 */
import type { IconName, SettingsSectionItemProps } from '@/ui-kit';

export interface SettingsSectionRowData<Target extends string = string> {
  testID: string;
  text: string;
  leftIconName: IconName;
  variant?: SettingsSectionItemProps['variant'];
  /** For a link, the web address. */
  nextRoute: Target;
}

export const parseSectionDataToSettingsSectionItemProps = <Target extends string>(
  rows: readonly SettingsSectionRowData<Target>[],
  navigate: (target: Target) => void,
) => rows.map(({ nextRoute, ...row }) => ({ ...row, onPress: () => navigate(nextRoute) }));
