import { expect, type Page } from '@playwright/test';
import { enter, enterCode, openSettings, test } from './application';
import { completion } from './completion';
import { open } from './everyScreen';

const MARIAM = '501000000';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('a session that expires in the settings ends at the sign-in', async ({ page, gateway }) => {
  const complete = completion(page);
  await page.clock.install();
  await enter(page, gateway, MARIAM);
  await openSettings(page);
  await expect(button(page, /^Mariam Al Mazrouei/)).toBeVisible();
  // The next request is to be that of the screen.
  await complete();

  gateway.state.sessions = {};
  await page.clock.fastForward('20:00');
  await button(page, 'Notifications').click();
  await expect(page.getByText('Enter your mobile number')).toBeVisible();
  await expect(page.getByText('we’ve logged you out')).toBeVisible();
  await expect(page.getByText('Mariam Al Mazrouei')).toHaveCount(0);
});

test('the settings open without a network, and a change that can’t be saved goes back', async ({
  page,
  context,
  gateway,
}) => {
  await enter(page, gateway, MARIAM);
  await openSettings(page);
  // A screen that has been open once is there without a network.
  await button(page, 'Notifications').click();
  await page.getByRole('switch', { name: 'SMS' }).waitFor();
  await button(page, 'Back').last().click();
  await context.setOffline(true);
  await button(page, 'Notifications').click();
  const sms = page.getByRole('switch', { name: 'SMS' });
  await sms.click();
  await expect(page.getByText('You’re offline')).toBeVisible();
  await expect(sms).toBeChecked();
});

test('the list of notifications leads to their settings and back', async ({ page, gateway }) => {
  await enter(page, gateway, MARIAM);
  await open(page, ['Notification']);
  await button(page, 'Notification settings').click();
  await expect(page.getByRole('switch', { name: 'SMS' })).toBeVisible();
  await button(page, 'Back').last().click();
  await expect(button(page, 'Notification settings')).toBeVisible();
});

test('another country needs the network: without it everything stays', async ({ page, context, gateway }) => {
  const complete = completion(page);
  await enter(page, gateway, MARIAM);
  await openSettings(page);
  await page.getByRole('button', { name: 'Country' }).click();
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await complete();
  await context.setOffline(true);
  await button(page, 'Save').click();
  await button(page, 'Switch').click();
  await expect(page.getByText('You’re offline')).toBeVisible();
  await context.setOffline(false);
  await page.goto('/');
  await openSettings(page);
  await expect(button(page, /^Mariam Al Mazrouei/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Country, United Arab Emirates' })).toBeVisible();
});

test('the first password is created, and signs its owner in from then on', async ({ page, gateway }) => {
  const password = 'Mariam#2026';
  await enter(page, gateway, MARIAM);
  await openSettings(page);
  await button(page, 'Create a password').click();
  await page.getByRole('textbox', { name: 'New password' }).fill(password);
  await page.getByRole('textbox', { name: 'Enter the password again' }).fill(password);
  await button(page, 'Create password').click();
  await expect(button(page, 'Change password')).toBeVisible();

  await button(page, 'Log out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await button(page, 'Log in or sign up').click();
  await page.getByLabel('Mobile number').fill(MARIAM);
  await button(page, 'Continue').click();
  await enterCode(page, gateway);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Mariam' })).toBeVisible();
});

test('another country, then its other language', async ({ page, gateway }) => {
  await enter(page, gateway, MARIAM);
  await openSettings(page);
  await page.getByRole('button', { name: 'Country' }).click();
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await button(page, 'Save').click();
  await button(page, 'Switch').click();
  // Each market has slides of its own. The splash before them can be skipped too.
  await page.getByRole('heading', { name: 'Your doctor' }).waitFor();
  await button(page, 'Skip').click();

  await openSettings(page);
  await page.getByRole('button', { name: 'Language' }).click();
  await page.getByRole('radio', { name: 'العربية' }).click();
  await button(page, 'Save').click();
  await expect(button(page, 'تسجيل الدخول أو إنشاء حساب')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
});
