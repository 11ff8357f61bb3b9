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

/** Opens it when it is first needed, and again after a failure: a locked phone keeps its secrets. */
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

// The sign-in screen shows before anybody signs in, so the library comes when it is needed.
const loadLibrary = () => import('amazon-cognito-identity-js');

const pool = openedOnce(async (): Promise<CognitoUserPool> => {
  const { userPoolId, clientId, endpoint } = configured();
  const { CognitoUserPool } = await loadLibrary();
  return new CognitoUserPool({
    UserPoolId: userPoolId,
    ClientId: clientId,
    endpoint,
    Storage: await storage(),
    AdvancedSecurityDataCollectionFlag: false,
  });
});

/** One call of the library's, whose last argument is a callback of an error and a result. */
const answer = <Result>(
  call: (callback: (error?: unknown, result?: Result) => void) => void,
): Promise<Result> =>
  new Promise((resolve, reject) => {
    call((error, result) => (error ? reject(error) : resolve(result as Result)));
  });

/** The same for calls that take one callback for success and one for failure. */
const outcome = <Result>(
  call: (callbacks: {
    onSuccess: (result: Result) => void;
    onFailure: (error: unknown) => void;
  }) => void,
): Promise<Result> =>
  new Promise((resolve, reject) => {
    call({ onSuccess: resolve, onFailure: reject });
  });

async function poolUser(userName: string): Promise<PoolUser> {
  const [{ CognitoUser }, userPool, sessions] = await Promise.all([
    loadLibrary(),
    pool(),
    storage(),
  ]);
  return new CognitoUser({ Username: userName, Pool: userPool, Storage: sessions });
}

/** Ends with the user, who is signed in unless `challengeName` names what is still asked. */
const authentication = (
  user: PoolUser,
  call: (callbacks: IAuthenticationCallback) => void,
): Promise<PoolUser> =>
  new Promise((resolve, reject) => {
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

async function signedIn(): Promise<{ user: PoolUser; session: CognitoUserSession }> {
  const user: PoolUser | null = (await getUserName()) ? (await pool()).getCurrentUser() : null;
  if (!user) throw new Error('The user is not authenticated');
  return { user, session: await sessionOf(user) };
}

let pendingSession: ReturnType<typeof signedIn> | undefined;

/** Many requests ask at the same time; an expired session is renewed once for all of them. */
function currentSession(): ReturnType<typeof signedIn> {
  pendingSession ??= signedIn().finally(() => {
    pendingSession = undefined;
  });
  return pendingSession;
}

export const identity = {
  signIn: async (userName: string, password: string): Promise<PoolUser> =>
    authenticate(await poolUser(userName), userName, password),

  confirmSignIn: (user: PoolUser, code: string, mfaType: string): Promise<PoolUser> =>
    authentication(user, (callbacks) => user.sendMFACode(code, callbacks, mfaType)),

  completeNewPassword: (
    user: PoolUser,
    password: string,
    attributes: Record<string, string>,
  ): Promise<PoolUser> =>
    authentication(user, (callbacks) =>
      user.completeNewPasswordChallenge(password, attributes, callbacks),
    ),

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

  /** Whether the pool takes this password, tried on a user apart so that the session stays. */
  async checkPassword(userName: string, password: string): Promise<boolean> {
    const { CognitoUser } = await loadLibrary();
    const user = new CognitoUser({
      Username: userName,
      Pool: await pool(),
      Storage: createMemoryStorage(),
    });
    return authenticate(user, userName, password).then(
      () => true,
      () => false,
    );
  },

  /** Ends the session here in every case, at the provider when it can be reached. */
  async signOut(): Promise<void> {
    const user = (await getUserName()) ? (await pool()).getCurrentUser() : null;
    if (!user) return;
    await answer((callback) => user.signOut(callback)).catch(() => user.signOut());
  },

  /** The signed-in user; rejects when nobody is signed in. */
  async getCurrentUser(): Promise<PoolUser> {
    const { user, session } = await currentSession();
    user.attributes = session.getIdToken().payload;
    return user;
  },

  async getAccessToken(): Promise<string> {
    const { session } = await currentSession();
    return session.getAccessToken().getJwtToken();
  },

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
    new Promise((resolve, reject) => {
      user.associateSoftwareToken({ associateSecretCode: resolve, onFailure: reject });
    }),

  verifyTotpToken: (user: PoolUser, code: string): Promise<CognitoUserSession> =>
    outcome((callbacks) => user.verifySoftwareToken(code, 'My TOTP device', callbacks)),

  /** What the provider holds now; the session's token still has what was there at sign-in. */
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

// The library keeps an answer of its own, which doesn't know of changes made elsewhere.
const userData = (user: PoolUser): Promise<UserData> =>
  answer((callback) => user.getUserData(callback, { bypassCache: true }));
