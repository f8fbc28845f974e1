import { expect, type Page } from '@playwright/test';

/** What takes the money on the payment service's page, in either language. */
export const payButton = (page: Page) =>
  page.frameLocator('iframe').getByRole('button', { name: /^(Pay|ادفع)$/ });

export const pay = (page: Page) => payButton(page).click();

/** Pays there too, but the page loses the network at first. */
export async function payOverLostNetwork(page: Page) {
  const context = page.context();
  await payButton(page).waitFor();
  await context.setOffline(true);
  await pay(page);
  await expect(payButton(page)).toBeHidden();
  await context.setOffline(false);
  await pay(page);
}
