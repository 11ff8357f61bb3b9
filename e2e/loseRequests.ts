import type { Page } from '@playwright/test';

/** The GraphQL requests that hold this text never reach the server. */
export const loseRequests = (page: Page, text: string) =>
  page.route('**/graphql', (route) =>
    route.request().postData()?.includes(text) ? route.abort() : route.fallback(),
  );
