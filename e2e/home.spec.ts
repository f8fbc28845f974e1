import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';

test('a patient sees new lab results on the home page, and continues an order without its missing products', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000030');
  const results = page.getByRole('dialog', { name: 'Your lab results are here' });
  await expect(results).toBeVisible();
  await results.getByRole('button', { name: 'Close' }).last().click();
  const missing = page.getByRole('dialog', { name: 'Something is missing from your order' });
  await expect(missing.getByText(/Upper arm blood pressure monitor/)).toBeVisible();
  await missing.getByRole('button', { name: 'Send the rest' }).click();
  await expect(page.getByText('We’re sending you the rest.')).toBeVisible();
  await expect(page.getByRole('button', { name: /Order received/ })).toBeVisible();

  await page.reload();
  await expect(page.getByRole('button', { name: /Order received/ })).toBeVisible();
  await expect(page.getByText('80 points')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the tabs of the business units stay visible while the pharmacy page scrolls', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.goto('/online-pharmacy/home');
  const doctors = page.getByRole('tab', { name: 'Doctors' });
  const vitamins = page.getByRole('link', { name: 'Vitamins', exact: true });
  await expect(vitamins).toBeVisible();
  await expect(doctors).toHaveCount(1);

  await vitamins.hover();
  await page.mouse.wheel(0, 1500);
  await expect(doctors).toHaveCount(2);
  await doctors.last().click();
  await expect(page.getByRole('link', { name: 'Cardiology', exact: true })).toBeVisible();
  await expect(doctors).toHaveAttribute('aria-selected', 'true');
});

test('a keyboard user opens a page from the home page, and has the focus on the same link after going back', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(page).toHaveTitle('Home · Pellio');
  await expect(page.getByRole('heading', { name: 'Home' })).toBeFocused();
  const cardiology = page.getByRole('link', { name: 'Cardiology', exact: true });
  await cardiology.press('Enter');
  await expect(page).toHaveTitle(/^Cardiology/);
  await page.getByRole('button', { name: 'Back' }).last().press('Enter');
  await expect(cardiology).toBeFocused();
});

test('a keyboard user has the focus nearby after an element has disappeared', async ({ page, gateway }) => {
  const heading = (name: string) => page.getByRole('heading', { name, exact: true });
  // The focus moves to the title of a new page 50 ms after the page has appeared. No user presses earlier.
  const waitForTitle = (title: string) => expect(heading(title)).toBeFocused();
  const pressWithKey = (name: string) => page.getByRole('button', { name }).last().press('Enter');
  const focus = page.locator(':focus');
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();

  // The server works again, and the "Try again" button disappears, from the whole page or from one of its sections.
  const appointmentData = { bookingId: 'HC700005', totalAmountOfAllServices: 120 };
  for (const [path, screen, title, start] of [
    ['v1/cards', 'PaymentScreen', 'Payment', 'How would you like to pay?'],
    ['homecare/cart', 'HCCart', 'Care at home cart', 'Care at home cart'],
  ] as const) {
    gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 9, ms: 0 });
    await openScreen(page, [screen], { appointmentData });
    await page.getByRole('button', { name: 'Try again' }).waitFor();
    await waitForTitle(title);
    gateway.simulatedFailures = [];
    await pressWithKey('Try again');
    await expect(heading(start)).toBeFocused();
  }
  await pressWithKey('Remove Physiotherapy');
  await expect(focus).toHaveText(/^Three vitamin drips/);

  // Other buttons replace "Add". The focus must not be on the first one, which would remove the product again. The
  // server refuses the first request a moment later.
  await openScreen(page, ['EpharmacySearchResult'], { item: { categoryId: '2' } });
  const product = 'Omvita Vitamin D drops for babies, 15 ml';
  let sendRefusal = () => {};
  await page.route(
    /\/cart\//,
    route => void (sendRefusal = () => void route.fulfill({ status: 400, json: {} })),
  );
  await waitForTitle('Vitamins');
  await pressWithKey(`Add ${product} to the cart`);
  await expect(focus).toHaveText(/^Quantity: 1/);
  sendRefusal();
  await expect(focus).toContainText(product);
  await page.unrouteAll();
  await pressWithKey(`Add ${product} to the cart`);
  await expect(focus).toHaveText(/^Quantity: 1/);
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: `Remove from the cart, ${product}` })).toBeFocused();

  // The booking is cancelled, so the button that opened the question is gone.
  await openScreen(page, ['HomecareAppointmentDetails'], { id: 'HC700005' });
  await waitForTitle('Booking details');
  await pressWithKey('Cancel booking');
  await page.getByRole('radio').first().press('Space');
  await pressWithKey('Cancel booking');
  await expect(heading('Booking details')).toBeFocused();
});
