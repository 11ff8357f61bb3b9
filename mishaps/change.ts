import type { Simulator } from '../simulator/remoteControl';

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
  /** The way there from the home screen. */
  open: Step;
  /** The press that sends it. A screen that is only read has none. */
  send?: Step;
  /** What is then different in the home, by the end of its place in the simulator's picture. */
  makes: Record<string, string | RegExp>;
  /** What else belongs to it: a pattern for the places. */
  touches?: string;
}
