// Measures the start in a browser, and compares it with an empty app that uses the same libraries.
import { chromium, type Browser } from '@playwright/test';
import { serveBuild, getGuestStorage, openPhone, slowDown, withoutSplash } from './phone.ts';

const ROUNDS = 7;

interface Start {
  address: string;
  /** The browser's storage from earlier starts. */
  storage?: Record<string, string>;
  /** The start ends when this element appears. */
  until: string;
}

/** The milliseconds, and the bytes of all JavaScript that was loaded until then: compressed, and uncompressed. */
type Cost = Record<'time' | 'served' | 'run', number>;

/** Runs inside the page. */
const costUntil = (selector: string) =>
  new Promise<Cost>(resolve => {
    const checkElement = () => {
      if (!document.querySelector(selector)?.checkVisibility()) return requestAnimationFrame(checkElement);
      const cost = { time: performance.now(), served: 0, run: 0 };
      for (const file of performance.getEntriesByType('resource') as PerformanceResourceTiming[]) {
        if (!file.name.endsWith('.js') || file.responseEnd > cost.time) continue;
        cost.served += file.encodedBodySize;
        cost.run += file.decodedBodySize;
      }
      resolve(cost);
    };
    checkElement();
  });

async function measure(browser: Browser, { address, storage = {}, until }: Start) {
  const page = await openPhone(browser, address, storage);
  await slowDown(page);
  await page.goto(address, { waitUntil: 'commit' });
  const cost = await page.evaluate(costUntil, until);
  await page.context().close();
  return cost;
}

const [address, emptyAddress, grownAddress] = (await Promise.all(process.argv.slice(2).map(serveBuild))) as [
  string,
  string,
  string,
];
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const guestStorage = await getGuestStorage(browser, address);

const empty: Start = { address: emptyAddress, until: '[data-testid="first screen"]' };
const homeStart = {
  storage: guestStorage,
  until: 'body:has([role="tab"]) [role="heading"]',
};
const starts: Record<string, Start> = {
  'The splash': { address, until: '#root svg' },
  'The choice of country at the first start': { address, storage: withoutSplash, until: '[role="radio"]' },
  'The home at a later start': { address, ...homeStart },
  'The same with ten times the features': { address: grownAddress, ...homeStart },
};

/** The lowest values of all rounds, because other work on the machine can only make a start slower. */
const lowestCosts = new Map<Start, Cost>();
for (let round = 0; round < ROUNDS; round++) {
  for (const start of [empty, ...Object.values(starts)]) {
    const cost = await measure(browser, start);
    if (cost.time < (lowestCosts.get(start)?.time ?? Infinity)) lowestCosts.set(start, cost);
  }
}

for (const [name, start] of Object.entries(starts)) {
  const getRatio = (key: keyof Cost) =>
    (lowestCosts.get(start)![key] / lowestCosts.get(empty)![key]).toFixed(1);
  console.log(
    `${name}: ${getRatio('time')} times the time of an empty application, ${getRatio('served')} times its JavaScript as served, ${getRatio('run')} times as run`,
  );
}
process.exit();
