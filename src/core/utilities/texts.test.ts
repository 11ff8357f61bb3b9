/*
 * Checks the shortening of rate plan names, the joining of appliance names and the reading of link
 * parameters.
 */
import { checkAndParseJsonObject, listItemsOnBoldText, sanitizeString } from '.';

const KEYWORDS = ['Residential', 'Time of Use', 'General', 'Small General'];
const PATTERNS = ['(<keyword>)', '<keyword> -', '<keyword>,'];

// "Small General" goes as a whole although "General" stands before it in the list, because its
// match begins earlier in the text. In the second name just the first run of spaces shrinks to
// one.
test.each([
  ['Residential - E-1 (Time of Use)', 'E-1'],
  ['TOU  D  4-9PM (Residential)', 'TOU D  4-9PM'],
  ['Small General Service', 'Service'],
  ['Plan $& [A+]', 'Plan $& [A+]'],
])('the rate plan "%s" is shortened to "%s"', (name, short) => {
  expect(sanitizeString(name, KEYWORDS, PATTERNS)).toBe(short);
});

test('a list of appliances is joined with a plain "and"', () => {
  const text = (items: string[]) =>
    listItemsOnBoldText(items)
      .map((run) => (run.bold ? `**${run.text}**` : run.text))
      .join('');
  expect(text(['Oven', 'Dryer', 'Spa'])).toBe('**Oven, Dryer** and **Spa**');
  expect(text(['Oven'])).toBe('**Oven**');
  expect(text([])).toBe('');
});

test('the flags of a link become booleans, everything else stays', () => {
  expect(checkAndParseJsonObject('{"a":"true","b":"x","c":"false"}')).toEqual({
    a: true,
    b: 'x',
    c: false,
  });
});

// "[1]" and "null" are valid JSON but no objects; the other two cannot be parsed. All four end in
// the same error.
test.each(['[1]', 'null', '{', ''])('%j is refused as the parameters of a link', (text) => {
  expect(() => checkAndParseJsonObject(text)).toThrow(
    'The string is not a stringified JSON object',
  );
});
