/*
 * Opens screens that only show something, so no entry has a `send`, and `makes` is empty
 * throughout. `index.ts` pairs them with mishaps that don't depend on a request for a change. Two
 * entries, marked `isMishap`, bring their own trouble: they switch the heat pump behind the app's
 * back and hold up an answer, so they run with the first mishap only. The switch works directly on
 * the world in `services`, which shares a thread with the app.
 */
import { identityOf } from '../../simulator/identity/users';
import type { Account } from '../../simulator/world';
import type { Change } from '../change';
import { services } from '../device/home';
import { network } from '../device/network';
import { openSetting } from './settings';

const account = 'sunny@example.com';
const gen3 = 'gen3@example.com';

/**
 * The filter is JSON inside a query, so its braces, quotes and colon must be encoded:
 * `{"category":"Drive"}` becomes `%7B%22category%22%3A%22Drive%22%7D`.
 */
const CHARGER_STATISTICS = `destination?destinationKey=STATS&buildingId=CURRENT&fromBackground=true&filters=${encodeURIComponent('{"category":"Drive"}')}`;

/**
 * Counts in simulated time: `device/clock.js` replaces `setTimeout` and jumps to the next timer,
 * so twenty seconds here don't take twenty real ones.
 */
const wait = (milliseconds: number) =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });

/**
 * Gives the load of the first home's heat pump, or undefined as soon as the owner, home, panel or
 * circuit is missing. The cabin's heat pump has another name and is never meant.
 */
const heatPumpOf = (owner?: Account) =>
  owner?.homes()[0]?.panels[0]?.circuits.find(({ name }) => name === 'Heat pump')?.load;

/** Switches the heat pump as if by hand at the panel, without the app. */
const switchHeatPump = (isOn: boolean, owner = services.world.find(account)) => {
  // `prepare` passes the owner that it is given. `open` gets none, so the default looks the
  // account up at each call.
  const load = heatPumpOf(owner);
  if (load) load.on = isOn;
};

/** The screens that show what is happening at home, and change nothing. */
export const views: Change[] = [
  { name: 'the home screen', account, open: ({ see }) => see('source-button-home'), makes: {} },
  { name: 'the circuits', account, open: ({ press }) => press('Circuits'), makes: {} },
  {
    name: 'the circuits after a long look at one of them',
    account,
    // Starts with the heat pump off, so that switching it on later makes a difference between old
    // and new data.
    prepare: (owner) => switchHeatPump(false, owner),
    // The order matters: the heat pump changes while the app shows another circuit, and the delay
    // is set up before the return to the list. The `UserBranches` request made on the return is
    // then the one held up for 14 seconds.
    async open({ press, simulator }) {
      await press('Circuits', /^Refrigerator/);
      await wait(20_000);
      switchHeatPump(true);
      const operation = 'UserBranches';
      await simulator.fail({ service: 'graphql', operation, delayMs: 14_000, times: 1 });
      await press('Circuits');
    },
    makes: {},
    isMishap: true,
  },
  {
    name: 'the circuits before a late first answer about the home',
    account,
    prepare(owner) {
      switchHeatPump(false, owner);
      let asked = 0;
      // Numbers the requests for `CurrentUser` as they leave; others get 0 and are never late. The
      // number is compared only after `pass` has answered, when both requests are out: with
      // `asked` at 2, the first has 1 === 2 - 1 and waits, while the second has 2 and returns at
      // once. The answer is fetched before the wait, so it still describes the home as it was.
      network.fateOfQuestions = async (pass, { body }) => {
        const place = /CurrentUser/.test(String(body)) ? ++asked : 0;
        const answer = await pass();
        // The home screen sends an ordinary request and, at the same time, its first poll. Only the
        // ordinary one is late: it outlives the screen, and the poll doesn't.
        if (place && place === asked - 1) await wait(17_000);
        return answer;
      };
    },
    // Seeing the heat pump first means that the app has an answer with the pump off. The switch
    // then happens while the other answer, just as old, is still held back.
    async open({ press, see }) {
      await press('Circuits');
      await see(/^Heat pump/);
      switchHeatPump(true);
    },
    makes: {},
    isMishap: true,
  },
  { name: 'the panel', account, open: ({ press }) => press('Circuits', 'In Panel'), makes: {} },
  { name: 'the Areas', account, open: ({ press }) => press('Circuits', 'By Area'), makes: {} },
  {
    name: '2-step verification',
    account,
    open: (hand) => openSetting(hand, '2-step-verification'),
    makes: {},
    // Sets the second step directly in the user's identity, as if it had been turned on from
    // elsewhere while the app shows this page.
    beside(owner) {
      identityOf(owner).secondFactor = 'SMS_MFA';
    },
  },
  {
    name: "the panel's Wi-Fi networks",
    account,
    // Stops at the list, since choosing a network and connecting would be a change.
    async open(hand) {
      await openSetting(hand, 'Internet Connection');
      await hand.press('WiFi Network');
    },
    makes: {},
  },
  {
    name: "the charger's statistics",
    account,
    // Either text ends the wait, so the walk also gets through when the statistics fail to load.
    async open({ follow, see }) {
      await follow(CHARGER_STATISTICS);
      await see(/^Gallons of gasoline avoided|could not be loaded/);
    },
    makes: {},
  },
  {
    name: 'a charger',
    account,
    open: ({ press }) => press('tab-bar-settings-stack-button', 'more-menu-wexo-drive'),
    makes: {},
  },
  {
    name: "a circuit's dashboard",
    account,
    open: ({ press }) => press('Circuits', /^Refrigerator/),
    makes: {},
  },
  {
    name: 'the history',
    account,
    open: ({ press }) => press('Circuits', /^Refrigerator/, 'View History'),
    makes: {},
  },
  { name: 'the statistics', account, open: ({ press }) => press('Stats'), makes: {} },
  { name: 'the feed', account, open: ({ press }) => press('Feed'), makes: {} },
  { name: 'gen3, the home tab', account: gen3, open: ({ press }) => press('Home'), makes: {} },
  { name: 'gen3, the devices', account: gen3, open: ({ press }) => press('Hardware'), makes: {} },
  {
    name: 'gen3, the panel',
    account: gen3,
    open: ({ press }) => press('Hardware', 'Open the panel'),
    makes: {},
  },
  {
    name: 'gen3, a breaker',
    account: gen3,
    open: ({ press }) => press('Hardware', 'Open the panel', 'panel-breaker-6'),
    makes: {},
  },
  {
    name: 'gen3, load management',
    account: gen3,
    open: ({ press }) => press('Control'),
    makes: {},
  },
  {
    name: 'gen3, what is on now',
    account: gen3,
    open: ({ press }) => press('energy-flow-diagram-home-icon-touchable'),
    makes: {},
  },
  {
    name: 'gen3, the battery priorities',
    account: gen3,
    open: ({ press }) => press('Control', 'Open Battery Priority'),
    makes: {},
  },
  {
    name: 'gen3, the assumed grid status',
    account: gen3,
    // Gets to the notice about the lost battery through `visit`, as no press on the tabs leads
    // there in this walk.
    async open({ visit, press }) {
      await visit('navigate to battery lost connection');
      await press('Override grid status');
    },
    makes: {},
  },
  {
    name: 'gen3, the system alerts',
    account: gen3,
    open: ({ press }) => press('home-tab-header-settings-icon-touchable', 'System alerts'),
    makes: {},
  },
  {
    name: 'gen3, the connections',
    account: gen3,
    open: ({ press }) => press('home-tab-header-settings-icon-touchable', 'Connectivity'),
    makes: {},
  },
  {
    name: 'gen3, the Wi-Fi networks',
    account: gen3,
    // "Change" only opens the list of networks; nothing is chosen from it.
    open: ({ press }) => press('home-tab-header-settings-icon-touchable', 'Connectivity', 'Change'),
    makes: {},
  },
];
