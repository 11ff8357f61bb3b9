import { useDeferredValue } from 'react';
import { getComparativeText } from '@/legacy/components/cards/periods';
import type { StatisticsPageProps } from '@/legacy/components/cards/StatisticsPage';
import type { RootState } from '@/store';
import type { Grid } from '@/store/building';
import type { MeasurementUnit, TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { type Measurement, MeasurementUnitSign } from '@/store/measurements';

export interface QuantifiedHomeTabProps<Charts> extends StatisticsPageProps {
  period: TimePeriods;
  /** The tab's own series. */
  dataChartsUpdated?: Charts;
}

type Total = Measurement | null | undefined;

/** A tab's totals. They come after it has been drawn, so a new tab counts up from zero. */
export const useTotals = <Totals>(selector: (state: RootState) => Totals): Totals | null =>
  useDeferredValue<Totals | null>(useAppSelector(selector), null);

export const sizeOf = (total: Total): number => Math.abs(total?.value ?? 0);

/** A total that is missing counts as nothing; one without a value is unknown. */
export const partOf = (total: Total) => (total ? (total.value ?? undefined) : 0);

export const unitOf = (total: Total): string =>
  MeasurementUnitSign[total?.unit as MeasurementUnit] ?? MeasurementUnitSign.KILO_WATT_HOUR;

/** A period in which the panel was installed has only part of its energy on record. */
const isWhollyRecorded = (total: Total): boolean =>
  Boolean(total?.firstDataTime) && total?.firstDataTime === total?.startTime;

export const comparisonOf = (period: TimePeriods, total: Total, before: Total) =>
  isWhollyRecorded(before) ? getComparativeText(period, total?.value, before?.value) : undefined;

/** Compares what was taken less what was sent. A home that sent more has nothing to compare. */
export function gridComparisonOf(period: TimePeriods, grid?: Grid | null) {
  const takenBefore = grid?.[`${period}ComparativeConsuming`];
  const sentBefore = grid?.[`${period}ComparativeReturning`];
  if (!isWhollyRecorded(takenBefore) || !isWhollyRecorded(sentBefore)) return undefined;
  const net = sizeOf(grid?.[`${period}In`]) - sizeOf(grid?.[`${period}Out`]);
  const netBefore = sizeOf(takenBefore) - sizeOf(sentBefore);
  return net < 0 || netBefore < 0 ? undefined : getComparativeText(period, net, netBefore);
}
