import { destinationLink, destinations } from './destinations';
import { expect, fillInSignIn, test } from './simulator';

for (const [account, shown] of Object.entries(destinations)) {
  const [first, ...others] = Object.entries(shown);

  test(`the destinations of ${account} open by the link that starts the app`, async ({
    page,
    simulator,
  }) => {
    const open = async (key: string) =>
      page.goto(`/${await destinationLink(simulator, account, key)}`);
    // The screen in front is the last, and a screen beneath may have the same text.
    const see = (text: string, key: string) =>
      expect(page.getByText(text, { exact: true }).last(), key).toBeInViewport();
    if (!first) return;
    // Each link starts the app anew.
    test.slow(others.length > 3);

    // Nobody is signed in yet, so the first link opens its screen after the sign-in.
    await open(first[0]);
    await fillInSignIn(page, account);
    await see(first[1], first[0]);

    for (const [key, text] of others) {
      await open(key);
      await see(text, key);
    }
  });
}
