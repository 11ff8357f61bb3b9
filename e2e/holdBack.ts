import type { Page } from '@playwright/test';

/** Keeps the requests to an address that hold this text waiting until the function that it gives is called. */
export async function holdBack(page: Page, address: string | RegExp, text = '') {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(address, async (route) => {
    if ((route.request().postData() ?? '').includes(text)) await isReleased;
    await route.fallback();
  });
  return release;
}
