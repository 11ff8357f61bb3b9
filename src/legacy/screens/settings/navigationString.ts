import { buildTranslate } from '@/texts/legacy';

/** The names of the settings' entries. */
export const navigationString = buildTranslate('screens.Settings.navigation');
