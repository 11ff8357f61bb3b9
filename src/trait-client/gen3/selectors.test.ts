/*
 * Checks, against the real data store, that a selector built with mergeSelectors and
 * extendSelector keeps its earlier result until one of its own parts changes.
 */
import { dataStore, extendSelector, mergeSelectors, type TraitData } from '.';

const { handleStateRevision } = dataStore.getState();

const store = (resourceId: string) => {
  const traitMetadata = { vendorId: 1, productId: 0, traitId: 12, version: 1 };
  const currentRevision = { major: 1, minor: 0 };
  const instances = { 1: { currentRevision, state: {}, traitInstanceId: 1, traitMetadata } };
  handleStateRevision({ resourceId, key: 'v1_t12', instances });
};

test('a derived list is worked out again only when something in it has changed', () => {
  const traitsOf = (id: string) => (data: TraitData) => data.traits[id];
  // Returns a new array each time, so toBe can tell a kept result from one that was worked out
  // again.
  const count = jest.fn((parts: object) => [Object.keys(parts).length]);
  const select = extendSelector(
    mergeSelectors({ first: traitsOf('first'), second: traitsOf('second') }),
    count,
  );
  const read = () => select(dataStore.getState());

  store('first');
  const before = read();
  // Changes the store, but no selected part.
  store('elsewhere');
  expect(read()).toBe(before);
  expect(count).toHaveBeenCalledTimes(1);
  store('second');
  expect(read()).not.toBe(before);
});
