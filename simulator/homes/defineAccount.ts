import type { Home } from './build';
import type { HomeDefinition } from './define';

/** The password of every sample account that has no temporary one. */
export const PASSWORD = 'Simulated-Home-1';

export const person = { fullName: 'Alex Rivera', phoneNumber: '+14155550132' };

/** A sample account. The simulator finds the `accounts` that any file of this folder exports. */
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
  /** Called for each home once it is built, to give it state that a `HomeDefinition` can't describe. */
  prepare?: (home: Home) => void;
}

export type Flags = Record<string, boolean | string>;
