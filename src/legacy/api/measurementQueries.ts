import { TimePeriods } from '@/store/enums';
import {
  AllMeasurementType,
  DensityResolutionLevel,
  DurationWindow,
  MeasurementSubType,
  type MeasurementUnit,
} from '@/store/schemaEnums';

export const TimePeriodDurationMap: Readonly<Record<TimePeriods, DurationWindow>> = {
  today: DurationWindow.DAY,
  week: DurationWindow.WEEK,
  month: DurationWindow.MONTH,
  year: DurationWindow.YEAR,
};

export type MeasurementQueryOptions = {
  /** One total, or a series of measurements. */
  measurementType?: 'aggregation' | 'historic';
  type?: AllMeasurementType;
  /** All energy when absent; no argument at all when given as null or undefined. */
  subtype?: MeasurementSubType | null;
  /** Follows the period in the alias. */
  suffix?: string;
  /** Ends an earlier window at the point that the running one has reached. */
  partialComparison?: boolean;
  /** How many windows before the running one, plus 4 for a charger's totals. */
  windows?: number;
  resolution?: DensityResolutionLevel;
  calendarWindows?: boolean;
  unit?: MeasurementUnit;
  anchorDate?: string;
};

const fields = (values: Record<string, unknown>) =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${name}: ${value}`)
    .join(', ');

/** The text of one measurement field. The document must include the fragment that it uses. */
export function getDataQuery({
  timePeriod,
  duration,
  measurementType,
  type = AllMeasurementType.ENERGY_OVER_TIME,
  suffix = '',
  partialComparison = true,
  windows = 0,
  resolution = DensityResolutionLevel.CALENDAR,
  calendarWindows = true,
  unit,
  anchorDate,
  ...others
}: MeasurementQueryOptions & { timePeriod: string; duration: DurationWindow }): string {
  const [field, fragment] =
    measurementType === 'aggregation'
      ? ['measurementAggregation', 'MeasurementFragment']
      : ['measurementHistory', 'MeasurementHistoryFragment'];
  const window = fields({
    duration,
    windowsBack: windows,
    resolution,
    partialComparison,
    calendarWindows,
    anchorDate: anchorDate && JSON.stringify(anchorDate),
  });
  const subtype = 'subtype' in others ? others.subtype : MeasurementSubType.ALL;
  const measured = fields({ type, subtype, unit, window: `{${window}}` });
  return `${timePeriod}${suffix}: ${field}(${measured}) { ...${fragment} }`;
}

/** One field for each period that isn't left out. */
export const getAllQueries = (
  { partialComparison = false, ...options }: MeasurementQueryOptions,
  excludedPeriods: readonly TimePeriods[] = [],
): string =>
  Object.values(TimePeriods)
    .map((timePeriod) =>
      excludedPeriods.includes(timePeriod)
        ? ''
        : getDataQuery({
            ...options,
            partialComparison,
            timePeriod,
            duration: TimePeriodDurationMap[timePeriod],
          }),
    )
    .join('\n');

/** Amounts in dollars, which only a home with a utility rate plan has. */
export const getDollarQuery = (
  enabled: boolean,
  options: MeasurementQueryOptions,
  excludedPeriods?: readonly TimePeriods[],
): string => (enabled ? getAllQueries(options, excludedPeriods) : '');
