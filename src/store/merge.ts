import { copyWithStructuralSharing } from '@reduxjs/toolkit/query';

/*
 * An answer mostly repeats what is stored. These merges hand back the stored record or list itself
 * wherever nothing in it has changed, so that a new reading redraws only what shows it.
 */

type Fields = Record<string, unknown>;

/** How to merge the fields of a name, at any depth, where they differ from the rest. */
// biome-ignore lint/suspicious/noExplicitAny: a rule knows the type of its own field.
type FieldRules = Readonly<Record<string, (stored: any, incoming: any) => unknown>>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** `next`, in which every part that equals the stored one is the stored one. */
export const keepUnchanged = <T>(stored: unknown, next: T): T =>
  copyWithStructuralSharing(stored, next);

/** Incoming fields replace stored ones whole; one without a value clears the stored one. */
export const mergeShallow = <T extends object>(
  stored: T | null | undefined,
  incoming: Partial<T>,
): T => keepUnchanged(stored, { ...stored, ...incoming } as T);

/** Records merge field by field, lists are replaced whole, a field without a value changes nothing. */
export function mergeDeep<T>(
  stored: T | null | undefined,
  incoming: unknown,
  rules: FieldRules = {},
): T {
  if (!isRecord(incoming)) return keepUnchanged(stored, incoming) as T;
  const before: Fields = isRecord(stored) ? stored : {};
  let merged = before;
  for (const [field, value] of Object.entries(incoming)) {
    if (value === undefined) continue;
    const rule = rules[field];
    const next = rule ? rule(before[field], value) : mergeDeep(before[field], value, rules);
    if (next === before[field]) continue;
    if (merged === before) merged = { ...before };
    merged[field] = next;
  }
  return merged as T;
}

/**
 * The incoming list in its own order, each element merged over its stored twin. Stored elements that
 * the incoming list lacks are gone.
 */
export function mergeByKey<T extends object>(
  stored: readonly T[] | null | undefined,
  incoming: readonly T[],
  key: keyof T,
  merge: (stored: T | undefined, incoming: T) => T = mergeDeep,
): T[] {
  const twinOf = (element: T) => stored?.find((candidate) => candidate[key] === element[key]);
  return keepList(
    stored,
    incoming.map((element) => merge(twinOf(element), element)),
  );
}

/** The stored list itself when `next` holds the very same elements. */
export const keepList = <T>(stored: readonly T[] | null | undefined, next: T[]): T[] =>
  stored?.length === next.length && next.every((element, index) => element === stored[index])
    ? (stored as T[])
    : next;
