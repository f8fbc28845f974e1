import { expect, type Page } from '@playwright/test';
import { goBack, open, screenInSight } from './everyScreen';

type Text = string | RegExp;

/** Lets a pattern match over several lines, and blanks that don't break. */
const overLines = (text: Text) =>
  typeof text === 'string' ? text : RegExp(text.source.replaceAll(' ', '\\s'), 's');

/** What can be seen now, whatever lies below the page. */
export const inSight = (page: Page) => ({
  button: (name: Text) => page.getByRole('button', { name }).filter({ visible: true }),
  text: (text: Text) => page.getByText(overLines(text)).filter({ visible: true }),
  press: (name: Text, role: 'button' | 'radio' = 'button') =>
    page.getByRole(role, { name }).filter({ visible: true }).last().click(),
});

/** What each page says of money that somebody gets back. */
export const moneyBack = /money is on its way back/;

interface Said {
  /** Texts that all have to be there. */
  says?: Text | readonly Text[];
  hides?: Text;
  /** Opens the page. A page without them is only looked at on the way back. */
  params?: object;
  /** It lies within the home, as confirmations do. */
  isInHome?: true;
}

/**
 * Compares the pages that speak of a thing, each by the name of its screen. A change ends on one of them. From there it
 * goes back to the home, over those that were open before the change; then each is opened anew, one over the other.
 */
export async function pagesSay(page: Page, pages: Readonly<Record<string, Said>>) {
  const { text } = inSight(page);
  async function look() {
    const screen = await screenInSight(page);
    const { says = [], hides } = pages[screen] ?? {};
    for (const said of [says].flat()) await expect(text(said).first(), screen).toBeVisible();
    if (hides) await expect(text(hides), screen).toHaveCount(0);
  }
  await expect.poll(async () => (await screenInSight(page)) in pages).toBe(true);
  do await look();
  while (await goBack(page));
  for (const [screen, { params, isInHome }] of Object.entries(pages)) {
    if (!params) continue;
    await open(page, isInHome ? ['TabBar', 'Home', screen] : [screen], params);
    await look();
  }
}
