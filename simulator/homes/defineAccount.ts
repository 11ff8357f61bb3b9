import type { Home } from './build';
import type { HomeDefinition } from './define';

/** Every sample account signs in with this. */
export const PASSWORD = 'Simulated-Home-1';

export const person = { fullName: 'Alex Rivera', phoneNumber: '+14155550132' };

/** Any file in this folder may export a list of these as `accounts`. */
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
  flags?: Flags;
  /** Gives each of its homes, once it is built, the state that no definition has words for. */
  prepare?: (home: Home) => void;
}

export type Flags = Record<string, boolean | string>;
