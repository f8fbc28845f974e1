/*
 * Combines three services for one patient: a blood sugar reading, a doctor's appointment and a
 * blood test at home. The reading leads to the consultation, and the blood test is put into the
 * cart before she returns signed out and pays. The app starts in Arabic and changes to English
 * between the two bookings. Afterwards the gateway's state shows whether both bookings belong to
 * her and what was charged.
 */
import { expect } from '@playwright/test';
import { test } from './application';
import { patient } from './patient';

test('a mother with diabetes adds a reading, books a doctor, and has a nurse take her blood at home', async ({
  page,
  gateway,
  clock,
}) => {
  const mona = '9665510000100';
  const mother = patient({ page, gateway, clock }, '551000010', 'ar');
  const { press, sees } = mother;
  await mother.start();
  await press('Account', 'tab');
  await press('Log in or sign up');
  await mother.signIn();
  await press('Home', 'tab');
  await press(/^سكر الدم الصيامي/);
  await press(/^إضافة: سكر الدم الصيامي/);
  await page.getByRole('dialog').getByRole('textbox').fill('162');
  // The first request fails without a network.
  await page.context().setOffline(true);
  await press('Add');
  // The failed request must leave the dialog open with the number in it, so that she can send it
  // again without typing.
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveValue('162');
  await page.context().setOffline(false);
  await press('Add');
  await sees(/^162/);
  await press('Back');

  await press(/حان موعد استشارتك التالية/);
  await press('Book a consultation');
  await press('Continue');
  await press('Book appointment');
  await sees('Your appointment is booked');
  const { appointments, careBookings, books, healthProfiles } = gateway.state;
  // The last value is the newest appointment, because objects keep string keys in the order of
  // insertion. Keys that look like whole numbers would be sorted instead.
  expect(Object.values(appointments).at(-1)!.participant[0]).toMatchObject({ actor: { reference: mona } });

  await press('Go to home');
  await mother.changeLanguage('en');
  await press('Home', 'tab');
  await press(/^Care at home$/, 'link');
  await press(/^Blood tests$/, 'link');
  await press(/^Diabetes blood test/);
  await press('Add to cart');
  await press('Choose a time');
  // She selects her daughter first, and then herself again.
  for (const name of [/Reem/, /Mona/]) {
    // The page can have several buttons with this name, and the first one leads to the choice of
    // the patient.
    await page.getByRole('button', { name: 'Change' }).first().click();
    await press(name, 'radio');
  }
  await mother.comeBackSignedOut();
  await press(/^Care at home$/, 'link');
  // The cart has to outlast her return while signed out. The time of day is chosen only after
  // that.
  await press(/^Go to my cart/);
  await press(/^Evening/, 'radio');
  await press('Checkout');
  await press('Confirm');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await mother.payAfterLostNetwork();
  await sees('Your appointment is confirmed');
  expect(Object.values(careBookings).at(-1)).toMatchObject({ patientId: mona, isConfirmed: true });
  // A list with exactly one entry: the consultation booked before added no charge, and the
  // repeated payment didn't add a second one.
  expect(books.charges).toMatchObject([{ amount: 18_000 }]);

  await mother.comeBack(24 * 60);
  await press('Account', 'tab');
  await press(/^Records$/);
  await press(/^Lab report/);
  await press('Open the whole document');
  // This browser has no viewer for the document.
  await sees('This document opens outside the app');
  // Searches the whole profile as text, so the check doesn't depend on where in it the reading is
  // kept.
  expect(JSON.stringify(healthProfiles[mona])).toContain('162');
});
