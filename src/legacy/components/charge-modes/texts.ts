/*
 * Binds the translation function to three sections of the texts, so that callers pass only the
 * rest of a key, and builds the modal's title from the charge type with its preposition.
 */
import { type ChargeType, getChargeTypeWithPreposition } from '@/store/chargeOptions';
import { buildTranslate } from '@/texts/legacy';

export const modalTexts = buildTranslate('screens.WexoDrive2_3_X.DriveScreen.DriveModal');

export const byScheduleModalTexts = buildTranslate(
  'screens.WexoDrive2_3_X.DriveScreen.DriveModal.bySchedule',
);

export const bySolarModalTexts = buildTranslate(
  'screens.WexoDrive2_3_X.DriveScreen.DriveModal.bySolar',
);

export const getModalTitle = (chargeType: ChargeType): string =>
  modalTexts('generic.title', { chargeType: getChargeTypeWithPreposition(chargeType) });
