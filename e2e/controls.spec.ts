/*
 * Tries single components in the gallery build, where the address selects a page of components and
 * the language. The tests cover keys on controls, focus on a disabled control, lists that scroll
 * sideways in Arabic, and sheets and dialogs in a narrow window. Each test opens its own pages and
 * shares no state with the others.
 */
import { expect } from '@playwright/test';
import { test } from './application';
import { createIdleWaiter, waitForFrames } from './createIdleWaiter';
import { findPageFaults } from './findPageFaults';

test.use({ build: '.build/gallery' });

for (const key of ['Space', 'Enter']) {
  test(`${key} presses all controls that can be selected`, async ({ page }) => {
    await page.goto('/?page=Choices&language=en');
    const consent = page.getByRole('checkbox', { name: 'I agree' });
    await consent.press(key);
    await expect(consent).toBeChecked();
    // This switch is on at the start, so one press has to turn it off, while the checkbox before
    // it goes from off to on.
    const delivery = page.getByRole('switch', { name: 'Deliver my medicines' });
    await delivery.press(key);
    await expect(delivery).not.toBeChecked();
    const home = page.getByRole('tab', { name: 'At home' });
    await home.press(key);
    await expect(home).toHaveAttribute('aria-selected', 'true');

    await page.goto('/?page=Ratings&language=en');
    const stars = page
      .getByRole('radiogroup', { name: 'Your visit' })
      .getByRole('radio', { name: '4 stars' });
    await stars.press(key);
    await expect(stars).toBeChecked();
  });
}

test('a disabled control can have the focus', async ({ page }) => {
  await page.goto('/?page=Choices&language=en');
  const office = page.getByRole('radio', { name: 'Office', disabled: true });
  await office.focus();
  // Focus is checked two frames later, so that it also has to outlast the next rendering.
  await page.evaluate(waitForFrames, 2);
  await expect(office).toBeFocused();
});

test('in Arabic, lists that scroll sideways also follow the selection', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 1200 });
  await page.goto('/?page=Choices&language=ar');
  const last = page.getByRole('tab', { name: 'تقارير الأشعة' });
  await last.waitFor();
  // The last tab has to begin outside the view, otherwise the check after the click would prove
  // nothing.
  await expect(last).not.toBeInViewport({ ratio: 0.95 });
  // A real click would scroll the tab into view by itself.
  await last.dispatchEvent('click');
  await expect(last).toBeInViewport({ ratio: 0.95 });

  await page.goto('/?page=Carousel&language=ar');
  const slides = page.getByRole('group', { name: 'العروض' });
  const third = slides.getByRole('group', { name: '3 من 4' });
  // The row is hidden from assistive technology, so getByRole wouldn't find it and a CSS selector
  // is needed. nth counts from 0, so 2 is the third element and belongs to the slide named 3 of 4.
  await slides.locator('[aria-hidden=true] > *').nth(2).click();
  await expect(third).toBeInViewport({ ratio: 1 });
  await expect(third.getByText('أدويتك خلال ساعة')).toBeVisible();
});

// The width of a phone for a user who enlarges the page by half.
for (const language of ['en', 'ar'])
  test(`sheets and dialogs fit into a narrow window: ${language}`, async ({ page }) => {
    // Created before the page is opened, since it knows only the requests that begin after its
    // listeners are attached.
    const complete = createIdleWaiter(page);
    // A window of 390 by 844 divided by 1.5 gives 260 by about 563.
    await page.setViewportSize({ width: 260, height: 563 });
    for (const [section, opener] of [
      ['Sheets', 'DateTimePicker'],
      ['Dialogs', 'DialogModal'],
    ]) {
      await page.goto(`/?page=${section}&language=${language}`);
      await page.getByTestId(`open ${opener}`).click();
      await complete();
      const faults = await page.evaluate(findPageFaults);
      // findPageFaults can return other entries too, but only those that start with 'page:' count
      // in this test.
      expect(faults.filter(fault => fault.startsWith('page:'))).toEqual([]);
      // The edges are measured from the left side of the window, so in a width of 260 a right edge
      // of 270 means that a part sticks out by 10 pixels.
      const edges = await page
        .locator('[role=dialog] *')
        .evaluateAll(parts => parts.map(part => part.getBoundingClientRect().right));
      expect(Math.max(...edges)).toBeLessThanOrEqual(260);
    }
  });
