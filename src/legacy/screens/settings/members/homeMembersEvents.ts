import { EventEmitter } from 'eventemitter3';

export const HomeMemberEvents = { UPDATE: 'UPDATE' } as const;

/** Makes the list of members load again. */
export const HomeMembersEmitter = new EventEmitter<keyof typeof HomeMemberEvents>();
