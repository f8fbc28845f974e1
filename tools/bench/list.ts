// What a long list costs: whether it grows with what somebody has scrolled past.
import { chromium, type Page } from '@playwright/test';
import { open } from '../../e2e/everyScreen.ts';
import { host, openPhone, slowDown } from './phone.ts';

const [FEW, MANY] = [40, 1000];
/** Two beside each other. */
const ROW = 340;
const SMOOTH_MS = 50;

/** Runs inside the page: notes how long each picture takes. */
function watchFrames() {
  const frames: number[] = [];
  let last = performance.now();
  const next = (now: number) => {
    frames.push(now - last);
    last = now;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
  Object.assign(window, { frames });
}

/** Scrolls until so many products have passed, and counts what the page holds then. */
async function scrollTo(page: Page, products: number) {
  const wanted = (products / 2) * ROW;
  let at = 0;
  for (let still = 0; at < wanted && still < 100;) {
    await page.mouse.wheel(0, ROW);
    await page.waitForTimeout(30);
    const now = await page.evaluate(() =>
      Math.max(...Array.from(document.querySelectorAll('*'), element => element.scrollTop)),
    );
    still = now > at ? 0 : still + 1;
    at = now;
  }
  // While it moves, a list draws ahead.
  await page.waitForTimeout(2000);
  return page.evaluate(() => document.querySelectorAll('*').length);
}

/** The share of pictures that somebody sees as a jerk, since the last time. */
const jerks = (page: Page) =>
  page.evaluate(limit => {
    const { frames } = window as unknown as { frames: number[] };
    const taken = frames.splice(0);
    return taken.filter(ms => ms > limit).length / taken.length;
  }, SMOOTH_MS);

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
await slowDown(page);
await page.mouse.move(200, 500);

const few = await scrollTo(page, FEW);
await page.evaluate(watchFrames);
await page.waitForTimeout(3000);
const atRest = await jerks(page);
const many = await scrollTo(page, MANY);
const percent = (share: number) => `${Math.round(100 * share)} %`;
console.log(`Elements held after ${MANY} products against ${FEW}: ${(many / few).toFixed(2)}`);
console.log(`Pictures over ${SMOOTH_MS} ms: ${percent(await jerks(page))}, at rest ${percent(atRest)}`);
process.exit(many > few * 1.5 ? 1 : 0);
