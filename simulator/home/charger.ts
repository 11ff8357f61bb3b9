import { chance } from './noise';

export type ChargeMode =
  | 'DYNAMIC_CHARGING'
  | 'OFF_GRID'
  | 'SCHEDULED_CHARGING'
  | 'SCHEDULE_DAILY_DEPARTURE'
  | 'SCHEDULE_OFF_PEAK'
  | 'SOLAR_CHARGING'
  | 'SOURCE_EXCESS_SOLAR'
  | 'SOURCE_SOLAR'
  | 'SPEED_FAST'
  | 'SPEED_NORMAL'
  | 'SPEED_SUPERFAST';

export interface ChargeSchedule {
  fromHour: number;
  toHour: number;
  observeOnDays: number[];
}

/** How a charger's energy is told apart: by the charge mode that delivered it and by its source. */
export const CHARGER_METERS = [
  'CHARGE_BY_SPEED',
  'CHARGE_BY_SCHEDULE',
  'CHARGE_BY_SOURCE',
  'CHARGE_DURING_OUTAGE',
  'SOLAR',
  'BATTERY',
  'GRID',
] as const;

export type ChargerMeter = (typeof CHARGER_METERS)[number];

const MILES_PER_KILOWATT_HOUR = 3.5;
const HOUR = 3_600_000;

/** The charger with the vehicle that it charges: away on working days, home at night. */
export class Charger {
  mode: ChargeMode = 'SPEED_NORMAL';
  schedule: ChargeSchedule = { fromHour: 22, toHour: 6, observeOnDays: [1, 2, 3, 4, 5, 6, 7] };
  locked = false;
  paused = false;
  islanded = false;
  /** What load management leaves to it, in watts. */
  limit?: number;
  /** Whether it takes from the grid what the sun doesn't give. */
  fallbackOnGrid = false;
  /** The vehicle's charge in kilowatt-hours. */
  stored: number;
  private tripsUntil = 0;

  constructor(
    readonly id: string,
    readonly maxPower: number,
    readonly vehicleCapacity = 75,
  ) {
    this.stored = vehicleCapacity * 0.6;
  }

  get meterNames(): string[] {
    return CHARGER_METERS.map((meter) => this.meter(meter));
  }

  meter(name: ChargerMeter): string {
    return `${this.id}:${name}`;
  }

  get percent(): number {
    return this.stored / this.vehicleCapacity;
  }

  get rangeMiles(): number {
    return this.stored * MILES_PER_KILOWATT_HOUR;
  }

  isPluggedIn(hour: number, weekend: boolean): boolean {
    return weekend ? hour < 9.5 || hour >= 11.5 : hour < 7.75 || hour >= 17.5;
  }

  /** What it draws, in watts; `surplus` is what the sun gives beyond the rest of the home. */
  power(hour: number, weekend: boolean, surplus: () => number): number {
    return Math.min(this.wantedPower(hour, weekend, surplus), this.limit ?? this.maxPower);
  }

  private wantedPower(hour: number, weekend: boolean, surplus: () => number): number {
    const wants = this.stored < this.vehicleCapacity * 0.9;
    if (this.locked || this.paused || !wants || !this.isPluggedIn(hour, weekend)) return 0;
    switch (this.mode) {
      case 'SPEED_NORMAL':
        return this.maxPower * 0.5;
      case 'SPEED_FAST':
      case 'DYNAMIC_CHARGING':
        return this.maxPower * 0.8;
      case 'SPEED_SUPERFAST':
      case 'OFF_GRID':
        return this.maxPower;
      case 'SOLAR_CHARGING':
      case 'SOURCE_EXCESS_SOLAR':
      case 'SOURCE_SOLAR':
        return surplus() < 1400 ? 0 : Math.min(surplus(), this.maxPower);
      default:
        return this.isScheduled(hour) ? this.maxPower * 0.8 : 0;
    }
  }

  /** Puts the charged energy into the vehicle, and takes out what a trip has used on its return. */
  drive(
    from: number,
    to: number,
    day: { start: number; number: number; weekend: boolean },
    charged: number,
  ) {
    this.stored = Math.min(this.vehicleCapacity, this.stored + charged);
    const back = day.start + (day.weekend ? 11.5 : 17.5) * HOUR;
    if (from < back && to >= back && this.tripsUntil < back) {
      this.tripsUntil = back;
      const used = 6 + 12 * chance(day.number * 131 + this.maxPower);
      this.stored = Math.max(this.vehicleCapacity * 0.15, this.stored - used);
    }
  }

  /** Counts charged energy under its mode and its sources. */
  count(
    add: (meter: string, kilowattHours: number) => void,
    charged: number,
    shares: { solar: number; battery: number; grid: number },
  ): void {
    if (charged <= 0) return;
    add(this.meter(this.islanded ? 'CHARGE_DURING_OUTAGE' : meterOf(this.mode)), charged);
    add(this.meter('SOLAR'), charged * shares.solar);
    add(this.meter('BATTERY'), charged * shares.battery);
    add(this.meter('GRID'), charged * shares.grid);
  }

  private isScheduled(hour: number): boolean {
    const { fromHour, toHour } = this.schedule;
    return fromHour <= toHour
      ? hour >= fromHour && hour < toHour
      : hour >= fromHour || hour < toHour;
  }
}

function meterOf(mode: ChargeMode): ChargerMeter {
  if (mode.startsWith('SPEED') || mode === 'DYNAMIC_CHARGING') return 'CHARGE_BY_SPEED';
  if (mode.startsWith('SCHEDULE')) return 'CHARGE_BY_SCHEDULE';
  return mode === 'OFF_GRID' ? 'CHARGE_DURING_OUTAGE' : 'CHARGE_BY_SOURCE';
}
