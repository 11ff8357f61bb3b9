import type { Page } from '@playwright/test';

/** The GraphQL requests that hold this text never reach the server. */
export const loseRequests = (page: Page, text: string) =>
  page.route('**/graphql', (route) =>
    route.request().postData()?.includes(text) ? route.abort() : route.fallback(),
  );

/** The GraphQL requests that hold this text are served, but their answers never reach the app. */
export const loseAnswers = (page: Page, text: string) =>
  page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes(text)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
