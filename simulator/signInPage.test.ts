/** @jest-environment node */
import type { Call } from './service';
import { signInPage } from './signInPage';
import type { World } from './world';

/**
 * No server is started: the tests call the route handler and `redeem` on this one object, and
 * share its grants.
 */
const page = signInPage({ name: 'maker', path: '/maker', title: 'Maker', permissions: [] });

/**
 * The state holds a space and an ampersand, so the link must carry it as a%20b%26c.
 */
async function press(isAllowed: boolean, redirect_uri = 'app://deep/maker?from=page') {
  const query = new URLSearchParams({ redirect_uri, state: 'a b&c', charger: 'garage' });
  const call = { query, json: () => ({ isAllowed }) } as unknown as Call;
  const reply = await page.routes['POST /maker']?.(call, {} as World);
  return Object(reply?.body).link as string;
}

test('"Allow" answers with the state and a code that works once', async () => {
  const link = await press(true);
  const [, code = ''] =
    /^app:\/\/deep\/maker\?from=page&code=(.+)&state=a%20b%26c$/.exec(link) ?? [];
  // A wrong code uses nothing up. The first redeem returns the query that the page had and deletes
  // it, so the second finds nothing.
  expect(page.redeem('made-up')).toBeUndefined();
  expect(page.redeem(code)?.get('charger')).toBe('garage');
  expect(page.redeem(code)).toBeUndefined();
});

test('"Deny" answers with the state and an error', async () => {
  expect(await press(false)).toMatch(
    /page&error=access_denied&error_description=[^&]+&state=a%20b%26c$/,
  );
});

test('a script is no place to answer to', async () => {
  // The address has a scheme and "://" like an app's link, so only the check for "javascript:"
  // refuses it.
  await expect(press(true, 'javascript://%0Aalert(1)')).rejects.toThrow('redirect_uri');
});
