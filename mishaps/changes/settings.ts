/*
 * Lists changes made on the settings screens as data: `open` brings the app to the last step
 * before a change, and `send` takes that step. `makes` then names the state that the change leads
 * to, with the value as text or as a pattern. `index.ts` pairs the entries with mishaps, and reads
 * flags such as `beside` to leave out pairs that don't fit. What `open` has already sent therefore
 * isn't the change itself, and each `send` relies on the screen where its `open` stops.
 */
import { totp } from '../../simulator/identity/totp';
import type { Change, Hand } from '../change';

/**
 * `row` may be an identifier, such as `profile`, or a visible label, such as `Internet
 * Connection`. The screens in `views.ts` are opened this way too.
 */
export const openSetting = ({ press }: Hand, row: string): Promise<void> =>
  press('tab-bar-settings-stack-button', 'All settings', row);

/**
 * The entries that read a code pass this same account to `simulator.code`, so the code belongs to
 * the user who is signed in.
 */
const account = 'two-chargers@example.com';

/**
 * Ends with a code already sent. It types no phone number, so it counts on one being in the field.
 * Waiting for "Resend code" keeps callers from going on before the app has moved to the code's
 * screen.
 */
async function askForCode(hand: Hand) {
  await openSetting(hand, '2-step-verification');
  await hand.press('security-option-sms');
  await hand.see('setup-sms-phone-input');
  await hand.press('Send Code');
  await hand.see('Resend code');
}

export const settings: Change[] = [
  {
    name: "the account's name",
    account,
    async open(hand) {
      await openSetting(hand, 'profile');
      await hand.fill('profile-name-input', 'Somebody else');
    },
    send: ({ press }) => press('profile-save-button'),
    makes: { 'account / fullName': '"Somebody else"' },
    // Changes another field than the walk does: the phone number here, the name there. So both
    // changes can be told apart afterwards. Mishaps marked `isRevisited` are paired with a sending
    // entry only if it has a `beside`.
    beside(owner) {
      owner.phoneNumber = '+14155550177';
    },
  },
  {
    name: "the home's name",
    account,
    async open(hand) {
      await openSetting(hand, 'name-of-home');
      await hand.fill('home-name-input', 'Somewhere');
    },
    send: ({ press }) => press('home-name-save-button'),
    makes: { 'home 0 / name': '"Somewhere"' },
  },
  {
    name: 'a kind of notifications',
    account,
    open: (hand) => openSetting(hand, 'notifications'),
    // There is no save button: pressing the kind is itself the change, so `open` has to stop at
    // the list.
    send: ({ press }) => press('Monthly report'),
    makes: { 'preferences / reports': '"OPT_IN"' },
  },
  {
    name: 'the always-on circuits',
    account,
    async open(hand) {
      await openSetting(hand, 'always-on-circuits');
      await hand.press('Freezer');
    },
    send: ({ press }) => press('Save circuits'),
    tells: /^Circuits have been marked/,
    makes: { 'Freezer / load / alwaysOn': /./ },
    // Marks the washer in the home's own data while the app has only the freezer selected. Without
    // a home, a panel or a washer it does nothing.
    beside(owner) {
      const circuits = owner.homes()[0]?.panels[0]?.circuits;
      const washer = circuits?.find(({ name }) => name === 'Washer');
      if (washer) washer.load.alwaysOn = true;
    },
  },
  {
    name: 'the phone number for codes',
    account,
    // The number is typed without a country code, and stored with one: 4155550199 becomes
    // +14155550199.
    async open(hand) {
      await openSetting(hand, '2-step-verification');
      await hand.press('security-option-sms');
      await hand.fill('setup-sms-phone-input', '4155550199');
    },
    send: ({ press }) => press('Send Code'),
    makes: { 'account / numberForCodes': '"+14155550199"' },
    touches: 'account / (phone|code)',
  },
  {
    name: 'codes by text message',
    account,
    open: askForCode,
    // The code is read only now, after `askForCode` has had it sent. Filling in the field is the
    // whole change, with no button after it.
    send: async ({ fill, simulator }) => fill('otp-input', await simulator.code(account)),
    tells: /^Two-Factor Authentication Enabled$/,
    makes: { 'account / secondFactor': '"SMS_MFA"' },
    touches: 'account / code',
  },
  {
    name: 'a code sent again',
    account,
    open: askForCode,
    send: ({ press }) => press('Resend code'),
    makes: { 'account / code': /\d/ },
  },
  {
    name: 'the second step removed',
    account,
    // A second step must exist before it can be removed, so this first turns on codes by text
    // message. Only the last "Remove", in `send`, is the change that counts.
    async open(hand) {
      await askForCode(hand);
      await hand.fill('otp-input', await hand.simulator.code(account));
      await hand.press('Remove SMS Authenticator');
    },
    send: ({ press }) => press('Remove'),
    makes: { 'account / secondFactor': 'null' },
    closes: true,
  },
  {
    name: 'the authenticator app',
    account,
    // Pressing `security-key` comes before "Continue" because `send` needs the key from
    // `copied()`.
    async open(hand) {
      await openSetting(hand, '2-step-verification');
      await hand.press('security-option-totp', 'security-key', 'Continue');
    },
    // Such codes depend on the time, so this one is computed at the moment of sending. One
    // computed in `open` could be out of date by then.
    send: ({ fill, copied }) => fill('otp-input', totp(copied(), Date.now())),
    makes: { 'account / secondFactor': '"SOFTWARE_TOKEN_MFA"' },
    touches: 'account / authenticatorKey',
  },
  {
    name: 'Alexa connected',
    account,
    // Connecting takes two approvals in the browser. The first belongs to `open`; the second, at
    // the address with `via=web`, completes the connection and is left to `send`.
    async open(hand) {
      await openSetting(hand, 'alexa');
      await hand.press('Connect to Alexa');
      await hand.allow('alexa-browser', '/oauth2/authorize');
    },
    send: ({ allow }) => allow('alexa-browser', 'via=web'),
    makes: { 'account / alexaEnabled': 'true' },
  },
  {
    name: 'Alexa disconnected',
    account,
    // Goes through both approvals, then waits for the button that `send` presses. It shows that
    // the app knows of the connection.
    async open(hand) {
      await openSetting(hand, 'alexa');
      await hand.press('Connect to Alexa');
      await hand.allow('alexa-browser', '/oauth2/authorize');
      await hand.allow('alexa-browser', 'via=web');
      await hand.see('Disconnect Alexa');
    },
    send: ({ press }) => press('Disconnect Alexa'),
    makes: { 'account / alexaEnabled': 'false' },
  },
  {
    name: 'the password',
    account,
    // The first field needs the password that the account has now; the other two must agree with
    // each other.
    async open(hand) {
      await openSetting(hand, 'update-password');
      await hand.fill('current-password-input', 'Simulated-Home-1');
      await hand.fill('new-password-input', 'Another-Home-2');
      await hand.fill('repeated-password-input', 'Another-Home-2');
    },
    send: ({ press }) => press('update-password-button'),
    tells: /^Your password has been updated/,
    makes: { 'account / password': '"Another-Home-2"' },
  },
  {
    name: "a panel's name in the settings",
    account: 'kindra-panels@example.com',
    async open(hand) {
      await openSetting(hand, 'software-and-serial');
      await hand.press('Edit');
      await hand.fill('editable-text-input', 'Nowhere');
    },
    // The name is edited in place, so confirming the field saves it.
    send: ({ enter }) => enter('editable-text-input'),
    makes: { 'Cottage / name': '"Nowhere"' },
  },
  {
    name: "the panel's Wi-Fi",
    account,
    async open(hand) {
      await openSetting(hand, 'Internet Connection');
      await hand.press('WiFi Network', 'wifi-network-Neighbours');
      await hand.fill('wifi-password-input', 'long enough');
    },
    send: ({ press }) => press('Connect to WiFi'),
    makes: { '/ network': '"Neighbours"', 'links / wifi': '"Neighbours"' },
  },
  {
    name: 'an invitation',
    account,
    async open(hand) {
      await openSetting(hand, 'home-members');
      await hand.press('add-member-button');
      await hand.fill('add-member-email-input', 'kim@example.com');
    },
    // The count includes the new invitation: one member before, two after.
    send: ({ press }) => press('Send invite'),
    makes: { 'members / count': '2' },
    touches: 'members',
  },
  {
    name: 'a rate plan removed',
    account,
    // The button on the page and the one in the dialog have the same label. Waiting for the dialog
    // makes sure that the press in `send` confirms the removal instead of opening the dialog
    // again.
    async open(hand) {
      await openSetting(hand, 'utility-rate-plan');
      await hand.press('Remove Rate Plan');
      await hand.see('remove-rate-plan-alert-modal');
    },
    send: ({ press }) => press('Remove Rate Plan'),
    makes: { 'home 0 / tariffId': 'null' },
  },
  {
    name: 'a rate plan saved',
    account,
    async open(hand) {
      await openSetting(hand, 'utility-rate-plan');
      await hand.press('Edit', 'Next', 'Bay Electric', 'TOU-D (Weekday Nights)');
    },
    send: ({ press }) => press('Save Rate Plan'),
    // Saving a plan also sets the chargers to its off-peak hours, and "Updated" says so.
    tells: /^(Updated|Rate Plan Saved)$/,
    makes: { 'home 0 / tariffId': /\d/ },
    touches: 'charger /',
  },
  {
    name: 'the utility rate',
    account: 'grid-charger@example.com',
    // This form is under the statistics and not in the settings, so `openSetting` is of no use
    // here. The rate is stored as a hundredth of what is typed: 30 becomes 0.3.
    async open({ press, fill }) {
      await press('tab-bar-stats-stack-button', 'Cost ($)', 'Flat rate');
      await fill('flat-rate-form-text-input', '30');
    },
    send: ({ press }) => press('Simulate cost'),
    makes: { 'ratePlan / rate': '0.3' },
    touches: 'ratePlan',
  },
];
