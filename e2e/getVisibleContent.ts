import { expect, type Page } from '@playwright/test';
import { goBack, openScreen, getVisibleScreen } from './everyScreen';

type Text = string | RegExp;

/** Lets a pattern match text with line breaks and non-breaking spaces. */
const matchAcrossLines = (text: Text) =>
  typeof text === 'string' ? text : RegExp(text.source.replaceAll(' ', '\\s'), 's');

/** Finds only what is visible, and not the pages below the current one. */
export const getVisibleContent = (page: Page) => ({
  button: (name: Text) => page.getByRole('button', { name }).filter({ visible: true }),
  text: (text: Text) => page.getByText(matchAcrossLines(text)).filter({ visible: true }),
  press: (name: Text, role: 'button' | 'radio' = 'button') =>
    page.getByRole(role, { name }).filter({ visible: true }).last().click(),
});

/** The sentence on each page about money that the buyer gets back. */
export const refundNotice = /money is on its way back/;

interface ExpectedPage {
  /** Texts that all have to be visible. */
  shows?: Text | readonly Text[];
  hides?: Text;
  /** The parameters with which the page opens. A page without them is checked only on the way back. */
  params?: object;
  /** The page opens inside the home tab, like all confirmations. */
  isInHome?: true;
}

/**
 * Checks that all pages about one order show the same. `pages` contains the expected texts by the name of the screen.
 * Call this after a change, which ends on one of these pages. This first checks the open pages on the way back to the
 * home page, and then opens each page again, one over the other.
 */
export async function expectOnPages(page: Page, pages: Readonly<Record<string, ExpectedPage>>) {
  const { text } = getVisibleContent(page);
  async function checkVisiblePage() {
    const screen = await getVisibleScreen(page);
    const { shows = [], hides } = pages[screen] ?? {};
    for (const expectedText of [shows].flat()) await expect(text(expectedText).first(), screen).toBeVisible();
    if (hides) await expect(text(hides), screen).toHaveCount(0);
  }
  await expect.poll(async () => (await getVisibleScreen(page)) in pages).toBe(true);
  do await checkVisiblePage();
  while (await goBack(page));
  for (const [screen, { params, isInHome }] of Object.entries(pages)) {
    if (!params) continue;
    await openScreen(page, isInHome ? ['TabBar', 'Home', screen] : [screen], params);
    await checkVisiblePage();
  }
}
