/*
 * Serves feature flags to screens and other code from one shared service object. A value comes
 * from the service's answers for the current user or, until there are any, from the defaults
 * overlaid with the last known values. Client access goes through `getClient`, which starts the
 * client on first use, names the user to it and limits the wait. A change of user discards the
 * answers before new ones are read. The React provider listens for changed keys, has the service
 * read them again and passes the result to screens.
 */
import { randomUUID } from 'expo-crypto';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { deviceInformation } from '@/platform/deviceInformation';
import { currentEnv, ENV, serviceEndpoints } from '@/platform/environment';
import { createFlagClient, type FlagClient, type FlagContext } from '@/platform/flags';
import { getUserName } from '@/platform/identity';
import { ANON_USER_ID } from './constants';
import { SentryService } from './crashReports';
import { TimeoutError, waitFor } from './utilities/waiting';

/**
 * Defines the known keys, their types and their starting values together. `evaluateFlag` picks the
 * string or the boolean read by the type found here, so a new flag's default must have the type
 * that the service sends.
 */
const DEFAULTS = {
  ENABLE_MANUAL_GRID_STATE_UPDATES: false,
  ENABLE_VERSION_INFO: true,
  ENABLE_SEND_BREAKER_MAP: false,
  ENABLE_LINK_PATH_USAGE: false,
  ENABLE_ABLY_SUBSCRIBE: false,
  ENABLE_ZENDESK_MESSAGING: false,
  ENABLE_APPLIANCE_MONITORING_BETA_PROGRAM: false,
  ENABLE_KINDRA_EVENTS: false,
  ENABLE_PLM_SETTINGS: false,
  ENABLE_KINDRA_0_1_DEPRECATION_BANNER: false,
  ENABLE_MFA: false,
  ENABLE_VELMAR_UI: false,
  POWERWALL_PASSWORD_ENABLED: false,
  TERMS_OF_SERVICE_PROMPT_ENABLED: false,
  ENABLE_MULTIPANEL_BULK_UPDATE_REDUX_MIDDLEWARE: false,
  DATA_DOWNLOAD_ENABLED: false,
  GEN3_ACCESS_ENABLED: false,
  WEXO_CHAT_ENABLED: false,
  SENTRY_METRICS_ENABLED: false,
  DOLLARS_IN_THE_APP_ENABLED: false,
  EMS_FOR_BACKUP_ENABLED: false,
  DRIVE_ON_SUNSHINE_ENABLED: false,
  ENERGY_SOURCES_ENABLED: false,
  /** The panel firmware from which the newer access-point password applies. */
  WEXO_AP_NEW_PASSWORD_MIN_FW: '',
};

export type FlagValues = typeof DEFAULTS;
export type FlagKey = keyof FlagValues;

const KEYS = Object.keys(DEFAULTS) as FlagKey[];

/** Every flag's key, which is also its name at the flag service. */
export const LDFlags = Object.fromEntries(KEYS.map((key) => [key, key])) as {
  readonly [Key in FlagKey]: Key;
};

const isKnown = (key: string): key is FlagKey => key in DEFAULTS;

type UserContext = FlagContext & {
  kind: 'user';
  anonymous: boolean;
  appVersion: string;
  appBuild: string;
};

type ChangeListener = (changedKeys: string[]) => void;
type ClientListener = (context: unknown, changedKeys: string[]) => void;

/**
 * In milliseconds; `identify` passes it on in seconds, 8000 / 1000 = 8.
 */
const MAXIMUM_WAIT = 8000;

function report(error: unknown, action: string, details?: Record<string, unknown>): void {
  console.error(error);
  SentryService.captureExceptionWithScope(error, { action, ...details });
}

class FeatureFlagService {
  private client?: Promise<FlagClient | undefined>;
  /** Set when the client takes too long to start: the app then does without it until a restart. */
  private fromTimeout = false;
  /** The service's values for the current user; undefined until it has answered. */
  private answers?: FlagValues;
  private lastKnown = (): Partial<FlagValues> => ({});
  private currentUserContext?: UserContext;
  private readonly appInfoContext = { appVersion: deviceInformation.appVersion, appBuild: ENV };
  private readonly listeners = new Map<string, ClientListener>();

  /** Reads every flag. Called once, when the app starts. */
  async setup(): Promise<void> {
    await this.evaluateAllFlags();
  }

  /** `lastKnown` returns the flags that replace defaults until the service has answered. */
  setLastKnown(lastKnown: () => Partial<FlagValues>): void {
    this.lastKnown = lastKnown;
  }

  getFlagValue<Key extends FlagKey>(key: Key): FlagValues[Key] {
    return this.getAllFlagValues()[key];
  }

  getAllFlagValues(): FlagValues {
    return this.answers ?? { ...DEFAULTS, ...this.lastKnown() };
  }

  async getCurrentUserContext(userId?: string): Promise<UserContext | undefined> {
    try {
      // A failed name lookup counts as no name, which makes the user anonymous instead of failing
      // the call.
      const id = userId || (await getUserName().catch(() => ''));
      const key = id || ANON_USER_ID;
      // The same key keeps both context and answers, so identifying the same user again doesn't
      // drop to the defaults meanwhile.
      if (this.currentUserContext?.key !== key) {
        const anonymous = key === ANON_USER_ID;
        this.currentUserContext = { kind: 'user', key, anonymous, ...this.appInfoContext };
        // The previous user's flags don't hold for this one.
        this.answers = undefined;
      }
    } catch (error) {
      report(error, 'Get LaunchDarkly user context');
    }
    return this.currentUserContext;
  }

  /** The client, once it has its first flags. Callers that come at the same time share one. */
  async getClient(): Promise<FlagClient | undefined> {
    if (this.fromTimeout || !currentEnv.LAUNCHDARKLY_KEY) return;
    this.client ??= this.startClient(currentEnv.LAUNCHDARKLY_KEY);
    const client = await this.client;
    // A start that failed resolves to undefined. Dropping its promise lets the next call try
    // again, unless `fromTimeout` forbids it.
    if (!client) this.client = undefined;
    return client;
  }

  private async startClient(mobileKey: string): Promise<FlagClient | undefined> {
    // Declared outside `configure` so that the `catch` can close a client that was created but
    // whose `identify` failed or took too long.
    let client: FlagClient | undefined;
    try {
      const context = await this.getCurrentUserContext();
      const configure = async () => {
        client = await createFlagClient({ mobileKey, ...serviceEndpoints.flags });
        await this.identify(client, context);
        return client;
      };
      // The limit covers creating the client and identifying together. `fromTimeout` is set before
      // the rejection, so it already holds when `getClient` resumes.
      return await waitFor(configure(), MAXIMUM_WAIT, (_, reject) => {
        this.fromTimeout = true;
        reject(new TimeoutError());
      });
    } catch (error) {
      report(error, 'Initialize LaunchDarkly Service');
      client?.close();
    }
  }

  private async identify(client: FlagClient, context?: UserContext): Promise<void> {
    const timeout = MAXIMUM_WAIT / 1000;
    if (context) await client.identify(context, { timeout, waitForNetworkResults: true });
  }

  async identifyUser(userId?: string): Promise<void> {
    try {
      // The client comes first: starting it sets the context from `getUserName`, which could
      // replace one already set from `userId`. If `identify` fails, the flags aren't read, so a
      // new user stays on the defaults and last known values.
      const client = await this.getClient();
      if (!client) return;
      await this.identify(client, await this.getCurrentUserContext(userId));
      await this.evaluateAllFlags();
    } catch (error) {
      report(error, 'Identify LaunchDarkly User');
    }
  }

  /** Reads the flags for this user, if they were last read for an anonymous one. */
  async aliasAnonymousUser(userId: string): Promise<void> {
    try {
      const client = await this.getClient();
      if (!client || userId === ANON_USER_ID) return;
      // The check has to follow `getClient`, since a start sets the context. Once the user has a
      // name, further calls do nothing.
      if (this.currentUserContext?.anonymous) await this.identifyUser(userId);
    } catch (error) {
      report(error, 'Alias LaunchDarkly User');
    }
  }

  /** Reads one flag as the type of its default value; undefined without a client. */
  async evaluateFlag(key: FlagKey, fallback: unknown): Promise<unknown> {
    try {
      const client = await this.getClient();
      if (!client) return;
      return typeof DEFAULTS[key] === 'string'
        ? client.stringVariation(key, fallback as string)
        : client.boolVariation(key, fallback as boolean);
    } catch (error) {
      report(error, 'Evaluate LaunchDarkly Flag', { flag: key });
      return fallback;
    }
  }

  async evaluateAllFlags(): Promise<FlagValues> {
    try {
      const flags = (await this.getClient())?.allFlags() ?? {};
      this.keep(Object.entries(flags));
    } catch (error) {
      report(error, 'Evaluate all LaunchDarkly Flags');
    }
    return this.getAllFlagValues();
  }

  async getUpdatedFlagValues(changedKeys: string[]): Promise<FlagValues> {
    try {
      // Each key is read with its default as fallback, so a flag that the service no longer has
      // returns to its default.
      const read = async (key: FlagKey) => [key, await this.evaluateFlag(key, DEFAULTS[key])];
      // Until the service has answered, all flags are read: `changedKeys` names only some of them.
      const keys = this.answers ? changedKeys.filter(isKnown) : KEYS;
      const values = await Promise.all(keys.map(read));
      this.keep(values as [string, unknown][]);
    } catch (error) {
      report(error, 'Get updated LaunchDarkly flags', { updatedFlags: changedKeys });
    }
    return this.getAllFlagValues();
  }

  private keep(values: [string, unknown][]): void {
    const known = values.filter(([key, value]) => isKnown(key) && value !== undefined);
    // The first answers are laid over `DEFAULTS`, not over the last known values; later ones go
    // over the answers held. With no usable value `answers` is left as it was, so without a client
    // the last known values go on counting.
    if (known.length)
      this.answers = { ...(this.answers ?? DEFAULTS), ...Object.fromEntries(known) };
  }

  async registerAllFlagsListener(id: string, listener: ChangeListener): Promise<void> {
    try {
      const client = await this.getClient();
      if (!client) return;
      // `off` needs the very function that was given to `on`, so the wrapper is kept under the
      // caller's id. An id in use must be unregistered first, or its earlier wrapper can no longer
      // be removed.
      const clientListener: ClientListener = (_context, changedKeys) => listener(changedKeys);
      this.listeners.set(id, clientListener);
      client.on('change', clientListener);
    } catch (error) {
      report(error, 'Register all flags listener');
    }
  }

  async unregisterAllFlagsListener(id: string): Promise<void> {
    try {
      const client = await this.getClient();
      const listener = this.listeners.get(id);
      if (client && listener) client.off('change', listener);
      this.listeners.delete(id);
    } catch (error) {
      report(error, 'Unregister all flags listener');
    }
  }
}

export const LaunchDarklyService = new FeatureFlagService();

/**
 * Components outside a provider get this value, taken at import: the plain defaults, since no
 * source of last known values has been set by then.
 */
export const FeatureFlagContext = createContext(LaunchDarklyService.getAllFlagValues());

export const useFeatureFlagContext = (): FlagValues => useContext(FeatureFlagContext);

/** Updates the flags that screens read whenever the service changes them. */
export function FeatureFlagProvider({ children }: { children: ReactNode }) {
  const [listenerId] = useState(randomUUID);
  const [flags, setFlags] = useState(() => LaunchDarklyService.getAllFlagValues());

  useEffect(() => {
    LaunchDarklyService.registerAllFlagsListener(listenerId, async (changedKeys) => {
      // If only unknown flags changed and answers are held, `keep` leaves the object as it is, and
      // React sees the same state.
      setFlags(await LaunchDarklyService.getUpdatedFlagValues(changedKeys.filter(isKnown)));
    });
    return () => {
      LaunchDarklyService.unregisterAllFlagsListener(listenerId);
    };
  }, [listenerId]);

  return <FeatureFlagContext value={flags}>{children}</FeatureFlagContext>;
}
