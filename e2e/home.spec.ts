import { expect } from '@playwright/test';
import { enter, test } from './application';
import { open } from './everyScreen';

test('the home tells of new lab results, and an order goes on without what is missing', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000030');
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

test('the tabs of the business units stay in reach while the pharmacy scrolls', async ({ page }) => {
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

test('by the keyboard one opens what the home leads to, and goes on there after coming back', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(page).toHaveTitle('Home · Pellio');
  await expect(page.getByRole('heading', { name: 'Home' })).toBeFocused();
  const hearts = page.getByRole('link', { name: 'Cardiology', exact: true });
  await hearts.press('Enter');
  await expect(page).toHaveTitle(/^Cardiology/);
  await page.getByRole('button', { name: 'Back' }).last().press('Enter');
  await expect(hearts).toBeFocused();
});

test('by the keyboard one goes on where something has gone from the page', async ({ page, gateway }) => {
  const heading = (name: string) => page.getByRole('heading', { name, exact: true });
  const pressed = (name: string) => page.getByRole('button', { name }).last().press('Enter');
  const focus = page.locator(':focus');
  await enter(page, gateway, '501000007');
  await page.getByRole('tab').first().waitFor();

  // An outage ends, and with it "Try again": on the whole page, or in one of its parts.
  const appointmentData = { bookingId: 'HC700005', totalAmountOfAllServices: 120 };
  for (const [path, screen, start] of [
    ['v1/cards', 'PaymentScreen', 'How would you like to pay?'],
    ['homecare/cart', 'HCCart', 'Care at home cart'],
  ] as const) {
    gateway.simulatedFailures.push({ path, mode: 'fail', status: 500, times: 9, ms: 0 });
    await open(page, [screen], { appointmentData });
    await page.getByRole('button', { name: 'Try again' }).waitFor();
    gateway.simulatedFailures = [];
    await pressed('Try again');
    await expect(heading(start)).toBeFocused();
  }
  await pressed('Remove Physiotherapy');
  await expect(focus).toHaveText(/^Three vitamin drips/);

  // Other buttons stand in the place of "Add". The first one would take the product out again. The server refuses the
  // first try a moment later.
  await open(page, ['EpharmacySearchResult'], { item: { categoryId: '2' } });
  const drops = 'Omvita Vitamin D drops for babies, 15 ml';
  let refuse = () => {};
  await page.route(/\/cart\//, route => void (refuse = () => void route.fulfill({ status: 400, json: {} })));
  await pressed(`Add ${drops} to the cart`);
  await expect(focus).toHaveText(/^Quantity: 1/);
  refuse();
  await expect(focus).toContainText(drops);
  await page.unrouteAll();
  await pressed(`Add ${drops} to the cart`);
  await expect(focus).toHaveText(/^Quantity: 1/);
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: `Remove from the cart, ${drops}` })).toBeFocused();

  // A question is answered, and nobody can ask it again.
  await open(page, ['HomecareAppointmentDetails'], { id: 'HC700005' });
  await pressed('Cancel booking');
  await page.getByRole('radio').first().press('Space');
  await pressed('Cancel booking');
  await expect(heading('Booking details')).toBeFocused();
});
