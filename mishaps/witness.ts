import { differences, type Picture, pictureOf } from '../simulator/picture';
import type { Change } from './change';
import { services } from './device/home';
import { type Mishap, OTHER_USER } from './mishaps';
import { expectErrors, look, routeNow, statesShown, takeFaults } from './phone';
import type { Report } from './report';

const FAILURE =
  /error|wrong|trouble|can['’]t|could(n['’]| no)t|not (saved|sent|added|done)|sorry|failed|unable/i;
const UNKNOWN = /may or may not/;
const isBadNews = (text: string) => FAILURE.test(text) || UNKNOWN.test(text);

// What a request comes to, the app tells its crash reports; in a development build these are logged.
expectErrors(/RequestError|GrpcError|RpcError|TraitResponseError|Timed out|Network error|Ably: /);

/** What is stored of the account, and of the one that may sign in after it. */
function takePicture(account: string): Picture {
  const picture: Picture = {};
  for (const email of new Set([account, OTHER_USER])) {
    const found = services.world.find(email);
    const places = found ? Object.entries(pictureOf(found)) : [];
    for (const [place, value] of places) picture[`${email}: ${place}`] = value;
  }
  return picture;
}

/** The circuits that the screen calls on, off or paused, and that aren't. */
function findLies(account: string): string[] {
  const found = services.world.find(account);
  const circuits = (found ? services.world.live(found) : []).flatMap(({ model, panels }) =>
    panels.flatMap((panel) => panel.circuits.map(({ name, load }) => ({ name, load, model }))),
  );
  return statesShown().flatMap(({ names, state }) => {
    const own = circuits.filter(({ name }) => names.includes(name));
    const isSo = own.some(({ load, model }) => {
      if (state === 'Paused') return load.held || model.isShed(load);
      return (state === 'On') === model.isPowered(load);
    });
    return own.length && !isSo ? [`${own[0]?.name} is not ${state.toLowerCase()}`] : [];
  });
}

/** Watches the homes and the screen from just before the last press on. */
export class Witness {
  private readonly before: Picture;
  private readonly journal = services.world.journal.changes;
  private readonly start = routeNow();
  private readonly heard = new Set<string>();
  private readonly listening: NodeJS.Timeout;
  /** Where the user has gone meanwhile. */
  private whereabouts = this.start;

  constructor(
    private readonly change: Change,
    private readonly mishap: Mishap,
  ) {
    this.before = takePicture(change.account);
    this.journal.length = 0;
    const known = new Set(look().texts);
    this.listening = setInterval(() => {
      const news = look().texts.filter((text) => !known.has(text) && isBadNews(text));
      for (const text of news) this.heard.add(text);
    }, 500);
  }

  /** The user does nothing more from now on. */
  noteWhereabouts(): void {
    this.whereabouts = routeNow();
  }

  report(): Report {
    clearInterval(this.listening);
    const { account } = this.change;
    const after = Object.entries(differences(this.before, takePicture(account)));
    return {
      faults: [
        ...this.judgeHomes(after),
        ...this.judgeScreen(),
        ...takeFaults().map((fault) => `Logged: ${fault.split('\n', 1)[0]}`),
      ],
      said: [...this.heard],
      screen: look().texts.filter(Boolean).join(' | ').slice(0, 500),
      made: [
        ...after.map(([place, value]) => `${place}: ${value}`),
        ...this.journal.map(({ by, name }) => `${name} by ${by}`),
      ],
    };
  }

  /** Made once and in the right home, or not at all; and the app's word fits that. */
  private judgeHomes(after: [place: string, value: string][]): string[] {
    const { account, makes, touches, send } = this.change;
    const { touches: itsOwn, isShared, isUncertain, leaves } = this.mishap;
    const ends = Object.entries(makes);
    const made = ends.filter(([end, wanted]) =>
      after.some(
        ([place, value]) =>
          place.startsWith(account) &&
          place.endsWith(end) &&
          (typeof wanted === 'string' ? value === wanted : wanted.test(value)),
      ),
    );
    const strange = after
      .map(([place]) => place)
      .filter((place) => !Object.keys(makes).some((end) => place.endsWith(end)))
      .filter((place) => ![touches, itsOwn].some((one) => one && new RegExp(one).test(place)));
    const requests = this.journal.map(({ name, details }) => name + JSON.stringify(details));
    const faults = strange.length ? [`This changed as well: ${strange.join(', ')}`] : [];
    if (!send) return faults;

    const isMade = made.length === ends.length;
    const words = [...this.heard];
    const isToldUnknown = isUncertain && words.some((word) => UNKNOWN.test(word));
    if (made.length && !isMade) faults.push('It was made by half');
    if (!isShared && new Set(requests).size < requests.length) {
      faults.push('It was made more than once');
    }
    if (isMade && words.length && !isToldUnknown) {
      faults.push('It was made, and is said to have failed');
    }
    if (!isMade && !words.length && !leaves) faults.push('It was not made, and nothing says so');
    if (!isMade && !leaves && routeNow() !== this.start) {
      faults.push(`It was not made, and yet ${this.start} gave way to ${routeNow()}`);
    }
    return faults;
  }

  /** Nothing untrue, nothing of another user, nothing that loads for ever. */
  private judgeScreen(): string[] {
    const { account, makes } = this.change;
    const { leaves, changesUser } = this.mishap;
    const { route, texts, isLoading } = look();
    const faults = changesUser ? [] : findLies(account);
    if (leaves && route !== this.whereabouts) {
      faults.push(`By itself the app went from ${this.whereabouts} to ${route}`);
    }
    if (isLoading) faults.push('Something still loads');
    const own = [account, ...Object.values(makes)].map((one) => String(one).replace(/"/g, ''));
    const isRead = own.some((one) => one.length > 5 && texts.join('\n').includes(one));
    if (changesUser && isRead) faults.push('The next user reads of it');
    return faults;
  }
}
