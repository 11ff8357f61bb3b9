/*
 * Switches, renames and equips a circuit, then moves between circuits by link. Changes are checked
 * on the screen and, for the switch and the name, in the simulator's own state as well. Later
 * tests rely on the new name "Pool" and on the Filter appliance that the second test adds.
 */
import { eventually, fire, goBack, gone, openLink, press, see, signIn, simulator, type } from '..';

const ACCOUNT = 'switches@example.com';

/**
 * Asks the simulator afresh on each call, so it can be polled until a change arrives. The name
 * must match exactly, and without a match the result is undefined.
 */
async function circuit(name: string) {
  const [home] = await simulator.state(ACCOUNT);
  return home?.circuits.find((one) => one.name === name);
}

test('a circuit is turned off and on', async () => {
  await signIn(ACCOUNT);
  await press(`space-status-button-${(await circuit('Pool pump'))?.spaceId}`);
  await see('circuit-dashboard-measurement-value');
  await see('circuit-dashboard-view-history-button');

  // Turning the circuit off needs a confirmation, while turning it on again takes a single press.
  await press('button-switch-touchable');
  await press('I Understand');
  await eventually(async () => expect((await circuit('Pool pump'))?.on).toBe(false));
  await see('circuit-dashboard-state-label', 'Off');
  await press('button-switch-touchable');
  await eventually(async () => expect((await circuit('Pool pump'))?.on).toBe(true));
});

test('it gets a new name and an appliance with an icon of its own', async () => {
  await press('Edit');
  // The space at the end must be trimmed on the way: the lookup below finds "Pool" but wouldn't
  // find "Pool ".
  await type('editable-text-input', 'Pool ');
  await fire('editable-text-input', 'submitEditing');
  await eventually(async () => expect(await circuit('Pool')).toBeDefined());

  await press('Start listing');
  await type('search-bar-input', 'Filter');
  await press('Change the icon of Filter');
  await press('circuits-appliances-icons-swim-icon');
  await press('Save Changes');
  await see('appliance-button-filter');
});

/**
 * Looks up the space by the circuit's current name, so "Pool" works only after the renaming. The
 * filters are JSON and must be encoded to survive as one query value.
 */
async function followLinkTo(name: string) {
  const filters = encodeURIComponent(JSON.stringify({ spaceId: (await circuit(name))?.spaceId }));
  await openLink(
    `destination?destinationKey=CIRCUIT_ITEM&buildingId=CURRENT&filters=${filters}&fromBackground=true`,
  );
  await see('editable-text-input', name);
}

test('a link to a second circuit leaves nothing of the first', async () => {
  await goBack();
  await followLinkTo('Pool');
  // Seeing Filter on the first circuit gives its absence on the second one a meaning.
  await see('appliance-button-filter');
  await followLinkTo('Internet');
  await gone('appliance-button-filter');
});

test("a link that arrives over a circuit's appliances closes them", async () => {
  await followLinkTo('Pool');
  await press('Add');
  await see('save-circuit-appliances-button');
  await followLinkTo('Internet');
  await gone('save-circuit-appliances-button');
  // A single step back must reach the list, with no appliance screen left in between.
  await goBack();
  await see('By Activity');
});
