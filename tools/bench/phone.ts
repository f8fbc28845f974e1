// Imitates an average phone with an average network, on which the size of the code matters.
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import type { Browser, Page } from '@playwright/test';
import { MORNING, setClockAhead } from '../../e2e/clock.ts';
import { createGateway } from '../../gateway/gateway.ts';

export const SLOWDOWN = 4;
/** How far the clocks of the gateway and the browser are ahead of the machine's clock. */
const CLOCK_OFFSET = MORNING - Date.now();
const NETWORK = { offline: false, latency: 40, downloadThroughput: 1_250_000, uploadThroughput: 625_000 };

/** Serves a build together with its own gateway. */
export async function serveBuild(folder: string) {
  const { fetch } = createGateway({
    pages: join(import.meta.dirname, '../..', folder),
    clock: () => Date.now() + CLOCK_OFFSET,
  });
  const server = serve({ fetch, port: 0 });
  await new Promise(done => server.once('listening', done));
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}

/** `storage` is the browser's storage from earlier starts. It is filled before the page loads. */
export async function openPhone(browser: Browser, origin = '', storage: Record<string, string> = {}) {
  const localStorage = Object.entries(storage).map(([name, value]) => ({ name, value }));
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    storageState: { cookies: [], origins: origin ? [{ origin, localStorage }] : [] },
  });
  await context.addInitScript(setClockAhead, CLOCK_OFFSET);
  return context.newPage();
}

export async function slowDown(page: Page) {
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await client.send('Network.emulateNetworkConditions', NETWORK);
}

/** The browser's storage after a first start: the market is selected, and the slides and the home screen were shown. */
export async function getGuestStorage(browser: Browser, address: string) {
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

/** With this storage the start has no splash screen, so that only the loading is measured. */
export const withoutSplash = { 'values/splashHidden': 'hide' };
