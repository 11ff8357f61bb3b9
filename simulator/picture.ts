/*
 * Flattens what is stored about an account into one record of places and texts, so that two
 * moments can be compared. pictureOf gathers the account, its identity and its homes, and draw
 * walks through them and writes each simple value under its path. Taking a picture before and
 * after an action and passing both to differences shows what the action changed.
 */
import { HomeModel } from './home/model';
import { breakerMapsOf } from './homes/breakerMaps';
import type { Home } from './homes/build';
import { invitationsOf } from './homes/members';
import { identityOf } from './identity/users';
import { signInsOf } from './tokens';
import { namesOf } from './traits/circuits';
import { dismissedIn, preferenceOf } from './traits/dispatches';
import { isProtected, isSetUp } from './traits/kindra';
import { linksOf } from './traits/links';
import { outcomeOf } from './traits/velmar';
import type { Account } from './world';

/** Everything stored about an account, by its place: "home 0 / panels / House / circuits / Oven / name". */
export type Picture = Record<string, string>;

/** Fields that change by themselves, never change, or point back to what contains them. */
const LEFT_OUT = new Set([
  ...['definition', 'home', 'panel', 'circuit', 'feed', 'habit', 'id'],
  ...['stored', 'tripsUntil', 'limit', 'islanded', 'networks', 'since'],
]);

/**
 * The defined name comes before the present one, so a renamed circuit keeps its place and only its
 * "name" entry changes. Object() lets null and plain values through the destructuring, and they
 * end up with their index.
 */
const nameOf = (value: unknown, index: number): string => {
  const { definition, name } = Object(value) as { definition?: { name?: string }; name?: string };
  return definition?.name ?? name ?? String(index);
};

/**
 * Recurses until it meets a simple value, adding to the one picture that the caller passed in.
 */
function draw(picture: Picture, place: string, value: unknown): void {
  // The model is skipped as a whole; detailsOf picks what is wanted from it.
  if (value === undefined || typeof value === 'function' || value instanceof HomeModel) return;
  if (value === null || typeof value !== 'object') {
    // As JSON, the text "1" and the number 1 remain different.
    picture[place] = JSON.stringify(value);
  } else if (value instanceof Map) {
    draw(picture, place, Object.fromEntries(value));
  } else if (Array.isArray(value)) {
    // The count makes an empty list visible, and shows growth even where the elements add no
    // entries.
    picture[`${place} / count`] = String(value.length);
    for (const [index, one] of value.entries())
      draw(picture, `${place} / ${nameOf(one, index)}`, one);
  } else {
    for (const [key, one] of Object.entries(value)) {
      // The home lists its chargers separately, so a circuit's load doesn't repeat its charger.
      const isLoads = key === 'charger' && 'habit' in value;
      // The check applies at any depth. Leaving out the keys that point back to a container also
      // keeps the recursion from running in circles.
      if (!LEFT_OUT.has(key) && !isLoads) draw(picture, `${place} / ${key}`, one);
    }
  }
}

/** The home, with what some features store outside it. */
const detailsOf = (home: Home) => ({
  ...home,
  isOffTheGrid: home.model.islanded,
  battery: home.definition.battery,
  links: linksOf(home),
  labels: home.panels.map(({ circuits }) => circuits.map((one) => namesOf(one).slice(1))),
  invitations: invitationsOf(home),
  breakerMaps: breakerMapsOf(home),
  dismissed: dismissedIn(home),
  overloadProtection: home.panels.map(isProtected),
  loadManagementIsSetUp: home.panels.map(isSetUp),
  miniSplits: home.panels.map(outcomeOf),
});

export function pictureOf(account: Account): Picture {
  const { email, fullName, phoneNumber, alexaEnabled, acceptedTermsAt, preferences } = account;
  const { invitedAt } = account;
  // The identity has a phone number too. It stays inside the rest object and is drawn as
  // numberForCodes, so it can't overwrite the account's own.
  const { secondFactor, phoneVerified, authenticatorKey, ...identity } = identityOf(account);
  const picture: Picture = {};
  draw(picture, 'account', {
    ...{ email, fullName, phoneNumber, alexaEnabled, acceptedTermsAt, preferences },
    ...{ password: account.password, secondFactor, phoneVerified, authenticatorKey },
    ...{ numberForCodes: identity.phoneNumber, code: identity.code, invitedAt },
    signIns: signInsOf(account).length,
    insights: preferenceOf(account),
  });
  for (const [index, home] of account.homes().entries()) {
    draw(picture, `home ${index}`, detailsOf(home));
  }
  return picture;
}

/** The places whose value has changed, with the new value. */
export function differences(before: Picture, after: Picture): Picture {
  // Places from both pictures are needed: one that exists only before has vanished and is reported
  // as "nothing", and one that exists only after is new. A stored text "nothing" would carry JSON
  // quotes, so the two can't be confused.
  const places = new Set([...Object.keys(before), ...Object.keys(after)]);
  return Object.fromEntries(
    [...places]
      .filter((place) => before[place] !== after[place])
      .map((place) => [place, after[place] ?? 'nothing']),
  );
}
