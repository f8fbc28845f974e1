/*
 * Checks the keyboard in a strip of days, once for each direction of writing. Tab enters the strip
 * at the selected day, an arrow moves only the focus, and Space makes the choice. One more Tab
 * then has to leave the strip.
 */
import { expect } from '@playwright/test';
import { test } from './application';

test.use({ build: '.build/gallery' });

// Arabic runs from right to left, so the following day is reached with the left arrow.
for (const [language, onwards] of [
  ['en', 'ArrowRight'],
  ['ar', 'ArrowLeft'],
] as const) {
  test(`a day is chosen with the keyboard, and in view from the start: ${language}`, async ({ page }) => {
    await page.goto(`/?page=Booking&language=${language}`);
    // The last of some weeks, far from where the strip begins.
    const strip = page.getByTestId('specimen DayStrip, a later day');
    // The space before the number keeps 2 from matching 12 or 22 February.
    const day = (date: number) =>
      strip.getByRole('radio', { name: new RegExp(` ${date} (February|فبراير)`) });
    await expect(day(2)).toBeInViewport({ ratio: 1 });

    await strip.getByRole('button').first().focus();
    await page.keyboard.press('Tab');
    await expect(day(2)).toBeFocused();
    await page.keyboard.press(onwards);
    await expect(day(3)).toBeFocused();
    await expect(day(3)).not.toBeChecked();
    await page.keyboard.press('Space');
    await expect(day(3)).toBeChecked();

    // The tab key skips the other days.
    await page.keyboard.press('Tab');
    await expect(strip.locator(':focus')).toHaveCount(0);
  });
}
