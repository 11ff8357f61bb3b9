/*
 * Joins, pads, sorts and filters plain lists and records without changing its arguments. Tables of
 * constants are consulted by own keys or by values, so inherited names don't count. Joining groups
 * both lists by a key, possibly a dotted path, and leaves the field-by-field work to the merge
 * helper.
 */
import { mergeAvoidingArrayFields, valueAt } from './merge';

/**
 * Keys become text, so 3 and '3' meet. With duplicates in one list the last item stands, and items
 * without the key share the entry 'undefined'.
 */
const groupByKey = <Item extends object>(list: readonly Item[], key: string) =>
  Object.fromEntries(list.map((item) => [String(valueAt(item, key)), item]));

/** The records of both lists, those with the same key merged into one. */
export function agregateArraysByKey<First extends object, Second extends object>(
  first: readonly First[],
  second: readonly Second[],
  key: string,
): (Partial<First> & Partial<Second>)[] {
  const firstByKey = groupByKey(first, key);
  const secondByKey = groupByKey(second, key);
  const keys = new Set([...Object.keys(firstByKey), ...Object.keys(secondByKey)]);
  return [...keys].map((value) =>
    mergeAvoidingArrayFields<Partial<First>, Partial<Second>>(
      firstByKey[value] ?? {},
      secondByKey[value] ?? {},
    ),
  );
}

/**
 * A list that is long enough comes back itself, not a copy. Every added place holds the same
 * `filler`, so an object there is shared.
 */
export const extendArray = <Item>(list: Item[], length: number, filler: Item): Item[] =>
  list.length >= length ? list : [...list, ...new Array<Item>(length - list.length).fill(filler)];

export function sortObjectValuesByItsTimestampKeys<Value extends object>(
  record: Readonly<Record<string, Value>> | undefined,
  withTimestamp: true,
): (Value & { timestamp: string })[];
export function sortObjectValuesByItsTimestampKeys<Value>(
  record?: Readonly<Record<string, Value>>,
  withTimestamp?: false,
): Value[];
export function sortObjectValuesByItsTimestampKeys(
  record: Readonly<Record<string, object>> = {},
  withTimestamp = false,
): object[] {
  // Without the timestamp the stored values themselves are returned; with it, copies whose own
  // `timestamp` field, if any, is overwritten by the key.
  return Object.entries(record)
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([timestamp, value]) => (withTimestamp ? { ...value, timestamp } : value));
}

/** The keys that the table knows. */
export const filterKeysNotIncludedOnEnum = <Table extends object>(
  keys: readonly string[],
  table: Table,
) => keys.filter((key): key is Extract<keyof Table, string> => Object.hasOwn(table, key));

export const filterObjectKeysByEnum = <Fields extends object>(
  record: Fields,
  table: object,
): Partial<Fields> =>
  Object.fromEntries(
    Object.entries(record).filter(([name]) => Object.hasOwn(table, name)),
  ) as Partial<Fields>;

/** The value, if the table has it. */
export const validateEnumValue = <Value>(
  table: Readonly<Record<string, Value>>,
  value: unknown,
): Value | undefined => Object.values(table).find((known) => known === value);

export const isNotEmpty = <Value>(value: Value): value is NonNullable<Value> =>
  value !== null && value !== undefined;

type Named = { name?: string | null };

/** Compares by character codes: items without a name come first, upper case before lower case. */
export function sortAlphabetically(a: Named, b: Named): number {
  const [first, second] = [a.name ?? '', b.name ?? ''];
  // Gives -1, 0 or 1: for 'B' and 'a' it is 0 - 1 = -1, so 'B' goes first.
  return Number(first > second) - Number(first < second);
}
