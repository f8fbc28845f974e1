import { expect, type Locator, type Page, type Route } from '@playwright/test';

/** The button that pays on the payment service's page, in either language. */
export const payButton = (page: Page) =>
  page.frameLocator('iframe').getByRole('button', { name: /^(Pay|ادفع)$/ });

/**
 * Presses a button on the payment service's page. The window with this page slides in. Playwright only waits until the
 * button stands still inside the frame, so this first waits until the frame does, too.
 */
export async function pressInFrame(page: Page, button: Locator) {
  await page.locator('iframe').hover();
  await button.click();
}

export const pay = (page: Page) => pressInFrame(page, payButton(page));

/** Adds two pages of a bank to each payment. They replace each other, and then open the last page. */
export async function addBank(page: Page) {
  const showBank = (route: Route, nextPage: string) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>onload = () => setTimeout(() => location.replace('${nextPage}'))</script>`,
    });
  await page.route('**/pay/*', async route => {
    if (route.request().method() !== 'POST') return route.fallback();
    const { location } = (await route.fetch({ maxRedirects: 0 })).headers();
    await page.route('**/bank', bankRoute => showBank(bankRoute, location!));
    return showBank(route, '/bank');
  });
}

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
