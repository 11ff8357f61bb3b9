/*
 * Supplies the wording for the four time periods: selector labels, titles and comparisons with the
 * period before. Titles are Luxon formats applied to a measurement's times, while comparisons
 * combine a rounded percentage with a phrase that depends on today's date. Both use Luxon's
 * default zone and fixed US English.
 */
import { DateTime } from 'luxon';
import { BarChartVariants } from '@/legacy/components/charts';
import { TimePeriods } from '@/store/enums';
import type { Measurement } from '@/store/measurements';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.QuantifiedHome.common.timePeriods');

/** What a period selector offers. */
export const buttons: Readonly<Record<TimePeriods, string>> = {
  [TimePeriods.TODAY]: translate('today'),
  [TimePeriods.WEEK]: translate('week'),
  [TimePeriods.MONTH]: translate('month'),
  [TimePeriods.YEAR]: translate('year'),
};

export const ChartTimePeriodMap = {
  [TimePeriods.TODAY]: BarChartVariants.DAY,
  [TimePeriods.WEEK]: BarChartVariants.WEEK,
  [TimePeriods.MONTH]: BarChartVariants.MONTH,
  [TimePeriods.YEAR]: BarChartVariants.YEAR,
} as const;

type DataTimes = Pick<Measurement, 'startTime' | 'lastDataTime'>;

const inEnglish = { locale: 'en-US' };

/** Says how far the data of a period reach. Without data, it names the period. */
const titleOf =
  (reach: string, name: string) =>
  ({ lastDataTime, startTime }: DataTimes): string => {
    // The last data time wins. The start time stands in for it and then gets the shorter format,
    // which claims nothing about how far the data reach.
    const time = lastDataTime ?? startTime;
    if (!time) return '';
    // The ISO time is converted to the default zone before formatting. Luxon writes AM or PM in
    // capitals, and the pattern lowers it only at the end of the text.
    return DateTime.fromISO(time, inEnglish)
      .toFormat(lastDataTime ? reach : name)
      .replace(/[AP]M$/, (half) => half.toLowerCase());
  };

/**
 * Text in single quotes is literal for Luxon; the rest are date tokens.
 */
export const formTitle = {
  [TimePeriods.TODAY]: titleOf("MMMM d', as of' h:mma", 'MMMM d'),
  [TimePeriods.WEEK]: titleOf("'Monday to' EEEE 'this week'", 'MMMM d'),
  [TimePeriods.MONTH]: titleOf("MMMM '1 to' d", 'MMMM'),
  [TimePeriods.YEAR]: titleOf("'January 1 to' MMMM d, yyyy", 'yyyy'),
};

export const getPeriodTitle = (period: TimePeriods, times?: DataTimes | null) =>
  times ? formTitle[period](times) : undefined;

function compare(current: number | null | undefined, previous: number): string {
  if (previous === 0) return current === 0 ? 'About the same as' : 'Much more than';
  // 50 beside 80 gives 62.5 - 100 = -37.5, which Math.round takes up to -37, so the text says 37%
  // less. 99.6 beside 100 rounds to zero and reads as the same.
  const percent = Math.round(((current ?? 0) / previous) * 100 - 100);
  if (percent === 0) return 'About the same as';
  return `About ${Math.abs(percent)}% ${percent > 0 ? 'more' : 'less'} than`;
}

/** Compares a period's figure with that of the period before, up to the same point. */
export function getComparativeText(
  period: TimePeriods,
  current?: number | null,
  previous?: number | null,
): string {
  if (previous === undefined || previous === null) return '';
  // Luxon clamps the day when it subtracts a month: March 31 becomes the last day of February, so
  // the month's name stays right.
  const now = DateTime.local(inEnglish);
  const then = {
    [TimePeriods.TODAY]: 'this time yesterday',
    [TimePeriods.WEEK]: 'this point last week',
    [TimePeriods.MONTH]: `this point in ${now.minus({ months: 1 }).toFormat('MMMM')}`,
    [TimePeriods.YEAR]: `this point in ${now.year - 1}`,
  }[period];
  return then ? `${compare(current, previous)} ${then}` : '';
}
