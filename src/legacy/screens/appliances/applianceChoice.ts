import { MAX_APPLIANCES } from '@/legacy/components/appliances/constants';
import { defaultAppliances } from '@/legacy/components/appliances/defaultAppliances';
import { AppliancesIconKey } from '@/legacy/components/CustomIcon';
import { isApplianceEligibleForMonitoringProgram } from '@/store/selectors';
import type { Appliance } from '@/store/spaces';

/** An appliance is known by its name here: one that isn't saved yet has no id. */
export type Entry = Partial<Appliance>;

export interface ApplianceChoice {
  /** The circuit's appliances when the screen opened. */
  saved: readonly Entry[];
  selection: readonly Entry[];
  /** What the list offers. */
  catalogue: readonly Entry[];
  search: string;
  searchIcon: Entry['icon'];
  isPickerOpen: boolean;
  /** The entry from whose row the picker was opened, until it closes. */
  edited?: Entry;
}

export type ChoiceAction =
  | { type: 'search'; text: string }
  | { type: 'pressRow' | 'pressRowIcon'; entry: Entry }
  | { type: 'pressSearchCard' }
  | { type: 'showPicker'; isOpen: boolean }
  | { type: 'chooseIcon'; icon: AppliancesIconKey };

const lowerName = ({ name }: Entry) => (name ?? '').toLowerCase();

export const hasName = (entries: readonly Entry[], name: Entry['name']): boolean =>
  entries.some((entry) => entry.name === name);

/** Leaves out every entry that is named like one of the others. */
const without = (entries: readonly Entry[], ...others: (Entry | undefined)[]) =>
  entries.filter(({ name }) => !others.some((other) => other && other.name === name));

export function startChoice(appliances?: readonly Entry[] | null): ApplianceChoice {
  const saved = appliances ?? [];
  const sorted = [...saved].sort(
    (a, b) => Number(lowerName(a) > lowerName(b)) - Number(lowerName(a) < lowerName(b)),
  );
  // Appliances with the same name and icon are selected together, so they share a row.
  const own = sorted.filter((entry) => sorted.find((one) => looksLike(one, entry)) === entry);
  return {
    saved,
    selection: saved,
    catalogue: [...own, ...without(defaultAppliances, ...own)],
    search: '',
    searchIcon: AppliancesIconKey.power,
    isPickerOpen: false,
  };
}

const looksLike = (a: Entry, b: Entry) => a.name === b.name && a.icon === b.icon;

/** An appliance that can be monitored can't be removed or changed, even before its enrolment. */
export const isEnrolled = (saved: readonly Entry[], name: Entry['name']): boolean =>
  saved.some(
    (entry) =>
      entry.name === name &&
      isApplianceEligibleForMonitoringProgram(
        entry.programEnrollmentData?.applianceMonitoringState,
      ),
  );

/** The entries that match the search, but without the one of exactly that name: the search card shows it. */
export const filterCatalogue = (catalogue: readonly Entry[], search: string): readonly Entry[] =>
  search
    ? catalogue.filter(
        (entry) => entry.name !== search && lowerName(entry).includes(search.toLowerCase()),
      )
    : catalogue;

export const isChanged = ({ selection, saved }: ApplianceChoice): boolean =>
  selection.some((entry) => !saved.includes(entry)) ||
  saved.some((entry) => !selection.includes(entry));

/** An appliance as the app sends it to the service. */
export const toInput = ({ applianceId, name, icon }: Entry, stored: readonly Entry[]) => {
  // The appliance may have been enrolled since the screen opened.
  const { programEnrollmentData } = stored.find((one) => one.applianceId === applianceId) ?? {};
  return {
    ...(applianceId && { applianceId }),
    name,
    icon,
    ...(programEnrollmentData && { programEnrollmentData }),
  };
};

/** Also forgets the edited entry, so that the next chosen one doesn't replace it. */
const closePicker = (choice: ApplianceChoice): ApplianceChoice => ({
  ...choice,
  isPickerOpen: false,
  edited: undefined,
});

function searchFor(choice: ApplianceChoice, search: string): ApplianceChoice {
  if (search === choice.search) return choice;
  const named = choice.catalogue.find(({ name }) => name === search);
  const found = { ...choice, search, searchIcon: named?.icon ?? AppliancesIconKey.power };
  return search && !isEnrolled(choice.saved, search) ? found : closePicker(found);
}

/** How many appliances stay selected beside the next chosen one, which replaces the edited one. */
export const countOthers = ({ selection, edited }: ApplianceChoice) =>
  without(selection, edited).length;

/** Returns the saved appliance that looks like the entry, if any, so that it keeps its id. */
const asSaved = ({ saved }: ApplianceChoice, entry: Entry) =>
  saved.find((appliance) => looksLike(appliance, entry)) ?? entry;

function pressRow(choice: ApplianceChoice, row: Entry): ApplianceChoice {
  const { selection, catalogue, search } = choice;
  const cleared = searchFor(choice, '');
  if (hasName(selection, row.name)) return { ...cleared, selection: without(selection, row) };
  return {
    ...cleared,
    catalogue: search ? [row, ...without(catalogue, row)] : catalogue,
    selection: [...selection, asSaved(choice, row)],
  };
}

function pressSearchCard(choice: ApplianceChoice): ApplianceChoice {
  const { selection, catalogue, edited } = choice;
  const typed = { name: choice.search, icon: choice.searchIcon };
  const closed = closePicker(choice);
  if (hasName(selection, typed.name)) return { ...closed, selection: without(selection, typed) };
  return {
    ...closed,
    catalogue: [typed, ...without(catalogue, typed, edited)],
    selection: [...without(selection, edited), asSaved(choice, typed)],
  };
}

const pressRowIcon = (choice: ApplianceChoice, row: Entry): ApplianceChoice => ({
  ...choice,
  search: row.name ?? '',
  searchIcon: row.icon,
  edited: row,
  isPickerOpen: true,
});

/** Selects what the search card shows, with its new icon. */
function chooseIcon(choice: ApplianceChoice, icon: AppliancesIconKey): ApplianceChoice {
  const { selection, catalogue, saved, search, edited } = choice;
  const entry = { ...saved.find(({ name }) => name === search), name: search, icon };
  const others = without(selection, entry, edited);
  const chosen = { ...closePicker(choice), searchIcon: icon };
  // The user can type a new name while the picker is open, and no card has checked for room then.
  const isNew = others.length === selection.length;
  if (isNew && others.length >= MAX_APPLIANCES) return chosen;
  return {
    ...chosen,
    catalogue: [entry, ...without(catalogue, entry, edited)],
    selection: [...others, entry],
  };
}

export function changeChoice(choice: ApplianceChoice, action: ChoiceAction): ApplianceChoice {
  switch (action.type) {
    case 'search':
      return searchFor(choice, action.text);
    case 'pressRow':
      return pressRow(choice, { name: action.entry.name, icon: action.entry.icon });
    case 'pressRowIcon':
      return pressRowIcon(choice, { name: action.entry.name, icon: action.entry.icon });
    case 'pressSearchCard':
      return pressSearchCard(choice);
    case 'showPicker':
      return action.isOpen ? { ...choice, isPickerOpen: true } : closePicker(choice);
    case 'chooseIcon':
      return chooseIcon(choice, action.icon);
  }
}
