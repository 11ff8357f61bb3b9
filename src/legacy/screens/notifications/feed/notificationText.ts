import Mustache from 'mustache';
import { escapeMarkdown } from '@/ui-kit/markdown/escapeMarkdown';
import type { Notification } from './getNotifications';

const HEX_COLOR = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i;

/** The server has escaped some values already, and those must not show their backslashes. */
const ESCAPED_CHARACTER = /\\([!-/:-@[-`{-~])/g;

/** Names of circuits, panels and people were typed by somebody, and must not become links. */
function asPlainWords(value: unknown): unknown {
  if (typeof value === 'string') return escapeMarkdown(value.replace(ESCAPED_CHARACTER, '$1'));
  if (Array.isArray(value)) return value.map(asPlainWords);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, asPlainWords(one)]));
}

function fill(template: string, parameters: object): string {
  try {
    return Mustache.render(template, asPlainWords(parameters), {}, { escape: String });
  } catch {
    // One broken template must not take the whole feed with it.
    return template;
  }
}

/** What a row shows of a notification. The body is Markdown. */
export function readNotification(
  notification: Pick<Notification, 'markdownMessageTemplate' | 'parameters'>,
): { body: string; color?: string; panelName?: string } {
  const parameters = (notification.parameters ?? {}) as Record<string, unknown>;
  const { renderColorHex: color, panelName } = parameters;
  return {
    body: fill(notification.markdownMessageTemplate ?? '', parameters),
    color: typeof color === 'string' && HEX_COLOR.test(color) ? color : undefined,
    panelName: typeof panelName === 'string' ? panelName.replaceAll('\\', '') : undefined,
  };
}
