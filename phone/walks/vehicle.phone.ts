import { act } from '@testing-library/react-native';
import { all, eventually, fire, goBack, press, see, signIn, simulator, type } from '..';

/** Signs in as the page in the web view would, and leaves for the link that it is given. */
async function answerSignIn(isAllowed: boolean) {
  await see('smartcar-browser-header-close-button');
  const [page] = all('smartcar-browser').flatMap((browser) =>
    browser.findAll(({ props }) => !!props.onShouldStartLoadWithRequest),
  );
  const request = { method: 'POST', body: JSON.stringify({ isAllowed }) };
  const { link } = await (await fetch(page?.props.source.uri, request)).json();
  await act(async () => page?.props.onShouldStartLoadWithRequest({ url: link }));
}

test('a new charger is told its vehicle', async () => {
  await signIn();
  await press(/New WEXO Drive/);
  await press('Add vehicle');
  await press('Rivian');
  await press('Enter details manually');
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
  await answerSignIn(false);
  await press('Connect and allow access');
  await answerSignIn(true);
  await see(/Battery charge and range updated \d/);
  await eventually(async () =>
    expect(await simulator.steer('chargers')).toMatchObject([{ isConnected: true }]),
  );
});
