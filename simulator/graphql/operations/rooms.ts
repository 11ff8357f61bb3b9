/*
 * Creates, changes and removes the rooms of a home. A room holds the ids of its circuits, not the
 * circuits, so removing one leaves them untouched.
 */
import { randomUUID } from 'node:crypto';
import { type Context, findHome, type OfHome, own } from '../context';
import { roomOf } from '../graph';

export const operations = {
  createRoom(args: OfHome & { name: string; spaceIds?: string[] }, context: Context) {
    const home = findHome(context, args.buildingId);
    const id = randomUUID();
    home.rooms.push({ id, name: args.name, circuits: args.spaceIds ?? [] });
    return roomOf(home, id);
  },

  updateRoom(
    args: OfHome & { roomId: string; name?: string; spaceIds?: string[] },
    context: Context,
  ) {
    const home = findHome(context, args.buildingId);
    const room = own(
      home.rooms.find(({ id }) => id === args.roomId),
      'Room',
    );
    room.name = args.name ?? room.name;
    // A list sent replaces the old one: an empty list clears the room, an absent one keeps it.
    room.circuits = args.spaceIds ?? room.circuits;
    return roomOf(home, room.id);
  },

  removeRoom({ buildingId, roomId }: OfHome & { roomId: string }, context: Context) {
    const home = findHome(context, buildingId);
    // An unknown id removes nothing and still answers true.
    home.rooms = home.rooms.filter(({ id }) => id !== roomId);
    return true;
  },
};
