import { DateTime } from 'luxon';
import { gen3Texts } from '@/texts/gen3';
import { milliWattsToWatts, validPowerRange } from './units';

/** 1,234W */
export const formatPower = (watts: number): string =>
  String(watts).replace(/\B(?=(\d{3})+$)/g, ',') + gen3Texts.t('common:wattSymbol');

// Divides by 100 before rounding: of 1150 this makes 11.5, which is exact in binary and rounds up.
// 1.15 is stored as slightly less, and could round down.
const toKilo = (value: number): number => Math.round(value / 100) / 10;

/** 1.2kW */
export const formatPowerValueInKW = (watts = 0): string =>
  `${toKilo(watts)}${gen3Texts.t('common:kiloWattSymbol')}`;

/** 3.5kWh */
export const formatEnergyValueInKWH = (wattHours = 0): string =>
  `${toKilo(wattHours)}${gen3Texts.t('common:kiloWattHourSymbol')}`;

/** Nothing without a reading, so that a screen can show its placeholder. */
export function formatMilliWattsToKW(milliwatts: number): string;
export function formatMilliWattsToKW(milliwatts: number | undefined): string | undefined;
export function formatMilliWattsToKW(milliwatts: number | undefined): string | undefined {
  if (milliwatts === undefined) return undefined;
  return formatPowerValueInKW(validPowerRange(milliWattsToWatts(milliwatts)));
}

/** Rounded up: a battery with anything left in it never reads 0%. */
export const deciToPercentage = (deciPercent: number): string => `${Math.ceil(deciPercent / 10)}%`;

/** 1 hr 5 mins */
export const getFormattedHoursAndMinutes = (hours: number, minutes: number): string =>
  [
    gen3Texts.t('common:timeInHours', { count: hours }),
    gen3Texts.t('common:timeInMinutes', { count: minutes }),
  ].join(' ');

export const getFormattedBatteryRemainingTimeLabel = (minutes: number): string =>
  getFormattedHoursAndMinutes(Math.trunc(minutes / 60), minutes % 60);

/** 1:05 PM; the empty text for a site whose time zone is unset or unknown. */
export function getCurrentTimeBasedOnTimezone(timezone: string): string {
  const now = DateTime.local({ zone: timezone, locale: 'en-US' });
  return now.isValid ? now.toFormat('h:mm a') : '';
}
