import { TimePeriods } from '@/store/enums';
import { DensityResolutionLevel } from '@/store/schemaEnums';
import { TimePeriodDurationMap } from './measurementQueries';

export interface TimeWindowArgs {
  period: TimePeriods;
  /** How many periods before the one that holds the anchor, or now. Below zero: after it. */
  windows?: number;
  calendarWindows?: boolean;
  anchorDate?: string;
}

/** One day, week, month or year, in the service's finest resolution. */
export const getTimeWindow = ({
  period,
  windows = 0,
  calendarWindows = true,
  anchorDate,
}: TimeWindowArgs) => ({
  anchorDate,
  calendarWindows,
  duration: TimePeriodDurationMap[period],
  partialComparison: false,
  resolution: DensityResolutionLevel.PHONE_PORTRAIT,
  windowsBack: windows,
});

/** For names of files and events, whose day need not be today. */
export const convertTodayTimePeriodToDay = (period: TimePeriods) =>
  period === TimePeriods.TODAY ? 'day' : period;
