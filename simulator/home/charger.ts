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

/** The settings of one charge mode. A charger keeps them while it is in another mode. */
export interface ChargeConfiguration {
  /** The hours of a schedule, or those of the overnight top-up. */
  gridChargeSchedule?: ChargeSchedule;
  /** Whether the charger draws from the grid when there is too little sun. */
  fallbackOnGrid?: boolean;
}

/** The instant in which a charger decides what it draws. */
export interface Moment {
  at: number;
  hour: number;
  /** Monday 1 to Sunday 7. */
  weekday: number;
  islanded: boolean;
  sunshine: Sunshine;
}

/** The solar power, and the part of it that the rest of the home doesn't use, in watts. */
export interface Sunshine {
  sun: (at: number) => number;
  surplus: (at: number) => number;
}

/** A charger counts its energy twice: by the kind of charge mode, and by the source it came from. */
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
/** The lowest power at which a vehicle charges, in watts. */
const TRICKLE = 1400;

/** The charger with the vehicle that it charges: away on working days, home at night. */
export class Charger {
  mode: ChargeMode = 'SPEED_NORMAL';
  configurations: Partial<Record<ChargeMode, ChargeConfiguration>> = {
    SCHEDULE_OFF_PEAK: {
      gridChargeSchedule: { fromHour: 22, toHour: 6, observeOnDays: [1, 2, 3, 4, 5, 6, 7] },
    },
  };
  /** Overrides `mode` while the model computes a home's history, except for its last two days. */
  pastMode?: ChargeMode;
  locked = false;
  paused = false;
  islanded = false;
  /** The most that load management lets the charger draw, in watts. */
  limit?: number;
  /** The vehicle's charge in kilowatt-hours. */
  stored = 0;
  private tripsUntil = 0;

  constructor(
    readonly id: string,
    readonly maxPower: number,
    readonly vehicleCapacity = 75,
  ) {
    this.restart();
  }

  /** Returns the vehicle to its state on the first day of the records. */
  restart(): void {
    this.stored = this.vehicleCapacity * 0.6;
    this.tripsUntil = 0;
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

  /** Chooses a mode. A setting that is left out keeps the value that it had in that mode. */
  configure(mode: ChargeMode, { gridChargeSchedule, fallbackOnGrid }: ChargeConfiguration): void {
    const before = this.configurations[mode];
    this.mode = mode;
    this.configurations[mode] = {
      gridChargeSchedule: gridChargeSchedule ?? before?.gridChargeSchedule,
      fallbackOnGrid: fallbackOnGrid ?? before?.fallbackOnGrid,
    };
  }

  /** What the charger draws at that moment, in watts. */
  power(moment: Moment): number {
    const wants = this.stored < this.vehicleCapacity * 0.9;
    const isThere = this.isPluggedIn(moment.hour, moment.weekday >= 6);
    if (this.locked || this.paused || !wants || !isThere) return 0;
    // In an outage the charger spares the home battery, whatever its mode.
    const wanted = moment.islanded ? TRICKLE : this.wantedPower(moment);
    return Math.min(wanted, this.maxPower, this.limit ?? this.maxPower);
  }

  private wantedPower(moment: Moment): number {
    const { at, sunshine } = moment;
    const mode = this.pastMode ?? this.mode;
    const { gridChargeSchedule: schedule, fallbackOnGrid } = this.configurations[mode] ?? {};
    switch (mode) {
      case 'SPEED_NORMAL':
        return this.maxPower * 0.5;
      case 'DYNAMIC_CHARGING':
        return this.maxPower * 0.8;
      case 'SPEED_FAST':
      case 'SPEED_SUPERFAST':
      case 'OFF_GRID':
        return this.maxPower;
      case 'SOLAR_CHARGING':
        return schedule && isInside(schedule, moment)
          ? this.maxPower
          : usable(sunshine.surplus(at));
      case 'SOURCE_SOLAR':
        return fallbackOnGrid && sunshine.sun(at) === 0
          ? this.maxPower * 0.5
          : usable(sunshine.sun(at));
      case 'SOURCE_EXCESS_SOLAR':
        return usable(sunshine.surplus(at)) || (fallbackOnGrid ? TRICKLE : 0);
      default: {
        // On a weekday that the schedule leaves out, the charger may charge at any hour.
        const isHeld =
          schedule?.observeOnDays.includes(moment.weekday) && !isInside(schedule, moment);
        return isHeld ? 0 : this.maxPower * 0.8;
      }
    }
  }

  /** Adds the charged energy to the vehicle. When it returns from a trip, subtracts what the trip used. */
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

  /** Adds charged energy to the meters of its charge mode and of its sources. */
  count(
    add: (meter: string, kilowattHours: number) => void,
    charged: number,
    shares: { solar: number; battery: number; grid: number },
  ): void {
    if (charged <= 0) return;
    const mode = this.pastMode ?? this.mode;
    add(this.meter(this.islanded ? 'CHARGE_DURING_OUTAGE' : meterOf(mode)), charged);
    add(this.meter('SOLAR'), charged * shares.solar);
    add(this.meter('BATTERY'), charged * shares.battery);
    add(this.meter('GRID'), charged * shares.grid);
  }
}

const usable = (watts: number) => (watts < TRICKLE ? 0 : watts);

const isInside = ({ fromHour, toHour }: ChargeSchedule, { hour }: Moment) =>
  fromHour <= toHour ? hour >= fromHour && hour < toHour : hour >= fromHour || hour < toHour;

/** The charge mode of a weekday in the past. It varies, so that the statistics have modes to compare. */
export function pastModeOn(weekday: number, { hasSolar }: { hasSolar: boolean }): ChargeMode {
  if (weekday >= 6 && hasSolar) return 'SOURCE_EXCESS_SOLAR';
  return weekday === 2 || weekday === 3 ? 'SCHEDULE_OFF_PEAK' : 'SPEED_NORMAL';
}

function meterOf(mode: ChargeMode): ChargerMeter {
  if (mode.startsWith('SPEED') || mode === 'DYNAMIC_CHARGING') return 'CHARGE_BY_SPEED';
  if (mode.startsWith('SCHEDULE')) return 'CHARGE_BY_SCHEDULE';
  return mode === 'OFF_GRID' ? 'CHARGE_DURING_OUTAGE' : 'CHARGE_BY_SOURCE';
}
