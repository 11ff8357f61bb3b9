/*
 * Checks the deep merge, the shallow merge and the list merge by key. Besides the values, the
 * cases fix identity: unchanged parts must come back as the stored objects, which equality alone
 * would not show.
 */
import { mergeArrayByKey, mergeAvoidingArrayFields, mergeShallow } from './merge';

/**
 * Several tests share this record, so a merge that changed it in place would spoil the tests after
 * it.
 */
const stored = { id: 1, name: 'Home', tags: ['a', 'b', 'c'], power: { value: 5, unit: 'WATT' } };

test.each([
  ['a field without a value', { name: undefined }, stored],
  ['null', { name: null }, { ...stored, name: null }],
  ['a shorter list', { tags: ['x'] }, { ...stored, tags: ['x'] }],
  ['part of a record', { power: { value: 7 } }, { ...stored, power: { value: 7, unit: 'WATT' } }],
  ['a record in place of a text', { name: { en: 'Home' } }, { ...stored, name: { en: 'Home' } }],
])('a deep merge takes %s', (_, incoming, expected) => {
  expect(mergeAvoidingArrayFields(stored, incoming)).toEqual(expected);
});

test('a shallow merge replaces records whole and clears what comes without a value', () => {
  const merged = mergeShallow<object>(stored, { name: undefined, power: { value: 7 } });
  // `toStrictEqual` tells `name: undefined` from a missing `name`; `toEqual` would accept both.
  expect(merged).toStrictEqual({ ...stored, name: undefined, power: { value: 7 } });
});

test('what an answer repeats stays the very same record', () => {
  const rooms = [stored, { id: 2, power: { value: 1 } }];
  // The clone has equal content but new objects, so `toBe` passes only if the merge returns the
  // stored ones.
  const repeated = structuredClone(rooms);
  expect(mergeAvoidingArrayFields(stored, structuredClone(stored))).toBe(stored);
  expect(mergeArrayByKey<object & { id?: number }>(rooms, repeated, 'id')).toBe(rooms);

  const [first, second] = mergeArrayByKey<object & { id?: number }>(
    rooms,
    [structuredClone(stored), { id: 2, power: { value: 9 } } as object],
    'id',
  );
  expect(first).toBe(stored);
  expect(second).toEqual({ id: 2, power: { value: 9 } });
});

test('a merge by key follows the incoming list', () => {
  const before = [
    { id: 1, a: 1 },
    { id: 2, a: 2 },
    { id: 3, a: 3 },
  ];
  // Order and length come from the incoming list: 3, 4, 1. Record 2 is gone, 4 has no stored twin,
  // and `a` survives in 3 and 1.
  const merged = mergeArrayByKey<{ id: number; a?: number; b?: number }>(
    before,
    [{ id: 3, b: 3 }, { id: 4 }, { id: 1 }],
    'id',
  );
  expect(merged).toEqual([{ id: 3, a: 3, b: 3 }, { id: 4 }, { id: 1, a: 1 }]);
});

test('a deep merge goes to any depth and leaves the stored record as it was', () => {
  // `c` without a value stays 1, whereas null replaces `f`.
  const first = { a: { b: [1, 2], c: 1, d: 1 }, e: 1, f: 1 };
  const merged = mergeAvoidingArrayFields(first, { a: { b: [3], c: undefined }, f: null });
  expect(merged).toEqual({ a: { b: [3], c: 1, d: 1 }, e: 1, f: null });
  expect(first.a.b).toEqual([1, 2]);
});

test('a new list keeps what only the old one knew, also by a nested key', () => {
  type Item = { at: { id: number }; tags?: string[]; name?: string };
  const old: Item[] = [{ at: { id: 1 }, tags: ['a', 'b'], name: 'x' }, { at: { id: 9 } }];
  const incoming = [{ at: { id: 1 }, tags: ['c'] }, { at: { id: 2 } }];
  expect(mergeArrayByKey<Item>(old, incoming, 'at.id')).toEqual([
    { at: { id: 1 }, tags: ['c'], name: 'x' },
    { at: { id: 2 } },
  ]);
});
