/*
 * Validates the GraphQL documents of this folder against the schema, so that a wrong field or
 * argument fails here and not at the server. Fixed documents are found by loading the modules and
 * looking through their exports. Those that are built by functions are called with different
 * periods and flags, and some tests read the text for the aliases and arguments it should have.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { buildSchema, parse, print, validate } from 'graphql';
import { DurationWindow } from '@/store/schemaEnums';
import {
  getDriveStatsMeasurementGroupGallonGas,
  getDriveStatsMeasurementGroupKiloWattHour,
  getDriveStatsMeasurementGroupMile,
} from './chargerQueries';
import { allSpacesConsumptionQuery } from './documents';
import { MeasurementFragment } from './fragments';
import { getDataQuery } from './measurementQueries';
import { getQuantifiedDataQuery } from './quantifiedDocuments';
import { longPeriods, shortPeriods } from './statistics';

jest.mock('@/platform/storage');

const schema = buildSchema(readFileSync('schema.graphql', 'utf8'));
/**
 * An empty list means that the document fits. Text with a syntax error makes `parse` throw
 * instead.
 */
const faultsOf = (document: string) =>
  validate(schema, parse(document)).map(({ message }) => message);

/**
 * The `m` flag also finds an operation that follows its fragments. Fragments alone are left out,
 * because they aren't documents of their own, and so are functions, which the tests below call.
 */
const isOperation = (value: unknown): value is string =>
  typeof value === 'string' && /^\s*(query|mutation) /m.test(value);

// The type generator checks only fixed documents, not text that is put together at run time.
const modules = readdirSync('src/legacy/api', { recursive: true, encoding: 'utf8' })
  .map((name) => resolve('src/legacy/api', name))
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path) && !path.includes('generated'))
  .filter((path) => /(gql|asDocument)</.test(readFileSync(path, 'utf8')));

test('every document fits the schema', () => {
  const documents = modules.flatMap((path) =>
    Object.entries<unknown>(require(path)).filter(([, value]) => isOperation(value)),
  );
  // Guards against a search that finds nothing, which would let the check below pass.
  expect(documents.length).toBeGreaterThan(40);
  const faults = documents.map(([name, document]) => [name, faultsOf(document as string)]);
  expect(faults.filter(([, messages]) => messages?.length)).toEqual([]);
});

const switches = [true, false].flatMap((a) => [true, false].flatMap((b) => [[a, b] as const]));

test('the statistics documents fit the schema whatever is switched on', () => {
  // Three lists of periods, four pairs of switches and two builders make 24 documents.
  for (const excluded of [[], longPeriods, shortPeriods]) {
    for (const [hasRatePlan, withShares] of switches) {
      const flags = {
        hasBuildingUtilityRatePlan: hasRatePlan,
        dollarInTheAppEnabled: hasRatePlan,
        dollarsInTheAppEnabled: hasRatePlan,
        energyInTheAppEnabled: withShares,
      };
      for (const build of [getQuantifiedDataQuery, allSpacesConsumptionQuery]) {
        expect(faultsOf(build(excluded, flags))).toEqual([]);
      }
    }
  }
});

test('the charger statistics ask for 72 totals that the schema knows', () => {
  const groups = [
    getDriveStatsMeasurementGroupKiloWattHour(),
    getDriveStatsMeasurementGroupMile(),
    getDriveStatsMeasurementGroupGallonGas(),
  ].join('\n');
  const document = `
    query stats($panelId: ID!) {
      getPanel(panelId: $panelId) { hardware { wexoDrive { ${groups} } } }
    }
    ${MeasurementFragment}
  `;
  expect(faultsOf(document)).toEqual([]);
  // Energy has 8 subtypes, miles and gas 5 each. These 18 are asked for over four periods: 18 × 4
  // = 72.
  expect(groups.match(/windowsBack: 4/g)).toHaveLength(72);
});

/**
 * Takes only aliases of fields with arguments, so `data: currentUser` isn't among them. Printing
 * the parsed document first evens out its spacing.
 */
const aliasesIn = (document: string) =>
  [...print(parse(document)).matchAll(/(\w+): \w+\(/g)].map(([, alias]) => alias);

test('the shorter periods are fetched without the year, and dollars only with a rate plan', () => {
  const flags = { dollarInTheAppEnabled: true, energyInTheAppEnabled: true };
  const withRatePlan = aliasesIn(
    allSpacesConsumptionQuery(longPeriods, { ...flags, hasBuildingUtilityRatePlan: true }),
  );
  expect(withRatePlan).toEqual(
    expect.arrayContaining([
      'today',
      'week',
      'month',
      'todayDOLLARS',
      'weekDOLLARS',
      'monthDOLLARS',
    ]),
  );
  expect(withRatePlan.join()).not.toContain('year');
  // Dollars are switched on here, but the rate plan is missing and defaults to `false`, which is
  // enough to leave them out.
  expect(aliasesIn(allSpacesConsumptionQuery([], flags)).join()).not.toContain('DOLLARS');
});

// A missing `subtype` becomes `ALL`, but one given as `null` or `undefined` is left out of the
// query. Passing `undefined` is therefore not the same as passing nothing.
test.each([
  [{}, 'type: ENERGY_OVER_TIME, subtype: ALL, window'],
  [{ subtype: null }, 'type: ENERGY_OVER_TIME, window'],
  [{ subtype: undefined }, 'type: ENERGY_OVER_TIME, window'],
  [{ anchorDate: '2026-06-21' }, 'anchorDate: "2026-06-21"'],
  [{}, 'partialComparison: true'],
])('a measurement with %j is asked for with %s', (options, text) => {
  const block = { timePeriod: 'today', duration: DurationWindow.DAY, ...options };
  expect(getDataQuery(block)).toContain(text);
});
