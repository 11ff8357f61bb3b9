import type { Locator } from '@playwright/test';

/** Where an element stands, for a gesture on it. Waits until it stands still and takes gestures. */
export async function placeOf(target: Locator) {
  await target.hover({ trial: true });
  const place = await target.boundingBox();
  if (!place) throw new Error(`There is no ${target}`);
  return place;
}
