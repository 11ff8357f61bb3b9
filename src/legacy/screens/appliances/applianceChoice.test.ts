import { defaultAppliances } from '@/legacy/components/appliances/defaultAppliances';
import {
  type ChoiceAction,
  changeChoice,
  type Entry,
  filterCatalogue,
  isChanged,
  startChoice,
} from './applianceChoice';

const toaster = { applianceId: 't', name: 'Toaster', icon: 'food' };
const aquarium = { applianceId: 'a', name: 'aquarium', icon: 'water' };
const saved = [toaster, aquarium];

const after = (appliances: Entry[], ...actions: ChoiceAction[]) =>
  actions.reduce(changeChoice, startChoice(appliances));
const type = (text: string): ChoiceAction => ({ type: 'search', text });
const names = (entries: readonly Entry[]) => entries.map(({ name }) => name);

test("the circuit's own appliances come first, and only once", () => {
  const listed = names(after(saved).catalogue);
  expect(listed.slice(0, 3)).toEqual(['aquarium', 'Toaster', '3D Printer']);
  expect(listed).toHaveLength(130);
});

test.each([
  ['fridge', ['Fridge', 'Wine Fridge'], 'power'],
  ['Fridge', ['Wine Fridge'], 'fridge'],
])('searching for "%s"', (text, found, icon) => {
  const { catalogue, search, searchIcon } = after([], type(text));
  expect([names(filterCatalogue(catalogue, search)), searchIcon]).toEqual([found, icon]);
});

test('an appliance that is taken out and put back is no change', () => {
  const press: ChoiceAction = { type: 'pressRow', entry: toaster };
  expect(isChanged(after(saved, press).selection, saved)).toBe(true);
  expect(isChanged(after(saved, press, press).selection, saved)).toBe(false);
});

test('an appliance keeps its id with a new icon', () => {
  const { selection } = after(
    saved,
    { type: 'pressRowIcon', entry: toaster },
    // The search bar reports the text that it was given.
    type('Toaster'),
    { type: 'chooseIcon', icon: 'toaster' },
  );
  expect(selection).toEqual([aquarium, { ...toaster, icon: 'toaster' }]);
});

test('another name, typed while the icon is being changed, replaces the appliance', () => {
  const { selection, catalogue } = after(
    saved,
    { type: 'pressRowIcon', entry: toaster },
    type('Grill'),
    {
      type: 'pressSearchCard',
    },
  );
  expect(names(selection)).toEqual(['aquarium', 'Grill']);
  expect(names(catalogue)).not.toContain('Toaster');
});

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
  expect(selection).toHaveLength(25);
});
