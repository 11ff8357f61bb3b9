/*
 * Lists changes made around signing in, resetting a password and joining a home, in the same form
 * as the settings: `open` leads up to a change and `send` makes it. Entries marked `isAtTheDoor`
 * are kept away from mishaps that need a user at home. Some need a state that the account doesn't
 * start with, and `prepare` creates it in the simulated account. Entries with `home: 1` concern
 * the second home, since homes are counted from zero.
 */
import { totp } from '../../simulator/identity/totp';
import { identityOf, sendResetLink } from '../../simulator/identity/users';
import type { Account } from '../../simulator/world';
import type { Change, Hand } from '../change';

/**
 * Returns right after the press, without waiting for an answer. Callers go on with something that
 * only the next screen has, such as the field for a code.
 */
async function enterPassword({ press, fill }: Hand, account: string, password: string) {
  await fill('login-email-input', account);
  await fill('login-password-input', password);
  await press('login-button');
}

/** Makes the second home one whose invitation the user hasn't accepted yet. */
function beInvited(guest: Account) {
  // `device/home.ts` gives most accounts a second home, the cabin, and this turns it into an open
  // invitation. An account with a single home stays as it is.
  const home = guest.homes()[1];
  if (home) home.accepted = false;
}

/** The changes on the way into a home: at the sign-in, or after an invitation. */
export const signIn: Change[] = [
  {
    name: "a sign-in's second step",
    account: 'code@example.com',
    isAtTheDoor: true,
    // The password is only the first half. The field for the code appears once it has been
    // accepted, so `send` can't run into the sign-in form.
    async open(hand) {
      await enterPassword(hand, 'code@example.com', 'Simulated-Home-1');
      await hand.see('otp-input');
    },
    // The key is fixed here because the app doesn't show it during a sign-in, unlike when the
    // authenticator app is set up. The code is computed on sending, since it depends on the time.
    send: ({ fill }) => fill('otp-input', totp('JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP', Date.now())),
    makes: { 'account / signIns': /\d/ },
    needsAnswer: true,
    touches: 'account / preferences',
  },
  {
    name: 'a forgotten password',
    account: 'sunny@example.com',
    isAtTheDoor: true,
    async open({ press, fill }) {
      await press(/Forgot password/);
      await fill(/Enter your email address/, 'sunny@example.com');
    },
    send: ({ press }) => press('Send Email'),
    tells: /^Email sent$/,
    makes: { 'account / code': /\d/ },
  },
  {
    name: 'a new password in place of a forgotten one',
    account: 'sunny@example.com',
    isAtTheDoor: true,
    // Has to come before `open`, which reads the code that this creates and builds the link from
    // it.
    prepare: (owner) => sendResetLink(identityOf(owner)),
    async open({ follow, fill, simulator }) {
      const code = await simulator.code('sunny@example.com');
      await follow(`reset_password?email=sunny@example.com&code=${code}`);
      await fill('reset-password-input', 'Another-Home-2');
      await fill('reset-password-repeat-input', 'Another-Home-2');
    },
    send: ({ press }) => press('Save Password'),
    tells: /^New password saved$/,
    makes: { 'account / password': '"Another-Home-2"' },
    touches: 'account / code',
  },
  {
    name: 'an account created from an invitation',
    account: 'new@example.com',
    isAtTheDoor: true,
    isBinding: true,
    // The link already names the user and carries a code, so nobody signs in first. The checkbox
    // belongs to the terms, whose acceptance is stored together with the password. `touches`
    // begins with the account's address, which limits it to this account.
    async open({ follow, fill, press }) {
      await follow('first_login?user=new@example.com&email=new@example.com&code=Welcome-Home-1');
      await fill('create-account-name-input', 'Alex Rivera');
      await fill('create-account-phone-input', '4155550132');
      await fill('create-account-password-input', 'Another-Home-2');
      await fill('create-account-repeat-password-input', 'Another-Home-2');
      await press('checkbox');
    },
    send: ({ press }) => press('Save Changes'),
    makes: { 'account / password': '"Another-Home-2"', 'account / acceptedTermsAt': /\d/ },
    touches: '^new@example.com: account /',
  },
  {
    name: 'an invitation sent again',
    account: 'new@example.com',
    isAtTheDoor: true,
    async open({ press, fill }) {
      await press(/Resend Access Link/);
      await fill(/Enter your email address/, 'new@example.com');
    },
    send: ({ press }) => press('Resend Link'),
    makes: { 'account / invitedAt': /./ },
  },
  {
    name: 'new terms of service',
    account: 'terms@example.com',
    isAtTheDoor: true,
    // The checkbox is on the page with the new terms, which comes up after the password and before
    // the home.
    async open(hand) {
      await enterPassword(hand, 'terms@example.com', 'Simulated-Home-1');
      await hand.press('checkbox');
    },
    send: ({ press }) => press('Continue'),
    makes: { 'account / acceptedTermsAt': /\d/ },
    // Going back signs the user out. Accepting opens the home, and the app stores default preferences.
    touches: 'account / (preferences|signIns)',
    closes: true,
    isAskedAgain: true,
  },
  {
    name: 'an invitation accepted',
    account: 'invited@example.com',
    // Pressing the invitation only opens the form for a name. "Next" sends the name, so `open`
    // stops before it.
    async open({ press, fill }) {
      await press(/^You have been invited/);
      await fill('name-your-home-input', 'Seaside');
    },
    send: ({ press }) => press('Next'),
    isBinding: true,
    home: 1,
    makes: { 'home 1 / name': '"Seaside"' },
    touches: 'home 1 /',
  },
  {
    name: 'the always-on circuits of a home just joined',
    account: 'invited@example.com',
    // "Next" has already named the home by the time `open` ends. What remains for `send` is the
    // choice of circuits.
    async open({ press, fill }) {
      await press(/^You have been invited/);
      await fill('name-your-home-input', 'Seaside');
      await press('Next', 'Well pump');
    },
    send: ({ press }) => press('Save circuits'),
    isBinding: true,
    home: 1,
    makes: { 'Well pump / load / alwaysOn': 'true' },
    touches: 'alwaysOn|outstandingOnboarding',
  },
  {
    name: 'an invitation to a home with a name',
    account: 'sunny@example.com',
    prepare: beInvited,
    // Only looks, because here a press on the invitation accepts it at once: the home has a name,
    // and no form comes in between.
    open: ({ see }) => see(/^You have been invited/),
    send: ({ press }) => press(/^You have been invited/),
    isBinding: true,
    home: 1,
    makes: { 'home 1 / accepted': 'true' },
  },
  {
    name: "a panel's name in a home just joined",
    account: 'kindra-panels@example.com',
    prepare: beInvited,
    async open({ press, fill }) {
      // The Circuits tab already shows the first home when the user accepts and opens the new one.
      await press('Circuits', 'In Panel', 'Flow');
      // Opening the new home also brings up the panel selector, which has to be closed before the
      // tabs can be used.
      await press(/^You have been invited/, 'panel-selector-close');
      // Goes to the circuits again, now those of the second home. `makes` expects the name on a
      // panel of `home 1`, so a name that ended up in the first home wouldn't count.
      await press('Circuits', 'In Panel', 'Edit');
      await fill('editable-text-input', 'Nowhere');
    },
    send: ({ enter }) => enter('editable-text-input'),
    home: 1,
    makes: { 'home 1 / panels / House / name': '"Nowhere"' },
  },
];
