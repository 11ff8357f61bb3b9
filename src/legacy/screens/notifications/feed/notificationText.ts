/*
 * Turns the template and parameters of a notification into the Markdown body, text colour and
 * panel name of its row. A colour or name of the wrong form becomes undefined, so the row can fall
 * back.
 */
import { fillTemplate } from '@/ui-kit/markdown/fillTemplate';
import type { Notification } from './getNotifications';

const HEX_COLOR = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i;

/** What a row shows of a notification. The body is Markdown. */
export function readNotification(
  notification: Pick<Notification, 'markdownMessageTemplate' | 'parameters'>,
): { body: string; color?: string; panelName?: string } {
  const parameters = (notification.parameters ?? {}) as Record<string, unknown>;
  const { renderColorHex: color, panelName } = parameters;
  // The name is shown as plain text and not as Markdown, so its escapes are taken out: 'Shed \#2'
  // becomes 'Shed #2'.
  return {
    body: fillTemplate(notification.markdownMessageTemplate ?? '', parameters),
    color: typeof color === 'string' && HEX_COLOR.test(color) ? color : undefined,
    panelName: typeof panelName === 'string' ? panelName.replaceAll('\\', '') : undefined,
  };
}
