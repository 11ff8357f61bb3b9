/*
 * Describes what a homeowner changes in the gen3 account: panels, breakers, load management,
 * members, notifications, the password and Wi-Fi. Each entry walks up to the last press in `open`,
 * makes the change in `send` and names the values that the simulator should then hold. A starting
 * state comes from `prepare` before the sign-in, or in one case from `steer` during `open`. The
 * list itself stays private, and a copy with prefixed names is exported.
 */
import type { Circuit } from '../../simulator/homes/build';
import { circuitNamed } from '../../simulator/steering';
import { setPreference } from '../../simulator/traits/dispatches';
import { setRank, turnOff } from '../../simulator/traits/switches';
import type { Account } from '../../simulator/world';
import type { Change, Hand } from '../change';

/**
 * Every entry signs in with this account, so its first home needs the breakers that the steps
 * name, such as "Oven", "Dryer" and "Freezer".
 */
const account = 'gen3@example.com';

/**
 * Goes through the icon in the header of the home tab. The battery and charger changes import a
 * different function of the same name from `./settings`.
 */
const openSetting = ({ press }: Hand, row: string) =>
  press('home-tab-header-settings-icon-touchable', row);

const openPanel = ({ press }: Hand) => press('Hardware', 'Open the panel');

/** A `prepare` that changes this breaker of the first home. */
const having = (change: (breaker: Circuit) => void, name: string) => (owner: Account) => {
  // Runs only when an account is passed in, so `having` can be called while the list is being
  // built. A home without a panel is left as it is.
  const panel = owner.homes()[0]?.panels[0];
  if (panel) change(circuitNamed(panel, name));
};

const changes: Change[] = [
  {
    name: "a panel's name",
    account,
    async open(hand) {
      await openPanel(hand);
      await hand.press('panel-view-header-more-button', 'Edit panel name');
      await hand.fill(/-input-field/, 'Garage panel');
    },
    // The place keeps the panel's earlier name, so it is "Main panel / name" that has to read
    // "Garage panel".
    send: ({ press }) => press('Save'),
    makes: { 'Main panel / name': '"Garage panel"' },
  },
  {
    name: "a panel's name in the settings",
    account,
    async open(hand) {
      await openSetting(hand, 'Device serial & version');
      await hand.press('Edit Main panel');
      await hand.fill(/-input-field/, 'Garage panel');
    },
    send: ({ press }) => press('Save'),
    makes: { 'Main panel / name': '"Garage panel"' },
  },
  {
    name: 'the breaker map',
    account,
    async open(hand) {
      await openPanel(hand);
      await hand.press('panel-view-header-more-button', 'Send breaker map');
    },
    send: ({ press }) => press('send-breaker-map-sheet-footer-send-breaker-map-button'),
    makes: { 'breakerMaps / count': /./ },
    touches: 'breakerMaps',
  },
  {
    name: 'a breaker switched off',
    account,
    async open(hand) {
      await openPanel(hand);
      // The test id goes by the breaker's number. Number 6 is the oven, as `makes` shows.
      await hand.press('panel-breaker-6', 'breaker-toggle');
    },
    // Switching off has to be confirmed. Switching on doesn't, so in the next entry the toggle
    // itself is `send`.
    send: ({ press }) => press('I understand'),
    makes: { 'Oven / load / on': 'false' },
  },
  {
    name: 'a breaker switched on',
    account,
    prepare: having(turnOff, 'Oven'),
    async open(hand) {
      await openPanel(hand);
      await hand.press('panel-breaker-6');
    },
    send: ({ press }) => press('breaker-toggle'),
    makes: { 'Oven / load / on': 'true' },
  },
  {
    name: 'a paused breaker switched on',
    account,
    async open(hand) {
      const event = { account, isActive: true, names: ['Oven'] };
      // Pauses the oven through an event once the user is signed in, where `prepare` would run
      // before that. The toggle then brings up a question, and "Turn on anyway" ends the pause.
      // That is why `makes` looks at `held` and not at `on`.
      await hand.simulator.steer('load-management', event);
      await openPanel(hand);
      await hand.press('panel-breaker-6', 'breaker-toggle');
    },
    send: ({ press }) => press('Turn on anyway'),
    makes: { 'Oven / load / held': 'false' },
  },
  {
    name: "a breaker's name",
    account,
    async open(hand) {
      await openPanel(hand);
      await hand.press('panel-breaker-6', 'breaker-details-header-more-button');
      await hand.fill(/^edit-circuit-name-sheet-first-circuit/, 'Stove');
    },
    send: ({ press }) => press('Save'),
    makes: { 'Oven / name': '"Stove"' },
  },
  {
    name: 'a breaker in the battery priorities',
    account,
    open: ({ press }) => press('Control', 'Open Battery Priority'),
    // The pattern leaves open which card the button names, but the check accepts only LOW.
    send: ({ press }) => press(/^Move Freezer to /),
    makes: { 'Freezer / load / priority': '"LOW"' },
  },
  {
    name: 'the grid status overridden',
    account,
    async open({ visit, press }) {
      // Reaches the screen through the developer menu, so the battery doesn't have to lose its
      // connection first.
      await visit('navigate to battery lost connection');
      await press('Override grid status');
    },
    send: ({ press }) => press('Switch to outage status'),
    needsGrid: true,
    makes: { 'home 0 / isOffTheGrid': 'true' },
  },
  {
    name: 'the order of load management',
    account,
    async open({ press, step }) {
      await press('Control', 'Learn more', 'Custom priority order');
      // Only moves the row on the screen. The new order is sent by the save button.
      await step(/^Move Dryer,/, 'moveUp');
    },
    send: ({ press }) => press('Save custom order'),
    makes: { 'Dryer / plmPriority': /./ },
    touches: 'plmPriority',
  },
  {
    name: 'the usual order of load management',
    account,
    prepare: having((breaker) => setRank(breaker, 1), 'Dryer'),
    open: ({ press }) => press('Control', 'Learn more', 'Custom priority order'),
    // `prepare` gave the dryer a rank of its own, so the reset has a custom order to undo.
    send: ({ press }) => press('Reset to default and save'),
    makes: { 'Dryer / plmPriority': /./ },
  },
  {
    name: 'a critical breaker removed',
    account,
    open: (hand) => openSetting(hand, 'Critical breakers'),
    send: ({ press }) => press('Remove Smoke detectors'),
    makes: { 'Smoke detectors / load / alwaysOn': 'false' },
  },
  {
    name: 'a critical breaker added',
    account,
    async open(hand) {
      await openSetting(hand, 'Critical breakers');
      await hand.press('Add critical breakers');
    },
    // Choosing the breaker adds it at once, with no save button after it. This may also alter
    // whether the breaker is held, so `touches` allows for that.
    send: ({ press }) => press('Garage'),
    makes: { 'Garage / load / alwaysOn': 'true' },
    closes: true,
    touches: 'Garage / load / held',
  },
  {
    name: 'an invitation',
    account,
    async open(hand) {
      await openSetting(hand, 'Home members');
      await hand.press('Add a home member');
      await hand.fill('Email address', 'kim@example.com');
    },
    send: ({ press }) => press('Send invite'),
    tells: /^Home member invite sent$/,
    makes: { 'invitations / count': /./ },
    touches: 'members|invitations',
  },
  {
    name: 'an insight dismissed',
    account,
    open: ({ press }) => press('insights-notifications-button-touchable'),
    // A count of exactly 1 holds only if the account starts with no insight dismissed.
    send: ({ press }) => press('Dismiss'),
    makes: { 'dismissed / count': '1' },
    touches: 'dismissed',
  },
  {
    name: 'the notifications',
    account,
    async open(hand) {
      await openSetting(hand, 'Password, notifications');
      // Turning this off adds one type to the opt-outs, so their count goes from 0 to 1.
      await hand.press('Push notifications', 'Paused breakers');
    },
    send: ({ press }) => press('Done'),
    makes: { 'updatesOptOutTypes / count': '1' },
    touches: 'OptOutTypes',
  },
  {
    name: 'the usual notifications',
    account,
    // Starts with a single opt-out for the reset to clear, so the count goes from 1 to 0. Without
    // it the check would pass even if the reset did nothing.
    prepare: (owner) =>
      setPreference(owner, {
        insightsOptInTypes: [],
        insightsOptOutTypes: [],
        updatesOptInTypes: [],
        updatesOptOutTypes: ['UPDATE_DISPATCH_TYPE_POWER_LOAD_MANAGEMENT'],
      }),
    async open(hand) {
      await openSetting(hand, 'Password, notifications');
      await hand.press('Push notifications');
      // Waits for the list, so that the reset isn't pressed before the preferences are on the
      // screen.
      await hand.see('Paused breakers');
    },
    send: ({ press }) => press('Reset to default'),
    makes: { 'updatesOptOutTypes / count': '0' },
    touches: 'OptOutTypes',
  },
  {
    name: 'the password',
    account,
    async open(hand) {
      await openSetting(hand, 'Password, notifications');
      await hand.press('Update password');
      // This has to be the password that the account has at the start. The new one is typed twice,
      // and both entries have to be the same.
      await hand.fill('currentPassword', 'Simulated-Home-1');
      await hand.fill('newPassword', 'Another-Home-2');
      await hand.fill('retypeNewPassword', 'Another-Home-2');
    },
    send: ({ press }) => press('Save'),
    makes: { 'account / password': '"Another-Home-2"' },
  },
  {
    name: "the home's Wi-Fi",
    account,
    async open(hand) {
      await openSetting(hand, 'Connectivity');
      await hand.press('Change', 'Garden shed');
      await hand.fill('wifi-password-text-input', 'Simulated-Wifi-1');
    },
    // The check looks at the name of the network and not at the password. Joining it may alter
    // other values of the main panel, which `touches` lets through.
    send: ({ press }) => press('Connect'),
    makes: { 'links / wifi': '"Garden shed"' },
    touches: 'Main panel /',
  },
];

/**
 * Copies the entries instead of renaming them in place. "the breaker map" becomes "gen3, the
 * breaker map", which tells it apart from the entry of that name among the circuit changes.
 */
export const gen3 = changes.map((change) => ({ ...change, name: `gen3, ${change.name}` }));
