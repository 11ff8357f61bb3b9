import { fire, gone, openSettings, press, see, signIn } from '..';

const step = (name: string, actionName: 'increment' | 'decrement') =>
  fire(`Priority of ${name}`, 'accessibilityAction', { nativeEvent: { actionName } });

test('a screen reader moves a circuit, within the HVAC rules', async () => {
  await signIn('kindra-panels@example.com');
  await openSettings('Kindra');
  await see('kindra-settings-panel-name', 'House');
  await step('Heat Strip', 'decrement');
  await see('Heat strip priority error');
  await press('Close & Reset');
  await step('Heat Strip', 'increment');
  await see('draggable-breaker-appliance-card-position-1', 'Heat Strip');
});

test('going back asks, and the order is saved', async () => {
  await press('navigation-back-button');
  await press('Save changes');
  await see('Managed appliances/circuits updated.');
  await gone('Save Changes');
});

test('another panel has its own circuits', async () => {
  await press('modal-selector-arrow-button');
  await press('modal-selector-item-barn');
  await see('draggable-breaker-appliance-card-position-0', 'Trough heater');
});
