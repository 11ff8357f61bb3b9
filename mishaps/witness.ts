import type { Home } from '../simulator/homes/build';
import { differences, type Picture, pictureOf } from '../simulator/picture';
import type { Change } from './change';
import { services } from './device/home';
import { type Mishap, OTHER_USER } from './mishaps';
import {
  countLayers,
  expectErrors,
  isAsleep,
  look,
  routeNow,
  type Screen,
  takeFaults,
} from './phone';
import type { Report } from './report';

const FAILURE =
  /error|expired|wrong|trouble|can['’]t|could(n['’]| no)t|not(hing was)? (saved|sent|added|done)|sorry|failed|unable/i;
const UNKNOWN = /may or may not/;
/** Texts about what the screen shows. They don't say that a change has failed. */
const NOT_LOADED = /could not be loaded|^We can’t (load|tell) |troubleshooting|\?$/;
/** What the app says while it goes on trying to load something. */
const STILL_MISSING = /^We can’t (load|tell) /;
/** The text below this title says what has failed. */
const ALERT_TITLE = 'Sorry, there was an error.';
const isBadNews = (text: string) => FAILURE.test(text) || UNKNOWN.test(text);

// The app sends failed requests to its crash reports, which a development build logs. A refusal
// without a message leaves an empty line.
expectErrors(
  /^$|Failed to toggle EMS backup|RequestError|GrpcError|GRPC status code|RpcError|TraitResponseError|Timed out|LDTimeoutError|Network error|Ably: /,
  /ServiceUnavailable|Network request failed|No answer|ExpiredCode/,
);

/** What is stored about this account, and about `OTHER_USER`, who may sign in after it. */
function takePicture(account: string): Picture {
  const picture: Picture = {};
  for (const email of new Set([account, OTHER_USER])) {
    const found = services.world.find(email);
    const places = found ? Object.entries(pictureOf(found)) : [];
    for (const [place, value] of places) picture[`${email}: ${place}`] = value;
  }
  return picture;
}

const homesOf = (email: string): Home[] => {
  const account = services.world.find(email);
  return account ? services.world.live(account) : [];
};

const circuitsOf = (homes: Home[]) =>
  homes.flatMap(({ model, panels }) =>
    panels.flatMap((panel) => panel.circuits.map(({ name, load }) => ({ name, load, model }))),
  );

const chargeOf = ({ model, definition: { battery } }: Home): number =>
  battery ? (100 * model.stateOfEnergy()) / battery.capacity : 0;

const dayAt = ({ model, definition: { timezone: timeZone } }: Home): string =>
  new Date(model.now).toLocaleDateString('en-US', { timeZone, month: 'long', day: 'numeric' });

/** What the screen shows that isn't true of `homes`, or belongs to `others`. */
function findLies({ texts, states }: Screen, homes: Home[], others: Home[] = []): string[] {
  const circuits = circuitsOf(homes);
  const strangers = circuitsOf(others);
  const lies = states.flatMap(({ names, state }) => {
    const isNamed = ({ name }: { name: string }) => names.includes(name);
    const own = circuits.filter(isNamed);
    const stranger = strangers.find(isNamed);
    if (!own.length) return stranger ? [`${stranger.name} is in another home`] : [];
    const isSo = own.some(({ load, model }) => {
      if (state === 'Paused') return load.held || model.isShed(load);
      return (state === 'On') === model.isPowered(load);
    });
    return isSo ? [] : [`${own[0]?.name} is not ${state.toLowerCase()}`];
  });
  const isOutdated = texts.some((text) => {
    const day = /^([A-Z]\w+ \d+), as of/.exec(text)?.[1];
    return day && !homes.some((home) => dayAt(home) === day);
  });
  if (isOutdated) lies.push('A new day has begun');
  const charge = Number(texts[texts.indexOf('How much battery you have') + 1]);
  if (charge && !homes.some((home) => Math.abs(chargeOf(home) - charge) < 3)) {
    lies.push(`The battery is not at ${charge} %`);
  }
  const isOutage = homes.some(({ model }) => model.islanded);
  const tells = (status: RegExp) => texts.some((text) => status.test(text));
  if (!isOutage && tells(/^(Power Outage!|Outage)$/)) lies.push('There is no outage');
  if (isOutage && tells(/^Normal$/)) lies.push('There is an outage');
  return lies;
}

/** Watches the homes and the screen, from just before the press that sends the change. */
export class Witness {
  private readonly before: Picture;
  private readonly journal = services.world.journal.changes;
  private readonly start = routeNow();
  private readonly heard = new Set<string>();
  private readonly dangers = new Set<string>();
  private isToldDone = false;
  private readonly listening: NodeJS.Timeout;
  /** Where the user has gone meanwhile. */
  private whereabouts = this.start;
  private layers = countLayers();
  /** Whether the app shows another home by now. */
  private hasMoved = false;

  constructor(
    private readonly change: Change,
    private readonly mishap: Mishap,
  ) {
    this.before = takePicture(change.account);
    this.journal.length = 0;
    const known = new Set(look().texts);
    this.listening = setInterval(() => {
      const screen = look();
      const news = screen.texts.filter((text) => !known.has(text));
      for (const text of news.filter(isBadNews)) this.heard.add(text);
      this.isToldDone ||= news.some((text) => change.tells?.test(text));
      if (!/isOffTheGrid/.test(mishap.touches ?? '')) this.lookForDangers(screen);
    }, 500);
  }

  /** Notes what mustn't be shown even until the next poll: people work on circuits shown as off. */
  private lookForDangers(screen: Screen): void {
    if (isAsleep()) return;
    for (const lie of this.lookRound(screen)) {
      if (/is not off|another home|no outage/.test(lie)) this.dangers.add(`For a while: ${lie}`);
    }
  }

  /** Called when the user does nothing more. From now on the app has to stay where it is. */
  noteWhereabouts(): void {
    this.hasMoved = Boolean(this.mishap.changesHome);
    this.whereabouts = routeNow();
    this.layers = countLayers();
  }

  /** What the screen says about the home that is open now, and isn't true. */
  lookRound(screen = look()): string[] {
    const { changesUser } = this.mishap;
    const own = homesOf(this.change.account);
    if (!this.hasMoved) return findLies(screen, own);
    if (changesUser) return findLies(screen, homesOf(OTHER_USER).slice(0, 1), own);
    const { home = 0 } = this.change;
    return findLies(screen, own.slice(1 - home, 2 - home), own.slice(home, home + 1));
  }

  /** `isAsked`: the screen offered the change, and the user has sent it. */
  report(isAsked: boolean): Report {
    clearInterval(this.listening);
    const { account } = this.change;
    const after = Object.entries(differences(this.before, takePicture(account)));
    return {
      faults: [
        ...this.judgeHomes(after, isAsked),
        ...this.judgeScreen(),
        ...this.dangers,
        ...takeFaults().map((fault) => `Logged: ${fault.trim().split('\n', 1)[0]}`),
      ],
      said: [...this.heard],
      screen: look().texts.filter(Boolean).join(' | ').slice(0, 500),
      made: [
        ...after.map(([place, value]) => `${place}: ${value}`),
        ...this.journal.map(({ by, name }) => `${name} by ${by}`),
      ],
    };
  }

  /** Checks that the change was made once and in its home, or not at all, and that the app says which. */
  private judgeHomes(after: [place: string, value: string][], isAsked: boolean): string[] {
    const { account, makes, touches, isAskedAgain, needsAnswer, closes, home = 0 } = this.change;
    const {
      touches: itsOwn,
      brings,
      isShared,
      isStarved,
      isUncertain,
      leaves,
      changesUser,
      isOffline,
    } = this.mishap;
    const ends = Object.entries(makes);
    const inOtherHome = `: home ${1 - home} /`;
    const made = ends.filter(([end, wanted]) =>
      after.some(
        ([place, value]) =>
          place.startsWith(account) &&
          place.endsWith(end) &&
          !place.includes(inOtherHome) &&
          (typeof wanted === 'string' ? value === wanted : wanted.test(value)),
      ),
    );
    const isExpected = (place: string) =>
      [itsOwn, brings].some((one) => one && new RegExp(one).test(place)) ||
      (!place.includes(inOtherHome) &&
        (Object.keys(makes).some((end) => place.endsWith(end)) ||
          (touches && new RegExp(touches).test(place))));
    const strange = after.map(([place]) => place).filter((place) => !isExpected(place));
    const requests = this.journal.map(({ name, details }) => name + JSON.stringify(details));
    const faults = strange.length ? [`This changed as well: ${strange.join(', ')}`] : [];
    if (brings && !after.some(([place]) => new RegExp(brings).test(place))) {
      faults.push(`This should have changed: ${brings}`);
    }
    if (!isAsked) return faults;

    const isMade = made.length === ends.length;
    const words = [...this.heard];
    const isToldUnknown =
      (isUncertain || isStarved) && (needsAnswer || words.some((word) => UNKNOWN.test(word)));
    if (made.length && !isMade) faults.push('It was made by half');
    if (isOffline && words.some((word) => UNKNOWN.test(word))) {
      faults.push('It never left the phone, and is said to be unknown');
    }
    const repeated = requests.length - new Set(requests).size;
    if (!isShared && repeated) faults.push('It was made more than once');
    // If two phones send the same change, the service may refuse the second one.
    const isTurnedDown = isShared && (!repeated || repeated < requests.length / 2);
    const isToldFailed = words.some(
      (word) => !NOT_LOADED.test(word) && (word !== ALERT_TITLE || words.length === 1),
    );
    if (isMade && isToldFailed && !isToldUnknown && !isTurnedDown) {
      faults.push('It was made, and is said to have failed');
    }
    const isHearing = !words.length && !isTurnedDown && !this.hasMoved;
    if (isMade && this.change.tells && !this.isToldDone && isHearing) {
      faults.push('It was made, and nobody hears of it');
    }
    if (!isMade && !words.length && !changesUser && !isAskedAgain)
      faults.push('It was not made, and nothing says so');
    if (!isMade && !leaves && !closes && routeNow() !== this.start) {
      faults.push(`It was not made, and yet ${this.start} gave way to ${routeNow()}`);
    }
    return faults;
  }

  /** Checks for anything untrue, anything of the last user, and anything that loads for ever. */
  private judgeScreen(): string[] {
    const { account, makes } = this.change;
    const { leaves, changesUser } = this.mishap;
    const screen = look();
    const { route, texts, isLoading } = screen;
    const faults = changesUser ? [] : findLies(screen, homesOf(account));
    if (leaves && route !== this.whereabouts) {
      faults.push(`By itself the app went from ${this.whereabouts} to ${route}`);
    }
    if (leaves && countLayers() > this.layers && !this.heard.size && !this.isToldDone) {
      faults.push('By itself something has opened');
    }
    if (isLoading) faults.push('Something still loads');
    if (texts.some((text) => STILL_MISSING.test(text))) faults.push('Something is still missing');
    const own = [account, ...Object.values(makes)].map((one) => String(one).replace(/"/g, ''));
    const isRead = own.some((one) => one.length > 5 && texts.join('\n').includes(one));
    if (changesUser && isRead) faults.push('The next user reads of it');
    return faults;
  }
}
