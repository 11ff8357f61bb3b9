import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseEnv } from 'node:util';
import leven from 'leven';

/** Without these the app can't show its first screen. */
const REQUIRED_KEYS = [
  'API_BASE_URL',
  'API_REACHABILITY_URL',
  'MOBILE_FRONTEND_HOST',
  'POLL_INTERVAL',
  'USE_AWS_AUTH',
];

/** Needed as soon as USE_AWS_AUTH is "true". */
const SIGN_IN_KEYS = ['AWS_REGION', 'AWS_COGNITO_USER_POOL_ID', 'AWS_COGNITO_CLIENT_ID'];

const OPTIONAL_KEYS = [
  'ENV',
  'SERVICES_ORIGIN',
  'API_BASE_ACTIVITIES_DEMO_MODE',
  'API_BASE_NO_SCHEDULES_MODE',
  'RESEND_INVITATION_KEY',
  'RESEND_INVITATION_URL',
  'INTRO_API_KEY',
  'INTRO_API_URL',
  'SENTRY_DSN',
  'SEGMENT_WRITE_KEY',
  'AWS_COGNITO_AUTH_DOMAIN',
  'AWS_COGNITO_AUTH_HOST',
  'AWS_COGNITO_ENDPOINT',
  'ALEXA_AWS_COGNITO_CLIENT_ID',
  'MOCK_SETTINGS_MODE',
  'DEEPLINK_HANDLE',
  'BRANCH_KEY',
  'CODEPUSH_DISABLED',
  'CODEPUSH_KEY_IOS',
  'CODEPUSH_KEY_ANDROID',
  'CODEPUSH_PUBLIC_KEY',
  'CODEPUSH_SERVER_URL',
  'SMARTCAR_CLIENT_ID',
  'SMARTCAR_CONNECT_HOST',
  'ASSISTANT_HOST',
  'LAUNCHDARKLY_KEY',
  'LAUNCHDARKLY_BASE_URI',
  'LAUNCHDARKLY_STREAM_URI',
  'LAUNCHDARKLY_EVENTS_URI',
  'LAUNCHDARKLY_POLLING',
  'REALTIME_ENDPOINT',
  'PANEL_ACCESS_POINT_URL',
  'DEVELOPER_MENU_KEY',
  'PANEL_PASSWORD_SEPARATOR',
  'GATEWAY_1_PASSWORD_LETTER',
  'GOOGLE_SERVICES_IOS',
  'GOOGLE_SERVICES_ANDROID',
  'ANDROID_ZENDESK_CHANNEL_KEY',
  'IOS_ZENDESK_CHANNEL_KEY',
  'CONTACT_NUMBER',
  'CONTACT_EMAIL',
  'APP_STORE_ID',
  'TEST_ACCOUNT_PASSWORD',
  'SALES_ACCESS_CODE',
  'IS_AUTOMATION_BUILD',
  'ENABLE_VIEWS_ACCESSIBILITY',
  'LOG_BOX_DISABLED',
];

const KNOWN_KEYS = [...REQUIRED_KEYS, ...SIGN_IN_KEYS, ...OPTIONAL_KEYS];

/** Used for keys that an environment's file doesn't set. */
const DEFAULT_KEYS = { PANEL_ACCESS_POINT_URL: 'http://192.168.4.1' };

const ADDRESS_KEY = /_(URL|URI|HOST|ENDPOINT)$/;

const EXAMPLE_ORIGIN = 'http://localhost:8080';

export type BuildKeys = Record<string, string>;

function nearest(name: string, candidates: string[]): string | undefined {
  const byDistance = candidates
    .map((candidate) => ({ candidate, distance: leven(name.toUpperCase(), candidate) }))
    .sort((a, b) => a.distance - b.distance);
  const best = byDistance[0];
  return best && best.distance <= name.length / 2 ? best.candidate : undefined;
}

/** What is wrong with the keys of an environment, in one line, or nothing. */
export function findFault(keys: BuildKeys): string | undefined {
  const unknown = Object.keys(keys).find((key) => !KNOWN_KEYS.includes(key));
  if (unknown) {
    const meant = nearest(unknown, KNOWN_KEYS);
    return `unknown key ${unknown}${meant ? `, did you mean ${meant}?` : ''}`;
  }
  const required =
    keys.USE_AWS_AUTH === 'true' ? [...REQUIRED_KEYS, ...SIGN_IN_KEYS] : REQUIRED_KEYS;
  const missing = required.find((key) => !keys[key]);
  return missing && `missing key ${missing}`;
}

/**
 * The keys of `environments/<name>.env`, where APP_ENVIRONMENT is the name. If the file or one of its
 * keys is wrong, the build ends with a message that says so.
 */
export function readBuildKeys(projectRoot: string): BuildKeys {
  const { APP_ENVIRONMENT: name = 'simulator', SERVICES_ORIGIN } = process.env;
  const folder = join(projectRoot, 'environments');
  const file = join(folder, `${name}.env`);
  if (!existsSync(file)) {
    const known = readdirSync(folder).filter((entry) => entry.endsWith('.env'));
    return endBuild(
      `APP_ENVIRONMENT=${name} has no environments/${name}.env (there are: ${known.join(', ')})`,
    );
  }
  const keys = { ...DEFAULT_KEYS, ...parseEnv(readFileSync(file, 'utf8')) } as BuildKeys;
  const fault = findFault(keys);
  if (fault) return endBuild(`environments/${name}.env: ${fault}`);
  // An environment variable of this name replaces the file's key: `npm run dev` and phone builds set it.
  return SERVICES_ORIGIN ? { ...keys, SERVICES_ORIGIN } : keys;
}

/**
 * An address without a host means the server that the page came from. A phone has no page, so its
 * build needs SERVICES_ORIGIN.
 */
export function findPhoneFault(keys: BuildKeys): string | undefined {
  const { SERVICES_ORIGIN } = keys;
  if (SERVICES_ORIGIN) {
    return /^https?:\/\/[^/\s]+$/.test(SERVICES_ORIGIN)
      ? undefined
      : `SERVICES_ORIGIN=${SERVICES_ORIGIN} must look like ${EXAMPLE_ORIGIN}`;
  }
  const hostless = Object.keys(keys).find(
    (key) => ADDRESS_KEY.test(key) && keys[key]?.startsWith('/'),
  );
  return (
    hostless &&
    `${hostless}=${keys[hostless]} has no host: a phone build needs SERVICES_ORIGIN, such as ${EXAMPLE_ORIGIN} (see README.md)`
  );
}

/** Ends the build of a phone app that couldn't find its services. */
export function requireServicesOrigin(keys: BuildKeys): void {
  const fault = findPhoneFault(keys);
  if (fault) endBuild(fault);
}

function endBuild(reason: string): never {
  // An exception would bury the reason under the bundler's own stack trace.
  console.error(reason);
  process.exit(1);
}
