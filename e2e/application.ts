import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { test as base, type Page } from '@playwright/test';
import { createGateway } from '../gateway/gateway';

type Gateway = ReturnType<typeof createGateway>;

/** Each journey has a gateway of its own, with the browser build in front of it. */
export const test = base.extend<{ gateway: Gateway; build: string }>({
  build: ['dist', { option: true }],
  gateway: async ({ build }, use) => {
    await use(createGateway({ pages: join(__dirname, '..', build) }));
  },
  baseURL: async ({ gateway }, use) => {
    const server = serve({ fetch: gateway.fetch, port: 0 });
    await new Promise(listening => server.once('listening', listening));
    await use(`http://localhost:${(server.address() as AddressInfo).port}`);
    server.close();
  },
});

/** From the first start to the code sent to a phone of the Emirates. */
export async function askForCode(page: Page, mobile: string) {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await page.getByLabel('Mobile number').fill(mobile);
  await page.getByRole('button', { name: 'Continue' }).click();
}

/** Likewise, to what follows the code. */
export async function enter(page: Page, { state }: Gateway, mobile: string) {
  await askForCode(page, mobile);
  await page.getByTestId('code_input').waitFor();
  await page.getByTestId('code_input').fill(state.outbox[0]!.code);
}

export async function openSettings(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).click();
  await page.getByRole('button', { name: 'Settings' }).click();
}
