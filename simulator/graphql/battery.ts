/*
 * Turns the simulated home's battery into the object that answers battery queries. `batteryOf`
 * fills in the fixed values at once and leaves forecasts as functions, so their work is done only
 * when they are called. `predictions` divides stored energy by the circuits' average use, while
 * `chargeWhen` walks forward in time until the sun crosses the horizon. `batteryOf` and
 * `predictions` both return null for a home without a battery.
 */
import type { Load, Priority } from '../home/model';
import { sunHeight } from '../home/sun';
import type { Home } from '../homes/build';
import { isBatteryLost } from '../homes/faults';
import { flowMeasurable, measurementFields, withNetPower } from './measurements';

const HOUR = 3_600_000;

function soeStateOf(home: Home) {
  // A lost battery outranks calibration: if both apply, the source counts as disconnected.
  if (isBatteryLost(home)) return 'SOE_UNKNOWN_SOURCE_DISCONNECTED';
  return home.isBatteryCalibrating ? 'SOE_UNKNOWN_CALIBRATING_ESTIMATE' : 'SOE_ACTUAL';
}

export function batteryOf(home: Home) {
  const { battery } = home.definition;
  if (!battery) return null;
  const measurable = flowMeasurable(home, `${home.id}:battery`, {
    ALL: ['batteryToHome', 'batteryToGrid'],
    DISCHARGING: ['batteryToHome', 'batteryToGrid'],
    DISCHARGING_BUILDING_CONNECTION: ['batteryToHome'],
    DISCHARGING_GRID: ['batteryToGrid'],
    CHARGING: ['solarToBattery', 'gridToBattery'],
    CHARGING_SOLAR: ['solarToBattery'],
    CHARGING_GRID: ['gridToBattery'],
  });
  // Attached before the object goes to `withNetPower`, so that what is passed on already carries
  // this reading.
  measurable.readings = {
    STATE_OF_ENERGY: () => ({ value: home.model.stateOfEnergy(), unit: 'KILO_WATT_HOUR' }),
  };
  return {
    batteryId: measurable.id,
    name: `${battery.brand} ${battery.model}`,
    capacity: battery.capacity,
    reserveCapacity: battery.reserve,
    soeState: soeStateOf(home),
    predictions: () => predictions(home),
    // A height of exactly 0 counts as down in both tests. Samples of 2, 0 and -2 therefore give
    // one sunset, at the 0, and not a second one at the next step.
    chargeAtSunriseSunset: () => ({
      sunset: chargeWhen(home, (before, after) => before > 0 && after <= 0),
      sunrise: chargeWhen(home, (before, after) => before <= 0 && after > 0),
    }),
    ...measurementFields(withNetPower(measurable, 'DISCHARGING', 'CHARGING')),
  };
}

/**
 * How long the battery lasts without sun. Low-priority circuits run on its upper half; on the lower
 * half only those of high priority do.
 */
export function predictions(home: Home, changed?: { load: Load; priority: Priority }) {
  const { battery } = home.definition;
  if (!battery) return null;
  // `changed` answers "what if" without touching the load itself. An always-on load stays HIGH
  // whatever priority is tried, and the match is by object identity, so `changed.load` must come
  // from this home's own model.
  const priorityOf = (load: Load) => {
    if (load.alwaysOn) return 'HIGH';
    return changed?.load === load ? changed.priority : load.priority;
  };
  // Only HIGH and LOW are ever summed. A load tried as NON_ESSENTIAL drops out of both sums, which
  // lengthens the forecast.
  const use = (priority: Priority) =>
    home.model.loads
      .filter((load) => priorityOf(load) === priority)
      .reduce((sum, load) => sum + usualPower(home, load), 0);
  // The floor keeps the divisions below finite when no high-priority circuit has used energy.
  // `low` needs none, as it only ever appears added to `high`.
  const high = Math.max(use('HIGH'), 0.02);
  const low = use('LOW');
  const half = battery.capacity / 2;
  const stored = home.model.stateOfEnergy();
  // With a capacity of 10, 7 stored and 0.5 each for high and low, the upper half lasts 5 / 1 = 5
  // hours and the lower 5 / 0.5 = 10. Remaining are 2 / 1 = 2 hours and 10 hours, 12 in all. With
  // 3 stored, the low-priority remainder is 0 and the other 3 / 0.5 = 6 hours. Results are in
  // milliseconds.
  const lowPriorityTime = (half / (high + low)) * HOUR;
  const highPriorityTime = (half / high) * HOUR;
  const lowPriorityTimeRemaining = (Math.max(0, stored - half) / (high + low)) * HOUR;
  const highPriorityTimeRemaining = (Math.min(stored, half) / high) * HOUR;
  return {
    totalTime: lowPriorityTime + highPriorityTime,
    totalTimeRemaining: lowPriorityTimeRemaining + highPriorityTimeRemaining,
    lowPriorityTime,
    highPriorityTime,
    lowPriorityTimeRemaining,
    highPriorityTimeRemaining,
  };
}

/** The circuit's average power over the last day, in kilowatts. */
function usualPower({ model }: Home, load: Load): number {
  return model.energy(load.id, model.now - 24 * HOUR, model.now) / 24;
}

/** The battery's expected charge at the next sunset or sunrise, whichever `crossed` recognises. */
function chargeWhen({ model }: Home, crossed: (before: number, after: number) => boolean) {
  // Ten-minute steps: the time returned is the end of the step in which the crossing falls, so it
  // can be up to ten minutes late.
  const step = HOUR / 6;
  const { place } = model.definition;
  // The span is longer than a day, so an event that has just passed is still found tomorrow, even
  // if it then comes a few minutes later.
  for (let at = model.now + step; at < model.now + 26 * HOUR; at += step) {
    if (crossed(sunHeight(at - step, place), sunHeight(at, place))) {
      return { startTime: new Date(at).toISOString(), value: model.expectedStateOfEnergy(at) };
    }
  }
  // Reached when the sun doesn't cross the horizon within the span, as in a polar summer or
  // winter.
  return null;
}
