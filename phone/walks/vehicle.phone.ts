/*
 * Connects vehicles to chargers, by hand and through a sign-in in the browser, and compares the
 * screens with what the simulator holds. The tests share one app and one session: the first signs
 * in, and the fourth changes to a guest's account that the last one still uses. Where the
 * simulator may lag behind the screen, the check is repeated through `eventually`.
 */
import { eventually, fire, goBack, logOut, press, see, signIn, simulator, type } from '..';
import { answerInBrowser } from '../signInPage';

const answerSignIn = (isAllowed: boolean) => answerInBrowser('smartcar-browser', isAllowed);

test('a new charger is told its vehicle', async () => {
  await signIn();
  await press(/New WEXO Drive/);
  await press('Add vehicle');
  await press('Rivian');
  await press('Enter details manually');
  // "Other" asks for the model as free text. The walk only looks at that field, then steps back
  // and takes a listed model.
  await press('Other');
  await see('vehicle-model-input');
  await goBack();
  await press('R1T');
  await type('vehicle-year-input', '2024');
  await fire('vehicle-year-input', 'submitEditing');
  await press('Quad Motor');
  await see('drive-page', /Rivian R1T/);
});

test('the charger is locked, and explained', async () => {
  await press('Lock the charger');
  await see('Unlock the charger');
  await press('About WEXO Drive');
  await see('charge-with-solar-section');
  await goBack();
});

test('its vehicle is denied, then connected', async () => {
  await press('Connect vehicle');
  await press('Tesla');
  await press('alert-modal-button-primary');
  // After the refusal the app has to offer the connection again, which the next press relies on.
  await answerSignIn(false);
  await press('Connect and allow access');
  await answerSignIn(true);
  await see(/Battery charge and range updated \d/);
  // An array in `toMatchObject` must match in length too, so this also expects exactly one
  // charger.
  await eventually(async () =>
    expect(await simulator.steer('chargers')).toMatchObject([{ isConnected: true }]),
  );
});

test('a charger on a second panel is named after its vehicle', async () => {
  await goBack();
  await logOut();
  await signIn('guest-charger@example.com');
  await press('tab-bar-settings-stack-button');
  await press('more-menu-wexo-drive');
  await press('Connect vehicle');
  await press('Rivian');
  await press('Enter details manually');
  await press('Other');
  await type('vehicle-model-input', 'R3');
  await fire('vehicle-model-input', 'submitEditing');
  await type('vehicle-year-input', '2024');
  await fire('vehicle-year-input', 'submitEditing');
  await see('drive-page', /Rivian R3/);
  await eventually(async () => {
    const [home] = await simulator.state('guest-charger@example.com');
    // Without a home this compares undefined, which fails and is tried again.
    expect(home?.circuits.map(({ name }) => name)).toContain('Rivian R3');
  });
});

test('whoever steps back while the vehicle is saved stays there', async () => {
  await press('Connect vehicle');
  await press('Rivian');
  await press('Enter details manually');
  await press('Other');
  await type('vehicle-model-input', 'R4');
  await fire('vehicle-model-input', 'submitEditing');
  await type('vehicle-year-input', '2025');
  const operation = 'updateWexoDrivePersonalization';
  // The delay leaves time to step back before the save has been answered.
  await simulator.fail({ service: 'graphql', operation, delayMs: 2000 });
  await fire('vehicle-year-input', 'submitEditing');
  await goBack();
  const account = 'guest-charger@example.com';
  // Waiting for R4 in the simulator proves that stepping back did not cancel the save.
  await eventually(async () =>
    expect(await simulator.steer('chargers', { account })).toMatchObject([{ model: 'R4' }]),
  );
  // The answer is still on its way. It must not open the next screen.
  await new Promise((resolve) => setTimeout(resolve, 500));
  await see('vehicle-model-input');
});
