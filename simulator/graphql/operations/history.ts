/*
 * Exports measurements of a panel, a circuit or an energy source as CSV text in base64. The
 * arguments pick a measurable, each subtype is queried as its own series, and the series are
 * joined side by side into rows.
 */
import { DateTime } from 'luxon';
import type { TimeWindow } from '../../home/windows';
import type { Panel } from '../../homes/build';
import { batteryOf } from '../battery';
import { branchOf, circuitFields } from '../circuits';
import { ApiError, type Context, findPanel } from '../context';
import { gridOf, panelFields, solarOf } from '../panels';

interface CsvArguments {
  panelId: string;
  measurableId: string;
  measurableType: string;
  measurementType: string;
  measurementSubType?: string[] | null;
  window: TimeWindow;
}

const UNITS: Record<string, string> = { ENERGY_OVER_TIME: 'kWh', POWER: 'W', DOLLARS: 'USD' };

export const operations = {
  /** The charts' series as a file: a column for each subtype, a row for each point that has data. */
  getMeasurementHistoryCsv(args: CsvArguments, context: Context) {
    const panel = findPanel(context, args.panelId);
    const measurable = findMeasurable(panel, args);
    // Also reached for a source the home lacks, such as solar, because its lookup gives null.
    if (!measurable) throw new ApiError('Nothing of this panel has that id', 'NOT_FOUND');

    const { window, measurementType: type } = args;
    // An absent, null or empty list means a single column named 'all'.
    const subtypes = args.measurementSubType?.length ? args.measurementSubType : ['ALL'];
    const columns = subtypes.map(
      (subtype) => measurable.measurementHistory({ type, subtype, window }).measurements,
    );
    const zone = panel.home.model.definition.timezone;
    const header = ['start', ...subtypes.map((name) => `${name.toLowerCase()} (${UNITS[type]})`)];
    // The first series sets the rows and the others are read at the same index. That works as long
    // as all of them have the same points, which is why they share one window.
    const rows = (columns[0] ?? []).flatMap(({ startTime, lastDataTime }, row) => {
      if (!lastDataTime) return [];
      const start = DateTime.fromISO(startTime, { zone }).toISO({ suppressMilliseconds: true });
      // A column without this point yields undefined, which `join` writes as an empty cell.
      return [[start, ...columns.map((column) => column[row]?.value.toFixed(5))]];
    });
    return Buffer.from([header, ...rows].map((row) => `${row.join()}\n`).join('')).toString(
      'base64',
    );
  },
};

/**
 * The four named types ignore the id. Any other type is taken as a circuit and searched by branch
 * id in all panels of the home, not just the given one.
 */
function findMeasurable(panel: Panel, { measurableType, measurableId }: CsvArguments) {
  const { home } = panel;
  switch (measurableType) {
    case 'SOLAR':
      return solarOf(home);
    case 'GRID':
      return gridOf(home);
    case 'BATTERY':
      return batteryOf(home);
    case 'BUILDING_CONNECTION':
      return panelFields(panel).buildingConnection();
    default: {
      const circuit = home.panels
        .flatMap(({ circuits }) => circuits)
        .find((one) => branchOf(one).branchId === measurableId);
      return circuit && circuitFields(circuit);
    }
  }
}
