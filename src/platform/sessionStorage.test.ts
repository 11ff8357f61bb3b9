/*
 * Runs one session through three openings over the same mocked protected storage, so what a later
 * opening reads must have been written by an earlier one.
 */
import { protectedStorage } from './protectedStorage';
import { openSessionStorage } from './sessionStorage';

jest.mock('./protectedStorage');

/**
 * The session's writes are chained promises that nobody returns. A timer fires after the promise
 * callbacks already queued, which lets the chain run first.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

test('the next start of the app finds the session, and after a sign-out nothing', async () => {
  const session = await openSessionStorage();
  session.setItem('user.accessToken', 'old');
  session.setItem('user.accessToken', 'new');
  session.setItem('user.idToken', 'id');
  session.removeItem('user.idToken');
  expect(session.getItem('user.accessToken')).toBe('new');
  await settled();

  const next = await openSessionStorage();
  expect(next.getItem('user.accessToken')).toBe('new');
  expect(next.getItem('user.idToken')).toBeNull();
  next.clear();
  await settled();
  expect((await openSessionStorage()).getItem('user.accessToken')).toBeNull();
  expect(await protectedStorage.getItem('user.accessToken')).toBeNull();
});
