import Mustache from 'mustache';
import { escapeMarkdown } from './escapeMarkdown';

/** The server has escaped some values already, and those must not show their backslashes. */
const ESCAPED_CHARACTER = /\\([!-/:-@[-`{-~])/g;

/** Names of circuits, panels and people were typed by somebody, and must not become links. */
function asPlainWords(value: unknown): unknown {
  if (typeof value === 'string') return escapeMarkdown(value.replace(ESCAPED_CHARACTER, '$1'));
  if (Array.isArray(value)) return value.map(asPlainWords);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, asPlainWords(one)]));
}

/** Markdown from one of the server's templates, with each `{{name}}` filled in. */
export function fillTemplate(template: string, parameters: object): string {
  try {
    return Mustache.render(template, asPlainWords(parameters), {}, { escape: String });
  } catch {
    // One broken template must not take the whole list with it.
    return template;
  }
}
