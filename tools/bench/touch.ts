// Measures the answer to a touch, the first time and the second, against an empty application.
import { chromium, type Browser, type Page } from '@playwright/test';
import { completion } from '../../e2e/completion.ts';
import { host, keptOfGuest, openPhone, slowDown } from './phone.ts';

const ROUNDS = Number(process.env.ROUNDS ?? 3);

interface Touch {
  /** The touches that lead there from the home, as Playwright selectors. */
  way?: string[];
  touched: string;
  /** The next screen is there when an element of this kind shows this text. */
  opens: [selector: string, text?: string];
  back: string;
}

const back = 'role=button[name="Back"] >> nth=-1';
const doctors = 'role=link[name="Cardiology"]';
const doctor = 'role=button[name=/Samir Toukan/]';
const products = 'role=button[name=/^View all, Less/]';

/** The most common touches. */
const touches: Record<string, Touch> = {
  'The search': { touched: 'role=button[name="Search"]', opens: ['input:focus'], back },
  'The doctors': { touched: doctors, opens: ['[role=button]', 'Elena Petrova'], back },
  'A doctor': { way: [doctors], touched: doctor, opens: ['[role=heading]', 'Choose a time'], back },
  'The days of a doctor': {
    way: [doctors, doctor],
    touched: 'role=button[name="More times"]',
    opens: ['[role=radio][aria-label*=" times"]'],
    back: 'role=button[name="Close"]',
  },
  'The products': { touched: products, opens: ['[role=heading]', 'Less this week'], back },
  'A product': {
    way: [products],
    touched: 'role=link >> visible=true >> nth=0',
    opens: ['[role=heading]', 'At a glance'],
    back,
  },
  'The account': {
    touched: 'role=tab[name="Account"]',
    opens: ['[role=heading]', 'Settings and help'],
    back: 'role=tab[name="Home"]',
  },
};
const emptyTouch: Touch = {
  touched: 'data-testid=first screen',
  opens: ['[data-testid="next screen"]'],
  back: 'data-testid=next screen',
};

/** After this time a touch counts as lost. */
const LOST_MS = 60_000;

/** How long a finger stays on the screen. */
const HELD_MS = 80;

/**
 * `answered`: milliseconds until anything on the screen changes. `opened`: from the lifting of the finger until the
 * next screen is there.
 */
interface Answer {
  answered: number;
  opened: number;
}

/** Runs inside the page, and waits there for the touch. */
function awaitTouch([selector, text = '']: Touch['opens']) {
  const inSight = { opacityProperty: true, visibilityProperty: true };
  const isOpen = () =>
    Array.from(document.querySelectorAll(selector)).some(
      element => element.textContent.includes(text) && element.checkVisibility(inSight),
    );
  const answer = new Promise<Answer>(resolve => {
    function begin() {
      const start = performance.now();
      let [answered, lifted] = [0, 0];
      addEventListener('pointerup', () => (lifted = performance.now()), { once: true, capture: true });
      const changes = new MutationObserver(() => {
        changes.disconnect();
        requestAnimationFrame(() => (answered = performance.now() - start));
      });
      changes.observe(document.body, { subtree: true, childList: true, attributes: true });
      requestAnimationFrame(function look() {
        if (answered && lifted && isOpen()) resolve({ answered, opened: performance.now() - lifted });
        else requestAnimationFrame(look);
      });
    }
    addEventListener('pointerdown', begin, { once: true, capture: true });
  });
  Object.assign(window, { answer });
}

async function touch(page: Page, { touched, opens }: Touch) {
  await page.evaluate(awaitTouch, opens);
  await page.locator(touched).first().click({ delay: HELD_MS });
  const answer = page.evaluate(() => (window as unknown as { answer: Promise<Answer> }).answer);
  const lost = new Promise<never>((_, reject) => {
    setTimeout(reject, LOST_MS, new Error('Nothing has opened.'));
  });
  return Promise.race([answer, lost]);
}

/** Measures the first touch and the second, each after the page has finished its work. */
async function measure(browser: Browser, address: string, kept: Record<string, string>, what: Touch) {
  const page = await openPhone(browser, address, kept);
  try {
    const rest = completion(page);
    await page.goto(address);
    for (const step of what.way ?? []) await page.locator(step).first().click();
    await page.locator(what.touched).first().waitFor();
    await rest();
    await slowDown(page);
    const first = await touch(page, what);
    await rest();
    await page.locator(what.back).click();
    await rest();
    const second = await touch(page, what);
    return { first, second };
  } finally {
    await page.context().close();
  }
}

const [address, emptyAddress, grownAddress] = (await Promise.all(process.argv.slice(2).map(host))) as [
  string,
  string,
  string,
];
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const guest = await keptOfGuest(browser, address);

type Cost = Awaited<ReturnType<typeof measure>>;

/**
 * The lowest values of all rounds: other work on the machine can only add to them. Now and then it loses a touch: that is
 * said, and the others count.
 */
async function least(from: string, what: Touch): Promise<Cost | undefined> {
  const costs: Cost[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const measured = measure(browser, from, from === emptyAddress ? {} : guest, what);
    const cost = await measured.catch((error: Error) =>
      console.log(`A touch on ${what.touched} was lost: ${error.message.split('\n')[0]}`),
    );
    if (cost) costs.push(cost);
  }
  if (!costs.length) return undefined;
  const of = (time: 'first' | 'second') => ({
    answered: Math.min(...costs.map(cost => cost[time].answered)),
    opened: Math.min(...costs.map(cost => cost[time].opened)),
  });
  return { first: of('first'), second: of('second') };
}

const empty = await least(emptyAddress, emptyTouch);
if (!empty) throw new Error('Without the empty application there is nothing to compare with.');
console.log(
  'From a touch to its screen, in times of an empty application (goals: 2 at first, 1.3 later), and to its first answer (goal: 100 ms):',
);
for (const [name, what] of Object.entries(touches)) {
  const [now, grown] = [await least(address, what), grownAddress && (await least(grownAddress, what))];
  if (!now) {
    console.log(`${name}: lost each time`);
    continue;
  }
  const times = (cost: Cost, time: 'first' | 'second') => (cost[time].opened / empty[time].opened).toFixed(1);
  const answers = [now.first, now.second].map(({ answered }) => `${Math.round(answered)} ms`);
  console.log(
    `${name}: ${times(now, 'first')} at first, ${times(now, 'second')} later, answered after ${answers.join(' and ')}` +
      (grown ? `; with ten times the features ${times(grown, 'first')} and ${times(grown, 'second')}` : ''),
  );
}
process.exit();
