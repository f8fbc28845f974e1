// Measures how fast the app reacts to a touch, the first and the second time, and compares it with an empty app.
import { chromium, type Browser, type Page } from '@playwright/test';
import { createIdleWaiter } from '../../e2e/createIdleWaiter.ts';
import { serveBuild, getGuestStorage, openPhone, slowDown } from './phone.ts';

const ROUNDS = Number(process.env.ROUNDS ?? 3);

interface TouchCase {
  /** The touches that lead there from the home screen, as Playwright selectors. */
  steps?: string[];
  target: string;
  /** The next screen is open when an element with this selector contains this text. */
  expected: [selector: string, text?: string];
  backButton: string;
}

const backSelector = 'role=button[name="Back"] >> nth=-1';
const doctors = 'role=link[name="Cardiology"]';
const doctor = 'role=button[name=/Samir Toukan/]';
const products = 'role=button[name=/^View all, Less/]';

/** The most common touches. */
const touches: Record<string, TouchCase> = {
  'The search': { target: 'role=button[name="Search"]', expected: ['input:focus'], backButton: backSelector },
  'The doctors': { target: doctors, expected: ['[role=button]', 'Elena Petrova'], backButton: backSelector },
  'A doctor': {
    steps: [doctors],
    target: doctor,
    expected: ['[role=heading]', 'Choose a time'],
    backButton: backSelector,
  },
  'The days of a doctor': {
    steps: [doctors, doctor],
    target: 'role=button[name="More times"]',
    expected: ['[role=radio][aria-label*=" times"]'],
    backButton: 'role=button[name="Close"]',
  },
  'The products': {
    target: products,
    expected: ['[role=heading]', 'Less this week'],
    backButton: backSelector,
  },
  'A product': {
    steps: [products],
    target: 'role=link >> visible=true >> nth=0',
    expected: ['[role=heading]', 'At a glance'],
    backButton: backSelector,
  },
  'The account': {
    target: 'role=tab[name="Account"]',
    expected: ['[role=heading]', 'Settings and help'],
    backButton: 'role=tab[name="Home"]',
  },
};
const emptyTouch: TouchCase = {
  target: 'data-testid=first screen',
  expected: ['[data-testid="next screen"]'],
  backButton: 'data-testid=next screen',
};

/** After this time the touch counts as failed. */
const TIMEOUT_MS = 60_000;

/** How long the finger stays on the screen. */
const PRESS_MS = 80;

/**
 * `firstChange`: the milliseconds until anything changes on the screen. `opened`: the milliseconds from the release of
 * the finger until the next screen is open.
 */
interface TouchTimes {
  firstChange: number;
  opened: number;
}

/** Runs inside the page, and waits there for the touch. */
function watchTouch([selector, text = '']: TouchCase['expected']) {
  const visibilityOptions = { opacityProperty: true, visibilityProperty: true };
  const isOpen = () =>
    Array.from(document.querySelectorAll(selector)).some(
      element => element.textContent.includes(text) && element.checkVisibility(visibilityOptions),
    );
  const times = new Promise<TouchTimes>(resolve => {
    function startWatching() {
      const start = performance.now();
      let [firstChange, releaseTime] = [0, 0];
      addEventListener('pointerup', () => (releaseTime = performance.now()), { once: true, capture: true });
      const changes = new MutationObserver(() => {
        changes.disconnect();
        requestAnimationFrame(() => (firstChange = performance.now() - start));
      });
      changes.observe(document.body, { subtree: true, childList: true, attributes: true });
      requestAnimationFrame(function look() {
        if (firstChange && releaseTime && isOpen())
          resolve({ firstChange, opened: performance.now() - releaseTime });
        else requestAnimationFrame(look);
      });
    }
    addEventListener('pointerdown', startWatching, { once: true, capture: true });
  });
  Object.assign(window, { answer: times });
}

async function measureTouch(page: Page, { target, expected }: TouchCase) {
  await page.evaluate(watchTouch, expected);
  await page.locator(target).first().click({ delay: PRESS_MS });
  const answer = page.evaluate(() => (window as unknown as { answer: Promise<TouchTimes> }).answer);
  const timeout = new Promise<never>((_, reject) => {
    setTimeout(reject, TIMEOUT_MS, new Error('Nothing has opened.'));
  });
  return Promise.race([answer, timeout]);
}

/** Measures the first and the second touch, each after the page has finished its work. */
async function measure(
  browser: Browser,
  address: string,
  storage: Record<string, string>,
  touchCase: TouchCase,
) {
  const page = await openPhone(browser, address, storage);
  try {
    const waitUntilIdle = createIdleWaiter(page);
    await page.goto(address);
    for (const step of touchCase.steps ?? []) await page.locator(step).first().click();
    await page.locator(touchCase.target).first().waitFor();
    await waitUntilIdle();
    await slowDown(page);
    const first = await measureTouch(page, touchCase);
    await waitUntilIdle();
    await page.locator(touchCase.backButton).click();
    await waitUntilIdle();
    const second = await measureTouch(page, touchCase);
    return { first, second };
  } finally {
    await page.context().close();
  }
}

const [address, emptyAddress, grownAddress] = (await Promise.all(process.argv.slice(2).map(serveBuild))) as [
  string,
  string,
  string,
];
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
const guestStorage = await getGuestStorage(browser, address);

type Cost = Awaited<ReturnType<typeof measure>>;

/**
 * The lowest values of all rounds, because other work on the machine can only make a touch slower. Sometimes a touch
 * gets lost on a busy machine. This is reported, and the other rounds count.
 */
async function measureLowest(address: string, touchCase: TouchCase): Promise<Cost | undefined> {
  const costs: Cost[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const measurement = measure(browser, address, address === emptyAddress ? {} : guestStorage, touchCase);
    const cost = await measurement.catch((error: Error) =>
      console.log(`A touch on ${touchCase.target} was lost: ${error.message.split('\n')[0]}`),
    );
    if (cost) costs.push(cost);
  }
  if (!costs.length) return undefined;
  const getLowest = (time: 'first' | 'second') => ({
    firstChange: Math.min(...costs.map(cost => cost[time].firstChange)),
    opened: Math.min(...costs.map(cost => cost[time].opened)),
  });
  return { first: getLowest('first'), second: getLowest('second') };
}

const empty = await measureLowest(emptyAddress, emptyTouch);
if (!empty) throw new Error('Without the empty application there is nothing to compare with.');
console.log(
  'From a touch to its screen, in times of an empty application (goals: 2 at first, 1.3 later), and to its first answer (goal: 100 ms):',
);
for (const [name, testedTouch] of Object.entries(touches)) {
  const [current, grown] = [
    await measureLowest(address, testedTouch),
    grownAddress && (await measureLowest(grownAddress, testedTouch)),
  ];
  if (!current) {
    console.log(`${name}: lost each time`);
    continue;
  }
  const getRatio = (cost: Cost, time: 'first' | 'second') =>
    (cost[time].opened / empty[time].opened).toFixed(1);
  const changeTimes = [current.first, current.second].map(
    ({ firstChange }) => `${Math.round(firstChange)} ms`,
  );
  console.log(
    `${name}: ${getRatio(current, 'first')} at first, ${getRatio(current, 'second')} later, answered after ${changeTimes.join(' and ')}` +
      (grown
        ? `; with ten times the features ${getRatio(grown, 'first')} and ${getRatio(grown, 'second')}`
        : ''),
  );
}
process.exit();
