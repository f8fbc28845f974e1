import { expect, type Locator, type Page } from '@playwright/test';
import { framesToPass } from './completion';

/** Presses a button within a frame. The browser ignores a press on a frame that it hasn't painted yet. */
export async function pressInFrame(button: Locator) {
  const element = await button.elementHandle();
  const frame = await element!.ownerFrame();
  await frame!.evaluate(framesToPass, 2);
  await button.click();
}

/** What takes the money on the payment service's page, in either language. */
export const payButton = (page: Page) =>
  page.frameLocator('iframe').getByRole('button', { name: /^(Pay|ادفع)$/ });

export const pay = (page: Page) => pressInFrame(payButton(page));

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
