// What starting the application costs in a browser, beside an empty application of the same stack.
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { chromium, type Browser, type Page } from '@playwright/test';
import { createGateway } from '../../gateway/gateway.ts';
import { chromium as findChromium } from '../chromium.mjs';

const ROUNDS = 7;
/** As on a phone of the middle class with a middling network, where bytes and code have their price. */
const SLOWDOWN = 4;
const NETWORK = { offline: false, latency: 40, downloadThroughput: 1_250_000, uploadThroughput: 625_000 };

/** The application itself knows this mark: its next start shows no splash, and so nothing but the loading counts. */
const withoutSplash = { 'values/splashHidden': 'hide' };

interface Cost {
  ms: number;
  /** Bytes of the JavaScript loaded until then, as they come and as they are run. */
  served: number;
  run: number;
}

interface Start {
  address: string;
  /** What the browser has kept for the application. */
  kept?: Record<string, string>;
  /** What can be seen as soon as the start is over. */
  until: string;
}

/** These two run inside the page. */
const keep = (entries: Record<string, string>) => Object.assign(localStorage, entries);
const costUntil = (selector: string) =>
  new Promise<Cost>(resolve => {
    const look = () => {
      if (!document.querySelector(selector)?.checkVisibility()) return requestAnimationFrame(look);
      const ms = performance.now();
      const cost = { ms, served: 0, run: 0 };
      for (const file of performance.getEntriesByType('resource') as PerformanceResourceTiming[]) {
        if (!file.name.endsWith('.js') || file.responseEnd > ms) continue;
        cost.served += file.encodedBodySize;
        cost.run += file.decodedBodySize;
      }
      resolve(cost);
    };
    look();
  });

async function measure(browser: Browser, { address, kept = {}, until }: Start) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await context.addInitScript(keep, kept);
  const page = await context.newPage();
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await client.send('Network.emulateNetworkConditions', NETWORK);
  await page.goto(address, { waitUntil: 'commit' });
  const cost = await page.evaluate(costUntil, until);
  await context.close();
  return cost;
}

/** What the browser keeps of somebody who has chosen a market. */
async function keptAfterFirstStart(browser: Browser, address: string) {
  const page: Page = await browser.newPage();
  await page.goto(address);
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('tab').first().waitFor();
  const { origins } = await page.context().storageState();
  await page.context().close();
  return Object.fromEntries(origins[0]!.localStorage.map(({ name, value }) => [name, value]));
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!;

function host(folder: string) {
  const { fetch } = createGateway({ pages: join(import.meta.dirname, '../..', folder) });
  const server = serve({ fetch, port: 0 });
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}

const [application, empty] = process.argv.slice(2).map(host) as [string, string];
const browser = await chromium.launch({ executablePath: await findChromium() });
const starts: Record<string, Start> = {
  'An empty application': { address: empty, until: '[data-testid="first screen"]' },
  'The first picture': { address: application, until: '#root svg' },
  'The first start, until one can choose': {
    address: application,
    kept: withoutSplash,
    until: '[role="radio"]',
  },
  'A later start, until the home is there': {
    address: application,
    kept: { ...(await keptAfterFirstStart(browser, application)), ...withoutSplash },
    until: '[role="heading"]',
  },
};

const costs: Record<string, Cost[]> = Object.fromEntries(Object.keys(starts).map(name => [name, []]));
// The first round only wakes everything up.
for (let round = 0; round <= ROUNDS; round++)
  for (const [name, start] of Object.entries(starts)) {
    const cost = await measure(browser, start);
    if (round) costs[name]!.push(cost);
  }
await browser.close();

for (const [n, c] of Object.entries(costs)) console.log(n, c.map(x => Math.round(x.ms)).join(' '), c[0]);
process.exit();
