import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { expect, test } from '@playwright/test';
import { sections } from '../gallery/sections';
import { drawnComponents, faultsOnPage } from './faultsOnPage';

/** Each component has a file that is called like it. */
const components = readdirSync(join(__dirname, '../src/common/components'), { recursive: true })
  .map(file => basename(String(file), '.tsx'))
  .filter(name => /^[A-Z]\w*$/.test(name));

for (const language of ['en', 'ar']) {
  test(`every shared component shows itself without a fault: ${language}`, async ({ context, baseURL }) => {
    test.setTimeout(180_000);
    // What lies outside, such as videos, is not there.
    await context.route(
      address => address.protocol.startsWith('http') && address.origin !== baseURL,
      route => route.fulfill({ body: '' }),
    );
    const faults = new Set<string>();
    const shown = new Set<string>();

    async function look(section: string) {
      const page = await context.newPage();
      const note = (fault: string) => faults.add(`${section}: ${fault}`);
      page.on('pageerror', error => note(String(error.stack)));
      page.on('console', message => void (message.type() === 'error' && note(message.text())));
      const judge = async () => {
        for (const name of await page.evaluate(drawnComponents)) shown.add(name);
        for (const fault of await page.evaluate(faultsOnPage)) note(fault);
      };
      const open = async () => {
        await page.goto(`/?page=${section}&language=${language}`);
        await page.locator('[data-testid^="specimen "]').first().waitFor();
        await page.waitForLoadState('networkidle');
      };

      await open();
      await judge();
      const openers = await page.locator('[data-testid^="open "]').count();
      for (let opener = 0; opener < openers; opener++) {
        if (opener) await open();
        await page.locator('[data-testid^="open "]').nth(opener).click();
        await page.waitForTimeout(600);
        await judge();
      }
      await page.close();
    }

    await Promise.all(Object.keys(sections).map(look));
    expect.soft([...faults]).toEqual([]);
    expect(
      components.filter(name => !shown.has(name)),
      'components that no page shows',
    ).toEqual([]);
  });
}
