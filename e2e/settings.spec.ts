import { expect, type Page } from '@playwright/test';
import { openAndSignIn, enterCode, openSettings, test } from './application';
import { createIdleWaiter } from './createIdleWaiter';
import { openScreen } from './everyScreen';

const MARIAM = '501000000';
const findButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('a patient whose session expires in the settings sees the sign-in', async ({ page, gateway }) => {
  const waitUntilComplete = createIdleWaiter(page);
  await page.clock.install();
  await openAndSignIn(page, gateway, MARIAM);
  await openSettings(page);
  await expect(findButton(page, /^Mariam Al Mazrouei/)).toBeVisible();
  // The next request has to come from the screen.
  await waitUntilComplete();

  gateway.state.sessions = {};
  await page.clock.fastForward('20:00');
  await findButton(page, 'Notifications').click();
  await expect(page.getByText('Enter your mobile number')).toBeVisible();
  await expect(page.getByText('we’ve logged you out')).toBeVisible();
  await expect(page.getByText('Mariam Al Mazrouei')).toHaveCount(0);
});

test('the settings open without a network, and a change that can’t be saved is undone', async ({
  page,
  context,
  gateway,
}) => {
  await openAndSignIn(page, gateway, MARIAM);
  await openSettings(page);
  // A screen that was open before is also available without a network.
  await findButton(page, 'Notifications').click();
  await page.getByRole('switch', { name: 'SMS' }).waitFor();
  await findButton(page, 'Back').last().click();
  await context.setOffline(true);
  await findButton(page, 'Notifications').click();
  const sms = page.getByRole('switch', { name: 'SMS' });
  await sms.click();
  await expect(page.getByText('You’re offline')).toBeVisible();
  await expect(sms).toBeChecked();
});

test('a patient opens the notification settings from the list of notifications, and returns', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, MARIAM);
  await openScreen(page, ['Notification']);
  await findButton(page, 'Notification settings').click();
  await expect(page.getByRole('switch', { name: 'SMS' })).toBeVisible();
  await findButton(page, 'Back').last().click();
  await expect(findButton(page, 'Notification settings')).toBeVisible();
});

test('without a network, a patient can’t change the country, and stays signed in', async ({
  page,
  context,
  gateway,
}) => {
  const waitUntilComplete = createIdleWaiter(page);
  await openAndSignIn(page, gateway, MARIAM);
  await openSettings(page);
  await page.getByRole('button', { name: 'Country' }).click();
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await waitUntilComplete();
  await context.setOffline(true);
  await findButton(page, 'Save').click();
  await findButton(page, 'Switch').click();
  await expect(page.getByText('You’re offline')).toBeVisible();
  await context.setOffline(false);
  await page.goto('/');
  await openSettings(page);
  await expect(findButton(page, /^Mariam Al Mazrouei/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Country, United Arab Emirates' })).toBeVisible();
});

test('a patient creates a first password, and signs in with it', async ({ page, gateway }) => {
  const password = 'Mariam#2026';
  await openAndSignIn(page, gateway, MARIAM);
  await openSettings(page);
  await findButton(page, 'Create a password').click();
  await page.getByRole('textbox', { name: 'New password' }).fill(password);
  await page.getByRole('textbox', { name: 'Enter the password again' }).fill(password);
  await findButton(page, 'Create password').click();
  await expect(findButton(page, 'Change password')).toBeVisible();

  await findButton(page, 'Log out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await findButton(page, 'Log in or sign up').click();
  await page.getByLabel('Mobile number').fill(MARIAM);
  await findButton(page, 'Continue').click();
  await enterCode(page, gateway);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await findButton(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Mariam' })).toBeVisible();
});

test('a user changes the country, and then its language', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, MARIAM);
  await openSettings(page);
  await page.getByRole('button', { name: 'Country' }).click();
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await findButton(page, 'Save').click();
  await findButton(page, 'Switch').click();
  // Each market has its own introduction. The splash screen before it has a button to skip it, too.
  await page.getByRole('heading', { name: 'Your doctor' }).waitFor();
  await findButton(page, 'Skip').click();

  await openSettings(page);
  await page.getByRole('button', { name: 'Language' }).click();
  await page.getByRole('radio', { name: 'العربية' }).click();
  await findButton(page, 'Save').click();
  await expect(findButton(page, 'تسجيل الدخول أو إنشاء حساب')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
});
