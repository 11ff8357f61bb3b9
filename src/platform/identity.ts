import type {
  CognitoUser,
  CognitoUserPool,
  CognitoUserSession,
  IAuthenticationCallback,
  IMfaSettings,
  UserData,
} from 'amazon-cognito-identity-js';
import { createMemoryStorage } from './memoryStorage';
import { openSessionStorage } from './sessionStorage';

/** The identity provider's user. While a challenge is open, `challengeName` says which. */
export type PoolUser = CognitoUser & { attributes?: Record<string, string> };

export interface IdentitySettings {
  userPoolId: string;
  clientId: string;
  /** Only for a user pool that isn't at its vendor's own address. */
  endpoint?: string;
}

let settings: IdentitySettings | undefined;

export function configureIdentity(value: IdentitySettings): void {
  settings = value;
}

function configured(): IdentitySettings {
  if (!settings) throw new Error('The identity provider is not configured');
  return settings;
}

/**
 * Opens something when it is first used. If that fails, as when a locked phone keeps its secrets,
 * the next use tries again.
 */
function openedOnce<Value>(open: () => Promise<Value>): () => Promise<Value> {
  let opened: Promise<Value> | undefined;
  return () => {
    opened ??= open().catch((error) => {
      opened = undefined;
      throw error;
    });
    return opened;
  };
}

const storage = openedOnce(openSessionStorage);

// The library is loaded when first needed, so that the sign-in screen needn't wait for it. The time
// limit is for a browser, which would go on loading until a lost connection is back.
const loadLibrary = () =>
  inTime<typeof import('amazon-cognito-identity-js')>((resolve, reject) => {
    import('amazon-cognito-identity-js').then(resolve, reject);
  });

/** The errors by which the provider says that a session is over. After any other, the session stays. */
const REFUSALS = ['NotAuthorizedException', 'UserNotFoundException'];

interface Client {
  request: (
    operation: string,
    parameters: object,
    callback: (error?: (Error & { code?: string }) | null, result?: unknown) => void,
  ) => void;
}

/**
 * Without this, the library asks for a new token up to six times, even after a refusal, and
 * recognises a lost connection only by the error that a browser throws. The provider's own errors
 * all have a code, so an error without one counts as a lost connection.
 */
function tellFailuresApart(client: Client): void {
  const request = client.request.bind(client);
  client.request = (operation, parameters, callback) =>
    request(operation, parameters, (error, result) => {
      if (error && !error.code) return callback(new Error('Network error'));
      const isFinal = error && REFUSALS.includes(error.name);
      callback(isFinal ? Object.assign(error, { nonRetryable: true }) : error, result);
    });
}

const pool = openedOnce(async (): Promise<CognitoUserPool> => {
  const { userPoolId, clientId, endpoint } = configured();
  const { CognitoUserPool } = await loadLibrary();
  const opened = new CognitoUserPool({
    UserPoolId: userPoolId,
    ClientId: clientId,
    endpoint,
    Storage: await storage(),
    AdvancedSecurityDataCollectionFlag: false,
  });
  tellFailuresApart((opened as unknown as { client: Client }).client);
  return opened;
});

/** The library has no time limit of its own. */
const TIME_LIMIT = 20_000;

/** A promise that fails like a lost connection when `start` doesn't settle it in time. */
function inTime<Result>(
  start: (resolve: (result: Result) => void, reject: (error: unknown) => void) => void,
): Promise<Result> {
  let timer: ReturnType<typeof setTimeout>;
  return new Promise<Result>((resolve, reject) => {
    timer = setTimeout(() => reject(new Error('Network error')), TIME_LIMIT);
    start(resolve, reject);
  }).finally(() => clearTimeout(timer));
}

/** The result of a library function that takes one callback, with an error and a result. */
const answer = <Result>(
  call: (callback: (error?: unknown, result?: Result) => void) => void,
): Promise<Result> =>
  inTime((resolve, reject) => {
    call((error, result) => (error ? reject(error) : resolve(result as Result)));
  });

/** The result of a library function that takes one callback for success and one for failure. */
const outcome = <Result>(
  call: (callbacks: {
    onSuccess: (result: Result) => void;
    onFailure: (error: unknown) => void;
  }) => void,
): Promise<Result> =>
  inTime((resolve, reject) => {
    call({ onSuccess: resolve, onFailure: reject });
  });

/** The user who took the latest step of a sign-in. */
let newcomer: PoolUser | undefined;

/**
 * A new user object, which reads the stored session. Only the newcomer may change that: an answer
 * for any other user may come late, when somebody else is signed in.
 */
async function poolUser(userName: string): Promise<PoolUser> {
  const [{ CognitoUser }, Pool, sessions] = await Promise.all([loadLibrary(), pool(), storage()]);
  const Storage = {
    getItem: (key: string) => sessions.getItem(key),
    setItem: (key: string, text: string) => user === newcomer && sessions.setItem(key, text),
    removeItem: (key: string) => user === newcomer && sessions.removeItem(key),
    clear() {},
  };
  const user: PoolUser = new CognitoUser({ Username: userName, Pool, Storage });
  return user;
}

/** Resolves with the user, who is signed in unless `challengeName` names what the provider still asks. */
const authentication = (
  user: PoolUser,
  call: (callbacks: IAuthenticationCallback) => void,
): Promise<PoolUser> =>
  inTime((resolve, reject) => {
    const challenge = (name: PoolUser['challengeName']) => {
      user.challengeName = name;
      resolve(user);
    };
    call({
      onSuccess: () => {
        user.challengeName = undefined;
        resolve(user);
      },
      onFailure: reject,
      newPasswordRequired: () => challenge('NEW_PASSWORD_REQUIRED'),
      mfaRequired: challenge,
      totpRequired: challenge,
      mfaSetup: challenge,
      selectMFAType: challenge,
      customChallenge: () => challenge('CUSTOM_CHALLENGE'),
    });
  });

async function authenticate(user: PoolUser, userName: string, password: string) {
  const { AuthenticationDetails } = await loadLibrary();
  const details = new AuthenticationDetails({ Username: userName, Password: password });
  user.setAuthenticationFlowType('USER_SRP_AUTH');
  return authentication(user, (callbacks) => user.authenticateUser(details, callbacks));
}

const sessionOf = (user: PoolUser): Promise<CognitoUserSession> =>
  answer((callback) => user.getSession(callback));

/** The signed-in user's name, or the empty text. It needs neither the library nor the network. */
export async function getUserName(): Promise<string> {
  if (!settings) return '';
  const sessions = await storage();
  const key = `CognitoIdentityServiceProvider.${settings.clientId}.LastAuthUser`;
  return sessions.getItem(key) ?? '';
}

const storedUser = async (): Promise<PoolUser | null> =>
  (await getUserName()) ? (await pool()).getCurrentUser() : null;

const tokenOf = (session: CognitoUserSession) => session.getAccessToken().getJwtToken();

/** The session, renewed if its token has run out or is the one that a service has refused. */
async function liveSession(user: PoolUser, refusedToken?: string): Promise<CognitoUserSession> {
  const twin = await poolUser(user.getUsername());
  const session = await sessionOf(twin);
  if (tokenOf(session) !== refusedToken) return session;
  return answer((callback) => twin.refreshSession(session.getRefreshToken(), callback));
}

let whenRefused = async (): Promise<void> => {};

type SignedIn = { user: PoolUser; session: CognitoUserSession };

/** Sessions that are being read or renewed, by the refused token that each replaces, if any. */
const pendingSessions = new Map<string | undefined, Promise<SignedIn>>();

async function signedIn(refusedToken?: string): Promise<SignedIn> {
  const user = await storedUser();
  if (!user) throw new Error('The user is not authenticated');
  const sessions = await storage();
  const prefix = `CognitoIdentityServiceProvider.${configured().clientId}.${user.getUsername()}`;
  const stored = (name: string) => sessions.getItem(`${prefix}.${name}`);
  const refreshToken = stored('refreshToken');
  const isSameSession = () => stored('refreshToken') === refreshToken;

  const session = await liveSession(user, refusedToken).catch(async (error: Error) => {
    if (REFUSALS.includes(error.name) && isSameSession()) {
      forgetSession(user);
      await whenRefused();
    }
    throw error;
  });
  if (!isSameSession()) throw new Error('The user is not authenticated');
  if (tokenOf(session) !== stored('accessToken')) user.setSignInUserSession(session);
  return { user, session: await sessionOf(user) };
}

/** Many requests ask at the same time; a session is renewed once for all of them. */
function currentSession(refusedToken?: string): Promise<SignedIn> {
  const pending: Promise<SignedIn> =
    pendingSessions.get(refusedToken) ??
    signedIn(refusedToken).finally(() => {
      if (pendingSessions.get(refusedToken) === pending) pendingSessions.delete(refusedToken);
    });
  pendingSessions.set(refusedToken, pending);
  return pending;
}

function forgetSession(user: PoolUser): void {
  user.signOut();
  pendingSessions.clear();
}

interface Departure {
  session: Promise<CognitoUserSession>;
  /** Ends the session at the provider too, if the provider can be reached. */
  end: () => void;
}

/** The last user's session, kept after the sign-out to tell the services of it in that user's name. */
let departure: Promise<Departure | undefined> | undefined;

async function depart(): Promise<Departure | undefined> {
  const stored = await storedUser();
  if (!stored) return;
  const user = await poolUser(stored.getUsername());
  // Reads the stored session before the next line deletes it.
  const session = sessionOf(user);
  forgetSession(stored);
  const end = () => session.then(() => user.signOut(() => {})).catch(() => {});
  return { session, end };
}

/**
 * Takes a step of a sign-in. If the user leaves the sign-in or begins another before the answer
 * comes, the step changes no session and its promise never settles.
 */
async function takeStep(user: PoolUser, step: () => Promise<PoolUser>): Promise<PoolUser> {
  newcomer = user;
  departure = undefined;
  const outcome = step();
  await Promise.allSettled([outcome]);
  return user === newcomer ? outcome : new Promise(() => {});
}

export const identity = {
  async signIn(userName: string, password: string): Promise<PoolUser> {
    const user = await poolUser(userName);
    return takeStep(user, () => authenticate(user, userName, password));
  },

  confirmSignIn: (user: PoolUser, code: string, mfaType: string): Promise<PoolUser> =>
    takeStep(user, () =>
      authentication(user, (callbacks) => user.sendMFACode(code, callbacks, mfaType)),
    ),

  completeNewPassword: (
    user: PoolUser,
    password: string,
    attributes: Record<string, string>,
  ): Promise<PoolUser> =>
    takeStep(user, () =>
      authentication(user, (callbacks) =>
        user.completeNewPasswordChallenge(password, attributes, callbacks),
      ),
    ),

  /** Abandons the sign-in that is under way: a late answer signs nobody in. */
  leaveSignIn(): void {
    newcomer = undefined;
  },

  async forgotPassword(userName: string): Promise<void> {
    const user = await poolUser(userName);
    await outcome((callbacks) => user.forgotPassword(callbacks));
  },

  async forgotPasswordSubmit(userName: string, code: string, password: string): Promise<void> {
    const user = await poolUser(userName);
    await outcome<string>((callbacks) => user.confirmPassword(code, password, callbacks));
  },

  async changePassword(user: PoolUser, current: string, next: string): Promise<void> {
    await answer((callback) => user.changePassword(current, next, callback));
  },

  /** Fails as a sign-in with this password would, but leaves the session as it is. */
  async tryPassword(userName: string, password: string): Promise<void> {
    const { CognitoUser } = await loadLibrary();
    const user = new CognitoUser({
      Username: userName,
      Pool: await pool(),
      Storage: createMemoryStorage(),
    });
    await authenticate(user, userName, password);
  },

  /**
   * Signs the user out on this phone. Requests still go out in that user's name until the returned
   * function is called, which ends the session at the provider too, or until somebody signs in.
   */
  async leave(): Promise<() => void> {
    newcomer = undefined;
    const own = depart();
    departure = own;
    const left = await own;
    return () => {
      if (departure === own) departure = undefined;
      left?.end();
    };
  },

  async signOut(): Promise<void> {
    const end = await identity.leave();
    end();
  },

  /**
   * Sets what is done when the provider refuses to renew the session. The requests that wait for
   * the session fail only afterwards.
   */
  onSessionRefused(listener: () => Promise<void>): void {
    whenRefused = listener;
  },

  /** The signed-in user; rejects when nobody is signed in. */
  async getCurrentUser(): Promise<PoolUser> {
    const { user: stored, session } = await currentSession();
    // A new user object: the stored one may renew its session after its user has left, and would
    // store it in place of the next user's.
    const user = await poolUser(stored.getUsername());
    user.setSignInUserSession(session);
    user.attributes = session.getIdToken().payload;
    return user;
  },

  async getAccessToken(): Promise<string> {
    const left = await departure;
    return tokenOf(left ? await left.session : (await currentSession()).session);
  },

  /** Another token for one that a service has refused. */
  renewAccessToken: async (refused: string): Promise<string> =>
    tokenOf((await currentSession(refused)).session),

  async getPreferredMFA(user: PoolUser): Promise<string> {
    const data = await userData(user);
    return data.PreferredMfaSetting ?? data.UserMFASettingList?.[0] ?? 'NOMFA';
  },

  async setPreferredMFA(user: PoolUser, mfaType: string): Promise<string> {
    const enabled = (await userData(user)).UserMFASettingList ?? [];
    const settingOf = (type: string): IMfaSettings | null => {
      if (type === mfaType) return { Enabled: true, PreferredMfa: true };
      if (!enabled.includes(type)) return null;
      return { Enabled: mfaType !== 'NOMFA', PreferredMfa: false };
    };
    return answer((callback) =>
      user.setUserMfaPreference(settingOf('SMS_MFA'), settingOf('SOFTWARE_TOKEN_MFA'), callback),
    );
  },

  setupTOTP: (user: PoolUser): Promise<string> =>
    inTime((resolve, reject) => {
      user.associateSoftwareToken({ associateSecretCode: resolve, onFailure: reject });
    }),

  verifyTotpToken: (user: PoolUser, code: string): Promise<CognitoUserSession> =>
    outcome((callbacks) => user.verifySoftwareToken(code, 'My TOTP device', callbacks)),

  /** What the provider holds now; the session's token still has what was there when it was made. */
  getAttribute: async (user: PoolUser, name: string): Promise<string | undefined> =>
    (await userData(user)).UserAttributes.find(({ Name }) => Name === name)?.Value,

  updateAttribute: (user: PoolUser, name: string, value: string): Promise<string> =>
    answer((callback) => user.updateAttributes([{ Name: name, Value: value }], callback)),

  async sendAttributeCode(name: string): Promise<void> {
    const user = await identity.getCurrentUser();
    await outcome<string>((callbacks) => user.getAttributeVerificationCode(name, callbacks));
  },

  async submitAttributeCode(name: string, code: string): Promise<string> {
    const user = await identity.getCurrentUser();
    return outcome((callbacks) => user.verifyAttribute(name, code, callbacks));
  },
};

// The library's cached answer would miss changes that were made elsewhere.
const userData = (user: PoolUser): Promise<UserData> =>
  answer((callback) => user.getUserData(callback, { bypassCache: true }));
