/*
 * Tests the rules of the appliance choice without rendering a screen. Each case starts from a list
 * of saved appliances, runs actions through the reducer in order and looks at the resulting choice
 * or what is derived from it. Most of them guard the link between the open picker and the
 * appliance it was opened for.
 */
import { defaultAppliances } from '@/legacy/components/appliances/defaultAppliances';
import {
  type ChoiceAction,
  changeChoice,
  type Entry,
  filterCatalogue,
  isChanged,
  startChoice,
  toInput,
} from './applianceChoice';

const toaster = { applianceId: 't', name: 'Toaster', icon: 'food' };
/**
 * The small first letter shows that sorting ignores case, and its place after the toaster that
 * sorting happens at all.
 */
const aquarium = { applianceId: 'a', name: 'aquarium', icon: 'water' };
const saved = [toaster, aquarium];

const after = (appliances: Entry[], ...actions: ChoiceAction[]) =>
  actions.reduce(changeChoice, startChoice(appliances));
const type = (text: string): ChoiceAction => ({ type: 'search', text });
const names = (entries: readonly Entry[]) => entries.map(({ name }) => name);

test("the circuit's own appliances come first, and only once", () => {
  const listed = names(after(saved).catalogue);
  expect(listed.slice(0, 3)).toEqual(['aquarium', 'Toaster', '3D Printer']);
  // The two own appliances and the 128 default ones that have neither name.
  expect(listed).toHaveLength(130);
});

// "fridge" is nobody's exact name, so both matches are listed and the icon is the general one.
// "Fridge" is, so that entry moves to the search card and lends it its icon.
test.each([
  ['fridge', ['Fridge', 'Wine Fridge'], 'power'],
  ['Fridge', ['Wine Fridge'], 'fridge'],
])('searching for "%s"', (text, found, icon) => {
  const { catalogue, search, searchIcon } = after([], type(text));
  expect([names(filterCatalogue(catalogue, search)), searchIcon]).toEqual([found, icon]);
});

test('an appliance that is taken out and put back is no change', () => {
  const press: ChoiceAction = { type: 'pressRow', entry: toaster };
  expect(isChanged(after(saved, press))).toBe(true);
  // Changes are found by object identity. The second press puts back the saved object itself, now
  // behind the aquarium, and order doesn't count.
  expect(isChanged(after(saved, press, press))).toBe(false);
});

test('an appliance that is enrolled meanwhile stays enrolled', () => {
  const programEnrollmentData = { applianceMonitoringState: 'ENROLLMENT_COMPLETE' } as const;
  const enrolled = { ...toaster, programEnrollmentData };
  const stored = [enrolled, aquarium];
  // The selection still holds the toaster without enrolment; toInput finds the stored one by its
  // id.
  expect(after(saved).selection.map((entry) => toInput(entry, stored))).toEqual(stored);
});

test.each<[string, ChoiceAction[]]>([
  ['closed', [{ type: 'showPicker', isOpen: false }]],
  [
    'closed for a row beside it',
    [
      { type: 'showPicker', isOpen: false },
      { type: 'pressRow', entry: { name: 'Toaster Oven' } },
    ],
  ],
  ['left for another search', [type('Lamp')]],
  ['left for another appliance', [type(''), { type: 'pressRow', entry: { name: 'Lamp' } }]],
])('an icon picker that is %s takes no appliance away', (_, actions) => {
  const { selection } = after(saved, { type: 'pressRowIcon', entry: toaster }, ...actions);
  // Two of the cases append a row of their own, so only the first two entries are compared.
  expect(selection.slice(0, 2)).toEqual(saved);
});

test.each<[string, ChoiceAction[]]>([
  // Pressing the icon puts the appliance's name into the search bar, which then reports it.
  ['its row', [{ type: 'pressRowIcon', entry: toaster }, type('Toaster')]],
  ['the search card', [type('Toaster'), { type: 'showPicker', isOpen: true }]],
])('an appliance keeps its id with a new icon, chosen from %s', (_, actions) => {
  const { selection } = after(saved, ...actions, { type: 'chooseIcon', icon: 'toaster' });
  // The changed appliance moves to the end.
  expect(selection).toEqual([aquarium, { ...toaster, icon: 'toaster' }]);
});

test('with its new icon it stays when another appliance is added', () => {
  const { selection } = after(
    saved,
    { type: 'pressRowIcon', entry: toaster },
    { type: 'chooseIcon', icon: 'toaster' },
    type('Grill'),
    { type: 'pressSearchCard' },
  );
  // Choosing the icon ended the edit, so the grill is added and replaces nothing.
  expect(names(selection)).toEqual(['aquarium', 'Toaster', 'Grill']);
});

test.each<[string, ChoiceAction]>([
  ['chosen', { type: 'pressSearchCard' }],
  ['given one', { type: 'chooseIcon', icon: 'food' }],
])('a name typed while the icon is being changed, and %s, replaces the appliance', (_, action) => {
  const { selection, catalogue } = after(
    saved,
    { type: 'pressRowIcon', entry: toaster },
    type('Grill'),
    action,
  );
  expect(names(selection)).toEqual(['aquarium', 'Grill']);
  expect(names(catalogue)).not.toContain('Toaster');
});

// "Toast" is free, so the picker opens. Completing the name to "Toaster" reaches the enrolled one
// and closes it.
test('the open picker is no way to an enrolled appliance', () => {
  const enrolled: Entry = {
    ...toaster,
    programEnrollmentData: { applianceMonitoringState: 'IN_PROGRESS' },
  };
  const choice = after(
    [enrolled],
    type('Toast'),
    { type: 'showPicker', isOpen: true },
    type('Toaster'),
  );
  expect(choice.isPickerOpen).toBe(false);
});

test('nor to a 26th', () => {
  const { selection } = after(
    defaultAppliances.slice(0, 25),
    type('Bike'),
    { type: 'showPicker', isOpen: true },
    type('Bikes'),
    { type: 'chooseIcon', icon: 'fitness' },
  );
  // The new name would replace nothing, so the icon is taken but no appliance is added.
  expect(selection).toHaveLength(25);
});
