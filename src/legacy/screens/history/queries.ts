/*
 * Loads a subject's history, either the newest window of every period in one request or a single
 * window of one period. Both ways pick the document by variant, build its variables and pass the
 * answer to the parser that knows that document's aliases. Without an answer they return
 * undefined.
 */
import { TimePeriodDurationMap } from '@/legacy/api/measurementQueries';
import type { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { makeRequest, type RequestContext } from '@/shell/graphql/request';
import { TimePeriods } from '@/store/enums';
import * as documents from './documents';
import { parsePaginationQueryData, parseQueryData } from './pages';
import { type ByVariant, isOfCircuit } from './variants';

/**
 * The entries are functions because the query's text depends on whether there is an anchor date.
 */
export const InitialQueryMap: ByVariant<typeof documents.getDiveDeeperDataHome> = {
  home: documents.getDiveDeeperDataHome,
  battery: documents.getDiveDeeperDataBattery,
  solar: documents.getDiveDeeperDataSolar,
  grid: documents.getDiveDeeperDataGrid,
  space: documents.getDiveDeeperDataSpace,
  drive: documents.getDiveDeeperDataSpace,
};

export const PaginationQueryMap: ByVariant<typeof documents.DIVE_DEEPER_HOME_PAGINATION> = {
  home: documents.DIVE_DEEPER_HOME_PAGINATION,
  battery: documents.DIVE_DEEPER_BATTERY_PAGINATION,
  solar: documents.DIVE_DEEPER_SOLAR_PAGINATION,
  grid: documents.DIVE_DEEPER_GRID_PAGINATION,
  space: documents.DIVE_DEEPER_SPACE_PAGINATION,
  drive: documents.DIVE_DEEPER_SPACE_PAGINATION,
};

type NavParams = Pick<documents.HistoryVariables, 'spaceId' | 'anchorDate'>;

/** Whose history it is, and from when its windows are counted. */
export interface HistorySubject extends NavParams {
  variant: DiveDeeperVariants;
  panelId: string;
}

/**
 * An absent or empty `anchorDate` is left out, in step with the initial query, which declares that
 * variable only when it has a value.
 */
export const getQueryVariables = (
  variant: DiveDeeperVariants,
  panelId: string,
  { spaceId, anchorDate }: NavParams,
): documents.HistoryVariables => ({
  panelId,
  ...(isOfCircuit(variant) && { spaceId }),
  ...(anchorDate && { anchorDate }),
});

/**
 * The rest parameter gathers `window`, `durationWindow` and `getDeeperView`, which pass through
 * unchanged.
 */
export const getPaginationQueryVariables = ({
  variant,
  panelId,
  navParams,
  ...window
}: Omit<documents.PaginationVariables, keyof NavParams> & {
  variant: DiveDeeperVariants;
  navParams: NavParams;
}): documents.PaginationVariables => ({
  ...getQueryVariables(variant, panelId, navParams),
  ...window,
});

/** Window 0 of every period. */
export async function loadNewestPages(
  { variant, panelId, ...navParams }: HistorySubject,
  context: RequestContext,
) {
  // Document and variables must get the same anchor date, or the query would declare a variable
  // that isn't sent, or the reverse.
  const answer = await makeRequest({
    document: InitialQueryMap[variant](navParams.anchorDate),
    variables: getQueryVariables(variant, panelId, navParams),
    context,
  });
  return answer ? parseQueryData(variant, answer) : undefined;
}

/**
 * `window` counts back from the newest one: 0 is the newest, 2 with a week's period lies two weeks
 * earlier. Only today asks for the finer series.
 */
export async function loadPage(
  { variant, panelId, ...navParams }: HistorySubject,
  period: TimePeriods,
  window: number,
  context: RequestContext,
) {
  const answer = await makeRequest({
    document: PaginationQueryMap[variant],
    variables: getPaginationQueryVariables({
      variant,
      panelId,
      navParams,
      window,
      durationWindow: TimePeriodDurationMap[period],
      getDeeperView: period === TimePeriods.TODAY,
    }),
    context,
  });
  // Undefined can also mean that the panel lacks the device. In `loadNewestPages` that case gives
  // an object whose pages are undefined.
  return answer ? parsePaginationQueryData(variant, answer) : undefined;
}
