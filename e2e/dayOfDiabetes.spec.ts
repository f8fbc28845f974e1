import { expect } from '@playwright/test';
import { test } from './application';
import { patient } from './patient';

test('a mother with diabetes measures, sees her doctor by video, and has a nurse take her blood at home', async ({
  page,
  gateway,
  clock,
}) => {
  const mona = '9665510000100';
  const mother = patient({ page, gateway, clock }, '551000010', 'ar');
  const { press, reads } = mother;
  await mother.start();
  await press('Account', 'tab');
  await press('Log in or sign up');
  await mother.signIn();
  await press('Home', 'tab');
  await press(/^سكر الدم الصيامي/);
  await press(/^إضافة: سكر الدم الصيامي/);
  await page.getByRole('dialog').getByRole('textbox').fill('162');
  // The first answer is lost.
  await page.context().setOffline(true);
  await press('Add');
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveValue('162');
  await page.context().setOffline(false);
  await press('Add');
  await reads(/^162/);
  await press('Back');

  await press(/حان موعد استشارتك التالية/);
  await press('Book a consultation');
  await press('Continue');
  await press('Book appointment');
  await reads('Your appointment is booked');
  const { appointments, careBookings, books, healthProfiles } = gateway.state;
  expect(Object.values(appointments).at(-1)!.participant[0]).toMatchObject({ actor: { reference: mona } });

  await press('Go to home');
  await mother.turnTo('en');
  await press('Home', 'tab');
  await press(/^Care at home$/, 'link');
  await press(/^Blood tests$/, 'link');
  await press(/^Diabetes blood test/);
  await press('Add to cart');
  await press('Choose a time');
  // For a moment it is her daughter's.
  for (const name of [/Reem/, /Mona/]) {
    await page.getByRole('button', { name: 'Change' }).first().click();
    await press(name, 'radio');
  }
  await mother.comeBackSignedOut();
  await press(/^Care at home$/, 'link');
  await press(/^Go to my cart/);
  await press(/^Evening/, 'radio');
  await press('Checkout');
  await press('Confirm');
  await press('Pay by new card', 'radio');
  await press('Pay now');
  await mother.payOverLostNetwork();
  await reads('Your appointment is confirmed');
  expect(Object.values(careBookings).at(-1)).toMatchObject({ patientId: mona, isConfirmed: true });
  expect(books.charges).toMatchObject([{ amount: 18_000 }]);

  await mother.comeBack(24 * 60);
  await press('Account', 'tab');
  await press(/^Records$/);
  await press(/^Lab report/);
  await press('Open the whole document');
  // The browser of these tests has no viewer for it.
  await reads('This document opens outside the app');
  expect(JSON.stringify(healthProfiles[mona])).toContain('162');
});
