/*
 * Checks how the chat's sign-in address is built from a link and the user's tokens, which hosts
 * may receive those tokens, and what remains of the address for reporting. The session is a stub
 * whose tokens are plain words, so they are easy to find in the result.
 */
import { currentEnv } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import { getWexoChatUrl, withoutTokens } from './chatAddress';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
/**
 * Answers to both getters, because the refresh token is read with `getToken` and the other two
 * with `getJwtToken`.
 */
const token = (text: string) => ({ getJwtToken: () => text, getToken: () => text });
const session = {
  getIdToken: () => token('ID'),
  getAccessToken: () => token('ACCESS'),
  getRefreshToken: () => token('REFRESH'),
};
const SIGNED =
  'https://chat.example/api/auth/callback/cognito?id_token=ID&access_token=ACCESS&code=REFRESH';

beforeEach(() => {
  // `currentEnv` is one shared object, so a host set by one test would otherwise carry over to the
  // next.
  currentEnv.ASSISTANT_HOST = undefined;
  jest
    .spyOn(AuthService, 'getCurrentUser')
    .mockResolvedValue({ getSignInUserSession: () => session } as never);
});

// Without params the link is appended unchanged. With params each `&` becomes `%26`, so `say`
// stays part of `callbackUrl`, and the `#top` stays at the end. An empty object still counts as
// params and leaves a bare `?`. A param that the link has already, like `topic`, keeps the link's
// value.
test.each([
  ['http://chat.example:8080/home?a=1&b=2', undefined, 'http://chat.example:8080/home?a=1&b=2'],
  ['https://chat.example/home', {}, 'https://chat.example/home?'],
  [
    'https://chat.example/home?topic=own&q=x+y#top',
    { topic: 'other', say: 'a b&c' },
    'https://chat.example/home?topic=own%26q=x+y%26say=a%20b%26c#top',
  ],
])('the link %s with %j comes back after the sign-in', async (link, params, callback) => {
  expect(await getWexoChatUrl(link, params)).toBe(`${SIGNED}&callbackUrl=${callback}`);
});

test('the tokens go to no other host than the one that is allowed', async () => {
  currentEnv.ASSISTANT_HOST = 'chat.example';
  // This host merely begins with the allowed name. The whole host is compared, so the link is
  // refused.
  await expect(getWexoChatUrl('https://chat.example.evil/home')).rejects.toThrow('[WEXO Chat]');
  await expect(getWexoChatUrl('https://chat.example/home')).resolves.toContain(SIGNED);
});

test('what is reported of the address holds no token', async () => {
  // The lone `%` is no valid escape, and `decodeURIComponent` throws on such text. The tokens have
  // to be gone for a link like this as well.
  const address = await getWexoChatUrl('https://chat.example/100%/home');
  const reported = withoutTokens(address);
  expect(reported).toContain('callbackUrl=');
  expect(reported).not.toMatch(/ID|ACCESS|REFRESH/);
});
