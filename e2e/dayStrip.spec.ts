import { expect } from '@playwright/test';
import { test } from './application';

test.use({ build: '.build/gallery' });

for (const [language, onwards] of [
  ['en', 'ArrowRight'],
  ['ar', 'ArrowLeft'],
] as const) {
  test(`the selected day is visible, and a user can choose another one with the keyboard: ${language}`, async ({
    page,
  }) => {
    await page.goto(`/?page=Booking&language=${language}`);
    // The selected day is the last one of several weeks, far from the start of the list.
    const dayStrip = page.getByTestId('specimen DayStrip, a later day');
    const day = (date: number) =>
      dayStrip.getByRole('radio', { name: new RegExp(` ${date} (February|فبراير)`) });
    await expect(day(2)).toBeInViewport({ ratio: 1 });

    await dayStrip.getByRole('button').first().focus();
    await page.keyboard.press('Tab');
    await expect(day(2)).toBeFocused();
    await page.keyboard.press(onwards);
    await expect(day(3)).toBeFocused();
    await expect(day(3)).not.toBeChecked();
    await page.keyboard.press('Space');
    await expect(day(3)).toBeChecked();

    // The tab key skips the other days.
    await page.keyboard.press('Tab');
    await expect(dayStrip.locator(':focus')).toHaveCount(0);
  });
}
