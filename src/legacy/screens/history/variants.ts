/*
 * Gathers what differs between the variants of the history in lookup tables: the screen that leads
 * to each, and its chart title, colours, measured type and id fields. The tables typed ByVariant
 * need an entry for every variant, while the one keyed by route is partial, so its readers need a
 * fallback.
 */
import { ChartPalette } from '@/legacy/components/charts/palettes';
import { DiveDeeperTitles, DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { type RouteName, Routes } from '@/shell/routes';
import { MeasurableType } from '@/store/schemaEnums';
import { buildTranslate } from '@/texts/legacy';

/**
 * A variant added to the enum fails to compile until each table of this type has an entry for it.
 */
export type ByVariant<Value> = Readonly<Record<DiveDeeperVariants, Value>>;

/** Whose history a screen opens. */
export const VariantToRouteMap: Readonly<Partial<Record<RouteName, DiveDeeperVariants>>> = {
  [Routes.HOME]: DiveDeeperVariants.HOME,
  [Routes.CIRCUIT_DASHBOARD]: DiveDeeperVariants.SPACE,
  [Routes.BATTERY]: DiveDeeperVariants.BATTERY,
  [Routes.SOLAR]: DiveDeeperVariants.SOLAR,
  [Routes.GRID]: DiveDeeperVariants.GRID,
  [Routes.DRIVE]: DiveDeeperVariants.DRIVE,
};

/**
 * Both are measured at a branch, as the tables below show, and so belong to one circuit rather
 * than to the whole home.
 */
export const isOfCircuit = (variant: DiveDeeperVariants) =>
  variant === DiveDeeperVariants.SPACE || variant === DiveDeeperVariants.DRIVE;

const chartTitle = buildTranslate('screens.DiveDeeper.chartTitle');

/** The title above the bars that split a window by origin. */
export const DiveDeeperBarChartsTitle: ByVariant<string> = {
  home: chartTitle('home'),
  space: chartTitle('space'),
  battery: chartTitle('battery'),
  solar: chartTitle('solar'),
  grid: chartTitle('grid'),
  drive: chartTitle('drive'),
};

/**
 * A space borrows the home's palette. Battery and grid have palettes for two series, though the
 * grid may be drawn with one.
 */
export const graphColors: ByVariant<ChartPalette> = {
  home: ChartPalette.HOME,
  space: ChartPalette.HOME,
  battery: ChartPalette.DOUBLE_BATTERY,
  solar: ChartPalette.SOLAR,
  grid: ChartPalette.DOUBLE_GRID,
  drive: ChartPalette.DRIVE,
};

export const DiveDeeperVariantToMeasurableType: ByVariant<MeasurableType> = {
  home: MeasurableType.BUILDING_CONNECTION,
  space: MeasurableType.BRANCH,
  battery: MeasurableType.BATTERY,
  solar: MeasurableType.SOLAR,
  grid: MeasurableType.GRID,
  drive: MeasurableType.BRANCH,
};

/** The fields of an answer that hold the id of what was measured. A circuit is measured at its breaker. */
export const MeasurableIdKeyMap: ByVariant<readonly [record: string, id: string]> = {
  home: ['buildingConnection', 'buildingConnectionId'],
  space: ['branch', 'branchId'],
  battery: ['battery', 'batteryId'],
  solar: ['solar', 'solarId'],
  grid: ['grid', 'gridId'],
  drive: ['branch', 'branchId'],
};

/**
 * The match ends at the first character that isn't a letter, digit or underscore, so a title like
 * "Solar-powered" would give "solar". A title without such characters gives an empty string.
 */
export const getFirstWordOfDiveDeeperTitle = (variant: DiveDeeperVariants): string =>
  DiveDeeperTitles[variant].match(/\w+/)?.[0].toLowerCase() ?? '';
