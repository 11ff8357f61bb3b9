import { roundToNearest } from '@/core/utilities';

/** In dollars per kWh, both included. */
export const MINIMUM_ALLOWED_RATE_PLAN = 0.01;
export const MAXIMUM_ALLOWED_RATE_PLAN = 2;
export const DOLLAR_DECIMAL_PRECISION = 2;

export enum TOUFormErrorType {
  OUT_OF_RANGE_ERROR = 'OUT_OF_RANGE_ERROR',
  OFF_PEAK_GREATER_THAN_ON_PEAK_ERROR = 'OFF_PEAK_GREATER_THAN_ON_PEAK_ERROR',
  NO_ERROR = 'NO_ERROR',
}

export const inCents = (dollars: number): string =>
  roundToNearest(dollars, DOLLAR_DECIMAL_PRECISION).toFixed(DOLLAR_DECIMAL_PRECISION);

/** With two decimals, "0.20", or with all decimals of a price that was not entered here, "0.185". */
export function asPrice(dollars: number): string {
  const rounded = inCents(dollars);
  return Number(rounded) === dollars ? rounded : String(dollars);
}

/** Digits shift in from the right, as on a cash register: "$0.053" is 0.53. Refused input gives "". */
export function parseCentValue(typed?: string): string {
  const cents = typed?.replace(/\D/g, '').replace(/^0+(?=\d)/, '');
  if (!cents || cents.length > 3) return '';
  return (Number(cents) / 100).toFixed(DOLLAR_DECIMAL_PRECISION);
}

export function validateOffPeakRate(price = ''): boolean {
  const dollars = Number.parseFloat(price);
  return dollars >= MINIMUM_ALLOWED_RATE_PLAN && dollars <= MAXIMUM_ALLOWED_RATE_PLAN;
}

/** A price that wasn't entered yet is no error. */
export function validateOnPeakRate(offPeak = '', onPeak = ''): TOUFormErrorType {
  if (Number.parseFloat(offPeak) >= Number.parseFloat(onPeak)) {
    return TOUFormErrorType.OFF_PEAK_GREATER_THAN_ON_PEAK_ERROR;
  }
  return onPeak && !validateOffPeakRate(onPeak)
    ? TOUFormErrorType.OUT_OF_RANGE_ERROR
    : TOUFormErrorType.NO_ERROR;
}
