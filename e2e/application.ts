import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { test as base, type BrowserContext, type Page } from '@playwright/test';
import { createGateway } from '../gateway/gateway';
import { MORNING, setClockAhead } from './clock';

type Gateway = ReturnType<typeof createGateway>;

interface Fixtures {
  gateway: Gateway;
  build: string;
  /** The time at which the journey starts. */
  begin: number;
  /** How far the clocks of the gateway and the browser are ahead of the machine's. */
  clock: { ahead: number };
}

/** Moves the clocks forward. An open page notices this only after it is loaded again. */
export async function advanceClocks(context: BrowserContext, clock: Fixtures['clock'], minutes: number) {
  const ms = minutes * 60_000;
  clock.ahead += ms;
  await context.addInitScript(setClockAhead, ms);
}

/** Journeys press faster than a person can, so each press gets a time one second after the previous one. */
function pressSlowly() {
  let last = 0;
  const slow = (event: MouseEvent) => {
    last = Math.max(event.timeStamp, last + 1000);
    Object.defineProperty(event, 'timeStamp', { value: last });
  };
  window.addEventListener('click', slow, true);
}

/**
 * Removes functions that Chrome 109, Samsung Internet 20 or Safari 15.6 lack. If the app calls one of them, a journey
 * fails.
 */
function removeNewFunctions() {
  const newFunctions: [object, string[]][] = [
    [AbortSignal, ['any', 'timeout']],
    [Array.prototype, ['toReversed', 'toSorted', 'toSpliced', 'with']],
    [Set.prototype, ['difference', 'intersection', 'isSubsetOf', 'union']],
    [Object, ['groupBy']],
    [Promise, ['withResolvers']],
    [URL, ['canParse', 'parse']],
    // Firefox 119 lacks it, too. Otherwise the app would take Playwright's own checks for clicks of the user.
    [Navigator.prototype, ['userActivation']],
  ];
  for (const [owner, names] of newFunctions) for (const name of names) Reflect.deleteProperty(owner, name);
}

/** Each journey has its own gateway, which also serves the browser build. */
export const test = base.extend<Fixtures>({
  build: ['dist', { option: true }],
  begin: [MORNING, { option: true }],
  clock: async ({ begin }, use) => use({ ahead: begin - Date.now() }),
  context: async ({ context, clock }, use) => {
    await context.addInitScript(setClockAhead, clock.ahead);
    await context.addInitScript(pressSlowly);
    await context.addInitScript(removeNewFunctions);
    await use(context);
  },
  gateway: async ({ build, clock }, use) => {
    await use(createGateway({ pages: join(__dirname, '..', build), clock: () => Date.now() + clock.ahead }));
  },
  baseURL: async ({ gateway }, use) => {
    const server = serve({ fetch: gateway.fetch, port: 0 });
    await new Promise(listening => server.once('listening', listening));
    await use(`http://localhost:${(server.address() as AddressInfo).port}`);
    server.close();
  },
});

/** Opens the app for the first time, chooses the Emirates, and requests the code for this number. */
export async function openAndRequestCode(page: Page, mobile: string) {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await page.getByLabel('Mobile number').fill(mobile);
  await page.getByRole('button', { name: 'Continue' }).click();
}

/** Types the code that was sent last. */
export async function enterCode(page: Page, { state }: Gateway) {
  await page.getByTestId('code_input').waitFor();
  await page.getByTestId('code_input').fill(state.outbox[0]!.code);
}

/** Opens the app for the first time, and signs in with this number. */
export async function openAndSignIn(page: Page, gateway: Gateway, mobile: string) {
  await openAndRequestCode(page, mobile);
  await enterCode(page, gateway);
}

/** Signs in on the page that asks for a mobile number, in either language. */
export async function signIn(page: Page, gateway: Gateway, mobile: string) {
  await page.getByRole('textbox').fill(mobile);
  await page.keyboard.press('Enter');
  await enterCode(page, gateway);
}

/** Opens the app for the first time, and continues as a guest in Saudi Arabia, in Arabic. */
export async function openAsArabicGuest(page: Page) {
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await page.getByRole('radio', { name: 'عربي', exact: true }).click();
  await page.getByRole('button', { name: /تخط/ }).click();
  await page.getByRole('tab').first().waitFor();
}

/** For a series of questions. A press immediately after the page has changed is ignored, so this waits a moment. */
export async function pressOnNextPage(page: Page, name: string) {
  await page.waitForTimeout(800);
  await page.getByRole('button', { name }).click();
}

export async function openSettings(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).click();
  await page.getByRole('button', { name: 'Settings' }).click();
}

/** Adds one of the photos in `gateway/seed/documents` to this upload box. */
export async function addPhoto(page: Page, box: string, file: string) {
  await page.getByRole('button', { name: box }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose a photo' }).click();
  await (await chooser).setFiles(`gateway/seed/documents/${file}.jpg`);
}
