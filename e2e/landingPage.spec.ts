import { expect } from '@playwright/test';
import { test } from './application';
import { openScreen } from './everyScreen';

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

test('a website page that replaces another one stays open', async ({ page, baseURL }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('tab', { name: 'Account' }).click();
  for (const title of ['summer', 'winter']) {
    const uri = `${baseURL}/website/ae/online-pharmacy/html/lp/${title}`;
    await openScreen(page, ['PrivacyPolicy'], { title, uri });
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await expect(page.frameLocator('iframe').getByRole('heading')).toBeVisible();
  }
  // The app removes the first page's entry from the browser's history, which isn't a press on the back button.
  await page.waitForTimeout(800);
  await expect(page.getByRole('heading', { name: 'winter' })).toBeVisible();
});

test('a patient closes a page that a link has opened, and nothing else', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.goto('/online-pharmacy/html/lp/summer');
  const website = page.frameLocator('iframe').frameLocator('iframe');
  await expect(website.getByRole('heading', { name: 'Your health, one place' })).toBeVisible();
  // The frame tells the app that it has loaded.
  await Promise.all(page.frames().map(frame => frame.waitForLoadState()));

  await page.getByRole('button', { name: 'Back', exact: true }).click();
  // If the browser went back in its history now, the app would mistake this for another press.
  await page.waitForTimeout(800);
  expect(await page.getByText('Press again to exit').isVisible()).toBe(false);
});
