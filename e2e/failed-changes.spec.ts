/*
 * Makes each listed change fail twice, once refused and once unanswered, and checks that the app
 * tells of the failure just once. A test takes one account and goes through its list of changes on
 * the same page, so each entry starts where the one before left the app. The route of control
 * decides how matching requests end, while listen gathers messages inside the page. Both are set
 * up once after the sign-in, and the page must not be reloaded after that, since listen lives in
 * its document.
 */
import type { Page } from '@playwright/test';
import { goBack } from './goBack';
import { outsidePage, pressOutside } from './outsidePage';
import { pressEscape } from './pressEscape';
import { expect, type Simulator, signIn, test } from './simulator';

/**
 * The order of the entries in a list matters: open relies on the screen, and on the unsaved edits,
 * that the entry before it left behind. An entry without open works on the same screen as its
 * predecessor.
 */
interface Change {
  name: string;
  /** Goes to this change's screen from that of the change before. */
  open?: (page: Page, simulator: Simulator) => Promise<unknown>;
  /** The steps that have to be done again before each `send`. */
  prepare?: (page: Page) => Promise<unknown>;
  send: (page: Page) => Promise<unknown>;
  /** Matches the request that `send` makes, if that isn't a GraphQL mutation. */
  request?: RegExp;
  /** What the app says while it waits for the answer. */
  meanwhile?: string;
}

const KINDRA = 'kindra-panels@example.com';
/**
 * The request body is JSON text, so a line break ahead of the word mutation stands there as a
 * backslash and an n, not as white space. The pattern allows both.
 */
const MUTATION = /"query":"(\s|\\n)*mutation/;
const SERVICES = /\/(graphql|cognito|mobile-frontend)/;
const OUTCOMES = ['refused', 'unanswered'] as const;

/** A second message about a failure would follow within this time, or once the first is dismissed. */
const MOMENT = 300;

/**
 * Screens beneath may stay in the document, so the last visible match is taken as the one in
 * front. Playwright ignores exact for a pattern, so /^Dishwasher/ needs only the start of the
 * name.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true }).last();

async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await button(page, name).click();
}
const answer = (page: Page, name: string) =>
  page.getByRole('dialog').last().getByRole('button', { name, exact: true }).click();
const check = (page: Page, name: string) =>
  page.getByRole('checkbox', { name, exact: true }).click();
const view = (page: Page, name: string) => page.getByRole('tab', { name }).last().click();
const enter = (page: Page) => page.keyboard.press('Enter');

async function rename(page: Page) {
  await press(page, 'Edit');
  await field(page, 'Name').fill('Nowhere');
}

async function openSetting(page: Page, row: string) {
  await view(page, 'Settings');
  await page.getByTestId('more-menu-all-settings').click();
  await page.getByTestId(row).click();
}

/** From one page of the settings to another. */
async function goOnTo(page: Page, row: string, { steps = 1, isChanged = false } = {}) {
  // Leaves the page of the change before, one step for each level. If its failed change is still
  // unsaved, the last step back opens a question that has to be answered before the row can be
  // pressed.
  for (let step = 0; step < steps; step++) await page.goBack();
  if (isChanged) await answer(page, "Don't Save Changes");
  await page.getByTestId(row).click();
}

const circuits: Change[] = [
  {
    name: "a circuit's switch",
    async open(page) {
      await view(page, 'Circuits');
      await page.getByRole('searchbox').fill('Dishwasher');
      await press(page, /^Dishwasher/);
    },
    prepare: (page) => page.getByRole('switch', { name: 'Dishwasher' }).click(),
    send: (page) => press(page, 'I Understand'),
  },
  { name: "a circuit's name", prepare: rename, send: enter },
  {
    name: "a circuit's appliances",
    async open(page) {
      await press(page, 'Add');
      await check(page, 'Blender');
    },
    send: (page) => press(page, 'Save Changes'),
  },
  {
    name: "an Area's name",
    async open(page) {
      await press(page, 'Close');
      await answer(page, "Don't Save Changes");
      await press(page, 'Back');
      await page.getByRole('searchbox').fill('');
      await view(page, 'By Area');
      await page.getByRole('link', { name: 'Edit Garage' }).click();
    },
    prepare: rename,
    send: enter,
  },
  {
    name: "an Area's circuits",
    open: (page) => check(page, 'Dryer'),
    send: (page) => press(page, 'Save Changes'),
  },
  {
    name: 'an Area deleted',
    prepare: (page) => press(page, 'Delete Area'),
    send: (page) => answer(page, 'Delete Area'),
  },
  {
    name: 'the breaker map',
    async open(page) {
      await press(page, 'Close');
      await answer(page, "Don't Save Changes");
      await view(page, 'In Panel');
    },
    prepare: (page) => press(page, 'Send breaker map'),
    send: (page) => press(page, 'Yes, send new breaker map'),
  },
  {
    name: 'a card of the backup priorities',
    async open(page) {
      await openSetting(page, 'backup');
      await answer(page, 'Exit');
    },
    send: (page) => press(page, /^Move Home office to Nice/),
  },
  {
    name: "the battery gateway's password",
    async open(page) {
      await goOnTo(page, 'tesla-powerwall');
      await page.getByTestId('powerwall-password-input').fill('Gateway-Local-1');
    },
    send: (page) => press(page, 'Update'),
    meanwhile: 'Thanks for updating your password!',
  },
  {
    name: 'the grid switch',
    open: (page) => goOnTo(page, 'backup-communication-lost'),
    send: (page) => press(page, 'Go off-grid'),
  },
];

const settings: Change[] = [
  {
    name: 'the charge mode',
    async open(page) {
      await view(page, 'Settings');
      await page.getByTestId('more-menu-wexo-drive').click();
    },
    prepare: (page) => page.getByTestId('charge-option-schedule').click(),
    send: (page) => answer(page, 'Set Schedule'),
  },
  { name: "the charger's padlock", send: (page) => press(page, 'Lock the charger') },
  {
    name: 'a vehicle disconnected',
    async open(page) {
      await goBack(page);
      await openSetting(page, 'vehicle-account');
    },
    prepare: (page) => press(page, 'Disconnect vehicle'),
    send: (page) => answer(page, 'Disconnect vehicle'),
  },
  {
    name: "the account's name",
    async open(page) {
      await goOnTo(page, 'profile');
      await field(page, 'Name').fill('Somebody else');
    },
    send: (page) => page.getByTestId('profile-save-button').click(),
  },
  {
    name: "the home's name",
    async open(page) {
      // The name typed into the profile was refused twice and is still in its field, so leaving
      // the profile asks about unsaved changes.
      await goOnTo(page, 'name-of-home', { isChanged: true });
      await field(page, 'Home name').fill('Somewhere');
    },
    send: (page) => page.getByTestId('home-name-save-button').click(),
  },
  {
    name: 'a kind of notifications',
    open: (page) => goOnTo(page, 'notifications', { isChanged: true }),
    send: (page) => page.getByRole('switch', { name: 'Monthly report' }).click(),
  },
  {
    name: 'the always-on circuits',
    open: (page) => goOnTo(page, 'always-on-circuits'),
    send: (page) => press(page, 'Save circuits'),
  },
  {
    name: 'the phone number for codes',
    async open(page) {
      await goOnTo(page, '2-step-verification');
      await page.getByTestId('security-option-sms').click();
      await page.getByTestId('setup-sms-phone-input').fill('4155550199');
    },
    send: (page) => press(page, 'Send Code'),
    request: /cognito/,
  },
  {
    name: "the panel's Wi-Fi",
    async open(page) {
      // Two steps back, first from the phone number's screen and then from the verification
      // options, lead to the settings list.
      await goOnTo(page, 'internet-connection', { steps: 2 });
      await page.getByTestId('wifi-connection').click();
    },
    async prepare(page) {
      await page.getByTestId('wifi-network-Neighbours').click();
      await page.getByTestId('wifi-password-input').fill('long enough');
    },
    send: enter,
  },
  {
    name: 'an invitation',
    open: (page) => goOnTo(page, 'home-members', { steps: 2 }),
    async prepare(page) {
      await press(page, 'Add a Member');
      await page.getByRole('dialog').getByLabel('Email address').fill('kim@example.com');
    },
    send: enter,
  },
  {
    name: 'Alexa',
    async open(page) {
      await goOnTo(page, 'alexa');
      await press(page, 'Connect to Alexa');
      // The connection has to succeed first, since only then is there something to disconnect. Two
      // outside pages follow one another, and waiting for each heading keeps the second press off
      // the first page.
      for (const title of ['Wexo Account', 'Alexa']) {
        await expect(outsidePage(page).getByRole('heading', { name: title })).toBeVisible();
        await pressOutside(page, 'Allow');
      }
      await expect(button(page, 'Disconnect Alexa')).toBeVisible();
    },
    send: (page) => press(page, 'Disconnect Alexa'),
  },
  {
    name: 'a rate plan removed',
    open: (page) => goOnTo(page, 'utility-rate-plan'),
    prepare: (page) => press(page, 'Remove Rate Plan'),
    send: (page) => answer(page, 'Remove Rate Plan'),
  },
  {
    name: 'a rate plan saved',
    open: (page) => press(page, 'Edit', 'Next', 'Bay Electric', 'TOU-D (Weekday Nights)'),
    send: (page) => press(page, 'Save Rate Plan'),
  },
];

const monitoring: Change[] = [
  {
    name: 'an enrolment for monitoring',
    async open(page) {
      await press(page, /^Enroll/, 'Dishwasher');
      await page.getByRole('radio', { name: 'None of these' }).click();
      await page.getByRole('textbox', { name: /How many doors/ }).fill('3');
      for (const question of [/built in/, /dry with heat/]) {
        await page
          .getByRole('radiogroup', { name: question })
          .getByRole('radio', { name: 'No' })
          .click();
      }
      await press(page, 'Continue');
      await page.getByRole('radio', { name: 'Bosch' }).click();
    },
    send: (page) => press(page, 'Continue'),
  },
];

const calibration: Change[] = [
  {
    name: "the battery's calibration",
    async open(page) {
      await press(page, /Battery calibration in progress/, /Current charge level/);
      await field(page, 'Current charge level').fill('42');
    },
    send: (page) => page.getByTestId('calibrate-battery-save-button').click(),
  },
];

const newCharger: Change[] = [
  {
    name: 'the utility rate',
    async open(page) {
      await view(page, 'Stats');
      await view(page, 'Cost ($)');
      await check(page, 'Flat rate');
      await page.getByTestId('flat-rate-form-text-input').fill('30');
    },
    send: (page) => press(page, 'Simulate cost'),
  },
  {
    name: 'the vehicle of a charger',
    async open(page) {
      await goBack(page);
      await view(page, 'Settings');
      await page.getByTestId('more-menu-wexo-drive').click();
      await press(page, 'Connect vehicle', 'Other', 'Enter details manually');
      for (const [what, keys] of [
        ['make', 'Garage'],
        ['model', 'Special'],
        ['year', '19'],
      ] as const) {
        // Typed keys go to whatever has the focus, so each field must have it first. Enter moves
        // on from make and model, but after the year it would already send the form.
        await expect(page.getByTestId(`vehicle-${what}-input`)).toBeFocused();
        await page.keyboard.type(keys);
        if (what !== 'year') await enter(page);
      }
    },
    // Puts the focus back into the last field, because Enter sends the form from there and
    // dismissing the first message may have moved the focus.
    prepare: (page) => page.getByTestId('vehicle-year-input').focus(),
    send: enter,
  },
];

const loadManagement: Change[] = [
  {
    name: "a panel's name",
    async open(page) {
      await view(page, 'Circuits');
      await view(page, 'In Panel');
    },
    prepare: rename,
    send: enter,
  },
  {
    name: '"Other mini-split"',
    async open(page) {
      await view(page, 'Flow');
      await page.getByText('Mini-split detected').click();
    },
    prepare: (page) => page.getByText('Connect to WEXO').click(),
    send: (page) => press(page, /^Other mini-split/),
  },
  {
    name: 'the order of load management',
    open: (page) => page.getByRole('slider', { name: 'Priority of Oven' }).press('ArrowDown'),
    send: (page) => press(page, 'Save Changes'),
  },
  {
    name: '"Reconnect to WEXO"',
    async open(page, simulator) {
      // Puts the mini-split into the state that the app reports as a lost connection. The order of
      // load management is still unsaved, hence the question on the way back.
      await simulator.steer('mini-split', { account: KINDRA, state: 'sign-in-lost' });
      await press(page, 'Back');
      await answer(page, 'Continue without saving');
      await page.getByText('Mini-split lost connection').click();
    },
    send: (page) => page.getByText('Reconnect to WEXO').click(),
    request: /getKumoCloudAuthUrl/,
  },
];

/** Returns a function that sets how matching requests end from then on. All others are answered. */
async function control(page: Page) {
  // Shared by the route and the returned function. It is undefined until the first call, and until
  // then nothing matches, so requests go through as usual.
  let fate: { request: RegExp; outcome: (typeof OUTCOMES)[number] | 'answered' } | undefined;
  await page.route(SERVICES, (route) => {
    const asked = route.request();
    // Address and body are joined into one text, so a pattern can match either: /cognito/ finds
    // the address, MUTATION the body.
    const isMeant = fate?.request.test(`${asked.url()} ${asked.postData()}`);
    if (isMeant && fate?.outcome === 'refused') return route.fulfill({ status: 503, body: '{}' });
    // Aborting gives the app a network error at once, so this outcome needs no wait for a timeout.
    if (isMeant && fate?.outcome === 'unanswered') return route.abort();
    return route.fallback();
  });
  return (request: RegExp, outcome: NonNullable<typeof fate>['outcome']) => {
    fate = { request, outcome };
  };
}

/** Returns a function that lists all alerts, notices and form errors since the last press, however brief. */
async function listen(page: Page) {
  // The array stays in the page and this is only a handle to it, so messages are caught even while
  // the test is busy elsewhere. Each call of jsonValue copies the array as it is at that moment.
  const words = await page.evaluateHandle(() => {
    const heard: string[] = [];
    // Holds the last text of each element. An unchanged text is not heard again at the next change
    // of the document, while an element that says something new is.
    const known = new Map<Element, string>();
    const listenAgain = () => {
      const spoken = '[role=alert], [role=status], [role=dialog] :is(h1, [role=heading])';
      for (const element of document.querySelectorAll(spoken)) {
        const text = element.textContent ?? '';
        if (text && known.get(element) !== text) heard.push(text);
        // Empty text is remembered too, so a lasting status that goes from a message to empty and
        // back to the same message counts twice.
        known.set(element, text);
      }
    };
    const changes = { childList: true, subtree: true, characterData: true };
    new MutationObserver(listenAgain).observe(document.body, changes);
    for (const press of ['pointerdown', 'keydown']) {
      // Empties the array in place, because the handle points to this very array. Capturing on the
      // window runs ahead of handlers further down, so what a press brings about is kept and what
      // came before it, such as the heading of a confirmation, is dropped.
      window.addEventListener(press, () => heard.splice(0), { capture: true });
    }
    return heard;
  });
  return () => words.jsonValue();
}

/**
 * A drop-down notice goes with a click, a dialog with Escape. Waiting until it is gone keeps it
 * from covering the next press.
 */
async function dismiss(page: Page) {
  const notice = page.getByTestId('dropdown-alert');
  if (await notice.count()) {
    await notice.last().click();
    await expect(notice).toHaveCount(0);
  } else {
    await pressEscape(page);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
}

test.use({
  expectedErrors: [/Failed to load resource/],
  contextOptions: { reducedMotion: 'reduce' },
});

for (const [title, account, changes] of [
  ['circuits and battery', 'gateway@example.com', circuits],
  ['charger and settings', 'two-chargers@example.com', settings],
  ['monitoring', 'monitoring@example.com', monitoring],
  ['calibration', 'calibrating@example.com', calibration],
  ['vehicle and utility rate', 'grid-charger@example.com', newCharger],
  ['load management', KINDRA, loadManagement],
] as const) {
  test(`a change that fails leaves one word on the screen: ${title}`, async ({
    page,
    simulator,
  }) => {
    test.slow();
    await simulator.setFlags({ ENABLE_SEND_BREAKER_MAP: true }, account);
    await signIn(page, account);
    await expect(page.getByTestId(/^space-status-button-/).first()).toBeVisible();
    const answerWith = await control(page);
    const heard = await listen(page);
    for (const { name, open, prepare, send, request = MUTATION, meanwhile } of changes) {
      await open?.(page, simulator);
      for (const outcome of OUTCOMES) {
        await prepare?.(page);
        // Set only after the preparation, whose own requests must succeed, and right before the
        // press that sends.
        answerWith(request, outcome);
        await send(page);
        const failure = expect.stringMatching(/error|wrong|trouble|can't/i);
        await expect.soft.poll(heard, `${name}, ${outcome}`).toContainEqual(failure);
        await page.waitForTimeout(MOMENT);
        // Read before dismissing, because the click or Escape in dismiss empties what was heard.
        // What is read afterwards came up once the first message was being dismissed.
        const words = await heard();
        await dismiss(page);
        words.push(...(await heard()));
        // The comparison covers number and order. For the gateway's password it wants the thanks
        // and then the failure, for the other changes a single failure, so a second message makes
        // the check fail.
        const toldOnce = meanwhile ? [meanwhile, failure] : [failure];
        expect.soft(words, `${name}, ${outcome}`).toEqual(toldOnce);
        // From here the service answers again, so the next preparation, or the way to the next
        // change, isn't hit by the failure.
        answerWith(request, 'answered');
      }
    }
  });
}
