import type { Page } from '@playwright/test';

/** Holds the requests with this address and text back until the returned function is called. */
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
