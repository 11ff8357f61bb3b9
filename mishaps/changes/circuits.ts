/*
 * Describes changes to circuits, Areas, panels, mini-splits and load management as steps through
 * the app and the values they leave in the simulator. `prepare` shapes the account before the
 * sign-in, `open` walks up to the last press and `send` makes it. `panelOf` and `pumpOf` reach
 * into the same simulated homes, so the steps find what was changed there. The entries that delay
 * answers within their own `send` are marked `isMishap` and aren't tried in another mishap.
 */
import { holdToken, setConnection } from '../../simulator/traits/velmar';
import type { Account } from '../../simulator/world';
import type { Change, Hand } from '../change';

const account = 'switches@example.com';

async function openCircuit({ press, fill }: Hand) {
  // The second press returns to the list from the screen that was last open in this tab.
  await press('Circuits', 'Circuits');
  await fill('search-bar-input', 'Pool pump');
  // A string has to equal a view's whole text. The pattern also takes a row that says more after
  // the name.
  await press(/^Pool pump/);
}

/**
 * Needs an Area named "Garage". The entries that call this use the gateway account instead of the
 * one above.
 */
async function openArea({ press }: Hand) {
  await press('Circuits', 'By Area', 'Edit Garage');
}

/**
 * The first panel of the first home, or undefined if either is missing.
 */
const panelOf = (owner: Account) => owner.homes()[0]?.panels[0];

const pumpOf = (owner: Account) =>
  panelOf(owner)?.circuits.find(({ name }) => name === 'Pool pump');

export const circuits: Change[] = [
  {
    name: "a circuit's switch",
    account,
    async open(hand) {
      await openCircuit(hand);
      await hand.press('button-switch-touchable');
    },
    // Switching off brings up a warning, so the switch belongs to `open` and this press makes the
    // change. Switching on has no such warning: in the next entry the switch itself is `send`.
    send: ({ press }) => press('I Understand'),
    makes: { 'Pool pump / load / on': 'false' },
    needsGrid: true,
  },
  {
    name: 'a circuit switched on again',
    account,
    prepare(owner) {
      const pump = pumpOf(owner);
      // The pump has to be off at the start, or the press would switch it off instead of on.
      if (pump) pump.load.on = false;
    },
    open: openCircuit,
    send: ({ press }) => press('button-switch-touchable'),
    makes: { 'Pool pump / load / on': 'true' },
    needsGrid: true,
  },
  {
    name: 'a circuit switched in two tabs',
    account,
    async open(hand) {
      const { press, fill, see } = hand;
      await openCircuit(hand);
      // Without the warning each press switches at once.
      await press('button-switch-touchable', "Don't Remind me Again");
      // Shows that the first press took effect, so the pump is off before the other tab opens it.
      await see('Off');
      // Opens the same circuit a second time under "Flow", while the "Circuits" tab keeps its own
      // screen of it.
      await press('Flow', 'View All Circuits');
      await fill('search-bar-input', 'Pool pump');
      await press(/^Pool pump/);
    },
    async send({ press, simulator }) {
      await simulator.fail({ service: 'graphql', operation: 'setSpaceState', delayMs: 4000 });
      // The first press switches the pump on from "Flow" and the second switches it off from
      // "Circuits". With the answers 4 seconds late, the second can come before the app knows how
      // the first one ended.
      await press('button-switch-touchable', 'Circuits', 'button-switch-touchable', 'Flow');
    },
    // The two presses switch the circuit on and off again.
    makes: {},
    isMishap: true,
  },
  {
    name: "a circuit's name",
    account,
    async open(hand) {
      await openCircuit(hand);
      await hand.press('Edit');
      await hand.fill('editable-text-input', 'Nowhere');
    },
    send: ({ enter }) => enter('editable-text-input'),
    makes: { 'Pool pump / name': '"Nowhere"' },
  },
  {
    name: "a circuit's appliances",
    account,
    async open(hand) {
      await openCircuit(hand);
      await hand.press(/^(Start listing|Add)$/, 'Blender');
    },
    send: ({ press }) => press('Save Changes'),
    makes: { 'Pool pump / appliances / Blender / name': '"Blender"' },
    touches: 'Pool pump / appliances / (Blender|count)',
    // Adds a toaster as another phone would. `touches` covers only the blender and the count, so a
    // save that dropped the toaster would show up as an unwanted change.
    beside(owner) {
      const toaster = { applianceId: 'toaster', name: 'Toaster', icon: 'toaster' };
      pumpOf(owner)?.appliances.push({ ...toaster, programEnrollmentData: null });
    },
  },
  {
    name: 'a new Area',
    account,
    // No name is typed, so the app has to supply one, and `makes` expects "Area 1".
    open: ({ press }) => press('Circuits', 'By Area', 'Add an Area', 'Pool pump'),
    send: ({ press }) => press('Save Changes'),
    tells: /^Done!$/,
    makes: { 'rooms / Area 1 / name': '"Area 1"' },
    touches: 'rooms',
  },
  {
    name: "an Area's name",
    account: 'gateway@example.com',
    async open(hand) {
      await openArea(hand);
      await hand.press('Edit');
      await hand.fill('editable-text-input', 'Nowhere');
    },
    // An Area's place in the picture goes by its new name, while a renamed circuit is still found
    // under its old one. One place vanishes and another appears, so `touches` spans all rooms.
    send: ({ enter }) => enter('editable-text-input'),
    makes: { 'rooms / Nowhere / name': '"Nowhere"' },
    touches: 'rooms',
  },
  {
    name: "an Area's circuits",
    account: 'gateway@example.com',
    async open(hand) {
      await openArea(hand);
      await hand.press('Dryer');
    },
    // Both counts pass because `beside` may have put the oven into the Area. The same press then
    // leaves 5 circuits instead of 4.
    send: ({ press }) => press('Save Changes'),
    makes: { 'rooms / Garage / circuits / count': /4|5/ },
    touches: 'Garage / circuits',
    beside(owner) {
      const garage = owner.homes()[0]?.rooms.find(({ name }) => name === 'Garage');
      const oven = panelOf(owner)?.circuits.find(({ name }) => name === 'Oven');
      // An Area holds the ids of its circuits, not the circuits themselves.
      if (oven) garage?.circuits.push(oven.id);
    },
  },
  {
    name: 'an Area deleted',
    account: 'gateway@example.com',
    async open(hand) {
      await openArea(hand);
      await hand.press('Delete Area');
      // The dialog repeats the text "Delete Area". Waiting for its question makes sure that `send`
      // presses the button that confirms.
      await hand.see('Are you sure?');
    },
    // Once the Area is gone its place has no value, which `makes` writes as "nothing".
    send: ({ press }) => press('Delete Area'),
    makes: { 'rooms / Garage / name': 'nothing' },
    touches: 'rooms',
  },
  {
    name: 'the breaker map',
    account: 'breakers@example.com',
    flags: { ENABLE_SEND_BREAKER_MAP: true },
    open: ({ press }) => press('Circuits', 'In Panel', /^Send breaker map/),
    // Any text passes `/./`, so the entry doesn't depend on how many maps were sent before.
    send: ({ press }) => press('yes-send-breaker-map-button'),
    makes: { 'breakerMaps / count': /./ },
    touches: 'breakerMaps',
  },
  {
    name: "a panel's name",
    account: 'kindra-panels@example.com',
    async open({ press, fill }) {
      await press('Circuits', 'In Panel', 'Edit');
      await fill('editable-text-input', 'Nowhere');
    },
    send: ({ enter }) => enter('editable-text-input'),
    makes: { 'House / name': '"Nowhere"' },
  },
  {
    name: 'an enrolment for monitoring',
    account: 'monitoring@example.com',
    async open({ press, fill }) {
      // These are answers to one question after another, so their order is that of the screens.
      await press(/^Enroll/, 'Freezer', 'None of these', 'Lid', 'Basement');
      await fill(/how old/, '4');
      await press('Continue', 'Bosch');
    },
    send: ({ press }) => press('Continue'),
    makes: { 'Freezer / programEnrollmentData / brand': '"Bosch"' },
    touches: 'programEnrollmentData',
  },
  {
    name: 'a mini-split connected',
    account: 'kindra@example.com',
    async open({ press }) {
      await press('Mini-split detected', 'Connect to WEXO', 'Model MUZ-GS');
    },
    // Connecting may also alter the order of load management and the list of mini-splits, so
    // `touches` allows for both.
    send: ({ allow }) => allow('kumo-cloud-browser'),
    makes: { 'programEnrollmentData / brand': '"MITSUBISHI"' },
    touches: 'programEnrollmentData|plmPriority|miniSplits',
  },
  {
    name: 'a mini-split of another make',
    account: 'kindra-panels@example.com',
    open: ({ press }) => press('Mini-split detected', 'Connect to WEXO'),
    send: ({ press }) => press(/^Other mini-split/),
    makes: { 'programEnrollmentData / brand': /./ },
    closes: true,
    touches: 'programEnrollmentData|plmPriority',
  },
  {
    name: 'the order of load management',
    account: 'kindra-panels@example.com',
    async open({ press, step }) {
      await press('Mini-split detected');
      // Moves the oven with the screen reader's action, so no drag has to be imitated.
      await step('Priority of Oven', 'decrement');
    },
    send: ({ press }) => press('Save Changes'),
    tells: /^Managed appliances/,
    makes: { 'Oven / plmPriority': /./ },
    touches: 'plmPriority',
  },
  {
    name: 'the always-on circuits opened while the order is saved',
    account: 'kindra-panels@example.com',
    async open({ press, step }) {
      await press('Mini-split detected');
      await step('Priority of Oven', 'decrement');
    },
    async send({ press, simulator }) {
      const slow = (operation: string, delayMs: number) =>
        simulator.fail({ service: 'graphql', operation, delayMs });
      await slow('updatePlmSettings', 2000);
      // The save is answered after 2 seconds and this query after 4, so the save ends while the
      // next screen still waits for its circuits.
      await slow('GetPanelSpacesAlwaysOnData', 4000);
      await press('Save Changes', 'Manage Always-on Circuits');
    },
    makes: { 'Oven / plmPriority': /./ },
    touches: 'plmPriority',
    isMishap: true,
  },
  {
    name: 'a mini-split of a panel that is signed in',
    account: 'kindra@example.com',
    prepare(owner) {
      const panel = panelOf(owner);
      // With a token the panel counts as signed in. No outside page comes up, and choosing the
      // model is already the press that sends.
      if (panel) holdToken(panel);
    },
    open: ({ press }) => press('Mini-split detected', 'Connect to WEXO'),
    send: ({ press }) => press('Model MUZ-GS'),
    makes: { 'programEnrollmentData / brand': '"MITSUBISHI"' },
    touches: 'programEnrollmentData|plmPriority',
  },
  {
    name: 'a lost mini-split reconnected',
    account: 'kindra@example.com',
    prepare(owner) {
      const panel = panelOf(owner);
      // Puts the panel into the state that the "lost connection" notice reports.
      if (panel) setConnection(panel, 'no-response');
    },
    open: ({ press }) => press('Mini-split lost connection', 'Reconnect to WEXO'),
    send: ({ press }) => press('Retry connection'),
    makes: { 'miniSplits / 0': '"connected"' },
    touches: 'plmPriority',
  },
  {
    name: 'the first set-up of load management',
    account: 'kindra-welcome@example.com',
    open: ({ press }) => press('Welcome to WEXO Kindra™'),
    // One press has to set up both entries, 0 and 1. If only one were set, the check would fail.
    send: ({ press }) => press('Get Started'),
    makes: { 'loadManagementIsSetUp / 0': 'true', 'loadManagementIsSetUp / 1': 'true' },
    closes: true,
    isAskedAgain: true,
  },
];
