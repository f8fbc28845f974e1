import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { expect } from '@playwright/test';
import { sections } from '../gallery/sections';
import { findAccessibilityFaults } from './accessibilityFaults';
import { test } from './application';
import { createIdleWaiter, waitForFrames } from './createIdleWaiter';
import { findControlsUnderBar, getRenderedComponents, findPageFaults, scrollToEnds } from './findPageFaults';

test.use({ build: '.build/gallery' });

/**
 * The components that a gallery page has to show. Each file in the folder is named after its component. Components with
 * a separate file for browsers are omitted.
 */
function getComponentNames(section: string) {
  const folder = `components/${section[0]!.toLowerCase()}${section.slice(1)}`;
  const files = readdirSync(join(__dirname, '../src', folder));
  return files
    .map(file => basename(file, '.tsx'))
    .filter(name => /^[A-Z]\w*$/.test(name) && !files.includes(`${name}.web.ts`));
}

const pages = Object.keys(sections).flatMap(section =>
  ['en', 'ar'].map(language => [section, language] as const),
);

/** The height of the bar that phones show over the bottom of the screen. */
const BAR_HEIGHT = 34;

/** Sheets have to be opened one after the other, so their page has several tests, each with its own time limit. */
const getPartCount = (section: string) => (section === 'Sheets' ? 4 : 1);

for (const [section, language] of pages)
  test.describe(`${section} in ${language}`, () => {
    // These tests run one after the other, so that the last one knows all components that were rendered.
    test.describe.configure({ mode: 'default' });
    const renderedNames = new Set<string>();
    const parts = Array.from({ length: getPartCount(section) }, (_, part) => part);
    const remainingParts = new Set(parts);

    for (const part of parts)
      test(`all components are without faults, part ${part + 1}`, async ({ page, baseURL }) => {
        const waitUntilComplete = createIdleWaiter(page);
        // Other servers, such as those of videos, return an empty answer.
        await page.route(
          address => address.protocol.startsWith('http') && address.origin !== baseURL,
          route => route.fulfill({ body: '' }),
        );
        const faults = new Set<string>();
        page.on('pageerror', error => faults.add(String(error.stack)));
        page.on('console', message => void (message.type() === 'error' && faults.add(message.text())));

        const phone = await page.context().newCDPSession(page);
        await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: BAR_HEIGHT } });

        const checkPage = async () => {
          await waitUntilComplete();
          await page.evaluate(waitForFrames, 40);
          for (const name of await page.evaluate(getRenderedComponents)) renderedNames.add(name);
          for (const fault of await page.evaluate(findPageFaults)) faults.add(fault);
          for (const barrier of await findAccessibilityFaults(page)) faults.add(barrier);
        };

        await page.goto(`/?page=${section}&language=${language}`);
        await page.locator('[data-testid^="specimen "]').first().waitFor();
        if (!part) await checkPage();
        const openers = await page.locator('[data-testid^="open "]').count();
        for (let opener = part; opener < openers; opener += parts.length) {
          await page.evaluate(() => dispatchEvent(new Event('begin')));
          await page.evaluate(waitForFrames, 2);
          await page.locator('[data-testid^="open "]').nth(opener).click();
          await checkPage();
          await page.evaluate(scrollToEnds);
          await page.evaluate(waitForFrames, 10);
          for (const fault of await page.evaluate(findControlsUnderBar, BAR_HEIGHT)) faults.add(fault);
        }
        remainingParts.delete(part);
        expect.soft([...faults]).toEqual([]);
        // If an earlier part has failed, the list of rendered components is incomplete.
        if (remainingParts.size) return;
        expect(
          getComponentNames(section).filter(name => !renderedNames.has(name)),
          'components that the page does not show',
        ).toEqual([]);
      });
  });
