/*
 * Checks the messages for wrong build keys, for any build and for phone builds, and that two of
 * the environment files have no fault.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseEnv } from 'node:util';
import { type BuildKeys, findFault, findPhoneFault } from './buildKeys';

const complete = {
  API_BASE_URL: '/graphql',
  API_REACHABILITY_URL: '/reachability',
  MOBILE_FRONTEND_HOST: '/mobile-frontend',
  POLL_INTERVAL: '5000',
  USE_AWS_AUTH: 'false',
};

// Each row changes one thing in the complete set. SENTRY_DNS is two letters away from SENTRY_DSN,
// within the limit of half its length, 5, so it gets a suggestion.
test.each([
  ['nothing when all is well', {}, undefined],
  ['a missing key', { API_BASE_URL: '' }, 'missing key API_BASE_URL'],
  ['a key that sign-in needs', { USE_AWS_AUTH: 'true' }, 'missing key AWS_REGION'],
  ['a misspelt key', { SENTRY_DNS: 'x' }, 'unknown key SENTRY_DNS, did you mean SENTRY_DSN?'],
  ['a key like no other', { COLOUR_OF_THE_HOUSE: 'x' }, 'unknown key COLOUR_OF_THE_HOUSE'],
])('names %s', (_, keys, expected) => {
  expect(findFault({ ...complete, ...keys })).toBe(expected);
});

test.each([
  [{ API_BASE_URL: '/graphql' }, /^API_BASE_URL=\/graphql has no host.*SERVICES_ORIGIN/],
  [{ API_BASE_URL: '/graphql', SERVICES_ORIGIN: 'localhost:8080' }, /must look like/],
  [{ API_BASE_URL: '/graphql', SERVICES_ORIGIN: 'http://localhost:8080/' }, /must look like/],
])('a phone could reach nothing with %j', (keys, expected) => {
  expect(findPhoneFault(keys)).toMatch(expected);
});

// The path of the push file also starts with a slash, but its key doesn't end like an address, so
// no host is asked for.
test.each<BuildKeys>([
  { API_BASE_URL: '/graphql', SERVICES_ORIGIN: 'http://10.0.2.2:8080' },
  { API_BASE_URL: 'https://api.example.com', GOOGLE_SERVICES_IOS: '/keys/push.plist' },
])('a phone finds its services with %j', (keys) => {
  expect(findPhoneFault(keys)).toBeUndefined();
});

test.each(['simulator', 'cloud.example'])(
  '%s.env, which the app comes with, is complete',
  (name) => {
    const text = readFileSync(join(__dirname, `${name}.env`), 'utf8');
    expect(findFault(parseEnv(text) as BuildKeys)).toBeUndefined();
  },
);
