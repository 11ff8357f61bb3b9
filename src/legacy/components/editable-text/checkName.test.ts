/*
 * Runs checkName on pairs of a typed and a stored name, with Hall and Attic in use, and compares
 * the whole result.
 */
import { checkName } from './checkName';

const taken = expect.stringContaining('already exists');
const empty = "This field can't be empty";

// "Hall " is trimmed back to the stored "Hall", but stays as it is when the stored name has the
// same blank.
test.each([
  ['Hall ', 'Hall', { name: 'Hall', isNew: false }],
  ['Hall ', 'Hall ', { name: 'Hall ', isNew: false }],
  [' Attic ', 'Hall', { name: 'Attic', isNew: true, error: taken }],
  ['attic', 'Hall', { name: 'attic', isNew: true }],
  ['Hall', undefined, { name: 'Hall', isNew: true, error: taken }],
  [' ', 'Hall', { name: '', isNew: true, error: empty }],
  ['', undefined, { name: '', isNew: true, error: empty }],
  // What never had a name can stay without one.
  ['', '', { name: '', isNew: false }],
])('"%s" in place of "%s"', (typed, stored, expected) => {
  expect(checkName(typed, stored, ['Hall', 'Attic'])).toEqual(expected);
});
