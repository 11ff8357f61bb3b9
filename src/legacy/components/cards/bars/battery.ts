import { PaletteTavelin } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';
import { type Energy, getSharesOf, type StatsBarRow } from './row';

/** How far the forecasts of the battery's charge grow with the system's font size. */
export const MAX_FONT_SCALE = 1.15;

const translate = buildTranslate('screens.QuantifiedHome.Battery');

/** The energy that left the battery beside the energy that went into it. */
export const getOriginBars = (charged: Energy, discharged: Energy): StatsBarRow[] =>
  getSharesOf([
    {
      energy: discharged,
      key: 'outtake',
      task: translate('discharged'),
      color: PaletteTavelin.blue800,
    },
    { energy: charged, key: 'intake', task: translate('charged'), color: PaletteTavelin.white100 },
  ]);

export function getRemainingBatteryPercentage(energy: Energy, capacity: Energy): number {
  if (!energy || !capacity) return 0;
  return Math.min(Math.max(Math.round((energy / capacity) * 100) || 0, 0), 100);
}
