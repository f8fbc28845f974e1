/*
 * One signed-in patient goes through both kinds of cards in the account. The first part corrects
 * an ID number in the middle and tries to leave the unfinished form, then completes it, makes a
 * card the default and removes the last one. The second part saves a payment card inside a frame
 * and compares the result with the gateway's state. The steps build on each other, so their order
 * matters.
 */
import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';
import { pressInFrame } from './paymentFrame';

test('a patient adds an insurance card and a payment card, and changes and removes insurance cards', async ({
  page,
  gateway,
}) => {
  // With exact, 'Cards' doesn't also match 'See insurance cards'. Playwright ignores exact for a
  // regular expression, so names with a changing end are given as patterns.
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  await openAndSignIn(page, gateway, '501000007');
  await page.getByRole('tab', { name: 'Account' }).click();
  await press('Insurance');
  await expect(page.getByText('101-2245-8890')).toBeVisible();
  await press('Add insurance');

  const emiratesId = page.getByLabel('Emirates ID number');
  await emiratesId.fill('784199012345671');
  // The field shows 784-1990-1234567-1. Home and eight steps put the cursor behind 784-1990, two
  // backspaces remove the 90, and the Arabic digits for 8 and 5 turn the year into 1985.
  for (const key of ['Home', ...Array(8).fill('ArrowRight'), 'Backspace', 'Backspace'])
    await emiratesId.press(key);
  // The browser moves the cursor to the end when the app changes these digits to Latin ones.
  for (const digit of '٨٥') await page.keyboard.insertText(digit);
  await expect(emiratesId).toHaveValue('784-1985-1234567-1');

  // Only a button answers the question, and not a second press on the browser's back button.
  const getHistoryState = () => page.evaluate(() => history.state);
  const stateBefore = await getHistoryState();
  for (const _press of [1, 2]) {
    await page.goBack();
    // The app returns to its entry in the history after each press.
    await expect.poll(getHistoryState).toBe(stateBefore);
    await expect(page.getByText('Leave without finishing?')).toBeVisible();
  }
  await press('Stay');
  await expect(emiratesId).toHaveValue('784-1985-1234567-1');

  await page.getByRole('radio', { name: 'Insurance card' }).click();
  await press(/^Insurance company/);
  await page.getByRole('radio', { name: 'Wafa Medical' }).click();
  await page.getByLabel('Insurance card number').fill('55-123');
  await press(/^Expiry date/);
  await press('Done');
  await page.getByRole('checkbox').click();
  await press('Add insurance');
  await press('See insurance cards');
  await press(/^Use by default/);
  await expect(page.getByText('This card is used from now on.')).toBeVisible();
  await page.getByRole('button', { name: 'Remove' }).last().click();
  // The list behind the dialog has buttons with the same name, so the search is limited to the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByText('55-123')).toHaveCount(0);

  await press('Back');
  await press('Cards');
  await press('Add card');
  const payment = page.frameLocator('iframe');
  await payment.getByLabel('Card number').fill('5111111111115555');
  await pressInFrame(page, payment.getByRole('button', { name: 'Save' }));
  await expect(page.getByText('Your card is saved')).toBeVisible();
  await expect(page.getByText('•••• •••• •••• 5555')).toBeVisible();
  // The test adds one card, so two of the three were there before.
  expect(gateway.state.savedCards['9715010000070']).toHaveLength(3);
});
