/*
 * Turns a HomeDefinition into the mutable Home that the services work on. buildHome starts with a
 * record whose lists are empty, then adds panels with their circuits, then chargers and rooms,
 * which are looked up among those circuits, and finally the model, which takes their loads.
 * Circuits point back to their panel and panels to their home, so the result is cyclic and
 * JSON.stringify would throw on it. Ids are hashed from the parent's id and a name, down from the
 * owner and street.
 */
import { createHash } from 'node:crypto';
import { Charger } from '../home/charger';
import { HomeModel, type Load } from '../home/model';
import type { CircuitDefinition, HomeDefinition, PanelDefinition } from './define';

export interface Appliance {
  applianceId: string;
  name: string | null;
  icon: string | null;
  programEnrollmentData: Record<string, unknown> | null;
}

export interface Circuit {
  id: string;
  name: string;
  definition: CircuitDefinition;
  /**
   * This very object is also in the list given to HomeModel. Change its fields rather than
   * assigning a new load, which that list wouldn't contain.
   */
  load: Load;
  panel: Panel;
  /**
   * The upper tab of the breaker. A two-pole breaker also takes tabNumber + 2, the next one down
   * on the same side.
   */
  tabNumber: number;
  appliances: Appliance[];
  /**
   * Set for two-pole circuits only, as the place among all circuits of the panel, so the numbers
   * have gaps: Cedar Lane's two get 2 and 5.
   */
  plmPriority: number | null;
}

export interface WifiNetwork {
  networkName: string;
  secured: boolean;
  signalStrength: 'STRONG' | 'MODERATE' | 'WEAK';
  password?: string;
}

export interface Panel {
  id: string;
  name: string;
  serialNumber: string;
  firmwareVersion: string;
  mainBreaker: number;
  definition: PanelDefinition;
  home: Home;
  circuits: Circuit[];
  networks: WifiNetwork[];
  network: string | null;
  /** Whether a cable connects the panel to the router, so that it is online without Wi-Fi. */
  hasEthernet?: boolean;
  outstandingOnboarding: string[];
  faults: PanelFault[];
}

export interface Room {
  id: string;
  name: string;
  circuits: string[];
}

/**
 * Days run from 1 for Monday to 7, hours from 0 to 23, and both ends are included. rateAt lets a
 * range wrap round when its start is above its end: hours 21 to 6 would cover the night.
 */
export interface RatePeriod {
  fromDay: number;
  toDay: number;
  fromHour: number;
  toHour: number;
  rate: number;
}

export type RatePlan =
  { kind: 'FLAT_RATE'; rate: number } | { kind: 'TIME_OF_USE'; periods: RatePeriod[] };

export interface ChargerRecord {
  charger: Charger;
  circuit: Circuit;
  serialNumber: string;
  personalization: {
    drivePersonalizationId: string;
    make: string;
    model: string;
    year: number | null;
    version: string | null;
  } | null;
  smartcarId: string | null;
}

export interface FeedEntry {
  id: string;
  at: number;
  type: string;
  text: string;
  parameters: Record<string, string>;
  linkPath?: string;
}

export interface PanelFault {
  /** A message code of the GraphQL API, or the kind of a trait's fault. */
  code: string;
  since: number;
  title: string;
  content: string;
  severity: 'ERROR' | 'INFO' | 'WARNING' | null;
  key: string | null;
  messageCode: string;
  linkPath: string | null;
}

/** A home with everything that the services read and change. */
export interface Home {
  id: string;
  /** E-mail address of the account that the home belongs to. */
  owner: string;
  definition: HomeDefinition;
  name: string | null;
  street: string;
  city: string;
  state: string;
  zipcode: string;
  accepted: boolean;
  model: HomeModel;
  panels: Panel[];
  rooms: Room[];
  chargers: ChargerRecord[];
  /**
   * Assign a new plan instead of editing this one. pricedHours compares the object by identity, so
   * an edit in place would leave the hours it has cached at the old rates.
   */
  ratePlan: RatePlan | null;
  tariffId: string | null;
  members: string[];
  feed: FeedEntry[];
  /** The panel is still finding out how full the battery is. */
  isBatteryCalibrating: boolean;
  batteryPassword: string | null;
}

/** An id that stays the same at every start, so that what the app has saved still fits. */
export function idOf(...names: string[]): string {
  const hex = createHash('sha256').update(names.join('/')).digest('hex');
  // Keeps 32 of the 64 hex digits, grouped 8-4-4-4-12 in the shape of a UUID.
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*$/, '$1-$2-$3-$4-$5');
}

/**
 * The end hours are included, so the periods meet without a gap: 15:59 costs 0.31, 16:00 costs
 * 0.52 and 21:00 costs 0.36. An hour outside all periods would cost nothing, as rateAt falls back
 * to 0.
 */
const PEAK_PLAN: RatePeriod[] = [
  { fromDay: 1, toDay: 7, fromHour: 0, toHour: 15, rate: 0.31 },
  { fromDay: 1, toDay: 7, fromHour: 16, toHour: 20, rate: 0.52 },
  { fromDay: 1, toDay: 7, fromHour: 21, toHour: 23, rate: 0.36 },
];

export function buildHome(owner: string, sample: HomeDefinition, now: number): Home {
  // A copy of the battery, because the user changes its settings and other homes share the sample.
  const definition = { ...sample, battery: sample.battery && { ...sample.battery } };
  // The owner keeps accounts with the same sample apart. Two homes of one owner need different
  // streets, or they would share an id.
  const id = idOf(owner, definition.street);
  // The cast hides that the model is still absent. Nothing may read home.model until it is
  // assigned near the end.
  const home = {
    id,
    owner,
    definition,
    name: definition.name,
    street: definition.street,
    city: definition.city,
    state: definition.state,
    zipcode: definition.zipcode,
    accepted: definition.accepted ?? true,
    rooms: [],
    chargers: [],
    panels: [],
    ratePlan: ratePlanOf(definition),
    tariffId: definition.ratePlan === 'time-of-use' ? '3154981' : null,
    members: [...(definition.members ?? [])],
    feed: [],
    isBatteryCalibrating: false,
    batteryPassword: null,
  } as unknown as Home;

  home.panels = definition.panels.map((panel) => {
    const record: Panel = {
      id: idOf(id, panel.serialNumber),
      name: panel.name,
      serialNumber: panel.serialNumber,
      firmwareVersion: '1.6.4',
      mainBreaker: panel.mainBreaker,
      definition: panel,
      home,
      circuits: [],
      networks: [
        { networkName: 'Maple-5G', secured: true, signalStrength: 'STRONG' },
        { networkName: 'Guest', secured: false, signalStrength: 'MODERATE' },
        { networkName: 'Neighbours', secured: true, signalStrength: 'WEAK' },
      ],
      network: definition.offline ? null : 'Maple-5G',
      outstandingOnboarding: [...(definition.outstandingOnboarding ?? [])],
      faults: [],
    };
    // The record has to exist first, because each circuit keeps a reference to it and hashes its
    // id.
    record.circuits = buildCircuits(record, panel.circuits, tabsOf(record));
    return record;
  });
  const circuits = home.panels.flatMap((panel) => panel.circuits);
  // The index counts all circuits of the home, not just those with a charger: one on the sixth
  // circuit gets a serial number ending in k5, and moving the circuit changes it.
  home.chargers = circuits.flatMap((circuit, index) =>
    circuit.load.charger
      ? [
          {
            charger: circuit.load.charger,
            circuit,
            serialNumber: `dr-2231-c04k${index}`,
            personalization: null,
            smartcarId: null,
          },
        ]
      : [],
  );
  // Circuits are matched by exact name over all panels, and the first match wins. A name that
  // isn't found is dropped without an error.
  home.rooms = Object.entries(definition.rooms ?? {}).map(([name, names]) => ({
    id: idOf(id, name),
    name,
    circuits: names.flatMap((one) => circuits.find((circuit) => circuit.name === one)?.id ?? []),
  }));
  // The model gets the definition with the copied battery, the same object as home.definition, and
  // not the shared sample.
  home.model = new HomeModel(
    definition,
    circuits.map((circuit) => circuit.load),
    now,
  );
  home.model.islanded = definition.islanded ?? false;
  return home;
}

export const tabsOf = ({ definition }: Panel): number => definition.tabs ?? 32;

/** Puts the breakers into the panel from the top, odd tabs on the left and even ones on the right. */
function buildCircuits(panel: Panel, definitions: CircuitDefinition[], tabs: number): Circuit[] {
  const taken = new Set<number>();
  return definitions.map((definition, index) => {
    // Tabs depend on the order of the definitions. For a single, a two-pole and another single
    // breaker the result is 1, then 2 with 4, then 3: the later one fills the gap.
    const tabNumber = firstFreeTab(taken, definition.twoPole ?? false, tabs);
    taken.add(tabNumber);
    if (definition.twoPole) taken.add(tabNumber + 2);
    // Circuit names must be unique within a panel, as the id has nothing else to tell them apart.
    const id = idOf(panel.id, definition.name);
    return {
      id,
      name: definition.name,
      definition,
      panel,
      tabNumber,
      plmPriority: definition.twoPole ? index + 1 : null,
      appliances: (definition.appliances ?? []).map((appliance) => ({
        applianceId: idOf(id, appliance.name),
        name: appliance.name,
        icon: appliance.icon,
        programEnrollmentData: appliance.type
          ? {
              type: appliance.type,
              brand: appliance.brand ?? null,
              model: null,
              year: null,
              applianceMonitoringState: appliance.monitoring ?? 'INELIGIBLE',
              additionalInfo: null,
            }
          : null,
      })),
      load: {
        id,
        habit: definition.habit,
        dayShare: definition.dayShare,
        on: true,
        priority: definition.priority ?? 'HIGH',
        alwaysOn: definition.alwaysOn ?? false,
        charger: definition.charger
          ? new Charger(idOf(id, 'charger'), definition.amps * 192)
          : undefined,
      },
    };
  });
}

function firstFreeTab(taken: Set<number>, twoPole: boolean, tabs: number): number {
  for (let tab = 1; tab <= tabs; tab += 1) {
    if (taken.has(tab)) continue;
    // A two-pole breaker needs the tab two further on as well, so with 32 tabs it can start at 30
    // at the latest.
    if (!twoPole || (tab + 2 <= tabs && !taken.has(tab + 2))) return tab;
  }
  // Also reached when single tabs are left but no two of them lie on the same side, one below the
  // other.
  throw new Error(`The panel has room for ${tabs} poles`);
}

/**
 * Without a plan the result is null, for which costOf returns an empty list. Time-of-use homes all
 * share the one PEAK_PLAN array.
 */
function ratePlanOf({ ratePlan }: HomeDefinition): RatePlan | null {
  if (ratePlan === 'flat') return { kind: 'FLAT_RATE', rate: 0.19 };
  return ratePlan ? { kind: 'TIME_OF_USE', periods: PEAK_PLAN } : null;
}
