/*
 * Checks the initials for doubled and trailing spaces, a character of two UTF-16 units, and
 * missing names.
 */
import { initialsOf } from './MemberRow';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test.each([
  ['Ana María Ortiz', 'AMO'],
  ['alex  rivera ', 'AR'],
  ['𠮷田 花子', '𠮷花'],
  ['  ', ' '],
  [null, ' '],
])('the avatar of %j reads %j', (fullName, initials) => {
  expect(initialsOf(fullName)).toBe(initials);
});
