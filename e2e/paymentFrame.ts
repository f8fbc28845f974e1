import { expect, type Page } from '@playwright/test';

/** The button that pays on the payment service's page, in either language. */
export const payButton = (page: Page) =>
  page.frameLocator('iframe').getByRole('button', { name: /^(Pay|ادفع)$/ });

export const pay = (page: Page) => payButton(page).click();

/** Pays without a network first, and then again with it. */
export async function payAfterLostNetwork(page: Page) {
  const context = page.context();
  await payButton(page).waitFor();
  await context.setOffline(true);
  await pay(page);
  await expect(payButton(page)).toBeHidden();
  await context.setOffline(false);
  await pay(page);
}
