/*
 * Lets the user switch periods on an animated bar, while the caller keeps the selected period.
 */
import { useWindowDimensions } from 'react-native';
import { buttons } from '@/legacy/components/cards/periods';
import { SelectorBar } from '@/legacy/components/SelectorBar';
import type { TimePeriods } from '@/store/enums';
import { PARENT_HORIZONTAL_PADDING } from './styles';

interface PeriodSelectorProps {
  period: TimePeriods;
  onChoose: (period: TimePeriods) => void;
}

export function PeriodSelector({ period, onChoose }: PeriodSelectorProps) {
  // The padding is subtracted twice, once for each side of the parent, to give the bar its initial
  // width.
  const { width } = useWindowDimensions();
  return (
    <SelectorBar
      animated
      contents={buttons}
      selected={period}
      setSelected={onChoose}
      initialWidth={width - 2 * PARENT_HORIZONTAL_PADDING}
    />
  );
}
