import type { World } from '../world';
import type { Home } from './build';

const sent = new WeakMap<Home, string[]>();

/** The addresses that invitations went to, oldest first. */
export const invitationsOf = (home: Home): string[] => sent.get(home) ?? [];

/** True for the home's original members with an account. Invitations sent later are never accepted. */
export const hasAccepted = ({ owner, definition }: Home, email: string, world: World): boolean =>
  [owner, ...(definition.members ?? [])].includes(email) && world.find(email) !== undefined;

/** Somebody who hasn't answered can be invited again. */
export function invite(home: Home, email: string): void {
  sent.set(home, [...invitationsOf(home), email]);
  if (!home.members.includes(email)) home.members.push(email);
}
