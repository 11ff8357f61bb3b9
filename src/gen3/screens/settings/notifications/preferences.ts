/*
 * Converts between the notification messages of the service and the shapes that the screen works
 * with. Descriptions become titled groups of items, and the stored opt-in and opt-out lists become
 * one map of booleans for each kind. Edits replace entries in those maps, which are turned back
 * into lists for saving.
 */
import type {
  DispatchDescription,
  DispatchTypeDescriptions,
  UserNotificationPreference,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';

export type DispatchKind = 'insights' | 'updates';

/** On or off, by dispatch type. A type that isn't in it has its default. */
type DispatchItemMap = Record<string, boolean>;

export type PreferenceMaps = Record<DispatchKind, DispatchItemMap>;

export interface NotificationItem {
  type: string;
  title: string;
  /**
   * The opposite of the message's defaultOptOut, used while the user has no stored choice for this
   * type.
   */
  defaultOptInValue: boolean;
}

export interface NotificationGroup {
  kind: DispatchKind;
  title: string;
  items: NotificationItem[];
}

function groupsOf(kind: DispatchKind, descriptions: DispatchDescription[]): NotificationGroup[] {
  // A Set keeps the order of first insertion, so titles ordered Energy, Car, Energy give the
  // groups Energy, Car.
  const titles = new Set(descriptions.map(({ categoryGroup }) => categoryGroup));
  return [...titles].map((groupTitle) => ({
    kind,
    title: groupTitle,
    items: descriptions
      .filter(({ categoryGroup }) => categoryGroup === groupTitle)
      .map(({ type, title, defaultOptOut }) => ({
        type,
        title,
        defaultOptInValue: !defaultOptOut,
      })),
  }));
}

/**
 * Undefined while there are no descriptions, so the caller supplies its own empty list.
 */
export const getNotificationList = (descriptions?: DispatchTypeDescriptions) =>
  descriptions && [
    ...groupsOf('insights', descriptions.insights),
    ...groupsOf('updates', descriptions.updates),
  ];

/** A type in both lists is off. */
const toMap = (on: string[] = [], off: string[] = []): DispatchItemMap =>
  Object.fromEntries([...on.map((type) => [type, true]), ...off.map((type) => [type, false])]);

/**
 * Without a preference both maps are empty, and all types then show their defaults.
 */
export const getDispatchTypesAndPreferencesStateMap = (
  preference?: UserNotificationPreference,
): PreferenceMaps => ({
  insights: toMap(preference?.insightsOptInTypes, preference?.insightsOptOutTypes),
  updates: toMap(preference?.updatesOptInTypes, preference?.updatesOptOutTypes),
});

/**
 * Returns a copy, because useNotificationChoice compares maps by value to find changes, and the
 * map passed in may be the stored one.
 */
export const getUpdatedDispatchItemMap = (
  type: string,
  isOn: boolean,
  map: DispatchItemMap,
): DispatchItemMap => ({ ...map, [type]: isOn });

const typesThatAre = (isOn: boolean, map: DispatchItemMap) =>
  Object.keys(map).filter((type) => map[type] === isOn);

/**
 * Types that are missing from the maps go into neither list, so a default isn't saved as if the
 * user had chosen it.
 */
export const getPreferencesFromNotificationState = ({
  insights,
  updates,
}: PreferenceMaps): UserNotificationPreference => ({
  insightsOptInTypes: typesThatAre(true, insights),
  insightsOptOutTypes: typesThatAre(false, insights),
  updatesOptInTypes: typesThatAre(true, updates),
  updatesOptOutTypes: typesThatAre(false, updates),
});
