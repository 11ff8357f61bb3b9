import type { Simulator } from '../simulator/remoteControl';
import type { Account } from '../simulator/world';

/** A whole text, a test id, a label or a role, or a pattern for one. */
export type Name = string | RegExp;

/** What a homeowner does with the app, on a phone as in a browser. Every step waits until it can be taken. */
export interface Hand {
  press: (...names: Name[]) => Promise<void>;
  /** Replaces what the field holds. */
  fill: (field: Name, text: string) => Promise<void>;
  /** The key that ends the entry in a field. */
  enter: (field: Name) => Promise<void>;
  see: (name: Name) => Promise<void>;
  /** Another value or place, by the action that a screen reader has for it. */
  step: (name: Name, action: 'increment' | 'decrement' | 'moveUp' | 'moveDown') => Promise<void>;
  /** Moves a row of pages so far to the left. */
  swipe: (pages: Name, x: number) => Promise<void>;
  /** Allows what an outside page in the app asks for. */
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
  /** What is different from the account's usual homes. */
  prepare?: (account: Account) => void;
  /** It begins at the sign-in, and not on the home screen. */
  isAtTheDoor?: boolean;
  /** The way there from the home screen. */
  open: Step;
  /** The press that sends it. A screen that is only read has none. */
  send?: Step;
  /** What is then different in the home, by the end of its place in the simulator's picture. */
  makes: Record<string, string | RegExp>;
  /** The word that it was done, which reaches the user wherever they have gone meanwhile. */
  tells?: RegExp;
  /** Which of the user's homes it is made in, counted from 0. */
  home?: 0 | 1;
  /** What else belongs to it: a pattern for the places. */
  touches?: string;
  /** Nobody can leave it half done, and it leads to its home by itself. */
  isBinding?: boolean;
  /** The app refuses it during an outage. */
  needsGrid?: boolean;
  /** Made once more, it is undone. */
  isExchange?: boolean;
  /** It is done only once this phone has the answer. */
  needsAnswer?: boolean;
  /** Its screen closes however it ends. */
  closes?: boolean;
  /** What another phone may change beside it, and has to stay. */
  beside?: (account: Account) => void;
  /** The app asks for it again another time, and needn't say that it failed. */
  isAskedAgain?: boolean;
  /** It holds a mishap of its own, and meets no other. */
  isMishap?: boolean;
}
