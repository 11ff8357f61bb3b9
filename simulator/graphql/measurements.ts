import { createHash } from 'node:crypto';
import type { Flows } from '../home/model';
import { costOf } from '../home/rates';
import { sourcesOf } from '../home/sources';
import { pastPointsOf, pointsOf, type Span, spanOf, type TimeWindow } from '../home/windows';
import type { Home } from '../homes/build';

/** Anything with a meter, such as the home, a circuit, the battery or a charger. */
export interface Measurable {
  home: Home;
  id: string;
  /** Live power in watts. */
  power: (subtype: string) => number;
  /** Kilowatt-hours between two instants. */
  energy: (subtype: string, from: number, to: number) => number;
  /** Whether its energy has a cost: true for what the home or a circuit uses. */
  priced?: boolean;
  /** Other live figures, such as the battery's charge. */
  readings?: Record<string, () => { value: number; unit: string } | null>;
}

export interface MeasurementArguments {
  type?: string | null;
  subtype?: string | null;
  unit?: string | null;
  window?: TimeWindow | null;
}

const ENERGY_IN: Record<string, number> = {
  KILO_WATT_HOUR: 1,
  MILE: 3.5,
  GALLON_GAS: 3.5 / 25,
};

/** The three fields that every measurable has in the API. */
export function measurementFields(measurable: Measurable) {
  return {
    latestMeasurement: (args: MeasurementArguments) => latest(measurable, args),
    measurementAggregation: (args: MeasurementArguments) => aggregation(measurable, args),
    measurementHistory: (args: MeasurementArguments) => history(measurable, args),
  };
}

/** A measurable whose subtypes are sums of the home's flows. `flowsOf` lists the flows of each subtype. */
export function flowMeasurable(
  home: Home,
  id: string,
  flowsOf: Record<string, (keyof Flows)[]>,
): Measurable {
  const flows = (subtype: string) => flowsOf[subtype] ?? [];
  return {
    home,
    id,
    power: (subtype) => {
      const live = home.model.flows();
      return flows(subtype).reduce((sum, flow) => sum + live[flow], 0);
    },
    energy: (subtype, from, to) =>
      flows(subtype).reduce((sum, flow) => sum + home.model.energy(flow, from, to), 0),
  };
}

/** For battery and grid, whose live power is positive while they deliver and negative while they take. */
export function withNetPower(measurable: Measurable, giving: string, taking: string): Measurable {
  const { power } = measurable;
  const net = () => power(giving) - power(taking);
  return { ...measurable, power: (subtype) => (subtype === 'ALL' ? net() : power(subtype)) };
}

const iso = (at: number) => new Date(at).toISOString();

/** The same question gets the same id, because clients cache measurements by it. */
function measurementId(measurable: Measurable, args: MeasurementArguments, at: number): string {
  return createHash('sha1')
    .update(`${measurable.id}${JSON.stringify(args)}${at}`)
    .digest('hex')
    .slice(0, 24);
}

function latest(measurable: Measurable, args: MeasurementArguments) {
  const type = args.type ?? 'POWER';
  const { now } = measurable.home.model;
  const reading =
    type === 'POWER'
      ? { value: measurable.power(args.subtype ?? 'ALL'), unit: 'WATT' }
      : measurable.readings?.[type]?.();
  if (!reading) return null;
  return {
    measurementId: measurementId(measurable, args, 0),
    type,
    ...reading,
    startTime: iso(now),
    firstDataTime: iso(now),
    lastDataTime: iso(now),
    duration: 0,
  };
}

function aggregation(measurable: Measurable, args: MeasurementArguments) {
  const { model } = measurable.home;
  const window = args.window ?? { duration: 'DAY' };
  const span = spanOf(window, model.now, model.definition.timezone);
  return measure(measurable, args, span);
}

function history(measurable: Measurable, args: MeasurementArguments) {
  const { model } = measurable.home;
  const window = args.window ?? { duration: 'DAY' };
  const zone = model.definition.timezone;
  const whole = spanOf(window, model.now, zone);
  const points =
    args.type === 'STATE_OF_ENERGY'
      ? // The battery's level isn't known from before the panel was installed.
        pastPointsOf(window, model.now, zone).filter(({ to }) => to > model.recordedSince)
      : pointsOf(window, model.now, zone);
  const span = { from: points[0]?.from ?? whole.from, to: points.at(-1)?.to ?? whole.to };
  const measurements = points.map((point) => measure(measurable, args, point));
  const values = measurements.map((measurement) => measurement.value);
  return {
    minValue: values.length ? Math.min(...values) : 0,
    maxValue: values.length ? Math.max(...values) : 0,
    minTime: iso(span.from),
    maxTime: iso(span.to),
    ...dataTimes(measurable, span),
    measurements,
  };
}

function measure(measurable: Measurable, args: MeasurementArguments, span: Span) {
  const { home } = measurable;
  const type = args.type ?? 'ENERGY_OVER_TIME';
  const subtype = args.subtype ?? 'ALL';
  const used = (from: number, to: number) => measurable.energy(subtype, from, to);
  const shared = {
    measurementId: measurementId(measurable, args, span.from),
    type,
    startTime: iso(span.from),
    duration: span.to - span.from,
    ...dataTimes(measurable, span),
  };
  if (type === 'DOLLARS') {
    const periods = measurable.priced ? costOf(home, span, used) : [];
    return {
      ...shared,
      value: periods.reduce((sum, { cost }) => sum + cost, 0),
      unit: 'USD',
      costBreakdown: { periods },
    };
  }
  if (type === 'STATE_OF_ENERGY') {
    // A battery level belongs to an instant, not to a span: that of the answer's `startTime`.
    return { ...shared, value: home.model.stateOfEnergy(span.from), unit: 'KILO_WATT_HOUR' };
  }
  const energy = used(span.from, span.to);
  if (type === 'POWER') {
    const hours = (Math.min(span.to, home.model.now) - span.from) / 3_600_000;
    return { ...shared, value: hours > 0 ? (energy / hours) * 1000 : 0, unit: 'WATT' };
  }
  const unit = args.unit ?? 'KILO_WATT_HOUR';
  return {
    ...shared,
    value: energy * (ENERGY_IN[unit] ?? 1),
    unit,
    percentConsumption: () => sourcesOf(home, span, used),
  };
}

function dataTimes({ home }: Measurable, { from, to }: Span) {
  const first = Math.max(from, home.model.recordedSince);
  const last = Math.min(to, home.model.now);
  const hasData = last > first;
  return {
    firstDataTime: hasData ? iso(first) : null,
    lastDataTime: hasData ? iso(last) : null,
  };
}
