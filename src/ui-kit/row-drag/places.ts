/** A row's key, and its height with the gap below it. */
export type Slot = { key: string; span: number };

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
