import type { Habit } from '../home/habits';
import type { BatteryModel, Priority } from '../home/model';
import type { Place } from '../home/sun';

/** What a sample home consists of. A file in this folder exports the accounts that live in it. */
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
  battery?: BatteryModel & { brand: string; model: string };
  panels: PanelDefinition[];
  /** Panels of the third generation tell of every breaker; those of the second, the default, do not. */
  generation?: 3;
  rooms?: Record<string, string[]>;
  ratePlan?: 'time-of-use' | 'flat';
  /** E-mail addresses of the others who may use the home. */
  members?: string[];
  islanded?: boolean;
  /** The panels have lost their Wi-Fi. */
  offline?: boolean;
  accepted?: boolean;
  outstandingOnboarding?: string[];
}

export interface PanelDefinition {
  name: string;
  serialNumber: string;
  mainBreaker: number;
  circuits: CircuitDefinition[];
}

export interface CircuitDefinition {
  name: string;
  habit: Habit;
  amps: number;
  category: Category;
  priority?: Priority;
  twoPole?: boolean;
  alwaysOn?: boolean;
  /** On what part of the days it runs at all. */
  dayShare?: number;
  appliances?: ApplianceDefinition[];
  charger?: boolean;
}

export type Category =
  'appliances' | 'heating_cooling' | 'leisure' | 'lighting_outlets' | 'car' | 'unknown';

export interface ApplianceDefinition {
  name: string;
  icon: string;
  type?: string;
  brand?: string;
}

export interface AccountDefinition {
  email: string;
  fullName: string;
  phoneNumber: string;
  homes: HomeDefinition[];
  /** Key of the authenticator app that sign-in asks for. */
  authenticatorKey?: string;
  /** Sign-in asks for a code that comes as a text message. */
  textMessageCodes?: boolean;
  /** Set for an invited member who has not signed in yet. */
  temporaryPassword?: string;
  /** The terms have changed since the user accepted them. */
  hasNewTerms?: boolean;
  flags?: Record<string, boolean>;
}
