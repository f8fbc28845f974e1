// What a touch costs, beside the same touch in an empty application: until it is answered, and until its screen is there.
import { chromium, type Browser, type Locator, type Page } from '@playwright/test';
import { completion } from '../../e2e/completion.ts';
import { host, keptOfGuest, openPhone, slowDown } from './phone.ts';

const ROUNDS = Number(process.env.ROUNDS ?? 5);
/** The next screen is there when something of this kind shows this text. */
type Sign = [selector: string, text?: string];

interface Touch {
  name: string;
  target: (page: Page) => Locator;
  until: Sign;
  /** Back to where it can be touched again. Otherwise the next touch goes on from here. */
  back?: (page: Page) => Locator;
}

const button = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).last();
const tab = (name: string) => (page: Page) => page.getByRole('tab', { name });
const back = button('Back');

/** What people do most, each from where the one before it has led. */
const touches: Touch[] = [
  { name: 'The account', target: tab('Account'), until: ['[role=heading]', 'Account'], back: tab('Home') },
  { name: 'The search', target: button('Search'), until: ['input'], back },
  {
    name: 'The doctors',
    target: page => page.getByRole('link', { name: 'Cardiology' }),
    until: ['*', 'doctors'],
    back,
  },
];

/** Milliseconds from the touch to the first change in the picture, and to the next screen. */
interface Answer {
  answered: number;
  opened: number;
}

/** Runs inside the page, before the touch. */
function watchTouch([selector, text = '']: Sign) {
  const isThere = () =>
    [...document.querySelectorAll(selector)].some(
      element =>
        element.textContent.includes(text) &&
        element.checkVisibility({ opacityProperty: true, visibilityProperty: true }),
    );
  const answer = new Promise<Answer>(resolve => {
    const begin = () => {
      const start = performance.now();
      let answered = 0;
      const changes = new MutationObserver(() => {
        changes.disconnect();
        requestAnimationFrame(() => (answered = performance.now() - start));
      });
      changes.observe(document.body, {
        subtree: true,
        childList: true,
        attributes: true,
        characterData: true,
      });
      const look = () => {
        if (answered && isThere()) resolve({ answered, opened: performance.now() - start });
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    };
    addEventListener('pointerdown', begin, { once: true, capture: true });
  });
  Object.assign(window, { answer });
}

async function measure(page: Page, { target, until }: Pick<Touch, 'target' | 'until'>) {
  await page.evaluate(watchTouch, until);
  await target(page).click();
  return page.evaluate(() => (window as unknown as { answer: Promise<Answer> }).answer);
}
