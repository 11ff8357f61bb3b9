/*
 * Groups notifications under the day they came on and formats days and times in US English.
 * Headings and row times both go through atHome, and so share Luxon's default zone.
 */
import { DateTime } from 'luxon';
import type { Notification } from './getNotifications';

export interface FeedSection {
  key: string;
  title: string;
  data: Notification[];
  index: number;
}

const atHome = (timestamp: string) => DateTime.fromISO(timestamp, { locale: 'en-US' });

/**
 * The last digit picks the ending: 23 gives index 3 and 'rd', while 27 gives 7, which is past the
 * array and falls back to 'th'. The days 11 to 13 skip the lookup.
 */
const ordinalEnding = (day: number): string =>
  (day < 11 || day > 13 ? ['th', 'st', 'nd', 'rd'][day % 10] : undefined) ?? 'th';

/** "Monday, March 3rd" */
function dayOf(timestamp: string): string {
  const time = atHome(timestamp);
  return time.toFormat('cccc, LLLL d') + ordinalEnding(time.day);
}

/** "3:05 PM" */
export const timeOf = (timestamp: string): string => atHome(timestamp).toFormat('h:mm a');

/** One section for each day, in the order of the list. */
export function getSectionData(notifications: readonly Notification[]): FeedSection[] {
  // A Map keeps the order in which its keys were first set, so setting a section again does not
  // move it. The index is the size before the section is added, and so counts from 0.
  const sections = new Map<string, FeedSection>();
  for (const notification of notifications) {
    const title = dayOf(notification.timestamp);
    const section = sections.get(title) ?? { key: title, title, data: [], index: sections.size };
    section.data.push(notification);
    sections.set(title, section);
  }
  return [...sections.values()];
}
