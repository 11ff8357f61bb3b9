import { DateTime } from 'luxon';
import { pointsOf, type TimeWindow } from '../../home/windows';
import type { Home } from '../../homes/build';
import { type Context, findPanel } from '../context';

export const operations = {
  getMeasurementHistoryCsv(
    args: { panelId: string; measurableId: string; measurableType: string; window: TimeWindow },
    context: Context,
  ) {
    const { home } = findPanel(context, args.panelId);
    const { model } = home;
    const zone = model.definition.timezone;
    const meters = csvMeters(home, args.measurableType, args.measurableId);
    const rows = pointsOf({ ...args.window, resolution: 'HOURLY' }, model.now, zone)
      .filter(({ from }) => from < model.now)
      .map(({ from, to }) => {
        const energy = meters.reduce((sum, meter) => sum + model.energy(meter, from, to), 0);
        return `${DateTime.fromMillis(from, { zone }).toISO()},${energy.toFixed(4)}`;
      });
    return Buffer.from(['start,kWh', ...rows].join('\n')).toString('base64');
  },
};

function csvMeters(home: Home, type: string, id: string): string[] {
  switch (type) {
    case 'SOLAR':
      return ['solarToHome', 'solarToBattery', 'solarToGrid'];
    case 'GRID':
      return ['gridToHome', 'gridToBattery'];
    case 'BATTERY':
      return ['batteryToHome', 'batteryToGrid'];
    case 'BUILDING_CONNECTION':
      return ['solarToHome', 'batteryToHome', 'gridToHome'];
    default:
      // A circuit is named by itself or by its breaker position.
      return home.model.loads.filter((load) => id.startsWith(load.id)).map((load) => load.id);
  }
}
