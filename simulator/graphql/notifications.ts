import { randomUUID } from 'node:crypto';
import type { Circuit, FeedEntry, Home } from '../homes/build';

export const CATEGORIES = [
  ['outages', 'Power outages', 'When the grid goes down and when it is back.'],
  ['battery', 'Battery', 'When your battery runs low in an outage.'],
  ['circuits', 'Circuits', 'When a circuit is switched on or off.'],
  ['kindra_events', 'Load management', 'When loads are paused to stay within your service limit.'],
  ['reports', 'Monthly report', 'How much energy your home used, and where it came from.'],
].map(([slug, title, description]) => ({
  notificationCategoryId: slug as string,
  slug,
  title,
  description,
  optOutAllowed: slug !== 'outages',
  defaultPreference: slug === 'reports' ? 'OPT_OUT' : 'OPT_IN',
}));

/** A feed entry still without id and time. `{{name}}` in its text stands for a parameter. */
export type News = Omit<FeedEntry, 'id' | 'at'>;

/** Puts an entry on top of the home's feed. */
export function tell(home: Home, news: News): void {
  home.feed.unshift({ ...news, id: randomUUID(), at: home.model.now });
}

/** The link with which a feed entry opens one of the app's screens. */
export function linkTo(home: Home, destinationKey: string, filters?: object): string {
  const path = `?destinationKey=${destinationKey}&buildingId=${home.id}`;
  return filters ? `${path}&filters=${encodeURIComponent(JSON.stringify(filters))}` : path;
}

export const switchingOf = ({ id, name, panel }: Circuit, isOn: boolean): News => ({
  type: 'CIRCUIT_SWITCHED',
  text: `**{{circuit}}** was switched ${isOn ? 'on' : 'off'}.`,
  parameters: { circuit: name, panelName: panel.name },
  linkPath: linkTo(panel.home, 'CIRCUIT_ITEM', { spaceId: id }),
});

interface Page {
  cursorForNewerNotifications?: string | null;
  cursorForOlderNotifications?: string | null;
  count?: number | null;
}

/** A page of the feed, newest first. A cursor is the id of the first or last entry of the page before. */
export function notificationsOf({ feed }: Home, page: Page) {
  const count = page.count ?? 20;
  const newer = feed.findIndex(({ id }) => id === page.cursorForNewerNotifications);
  const older = feed.findIndex(({ id }) => id === page.cursorForOlderNotifications);
  const entries =
    newer >= 0
      ? feed.slice(Math.max(0, newer - count), newer)
      : feed.slice(older + 1, older + 1 + count);
  return {
    cursorForNewerNotifications: entries[0]?.id ?? page.cursorForNewerNotifications ?? null,
    cursorForOlderNotifications: entries.at(-1) === feed.at(-1) ? null : entries.at(-1)?.id,
    notifications: entries.map(({ id, at, type, text, parameters, linkPath }) => ({
      tsUuid: id,
      timestamp: new Date(at).toISOString(),
      notificationType: type,
      messageStructure: 'MARKDOWN',
      plainMessageTemplate: text.replaceAll('**', ''),
      markdownMessageTemplate: text,
      parameters,
      linkPath,
    })),
  };
}
