import { expect, type Page } from '@playwright/test';
import { advanceClocks, signIn, type test } from './application';
import { payAfterLostNetwork } from './paymentFrame';
import { createTextPattern, type Language } from './textPattern';

type Journey = Pick<Parameters<Parameters<typeof test>[2]>[0], 'page' | 'gateway' | 'clock'>;
type Role = Parameters<Page['getByRole']>[0];

/** A patient who uses the app for some days. The steps name the English texts, in either language. */
export function patient({ page, gateway, clock }: Journey, mobile: string, initialLanguage: Language) {
  let getTextPattern = createTextPattern(initialLanguage);
  /** The name of a control or text: an English text of the app, or a pattern for texts of the gateway. */
  const toPattern = (name: string | RegExp, isBeginning = false) =>
    typeof name === 'string' ? getTextPattern(name, { isBeginning }) : name;
  const find = (name: string | RegExp, role: Role = 'button') =>
    page
      .getByRole(role, { name: toPattern(name) })
      .filter({ visible: true })
      .last();

  /** Closes the app. Before that, its requests must have an answer, above all the one for a new token. */
  const close = () => page.goto('about:blank');

  const person = {
    find,
    press: (name: string | RegExp, role?: Role) => find(name, role).click(),
    type: (label: string, text: string) =>
      page.getByLabel(toPattern(label)).filter({ visible: true }).last().fill(text),
    sees: (text: string | RegExp) => expect(page.getByText(toPattern(text, true)).last()).toBeVisible(),

    async start() {
      await page.goto('/');
      const isInEmirates = mobile.startsWith('50');
      await page.getByRole('radio', { name: isInEmirates ? 'UAE' : 'Saudi Arabia' }).click();
      // In the Emirates the app is only in English.
      if (!isInEmirates)
        await page
          .getByRole('radio', { name: initialLanguage === 'en' ? 'English' : 'عربي', exact: true })
          .click();
      await person.press('Skip');
      await page.getByRole('tab').first().waitFor();
    },
    /** Signs in on the page that asks for a mobile number. */
    async signIn() {
      await signIn(page, gateway, mobile);
      await page.getByTestId('code_input').waitFor({ state: 'hidden' });
    },
    /** Closes the app, and opens it again after this time. */
    async comeBack(minutes = 0) {
      await close();
      if (minutes) await advanceClocks(page.context(), clock, minutes);
      await page.goto('/');
      await page.getByRole('tab').first().waitFor();
    },
    /** Closes the app, and opens it after the server has ended the session, so that it asks for a sign-in. */
    async comeBackSignedOut() {
      await close();
      gateway.state.sessions = {};
      await advanceClocks(page.context(), clock, 20);
      await page.goto('/');
      await person.signIn();
      await page.getByRole('tab').first().waitFor();
    },
    async changeLanguage(language: Language) {
      await person.press('Account', 'tab');
      await person.press('Settings');
      await page.getByRole('button', { name: toPattern('Language', true) }).click();
      await page.getByRole('radio', { name: language === 'en' ? 'English' : 'العربية' }).click();
      await person.press('Save');
      getTextPattern = createTextPattern(language);
      await expect(page.locator('html')).toHaveAttribute('dir', language === 'en' ? 'ltr' : 'rtl');
      await find('Home', 'tab').waitFor();
    },
    payAfterLostNetwork: () => payAfterLostNetwork(page),
  };
  return person;
}
