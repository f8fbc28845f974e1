import { expect } from '@playwright/test';
import { test } from './application';

test('a page of the website opens screens, and reaches nothing else of the application', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.goto('/online-pharmacy/html/lp/summer?title=summer_offers');
  await expect(page.getByRole('heading', { name: 'Summer Offers' })).toBeVisible();

  const pageOf = () => page.frames().find(frame => frame.url().includes('/website/'));
  await expect.poll(pageOf).toBeTruthy();
  const website = pageOf()!;
  await expect(website.getByRole('heading', { name: 'Your health, one place' })).toBeVisible();
  const reached = await website.evaluate(() => {
    const tries = [
      () => localStorage.length,
      () => top!.document.title,
      () => (top!.location.href = '/away'),
    ];
    return tries.map(reach => {
      try {
        return reach();
      } catch {
        return 'nothing';
      }
    });
  });
  expect(reached).toEqual(['nothing', 'nothing', 'nothing']);

  // Somebody else's page opens outside, and only if the person wants it.
  await website.evaluate(() => (location.href = 'https://example.com/somewhere'));
  await expect(page.getByRole('button', { name: 'Open example.com' })).toBeVisible();
  await page.getByRole('button', { name: 'Back to the page' }).click();
  const again = page.frameLocator('iframe').frameLocator('iframe');
  await expect(again.getByRole('heading', { name: 'Your health, one place' })).toBeVisible();

  await pageOf()!.evaluate(() => parent.postMessage('pellio://core/settings', '*'));
  await expect(page.getByLabel('Mobile number')).toBeVisible();
});
