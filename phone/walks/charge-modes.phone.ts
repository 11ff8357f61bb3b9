/*
 * Sets a vehicle's three charge modes in turn: by schedule, with solar and right now. The first
 * test signs in and opens the charge screen, and the others carry on there.
 */
import { eventually, fire, gone, press, see, signIn, simulator } from '..';

const increment = (slider: string) =>
  fire(slider, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });

/**
 * Sends a mode and waits for its notice, then taps the notice away. The button must disappear too
 * before the next test picks another mode.
 */
async function send(button: string, notice: RegExp) {
  await press(button);
  await see(notice);
  await press('dropdown-alert');
  await gone(button);
}

// The warning is seen before "From:" moves, so its absence after two steps shows that the start
// has left the expensive hours.
test('a screen reader sets the hours on the dial', async () => {
  await simulator.setClock('2026-12-16T17:35:00-08:00', 0);
  await simulator.steer('vehicle');
  await signIn();
  await see('source-button-home', /kW/);
  // Until the home screen has loaded the rate plan, the schedule begins with the offer to find one.
  await eventually(() =>
    expect(require('@/store').store.getState().building.utilityRatePlan).toBeTruthy(),
  );
  await press('Manage Charge');
  await press('charge-option-schedule');
  await see('Energy may be more expensive during these hours');
  await increment('From:');
  await increment('From:');
  await gone('Energy may be more expensive during these hours');
  await send('Set Schedule', /set to Charge on schedule mode/);
});

// One step up on the slider is what the last line reads back as "1hr".
test('charging with solar is topped up overnight', async () => {
  await press('charge-option-sunshine');
  await increment('Solar + overnight');
  await send('Enable', /set to Charge with solar/);
  await see('Solar + 1hr overnight');
});

test('charging now runs at full speed', async () => {
  await press('charge-option-dynamically');
  await send('Enable', /set to Charge now/);
  await see('Max possible speed');
});
