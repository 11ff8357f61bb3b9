import { DateTime } from 'luxon';
import type { Home, RatePlan } from '../homes/build';
import type { Span } from './windows';

const HOUR = 3_600_000;

/** An hour's price, and the share of the home's use that came from the grid: only that is paid for. */
interface PricedHour extends Span {
  rate: number;
  gridShare: number;
}

/** The cost of a span in dollars, for each rate. `used` returns the energy used between two instants. */
export function costOf(
  home: Home,
  span: Span,
  used: (from: number, to: number) => number,
): { cost: number; rate: number }[] {
  const costs = new Map<number, number>();
  for (const { from, to, rate, gridShare } of pricedHours(home, span)) {
    const cost = used(from, to) * gridShare * rate;
    if (cost > 0) costs.set(rate, (costs.get(rate) ?? 0) + cost);
  }
  return [...costs].map(([rate, cost]) => ({ rate, cost }));
}

/** The priced hours by window: one request needs the same few windows for every circuit. */
const cache = new WeakMap<
  Home,
  { now: number; ratePlan: RatePlan; windows: Map<string, PricedHour[]> }
>();

function pricedHours(home: Home, { from, to }: Span): PricedHour[] {
  const { model, ratePlan } = home;
  if (!ratePlan) return [];
  const end = Math.min(to, model.now);
  let known = cache.get(home);
  if (known?.now !== model.now || known.ratePlan !== ratePlan) {
    known = { now: model.now, ratePlan, windows: new Map() };
    cache.set(home, known);
  }
  const key = `${from}-${end}`;
  const priced = known.windows.get(key);
  if (priced) return priced;
  const hours: PricedHour[] = [];
  const zone = model.definition.timezone;
  for (let at = Math.max(from, model.recordedSince); at < end; at += HOUR) {
    const next = Math.min(at + HOUR, end);
    const grid = model.energy('gridToHome', at, next);
    const all =
      grid + model.energy('solarToHome', at, next) + model.energy('batteryToHome', at, next);
    if (all > 0) {
      hours.push({ from: at, to: next, rate: rateAt(ratePlan, at, zone), gridShare: grid / all });
    }
  }
  known.windows.set(key, hours);
  return hours;
}

function rateAt(plan: RatePlan, at: number, zone: string): number {
  if (plan.kind === 'FLAT_RATE') return plan.rate;
  const { weekday, hour } = DateTime.fromMillis(at, { zone });
  const within = (value: number, low: number, high: number) =>
    low <= high ? value >= low && value <= high : value >= low || value <= high;
  const period = plan.periods.find(
    (one) => within(weekday, one.fromDay, one.toDay) && within(hour, one.fromHour, one.toHour),
  );
  return period?.rate ?? 0;
}
