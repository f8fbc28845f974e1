// Imitates an average phone with an average network, where the size of the code matters.
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import type { Browser, Page } from '@playwright/test';
import { MORNING, setAhead } from '../../e2e/clock.ts';
import { createGateway } from '../../gateway/gateway.ts';

export const SLOWDOWN = 4;
/** How far the gateway and the browser are ahead of the machine. */
const AHEAD = MORNING - Date.now();
const NETWORK = { offline: false, latency: 40, downloadThroughput: 1_250_000, uploadThroughput: 625_000 };

/** Serves a build together with its own gateway. */
export async function host(folder: string) {
  const { fetch } = createGateway({
    pages: join(import.meta.dirname, '../..', folder),
    clock: () => Date.now() + AHEAD,
  });
  const server = serve({ fetch, port: 0 });
  await new Promise(listening => server.once('listening', listening));
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}

/** `kept` is the browser's storage from earlier starts at an address. It is set before the page loads, not by it. */
export async function openPhone(browser: Browser, origin = '', kept: Record<string, string> = {}) {
  const localStorage = Object.entries(kept).map(([name, value]) => ({ name, value }));
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    storageState: { cookies: [], origins: origin ? [{ origin, localStorage }] : [] },
  });
  await context.addInitScript(setAhead, AHEAD);
  return context.newPage();
}

export async function slowDown(page: Page) {
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await client.send('Network.emulateNetworkConditions', NETWORK);
}

/** The browser's storage after a first start: the market is chosen, and the slides and the home were seen. */
export async function keptOfGuest(browser: Browser, address: string) {
  const page = await openPhone(browser);
  await page.goto(address);
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.waitForFunction(
    () =>
      localStorage['root/userReducer']?.includes('"isOnboardingDisplayed":true') &&
      localStorage['root/cmsLocalDataReducer']?.includes('"zeko":[{'),
  );
  const { origins } = await page.context().storageState();
  await page.close();
  return {
    ...Object.fromEntries(origins[0]!.localStorage.map(({ name, value }) => [name, value])),
    ...withoutSplash,
  };
}

/** Storage with which the start shows no splash, so that only the loading is measured. */
export const withoutSplash = { 'values/splashHidden': 'hide' };
