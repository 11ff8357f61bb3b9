import type { MeasurementUnit as ShownUnit } from './enums';
import type { AllMeasurementType, MeasurementUnit } from './schemaEnums';

/** A reading or a total, as the API delivers it. */
export type Measurement = {
  measurementId?: string | null;
  value?: number | null;
  type?: `${AllMeasurementType}` | null;
  unit?: `${MeasurementUnit}` | null;
  startTime?: string | null;
  firstDataTime?: string | null;
  lastDataTime?: string | null;
  duration?: number | null;
  costBreakdown?: { periods?: { cost: number; rate: number }[] | null } | null;
  percentConsumption?: {
    battery?: number | null;
    grid?: number | null;
    solar?: number | null;
  } | null;
};

type Period = 'today' | 'week' | 'month' | 'year';

/** One total for each period, under the period's name and a suffix that tells which energy it counts. */
export type PeriodMeasurements<Suffix extends string> = {
  [P in `${Period}${Suffix}`]?: Measurement | null;
};

export const MeasurementUnitSign: Record<ShownUnit, string> = {
  KILO_WATT_HOUR: 'kWh',
  WATT: 'W',
  MILE: 'mi.',
  PERCENT: '%',
  USD: '$',
};
