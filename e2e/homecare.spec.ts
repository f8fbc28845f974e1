import { expect, type Page } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { openScreen } from './everyScreen';
import { pay, payButton } from './paymentFrame';

/** Chooses the first free time of the day. */
const chooseFirstTime = (page: Page) =>
  page
    .getByRole('radio', { name: /\d:00 [AP]M – /, disabled: false })
    .first()
    .click();

test('a daughter books and pays for a blood test at her mother’s address', async ({ page, gateway }) => {
  await openAndSignIn(page, gateway, '501000040');
  await page.getByRole('button', { name: 'I’ll do it later' }).click();
  await page.getByRole('link', { name: 'Care at home' }).first().click();
  await page.getByRole('link', { name: 'Blood tests' }).click();
  await page.getByRole('button', { name: /^Blood test at home/ }).click();
  await page.getByRole('button', { name: 'Add to cart' }).click();
  await page.getByRole('button', { name: 'Choose a time' }).click();

  await page.getByRole('button', { name: 'Change' }).first().click();
  await page.getByRole('radio', { name: /Salma/ }).click();
  // The address appears a moment later, with a button of the same name.
  await expect(page.getByText(/Corniche Tower/).first()).toBeVisible();
  await page.getByRole('button', { name: 'Change' }).last().click();
  await page.getByRole('radio', { name: /Parents/ }).click();
  await page.getByRole('button', { name: 'Use this address' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText(/Villa 9/).first()).toBeVisible();
  await chooseFirstTime(page);
  await page.getByRole('button', { name: 'Checkout' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();

  await page.getByRole('radio', { name: 'Female' }).click();
  // A press far below the first line reaches the text, too.
  const symptoms = page.getByLabel('What are the symptoms?').locator('..');
  await symptoms.click({ position: { x: 100, y: 95 } });
  await page.keyboard.type('Tired');
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Pay now' }).click();
  await pay(page);
  await expect(page.getByText('Your appointment is confirmed').last()).toBeVisible();
  expect(gateway.state.books.charges).toMatchObject([{ amount: 12_000 }]);
  const booking = Object.values(gateway.state.careBookings).at(-1)!;
  expect(booking).toMatchObject({
    patientId: '9715010000401',
    gender: 'Female',
    symptoms: 'Tired',
    isConfirmed: true,
  });
  expect(booking.customer.address).toContain('Villa 9');
});

test('services of a nurse and of a therapist need two visits, each with its own time', async ({
  page,
  gateway,
}) => {
  // The cart already contains both services, and a package.
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('link', { name: 'Care at home' }).first().click();
  await page.getByRole('button', { name: /^Go to my cart/ }).click();
  await page.getByRole('button', { name: 'Remove Three vitamin drips' }).click();
  await page.getByRole('button', { name: 'Choose separate times' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await chooseFirstTime(page);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Visit 2 of 2')).toBeVisible();
  await chooseFirstTime(page);
  await page.getByRole('button', { name: 'Checkout' }).click();
  await page.getByRole('radio', { name: 'Pay at the visit' }).click();
  await page.getByRole('button', { name: 'Confirm booking' }).click();
  await expect(page.getByText('Your appointments are booked').last()).toBeVisible();
  expect(gateway.state.books.charges).toEqual([]);

  // Move one of the visits, and then cancel all.
  await page.getByRole('button', { name: 'See booking details' }).click();
  await page.getByRole('button', { expanded: false }).last().click();
  await page.getByRole('button', { name: 'Reschedule' }).last().click();
  await page
    .getByRole('radio', { name: /\d:00 [AP]M – /, disabled: false })
    .last()
    .click();
  await page.getByRole('button', { name: 'Confirm new time' }).click();
  await page.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByRole('radio').first().click();
  await page.getByRole('button', { name: 'Cancel booking' }).last().click();
  await expect(page.getByRole('button', { name: 'Book again' })).toBeVisible();
});

test('a buyer whose reserved time expires on the payment page gets the money back', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['ServiceDetails'], { HISId: 'HC20' });
  await page.getByRole('button', { name: 'Add to cart' }).click();
  await page.getByRole('button', { name: 'Choose a time' }).click();
  await chooseFirstTime(page);
  await page.getByRole('button', { name: 'Checkout' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('radio', { name: 'Pay by new card' }).click();
  await page.getByRole('button', { name: 'Pay now' }).click();
  await payButton(page).waitFor();
  Object.values(gateway.state.careBookings).at(-1)!.heldAt -= 15 * 60_000;
  await pay(page);
  await expect(page.getByText(/Your money is on its way back/)).toBeVisible();
  expect(gateway.state.books).toMatchObject({ charges: [{}], refunds: [{}] });
});
