import type { Page } from 'playwright-core';

/** Waits until the service has accepted a new record of a table, or a new link of a field. */
export const waitForCreation = (page: Page, tableOrFieldId: string) =>
  page.waitForResponse((answer) => {
    const { pathname, searchParams } = new URL(answer.url());
    const isCreation = answer.request().method() === 'POST' && !searchParams.has('validateMode');
    return isCreation && answer.ok() && pathname.includes(tableOrFieldId);
  });
