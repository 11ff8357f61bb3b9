/*
 * Runs the password and e-mail checks over tables of inputs, many of them just inside or outside a
 * rule.
 */
import { isEmailAddress, passwordValidator } from './validation';

// Both length limits are tried from each side: 10 characters pass and 9 fail, 2 + 254 = 256 pass
// and 257 fail.
test.each([
  ['abcdefgh-1', true],
  [`-1${'a'.repeat(254)}`, true],
  ['', false],
  ['abcdefg-1', false],
  [`-1${'a'.repeat(255)}`, false],
  ['abcdefgh-i', false],
  ['abcdefghi1', false],
  ['abcdefgh 1', false],
  ['abcdéfgh-1', false],
  ['abcdefgh-1\t', false],
  ['abcdefgh-1\n', false],
  ['abcdefgh-1🔑', false],
])('the password %j is taken: %p', (password, expected) => {
  expect(passwordValidator.validate(password)).toBe(expected);
});

// The trailing space passes because the text is trimmed first; a space inside still fails.
test.each([
  ['a@example.com', true],
  ['first.last+home@mail.example.co', true],
  ['a@example.com ', true],
  ['', false],
  ['   ', false],
  ['a@example', false],
  ['a b@example.com', false],
  ['a@@example.com', false],
  ['a@example..com', false],
])('%j is an e-mail address: %p', (text, expected) => {
  expect(isEmailAddress(text)).toBe(expected);
});
