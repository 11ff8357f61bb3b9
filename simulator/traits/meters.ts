/*
 * Builds the meter traits of breakers, panels and the whole site from one energy model. Sources
 * and the grid are read from the model's flows, summed with signs by the table of ends, while
 * circuits are read from their loads. Measurements are passed on as functions and run when samples
 * or counts are requested, so a trait built once still gives present values. Power and energy are
 * derived separately for the same meter, so a change to what a meter covers must be made in both.
 */
import type { PartialMessage } from '@protobuf-ts/runtime';
import { MeasurementQuality } from '../../src/messages/io/wexo/traits/common/common';
import {
  type DoubleChannelMeterPower,
  EnergyAccumulators,
  EnergyDeltas,
  type MeterEnergy,
  MeterType,
  type Power,
  type SingleChannelMeterPower,
  type SpatialMeterEnergy,
  type SpatialPower,
} from '../../src/messages/io/wexo/traits/metering/common/common';
import {
  MeterTrait,
  MeterTrait_EnergyMetric,
  MeterTrait_PowerMetric,
} from '../../src/messages/io/wexo/traits/metering/metering';
import { FLOWS, type Flows, type HomeModel } from '../home/model';
import type { Circuit, Home, Panel } from '../homes/build';
import { type Feeder, feedersOf, sourcesOf } from './feeders';
import { sample, type Trait, trait } from './trait';

export const PANEL_METER = 1;
export const MAINS_METER = 2;
export const FEED_THROUGH_METER = 3;
/**
 * The offset keeps breakers clear of the fixed ids above: tab 12 gives 112.
 */
export const breakerMeter = ({ tabNumber }: { tabNumber: number }) => 100 + tabNumber;

const LINE_VOLTS = 120;
/**
 * Both the span of the energy deltas and the interval reported with them, which have to agree.
 */
const MINUTE = 60_000;
const quality = MeasurementQuality.BASELINE;
const metadata = { quality };
const frequency = { lineFrequencyMillihertz: 60_000 };
const voltage = (volts: number) => ({ voltageRmsMillivolts: volts * 1000 });
/**
 * A current has no sign here, and the direction shows only in the power: -1200 W at 120 V gives
 * 10,000 mA.
 */
const current = (watts: number, volts: number) => ({
  currentRmsMilliamps: Math.round((Math.abs(watts) / volts) * 1000),
});

/**
 * The load is treated as purely resistive, so apparent power is the real power without its sign,
 * and the factor is 1, given in thousandths.
 */
const power = (watts: number): Power => ({
  realPowerMilliwatts: Math.round(watts * 1000),
  apparentPowerMillivoltamps: Math.round(Math.abs(watts) * 1000),
  reactivePowerMillivoltampsreactive: 0,
  truePowerFactorMilli: 1000,
});

const oneLine = (watts: number, volts = LINE_VOLTS): SingleChannelMeterPower => ({
  current: current(watts, volts),
  voltage: voltage(volts),
  power: power(watts),
  frequency,
});

const twoLines = (watts: number): DoubleChannelMeterPower => {
  // The power is split evenly over both lines: 2400 W is 10 A on each at 120 V, and also 10 A
  // combined at 240 V.
  const line = { current: current(watts / 2, LINE_VOLTS), voltage: voltage(LINE_VOLTS) };
  return { lineAn: line, lineBn: line, combined: oneLine(watts, 2 * LINE_VOLTS) };
};

/** What a meter counts: the flows or circuits that it adds, and those that run the other way. */
interface Count {
  /**
   * Names are passed to `model.energy`, which is called with flow names as well as load ids.
   */
  in: string[];
  out?: string[];
}

/** Positive power counts as imported energy, negative power as exported energy. */
function energy(model: HomeModel, count: Count): MeterEnergy {
  // Turns kilowatt-hours into tenths of a milliwatt-hour: 0.02 kWh becomes 200,000. Rounding comes
  // after the sum, so small parts aren't lost one by one.
  const counted = (meters: string[], from: number) =>
    Math.round(meters.reduce((sum, name) => sum + model.energy(name, from, model.now), 0) * 1e7);
  const since = (from: number) =>
    [counted(count.in, from), counted(count.out ?? [], from)] as const;
  // Lifetime totals run from the start of the recording, the deltas over the last minute.
  const [imported, exported] = since(model.recordedSince);
  const [importedLately, exportedLately] = since(model.now - MINUTE);
  return {
    accumulators: EnergyAccumulators.create({
      realEnergyLifetimeImportDecimilliwatthours: String(imported),
      realEnergyLifetimeExportDecimilliwatthours: String(exported),
    }),
    deltas: EnergyDeltas.create({
      realEnergyDeltaImportDecimilliwatthours: importedLately,
      realEnergyDeltaExportDecimilliwatthours: exportedLately,
    }),
  };
}

/**
 * Power goes out as samples and energy as counts, under the same id, which also names the energy
 * stream.
 */
const meter = (
  id: number,
  type: MeterType,
  measure: () => MeterTrait_PowerMetric['measurements'],
  accumulate: () => PartialMessage<MeterTrait_EnergyMetric>['accumulations'],
): Trait =>
  trait(
    MeterTrait,
    id,
    { type },
    {
      samples: () => [sample(MeterTrait_PowerMetric, { metadata, measurements: measure() })],
      counts: () => [
        sample(MeterTrait_EnergyMetric, {
          metadata,
          streamId: String(id),
          intervalMillisecs: MINUTE,
          accumulations: accumulate(),
        }),
      ],
    },
  );

export function breakerMeterOf(circuit: Circuit): Trait {
  const { load, definition, panel } = circuit;
  const { model } = panel.home;
  return meter(
    breakerMeter(circuit),
    definition.twoPole ? MeterType.SINGLE_PHASE_THREE_WIRE : MeterType.SINGLE_PHASE_TWO_WIRE,
    () =>
      definition.twoPole
        ? { oneofKind: 'double', double: twoLines(model.power(load)) }
        : { oneofKind: 'single', single: oneLine(model.power(load)) },
    () => ({ oneofKind: 'basic', basic: energy(model, { in: [load.id] }) }),
  );
}

/**
 * Lugs and feeders span both lines, so unlike a breaker meter this one has no single-line form.
 */
const lugMeter = (home: Home, id: number, watts: () => number, count: Count): Trait =>
  meter(
    id,
    MeterType.SINGLE_PHASE_THREE_WIRE,
    () => ({ oneofKind: 'double', double: twoLines(watts()) }),
    () => ({ oneofKind: 'basic', basic: energy(home.model, count) }),
  );

/**
 * The ends of the home's power flows. Power is positive while grid, solar or battery give it, and
 * while the home uses it.
 */
export const ENDS = {
  grid: { in: ['gridToHome', 'gridToBattery'], out: ['solarToGrid', 'batteryToGrid'] },
  solar: { in: ['solarToHome', 'solarToBattery', 'solarToGrid'], out: [] },
  battery: { in: ['batteryToHome', 'batteryToGrid'], out: ['solarToBattery', 'gridToBattery'] },
  home: { in: ['gridToHome', 'solarToHome', 'batteryToHome'], out: [] },
} as const satisfies Record<string, { in: (keyof Flows)[]; out: (keyof Flows)[] }>;

type End = keyof typeof ENDS;

const total = (flows: Flows, names: readonly (keyof Flows)[]): number =>
  names.reduce((sum, name) => sum + flows[name], 0);

/**
 * If solar gives 3000 W to the home and 1000 W to the grid, solar reads 4000, the grid -1000 and
 * the home 3000.
 */
const powerAt = (end: End, flows: Flows): number =>
  total(flows, ENDS[end].in) - total(flows, ENDS[end].out);

/**
 * A flow between two of the given ends cancels out: what the grid sends to the battery is added
 * for the grid and subtracted for the battery.
 */
const powerAtAll = (ends: End[], flows: Flows): number =>
  ends.reduce((sum, end) => sum + powerAt(end, flows), 0);

const countOf = (ends: End[]): Required<Count> => ({
  in: ends.flatMap((end) => ENDS[end].in),
  out: ends.flatMap((end) => ENDS[end].out),
});

const usedIn = (circuits: Circuit[]): number =>
  circuits.reduce((sum, { load, panel }) => sum + panel.home.model.power(load), 0);

/** A breaker measures what leaves the panel, so a source that gives power reads below zero. */
export function feederMeterOf(home: Home, feeder: Feeder): Trait {
  // A feeder to a further panel carries what that panel's circuits use, so it reads positive.
  if (feeder.fedPanel) {
    const { circuits } = feeder.fedPanel;
    const used = { in: circuits.map(({ id }) => id) };
    return lugMeter(home, breakerMeter(feeder), () => usedIn(circuits), used);
  }
  const given = countOf(feeder.sources);
  const watts = () => -powerAtAll(feeder.sources, home.model.flows());
  // `in` and `out` are swapped to match the minus sign above: solar giving 4000 W reads -4000 W,
  // and its energy counts as exported.
  return lugMeter(home, breakerMeter(feeder), watts, { in: given.out, out: given.in });
}

function endsOf({ definition }: Home): End[] {
  // The names become field names of the site message. Solar and battery are left out, not reported
  // as zero, where the home has none.
  const ends: End[] = ['grid', 'home'];
  if (definition.solar) ends.push('solar');
  if (definition.battery) ends.push('battery');
  return ends;
}

const counts = { quality, missingSourceMeterCount: 0, expectedSourceMeterCount: 1 };

export function siteMeter(home: Home): Trait {
  const { model } = home;
  const ends = endsOf(home);
  return meter(
    1,
    MeterType.SITE_BULK,
    () => {
      // One reading of the flows serves the ends and the single flows, so the figures of a sample
      // add up.
      const flows = model.flows();
      const positions = ends.map((end): [End, SpatialPower] => [
        end,
        { ...counts, power: power(powerAt(end, flows)) },
      ]);
      return {
        oneofKind: 'site',
        site: {
          ...Object.fromEntries(positions),
          ...Object.fromEntries(FLOWS.map((flow) => [flow, power(flows[flow])])),
          voltageL1: voltage(LINE_VOLTS),
          voltageL2: voltage(LINE_VOLTS),
          frequency,
        },
      };
    },
    () => {
      const positions = ends.map((end): [End, SpatialMeterEnergy] => [
        end,
        { ...counts, energy: energy(model, countOf([end])) },
      ]);
      return {
        oneofKind: 'site',
        site: {
          ...Object.fromEntries(positions),
          ...Object.fromEntries(FLOWS.map((flow) => [flow, energy(model, { in: [flow] })])),
        },
      };
    },
  );
}

/** Which ends reach the first panel at its main lugs, at its feed-through lugs and on breakers. */
function endsAround(panel: Panel): Record<'main' | 'through' | 'breakers', End[]> {
  const { home } = panel;
  if (home.panels[0] !== panel) return { main: [], through: [], breakers: [] };
  const breakers = feedersOf(panel).flatMap(({ sources }) => sources);
  // A source on a breaker must not be counted again at the lugs. With the battery on a breaker and
  // solar grouped above, the mains carry grid and solar, and the breakers the battery.
  const others = sourcesOf(home).filter((source) => !breakers.includes(source));
  return home.definition.sourceGroup === 'above'
    ? { main: ['grid', ...others], through: [], breakers }
    : { main: ['grid'], through: others, breakers };
}

/** Grid, solar and battery feed the first panel. A further one takes what its circuits use. */
export function panelMeters(panel: Panel): Trait[] {
  const { home } = panel;
  const { model } = home;
  const isFirst = home.panels[0] === panel;
  const ends = endsAround(panel);
  // The circuits of panels fed from a breaker count towards the first panel too. A further panel
  // has no feeders, so its list is just its own circuits.
  const circuits = [
    ...panel.circuits,
    ...feedersOf(panel).flatMap(({ fedPanel }) => fedPanel?.circuits ?? []),
  ];
  const ids = circuits.map(({ id }) => id);
  const used = () => usedIn(circuits);
  // At the first panel this can be negative, when more goes out to the grid than comes in.
  const atMains = () => (isFirst ? powerAtAll(ends.main, model.flows()) : used());
  // A further panel has no ends here, so the sum is 0.
  const atFeedThrough = () => powerAtAll(ends.through, model.flows());
  const onBreakers = () => powerAtAll(ends.breakers, model.flows());
  // Has to cover the same as `atMains`, or the energy would not fit the power.
  const mains: Count = isFirst ? countOf(ends.main) : { in: ids };
  const feedThrough = countOf(ends.through);
  return [
    meter(
      PANEL_METER,
      MeterType.PANEL_BULK,
      () => {
        const [main, through, home] = [atMains(), atFeedThrough(), used()];
        // Only what flows in counts. With 4000 W from solar on a breaker and 1000 W going out at
        // the mains, panelIn is 4000 W, not 3000 W, while panelOut shows the 3000 W that the
        // circuits use.
        const inflows = [main, through, onBreakers()].filter((watts) => watts > 0);
        return {
          oneofKind: 'panel',
          panel: {
            feeder: { ...counts, power: twoLines(main) },
            feedthrough: { ...counts, power: twoLines(through) },
            totalBranch: twoLines(home),
            panelIn: oneLine(
              inflows.reduce((sum, watts) => sum + watts, 0),
              2 * LINE_VOLTS,
            ),
            panelOut: oneLine(home, 2 * LINE_VOLTS),
            busbarCurrent: current(home, 2 * LINE_VOLTS),
          },
        };
      },
      () => ({
        oneofKind: 'panel',
        panel: {
          feeders: energy(model, mains),
          feedthrough: energy(model, feedThrough),
          totalBranch: energy(model, { in: ids }),
          panelIn: energy(model, {
            in: [...mains.in, ...feedThrough.in, ...countOf(ends.breakers).in],
          }),
          panelOut: energy(model, { in: ids }),
        },
      }),
    ),
    lugMeter(home, MAINS_METER, atMains, mains),
    lugMeter(home, FEED_THROUGH_METER, atFeedThrough, feedThrough),
  ];
}
