/*
 * Checks the layout of a phone number through typing, deleting, autofill and pasting, and then the
 * two checks that forms run on it.
 */
import {
  formatUSPhoneNumber,
  isPhonePopulated,
  isValidPhoneNumber,
  US_PHONE_MASK_LENGHT,
} from './phoneNumber';

// In the second case "+1 (4155" becomes the digits 14155, loses the country's 1 and is laid out
// again as "+1 (415) 5".
test.each([
  ['typed', '4', '+1 (4'],
  ['typed on', '+1 (4155', '+1 (415) 5'],
  ['taken back over a bracket', '+1 (415) ', '+1 (415'],
  ['taken back to the beginning', '+1 (', ''],
  ['filled in by the phone', '+14155550132', '+1 (415) 555 0132'],
  ['pasted without the country', '415-555-0132', '+1 (415) 555 0132'],
  ['typed past its end', '+1 (415) 555 01329', '+1 (415) 555 0132'],
])('a phone number %s is laid out', (_, text, expected) => {
  expect(formatUSPhoneNumber(text)).toBe(expected);
});

test('a phone number counts from its first digit, and is valid when it can exist', () => {
  const number = '+1 (415) 555 0132';
  expect(number).toHaveLength(US_PHONE_MASK_LENGHT);
  expect(isValidPhoneNumber(number)()).toBe(true);
  expect(isValidPhoneNumber('+1 (415) 555')()).toBe(false);
  // No US area code begins with 1, so ten digits alone aren't enough.
  expect(isValidPhoneNumber('+1 (115) 555 0132')()).toBe(false);
  expect(['', ' ', '+1 (', '+1 (4'].map((text) => isPhonePopulated(text)())).toEqual([
    false,
    false,
    false,
    true,
  ]);
});
