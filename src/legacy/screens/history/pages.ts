import { DateTime } from 'luxon';
import { type ChartPoint, parseMeasurementToGraphs } from '@/legacy/components/charts/points';
import type { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { TimePeriods } from '@/store/enums';
import {
  type Aliases,
  type Block,
  type HistoryAnswer,
  initialAliases,
  paginationAliases,
  type Share,
} from './documents';
import { isOfCircuit, MeasurableIdKeyMap } from './variants';
import type { ByPeriod } from './windows';

type Points = readonly ChartPoint[];

/** The series of a window. Only a day has the finer ones, with "deeperView" in their names. */
export interface HistoryGraphData {
  /** Above the zero line: used, produced, discharged, or taken from the grid. */
  basic: Points;
  /** Below it: charged, or sent to the grid. */
  double?: Points;
  /** The power of the two series above. */
  deeperView?: Points;
  doubleDeeperView?: Points;
  /** Their energy in the same intervals. */
  deeperViewBars?: Points;
  doubleDeeperViewBars?: Points;
  /** Where the home's energy came from, or where the solar energy went. */
  home?: Points;
  solar?: Points;
  battery?: Points;
  grid?: Points;
  deeperViewHome?: Points;
  deeperViewSolar?: Points;
  deeperViewBattery?: Points;
  deeperViewGrid?: Points;
}

/** In kWh. The total of a battery or the grid is what it supplied minus what it received. */
export type HistoryAggregationData = { total: number } & Partial<
  Record<'home' | 'solar' | 'battery' | 'grid' | 'in' | 'out', number>
>;

/** One loaded window. */
export interface HistoryPage {
  measurableId: string;
  /** When it starts. */
  date: DateTime;
  graphData: HistoryGraphData;
  aggregationData: HistoryAggregationData;
}

/** By period, then by the window's index. */
export type HistoryPages = ByPeriod<Readonly<Partial<Record<string, HistoryPage>>>>;

interface Measured {
  value?: number | null;
  minTime?: string | null;
  measurements?: Parameters<typeof parseMeasurementToGraphs>[0];
}

/** Reads an answer's blocks by what they mean, whatever their aliases. */
function readerOf(record: HistoryAnswer, aliases: Aliases, isDay: boolean) {
  const block = (kind: Block, share: Share) => record[aliases[kind](share)] as Measured | undefined;
  const fine = (kind: Block) => (share: Share) => {
    const history = isDay ? block(kind, share) : undefined;
    return history && parseMeasurementToGraphs(history.measurements);
  };
  return {
    start(share: Share) {
      const bars = block('bars', share);
      return DateTime.fromISO(bars?.minTime ?? bars?.measurements?.[0]?.startTime ?? '');
    },
    bars: (share: Share) => parseMeasurementToGraphs(block('bars', share)?.measurements),
    total: (share: Share) => Math.abs(block('total', share)?.value ?? 0),
    power: fine('power'),
    fineBars: fine('fineBars'),
  };
}

type Reader = ReturnType<typeof readerOf>;
type Content = Omit<HistoryPage, 'measurableId'>;

const ofWhole = (read: Reader): Content => ({
  date: read.start(''),
  graphData: { basic: read.bars(''), deeperView: read.power('') },
  aggregationData: { total: read.total('') },
});

const origins = { Home: 'home', Solar: 'solar', Battery: 'battery', Grid: 'grid' } as const;

function withOrigins(read: Reader, shares: (keyof typeof origins)[]): Content {
  const content = ofWhole(read);
  for (const share of shares) {
    content.graphData[origins[share]] = read.bars(share);
    content.graphData[`deeperView${share}`] = read.power(share);
    content.aggregationData[origins[share]] = read.total(share);
  }
  return content;
}

const ofBothWays = (read: Reader, { given, taken }: { given: Share; taken: Share }): Content => ({
  date: read.start('In'),
  graphData: {
    basic: read.bars(given),
    double: read.bars(taken),
    deeperView: read.power(given),
    doubleDeeperView: read.power(taken),
    deeperViewBars: read.fineBars(given),
    doubleDeeperViewBars: read.fineBars(taken),
  },
  aggregationData: {
    in: read.total('In'),
    out: read.total('Out'),
    total: read.total(given) - read.total(taken),
  },
});

const contents: Record<DiveDeeperVariants, (read: Reader) => Content> = {
  home: (read) => withOrigins(read, ['Solar', 'Battery', 'Grid']),
  solar: (read) => withOrigins(read, ['Home', 'Battery', 'Grid']),
  battery: (read) => ofBothWays(read, { given: 'Out', taken: 'In' }),
  grid: (read) => ofBothWays(read, { given: 'In', taken: 'Out' }),
  space: ofWhole,
  drive: ofWhole,
};

/** Undefined if the panel lacks the device. */
function pageOf(
  variant: DiveDeeperVariants,
  answer: HistoryAnswer,
  aliases: Aliases,
  { isDay }: { isDay: boolean },
): HistoryPage | undefined {
  const [device, idKey] = MeasurableIdKeyMap[variant];
  const measurable = answer[device] as HistoryAnswer | null | undefined;
  const record = isOfCircuit(variant) ? answer : measurable;
  if (!record) return undefined;
  return {
    measurableId: String(measurable?.[idKey] ?? ''),
    ...contents[variant](readerOf(record, aliases, isDay)),
  };
}

export function parseQueryData(variant: DiveDeeperVariants, answer: HistoryAnswer): HistoryPages {
  const newest = (period: TimePeriods) => ({
    0: pageOf(variant, answer, initialAliases(period), { isDay: period === TimePeriods.TODAY }),
  });
  return {
    today: newest(TimePeriods.TODAY),
    week: newest(TimePeriods.WEEK),
    month: newest(TimePeriods.MONTH),
    year: newest(TimePeriods.YEAR),
  };
}

/** Any window counts as a day here: the answer holds the finer series only if they were asked for. */
export const parsePaginationQueryData = (variant: DiveDeeperVariants, answer: HistoryAnswer) =>
  pageOf(variant, answer, paginationAliases({ ofCircuit: isOfCircuit(variant) }), { isDay: true });
