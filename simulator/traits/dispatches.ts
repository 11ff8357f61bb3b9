/*
 * Builds the feed of insights for a home and answers requests to list it, page by page. Weekly
 * insights are worked out from the home's energy model at each listing and are not stored. Added
 * findings, dismissals and account preferences are kept in WeakMaps, keyed by the home or account
 * object itself, so a copy of that object would not find them. A dismissal is matched by an id
 * that is rebuilt at each listing, so whatever goes into the id must come out the same from one
 * listing to the next.
 */
import type { PartialMessage } from '@protobuf-ts/runtime';
import { DateTime } from 'luxon';
import { DestinationKey } from '../../src/messages/io/wexo/services/common_dispatch/common_dispatch';
import {
  type Dispatch,
  type DispatchDescription,
  type ListDispatchesRequest,
  type ListDispatchesResponse,
  UserNotificationPreference,
} from '../../src/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import type { Home } from '../homes/build';
import type { Account } from '../world';

/**
 * Milliseconds, like the model's clock and the times passed to `figures`.
 */
const DAY = 24 * 3_600_000;

interface Insight {
  title: string;
  description: string;
  /** `{{name}}` stands for a figure. */
  text: string;
  /** Whether insights of this kind are pushed only to users who ask for them. */
  defaultOptOut?: boolean;
  /**
   * The keys must match the placeholders in `text`. Null leaves the insight out of the feed.
   */
  figures: (home: Home, from: number, to: number) => Record<string, string> | null;
}

/**
 * A whole percentage as text, since parameters are strings: 3 of 8 gives '38'.
 */
const percent = (part: number, whole: number) => String(Math.round((part / whole) * 100));

/** What the week's energy tells about a home. */
const INSIGHTS: Record<string, Insight> = {
  INSIGHT_DISPATCH_TYPE_RENEWABLES_PERCENTAGE: {
    title: 'Renewable energy',
    description: 'How much of your home’s energy came from the sun.',
    text: '**{{percentage}}%** of your home’s energy came from your own solar this week.',
    figures({ model, definition }, from, to) {
      if (!definition.solar) return null;
      // Energy from the battery counts towards the home's own share: 6 from the sun, 2 from the
      // battery and 2 from the grid give 80.
      const [sun = 0, grid = 0, battery = 0] = (
        ['solarToHome', 'gridToHome', 'batteryToHome'] as const
      ).map((flow) => model.energy(flow, from, to));
      return { percentage: percent(sun + battery, sun + grid + battery) };
    },
  },
  INSIGHT_DISPATCH_TYPE_ENERGY_COMPARISON: {
    title: 'Weekly comparison',
    description: 'How your use compares with the week before.',
    text: 'Your home used **{{energy}} kWh** this week, **{{difference}}%** {{direction}} than last week.',
    figures({ model }, from, to) {
      const used = (start: number, end: number) =>
        model.loads.reduce((sum, { id }) => sum + model.energy(id, start, end), 0);
      // `2 * from - to` starts a window of equal length that ends where this one begins: days 7 to
      // 14 are compared with days 0 to 7. The difference is relative to the earlier window, so 110
      // after 100 gives 10 and 'more'.
      const [now, before] = [used(from, to), used(2 * from - to, from)];
      return {
        energy: String(Math.round(now)),
        difference: percent(Math.abs(now - before), before),
        direction: now > before ? 'more' : 'less',
      };
    },
  },
  INSIGHT_DISPATCH_TYPE_EV_UPDATES: {
    title: 'Car charging',
    description: 'How much your car has charged.',
    text: 'Your car charged **{{energy}} kWh** at home this week.',
    // Reads the first charger only, and a home without one gets no such insight.
    figures({ model, chargers: [first] }, from, to) {
      if (!first) return null;
      return { energy: String(Math.round(model.energy(first.circuit.load.id, from, to))) };
    },
  },
  INSIGHT_DISPATCH_TYPE_BIGGEST_BREAKER_SAVINGS: {
    title: 'Biggest energy user',
    description: 'Which breaker used the most.',
    text: '**{{name}}** used the most energy this week: **{{energy}} kWh**.',
    defaultOptOut: true,
    figures({ model, panels }, from, to) {
      // `map` makes a new array, so sorting it leaves the panels' own circuit order alone. Without
      // circuits `most` is undefined and the insight is dropped.
      const [most] = panels
        .flatMap(({ circuits }) => circuits)
        .map(({ name, load }) => ({ name, energy: model.energy(load.id, from, to) }))
        .sort((a, b) => b.energy - a.energy);
      return most ? { name: most.name, energy: String(Math.round(most.energy)) } : null;
    },
  },
};

type Described = Pick<Insight, 'title' | 'description' | 'defaultOptOut'>;

/**
 * These have no text or figures, because they serve only the list of descriptions and
 * `dispatchesOf` doesn't read them.
 */
const UPDATES: Record<string, Described> = {
  UPDATE_DISPATCH_TYPE_POWER_LOAD_MANAGEMENT: {
    title: 'Paused breakers',
    description: 'When load management pauses breakers, and when they are back.',
  },
};

/**
 * Takes the group first and returns a function for one `Object.entries` pair, so that it can be
 * handed straight to `map`.
 */
const describe =
  (categoryGroup: string) =>
  ([type, { title, description, defaultOptOut = false }]: [string, Described]) =>
    ({
      type,
      categoryGroup,
      title,
      description,
      optOutAllowed: true,
      defaultOptOut,
    }) satisfies DispatchDescription;

export const descriptions = {
  insights: Object.entries(INSIGHTS).map(describe('Energy insights')),
  updates: Object.entries(UPDATES).map(describe('Kindra')),
};

const preferences = new WeakMap<Account, UserNotificationPreference>();

/**
 * The default message is made anew for each call and isn't stored, so changing it does not change
 * the account's preference.
 */
export const preferenceOf = (account: Account): UserNotificationPreference =>
  preferences.get(account) ?? UserNotificationPreference.create();

export const setPreference = (account: Account, preference?: UserNotificationPreference): void => {
  // Without a preference this stores a default message, which replaces an earlier choice.
  preferences.set(account, UserNotificationPreference.create(preference));
};

const dismissed = new WeakMap<Home, Set<string>>();

export function dismiss(home: Home, dispatchId: string): void {
  // A set keeps a repeated dismissal from being listed twice. The id isn't checked against the
  // feed.
  dismissed.set(home, (dismissed.get(home) ?? new Set()).add(dispatchId));
}

export const dismissedIn = (home: Home): string[] => [...(dismissed.get(home) ?? [])];

export interface Finding {
  type: string;
  text: string;
  parameters: Record<string, string>;
  createdAt: number;
}

const news = new WeakMap<Home, Finding[]>();

export function addInsight(home: Home, finding: Finding): void {
  // Puts the finding in front, because `dispatchesOf` keeps this order and doesn't sort by time.
  news.set(home, [finding, ...(news.get(home) ?? [])]);
}

/** At most one insight for each of the last days, about the week before that day. */
function weeklyFindings(home: Home): Finding[] {
  const { timezone, withoutInsights } = home.definition;
  if (withoutInsights) return [];
  // Days begin at midnight in the home's own time zone, not the server's.
  const today = DateTime.fromMillis(home.model.now, { zone: timezone }).startOf('day').toMillis();
  // The position in INSIGHTS serves as the age in days, so reordering the entries changes their
  // dates and thereby their ids. The third entry is dated two days before today and covers the
  // seven days up to then.
  return Object.entries(INSIGHTS).flatMap(([type, { text, figures }], age) => {
    const createdAt = today - age * DAY;
    const parameters = figures(home, createdAt - 7 * DAY, createdAt);
    return parameters ? { type, text, parameters, createdAt } : [];
  });
}

/** The newest first. */
export function dispatchesOf(
  home: Home,
  { limit, filter, nextPageToken }: ListDispatchesRequest,
): PartialMessage<ListDispatchesResponse> {
  // A request without a filter gets an empty response too.
  if (!filter?.includeInsights) return {};
  const findings = [...(news.get(home) ?? []), ...weeklyFindings(home)];
  const all = findings.flatMap(({ type, text, parameters, createdAt }, index) => {
    // Numbers count from the end, so a finding added in front doesn't renumber the older ones: of
    // four, the first has 4, and a new one gets 5. They are given before dismissed findings are
    // dropped, so dismissing one leaves the other ids as they were.
    const dispatchId = `${type}:${createdAt}:${findings.length - index}`;
    const isDismissed = dismissed.get(home)?.has(dispatchId) ?? false;
    if (isDismissed && !filter.includeDismissed) return [];
    return {
      siteId: home.id,
      dispatchId,
      type: { oneofKind: 'insight', insight: { type } },
      linkPath: {
        siteId: home.id,
        destinationKey: DestinationKey.KINDRA_EVENT_INFO,
        title: 'See energy use',
      },
      markdownDispatchTemplate: text,
      parameters,
      showInAppFeed: true,
      isDismissed,
      createdAt: { seconds: String(Math.floor(createdAt / 1000)), nanos: 0 },
    } satisfies PartialMessage<Dispatch>;
  });
  // The token is an offset into the filtered list. With 25 findings and a limit of 10 the pages
  // start at 0, 10 and 20.
  const start = Number(nextPageToken || 0);
  // A limit of 0 means no limit.
  const end = limit ? start + limit : all.length;
  return {
    dispatches: all.slice(start, end),
    nextPageToken: end < all.length ? String(end) : '',
  };
}
