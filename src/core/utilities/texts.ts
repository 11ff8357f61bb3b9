/**
 * Shortens names by removing keywords, turns names into kebab case, splits a list into bold and
 * plain runs, and reads the JSON object of a link. The functions work on their arguments alone.
 * Keywords pass through the escaping here before they become one regular expression, so that "("
 * or "+" in them stands for itself.
 */
const escapeForPattern = (text: string): string => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/**
 * Removes keywords from a name, first in the wrappings that the patterns describe:
 * "(<keyword>)" also takes the parentheses away.
 */
export function sanitizeString(
  text: string,
  keywords: readonly string[],
  patterns: readonly string[],
): string {
  // The replacement is a function so that "$&" in a keyword is inserted as it is.
  const wrapped = keywords.flatMap((keyword) =>
    patterns.map((pattern) => pattern.replaceAll('<keyword>', () => keyword)),
  );
  // At one position the first alternative that matches wins, so the wrapped forms come first:
  // "Residential -" loses its dash too, where the bare keyword would leave it behind.
  const removed = [...wrapped, ...keywords].map(escapeForPattern).join('|');
  return text.replace(new RegExp(removed, 'g'), '').replace(/ {2,}/, ' ').trim();
}

/**
 * A run of spaces or underscores gives one dash, and capitals in a row stay together: "myURL name"
 * becomes "my-url-name".
 */
export const kebabCase = (text: string): string =>
  text.replace(/(?<=[a-z])(?=[A-Z])|[\s_]+/g, '-').toLowerCase();

export type TextRun = { text: string; bold: boolean };

/** "**Oven, Dryer** and **Spa**" */
export function listItemsOnBoldText(items: readonly string[]): TextRun[] {
  // No array, an empty one or an empty last item gives no runs.
  const last = Array.isArray(items) && items.at(-1);
  if (!last) return [];
  if (items.length === 1) return [{ text: last, bold: true }];
  return [
    { text: items.slice(0, -1).join(', '), bold: true },
    { text: ' and ', bold: false },
    { text: last, bold: true },
  ];
}

export function isJSON(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

/** Links carry flags as texts: "true" and "false" become booleans. */
export function checkAndParseJsonObject(text: string): Record<string, unknown> {
  // Text that cannot be parsed becomes null, so the check below refuses it together with a literal
  // null.
  const parsed: unknown = isJSON(text) ? JSON.parse(text) : null;
  if (typeof parsed !== 'object' || parsed === null || Array.isArray(parsed)) {
    throw new Error('The string is not a stringified JSON object');
  }
  return Object.fromEntries(
    Object.entries(parsed).map(([name, value]) => [
      name,
      value === 'true' || value === 'false' ? value === 'true' : value,
    ]),
  );
}
