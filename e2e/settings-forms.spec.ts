/*
 * Fills in the settings forms with blank, invalid, refused and valid input, and checks what the
 * user sees after each. The tests sign in and go to a form through openSetting or openMenu.
 * Refusals follow one pattern: refuseOnce arms a single failure for a named operation, the form is
 * sent, and a later attempt goes through. Some tests end by reading the simulator's state or
 * another screen, to show that a change reached the service and not just the form.
 */
import type { Page } from '@playwright/test';
import { goBack } from './goBack';
import { expect, type Simulator, signIn, test } from './simulator';

const NOT_SAVED = 'Changes not saved. Please try again.';
const SAVED = 'Your account information has been updated.';

// The refusals set in these tests answer 500, and the browser reports such answers as failed
// loads.
test.use({ expectedErrors: [/Failed to load resource/] });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });
const problem = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });
const question = (page: Page) => page.getByRole('dialog', { name: 'Exit without saving?' });

/**
 * The entry is looked up inside the menu, so the same words elsewhere on the page do not matter.
 */
async function openMenu(page: Page, entry: string) {
  await page.getByTestId('tab-bar-settings-stack-button').click();
  await page.getByTestId('more-menu').getByText(entry).click();
}

async function openSetting(page: Page, account: string, row: string) {
  await signIn(page, account);
  await openMenu(page, 'All settings');
  await button(page, row).click();
}

/**
 * Must be called before the request it is meant for. It fails the next one of that operation with
 * 500 and lets the following ones through.
 */
const refuseOnce = (simulator: Simulator, operation: string) =>
  simulator.fail({ service: 'graphql', operation, status: 500, times: 1 });

/**
 * Try Again here closes the notice and does not send the form again, so a test has to save once
 * more itself. No dialog may be left, which also covers the question about unsaved changes.
 */
async function seeRefusal(page: Page) {
  await button(page, 'Try Again').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText(NOT_SAVED)).toHaveCount(0);
}

test('an account gets its first phone number, at the second try', async ({ page, simulator }) => {
  await openSetting(page, 'no-phone@example.com', 'Profile');
  const [name, phone] = [field(page, 'Name'), field(page, 'Phone')];
  const save = page.getByTestId('profile-save-button');
  // Blanks count as no name. Enter still moves on to the phone field, and the message appears
  // beside it.
  await name.fill('  ');
  await name.press('Enter');
  await expect(phone).toBeFocused();
  await expect(problem(page, 'Please enter your name')).toBeVisible();
  // Typed key by key, as a person would, so the field handles each digit in turn. The number has
  // all ten digits and is still refused, so the check looks at more than the length.
  await phone.pressSequentially('4150000000');
  await expect(problem(page, 'Please enter a valid phone number')).toBeVisible();
  await expect(save).toBeDisabled();

  await name.fill('Sam Rivera');
  await phone.fill('4155550199');
  await refuseOnce(simulator, 'updateUser');
  await save.click();
  await seeRefusal(page);
  // A refusal keeps what was typed. The digits 4155550199 are shown as +1 (415) 555 0199.
  await expect(phone).toHaveValue('+1 (415) 555 0199');

  // The refused values are still unsaved, so going back brings up the question, and its Save
  // Changes is the second try.
  await page.goBack();
  await question(page).getByText('Save Changes', { exact: true }).click();
  await expect(page.getByText(SAVED)).toBeVisible();
  // With everything saved there is nothing left to send, so the button is locked again.
  await expect(save).toBeDisabled();

  await name.fill('Somebody else');
  await page.goBack();
  await question(page).getByText("Don't Save Changes").click();
  // Waits until the form is gone, so that opening Profile gives a new form and not the discarded
  // text.
  await expect(name).toHaveCount(0);
  await button(page, 'Profile').click();
  await expect(name).toHaveValue('Sam Rivera');
});

test('the home is renamed, unless the name is blank or refused', async ({ page, simulator }) => {
  await openSetting(page, 'plain@example.com', 'Name of Home');
  const name = field(page, 'Home name');
  await name.fill(' ');
  await name.press('Enter');
  await expect(problem(page, 'Please enter your name')).toBeVisible();

  await name.fill('The Cottage');
  await goBack(page);
  // Leaving has already brought up the question. The failure is armed now, for the save that is
  // chosen in it.
  await refuseOnce(simulator, 'updateBuilding');
  await question(page).getByText('Save Changes', { exact: true }).click();
  await seeRefusal(page);
  // The refused save does not leave the form: the new name is still there for the save button
  // below.
  await expect(name).toHaveValue('The Cottage');

  await page.getByTestId('home-name-save-button').click();
  await expect(page.getByText(SAVED)).toBeVisible();
  // Reads the name from the simulator, which shows that the service has it and not only the
  // screen.
  expect((await simulator.state('plain@example.com'))[0]?.name).toBe('The Cottage');
  await page.goBack();
  await expect(name).toHaveCount(0);
});

test('the new password signs in', async ({ page }) => {
  await openSetting(page, 'plain@example.com', 'Update Password');
  const { keyboard } = page;
  const update = page.getByTestId('update-password-button');
  // Wrong on purpose. The form cannot tell, so this comes out only when the service answers, after
  // the form's own checks have passed.
  await field(page, 'Current Password').fill('Not-My-Password-1');
  await keyboard.press('Enter');
  // Enter has moved the focus to the new password, so the keys land there. Another-Home breaks the
  // rules for passwords, while Another-Home-2 meets them.
  await keyboard.type('Another-Home');
  await keyboard.press('Enter');
  await expect(problem(page, 'Password does not meet requirements')).toBeVisible();
  await field(page, 'New Password').fill('Another-Home-2');
  await field(page, 'Repeat Password').fill('Another-Home-3');
  await keyboard.press('Enter');
  await expect(problem(page, 'Passwords do not match')).toBeVisible();
  await expect(update).toBeDisabled();

  await field(page, 'Repeat Password').fill('Another-Home-2');
  await update.click();
  // The two new passwords agree by now, so the form is sent and the service refuses the current
  // one. Correcting that field alone is enough for the next try.
  await expect(problem(page, 'Password incorrect')).toBeVisible();
  await field(page, 'Current Password').fill('Simulated-Home-1');
  await update.click();
  await expect(page.getByText('Your password has been updated.')).toBeVisible();

  // Signing in again is the real proof that the password was changed.
  await button(page, 'Log out').click();
  await page.getByLabel('Email address').fill('plain@example.com');
  await field(page, 'Password').fill('Another-Home-2');
  await button(page, 'Log in').click();
  await expect(page.getByTestId('app-bottom-tab-bar')).toBeVisible();
});

test('a member is invited, once', async ({ page, simulator }) => {
  await signIn(page, 'plain@example.com');
  await openMenu(page, 'Home members');
  // With a list, the number of items must match as well, so the owner is the only member. The text
  // is the initials, the name and the address run together.
  await expect(page.getByRole('listitem')).toHaveText(['ARAlex Riveraplain@example.com']);
  const email = page.getByRole('dialog').getByLabel('Email address');
  await button(page, 'Add a Member').click();
  // Refused by the form because the part after the @ has no dot.
  await email.fill('kim@example');
  await email.press('Enter');
  await expect(problem(page, 'You have entered an invalid email address')).toBeVisible();

  await refuseOnce(simulator, 'addHomeowner');
  // With the blank that phone keyboards add.
  await email.fill('kim@example.com ');
  await email.press('Enter');
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  // The dialog closes on a refusal but keeps the address. Opened again, it shows it without the
  // blank at the end.
  await expect(email).toHaveCount(0);
  await button(page, 'Add a Member').click();
  await expect(email).toHaveValue('kim@example.com');
  await button(page, 'Send invite').click();
  await expect(page.getByTestId('home-member-kim@example.com')).toContainText('Pending Invite');

  await button(page, 'Add a Member').click();
  // After an invitation that went through, the dialog starts empty.
  await expect(email).toHaveValue('');
  await email.fill('kim@example.com');
  await email.press('Enter');
  await expect(page.getByText('User with email kim@example.com already exists.')).toBeVisible();

  // The service gets the next invitation, but its answer is lost.
  await page.route('**/graphql', async (route) => {
    // Other requests, and those without a body, pass on untouched.
    if (!route.request().postData()?.includes('addHomeowner')) return route.fallback();
    // The request really reaches the service before the answer is thrown away, so the invitation
    // is made although the page sees a broken connection.
    await route.fetch();
    await route.abort();
  });
  await button(page, 'Add a Member').click();
  await email.fill('lee@example.com');
  await email.press('Enter');
  await expect(page.getByText(/may or may not have been done/)).toBeVisible();
  await expect(page.getByTestId('home-member-lee@example.com')).toBeVisible();
});

test('a panel is renamed, and shows its old name after a refusal', async ({ page, simulator }) => {
  // Armed before the sign-in, because the screen asks for the panels as soon as it opens.
  await refuseOnce(simulator, 'getMultiPanelInfo');
  await openSetting(page, 'two-panels@example.com', 'Software and Serial');
  await button(page, 'Try Again').click();
  await expect(page.getByTestId('panel-serial-number-0')).toContainText('nt-2209-b7xqe');

  const [first, second] = [page.getByTestId('panel-name-0'), page.getByTestId('panel-name-1')];
  const name = second.getByRole('textbox');
  // Read before editing, to compare with after the refusal.
  const oldName = await name.inputValue();
  // Waits for the focus each time. After an invalid name the field must still have it, so the next
  // name can be entered without pressing Edit again.
  const enter = async (text: string) => {
    await expect(name).toBeFocused();
    await name.fill(text);
    await name.press('Enter');
  };
  await second.getByText('Edit').click();
  // One name is edited at a time: the other panel's button is locked meanwhile.
  await expect(first.getByRole('button', { name: 'Edit' })).toBeDisabled();
  await enter('  ');
  await expect(problem(page, "This field can't be empty")).toBeVisible();
  // The blank in front does not make the name a new one.
  await enter(' Main panel');
  await expect(problem(page, 'This name already exists')).toBeVisible();
  await refuseOnce(simulator, 'updatePanel');
  await enter('Barn');
  await seeRefusal(page);
  // Unlike the profile form, this one drops the refused text, shows the stored name and has to be
  // opened with Edit again.
  await expect(name).toHaveValue(oldName);

  await second.getByText('Edit').click();
  await enter('Barn');
  await expect(second.getByText('Edit')).toBeVisible();
  await page.goBack();
  await button(page, 'Internet Connection').click();
  await expect(button(page, 'Barn')).toBeVisible();
});

test('the second panel has a Wi-Fi and an access point of its own', async ({ page }) => {
  await openSetting(page, 'two-panels@example.com', 'Internet Connection');
  // Matches the buttons whose names end in a blank and the word panel. The test tells the panels
  // apart by their order.
  const panels = page.getByRole('button', { name: / panel$/ });
  const wifi = page.getByTestId('wifi-connection');
  await panels.nth(1).click();
  await wifi.click();
  await page.getByTestId('wifi-network-Neighbours').click();
  await page.getByTestId('wifi-password-input').fill('long enough');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('wifi-network-Maple-5G')).toBeEnabled();
  await goBack(page);
  await expect(wifi).toContainText('Neighbours');
  await goBack(page);
  await panels.nth(0).click();
  // Both panels use the same test ids, so this shows that the change to the second one did not
  // touch the first.
  await expect(wifi).toContainText('Maple-5G');
  await goBack(page);
  // Waits until this screen is gone before going back again, so that the two steps do not run into
  // each other.
  await expect(wifi).toHaveCount(0);
  await goBack(page);

  await button(page, 'Emergency Reconnect').click();
  const [network, password] = [
    page.getByTestId('network-name'),
    page.getByTestId('network-password'),
  ];
  await panels.nth(0).click();
  await expect(network).toHaveText('Wexo-B7XQE');
  // innerText reads at once, so the network's name is checked first to be sure that this is the
  // first panel's screen.
  const firstPassword = await password.innerText();
  await goBack(page);
  // Without this wait, the checks below could still find the first panel's screen.
  await expect(network).toHaveCount(0);
  await panels.nth(1).click();
  await expect(network).toHaveText('Wexo-D4RMW');
  // Ten hexadecimal digits and a blank. A pattern is held against the text as it stands, while
  // white space is evened out for a plain string.
  await expect(password).toHaveText(/^[0-9a-f]{10} $/);
  await expect(password).not.toHaveText(firstPassword);
});

test('a panel on Ethernet is brought back to the grid by its recovery page', async ({
  page,
  simulator,
}) => {
  const account = 'ethernet@example.com';
  await openSetting(page, account, 'Internet Connection');
  await expect(page.getByTestId('wifi-connection')).toHaveText('WiFi NetworkDisconnected');
  await expect(page.getByTestId('ethernet-connection')).toHaveText('EthernetConnected');
  await goBack(page);

  await button(page, 'Emergency Reconnect').click();
  await simulator.setOutage(true, { account });
  // Starts listening before the click, because the new page could open before a later wait began.
  const opened = page.waitForEvent('popup');
  await button(page, 'Reactivate All Circuits').click();
  const panelPage = await opened;
  await panelPage.getByRole('button').click();
  await expect(panelPage.getByText('Your home is on the grid')).toBeVisible();
  // The simulator must agree with the recovery page that the home is no longer cut off from the
  // grid.
  expect((await simulator.state(account))[0]?.islanded).toBe(false);
});
