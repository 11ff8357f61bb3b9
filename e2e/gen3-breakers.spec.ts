/*
 * Tests the panel view and the page of a single breaker: turning breakers off and on, renaming
 * them, and what the app shows when something else has turned them off. A test goes from the
 * hardware tab through the carousel to the panel, opens a breaker by its tile, and compares the
 * page with the simulator's own record of the breakers. A first attempt to turn a breaker off asks
 * for a confirmation in a sheet, so the tests either confirm it or ask not to be reminded before
 * they go on. Sheets slide and the carousel fades, which is why the helpers wait for rest before
 * they press.
 */
import type { Page } from '@playwright/test';
import { LATE_MORNING } from '../simulator/remoteControl';
import { dragBy } from './drag';
import { goBack } from './goBack';
import { expect, type Simulator, signIn, test } from './simulator';

test.beforeEach(({ simulator }) => simulator.setClock(LATE_MORNING, 1));

const account = 'gen3@example.com';
/**
 * Limits a planned refusal to the command that the toggle sends.
 */
const SWITCH = { name: 'SwitchLoadManagementTrait' };

/**
 * Without `exact`, a name would also match buttons that merely contain it.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * A breaker that takes two spaces goes by the first: tile 6 opens "Space 6 & 8".
 */
const tile = (page: Page, tab: number) => page.getByTestId(`panel-breaker-${tab}`);
/**
 * Expects a single switch on the page. With several, Playwright would refuse to press one.
 */
const toggle = (page: Page) => page.getByRole('switch');
const status = (page: Page) => page.getByTestId('breaker-status');
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });
const openMenu = (page: Page) => button(page, 'More').last().click();

/**
 * Returns only when a breaker is drawn, which shows that the panel's data has arrived.
 */
async function openHardware(page: Page, email: string) {
  await signIn(page, email);
  await page.getByRole('tab', { name: 'Hardware' }).click();
  await expect(page.getByTestId('top-breaker').first()).toBeVisible();
}

async function openPanel(page: Page, email: string) {
  await openHardware(page, email);
  await pressPulse(page, 'Open the panel');
}

/** Presses a carousel page's button, which shows only once the page has come to rest. */
async function pressPulse(page: Page, name: string) {
  // The button of the page before may still be fading out, and a click on that one would turn the
  // carousel back.
  await expect(() => expect(button(page, name)).toBeInViewport({ ratio: 1 })).toPass({
    timeout: 15_000,
    intervals: [100],
  });
  await button(page, name).click();
}

/** Waits until the sheet has slid in. */
async function expectSheet(page: Page, name: string) {
  await expect(sheet(page, name)).toBeVisible();
  const bottom = async () => {
    // A missing box gives 0, which isn't the height of the viewport, so the poll goes on. In a
    // viewport of 844 points, a sheet of 344 has arrived when its top is at 500.
    const { y = 0, height = 0 } = (await sheet(page, name).boundingBox()) ?? {};
    return Math.round(y + height);
  };
  await expect.poll(bottom).toBe(page.viewportSize()?.height);
}

/**
 * The host has to be gone from the page and not just out of sight, so it can't catch the next tap.
 */
const expectNoSheet = (page: Page) => expect(page.getByTestId('sheet-host')).toHaveCount(0);

/**
 * Only the part of the simulator's answer that is read here. The breakers are keyed by name.
 */
type Model = { name: string; breakers: Record<string, { isOn: boolean; names: string[] }> };
/**
 * `whose` chooses the panel. Left out, it is the account at the top of the file, even when called
 * from a block that has an `account` of its own.
 */
const modelOf = (simulator: Simulator, whose: object = { account }) =>
  simulator.steer<Model>('panel', whose);

/**
 * Gives the names of the breakers that are off: with the oven off and the freezer on, ['Oven']. An
 * undefined `whose` falls back to the default of modelOf().
 */
const switchedOff = async (simulator: Simulator, whose?: object) =>
  Object.entries((await modelOf(simulator, whose)).breakers).flatMap(([name, { isOn }]) =>
    isOn ? [] : name,
  );

test('a breaker is turned off and on, and the home follows', { tag: '@tour' }, async ({
  page,
  simulator,
}) => {
  // A fixed draw makes the reading on the tile and on the breaker's page predictable.
  await simulator.steer('draw', { account, name: 'Oven', watts: 2345 });
  await openPanel(page, account);
  await expect(page.getByTestId('panel-totals')).toHaveText(/kW to home.*kW sources into panel/);
  // The `\1` demands the same reading after the second name as after the first.
  await expect(page.getByTestId('feed-thru-lugs')).toHaveText(
    /^Enphase(-?[\d.]+kW)Tesla Powerwall 3\1Feed-thru lugs$/,
  );
  await expect(page.getByTestId('empty-breaker')).toHaveCount(3);
  await expect(tile(page, 6)).toHaveText(/^Oven\d+2,345WOn$/);
  await tile(page, 6).click();
  await expect(page.getByRole('heading', { name: 'Space 6 & 8' })).toBeVisible();
  await expect(status(page)).toHaveText('2,345WOn');

  await toggle(page).click();
  await button(page, 'I understand').click();
  await expect(status(page)).toHaveText('Off');
  await expect(toggle(page)).not.toBeChecked();
  // Asked once, without a poll, which is possible because the page has been seen to show "Off"
  // before.
  expect(await switchedOff(simulator)).toEqual(['Oven']);

  await goBack(page);
  await expect(tile(page, 6)).toHaveText(/^Oven\d+Off$/);
  await tile(page, 6).click();
  // Turning on needs no confirmation, unlike turning off.
  await toggle(page).click();
  await expect(status(page)).toHaveText('2,345WOn');
  expect(await switchedOff(simulator)).toEqual([]);
});

/**
 * Makes the page itself press the toggle as soon as the breaker is shown as off: a press by
 * Playwright would come too late. The returned function waits for that press.
 */
async function pressAsSoonAsOff(page: Page) {
  // Measured beforehand, since the page must press at once when the time comes. The point lies 10
  // points inside the toggle's corner.
  const { x = 0, y = 0 } = (await toggle(page).boundingBox()) ?? {};
  // The promise is wrapped in an object on purpose. Returned by itself it would be awaited here,
  // and this would wait for a press that can come only after the test has gone on.
  const press = await status(page).evaluateHandle(
    (pill, [left, top]) => ({
      isMade: new Promise<void>((resolve) => {
        // An observer is called right after the change, before the browser turns to another task,
        // so no tap could follow faster.
        const observer = new MutationObserver(() => {
          // Skips changes that lead to another text, such as a new reading while the breaker is
          // on.
          if (pill.textContent !== 'Off') return;
          // Stops first, so that the changes which the press brings about don't lead to another
          // press.
          observer.disconnect();
          // Presses whatever lies at that point, as a finger would, be it the toggle or something
          // that covers it.
          (document.elementFromPoint(left, top) as HTMLElement).click();
          resolve();
        });
        // The text may change within its node or by an exchange of nodes, and both have to be
        // noticed.
        observer.observe(pill, { subtree: true, childList: true, characterData: true });
      }),
    }),
    [x + 10, y + 10] as const,
  );
  return () => press.evaluate(({ isMade }) => isMade);
}

test('the second half of a double tap doesn’t turn the breaker on again', async ({
  page,
  simulator,
}) => {
  await openPanel(page, account);
  await tile(page, 6).click();
  await toggle(page).click();
  // From here on the toggle turns the breaker off without a sheet, so two taps in a row can both
  // land on it.
  await button(page, 'Don’t remind me again').click();
  await expect(status(page)).toHaveText('Off');
  await toggle(page).click();
  await expect(status(page)).toContainText('On');

  // Has to be set up while the breaker is on and before the first tap, or the change to "Off"
  // could be over already.
  const secondTap = await pressAsSoonAsOff(page);
  await toggle(page).click();
  await secondTap();
  await expect(toggle(page)).not.toBeChecked();
  expect(await switchedOff(simulator)).toEqual(['Oven']);
  // A tap that comes later is obeyed again, so only the quick one was ignored.
  await toggle(page).click();
  await expect(status(page)).toContainText('On');
});

test.describe('the breaker stays on when the safety sheet is left', () => {
  const safety = (page: Page) => sheet(page, 'For your safety');
  // The ways in a list are tried one after another on the same breaker. Each has to leave the
  // toggle on and the sheet closed, as the next one starts from there.
  const waysOut: Record<string, ((page: Page) => Promise<unknown>)[]> = {
    'by its close icon or the backdrop': [
      (page) => safety(page).getByRole('button', { name: 'Close' }).click(),
      (page) => page.getByTestId('back-drop-screen').click({ position: { x: 200, y: 300 } }),
    ],
    'by the back button or a drag': [
      (page) => page.goBack(),
      (page) => dragBy('finger', safety(page).getByRole('heading'), { y: 260 }),
    ],
  };

  for (const [title, ways] of Object.entries(waysOut)) {
    test(title, async ({ page, simulator }) => {
      await openPanel(page, account);
      await tile(page, 10).click();
      for (const leave of ways) {
        await toggle(page).click();
        // The drag and the click on the backdrop aim at places on the screen, so the sheet must
        // have stopped moving.
        await expectSheet(page, 'For your safety');
        // The toggle already shows "off" while the question is open, although the breaker is still
        // on. Leaving the sheet has to take that back.
        await expect(page.getByTestId('breaker-toggle')).not.toBeChecked();
        await leave(page);
        await expectNoSheet(page);
        await expect(toggle(page)).toBeChecked();
      }
      expect(await switchedOff(simulator)).toEqual([]);
    });
  }
});

test.describe('a command that fails', () => {
  test.use({ expectedErrors: [/Timed out|TraitResponseError|aborted/] });

  /**
   * Keeps a command from the panel until the returned function is called, which delivers it
   * although the app has given it up.
   */
  async function delayCommand(page: Page): Promise<() => void> {
    let deliver = () => {};
    // The function given to the promise runs at once, so `deliver` is the real resolve by the time
    // it is returned.
    const isDue = new Promise<void>((resolve) => {
      deliver = resolve;
    });
    // fetch() sends the command on but gives the page no answer. So the app can learn that it was
    // carried out only from what the panel reports afterwards.
    await page.route('**/SendMessages', (route) => isDue.then(() => void route.fetch()));
    return deliver;
  }

  test('returns the toggle, and a late one is not told as failed', async ({ page, simulator }) => {
    // Installed before the app starts, so that its time limit for commands runs on this clock.
    await page.clock.install();
    await openPanel(page, account);
    await tile(page, 6).click();
    const error = sheet(page, 'Something went wrong');
    await simulator.nextCommand('refused', SWITCH);
    await toggle(page).click();
    // Spares the second attempt the sheet, so that its tap sends the command straight away.
    await button(page, 'Don’t remind me again').click();
    await expect(error).toContainText('Please try again');
    await error.getByRole('button', { name: 'Continue' }).click();
    await expectNoSheet(page);
    await expect(toggle(page)).toBeChecked();

    const deliver = await delayCommand(page);
    await toggle(page).click();
    await expect(toggle(page)).not.toBeChecked();
    // Moves the clock on by 4 seconds at a time until the app gives up and returns the toggle, so
    // the test needn't know the time limit. The 200 ms are real time, for drawing the change.
    await expect(async () => {
      await page.clock.fastForward(4000);
      await expect(toggle(page)).toBeChecked({ timeout: 200 });
    }).toPass({ intervals: [0] });
    // Unlike after a refusal, the app can't know the outcome here, and says so.
    await expect(error).toContainText('this may or may not have been done');
    deliver();
    // The command was given up but has reached the panel after all, and the page has to follow the
    // panel.
    await expect(status(page)).toHaveText('Off');
    await expect(toggle(page)).not.toBeChecked();
  });
});

test('what an outage turns off comes back on by itself, unless it is turned off too', async ({
  page,
  simulator,
}) => {
  const setOutage = (isActive: boolean) =>
    simulator.setOutage(isActive, { account, batteryPercent: 80 });
  const offForNow = page.getByText('It comes back on by itself');
  await openPanel(page, account);
  await tile(page, 6).click();
  await setOutage(true);
  await expect(status(page)).toHaveText('Paused');
  await expect(offForNow).toBeVisible();
  // The outage has only paused the breaker, so its toggle is still on and this turns it off for
  // good. That is why the oven stays off when the outage ends.
  await toggle(page).click();
  await button(page, 'Don’t remind me again').click();
  await expect(status(page)).toHaveText('Off');
  await expect(offForNow).toHaveCount(0);
  await expect(toggle(page)).not.toBeChecked();
  await setOutage(false);
  expect(await switchedOff(simulator)).toEqual(['Oven']);

  await setOutage(true);
  // Now the breaker is off by choice and by the outage. The tap takes back only the choice: the
  // toggle is on, and the power returns with the grid.
  await toggle(page).click();
  await expect(offForNow).toBeVisible();
  await expect(toggle(page)).toBeChecked();
  await setOutage(false);
  await expect(status(page)).toContainText('On');
  await expectNoSheet(page);
});

test('what a switch in the house has turned off stays off until the toggle turns it on', async ({
  page,
  simulator,
}) => {
  await openPanel(page, account);
  await simulator.steer('turn-off', { account, name: 'Oven', by: 'GPIO' });
  await expect(tile(page, 6)).toHaveText(/^Oven\d+Off$/);
  await tile(page, 6).click();
  // Says "Off" and not "Paused", as nothing is going to turn this breaker on again by itself.
  await expect(status(page)).toHaveText('Off');
  await expect(toggle(page)).not.toBeChecked();
  await toggle(page).click();
  await expect(status(page)).toContainText('On');
  expect(await switchedOff(simulator)).toEqual([]);
});

test.describe('the second panel’s breakers are its own', () => {
  // Hides the account at the top of the file within this block. The helpers' default still means
  // the other one, so the calls below name their account.
  const account = 'gen3-two-homes@example.com';
  const carousel = (page: Page) => page.getByRole('group', { name: 'Devices' });

  async function turnThrough(page: Page, titles: string[]) {
    await openHardware(page, account);
    const title = page.getByTestId('carousel-title');
    for (const next of titles) {
      await carousel(page).press('ArrowRight');
      await expect(title).toHaveText(next);
      // The title changes while it is faded out. Waiting until it is fully shown keeps the next
      // key from coming in the middle of a turn.
      await expect(title.locator('..')).toHaveCSS('opacity', '1');
    }
  }

  /** The charger has the same space number as the first panel's heat pump, which must stay on. */
  async function turnChargerOff(page: Page, simulator: Simulator) {
    // Makes sure that the right breaker is open before it is turned off.
    await expect(page.getByTestId('breaker-circuit')).toContainText('EV charger');
    await toggle(page).click();
    await button(page, 'I understand').click();
    await expect(status(page)).toHaveText('Off');
    expect(await switchedOff(simulator, { account, panel: 1 })).toEqual(['EV charger']);
    // Had the app sent the space number to the wrong panel, the first panel's breaker would be off
    // and this would fail.
    expect(await switchedOff(simulator, { account, panel: 0 })).toEqual([]);
    await goBack(page);
  }

  test('in its panel view', async ({ page, simulator }) => {
    await turnThrough(page, ['Guest panel']);
    await pressPulse(page, 'Open the panel');
    await expect(tile(page, 2)).toContainText('Guest house');
    await tile(page, 1).click();
    await turnChargerOff(page, simulator);
    await expect(tile(page, 1)).toHaveText(/^EV charger\d+Off$/);
  });

  test('by way of the charger', async ({ page, simulator }) => {
    // The charger comes after the second panel, so the way to it leads through both titles.
    await turnThrough(page, ['Guest panel', 'WEXO Drive']);
    await pressPulse(page, 'Open the charger’s breaker');
    await turnChargerOff(page, simulator);

    // Turns the page at once: the carousel, which is back on the screen, is still being measured.
    await carousel(page).press('ArrowLeft');
    await expect(page.getByTestId('carousel-title')).toHaveText('Guest panel');
    await pressPulse(page, 'Open the panel');
    await expect(tile(page, 1)).toHaveText(/^EV charger\d+Off$/);
  });
});

test('a breaker that Kindra has paused is turned on anyway', async ({ page, simulator }) => {
  const account = 'gen3-trouble@example.com';
  await simulator.steer('draw', { account, name: 'Water heater', watts: 4000 });
  await openPanel(page, account);
  await tile(page, 1).click();
  await expect(toggle(page)).toBeChecked();
  await simulator.steer('load-management', { account, isActive: true, names: ['Water heater'] });
  await expect(status(page)).toHaveText('Paused');
  // A pause by Kindra shows the toggle as off, while one by an outage leaves it on. A tap
  // therefore means "turn on" here and "turn off" there.
  await expect(toggle(page)).not.toBeChecked();

  await toggle(page).click();
  await sheet(page, 'Kindra has paused this breaker')
    .getByRole('button', { name: 'Cancel' })
    .click();
  await expectNoSheet(page);
  // Cancelling changes nothing, so the next tap asks again.
  await expect(toggle(page)).not.toBeChecked();

  await toggle(page).click();
  await button(page, 'Turn on anyway').click();
  await expect(status(page)).toHaveText('4,000WOn');
  await expect(toggle(page)).toBeChecked();
});

test.describe('renaming', () => {
  test.use({ expectedErrors: [/SendTrait(Command|Set)Request/] });

  // `name` is the command to refuse, not the new name. The refusal has to be planned before Save
  // is pressed. Closing the error sheet leaves the rest to the caller.
  async function saveInVain(page: Page, simulator: Simulator, name: string) {
    await simulator.nextCommand('refused', { name });
    await button(page, 'Save').click();
    await sheet(page, 'Something went wrong').getByRole('button', { name: 'Continue' }).click();
  }

  test('tandem and quad breakers show each circuit, and take new names', async ({
    page,
    simulator,
  }) => {
    const account = 'gen3-trouble@example.com';
    await openPanel(page, account);
    await expect(tile(page, 17)).toHaveText(/^Kitchen\d+Pantry\d+/);
    await expect(tile(page, 13)).toHaveText(/^Washer\d+Dryer\d+Basement lights\d+/);
    await expect(page.getByTestId('solar-battery-feeder')).toContainText('Powerwall 3Enphase');
    // Each column stacks by itself, and still the spaces of a row stand side by side.
    const topOf = async (tab: number) => (await tile(page, tab).boundingBox())?.y;
    // Compared exactly, so a shift by a fraction of a point between the two columns would already
    // fail.
    expect(await topOf(17)).toBe(await topOf(18));

    await tile(page, 10).click();
    const circuits = page.getByTestId('breaker-circuit');
    // A list of patterns demands as many circuits as patterns, in this order.
    await expect(circuits).toHaveText([/^\d+AOven$/, /^\d+ACooktop$/]);
    await expect(page.getByTestId('breaker-illustration-twoPQuad')).toBeVisible();
    // Opens the menu anew each time, because the refused attempt closes the sheet and the typed
    // name is gone with it. The field belongs to the second circuit, so the oven keeps its name.
    const typeName = async () => {
      await openMenu(page);
      await page.getByLabel(/^Original inside/).fill('Induction hob');
    };
    await typeName();
    await saveInVain(page, simulator, 'CircuitBreakerTrait');
    await expectNoSheet(page);
    await expect(circuits).toHaveText([/Oven$/, /Cooktop$/]);
    await typeName();
    await button(page, 'Save').click();
    await expectNoSheet(page);
    await expect(circuits).toHaveText([/Oven$/, /Induction hob$/]);
    await goBack(page);
    await expect(tile(page, 10)).toHaveText(/^Oven\d+Induction hob\d+/);
  });

  test('the panel’s menu renames it', async ({ page, simulator }) => {
    await openPanel(page, account);
    await openMenu(page);
    await button(page, 'Edit panel name').click();
    await page.getByRole('textbox').fill('Garage panel');
    await saveInVain(page, simulator, 'PanelTrait');
    // The sheet for the panel's name has stayed open with the text in it, unlike the one for
    // circuits, so pressing Save again is enough.
    await button(page, 'Save').click();
    await expectNoSheet(page);
    await expect(page.getByTestId('panel-view').getByRole('heading')).toHaveText('Garage panel');
    expect((await modelOf(simulator)).name).toBe('Garage panel');
  });
});

test('the panel’s menu sends its breaker map', async ({ page, simulator }) => {
  await openPanel(page, account);
  await openMenu(page);
  await button(page, 'Send breaker map').click();
  // The menu's entry and the sheet's button have the same name, so the button is looked for within
  // the sheet.
  await sheet(page, 'Send breaker map PDF')
    .getByRole('button', { name: 'Send breaker map' })
    .click();
  await expect(sheet(page, 'Breaker map sent')).toContainText(account);
  await expect(sheet(page, 'Breaker map sent')).toBeFocused();
  // One press must lead to one map, not to several.
  expect(await simulator.steer('breaker-maps', { account })).toHaveLength(1);
  // Going back closes the sheet only. The tile shows that the panel view is still there.
  await page.goBack();
  await expectNoSheet(page);
  await expect(tile(page, 1)).toBeVisible();
});
