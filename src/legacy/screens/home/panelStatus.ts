import type { Battery, BuildingConnection, Grid, Solar } from '@/store/building';
import type { Measurement } from '@/store/measurements';
import { buildTranslate } from '@/texts/legacy';

/** One of the home's records of live figures. A home without solar, say, has no record of solar. */
type Maybe<Row> = Row | null | undefined;

const isFlowing = (measurement: Maybe<Measurement>) => (measurement?.value ?? 0) !== 0;

export const isSolarGenerating = (solar: Maybe<Solar>) => isFlowing(solar?.latestMeasurement);

/** What the battery is doing. Several can be true at once while it changes from one to another. */
export const batteryFlows = (battery: Maybe<Battery>) => ({
  chargingFromSolar: isFlowing(battery?.latestMeasurementChargingSolar),
  chargingFromGrid: isFlowing(battery?.latestMeasurementChargingGrid),
  discharging: isFlowing(battery?.latestMeasurementDischarging),
});

export const gridFlows = (grid: Maybe<Grid>) => ({
  receivingSolar: isFlowing(grid?.returningSolarLatestMeasurement),
  receivingBattery: isFlowing(grid?.returningBatteryLatestMeasurement),
  supplying: isFlowing(grid?.consumingLatestMeasurement),
});

export const homeFlows = (home: Maybe<BuildingConnection>) => ({
  solar: isFlowing(home?.solarLatestMeasurement),
  battery: isFlowing(home?.batteryLatestMeasurement),
  grid: isFlowing(home?.gridLatestMeasurement),
});

type Flows = Record<string, boolean>;

const holding = (flows: Flows) => Object.keys(flows).filter((name) => flows[name]);

/** The names of the flows that are true, or "idle" for a record without any. */
const flowsOf = (record: unknown, flows: Flows) => {
  const names = holding(flows);
  return record && !names.length ? ['idle'] : names;
};

const translate = buildTranslate('screens.Flow.panelStatusText');

type Case = [
  text: Parameters<typeof translate>[0],
  isSolarGenerating: boolean,
  battery: keyof ReturnType<typeof batteryFlows> | 'idle',
  grid: keyof ReturnType<typeof gridFlows> | 'idle',
  /** The names of all sources that the home draws on, or a pattern for them. */
  home: string | RegExp,
];

const cases: Case[] = [
  ['p1', true, 'chargingFromSolar', 'receivingSolar', 'solar'],
  ['p2', true, 'chargingFromSolar', 'receivingSolar', 'idle'],
  ['p3', true, 'chargingFromSolar', 'supplying', 'solar grid'],
  ['p4', true, 'chargingFromSolar', 'supplying', 'grid'],
  ['p5', true, 'chargingFromSolar', 'idle', 'solar'],
  ['p6', true, 'chargingFromSolar', 'idle', 'idle'],
  ['p9', true, 'discharging', 'receivingSolar', 'solar battery'],
  ['p10', true, 'discharging', 'receivingSolar', 'battery'],
  ['p11', true, 'discharging', 'receivingBattery', 'solar battery'],
  ['p12', true, 'discharging', 'receivingBattery', 'solar'],
  ['p13', true, 'discharging', 'idle', 'solar battery'],
  ['p14', true, 'chargingFromGrid', 'supplying', 'solar'],
  ['p15', true, 'chargingFromGrid', 'supplying', 'solar grid'],
  ['p16', true, 'idle', 'supplying', 'solar grid'],
  ['p17', true, 'idle', 'receivingSolar', 'solar'],
  ['p18', true, 'idle', 'receivingSolar', 'idle'],
  ['p19', true, 'idle', 'idle', 'solar'],
  ['p20', false, 'discharging', 'receivingBattery', /battery/],
  ['p21', false, 'discharging', 'receivingBattery', 'idle'],
  ['p22', false, 'discharging', 'idle', 'battery'],
  ['p23', false, 'discharging', 'supplying', 'battery grid'],
  ['p24', false, 'chargingFromGrid', 'supplying', 'grid'],
  ['p25', false, 'chargingFromGrid', 'supplying', 'idle'],
  ['p26', false, 'idle', 'supplying', 'grid'],
  ['p27', false, 'idle', 'idle', 'idle'],
  ['p28', true, 'discharging', 'supplying', 'solar battery grid'],
];

/** Says where the home's power comes from and where it goes, or nothing when no text fits. */
export function getPanelStatusText(
  solar: Maybe<Solar>,
  grid: Maybe<Grid>,
  battery: Maybe<Battery>,
  home: Maybe<BuildingConnection>,
): string {
  const isGenerating = isSolarGenerating(solar);
  // Null means that the home has no battery, which gets the same sentences as an idle one.
  const ofBattery = battery === null ? ['idle'] : flowsOf(battery, batteryFlows(battery));
  const ofGrid = flowsOf(grid, gridFlows(grid));
  const ofHome = flowsOf(home, homeFlows(home)).join(' ');
  const fitting = cases.find(
    ([, withSolar, batteryFlow, gridFlow, homeDraws]) =>
      withSolar === isGenerating &&
      ofBattery.includes(batteryFlow) &&
      ofGrid.includes(gridFlow) &&
      (homeDraws instanceof RegExp ? homeDraws.test(ofHome) : homeDraws === ofHome),
  );
  return fitting ? translate(fitting[0]) : '';
}
