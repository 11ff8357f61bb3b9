import type { Page } from '@playwright/test';

/** The dropdown alert with this text: the one that it replaces may still be sliding out. */
export const notice = (page: Page, hasText: string) =>
  page.getByTestId('dropdown-alert').filter({ hasText });
