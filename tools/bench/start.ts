// Measures the start in a browser, against an empty application of the same stack.
import { chromium, type Browser } from '@playwright/test';
import { host, keptOfGuest, openPhone, slowDown, withoutSplash } from './phone.ts';

const ROUNDS = 7;

interface Start {
  address: string;
  /** The browser's storage from earlier starts. */
  kept?: Record<string, string>;
  /** The element whose appearance ends the start. */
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
  const page = await openPhone(browser, address, kept);
  await slowDown(page);
  await page.goto(address, { waitUntil: 'commit' });
  const cost = await page.evaluate(costUntil, until);
  await page.context().close();
  return cost;
}

const [address, emptyAddress, grownAddress] = (await Promise.all(process.argv.slice(2).map(host))) as [
  string,
  string,
  string,
];
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const guest = await keptOfGuest(browser, address);

const empty: Start = { address: emptyAddress, until: '[data-testid="first screen"]' };
const home = {
  kept: guest,
  until: 'body:has([role="tab"]) [role="heading"]',
};
const starts: Record<string, Start> = {
  'The splash': { address, until: '#root svg' },
  'The choice of country at the first start': { address, kept: withoutSplash, until: '[role="radio"]' },
  'The home at a later start': { address, ...home },
  'The same with ten times the features': { address: grownAddress, ...home },
};

/** The lowest values of all rounds: other work on the machine can only add to them. */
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
