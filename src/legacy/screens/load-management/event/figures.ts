/*
 * Looks up how many events a year a panel may expect and how long they last, and converts
 * durations to minutes. The breaker rating picks a row and the number of dipoles a column, after
 * both are rounded to values that the tables have. The two tables must keep the same ratings, with
 * rows as long as DIPOLES.
 */
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { roundValueBySetOfValidOutputs } from '@/core/utilities';

const DIPOLES = [3, 4, 5, 6, 7, 8, 9, 10, 11];

// Homes like this one: a row for each main breaker rating in amps, a column for each of DIPOLES.
const EVENTS_A_YEAR: Record<number, number[]> = {
  60: [2, 7, 28, 67, 68, 87, 93, 149, 124],
  80: [0, 0, 1, 5, 9, 10, 22, 44, 35],
  100: [0, 0, 0, 0, 0, 1, 1, 7, 3],
  125: [0, 0, 0, 0, 0, 0, 0, 0, 0],
  150: [0, 0, 0, 0, 0, 0, 0, 0, 0],
  175: [0, 0, 0, 0, 0, 0, 0, 0, 0],
  200: [0, 0, 0, 0, 0, 0, 0, 0, 0],
};
const MINUTES_AN_EVENT: Record<number, number[]> = {
  60: [4, 8, 8, 11, 10, 13, 20, 22, 23],
  80: [11, 3, 7, 8, 6, 6, 7, 9, 10],
  100: [6, 11, 7, 8, 4, 4, 6, 7, 4],
  125: [2, 2, 5, 6, 4, 3, 5, 4, 7],
  150: [4, 4, 4, 1, 3, 4, 2, 3, 7],
  175: [0, 0, 0, 0, 0, 0, 0, 0, 0],
  200: [0, 0, 0, 0, 0, 0, 0, 0, 0],
};
/**
 * Object.keys returns these integer keys as strings in ascending order, hence the conversion.
 */
const RATINGS = Object.keys(EVENTS_A_YEAR).map(Number);

/**
 * A rating of 90 uses the row for 80. If the helper finds nothing, the rating stays as it is.
 */
export const getValidPanelBreakerFeeding = (amps: number): number =>
  roundValueBySetOfValidOutputs(RATINGS, amps, 'down') ?? amps;

/**
 * Rounds the other way, so a count of 0 uses the column for 3.
 */
export const getValidPanelNumberOfDipoles = (count: number): number =>
  roundValueBySetOfValidOutputs(DIPOLES, count, 'up') ?? count;

export function getEventFrequencyAndAvgDuration(panel: {
  breakerFeeding: number;
  numberOfDipoles: number;
}): { frequency?: number; avgDuration?: number } {
  const row = getValidPanelBreakerFeeding(panel.breakerFeeding);
  // A count outside DIPOLES gives -1, which no row has as an index; the figures are then
  // undefined, as they are for an unknown rating.
  const column = DIPOLES.indexOf(getValidPanelNumberOfDipoles(panel.numberOfDipoles));
  return { frequency: EVENTS_A_YEAR[row]?.[column], avgDuration: MINUTES_AN_EVENT[row]?.[column] };
}

/** In whole minutes. */
export const obtainKizEventDuration = (durationMsec?: string): number | undefined =>
  durationMsec ? Math.round(Number.parseInt(durationMsec, 10) / MINUTE_TO_MILLISECONDS) : undefined;
