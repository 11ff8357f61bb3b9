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
  /** For solar and battery with a two-pole breaker in the first panel: the breaker's upper tab. */
  sourceTabs?: { solar?: number; battery?: number };
  /** For solar and battery in another maker's panel: whether it is above the first panel or on its lugs. */
  sourceGroup?: 'above' | 'below';
  /** Whether the solar inverter reports its state itself, and not through the home's site. */
  hasExternalInverter?: boolean;
  panels: PanelDefinition[];
  /** The panels' generation, 2 if absent. Only those of the third report the state of every breaker. */
  generation?: 3;
  rooms?: Record<string, string[]>;
  ratePlan?: 'time-of-use' | 'flat';
  /** E-mail addresses of the others who may use the home. */
  members?: string[];
  /** How many days of history the home begins with; if absent, all since New Year two years ago. */
  daysOnRecord?: number;
  /** Whether the homeowner can ask an assistant about the home. */
  hasAssistant?: boolean;
  /** Whether the service has no insights into the home's energy use. */
  withoutInsights?: boolean;
  islanded?: boolean;
  /** The panels have lost their Wi-Fi. */
  offline?: boolean;
  accepted?: boolean;
  /** Whether the panels still wait for the homeowner to set load management up. */
  loadManagementIsNew?: boolean;
  outstandingOnboarding?: string[];
}

export interface PanelDefinition {
  name: string;
  serialNumber: string;
  mainBreaker: number;
  /** How many poles the panel has room for; 32 if absent. */
  tabs?: number;
  /** The amps that load management keeps the panel below; four fifths of the main breaker if absent. */
  setPoint?: number;
  /** For a panel that a two-pole breaker of the first panel feeds: that breaker's upper tab. */
  feederTab?: number;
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
  /** The other circuits on the same breaker, which are switched and measured together with this one. */
  shared?: SharedBreaker;
  alwaysOn?: boolean;
  /** Whether the circuit draws more than the battery can deliver, so that it stays non-essential. */
  isNeverBackup?: boolean;
  /** On what share of all days the circuit is used, from 0 to 1; every day if absent. */
  dayShare?: number;
  appliances?: ApplianceDefinition[];
  charger?: boolean;
  /** Where a breaker outside the panel is. The panel measures its circuit, but can't switch it. */
  location?: 'UPSTREAM' | 'DOWNSTREAM';
  /** Whether the breaker is on the panel's bottom four tabs. These have no relay, so it can't be switched. */
  isOnBottomTabs?: boolean;
  /** The watts below which the circuit is reported as on standby. */
  standbyBelow?: number;
}

export type CircuitLabel = Pick<
  CircuitDefinition,
  'name' | 'amps' | 'category' | 'twoPole' | 'appliances'
>;

/** The other circuits of a shared breaker. The defining circuit is the top one, or a quad's outside one. */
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
  /** The appliance's state in the monitoring programme. If absent, it can't take part. */
  monitoring?: 'ELIGIBLE_NOT_STARTED';
}
