import { expect } from '@playwright/test';
import { test } from './application';

test('the first start leads from the splash to the choice of country', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByText('Your health, close to home')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Saudi Arabia' })).toBeVisible();
});

test('with the server out of order one gets in all the same, and learns why things are missing', async ({
  page,
  gateway,
}) => {
  gateway.troubles.push({ path: '/', mode: 'fail', status: 503, times: Infinity, ms: 0 });
  await page.goto('/');
  await expect(page.getByText('We can’t reach Pellio right now')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeVisible();
});

test('without a network the start waits for it', async ({ page, context, gateway }) => {
  gateway.troubles.push({ path: 'guestToken', mode: 'fail', status: 503, times: Infinity, ms: 0 });
  await page.goto('/');
  await page.getByText('Your health, close to home').waitFor();
  await context.setOffline(true);
  await expect(page.getByText('You’re offline')).toBeVisible();
  await expect(page.getByText('No Internet Connection')).toBeVisible();
  gateway.troubles = [];
  await context.setOffline(false);
  await expect(page.getByText('You’re back online')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeVisible();
});

test('a wide window shows a phone, and the screens measure that', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  // The splash stays.
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(60_000);
  await page.goto('/');
  await page.getByText('Your health, close to home').waitFor();
  const [body, picture] = [
    await page.locator('body').boundingBox(),
    await page.locator('svg').first().boundingBox(),
  ];
  expect(body!.width).toBeLessThan(500);
  expect(picture).toEqual({ ...body, height: 800 });
});

test("the browser's back button is the phone's: a screen back, and out only when asked twice", async ({
  page,
}) => {
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await page.getByText('Select Language').waitFor();
  await page.goBack();
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: 'Country' }).click();
  await expect(page.getByText('Where would you like to use Pellio?')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Log in or sign up' })).toBeVisible();
  // There are two seconds for the second press, however busy the machine is.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.goBack();
  await expect(page.getByText('Press again to exit')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});
