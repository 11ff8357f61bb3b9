/*
 * Merges the four tables into one lookup; the `Record` type makes a name without a drawing a
 * compile error.
 */
import { applianceIcons } from './applianceIcons';
import { commonIcons } from './commonIcons';
import type { IconName } from './iconNames';
import { settingsIcons } from './settingsIcons';
import { tabIcons } from './tabIcons';

export const iconsIndex: Record<IconName, string> = {
  ...applianceIcons,
  ...commonIcons,
  ...settingsIcons,
  ...tabIcons,
};
