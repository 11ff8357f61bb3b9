import type { Simulator } from '../simulator/remoteControl';
import type { Account } from '../simulator/world';

/** A view's whole text, test id, label, placeholder or role, or a pattern for one of them. */
export type Name = string | RegExp;

/** What a homeowner does with the app. Every step waits until it can be taken. */
export interface Hand {
  press: (...names: Name[]) => Promise<void>;
  /** Replaces what the field holds. */
  fill: (field: Name, text: string) => Promise<void>;
  /** Presses the key that submits the entry in a field. */
  enter: (field: Name) => Promise<void>;
  see: (name: Name) => Promise<void>;
  /** Changes a value, or moves a row, with the action that a screen reader offers for it. */
  step: (name: Name, action: 'increment' | 'decrement' | 'moveUp' | 'moveDown') => Promise<void>;
  /** Scrolls a row of pages to this distance from its left end. */
  swipe: (pages: Name, x: number) => Promise<void>;
  /** Presses "Allow" on the outside page that the app shows. Its address has to contain `path`. */
  allow: (browser: string, path?: string) => Promise<void>;
  /** Opens a link of the app, such as one from an e-mail. */
  follow: (link: string) => Promise<void>;
  /** What was copied last. */
  copied: () => string;
  /** Chooses an entry of the developer menu. */
  visit: (title: string) => Promise<void>;
  simulator: Simulator;
}

type Step = (hand: Hand) => Promise<unknown>;

/** Something that a homeowner can change. */
export interface Change {
  name: string;
  account: string;
  flags?: Record<string, boolean>;
  /** Changes the account or its homes before the user signs in. */
  prepare?: (account: Account) => void;
  /** The change begins at the sign-in, and not on the home screen. */
  isAtTheDoor?: boolean;
  /** The steps from the home screen, or from the sign-in, up to `send`. */
  open: Step;
  /** The press that sends the change. A screen that is only read has none. */
  send?: Step;
  /** The values that the change leaves, by the end of their places in the simulator's `Picture`. */
  makes: Record<string, string | RegExp>;
  /** The text that confirms the change, wherever the user has gone meanwhile. */
  tells?: RegExp;
  /** In which of the user's homes the change is made, counted from 0. */
  home?: 0 | 1;
  /** What else the change may alter: a pattern for places in the `Picture`. */
  touches?: string;
  /** The user can't leave until the app opens the home, so no mishap leads this user elsewhere. */
  isBinding?: boolean;
  /** The app refuses it during an outage. */
  needsGrid?: boolean;
  /** Making the change twice undoes it, so no other phone makes it as well. */
  isExchange?: boolean;
  /** Done only once this phone has the answer, so the app may report a lost answer as a failure. */
  needsAnswer?: boolean;
  /** The screen closes even if the change fails. */
  closes?: boolean;
  /** Changes something else, as another phone might. This change has to leave it as it is. */
  beside?: (account: Account) => void;
  /** The app asks the user for the change again another time, so it needn't report a failure. */
  isAskedAgain?: boolean;
  /** The steps contain a mishap of their own, so the change isn't tried in any other. */
  isMishap?: boolean;
}
