/*
 * Connects the period selector to the store: a choice is dispatched, and `usePeriod` then gives
 * the new value to each component that reads it, so no period is kept locally.
 */
import { PeriodSelector } from '@/legacy/components/cards/PeriodSelector';
import { setPeriodQuantifiedHome } from '@/store/app';
import type { TimePeriods } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { configSelector } from '@/store/selectors';

export const usePeriod = (): TimePeriods =>
  useAppSelector((state) => configSelector(state).periodQuantifiedHome);

/** Chooses the period of all tabs. */
export function PeriodOfTabs() {
  const dispatch = useAppDispatch();
  const period = usePeriod();
  return (
    <PeriodSelector
      period={period}
      onChoose={(chosen) => dispatch(setPeriodQuantifiedHome(chosen))}
    />
  );
}
