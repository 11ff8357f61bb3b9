/*
 * Answers the identity provider's calls: a header names the operation, a table holds its function,
 * and an IdentityError thrown on the way becomes a reply with status 400. A sign-in takes several
 * calls. InitiateAuth opens a session with a password handshake, and RespondToAuthChallenge finds
 * that session and passes the answers to the function for the challenge, which leads to a further
 * challenge in a new session or to the tokens. The functions change the shared identities and
 * accounts in place, so a change counts from the next call on.
 */
import { randomUUID } from 'node:crypto';
import { beginHandshake, type Handshake } from '../identity/srp';
import { isTotp } from '../identity/totp';
import {
  checkCode,
  checkPassword,
  type Identity,
  IdentityError,
  identityOf,
  newAuthenticatorKey,
  sendCode,
  sendResetLink,
} from '../identity/users';
import type { Service } from '../service';
import {
  accountOfToken,
  beginSignIn,
  issueToken,
  revokeSignIn,
  type SignIn,
  signIns,
  signInsOf,
} from '../tokens';
import type { World } from '../world';

const POOL = 'simulated';
const SIGN_IN_FAILED = 'Incorrect username or password.';

type Parameters = Record<string, string>;
interface Input {
  AuthFlow?: string;
  AuthParameters?: Parameters;
  ChallengeName?: string;
  ChallengeResponses?: Parameters;
  Session?: string;
  AccessToken?: string;
  Username?: string;
  Password?: string;
  ConfirmationCode?: string;
  PreviousPassword?: string;
  ProposedPassword?: string;
  UserCode?: string;
  Code?: string;
  Token?: string;
  UserAttributes?: { Name: string; Value: string }[];
  SMSMfaSettings?: { Enabled?: boolean; PreferredMfa?: boolean };
  SoftwareTokenMfaSettings?: { Enabled?: boolean; PreferredMfa?: boolean };
}

/** The sign-ins that have been begun, by session. */
const sessions = new Map<string, { identity: Identity; handshake?: Handshake }>();

/**
 * A call of this function doesn't narrow types, because the constant has no type annotation of its
 * own. Where later lines need the compiler to know that a value exists, the error is thrown
 * directly instead.
 */
const fail = (type: string, message: string): never => {
  throw new IdentityError(type, message);
};

/**
 * The map keeps the order of insertion, and `lastSessionOf` relies on that to find the newest
 * session. Only the password step passes a handshake.
 */
function openSession(identity: Identity, handshake?: Handshake): string {
  const session = randomUUID();
  sessions.set(session, { identity, handshake });
  return session;
}

/**
 * Every path of a first sign-in ends here, so the count of wrong passwords is set back once the
 * second factor, if there is one, has been passed as well.
 */
function signedIn(identity: Identity) {
  const signIn = beginSignIn(identity.account);
  identity.wrongPasswords = 0;
  return {
    AuthenticationResult: { ...tokens(identity, signIn), RefreshToken: signIn.refreshToken },
  };
}

/**
 * Both tokens carry the origin of their sign-in, so renewed tokens have the same origin as the
 * first ones. The refresh token is left to `signedIn`: a renewal hands out none. `ExpiresIn` has
 * to agree with the lifetime given to `issueToken`, in seconds.
 */
function tokens({ account }: Identity, { origin: origin_jti }: SignIn) {
  return {
    AccessToken: issueToken(account, 3600, { origin_jti }),
    IdToken: issueToken(account, 3600, {
      origin_jti,
      email: account.email,
      name: account.fullName,
    }),
    ExpiresIn: 3600,
    TokenType: 'Bearer',
  };
}

/** The challenge that follows the right password, or the tokens if there is none. */
function nextStep(identity: Identity) {
  const { account, secondFactor } = identity;
  const parameters = { USER_ID_FOR_SRP: account.id };
  // The new password comes before the second factor. Its answer clears the flag and calls this
  // function again, which then goes on to the checks below.
  if (identity.mustChangePassword) {
    return {
      ChallengeName: 'NEW_PASSWORD_REQUIRED',
      Session: openSession(identity),
      ChallengeParameters: {
        ...parameters,
        requiredAttributes: '[]',
        userAttributes: JSON.stringify({ email: account.email }),
      },
    };
  }
  if (!secondFactor) return signedIn(identity);
  // Only a text message needs a code to be sent; an authenticator app makes its own. The reply
  // shows just the last four digits, so +14155550100 becomes +*******0100.
  if (secondFactor === 'SMS_MFA') sendCode(identity, identity.phoneNumber);
  return {
    ChallengeName: secondFactor,
    Session: openSession(identity),
    ChallengeParameters: {
      ...parameters,
      CODE_DELIVERY_DELIVERY_MEDIUM: 'SMS',
      CODE_DELIVERY_DESTINATION: `+*******${identity.phoneNumber.slice(-4)}`,
    },
  };
}

const respond: Record<
  string,
  (world: World, identity: Identity, answers: Parameters, handshake?: Handshake) => object
> = {
  PASSWORD_VERIFIER(world, identity, answers, handshake) {
    const { PASSWORD_CLAIM_SIGNATURE = '', TIMESTAMP = '' } = answers;
    // A session without a handshake counts as a wrong password. The result goes to `checkPassword`
    // even when it is false, and that call has to throw then, since the next step follows
    // directly.
    const isRight = handshake?.verify(PASSWORD_CLAIM_SIGNATURE, TIMESTAMP) ?? false;
    checkPassword(identity, isRight, world.clock.now());
    return nextStep(identity);
  },

  NEW_PASSWORD_REQUIRED(_world, identity, answers) {
    // A weak password throws here, before the flag is cleared, so the user still has to choose
    // one. With the flag left set, `nextStep` would ask for a new password again.
    setPassword(identity, answers.NEW_PASSWORD ?? '');
    identity.mustChangePassword = false;
    identity.phoneNumber = answers['userAttributes.phone_number'] ?? '';
    return nextStep(identity);
  },

  SOFTWARE_TOKEN_MFA(_world, identity, answers) {
    const code = answers.SOFTWARE_TOKEN_MFA_CODE ?? '';
    // Authenticator codes are checked against the real time, on which authenticator apps base
    // them, and not against the world's clock, which `checkPassword` gets.
    if (!isTotp(identity.authenticatorKey ?? '', code, Date.now())) {
      fail('CodeMismatchException', 'Invalid code received for user');
    }
    return signedIn(identity);
  },

  SMS_MFA(_world, identity, answers) {
    checkCode(identity, answers.SMS_MFA_CODE ?? '');
    return signedIn(identity);
  },
};

function setPassword(identity: Identity, password: string): void {
  // The underscore is named on its own because \w includes it. "sunshine_1" passes with ten
  // characters, a digit and a symbol; "sunshine12" fails for want of a symbol, and a space doesn't
  // count as one.
  const isStrong = password.length >= 10 && /\d/.test(password) && /[^\w\s]|_/.test(password);
  if (!isStrong) fail('InvalidPasswordException', 'Password did not conform with policy');
  identity.account.password = password;
}

function signedInIdentity(world: World, token = ''): Identity {
  const account = accountOfToken(world, token);
  if (!account) throw new IdentityError('NotAuthorizedException', 'Access Token has expired');
  return identityOf(account);
}

function findIdentity(world: World, username = ''): Identity {
  const account = world.find(username);
  if (!account) throw new IdentityError('UserNotFoundException', 'User does not exist.');
  return identityOf(account);
}

const operations: Record<string, (world: World, input: Input) => object> = {
  InitiateAuth(world, { AuthFlow, AuthParameters = {} }) {
    // A renewal needs no session or password: the refresh token is itself the key of the sign-in.
    // It stays in use afterwards, and only the number of renewals changes.
    if (AuthFlow === 'REFRESH_TOKEN_AUTH' || AuthFlow === 'REFRESH_TOKEN') {
      const signIn = signIns.get(AuthParameters.REFRESH_TOKEN ?? '');
      const account = signIn && world.find(signIn.accountId);
      if (!account)
        throw new IdentityError('NotAuthorizedException', 'Refresh Token has been revoked');
      signIn.renewals += 1;
      return { AuthenticationResult: tokens(identityOf(account), signIn) };
    }
    const account = world.find(AuthParameters.USERNAME ?? '');
    // The same answer as for a wrong password, so that nobody learns which accounts exist.
    if (!account) throw new IdentityError('NotAuthorizedException', SIGN_IN_FAILED);
    const handshake = beginHandshake(
      POOL,
      account.id,
      account.password,
      AuthParameters.SRP_A ?? '0',
    );
    // The client has to compute its proof with the account's id, and not with the name that was
    // typed in, because the handshake was begun with the id.
    return {
      ChallengeName: 'PASSWORD_VERIFIER',
      Session: openSession(identityOf(account), handshake),
      ChallengeParameters: {
        SALT: handshake.salt,
        SECRET_BLOCK: handshake.secretBlock,
        SRP_B: handshake.publicKey,
        USERNAME: account.id,
        USER_ID_FOR_SRP: account.id,
      },
    };
  },

  RespondToAuthChallenge(world, { ChallengeName = '', ChallengeResponses = {}, Session = '' }) {
    // The fallback may find a session of a later step, which has no handshake. A password proof
    // sent for it then counts as wrong.
    const session = sessions.get(Session) ?? lastSessionOf(world, ChallengeResponses.USERNAME);
    if (!session)
      throw new IdentityError('NotAuthorizedException', 'Invalid session for the user.');
    const answer = respond[ChallengeName];
    if (!answer) throw new IdentityError('InvalidParameterException', 'Unknown challenge');
    return answer(world, session.identity, ChallengeResponses, session.handshake);
  },

  GetUser(world, { AccessToken }) {
    const { account, phoneNumber, phoneVerified, authenticatorKey, secondFactor } =
      signedInIdentity(world, AccessToken);
    // Attribute values are texts in this protocol, hence 'true' and `String(phoneVerified)` in
    // place of booleans.
    const attributes = {
      sub: account.id,
      email: account.email,
      email_verified: 'true',
      phone_number: phoneNumber,
      phone_number_verified: String(phoneVerified),
    };
    // The authenticator app is listed as long as a key is stored, even while text messages are
    // preferred. Text messages are listed only while they are the chosen factor.
    return {
      Username: account.id,
      UserAttributes: Object.entries(attributes).map(([Name, Value]) => ({ Name, Value })),
      UserMFASettingList: [
        ...(authenticatorKey ? ['SOFTWARE_TOKEN_MFA'] : []),
        ...(secondFactor === 'SMS_MFA' ? ['SMS_MFA'] : []),
      ],
      ...(secondFactor ? { PreferredMfaSetting: secondFactor } : {}),
    };
  },

  ForgotPassword(world, { Username }) {
    const identity = findIdentity(world, Username);
    if (identity.mustChangePassword) {
      fail('NotAuthorizedException', 'User password cannot be reset in the current state.');
    }
    sendResetLink(identity);
    return {
      CodeDeliveryDetails: {
        DeliveryMedium: 'EMAIL',
        Destination: 'a***@e***',
        AttributeName: 'email',
      },
    };
  },

  ConfirmForgotPassword(world, { Username, ConfirmationCode = '', Password = '' }) {
    const identity = findIdentity(world, Username);
    // The code is checked before anything changes. A password that is too weak also throws before
    // the lock and the counters are set back, so these are cleared only by a complete reset.
    checkCode(identity, ConfirmationCode);
    setPassword(identity, Password);
    Object.assign(identity, { wrongPasswords: 0, lockedUntil: 0, resetRequests: 0 });
    return {};
  },

  ChangePassword(world, { AccessToken, PreviousPassword, ProposedPassword = '' }) {
    const identity = signedInIdentity(world, AccessToken);
    if (identity.account.password !== PreviousPassword)
      fail('NotAuthorizedException', SIGN_IN_FAILED);
    setPassword(identity, ProposedPassword);
    return {};
  },

  AssociateSoftwareToken(world, { AccessToken }) {
    const identity = signedInIdentity(world, AccessToken);
    // The new key waits beside the old one, so codes from the old key go on working until
    // VerifySoftwareToken has seen a right code for the new one.
    identity.pendingKey = newAuthenticatorKey();
    return { SecretCode: identity.pendingKey };
  },

  VerifySoftwareToken(world, { AccessToken, UserCode = '' }) {
    const identity = signedInIdentity(world, AccessToken);
    if (!identity.pendingKey || !isTotp(identity.pendingKey, UserCode, Date.now())) {
      fail('EnableSoftwareTokenMFAException', 'Code mismatch');
    }
    // This stores the key but doesn't ask for it at sign-in yet; SetUserMFAPreference does that by
    // setting the second factor.
    identity.authenticatorKey = identity.pendingKey;
    return { Status: 'SUCCESS' };
  },

  SetUserMFAPreference(world, { AccessToken, SMSMfaSettings, SoftwareTokenMfaSettings }) {
    const identity = signedInIdentity(world, AccessToken);
    // The authenticator app wins if both are enabled, and a call that enables neither turns the
    // second factor off.
    if (SoftwareTokenMfaSettings?.Enabled) identity.secondFactor = 'SOFTWARE_TOKEN_MFA';
    else if (SMSMfaSettings?.Enabled) identity.secondFactor = 'SMS_MFA';
    else identity.secondFactor = null;
    // Only an explicit false removes the key. A call that just enables text messages leaves these
    // settings out and so keeps it.
    if (SoftwareTokenMfaSettings?.Enabled === false) identity.authenticatorKey = null;
    return {};
  },

  UpdateUserAttributes(world, { AccessToken, UserAttributes = [] }) {
    const identity = signedInIdentity(world, AccessToken);
    const phone = UserAttributes.find(({ Name }) => Name === 'phone_number')?.Value;
    if (phone && !/^\+\d{8,15}$/.test(phone)) {
      fail('InvalidParameterException', 'Invalid phone number format.');
    }
    // Sending the same number again changes nothing, so it stays verified. A new one counts as
    // unverified until VerifyUserAttribute gets the code sent here.
    if (phone && phone !== identity.phoneNumber) {
      identity.phoneNumber = phone;
      identity.phoneVerified = false;
      sendCode(identity, phone);
    }
    return { CodeDeliveryDetailsList: [] };
  },

  GetUserAttributeVerificationCode(world, { AccessToken }) {
    const identity = signedInIdentity(world, AccessToken);
    sendCode(identity, identity.phoneNumber);
    return { CodeDeliveryDetails: { DeliveryMedium: 'SMS', AttributeName: 'phone_number' } };
  },

  VerifyUserAttribute(world, { AccessToken, Code = '' }) {
    const identity = signedInIdentity(world, AccessToken);
    checkCode(identity, Code);
    identity.phoneVerified = true;
    return {};
  },

  GlobalSignOut(world, { AccessToken = '' }) {
    signInsOf(signedInIdentity(world, AccessToken).account).forEach(revokeSignIn);
    return {};
  },

  RevokeToken(_, { Token = '' }) {
    // Ends one sign-in, where GlobalSignOut ends all of the account's. An unknown token gets the
    // same empty answer as a known one.
    const signIn = signIns.get(Token);
    if (signIn) revokeSignIn(signIn);
    return {};
  },
};

/** The operations to note in the journal: those with which a signed-in user changes something. */
const CHANGES = /^(Change|SetUser|Update|Verify|GetUserAttributeVerificationCode)/;

/** The user's latest session, for an answer that names the user but no known session. */
function lastSessionOf(world: World, username?: string) {
  // If no account is found, no session can match, and the caller answers that the session is
  // invalid. The spread makes a copy, so reversing it leaves the map alone.
  const account = world.find(username ?? '');
  return [...sessions.values()].reverse().find(({ identity }) => identity.account === account);
}

/** The identity provider's protocol: the operation's name comes in a header. */
export const service: Service = {
  name: 'identity',
  delay: 40,
  reset: () => {
    sessions.clear();
    signIns.clear();
  },
  routes: {
    // Gives tests the code that is printed in the terminal.
    'GET /simulator/codes': ({ query }, world) => ({
      body: { code: findIdentity(world, query.get('account') ?? '').code },
    }),
    'POST /cognito': ({ headers, json }, world) => {
      // Takes what follows the last dot, so "Provider.GetUser" gives "GetUser". Without the header
      // the name is "undefined", which ends as an unknown operation.
      const name = String(headers['x-amz-target']).split('.').pop() ?? '';
      const contentType = { 'content-type': 'application/x-amz-json-1.1' };
      try {
        const operation = operations[name];
        if (!operation) throw new IdentityError('InvalidAction', `Unknown operation ${name}`);
        const input = json() as Input;
        const body = JSON.stringify(operation(world, input));
        // Runs after the operation, so a failed one leaves no note. An operation whose name
        // matches CHANGES must take an `AccessToken`, as the user's address is found through it.
        // The note's details stay empty, which keeps passwords and codes out of the journal.
        if (CHANGES.test(name)) {
          const { email } = signedInIdentity(world, input.AccessToken).account;
          world.journal.note(email, name, {});
        }
        return { headers: contentType, body };
      } catch (error) {
        // Other errors, such as a BadRequest, are passed on, because this reply's format needs the
        // type that an IdentityError carries.
        if (!(error instanceof IdentityError)) throw error;
        return {
          status: 400,
          headers: { ...contentType, 'x-amzn-errortype': error.type },
          body: JSON.stringify({ __type: error.type, message: error.message }),
        };
      }
    },
  },
};
