import { chance } from './noise';

const DAY = 86_400_000;
const DEGREE = Math.PI / 180;

export interface Place {
  latitude: number;
  longitude: number;
}

/** The sine of the sun's height over the horizon; below zero at night. */
export function sunHeight(at: number, { latitude, longitude }: Place): number {
  const dayOfYear = (at / DAY) % 365.2425;
  const declination = -23.44 * DEGREE * Math.cos(((dayOfYear + 10) / 365.2425) * 2 * Math.PI);
  const solarTime = (at % DAY) / DAY + longitude / 360;
  const hourAngle = (solarTime - 0.5) * 2 * Math.PI;
  return (
    Math.sin(latitude * DEGREE) * Math.sin(declination) +
    Math.cos(latitude * DEGREE) * Math.cos(declination) * Math.cos(hourAngle)
  );
}

/** The share of their rated power that solar panels deliver, by the sun's height and the day's clouds. */
export function solarOutput(at: number, place: Place): number {
  const height = sunHeight(at, place);
  if (height <= 0.03) return 0;
  const day = Math.floor((at / DAY + place.longitude / 360) % 1_000_000);
  const clouds = 0.45 * chance(day) ** 3;
  const passing = 0.06 * Math.sin(at / 1_700_000) * Math.sin(at / 610_000);
  return Math.min(1, height ** 1.15 * (1 - clouds + passing * clouds));
}
