/*
 * Turns a loaded window into the rows that show its split, once for the whole window and once for
 * each bar under the cursor. A table gives each variant a row builder and the names of the fields
 * to feed it, so one function serves them all. Today walks the finer series, other periods the
 * ordinary bars.
 */
import type { StatsBarRow } from '@/legacy/components/cards/bars';
import { getOriginBars as batteryBars } from '@/legacy/components/cards/bars/battery';
import { getOriginBars as gridBars } from '@/legacy/components/cards/bars/grid';
import { getOriginBars as homeBars } from '@/legacy/components/cards/bars/home';
import { getOriginBars as solarBars } from '@/legacy/components/cards/bars/solar';
import type { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import type { HistoryAggregationData, HistoryGraphData } from './pages';

export interface OriginBars {
  /** The split of the whole window. */
  basic: StatsBarRow[];
  /** The split of each bar that the cursor can reach. */
  deeperView: StatsBarRow[][];
}

type SeriesName = keyof HistoryGraphData;

/** A function that builds rows, and the fields with its arguments: for a window, a bar and a moment. */
interface Split {
  /**
   * The energies are positional, so the names in `totals` and `shares` must stand in the builder's
   * order. A missing series or bar arrives as undefined.
   */
  rowsOf: (...energies: (number | undefined)[]) => StatsBarRow[];
  totals: (keyof HistoryAggregationData)[];
  /**
   * `walked` sets how many splits there are; each of the `shares` is then read at the same index.
   */
  bars: { walked: SeriesName; shares: SeriesName[] };
  moments: { walked: SeriesName; shares: SeriesName[] };
}

/**
 * Grid and battery both pass in before out, yet their series are swapped: `basic` holds what the
 * grid supplied, its in, but what the battery discharged, its out. So the battery lists `double`
 * first.
 */
const splits: Partial<Record<DiveDeeperVariants, Split>> = {
  home: {
    rowsOf: homeBars,
    totals: ['solar', 'battery', 'grid'],
    bars: { walked: 'basic', shares: ['solar', 'battery', 'grid'] },
    moments: {
      walked: 'deeperView',
      shares: ['deeperViewSolar', 'deeperViewBattery', 'deeperViewGrid'],
    },
  },
  solar: {
    rowsOf: solarBars,
    totals: ['home', 'battery', 'grid'],
    bars: { walked: 'basic', shares: ['home', 'battery', 'grid'] },
    moments: {
      walked: 'deeperView',
      shares: ['deeperViewHome', 'deeperViewBattery', 'deeperViewGrid'],
    },
  },
  grid: {
    rowsOf: gridBars,
    totals: ['in', 'out'],
    bars: { walked: 'double', shares: ['basic', 'double'] },
    moments: { walked: 'doubleDeeperViewBars', shares: ['deeperViewBars', 'doubleDeeperViewBars'] },
  },
  battery: {
    rowsOf: batteryBars,
    totals: ['in', 'out'],
    bars: { walked: 'basic', shares: ['double', 'basic'] },
    moments: { walked: 'deeperViewBars', shares: ['doubleDeeperViewBars', 'deeperViewBars'] },
  },
};

/** Where a window's energy came from or went. A circuit's energy isn't split. */
export function getOriginBars(
  variant: DiveDeeperVariants,
  aggregationData: HistoryAggregationData,
  graphData: HistoryGraphData,
  isToday: boolean,
): OriginBars {
  const split = splits[variant];
  if (!split) return { basic: [], deeperView: [] };
  const { walked, shares } = isToday ? split.moments : split.bars;
  // For a week of the grid whose fourth bar has y 5 in `basic` and 2 in `double`, `deeperView[3]`
  // is `gridBars(5, 2)`. An unloaded walked series gives an empty list.
  return {
    basic: split.rowsOf(...split.totals.map((name) => aggregationData[name])),
    deeperView: (graphData[walked] ?? []).map((_, bar) =>
      split.rowsOf(...shares.map((name) => graphData[name]?.[bar]?.y)),
    ),
  };
}
