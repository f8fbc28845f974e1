// What the start costs in a browser, beside an empty application of the same stack.
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { chromium, type Browser } from '@playwright/test';
import { createGateway } from '../../gateway/gateway.ts';

const ROUNDS = 7;
/** As on a phone of the middle class with a middling network, where code and bytes have their price. */
const SLOWDOWN = 4;
const NETWORK = { offline: false, latency: 40, downloadThroughput: 1_250_000, uploadThroughput: 625_000 };

/** The mark of a start that shows no splash: nothing but the loading is left to measure. */
const withoutSplash = { 'values/splashHidden': 'hide' };

interface Start {
  address: string;
  /** What the browser has kept of earlier starts. */
  kept?: Record<string, string>;
  /** What is in sight when the start is over. */
  until: string;
}

/** Milliseconds, and the bytes of all JavaScript loaded until then: as served, and as run. */
type Cost = Record<'time' | 'served' | 'run', number>;

/** Runs inside the page. */
const costUntil = (selector: string) =>
  new Promise<Cost>(resolve => {
    const look = () => {
      if (!document.querySelector(selector)?.checkVisibility()) return requestAnimationFrame(look);
      const cost = { time: performance.now(), served: 0, run: 0 };
      for (const file of performance.getEntriesByType('resource') as PerformanceResourceTiming[]) {
        if (!file.name.endsWith('.js') || file.responseEnd > cost.time) continue;
        cost.served += file.encodedBodySize;
        cost.run += file.decodedBodySize;
      }
      resolve(cost);
    };
    look();
  });

async function measure(browser: Browser, { address, kept = {}, until }: Start) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await context.addInitScript(entries => Object.assign(localStorage, entries), kept);
  const page = await context.newPage();
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await client.send('Network.emulateNetworkConditions', NETWORK);
  await page.goto(address, { waitUntil: 'commit' });
  const cost = await page.evaluate(costUntil, until);
  await context.close();
  return cost;
}

/** What the browser keeps of somebody who has chosen a market and seen its slides. */
async function keptOfGuest(browser: Browser, address: string) {
  const page = await browser.newPage();
  await page.goto(address);
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.waitForFunction(() =>
    localStorage['root/userReducer']?.includes('"isOnboardingDisplayed":true'),
  );
  const { origins } = await page.context().storageState();
  await page.close();
  return Object.fromEntries(origins[0]!.localStorage.map(({ name, value }) => [name, value]));
}

function host(folder: string) {
  const { fetch } = createGateway({ pages: join(import.meta.dirname, '../..', folder) });
  const server = serve({ fetch, port: 0 });
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}

const [address, emptyAddress, grownAddress] = process.argv.slice(2).map(host) as [string, string, string];
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const guest = await keptOfGuest(browser, address);

const empty: Start = { address: emptyAddress, until: '[data-testid="first screen"]' };
const home = {
  kept: { ...guest, ...withoutSplash },
  until: 'body:has([role="tab"]) [role="heading"]',
};
const starts: Record<string, Start> = {
  'The splash': { address, until: '#root svg' },
  'The choice of country at the first start': { address, kept: withoutSplash, until: '[role="radio"]' },
  'The home at a later start': { address, ...home },
  'The same with ten times the features': { address: grownAddress, ...home },
};

/** The least of all rounds: whatever else the machine does only ever adds. */
const least = new Map<Start, Cost>();
for (let round = 0; round < ROUNDS; round++) {
  for (const start of [empty, ...Object.values(starts)]) {
    const cost = await measure(browser, start);
    if (cost.time < (least.get(start)?.time ?? Infinity)) least.set(start, cost);
  }
}

for (const [name, start] of Object.entries(starts)) {
  const times = (of: keyof Cost) => (least.get(start)![of] / least.get(empty)![of]).toFixed(1);
  console.log(
    `${name}: ${times('time')} times the time of an empty application, ${times('served')} times its JavaScript as served, ${times('run')} times as run`,
  );
}
process.exit();
