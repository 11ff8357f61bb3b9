import Constants from 'expo-constants';
import { Platform } from 'react-native';

export enum Environment {
  PRODUCTION = 'Prod',
  STAGING = 'Staging',
  INTEGRATION = 'Integration',
  UNKNOWN = 'Unknown',
  PRERELEASE = 'Prerelease',
}

/** The build keys of `environments/`, put into the app's manifest when it was built. */
const build: Readonly<Record<string, string | undefined>> =
  Constants.expoConfig?.extra?.buildKeys ?? {};

export const parseBooleanVariable = (text?: string | null): boolean => text === 'true';

export const parseBooleanToString = (value: unknown): string => String(value);

/** The server that addresses without a host belong to. */
function servicesOrigin(): string {
  const configured = build.SERVICES_ORIGIN;
  if (Platform.OS === 'web') return configured || globalThis.location?.origin || '';
  const developmentServer = Constants.expoConfig?.hostUri?.split('/')[0];
  if (!developmentServer) return configured ?? '';
  if (!configured) return `http://${developmentServer}`;
  // To a phone, localhost is the phone itself.
  return configured.replace('//localhost', `//${developmentServer.split(':')[0]}`);
}

const address = (text?: string): string | undefined =>
  text?.startsWith('/') ? servicesOrigin() + text : text;

const integer = (text = ''): number => Number.parseInt(text, 10) || 0;

export const ENV: Environment =
  Object.values(Environment).find((name) => name === build.ENV) ?? Environment.UNKNOWN;

export const isDebugEnv = ENV === Environment.UNKNOWN;
export const isProductionEnv = ENV === Environment.PRODUCTION;
export const isProductionOrPrereleaseEnv = isProductionEnv || ENV === Environment.PRERELEASE;

export const currentEnv = {
  API_BASE_URL: address(build.API_BASE_URL),
  API_REACHABILITY_URL: address(build.API_REACHABILITY_URL),
  API_BASE_ACTIVITIES_DEMO_MODE: parseBooleanVariable(build.API_BASE_ACTIVITIES_DEMO_MODE),
  API_BASE_NO_SCHEDULES_MODE: parseBooleanVariable(build.API_BASE_NO_SCHEDULES_MODE),
  POLL_INTERVAL: integer(build.POLL_INTERVAL),
  RESEND_INVITATION_KEY: build.RESEND_INVITATION_KEY,
  RESEND_INVITATION_URL: address(build.RESEND_INVITATION_URL),
  INTRO_API_KEY: build.INTRO_API_KEY,
  INTRO_API_URL: address(build.INTRO_API_URL),
  SENTRY_DSN: build.SENTRY_DSN,
  SEGMENT_WRITE_KEY: build.SEGMENT_WRITE_KEY,
  USE_AWS_AUTH: parseBooleanVariable(build.USE_AWS_AUTH),
  AWS_REGION: build.AWS_REGION,
  AWS_COGNITO_AUTH_DOMAIN: build.AWS_COGNITO_AUTH_DOMAIN,
  AWS_COGNITO_AUTH_HOST: address(build.AWS_COGNITO_AUTH_HOST),
  AWS_COGNITO_USER_POOL_ID: build.AWS_COGNITO_USER_POOL_ID,
  AWS_COGNITO_CLIENT_ID: build.AWS_COGNITO_CLIENT_ID,
  AWS_COGNITO_ENDPOINT: address(build.AWS_COGNITO_ENDPOINT),
  ALEXA_AWS_COGNITO_CLIENT_ID: build.ALEXA_AWS_COGNITO_CLIENT_ID,
  MOCK_SETTINGS_MODE: parseBooleanVariable(build.MOCK_SETTINGS_MODE),
  DEEPLINK_HANDLE: build.DEEPLINK_HANDLE,
  CODEPUSH_KEYS: { IOS: build.CODEPUSH_KEY_IOS, ANDROID: build.CODEPUSH_KEY_ANDROID },
  GATEWAY_1_PASSWORD_LETTER: build.GATEWAY_1_PASSWORD_LETTER,
  SMARTCAR_CLIENT_ID: build.SMARTCAR_CLIENT_ID,
  SMARTCAR_CONNECT_HOST: address(build.SMARTCAR_CONNECT_HOST),
  /** The one server that the assistant's chat may run on. If it isn't set, any may. */
  ASSISTANT_HOST: address(build.ASSISTANT_HOST),
  LAUNCHDARKLY_KEY: build.LAUNCHDARKLY_KEY,
  MOBILE_FRONTEND_HOST: address(build.MOBILE_FRONTEND_HOST),
  ANDROID_ZENDESK_CHANNEL_KEY: build.ANDROID_ZENDESK_CHANNEL_KEY,
  IOS_ZENDESK_CHANNEL_KEY: build.IOS_ZENDESK_CHANNEL_KEY,
  CONTACT_NUMBER: build.CONTACT_NUMBER,
  CONTACT_EMAIL: build.CONTACT_EMAIL,
  SALES_ACCESS_CODE: build.SALES_ACCESS_CODE,
  IS_AUTOMATION_BUILD: parseBooleanVariable(build.IS_AUTOMATION_BUILD),
};

export type EnvironmentRecord = typeof currentEnv;

export const getEnvironment = (): EnvironmentRecord => currentEnv;

export const getSelectedEnvironment = getEnvironment;

/** Where outside services are reached when not at their vendor's own address. */
export const serviceEndpoints = {
  flags: {
    baseUri: address(build.LAUNCHDARKLY_BASE_URI),
    streamUri: address(build.LAUNCHDARKLY_STREAM_URI),
    eventsUri: address(build.LAUNCHDARKLY_EVENTS_URI),
    polling: parseBooleanVariable(build.LAUNCHDARKLY_POLLING),
  },
  realtime: address(build.REALTIME_ENDPOINT),
};

/**
 * The Wi-Fi network that a panel itself offers. Newer panels make its password from their serial
 * number and id, with the separator between them.
 */
export const panelAccessPoint = {
  url: address(build.PANEL_ACCESS_POINT_URL) ?? '',
  passwordSeparator: build.PANEL_PASSWORD_SEPARATOR ?? ':',
};

/** The address of a host given with or without its scheme. */
export const hostAddress = (host = ''): string => (host.includes('://') ? host : `https://${host}`);

/** A browser loads the newest app by itself. */
export const isCodePushEnabled =
  Platform.OS !== 'web' && !parseBooleanVariable(build.CODEPUSH_DISABLED);
/** The app installs only updates that are signed for this key. */
export const codePushPublicKey = build.CODEPUSH_PUBLIC_KEY;

export const isPushEnabled = Boolean(
  Platform.select({ ios: build.GOOGLE_SERVICES_IOS, android: build.GOOGLE_SERVICES_ANDROID }),
);

/** The number of the app's page in Apple's store. */
export const appStoreId = build.APP_STORE_ID;
/** Filled into the form for a new account in its testing mode, which sends nothing. */
export const testAccountPassword = build.TEST_ACCOUNT_PASSWORD ?? '';

export const deeplinkHandleBase = build.DEEPLINK_HANDLE;
export const areDeepLinksEnabled = Boolean(build.BRANCH_KEY);

/** The key that opens the developer menu in a browser. Without one there is no menu. */
export const developerMenuKey = build.DEVELOPER_MENU_KEY;

export const isLogBoxDisabled = Boolean(build.LOG_BOX_DISABLED);

export const TOLVANE_BRANDING_ID = isProductionOrPrereleaseEnv
  ? '5d0c7a3be1f94826b7a9d4c2f8036e15'
  : 'c41e8f6a02d74b9583e6f1a7d95b20c8';

/** Access levels and simulated homes that are withdrawn. */
export const REVOKED_SECRET_MENU_ACCESS_LEVELS: string[] = [];
export const REVOKED_SIMULATED_WEXO_HOME_VIRTUAL_DATA_TYPES: string[] = [];

export const customFlags = { chargeOnScheduleEnabled: true };

export const LOADING_DELAY = 1000;
export const CODE_PUSH_SYNC_POLL_INTERVAL = 600_000;
export const GRAPH_POLL_INTERVAL = 300_000;
