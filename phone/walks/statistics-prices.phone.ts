/*
 * Gives a home an electricity price, first a flat rate and then a time-of-use rate, and checks the
 * cost screen after each. The second test edits the plan that the first one saved, so they run in
 * order.
 */
import { fire, gone, press, see, signIn, type } from '..';

test('a home without a plan is given a flat rate', async () => {
  await signIn('grid-charger@example.com');
  await press('tab-bar-stats-stack-button');
  await press('Cost ($)');
  await press('Flat rate');
  // The field counts cents: 201 is $2.01, one cent above the limit, and 20 is $0.20.
  await type('flat-rate-form-text-input', '201');
  await see('Must be between $0.01 and $2.00');
  await type('flat-rate-form-text-input', '20');
  await press('Simulate cost');
  await see('energy-cost', /\$\d+\.\d\d total/);
});

test('the hours of a time-of-use rate are chosen on a wheel', async () => {
  await press('Edit plan details');
  await press('Time of use rate (TOU)');
  await type('off-peak-rate-input', '10');
  await type('on-peak-rate-input', '30');
  await press('Everyday');
  await press('Start time');
  // A wheel has no text to type, so it is turned through its accessibility action.
  await fire('Select start time', 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
  await press('Done');
  await see('5:00 pm');
  await press('End time');
  await press('Done');
  await see('9:00 pm');
  await press('Simulate cost');
  await gone('utility-rate-screen');
  await see(/by shifting appliance usage/);
});
