import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { expect, test as base, type Page } from '@playwright/test';
import { createGateway } from '../gateway/gateway';

type Gateway = ReturnType<typeof createGateway>;

/** Each journey has a gateway of its own, with the browser build in front of it. */
const test = base.extend<{ gateway: Gateway }>({
  gateway: async ({}, use) => {
    await use(createGateway({ pages: join(__dirname, '../dist') }));
  },
  baseURL: async ({ gateway }, use) => {
    const server = serve({ fetch: gateway.fetch, port: 0 });
    await new Promise(listening => server.once('listening', listening));
    await use(`http://localhost:${(server.address() as AddressInfo).port}`);
    server.close();
  },
});

const MARIAM = '501000000';
const NOURA = '551000002';
const PASSWORD = 'Mariam#2026';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** From the first start to the settings of a guest. */
async function begin(page: Page, country: string, language?: string) {
  await page.goto('/');
  await page.getByRole('radio', { name: country }).click();
  if (language) await page.getByRole('radio', { name: language }).click();
  await button(page, 'Skip').click();
}

async function enterNumber(page: Page, { state }: Gateway, mobile: string) {
  await page.getByLabel('Mobile number').fill(mobile);
  await button(page, 'Continue').click();
  await page.getByTestId('code_input').waitFor();
  await page.getByTestId('code_input').fill(state.outbox[0]!.code!);
}

async function signIn(page: Page, gateway: Gateway, mobile: string) {
  await button(page, 'Log in or sign up').click();
  await enterNumber(page, gateway, mobile);
}

test('a session that expires in the settings ends at the sign-in, which leads back to them', async ({
  page,
  gateway,
}) => {
  await page.clock.install();
  await begin(page, 'UAE');
  await signIn(page, gateway, MARIAM);
  await expect(page.getByText('Mariam Al Mazrouei')).toBeVisible();

  gateway.state.sessions = {};
  await page.clock.fastForward('20:00');
  await button(page, 'Notifications').click();
  await expect(page.getByText('Enter your mobile number')).toBeVisible();
  await expect(page.getByText('Mariam Al Mazrouei')).toHaveCount(0);
  await enterNumber(page, gateway, MARIAM);
  await expect(page.getByText('Mariam Al Mazrouei')).toBeVisible();
});

test('the first password is created, and signs its owner in from then on', async ({ page, gateway }) => {
  await begin(page, 'UAE');
  await signIn(page, gateway, MARIAM);
  await button(page, 'Create a password').click();
  await page.getByLabel('New password').fill(PASSWORD);
  await page.getByLabel('Enter the password again').fill(PASSWORD);
  await button(page, 'Create password').click();
  await expect(button(page, 'Change password')).toBeVisible();

  await button(page, 'Log out').click();
  await signIn(page, gateway, MARIAM);
  await page.getByLabel('Password', { exact: true }).fill(PASSWORD);
  await button(page, 'Continue').click();
  await expect(page.getByText('Mariam Al Mazrouei')).toBeVisible();
});

test('language and country are changed, each with its own consequence', async ({ page, gateway }) => {
  await begin(page, 'Saudi Arabia', 'English');
  await signIn(page, gateway, NOURA);
  await page.getByLabel('Password', { exact: true }).fill('Pellio#2026');
  await button(page, 'Continue').click();

  await page.getByRole('button', { name: 'Language' }).click();
  await page.getByRole('radio', { name: 'العربية' }).click();
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'الإعدادات' })).toBeVisible();
  await expect(page.getByText('Noura Al Harbi')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');

  await page.getByRole('button', { name: 'الدولة' }).click();
  await page.getByRole('radio', { name: 'الإمارات العربية المتحدة' }).click();
  await button(page, 'حفظ').click();
  await button(page, 'انتقال').click();
  // The other market has slides of its own.
  await button(page, 'Skip').click();
  await expect(button(page, 'Log in or sign up')).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
  await expect(page.getByRole('button', { name: 'Country, United Arab Emirates' })).toBeVisible();
});
