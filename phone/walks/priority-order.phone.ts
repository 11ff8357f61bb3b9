/*
 * Changes the order in which circuits are managed and checks when the app asks about unsaved
 * changes. Rows are moved by the actions of a screen reader, so no drag has to be imitated. The
 * tests share one session: the second saves what the first has moved, and the last leaves the
 * first panel for another.
 */
import { fire, gone, openSettings, press, see, signIn, simulator } from '..';
import { panelsReport } from '../kindraPanels';

const step = (name: string, actionName: 'increment' | 'decrement') =>
  fire(`Priority of ${name}`, 'accessibilityAction', { nativeEvent: { actionName } });

test('a screen reader moves a circuit, within the HVAC rules', async () => {
  await signIn('kindra-panels@example.com');
  await panelsReport(2);
  await openSettings('Kindra');
  await see('kindra-settings-panel-name', 'House');
  // This move breaks a rule. The reset puts the old order back, so the increment below starts from
  // there.
  await step('Heat Strip', 'decrement');
  await see('Heat strip priority error');
  await press('Close & Reset');
  await step('Heat Strip', 'increment');
  // Positions count from zero, so this is the second row.
  await see('draggable-breaker-appliance-card-position-1', 'Heat Strip');
});

test('going back asks, and the order is saved', async () => {
  await press('navigation-back-button');
  // 'Save changes' belongs to the question, while 'Save Changes' is the button of the screen
  // itself.
  await press('Save changes');
  await see('Managed appliances/circuits updated.');
  await gone('Save Changes');
});

test('a row that is moved while the order is being saved is not left without a question', async () => {
  const operation = 'updatePlmSettings';
  // Two slow answers, one for each save in this test.
  await simulator.fail({ service: 'graphql', operation, delayMs: 1000, times: 2 });
  await step('Oven', 'decrement');
  await press('Save Changes');
  await see('kindra-settings-saving-indicator');
  // The first save is still under way and doesn't contain this move, so leaving the screen has to
  // ask about it and save once more.
  await step('Oven', 'decrement');
  await press('Manage Always-on Circuits');
  await press('Save changes');
  await see('Save circuits');
  await press('navigation-back-button');
  await see('Priority of Oven');
  await gone('Save Changes');
});

test('another panel has its own circuits', async () => {
  await press('modal-selector-arrow-button');
  await press('modal-selector-item-barn');
  await see('draggable-breaker-appliance-card-position-0', 'Trough heater');
});
