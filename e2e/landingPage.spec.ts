import { expect } from '@playwright/test';
import { test } from './application';

test('a page of the website opens screens, but can’t access anything else of the app', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.goto('/online-pharmacy/html/lp/summer?title=summer_offers');
  await expect(page.getByRole('heading', { name: 'Summer Offers' })).toBeVisible();

  const findWebsiteFrame = () => page.frames().find(frame => frame.url().includes('/website/'));
  await expect.poll(findWebsiteFrame).toBeTruthy();
  const website = findWebsiteFrame()!;
  await expect(website.getByRole('heading', { name: 'Your health, one place' })).toBeVisible();
  const results = await website.evaluate(() => {
    const attempts = [
      () => localStorage.length,
      () => top!.document.title,
      () => (top!.location.href = '/away'),
    ];
    return attempts.map(attempt => {
      try {
        return attempt();
      } catch {
        return 'nothing';
      }
    });
  });
  expect(results).toEqual(['nothing', 'nothing', 'nothing']);

  // Other websites open outside the app, and only after the user has confirmed it.
  await website.evaluate(() => (location.href = 'https://example.com/somewhere'));
  await expect(page.getByRole('button', { name: 'Open example.com' })).toBeVisible();
  await page.getByRole('button', { name: 'Back to the page' }).click();
  const reopenedPage = page.frameLocator('iframe').frameLocator('iframe');
  await expect(reopenedPage.getByRole('heading', { name: 'Your health, one place' })).toBeVisible();

  await findWebsiteFrame()!.evaluate(() => parent.postMessage('pellio://core/settings', '*'));
  await expect(page.getByLabel('Mobile number')).toBeVisible();
});
