/*
 * Follows a sick child from the choice of a doctor to the medicines at home. The father signs in,
 * but the visit, the waiting room and the order all have to belong to his daughter. He pays,
 * returns signed out, talks to the doctor inside nested frames and orders from the record. The
 * gateway's state is compared after the payment and again at the end.
 */
import { expect } from '@playwright/test';
import { test } from './application';
import { patient } from './patient';

// The story needs an evening, so begin sets 20:12 at UTC+3. If CHROMIUM_PATH isn't set,
// executablePath is undefined and Playwright starts its own browser.
test.use({
  begin: Date.parse('2026-01-15T20:12:00+03:00'),
  // The browser imitates a camera and a microphone.
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH,
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

test('a father whose child has a fever in the evening sees a doctor by video, and orders the medicines', async ({
  page,
  gateway,
  clock,
}) => {
  // In the test data this id consists of 966, the father's phone number and a last digit. His own
  // ends in 0, and his daughter's in 1.
  const lama = '9665510000001';
  const father = patient({ page, gateway, clock }, '551000000', 'en');
  const { press, sees } = father;
  await father.start();
  await press(/^Pediatrics$/, 'link');
  await press(/^Video Today/);
  await press('Continue');
  await father.signIn();
  // The doctor treats only children.
  await press('Change');
  await press(/Lama/, 'radio');
  await press('Continue');
  await press('Pay by new card', 'radio');
  await press('Book appointment');
  await father.payAfterLostNetwork();
  await sees('Your appointment is confirmed');
  const { appointments, books, placedOrders } = gateway.state;
  const visit = Object.values(appointments).at(-1)!;
  // The father is the one signed in, so this shows that the change of patient reached the booking.
  expect(visit.participant[0]).toMatchObject({ actor: { reference: lama } });
  expect(books.charges).toMatchObject([{ appointmentId: visit.id, amount: 18_000 }]);

  // He doesn't save the card.
  await press('No');
  await press('Go to home');
  await father.changeLanguage('ar');
  await sees(/^العليا/);
  await father.comeBackSignedOut();
  await press(/Lama/);
  await press('Go to the waiting room');
  // The hospital first asks for the country where the child is.
  await press(/^الدولة/);
  await press(/السعودية/, 'radio');
  await press('Go to the waiting room');
  // The call runs in a frame inside another frame, and a locator enters only one level at a time.
  const room = page.frameLocator('iframe').frameLocator('iframe');
  await room.getByRole('button', { name: 'دع الطبيب يتصل' }).click();
  await room.getByRole('button', { name: 'إنهاء المكالمة' }).click();
  await press('Skip');
  await press('Open the record');
  await press('Order medicines');
  await press('Confirm');
  await sees('Thank you for your order');

  await father.comeBack(40);
  await press('Account', 'tab');
  await press(/^طلباتي$|^الطلبات$/);
  await press(/باراسيتامول/);
  // Starts to listen before the press, because a download that begins earlier would be missed.
  const invoice = page.waitForEvent('download');
  await press(/^الفاتورة/);
  expect((await invoice).suggestedFilename()).toMatch(/pdf$/);
  expect(placedOrders).toMatchObject([{ patientId: lama, paymentMode: 'COD' }]);
  // The order with payment mode COD adds no charge, so the only one is that for the consultation.
  expect(books.charges).toHaveLength(1);
});
