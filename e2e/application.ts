import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { test as base, type BrowserContext, type Page } from '@playwright/test';
import { createGateway } from '../gateway/gateway';
import { MORNING, setAhead } from './clock';

type Gateway = ReturnType<typeof createGateway>;

interface Fixtures {
  gateway: Gateway;
  build: string;
  /** When the journey begins. */
  begin: number;
  /** How far the gateway and the browser are ahead of the machine. */
  clock: { ahead: number };
}

/** Lets time pass. An open page notices only when it is loaded again. */
export async function goOn(context: BrowserContext, clock: Fixtures['clock'], minutes: number) {
  const ms = minutes * 60_000;
  clock.ahead += ms;
  await context.addInitScript(setAhead, ms);
}

/** Journeys press faster than anybody can. So each press says that it came a second after the one before. */
function pressSlowly() {
  let last = 0;
  const slow = (event: MouseEvent) => {
    last = Math.max(event.timeStamp, last + 1000);
    Object.defineProperty(event, 'timeStamp', { value: last });
  };
  window.addEventListener('click', slow, true);
}

/** Each journey has a gateway of its own, with the browser build in front of it. */
export const test = base.extend<Fixtures>({
  build: ['dist', { option: true }],
  begin: [MORNING, { option: true }],
  clock: async ({ begin }, use) => use({ ahead: begin - Date.now() }),
  context: async ({ context, clock }, use) => {
    await context.addInitScript(setAhead, clock.ahead);
    await context.addInitScript(pressSlowly);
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

/** From the first start to the code sent to a phone of the Emirates. */
export async function askForCode(page: Page, mobile: string) {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: 'Log in or sign up' }).click();
  await page.getByLabel('Mobile number').fill(mobile);
  await page.getByRole('button', { name: 'Continue' }).click();
}

/** Types the code that has come last. */
export async function enterCode(page: Page, { state }: Gateway) {
  await page.getByTestId('code_input').waitFor();
  await page.getByTestId('code_input').fill(state.outbox[0]!.code);
}

/** Likewise, to what follows the code. */
export async function enter(page: Page, gateway: Gateway, mobile: string) {
  await askForCode(page, mobile);
  await enterCode(page, gateway);
}

/** From the page that asks for a number, in either language, to what follows the code. */
export async function signIn(page: Page, gateway: Gateway, mobile: string) {
  await page.getByRole('textbox').fill(mobile);
  await page.keyboard.press('Enter');
  await enterCode(page, gateway);
}

/** From the first start to the home of a guest in Saudi Arabia. */
export async function lookAroundInArabic(page: Page) {
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await page.getByRole('radio', { name: 'عربي', exact: true }).click();
  await page.getByRole('button', { name: /تخط/ }).click();
  await page.getByRole('tab').first().waitFor();
}

/** In a row of questions. A press right behind the one that has turned the page isn't taken. */
export async function pressOnNextPage(page: Page, name: string) {
  await page.waitForTimeout(800);
  await page.getByRole('button', { name }).click();
}

export async function openSettings(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).click();
  await page.getByRole('button', { name: 'Settings' }).click();
}

/** Chooses one of the photos in `gateway/seed/documents` for this box. */
export async function addPhoto(page: Page, box: string, file: string) {
  await page.getByRole('button', { name: box }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose a photo' }).click();
  await (await chooser).setFiles(`gateway/seed/documents/${file}.jpg`);
}
