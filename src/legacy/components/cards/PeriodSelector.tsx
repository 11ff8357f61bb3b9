/*
 * Offers the periods as a bar of buttons and reports the one that is chosen; the caller keeps the
 * selection.
 */
import { useWindowDimensions } from 'react-native';
import { SelectorBar } from '@/legacy/components/SelectorBar';
import type { TimePeriods } from '@/store/enums';
import { buttons } from './periods';
import { MARGIN } from './styles';

interface PeriodSelectorProps {
  period: TimePeriods;
  onChoose: (period: TimePeriods) => void;
}

/** Today, week, month or year, across the screen. */
export function PeriodSelector({ period, onChoose }: PeriodSelectorProps) {
  // The bar spans the window less one margin at each side, and the width is read again when the
  // window changes.
  const { width } = useWindowDimensions();
  return (
    <SelectorBar
      animated
      contents={buttons}
      selected={period}
      setSelected={onChoose}
      initialWidth={width - 2 * MARGIN}
    />
  );
}
