import { useDeferredValue } from 'react';
import type { QuantifiedChartsData } from '@/legacy/api/quantifiedDocuments';
import { getComparativeText } from '@/legacy/components/cards/periods';
import type { StatisticsPageProps } from '@/legacy/components/cards/StatisticsPage';
import type { BuildingState } from '@/store/building';
import type { MeasurementUnit, TimePeriods } from '@/store/enums';
import { type Measurement, MeasurementUnitSign } from '@/store/measurements';

/** The part of the totals and charts that a tab shows. */
export type Subject = 'buildingConnection' | 'grid' | 'solar' | 'battery';

export interface TabFigures<About extends Subject> {
  period: TimePeriods;
  totals?: BuildingState[About];
  /** The series behind the totals. */
  dataChartsUpdated?: QuantifiedChartsData[About];
}

export type QuantifiedHomeTabProps<About extends Subject> = StatisticsPageProps & TabFigures<About>;

type Total = Measurement | null | undefined;

/** A tab's totals. A new tab is first drawn without them, so that its figures count up from zero. */
export const useTotals = <Totals>(totals: Totals): Totals | null =>
  useDeferredValue<Totals | null>(totals, null);

export const sizeOf = (total: Total): number => Math.abs(total?.value ?? 0);

/** A missing total counts as 0; one without a value is unknown. */
export const partOf = (total: Total) => (total ? (total.value ?? undefined) : 0);

export const unitOf = (total: Total): string =>
  MeasurementUnitSign[total?.unit as MeasurementUnit] ?? MeasurementUnitSign.KILO_WATT_HOUR;

/** False for the period in which the panel was installed, of which only a part was recorded. */
const isWhollyRecorded = (total: Total): boolean =>
  Boolean(total?.firstDataTime) && total?.firstDataTime === total?.startTime;

export const comparisonOf = (period: TimePeriods, total: Total, before: Total) =>
  isWhollyRecorded(before) ? getComparativeText(period, total?.value, before?.value) : undefined;
