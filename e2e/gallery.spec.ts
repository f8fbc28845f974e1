import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { expect } from '@playwright/test';
import { sections } from '../gallery/sections';
import { test } from './application';
import { barriersOn } from './barriers';
import { completion, framesToPass } from './completion';
import { controlsUnderBar, drawnComponents, faultsOnPage, scrollToEnds } from './faultsOnPage';

test.use({ build: '.build/gallery' });

/**
 * The components that a gallery page has to show: one for each file in the folder by its name, without those that have
 * a file for the browser alone.
 */
function componentsOf(section: string) {
  const room = `components/${section[0]!.toLowerCase()}${section.slice(1)}`;
  const files = readdirSync(join(__dirname, '../src', room));
  return files
    .map(file => basename(file, '.tsx'))
    .filter(name => /^[A-Z]\w*$/.test(name) && !files.includes(`${name}.web.ts`));
}

const pages = Object.keys(sections).flatMap(section =>
  ['en', 'ar'].map(language => [section, language] as const),
);

/** The height of the bar that phones lay over the lower edge. */
const BAR = 34;

/** Sheets have to be opened one by one. They are judged in so many tests, each with a time limit of its own. */
const partsOf = (section: string) => (section === 'Sheets' ? 4 : 1);

for (const [section, language] of pages)
  test.describe(`${section} in ${language}`, () => {
    // One after the other, so that the last one knows what all have shown.
    test.describe.configure({ mode: 'default' });
    const shown = new Set<string>();
    const parts = Array.from({ length: partsOf(section) }, (_, part) => part);
    const left = new Set(parts);

    for (const part of parts)
      test(`components without a fault, part ${part + 1}`, async ({ page, baseURL }) => {
        const complete = completion(page);
        // Outside addresses, such as those of videos, give an empty answer.
        await page.route(
          address => address.protocol.startsWith('http') && address.origin !== baseURL,
          route => route.fulfill({ body: '' }),
        );
        const faults = new Set<string>();
        page.on('pageerror', error => faults.add(String(error.stack)));
        page.on('console', message => void (message.type() === 'error' && faults.add(message.text())));

        const phone = await page.context().newCDPSession(page);
        await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: BAR } });

        const judge = async () => {
          await complete();
          await page.evaluate(framesToPass, 40);
          for (const name of await page.evaluate(drawnComponents)) shown.add(name);
          for (const fault of await page.evaluate(faultsOnPage)) faults.add(fault);
          for (const barrier of await barriersOn(page)) faults.add(barrier);
        };

        await page.goto(`/?page=${section}&language=${language}`);
        await page.locator('[data-testid^="specimen "]').first().waitFor();
        if (!part) await judge();
        const openers = await page.locator('[data-testid^="open "]').count();
        for (let opener = part; opener < openers; opener += parts.length) {
          await page.evaluate(() => dispatchEvent(new Event('begin')));
          await page.evaluate(framesToPass, 2);
          await page.locator('[data-testid^="open "]').nth(opener).click();
          await judge();
          await page.evaluate(scrollToEnds);
          await page.evaluate(framesToPass, 10);
          for (const fault of await page.evaluate(controlsUnderBar, BAR)) faults.add(fault);
        }
        left.delete(part);
        expect.soft([...faults]).toEqual([]);
        // After a fault in an earlier part nobody knows what that has shown.
        if (left.size) return;
        expect(
          componentsOf(section).filter(name => !shown.has(name)),
          'components that the page does not show',
        ).toEqual([]);
      });
  });
