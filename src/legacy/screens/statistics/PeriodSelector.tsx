/*
 * Offers the periods in a selector bar and keeps the choice in the store, from which `usePeriod`
 * reads it back.
 */
import { useWindowDimensions } from 'react-native';
import { buttons } from '@/legacy/components/cards/periods';
import { MARGIN } from '@/legacy/components/cards/styles';
import { SelectorBar } from '@/legacy/components/SelectorBar';
import { setPeriodQuantifiedHome } from '@/store/app';
import type { TimePeriods } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { configSelector } from '@/store/selectors';

export const usePeriod = (): TimePeriods =>
  useAppSelector((state) => configSelector(state).periodQuantifiedHome);

/** Chooses the period of all tabs. */
export function PeriodSelector() {
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  // The starting width is the window's less a margin on both sides, so the bar has a width to
  // begin with.
  return (
    <SelectorBar
      animated
      contents={buttons}
      selected={usePeriod()}
      setSelected={(period) => dispatch(setPeriodQuantifiedHome(period))}
      initialWidth={width - 2 * MARGIN}
    />
  );
}
