import { expect, type Page } from '@playwright/test';
import { goOn, signIn, type test } from './application';
import { payOverLostNetwork } from './frames';
import { wordsOf, type Language } from './words';

type Journey = Pick<Parameters<Parameters<typeof test>[2]>[0], 'page' | 'gateway' | 'clock'>;
type Role = Parameters<Page['getByRole']>[0];

/** Somebody who uses the application for a while, whatever happens meanwhile. */
export function patient({ page, gateway, clock }: Journey, mobile: string, first: Language) {
  let words = wordsOf(first);
  /** A name in the application's English words, or a pattern for what the gateway says. */
  const named = (name: string | RegExp, begins = false) =>
    typeof name === 'string' ? words(name, { begins }) : name;
  const find = (name: string | RegExp, role: Role = 'button') =>
    page
      .getByRole(role, { name: named(name) })
      .filter({ visible: true })
      .last();

  /** Whatever the application has asked for is answered by then, a new token above all. */
  const close = () => page.goto('about:blank');

  const person = {
    find,
    press: (name: string | RegExp, role?: Role) => find(name, role).click(),
    type: (label: string, text: string) =>
      page.getByLabel(named(label)).filter({ visible: true }).last().fill(text),
    reads: (text: string | RegExp) => expect(page.getByText(named(text, true)).last()).toBeVisible(),

    async start() {
      await page.goto('/');
      const isInEmirates = mobile.startsWith('50');
      await page.getByRole('radio', { name: isInEmirates ? 'UAE' : 'Saudi Arabia' }).click();
      // In the Emirates the application speaks English only.
      if (!isInEmirates)
        await page.getByRole('radio', { name: first === 'en' ? 'English' : 'عربي', exact: true }).click();
      await person.press('Skip');
      await page.getByRole('tab').first().waitFor();
    },
    /** On the page that asks for a number. */
    async signIn() {
      await signIn(page, gateway, mobile);
      await page.getByTestId('code_input').waitFor({ state: 'hidden' });
    },
    /** Closes the application, and opens it when so much time has passed. */
    async comeBack(minutes = 0) {
      await close();
      if (minutes) await goOn(page.context(), clock, minutes);
      await page.goto('/');
      await page.getByRole('tab').first().waitFor();
    },
    /** The server has ended the session meanwhile: the application asks who is there. */
    async comeBackSignedOut() {
      await close();
      gateway.state.sessions = {};
      await goOn(page.context(), clock, 20);
      await page.goto('/');
      await person.signIn();
      await page.getByRole('tab').first().waitFor();
    },
    async turnTo(language: Language) {
      await person.press('Account', 'tab');
      await person.press('Settings');
      await page.getByRole('button', { name: named('Language', true) }).click();
      await page.getByRole('radio', { name: language === 'en' ? 'English' : 'العربية' }).click();
      await person.press('Save');
      words = wordsOf(language);
      await expect(page.locator('html')).toHaveAttribute('dir', language === 'en' ? 'ltr' : 'rtl');
      await find('Home', 'tab').waitFor();
    },
    payOverLostNetwork: () => payOverLostNetwork(page),
  };
  return person;
}
