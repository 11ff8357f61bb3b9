import type { Habit } from '../home/habits';
import type { BatteryModel, Priority } from '../home/model';
import type { Place } from '../home/sun';

/** What a sample home consists of. */
export interface HomeDefinition {
  name: string | null;
  street: string;
  city: string;
  state: string;
  zipcode: string;
  place: Place;
  timezone: string;
  /** Rated power of the solar panels in watts. */
  solar?: number;
  battery?: BatteryModel & {
    brand: string;
    model: string;
    /** Milliseconds that the panel takes to confirm a calibration. */
    calibrationTime?: number;
    /** What the installer scanned from the battery's gateway. */
    gateway?: { version: 'GATEWAY_1' | 'GATEWAY_2'; serialNumber: string; label: string };
  };
  /** The upper tab of each source that has a two-pole breaker in the first panel. */
  sourceTabs?: { solar?: number; battery?: number };
  /** Without such breakers, they share another maker's panel above the first one or on its lugs. */
  sourceGroup?: 'above' | 'below';
  /** The solar inverter is a device of its own, and not one that the site tells of. */
  hasExternalInverter?: boolean;
  panels: PanelDefinition[];
  /** Panels of the third generation tell of every breaker; those of the second, the default, do not. */
  generation?: 3;
  rooms?: Record<string, string[]>;
  ratePlan?: 'time-of-use' | 'flat';
  /** E-mail addresses of the others who may use the home. */
  members?: string[];
  /** How long its meters have counted when it is first visited, if not for over two years. */
  daysOnRecord?: number;
  /** The homeowner can ask an assistant about it. */
  hasAssistant?: boolean;
  /** The service has nothing to say about its energy use. */
  withoutInsights?: boolean;
  islanded?: boolean;
  /** The panels have lost their Wi-Fi. */
  offline?: boolean;
  accepted?: boolean;
  /** Its panels wait for the homeowner to set load management up. */
  loadManagementIsNew?: boolean;
  outstandingOnboarding?: string[];
}

export interface PanelDefinition {
  name: string;
  serialNumber: string;
  mainBreaker: number;
  /** For how many poles it has room: 32 without it. */
  tabs?: number;
  /** The amps that load management keeps it within: four fifths of the main breaker without it. */
  setPoint?: number;
  /** The upper tab of the two-pole breaker in the first panel that feeds it, if one does. */
  feederTab?: number;
  /** It manages no loads, though the home's other panels do. */
  withoutLoadManagement?: boolean;
  circuits: CircuitDefinition[];
}

export interface CircuitDefinition {
  name: string;
  habit: Habit;
  amps: number;
  category: Category;
  priority?: Priority;
  twoPole?: boolean;
  /** Its breaker feeds further circuits, which are switched and measured with it. */
  shared?: SharedBreaker;
  alwaysOn?: boolean;
  /** It draws more than the battery can give, and stays non-essential. */
  isNeverBackup?: boolean;
  /** On what part of the days it runs at all. */
  dayShare?: number;
  appliances?: ApplianceDefinition[];
  charger?: boolean;
  /** Its breaker is outside the panel, which measures it but can't switch it. */
  location?: 'UPSTREAM' | 'DOWNSTREAM';
  /** The panel's bottom four tabs have no relay. */
  isOnBottomTabs?: boolean;
  /** Under this many watts it counts as standing by. */
  standbyBelow?: number;
}

export type CircuitLabel = Pick<
  CircuitDefinition,
  'name' | 'amps' | 'category' | 'twoPole' | 'appliances'
>;

/** The circuit that names it is the top one, or in a quad the outside one. */
export type SharedBreaker =
  | { shape: 'tandem'; bottom: CircuitLabel }
  | { shape: 'tandemQuad'; inside: CircuitLabel; bottom: CircuitLabel }
  | { shape: 'quad'; inside: CircuitLabel };

export type Category =
  'appliances' | 'heating_cooling' | 'leisure' | 'lighting_outlets' | 'car' | 'unknown';

export interface ApplianceDefinition {
  name: string;
  icon: string;
  type?: string;
  brand?: string;
  /** Its state in the monitoring programme; without one it can't take part. */
  monitoring?: 'ELIGIBLE_NOT_STARTED';
}
