// Measures a long list: its costs mustn't grow with the number of rows scrolled past.
import { chromium, type Browser, type Page } from '@playwright/test';
import { open } from '../../e2e/everyScreen.ts';
import { host, openPhone, SLOWDOWN } from './phone.ts';

const [FEW, MANY] = [40, 1000];
/** The height of a row, which has two products. */
const ROW = 340;
const SMOOTH_MS = 50;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds that the processor has worked on it. */
  tdur?: number;
  args: { name?: string };
}

/**
 * Records the tasks of the page's main thread. Returns a function that stops it and returns the milliseconds of each
 * task. Only processor time counts, since a page on a shared machine sometimes has to wait.
 */
async function watchTasks(browser: Browser) {
  const session = await browser.newBrowserCDPSession();
  const events: TraceEvent[] = [];
  session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])));
  await session.send('Tracing.start', { traceConfig: { includedCategories: ['toplevel'] } });
  return async () => {
    const isComplete = new Promise(done => session.once('Tracing.tracingComplete', done));
    await session.send('Tracing.end');
    await isComplete;
    const pages = events.filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain');
    return events
      .filter(
        ({ name, pid, tid }) =>
          name.endsWith('RunTask') && pages.some(page => page.pid === pid && page.tid === tid),
      )
      .map(({ tdur = 0 }) => tdur / 1000);
  };
}

/** Scrolls past so many products, and returns the number of elements on the page. */
async function scrollTo(page: Page, products: number) {
  // The element with the most to scroll is the list. It is found once, since the search costs more than scrolling.
  const scroller = await page.evaluateHandle(() =>
    Array.from(document.querySelectorAll('*')).reduce((highest, element) =>
      element.scrollHeight - element.clientHeight > highest.scrollHeight - highest.clientHeight &&
      element.checkVisibility()
        ? element
        : highest,
    ),
  );
  const wanted = (products / 2) * ROW;
  let at = 0;
  for (let still = 0; at < wanted && still < 100;) {
    await page.mouse.wheel(0, ROW);
    await page.waitForTimeout(30);
    const now = await scroller.evaluate(element => element.scrollTop);
    still = now > at ? 0 : still + 1;
    at = now;
  }
  // While it scrolls, a list draws more rows than it keeps.
  await page.waitForTimeout(2000);
  return page.evaluate(() => document.querySelectorAll('*').length);
}

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const page = await openPhone(browser);
await page.goto(await host('dist'));
await page.getByRole('radio', { name: 'UAE' }).click();
await page.getByRole('button', { name: 'Skip' }).click();
await page.getByRole('tab').first().waitFor();
await open(page, ['EpharmacySearchResult'], { q: 'price:0,9999' });
await page
  .getByRole('button', { name: /to the cart$/ })
  .first()
  .waitFor();
await page.mouse.move(200, 500);

const few = await scrollTo(page, FEW);
const stop = await watchTasks(browser);
const many = await scrollTo(page, MANY);
const tasks = await stop();
const held = tasks.filter(ms => ms * SLOWDOWN > SMOOTH_MS);
console.log(`Elements held after ${MANY} products against ${FEW}: ${(many / few).toFixed(2)}`);
console.log(
  `Times that a phone would stand still for over ${SMOOTH_MS} ms, for 100 rows: ${Math.round((held.length * 200) / (MANY - FEW))}`,
);
process.exit(many > few * 1.5 ? 1 : 0);
