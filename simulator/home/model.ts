import { DateTime } from 'luxon';
import { type Charger, pastModeOn, type Sunshine } from './charger';
import type { Habit } from './habits';
import { Meters, TICK } from './meters';
import { chance, drift } from './noise';
import { type Place, solarOutput } from './sun';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const STEPS_A_DAY = 144;
/** Watts below which a flow counts as none. */
const IDLE = 5;

export type Priority = 'HIGH' | 'LOW' | 'NON_ESSENTIAL';

/** What the model needs to know of a circuit; the records that the services serve hold more. */
export interface Load {
  id: string;
  habit: Habit;
  /** On what share of all days the circuit is used, from 0 to 1; every day if absent. */
  dayShare?: number;
  /** Watts that a test has set. The circuit then draws exactly these, whatever its habit. */
  fixedPower?: number;
  on: boolean;
  /** Whether load management keeps the circuit off. */
  held?: boolean;
  priority: Priority;
  alwaysOn: boolean;
  charger?: Charger;
}

export interface BatteryModel {
  capacity: number;
  maxPower: number;
  reserve: number;
  mode: 'BACKUP' | 'SELF_CONSUMPTION' | 'TIME_OF_USE';
}

export interface EnergyDefinition {
  place: Place;
  timezone: string;
  /** Rated power of the solar panels in watts; absent if the home has none. */
  solar?: number;
  battery?: BatteryModel;
  /** How many days of history the model begins with; if absent, all since New Year two years ago. */
  daysOnRecord?: number;
}

/** The power from each source to each destination, in watts. Each flow has a meter of the same name. */
export interface Flows {
  solarToHome: number;
  solarToBattery: number;
  solarToGrid: number;
  gridToHome: number;
  gridToBattery: number;
  batteryToHome: number;
  batteryToGrid: number;
}

export const FLOWS = [
  'solarToHome',
  'solarToBattery',
  'solarToGrid',
  'gridToHome',
  'gridToBattery',
  'batteryToHome',
  'batteryToGrid',
] as const satisfies readonly (keyof Flows)[];

interface Day {
  start: number;
  end: number;
  number: number;
  profile: number;
  weekday: number;
  weekend: boolean;
}

/**
 * One home's energy. Loads follow their habits, the sun its course, and battery and grid make up
 * the difference, so that power always balances. Everything that is ever shown, live or past, is
 * read from here.
 */
export class HomeModel {
  islanded = false;
  private meters: Meters;
  private at: number;
  private stored: number;
  /** Changes of the battery's charge that no meter counted: `stateOfEnergy` needs them for the past. */
  private corrections: { at: number; kilowattHours: number }[] = [];
  private day: Day | undefined;
  /** When chargers change from `pastModeOn` to their own mode, early enough for a vehicle to fill up. */
  private ownModesSince = 0;
  private readonly profiles = new Map<string, Float32Array[]>();
  private readonly sunshine: Sunshine = {
    sun: (at) => this.sun(at),
    surplus: (at) => this.surplus(at),
  };

  constructor(
    readonly definition: EnergyDefinition,
    readonly loads: Load[],
    now: number,
  ) {
    this.stored = this.definition.battery?.reserve ?? 0;
    this.meters = this.newMeters(now);
    this.at = this.meters.start;
    this.advance(now);
  }

  /** Simulates everything up to `now`. If the clock was set back, it starts again from the beginning. */
  advance(now: number): void {
    if (now < this.at - 1000) this.restart(now);
    while (this.at < now) {
      const next = Math.min(this.meters.tickEnd(), now);
      this.live(this.at, next);
      this.meters.moveTo(next);
      this.at = next;
    }
  }

  /** Where power goes right now. */
  flows(): Flows {
    return this.dispatch(this.at, this.homePower());
  }

  homePower(): number {
    return this.loads.reduce((sum, load) => sum + this.power(load), 0);
  }

  /** What a circuit draws right now, in watts. */
  power(load: Load): number {
    const watts = this.draw(load, this.at);
    if (load.fixedPower !== undefined) return watts;
    return watts < 1 ? 0 : Math.round(watts * (1 + 0.03 * drift(this.at / 1000, seedOf(load.id))));
  }

  isPowered(load: Load): boolean {
    return load.on && !load.held && !this.isShed(load);
  }

  /** Whether an outage leaves the circuit without power: to spare the battery, or because there is none. */
  isShed(load: Load): boolean {
    if (!this.islanded) return false;
    const { battery } = this.definition;
    if (!battery) return true;
    if (load.alwaysOn) return false;
    if (load.priority === 'NON_ESSENTIAL') return true;
    return load.priority !== 'HIGH' && this.stored <= battery.capacity / 2;
  }

  /** The battery's charge in kilowatt-hours, now or at an earlier instant. */
  stateOfEnergy(at = this.at): number {
    if (at >= this.at) return this.stored;
    const since = (name: keyof Flows) => this.meters.between(name, at, this.at);
    const corrected = this.corrections
      .filter((correction) => correction.at > at)
      .reduce((sum, correction) => sum + correction.kilowattHours, 0);
    const charged = since('solarToBattery') + since('gridToBattery');
    const discharged = since('batteryToHome') + since('batteryToGrid');
    return Math.max(0, this.stored - charged + discharged - corrected);
  }

  /**
   * The battery's charge at a later instant, if the home uses what it used the day before. Chargers are
   * left out: when a vehicle will charge can't be foreseen.
   */
  expectedStateOfEnergy(until: number): number {
    const running = this.loads.filter((load) => !load.charger && this.isPowered(load));
    let stored = this.stored;
    for (let from = this.at; from < until; from += TICK) {
      const usual = running.reduce(
        (sum, { id }) => sum + this.energy(id, from - DAY, from + TICK - DAY),
        0,
      );
      const hours = TICK / HOUR;
      const flows = this.dispatch(from + TICK / 2, (usual / hours) * 1000, stored);
      stored += (intoBattery(flows) * hours) / 1000;
    }
    return stored;
  }

  correctStateOfEnergy(kilowattHours: number): void {
    this.corrections.push({ at: this.at, kilowattHours: kilowattHours - this.stored });
    this.stored = kilowattHours;
  }

  /** Kilowatt-hours that one meter counted in a window: a flow, a circuit, or a charger's share. */
  energy(meter: string, from: number, to: number): number {
    return this.meters.between(meter, from, Math.min(to, this.at));
  }

  hourAndWeekend(): [hour: number, weekend: boolean] {
    const { start, weekend } = this.today(this.at);
    return [(this.at - start) / HOUR, weekend];
  }

  get recordedSince(): number {
    return this.meters.start;
  }

  get now(): number {
    return this.at;
  }

  private newMeters(now: number): Meters {
    this.ownModesSince = now - 48 * HOUR;
    const { timezone, daysOnRecord } = this.definition;
    const today = DateTime.fromMillis(now, { zone: timezone });
    const start =
      daysOnRecord === undefined
        ? today.startOf('year').minus({ years: 2 })
        : today.minus({ days: daysOnRecord, minutes: today.minute % 10 }).startOf('minute');
    const names = [
      ...FLOWS,
      ...this.loads.map((load) => load.id),
      ...this.loads.flatMap((load) => load.charger?.meterNames ?? []),
    ];
    return new Meters(names, start.toMillis(), now + 30 * DAY);
  }

  private restart(now: number): void {
    this.meters = this.newMeters(now);
    this.at = this.meters.start;
    this.stored = this.definition.battery?.reserve ?? 0;
    this.corrections = [];
    for (const load of this.loads) load.charger?.restart();
    this.day = undefined;
  }

  private live(from: number, to: number): void {
    const hours = (to - from) / HOUR;
    const middle = (from + to) / 2;
    let home = 0;
    for (const load of this.loads) {
      if (load.charger) load.charger.pastMode = this.pastModeAt(middle);
      const watts = this.draw(load, middle);
      home += watts;
      if (watts > 0) this.meters.count(this.meters.row(load.id), (watts * hours) / 1000);
    }
    const flows = this.dispatch(middle, home);
    for (const flow of FLOWS) {
      if (flows[flow] > 0) this.meters.count(this.meters.row(flow), (flows[flow] * hours) / 1000);
    }
    this.stored += (intoBattery(flows) * hours) / 1000;
    for (const load of this.loads) {
      if (load.charger) this.charge(load, load.charger, from, to, flows, home);
    }
  }

  private pastModeAt(at: number) {
    if (at >= this.ownModesSince) return undefined;
    return pastModeOn(this.today(at).weekday, { hasSolar: !!this.definition.solar });
  }

  private charge(
    load: Load,
    charger: Charger,
    from: number,
    to: number,
    flows: Flows,
    home: number,
  ) {
    const middle = (from + to) / 2;
    const charged = (this.draw(load, middle) * (to - from)) / HOUR / 1000;
    charger.islanded = this.islanded;
    charger.drive(from, to, this.today(middle), charged);
    charger.count((meter, energy) => this.meters.count(this.meters.row(meter), energy), charged, {
      solar: flows.solarToHome / home,
      battery: flows.batteryToHome / home,
      grid: flows.gridToHome / home,
    });
  }

  load(id: string): Load {
    const load = this.loads.find((one) => one.id === id);
    if (!load) throw new Error(`No circuit ${id}`);
    return load;
  }

  private draw(load: Load, at: number): number {
    if (!this.isPowered(load)) return 0;
    if (load.fixedPower !== undefined) {
      return Math.min(load.fixedPower, load.charger?.limit ?? Infinity);
    }
    const day = this.today(at);
    const hour = (at - day.start) / HOUR;
    if (load.charger) {
      const { islanded, sunshine } = this;
      return load.charger.power({ at, hour, weekday: day.weekday, islanded, sunshine });
    }
    const seed = seedOf(load.id);
    const luck = chance(day.number * 7919 + seed);
    if (load.dayShare !== undefined && luck > load.dayShare) return 0;
    const profile = this.profilesOf(load)[day.profile] as Float32Array;
    const position = (hour / 24) * STEPS_A_DAY;
    const step = Math.min(STEPS_A_DAY - 1, Math.floor(position));
    const next = profile[(step + 1) % STEPS_A_DAY] as number;
    const watts =
      (profile[step] as number) + (next - (profile[step] as number)) * (position - step);
    return watts * (0.85 + 0.3 * luck);
  }

  /** The solar power that the other circuits leave over for a charger. */
  private surplus(at: number): number {
    const others = this.loads.reduce(
      (sum, load) => (load.charger ? sum : sum + this.draw(load, at)),
      0,
    );
    return this.sun(at) - others;
  }

  private sun(at: number): number {
    const watts = (this.definition.solar ?? 0) * solarOutput(at, this.definition.place);
    return watts < IDLE ? 0 : Math.round(watts);
  }

  private dispatch(at: number, home: number, stored = this.stored): Flows {
    const { battery } = this.definition;
    const sun = this.sun(at);
    // If the sun gives only a few watts too little, no tiny flow from the grid or battery makes up for them.
    const solarToHome = Math.abs(sun - home) < IDLE ? home : Math.min(sun, home);
    const surplus = Math.max(0, sun - solarToHome);
    const missing = home - solarToHome;

    const solarToBattery = battery
      ? Math.min(surplus, battery.maxPower, withinTick(battery.capacity - stored))
      : 0;
    const batteryToHome =
      battery && (this.islanded || this.discharges(at))
        ? Math.min(
            missing,
            battery.maxPower,
            withinTick(stored - (this.islanded ? 0 : battery.reserve)),
          )
        : 0;

    return {
      solarToHome,
      solarToBattery,
      solarToGrid: this.islanded ? 0 : surplus - solarToBattery,
      gridToHome: this.islanded ? 0 : missing - batteryToHome,
      gridToBattery: 0,
      batteryToHome,
      batteryToGrid: 0,
    };
  }

  private discharges(at: number): boolean {
    const { battery } = this.definition;
    if (battery?.mode === 'BACKUP') return false;
    if (battery?.mode === 'SELF_CONSUMPTION') return true;
    const hour = (at - this.today(at).start) / HOUR;
    return hour >= 16 && hour < 21;
  }

  private today(at: number): Day {
    if (this.day && at >= this.day.start && at < this.day.end) return this.day;
    const start = DateTime.fromMillis(at, { zone: this.definition.timezone }).startOf('day');
    const weekend = start.weekday >= 6;
    this.day = {
      start: start.toMillis(),
      end: start.plus({ days: 1 }).toMillis(),
      number: Math.round(start.toMillis() / DAY),
      profile: (start.month - 1) * 2 + (weekend ? 1 : 0),
      weekday: start.weekday,
      weekend,
    };
    return this.day;
  }

  /** A circuit's power over the day for the working days and weekends of each month, computed once. */
  private profilesOf(load: Load): Float32Array[] {
    const known = this.profiles.get(load.id);
    if (known) return known;
    const profiles = Array.from({ length: 24 }, (_, profile) => {
      const month = Math.floor(profile / 2);
      return Float32Array.from({ length: STEPS_A_DAY }, (_, step) => {
        const hour = (step / STEPS_A_DAY) * 24;
        return load.habit({
          hour,
          month,
          weekend: profile % 2 === 1,
          temperature: temperature(month, hour),
        });
      });
    });
    this.profiles.set(load.id, profiles);
    return profiles;
  }
}

const intoBattery = (flows: Flows): number =>
  flows.solarToBattery + flows.gridToBattery - flows.batteryToHome - flows.batteryToGrid;

/** The power that moves this much energy in one tick. As a limit, it stops the battery at full and empty. */
function withinTick(kilowattHours: number): number {
  const watts = Math.floor((kilowattHours * 1000 * HOUR) / TICK);
  return watts < 100 ? 0 : watts;
}

function temperature(month: number, hour: number): number {
  const mean = 16 - 9 * Math.cos((month / 12) * 2 * Math.PI);
  return mean - 6 * Math.cos(((hour - 3.5) / 24) * 2 * Math.PI);
}

const seeds = new Map<string, number>();

function seedOf(id: string): number {
  let seed = seeds.get(id);
  if (seed === undefined) {
    seed = [...id].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 100_003, 7);
    seeds.set(id, seed);
  }
  return seed;
}
