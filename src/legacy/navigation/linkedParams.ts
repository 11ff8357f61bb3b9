/** The parameters with which a link, a notification, a feed row or a fault opens a screen. */
export interface LinkedParams {
  panelId?: string;
  spaceId?: string;
  fromFeed?: boolean;
  eventStartMs?: number | string;
  assistantParams?: Record<string, string>;
  /** These three need no check of their type: screens only compare them with known values. */
  hardwareId?: unknown;
  category?: unknown;
  period?: unknown;
  /** Why a destination was refused, for the report. */
  reason?: string;
}

const isText = (value: unknown) => typeof value === 'string';
const isTextOrNumber = (value: unknown) => isText(value) || typeof value === 'number';

const checks = new Map<string, (value: unknown) => boolean>(
  Object.entries({
    panelId: isText,
    spaceId: isText,
    fromFeed: (value) => typeof value === 'boolean',
    eventStartMs: isTextOrNumber,
    assistantParams: (value) => typeof value === 'object' && value !== null,
  } satisfies Partial<Record<keyof LinkedParams, (value: unknown) => boolean>>),
);

/** Removes the fields whose values have the wrong type. Unknown fields stay. */
export const checkLinkedParams = (params: Record<string, unknown>): LinkedParams =>
  Object.fromEntries(
    Object.entries(params).filter(([name, value]) => checks.get(name)?.(value) ?? true),
  );
