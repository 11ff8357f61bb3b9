/*
 * Checks how the vehicle's option lists are built, cached and searched, with the request function
 * mocked so that each test decides what the service answers.
 */
import { makeRequest } from '@/shell/graphql/request';
import { createOptionsCache, getVehiclePersonalizationOptions, searchOptions } from './options';

jest.mock('@/shell/graphql/request', () => ({ makeRequest: jest.fn() }));
const request = makeRequest as jest.Mock;
const context = { alerts: 'never' } as const;
// Also drops the answers set by the test before, not only the call count.
beforeEach(() => request.mockReset());

test('a make is listed once, and can be connected if any of its vehicles can', async () => {
  request.mockResolvedValue([
    { make: 'Kia', supportSmartcar: false },
    { make: 'Audi', supportSmartcar: null },
    { make: 'Kia', supportSmartcar: true },
    { make: '', supportSmartcar: true },
    { make: 'Kia', supportSmartcar: false },
  ]);
  // Kia keeps its first place and the true from its second row, though its last row says false.
  // Audi's null becomes false, and the empty make is dropped.
  expect(await getVehiclePersonalizationOptions('make', {}, context)).toEqual([
    { field: 'Kia', supportSmartcar: true },
    { field: 'Audi', supportSmartcar: false },
  ]);
});

test('a list is asked for once for each make, and again after a failure', async () => {
  const { load } = createOptionsCache();
  request.mockRejectedValueOnce(new Error()).mockResolvedValue([]);
  await expect(load('model', { make: 'Kia' }, context)).rejects.toThrow();
  for (const make of ['Kia', 'Kia', 'Audi']) {
    await load('model', { make }, context);
  }
  // One failed call for Kia, one that succeeds, none for the second Kia, and one for Audi. An
  // empty answer counts as a known list too.
  expect(request).toHaveBeenCalledTimes(3);
});

test.each([
  ['', true, ['Volvo', 'Toyota', 'Other']],
  ['OT', true, ['Toyota', 'Other']],
  ['zz', true, ['Other']],
  ['zz', false, []],
])('a search for "%s", with "Other" %s', (search, withOther, expected) => {
  const options = ['Volvo', 'Toyota'].map((field) => ({ field, supportSmartcar: true }));
  expect(searchOptions(options, search, withOther).map(({ field }) => field)).toEqual(expected);
});
