import { isPlainObject } from '@reduxjs/toolkit';
import { copyWithStructuralSharing } from '@reduxjs/toolkit/query';

/*
 * An answer mostly repeats what is stored. These merges hand back the stored record or list itself
 * wherever nothing in it has changed, so that a new reading redraws only what shows it.
 */

type Fields = Record<string, unknown>;

/** Rules by field name, at any depth, for the fields that merge in their own way. */
// biome-ignore lint/suspicious/noExplicitAny: a rule knows the type of its own field.
type FieldRules = Readonly<Record<string, (stored: any, incoming: any) => unknown>>;

const isRecord = (value: unknown): value is Fields => isPlainObject(value);

/** The value at a field name or at a dotted path. */
export const valueAt = (record: object, key: string): unknown =>
  key.split('.').reduce<unknown>((value, field) => (value as Fields | undefined)?.[field], record);

/** `next`, with the stored objects in place of all parts that haven't changed. */
export const keepUnchanged = <T>(stored: unknown, next: T): T =>
  copyWithStructuralSharing(stored, next);

/** Incoming fields replace stored ones whole, even where the incoming value is undefined. */
export const mergeShallow = <T extends object>(
  stored: T | null | undefined,
  incoming: Partial<T>,
): T => keepUnchanged(stored, { ...stored, ...incoming } as T);

/** Records merge field by field, lists are replaced whole, an undefined field changes nothing. */
export function mergeAvoidingArrayFields<Stored extends object, Incoming extends object = object>(
  stored: Stored | null | undefined,
  incoming: Incoming,
  rules: FieldRules = {},
): Stored & Incoming {
  const before: Fields = isRecord(stored) ? stored : {};
  const mergeField = (known: unknown, value: unknown) =>
    isRecord(value)
      ? mergeAvoidingArrayFields(known as Fields, value, rules)
      : keepUnchanged(known, value);

  let merged = before;
  for (const [field, value] of Object.entries(incoming)) {
    if (value === undefined) continue;
    const next = (rules[field] ?? mergeField)(before[field], value);
    if (next === before[field]) continue;
    if (merged === before) merged = { ...before };
    merged[field] = next;
  }
  return merged as Stored & Incoming;
}

/**
 * The incoming list in its own order, each element merged over its stored twin, or over an empty
 * record. Stored elements that the incoming list lacks are gone.
 */
export function mergeArrayByKey<T extends object>(
  stored: readonly T[] | null | undefined,
  incoming: readonly T[],
  key: (keyof T & string) | `${keyof T & string}.${string}`,
  merge: (stored: Partial<T>, incoming: T) => T = mergeAvoidingArrayFields,
): T[] {
  const twinOf = (element: T) =>
    stored?.find((candidate) => valueAt(candidate, key) === valueAt(element, key));
  return keepList(
    stored,
    incoming.map((element) => merge(twinOf(element) ?? {}, element)),
  );
}

/** The stored list itself when `next` holds the very same elements. */
export const keepList = <T>(stored: readonly T[] | null | undefined, next: T[]): T[] =>
  stored?.length === next.length && next.every((element, index) => element === stored[index])
    ? (stored as T[])
    : next;
