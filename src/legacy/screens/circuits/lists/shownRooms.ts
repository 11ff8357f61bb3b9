import { useState } from 'react';
import type { Room } from '@/store/building';
import { useAppSelector } from '@/store/hooks';
import { roomsSelector } from '@/store/selectors';

/** When Areas are added or removed, the others keep their places and the new ones go to the end. */
export function followRooms(shown: readonly Room[], stored: readonly Room[]): readonly Room[] {
  const kept = shown.flatMap(({ roomId }) => stored.find((room) => room.roomId === roomId) ?? []);
  const added = stored.filter((room) => !kept.includes(room));
  return added.length || kept.length < shown.length ? [...kept, ...added] : stored;
}

export function useShownRooms(): readonly Room[] {
  const stored = useAppSelector(roomsSelector);
  const [known, setKnown] = useState(stored);
  const [shown, setShown] = useState<readonly Room[]>(stored);
  if (known !== stored) {
    setKnown(stored);
    setShown(followRooms(shown, stored));
  }
  return shown;
}

/** The number for the next Area that is named "Area 1", "Area 2" and so on. */
export function nextRoomIndex(names: readonly string[]): number {
  const numbers = names
    .filter((name) => name.startsWith('Area'))
    .map((name) => Number.parseInt(name.split(' ')[1] ?? '', 10))
    .filter(Boolean);
  return numbers.length ? Math.max(...numbers) + 1 : 1;
}
