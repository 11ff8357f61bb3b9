export type Slot = {
  key: string;
  /** The row's height with the gap below it. */
  span: number;
  /** A fixed row stays where it is, and no other row can pass it. */
  isFixed?: boolean;
};

export function topOf(slots: readonly Slot[], key: string): number {
  'worklet';
  let top = 0;
  for (const slot of slots) {
    if (slot.key === key) break;
    top += slot.span;
  }
  return top;
}

export function moveTo<Row>(rows: readonly Row[], from: number, to: number): Row[] {
  'worklet';
  const others = rows.filter((_row, place) => place !== from);
  return [...others.slice(0, to), ...rows.slice(from, from + 1), ...others.slice(to)];
}

export function placeOf(slots: readonly Slot[], key: string): number {
  'worklet';
  return slots.findIndex((slot) => slot.key === key);
}

/** The heights between which a row can be moved: fixed rows above and below it are the limits. */
export function reachOf(slots: readonly Slot[], key: string): { top: number; bottom: number } {
  'worklet';
  let top = 0;
  let bottom = 0;
  let isPassed = false;
  for (const slot of slots) {
    if (slot.isFixed && isPassed) break;
    bottom += slot.span;
    if (slot.isFixed) top = bottom;
    if (slot.key === key) isPassed = true;
  }
  return { top, bottom };
}

/** The place nearest to a row that is held with its upper edge at this height. */
export function placeAt(slots: readonly Slot[], key: string, top: number): number {
  'worklet';
  let place = 0;
  let passed = 0;
  for (const slot of slots) {
    if (slot.key === key) continue;
    if (top < passed + slot.span / 2) break;
    passed += slot.span;
    place += 1;
  }
  return place;
}
