/*
 * Describes one charger as a piece of hardware, with its Drive settings and measurements.
 * `chargerFields` reads the circuit's power once and hands the same number to the status, the
 * light, the current and the measurements, so these can't contradict each other within one answer.
 * Energy comes from separate meters for solar, battery and grid, and the vehicle's charge and
 * range are given only if a Smartcar id is present.
 */
import { CHARGER_METERS, type ChargeMode, type ChargerMeter } from '../home/charger';
import type { ChargerRecord, Home } from '../homes/build';
import { branchOf } from './circuits';
import type { Context } from './context';
import { measurementFields } from './measurements';
import { smartcarOf } from './vehicleConnection';

export function chargerFields(record: ChargerRecord) {
  const { charger, circuit, personalization, smartcarId } = record;
  const { home } = circuit.panel;
  // The current below is this divided by 240 volts and rounded to one decimal: 7,000 gives 29.2 A.
  // Power also takes precedence for the light, which is green while any flows, even if the charger
  // is locked.
  const power = home.model.power(circuit.load);
  return {
    hardwareId: charger.id,
    type: 'EV_CHARGER',
    brand: 'Wexo',
    model: 'Drive',
    location: 'IN_PANEL',
    branches: [branchOf(circuit)],
    additionalInfo: { serialNumber: record.serialNumber },
    wexoDrive: {
      selectedChargeMode: charger.mode,
      chargeModeStatus: statusOf(home, record, power),
      hardwareState: charger.locked ? 'LOCK' : charger.paused ? 'PAUSE' : 'UNLOCK',
      driveHwLed: power > 0 ? 'GREEN' : charger.locked ? 'WHITE' : 'BLUE',
      softwareVersion: '2.1.0',
      advertisedCurrentA: Math.round((power / 240) * 10) / 10,
      // The id joins charger and mode, so each mode's configuration has an id of its own. The
      // stored settings are spread last and would override a field of the same name.
      chargeConfiguration: ({ chargeMode }: { chargeMode: ChargeMode }) => ({
        panelDriveChargeConfigurationId: `${charger.id}:${chargeMode}`,
        chargeMode,
        ...charger.configurations[chargeMode],
      }),
      // Only solar charging depends on the home's equipment; every other mode is enabled.
      chargeModeAvailability: ({ chargeMode }: { chargeMode: ChargeMode }) => ({
        enabled: chargeMode !== 'SOLAR_CHARGING' || Boolean(home.definition.solar),
      }),
      personalization,
      hasSmartcarConnection: smartcarId,
      smartcar: (_: unknown, context: Context) => smartcarOf(record, context),
      ...chargerMeasurements(home, record, power),
    },
  };
}

function statusOf({ model }: Home, { charger }: ChargerRecord, power: number) {
  // Flowing power settles the matter first. Only without it does the model's hour and weekend flag
  // decide whether a car is plugged in.
  if (power > 0) return 'FOLLOWED';
  return charger.isPluggedIn(...model.hourAndWeekend()) ? 'IDLE' : 'UNPLUGGED';
}

function chargerMeasurements(home: Home, { charger, smartcarId }: ChargerRecord, power: number) {
  // ALL adds up the three sources. Any other subtype picks the meter of that name, and one that
  // matches no meter gives an empty list and so an energy of 0.
  const meters = (subtype: string) =>
    subtype === 'ALL'
      ? (['SOLAR', 'BATTERY', 'GRID'] satisfies ChargerMeter[])
      : CHARGER_METERS.filter((meter) => meter === subtype);
  const fields = measurementFields({
    home,
    id: charger.id,
    // The subtype plays no part here: power is the charger's total, unlike energy, which is split
    // by source.
    power: () => power,
    energy: (subtype, from, to) =>
      meters(subtype).reduce(
        (sum, meter) => sum + home.model.energy(charger.meter(meter), from, to),
        0,
      ),
    readings: {
      PERCENT: () => (smartcarId ? { value: charger.percent, unit: 'PERCENT' } : null),
      RANGE: () => (smartcarId ? { value: charger.rangeMiles, unit: 'MILE' } : null),
    },
  });
  // The override must follow the spread, or the original function would replace it. A
  // `windowsBack` of 6 becomes 2; anything up to 4, or none at all, becomes 0. Arguments without a
  // window pass through unchanged.
  return {
    ...fields,
    // For a charger, the app counts `windowsBack` from 4: that is the window still running.
    measurementAggregation: (args: Parameters<typeof fields.measurementAggregation>[0]) =>
      fields.measurementAggregation({
        ...args,
        window: args.window && {
          ...args.window,
          windowsBack: Math.max(0, (args.window.windowsBack ?? 0) - 4),
        },
      }),
  };
}
