// Measures a long list: its costs must not grow with the number of rows that the user has scrolled past.
import { chromium, type Browser, type Page } from '@playwright/test';
import { openScreen } from '../../e2e/everyScreen.ts';
import { serveBuild, openPhone, SLOWDOWN } from './phone.ts';

const [FEW, MANY] = [40, 1000];
/** The height of a row, which has two products. */
const ROW = 340;
const SMOOTH_MS = 50;

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** The microseconds of processor time. */
  tdur?: number;
  args: { name?: string };
}

/**
 * Records the tasks of the page's main thread. Returns a function that stops the recording and returns the milliseconds
 * of each task. Only processor time counts, because a page on a shared machine sometimes has to wait.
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

/** Scrolls past this number of products, and returns the number of elements on the page. */
async function scrollTo(page: Page, products: number) {
  // The list is the element that can scroll furthest. Search it only once, because this costs more than scrolling.
  const scroller = await page.evaluateHandle(() =>
    Array.from(document.querySelectorAll('*')).reduce((highest, element) =>
      element.scrollHeight - element.clientHeight > highest.scrollHeight - highest.clientHeight &&
      element.checkVisibility()
        ? element
        : highest,
    ),
  );
  const targetPosition = (products / 2) * ROW;
  let position = 0;
  for (let idleSteps = 0; position < targetPosition && idleSteps < 100;) {
    await page.mouse.wheel(0, ROW);
    await page.waitForTimeout(30);
    const newPosition = await scroller.evaluate(element => element.scrollTop);
    idleSteps = newPosition > position ? 0 : idleSteps + 1;
    position = newPosition;
  }
  // While the user scrolls, a list renders more rows than it keeps afterwards.
  await page.waitForTimeout(2000);
  return page.evaluate(() => document.querySelectorAll('*').length);
}

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const page = await openPhone(browser);
await page.goto(await serveBuild('dist'));
await page.getByRole('radio', { name: 'UAE' }).click();
await page.getByRole('button', { name: 'Skip' }).click();
await page.getByRole('tab').first().waitFor();
await openScreen(page, ['EpharmacySearchResult'], { q: 'price:0,9999' });
await page
  .getByRole('button', { name: /to the cart$/ })
  .first()
  .waitFor();
await page.mouse.move(200, 500);

const fewElements = await scrollTo(page, FEW);
const stopWatching = await watchTasks(browser);
const manyElements = await scrollTo(page, MANY);
const tasks = await stopWatching();
const longTasks = tasks.filter(ms => ms * SLOWDOWN > SMOOTH_MS);
console.log(
  `Elements held after ${MANY} products against ${FEW}: ${(manyElements / fewElements).toFixed(2)}`,
);
console.log(
  `Times that a phone would stand still for over ${SMOOTH_MS} ms, for 100 rows: ${Math.round((longTasks.length * 200) / (MANY - FEW))}`,
);
process.exit(manyElements > fewElements * 1.5 ? 1 : 0);
