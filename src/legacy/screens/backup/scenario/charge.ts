/*
 * Holds what the backup screens share about the charge: the two choices, the known percentage and
 * the words for a choice. The percentage from the hook is meant to be passed to getChargeTextMap.
 */
import { useAppSelector } from '@/store/hooks';
import { isChargeUnknownSelector, remainingBatteryPercentageSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

/** The charge from which the backup times are estimated. */
export const Charge = { CURRENT_CHARGE: 'CURRENT_CHARGE', FULL_CHARGE: 'FULL_CHARGE' } as const;
/**
 * Shares its name with the object above, so one import serves both as value and as type.
 */
export type Charge = keyof typeof Charge;

export interface ChargeChoice {
  selectedCharge: Charge;
  setSelectedCharge: (charge: Charge) => void;
}

/** Undefined while the charge isn't known. */
export const useBatteryPercentage = (): number | undefined =>
  useAppSelector((state) =>
    isChargeUnknownSelector(state) ? undefined : remainingBatteryPercentageSelector(state),
  );

const translate = buildTranslate('common.backupPriorities.chargeSelection');

export function getChargeTextMap(charge: Charge, percentage?: number): string {
  // A full charge ignores the percentage: FULL_CHARGE with 88 still gives the plain text for a
  // full charge.
  if (charge !== Charge.CURRENT_CHARGE) return translate('fullCharge');
  return percentage
    ? translate('currentChargeWithPercentage', { percentage })
    : translate('currentChargeNoPercentage');
}
