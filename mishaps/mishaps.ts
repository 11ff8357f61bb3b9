import type { Account } from '../simulator/world';
import type { Fate, network } from './device/network';
import type * as phone from './phone';

/** What a mishap knows of the walk, and can steer. */
export interface Walk {
  account: string;
  /** The user's account in the simulator. */
  owner?: Account;
  /** In which of the account's homes the change is made, counted from 0. */
  home: number;
  isGen3: boolean;
  isAtTheDoor: boolean;
  phone: typeof phone;
  network: typeof network;
}

/** Something that happens before a change is done. */
export interface Mishap {
  name: string;
  /** Before the user signs in. */
  before?: (walk: Walk) => Promise<unknown>;
  /** While the user only looks at the screen, before the press. */
  beforehand?: (walk: Walk) => Promise<unknown>;
  /** What becomes of the request that makes the change. */
  fate?: Fate;
  /** What becomes of the requests that the app sends on the way to the change. */
  fateOfQuestions?: Fate;
  /** Each press is a double tap. */
  isNervous?: boolean;
  /** While the answer is awaited. */
  meanwhile?: (walk: Walk) => Promise<unknown>;
  /** After `meanwhile` the app shows another home. */
  changesHome?: boolean;
  /** After `meanwhile` another user is signed in. */
  changesUser?: boolean;
  /** After `meanwhile` the user is on another screen. */
  leaves?: boolean;
  /** The screen's own requests are refused until the change has been sent. */
  isStarved?: boolean;
  /** The app learns that the network is back, and has to load what is missing. */
  isReloaded?: boolean;
  /** The home is off the grid when the change is begun. */
  isDark?: boolean;
  /** Only tried on changes that begin on the home screen, not at the sign-in. */
  isAtHome?: boolean;
  /** Only tried on screens that are read, not on changes. */
  isIdle?: boolean;
  /** The user has opened the screen before, and another phone has changed something since. */
  isRevisited?: boolean;
  /** Another phone makes the same change too. */
  isShared?: boolean;
  /** The app knows that the phone has no internet, and so that nothing was done. */
  isOffline?: boolean;
  /** The app can't know whether the change was made. */
  isUncertain?: boolean;
  /** What the mishap itself may change: a pattern for places in the simulator's `Picture`. */
  touches?: string;
  /** What the mishap has to change: another pattern for such places. */
  brings?: string;
}

const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });

const fail = (): never => {
  throw new TypeError('Network request failed');
};

/** In the identity provider's format. The other services refuse with it, too. */
export const REFUSAL = {
  status: 503,
  body: '{"__type":"ServiceUnavailable","message":"ServiceUnavailable"}',
};

/** Without the answers to these requests the app shows no home at all. */
const VITAL = /CurrentUser|SoeState|BuildingsList/;

/** Refuses what the legacy app asks about the home as a whole. */
const withoutHome: Fate = async (pass, { path, body }) => {
  const { query = '', variables } = path === '/graphql' ? JSON.parse(String(body)) : {};
  return 'buildingId' in (variables ?? {}) && !VITAL.test(query) ? REFUSAL : pass();
};

/** Delays the answer with the home until the user is already on the way to another screen. */
const slowHome: Fate = async (pass, { path, body }) => {
  if (path === '/graphql' ? /CurrentUser/.test(String(body)) : /SitesForUser/.test(path)) {
    await wait(8000);
  }
  return pass();
};

const MINUTE = 60_000;
const HOUR = 3_600_000;
/** Longer than any limit of the app. */
const FOREVER = 120_000;

const { clock } = globalThis as unknown as { clock: { jump: (time: number) => Promise<void> } };

/** Switches all circuits as if by hand at the panel, without the app. */
function switchAll(isOn: boolean, owner?: Account): void {
  for (const { load } of owner?.homes()[0]?.panels[0]?.circuits ?? []) load.on = isOn;
}

export const OTHER_USER = 'plain@example.com';

/** The home has the request at once, and the phone its answer late. */
const late: Fate = async (pass) => {
  const answer = await pass();
  await wait(3000);
  return answer;
};

/** Delays an answer so long that what it says may no longer be true. */
const outdated: Fate = async (pass) => {
  const answer = await pass();
  await wait(4000);
  return answer;
};

const silence: Fate = async () => {
  await wait(FOREVER);
  return fail();
};

/** The answer comes when the user is somewhere else. */
const tooLate: Fate = async (pass, { path }, { arrival }) => {
  const answer = await pass();
  // The app asks for this before it follows a link, and no user leaves before the link has opened.
  if (path !== '/version/required') await arrival;
  return answer;
};

export const mishaps: Mishap[] = [
  { name: 'nothing happens' },
  { name: 'the answer is late', fate: late },
  { name: 'it is refused', fate: async () => REFUSAL },
  {
    name: 'the answer gets lost',
    isUncertain: true,
    async fate(pass) {
      await pass();
      await wait(FOREVER);
      return fail();
    },
    meanwhile: () => wait(30_000),
  },
  {
    name: 'earlier answers come after it',
    fate: (pass) => pass(),
    fateOfQuestions: outdated,
  },
  {
    name: 'the request gets lost',
    async fate() {
      await wait(1000);
      return fail();
    },
  },
  { name: 'the press comes twice', fate: late, isNervous: true },
  {
    name: 'another phone does the same',
    isShared: true,
    async fate(pass) {
      await pass();
      return pass();
    },
  },
  { name: 'another phone changes something beside it', isRevisited: true },
  {
    name: 'the home is still loading',
    isAtHome: true,
    // Once the home has loaded, the app stores the user's default notification preferences.
    touches: 'account / preferences',
    async before({ network }) {
      network.fateOfQuestions = slowHome;
    },
  },
  { name: 'what the screen needs was never loaded', isStarved: true },
  {
    name: 'what the screen needs can no longer be loaded',
    isIdle: true,
    isStarved: true,
    isRevisited: true,
  },
  {
    name: 'only single circuits can be loaded',
    isIdle: true,
    isStarved: true,
    async before({ network }) {
      network.fateOfQuestions = withoutHome;
    },
  },
  {
    name: 'the network returns at once',
    isIdle: true,
    isStarved: true,
    isReloaded: true,
    async meanwhile({ phone }) {
      phone.setConnected(false);
      await wait(300);
      phone.setConnected(true);
    },
  },
  {
    name: 'the cloud fails for minutes',
    isIdle: true,
    async beforehand({ network }) {
      network.fateOfQuestions = async (pass, { path }) => (path === '/graphql' ? REFUSAL : pass());
      await wait(150_000);
      network.fateOfQuestions = undefined;
    },
  },
  {
    name: 'the screen is left',
    fate: late,
    leaves: true,
    meanwhile: ({ phone }) => phone.leave(),
  },
  {
    name: 'another home is chosen',
    isAtHome: true,
    changesHome: true,
    fate: tooLate,
    leaves: true,
    meanwhile: ({ phone, account, isGen3, home }) => phone.goToHome(1 - home, account, isGen3),
  },
  {
    name: 'another user signs in',
    changesHome: true,
    changesUser: true,
    touches: 'account / signIns',
    // The app stores the next user's default notification preferences.
    brings: `^${OTHER_USER}: account / preferences`,
    fate: tooLate,
    leaves: true,
    async meanwhile({ phone, network, isAtTheDoor }) {
      // The sign-out must not wait for services that don't answer.
      network.fateOfQuestions = silence;
      await phone.goToDoor(isAtTheDoor);
      network.fateOfQuestions = undefined;
      await phone.signIn(OTHER_USER);
    },
  },
  {
    name: 'an outage begins',
    isAtHome: true,
    fate: late,
    touches: 'isOffTheGrid',
    meanwhile: ({ phone, account }) => phone.simulator.setOutage(true, { account }),
  },
  {
    name: 'an outage ends',
    isAtHome: true,
    isDark: true,
    fate: late,
    touches: 'isOffTheGrid',
    before: ({ phone, account }) => phone.simulator.setOutage(true, { account }),
    meanwhile: ({ phone, account }) => phone.simulator.setOutage(false, { account }),
  },
  {
    name: 'the phone has no internet',
    isOffline: true,
    async beforehand({ phone }) {
      phone.setConnected(false);
      await wait(10_000);
    },
    async meanwhile({ phone }) {
      await wait(5000);
      phone.setConnected(true);
    },
  },
  {
    name: 'the phone loses its network',
    isUncertain: true,
    async fate(pass) {
      await pass();
      await wait(500);
      return fail();
    },
    async meanwhile({ phone }) {
      phone.setConnected(false);
      await wait(20_000);
      phone.setConnected(true);
    },
  },
  {
    name: 'the phone sleeps',
    isUncertain: true,
    fate: late,
    async meanwhile({ phone, network }) {
      phone.setAppState('background');
      network.isDeaf = true;
      await wait(150_000);
      network.isDeaf = false;
      phone.setAppState('active');
    },
  },
  {
    name: 'circuits are switched on while the phone sleeps',
    isIdle: true,
    isAtHome: true,
    touches: 'load / on',
    before: async ({ owner }) => switchAll(false, owner),
    async meanwhile({ phone, network, owner }) {
      phone.setAppState('background');
      network.isDeaf = true;
      await wait(60_000);
      switchAll(true, owner);
      await wait(60_000);
      network.isDeaf = false;
      phone.setAppState('active');
    },
  },
  {
    name: 'nothing is heard of an outage',
    isIdle: true,
    isAtHome: true,
    touches: 'isOffTheGrid',
    async meanwhile({ phone, network, account }) {
      network.fateOfQuestions = silence;
      for (const home of [0, 1])
        await phone.simulator.setOutage(true, { account, home, batteryPercent: 5 });
      await wait(6 * MINUTE);
      // The alert about the missing answers would hide what the screen still says.
      await phone.uncover();
    },
  },
  {
    name: 'the phone sleeps past midnight',
    isIdle: true,
    async meanwhile({ phone }) {
      phone.setAppState('background');
      await wait(1000);
      await clock.jump(14 * HOUR);
      phone.setAppState('active');
    },
  },
  {
    name: 'the channel forgets',
    isAtHome: true,
    fate: late,
    meanwhile: ({ phone }) => phone.simulator.fail({ service: 'realtime', drop: true, lose: true }),
  },
];

/** A fault made on purpose, and in `betrays` what the witness has to say about it. */
export interface Proof extends Mishap {
  /** The name of the change that it befalls. */
  change: string;
  betrays: RegExp;
}

/** What a witness must not miss. One that sees nothing would let everything pass. */
export const proofs: Proof[] = [
  {
    name: 'a request that is made twice',
    change: "a circuit's switch",
    betrays: /more than once/,
    async fate(pass) {
      await pass();
      return pass();
    },
  },
  {
    name: 'a failure that is none',
    change: "a circuit's switch",
    betrays: /said to have failed/,
    async fate(pass) {
      await pass();
      return REFUSAL;
    },
  },
  {
    name: 'a success that is none',
    change: "the account's name",
    betrays: /nothing says so/,
    before: ({ phone }) => phone.simulator.nextCommand('ignored', { name: 'updateUser' }),
  },
  {
    name: 'old answers to every question',
    change: 'the circuits',
    touches: 'isOffTheGrid',
    betrays: /is not on/,
    async meanwhile({ phone, network, account }) {
      const known = new Map<string, ReturnType<Fate>>();
      network.fateOfQuestions = (pass, { path, body }) => {
        const question = path + String(body);
        const answer = known.get(question) ?? pass();
        known.set(question, answer);
        return answer;
      };
      await wait(30_000);
      await phone.simulator.setOutage(true, { account, batteryPercent: 20 });
    },
  },
];
