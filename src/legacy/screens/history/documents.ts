import { MeasurementFragment, MeasurementHistoryFragment } from '@/legacy/api/fragments';
import { TimePeriodDurationMap } from '@/legacy/api/measurementQueries';
import type {
  getMeasurementHistoryCsvQuery,
  getMeasurementHistoryCsvQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { asDocument, gql } from '@/shell/graphql/gql';
import { TimePeriods } from '@/store/enums';
import { AllMeasurementType, type DurationWindow, MeasurementSubType } from '@/store/schemaEnums';

/** A part of what is measured, as the aliases name it. The empty text stands for the whole. */
export type Share = '' | 'Home' | 'Solar' | 'Battery' | 'Grid' | 'In' | 'Out';

/**
 * What is requested for each share: the `bars` and the `total` of a window, and for a day also its
 * `power`. What flows in and out also has `fineBars` for a day, the energy of every few minutes.
 */
export type Block = 'bars' | 'total' | 'power' | 'fineBars';

export type Aliases = Record<Block, (share: Share) => string>;

const isFlow = (share: Share) => share === 'In' || share === 'Out';

export const initialAliases = (period: TimePeriods): Aliases => ({
  bars: (share) => (share ? `${period}Graph${share}` : period),
  total: (share) => period + (share || 'Total'),
  power: (share) => {
    if (!share) return 'deeperView';
    return isFlow(share) ? `deeperViewGraph${share}` : `graphDeeperView${share}`;
  },
  fineBars: (share) => `deeperViewBarsGraph${share}`,
});

export const paginationAliases = ({ ofCircuit }: { ofCircuit: boolean }): Aliases => ({
  bars: (share) => `resultGraph${share}`,
  total: (share) => `resultAggregation${share || (ofCircuit ? '' : 'Total')}`,
  power: (share) => `resultDeeperView${share}`,
  fineBars: (share) => `resultDeeperViewBars${share}`,
});

interface Subject {
  /** The last word in the names of the subject's operations. */
  name: string;
  /** The panel's field that holds the subject. A circuit has none, but a query of its own. */
  device?: 'buildingConnection' | 'solar' | 'battery' | 'grid';
  shares: Partial<Record<Share, MeasurementSubType | null>>;
}

const { ALL, SOLAR, GRID, BATTERY, BUILDING_CONNECTION } = MeasurementSubType;
const { CHARGING, DISCHARGING, CONSUMING, RETURNING } = MeasurementSubType;

const home: Subject = {
  name: 'Home',
  device: 'buildingConnection',
  shares: { '': ALL, Solar: SOLAR, Grid: GRID, Battery: BATTERY },
};
const solar: Subject = {
  name: 'Solar',
  device: 'solar',
  shares: { '': ALL, Home: BUILDING_CONNECTION, Grid: GRID, Battery: BATTERY },
};
const battery: Subject = {
  name: 'Battery',
  device: 'battery',
  shares: { In: CHARGING, Out: DISCHARGING },
};
const grid: Subject = { name: 'Grid', device: 'grid', shares: { In: CONSUMING, Out: RETURNING } };
const space: Subject = { name: 'Space', shares: { '': null } };

/** One field for each of the subject's shares that has this block. */
function fieldsOf(subject: Subject, block: Block, aliases: Aliases, window: string, when = '') {
  const [field, fragment] =
    block === 'total'
      ? ['measurementAggregation', 'MeasurementFragment']
      : ['measurementHistory', 'MeasurementHistoryFragment'];
  const type = block === 'power' ? AllMeasurementType.POWER : AllMeasurementType.ENERGY_OVER_TIME;
  return (Object.keys(subject.shares) as Share[])
    .filter((share) => block !== 'fineBars' || isFlow(share))
    .map((share) => {
      const subtype = subject.shares[share];
      const measured = `type: ${type}${subtype ? `, subtype: ${subtype}` : ''}`;
      return `${aliases[block](share)}: ${field}(${measured}, window: {${window}})${when} { ...${fragment} }`;
    });
}

function queryOf({ device }: Subject, name: string, variables: string[], fields: string[]): string {
  const declared = ['$panelId: ID!', ...(device ? [] : ['$spaceId: ID!']), ...variables];
  const blocks = fields.join('\n');
  const root = device
    ? `getPanel(panelId: $panelId) { panelId ${device} { ${device}Id ${blocks} } }`
    : `getSpace(panelId: $panelId, spaceId: $spaceId) { spaceId ${blocks} branch { branchId } }`;
  return `
  ${MeasurementHistoryFragment}
  ${MeasurementFragment}
  query ${name}(${declared.join(', ')}) {
    data: ${root}
  }`;
}

/** A panel with the device that was asked for, or a circuit. Blocks stand under their aliases. */
export type HistoryAnswer = Record<string, unknown>;

export interface HistoryVariables {
  panelId: string;
  spaceId?: string;
  anchorDate?: string;
}

export interface PaginationVariables extends HistoryVariables {
  window: number;
  durationWindow: DurationWindow;
  getDeeperView: boolean;
}

/** The newest window of every period: the running one, or the one that holds the anchor. */
const initialQueryOf = (subject: Subject) => (anchorDate?: string) => {
  const newest = (period: TimePeriods, resolution: string) =>
    `duration: ${TimePeriodDurationMap[period]}, windowsBack: 0, resolution: ${resolution}, partialComparison: false, calendarWindows: true${anchorDate ? ', anchorDate: $anchorDate' : ''}`;
  const ofEachPeriod = (block: Block) =>
    Object.values(TimePeriods).flatMap((period) =>
      fieldsOf(subject, block, initialAliases(period), newest(period, 'CALENDAR')),
    );
  const { TODAY } = TimePeriods;
  const ofTheDay = (block: Block) =>
    fieldsOf(subject, block, initialAliases(TODAY), newest(TODAY, 'PHONE_PORTRAIT'));

  return asDocument<{ data: HistoryAnswer | null }, HistoryVariables>(
    queryOf(
      subject,
      `getDiveDeeperData${subject.name}`,
      anchorDate ? ['$anchorDate: DateTime'] : [],
      [
        ...ofEachPeriod('bars'),
        ...ofTheDay('power'),
        ...ofTheDay('fineBars'),
        ...ofEachPeriod('total'),
      ],
    ),
  );
};

/** One window of one period. */
function paginationQueryOf(subject: Subject) {
  const aliases = paginationAliases({ ofCircuit: !subject.device });
  const asked = (duration: string, resolution: string) =>
    `duration: ${duration}, windowsBack: $window, resolution: ${resolution}, calendarWindows: true, anchorDate: $anchorDate`;
  const ofThePeriod = (block: Block) =>
    fieldsOf(subject, block, aliases, asked('$durationWindow', 'CALENDAR'));
  const ofTheDay = (block: Block) =>
    fieldsOf(
      subject,
      block,
      aliases,
      asked('DAY', 'PHONE_PORTRAIT'),
      ' @include(if: $getDeeperView)',
    );

  return asDocument<{ data: HistoryAnswer | null }, PaginationVariables>(
    queryOf(
      subject,
      `getDiveDeeperPagination${subject.name}`,
      [
        '$window: Int!',
        '$durationWindow: DurationWindow!',
        '$getDeeperView: Boolean!',
        '$anchorDate: DateTime',
      ],
      [
        ...ofThePeriod('bars'),
        ...ofThePeriod('total'),
        ...ofTheDay('power'),
        ...ofTheDay('fineBars'),
      ],
    ),
  );
}

export const getDiveDeeperDataHome = initialQueryOf(home);
export const getDiveDeeperDataSolar = initialQueryOf(solar);
export const getDiveDeeperDataBattery = initialQueryOf(battery);
export const getDiveDeeperDataGrid = initialQueryOf(grid);
export const getDiveDeeperDataSpace = initialQueryOf(space);

export const DIVE_DEEPER_HOME_PAGINATION = paginationQueryOf(home);
export const DIVE_DEEPER_SOLAR_PAGINATION = paginationQueryOf(solar);
export const DIVE_DEEPER_BATTERY_PAGINATION = paginationQueryOf(battery);
export const DIVE_DEEPER_GRID_PAGINATION = paginationQueryOf(grid);
export const DIVE_DEEPER_SPACE_PAGINATION = paginationQueryOf(space);

/** Answers with the file's content in Base64. */
export const GET_MEASUREMENT_HISTORY_CSV = gql<
  getMeasurementHistoryCsvQuery,
  getMeasurementHistoryCsvQueryVariables
>`
  query getMeasurementHistoryCsv(
    $panelId: String!
    $measurableId: String!
    $measurableType: MeasurableType!
    $window: TimeWindow!
    $measurementType: SimpleHistoryMeasurementType!
    $measurementSubType: [MeasurementSubType]
  ) {
    data: getMeasurementHistoryCsv(
      panelId: $panelId
      measurableId: $measurableId
      measurableType: $measurableType
      window: $window
      measurementType: $measurementType
      measurementSubType: $measurementSubType
    )
  }
`;
