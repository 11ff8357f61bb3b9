/*
 * Changes the order in which breakers are paused, using the actions of a screen reader, and then
 * edits the critical breakers. The order is checked in the simulated panel as well as on the
 * screen. The second test goes on in the same session.
 */
import { LATE_MORNING } from '../../simulator/remoteControl';
import { eventually, fire, gone, press, see, signIn, simulator, type } from '..';
import { openSettings } from '../gen3';

const account = 'gen3-trouble@example.com';

/**
 * The comma ends the name, since the label goes on with the place, as in "Move Heat strip, place 1
 * of".
 */
const step = (name: string, actionName: 'moveUp' | 'moveDown') =>
  fire(new RegExp(`^Move ${name},`), 'accessibilityAction', { nativeEvent: { actionName } });

test('a screen reader moves a breaker, is warned, and saves the order', async () => {
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  await press('Control');
  await press('Learn more');
  await press('Custom priority order');
  // This step down breaks a rule for heat strips, so a warning has to come up before anything is
  // saved.
  await step('Heat strip', 'moveDown');
  await see('Invalid heat strip order');
  await press('heatStrip-priority-order-warning-sheet-close-button');
  await gone('Invalid heat strip order');
  await step('Heat strip', 'moveUp');
  await step('Heat strip', 'moveUp');
  await see(/^Move Heat strip, place 1 of/);
  // Leaving with unsaved steps brings a warning. Cancelling it has to keep the new order, which is
  // saved next.
  await press('Back');
  await see('Changes will not be saved');
  await press('continue-without-save-warning-sheet-cancel-button');
  await gone('Changes will not be saved');

  await press('Save custom order');
  await gone('priority-order-skeleton');
  await eventually(async () => {
    // Asks the panel until the saved order has arrived; the heat strip must come ahead of the
    // water heater.
    const { order } = (await simulator.steer('panel', { account })) as { order: string[] };
    expect(order.slice(0, 2)).toEqual(['Heat strip', 'Water heater']);
  });
  await press('Back');
  await gone('custom-priority-kindra');
  await press('Back');
});

test('a critical breaker is found, added and removed', async () => {
  await press('Home');
  await openSettings('Critical breakers');
  await press('Add critical breakers');
  await type('Search breakers', 'bed');
  // "Bedrooms" contains "bed" and stays, while "Garage" has to go.
  await gone('Garage');
  await press('Bedrooms');
  // Choosing a breaker closes the page by itself.
  await gone('add-critical-breakers');
  await press('Remove Bedrooms');
  await gone('Bedrooms');
});
