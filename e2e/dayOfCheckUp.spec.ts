/*
 * Follows a check-up from the purchase to the result over several visits to the app. The father
 * pays while the network fails, returns signed out, changes to Arabic and looks for the way to the
 * clinic. The test then plays the hospital's part and puts a record into the gateway's state,
 * which he opens a day later. The gateway's books show at the end whether he was charged only
 * once.
 */
import { expect } from '@playwright/test';
import { test } from './application';
import { patient } from './patient';

test('a father buys a check-up, finds the way to the clinic, and reads the result', async ({
  page,
  gateway,
  clock,
}) => {
  const abdullah = '9665510000000';
  const father = patient({ page, gateway, clock }, '551000000', 'en');
  const { press, sees } = father;
  await father.start();
  await press(/^Know how you are/, 'link');
  await press(/^Men’s health check/);
  await press('Buy now');
  await father.signIn();
  await press('Buy now');
  // He selects another family member first, and then himself again.
  await press('Change');
  await press(/Lama/, 'radio');
  await press('Change');
  await press(/Abdullah/, 'radio');
  await press(/Al Malaz/, 'radio');
  await press('Continue');
  await press('Pay by card', 'radio');
  await press('Buy package');
  await father.payAfterLostNetwork();
  await sees('Your package is paid. See you soon!');
  await press('No');
  // These are the gateway's own objects and not copies, so the record pushed later reaches the
  // gateway, and books also shows later charges.
  const { packageBookings, books, visitRecords } = gateway.state;
  const booking = Object.values(packageBookings).at(-1)!;
  expect(booking).toMatchObject({ patientId: abdullah, packageId: 'HP6' });
  // toMatchObject also compares the length of an array, so a second charge after the lost network
  // would fail here.
  expect(books.charges).toMatchObject([{ appointmentId: booking.id }]);

  await father.comeBackSignedOut();
  // From here on plain strings stay English, while patterns contain the Arabic text on the page.
  await father.changeLanguage('ar');
  await press('Account', 'tab');
  await press(/^الباقات/);
  await press(/فحص صحة الرجل/);
  // The wait begins before the press, since a request sent earlier would be missed. An await here
  // would block the test before the press. The context also covers a map that opens in another
  // tab.
  const map = page.context().waitForEvent('request', request => request.url().includes('maps'));
  await press('Location');
  expect((await map).url()).toMatch(/24\.6\d+.*46\.7/);

  // The hospital has examined him, and adds the record.
  visitRecords.push({
    id: 'L1',
    patientId: abdullah,
    service: 'Blood test',
    doctor: 'Dr. Abeer Al Shehri',
    start: new Date(gateway.now()).toISOString(),
    ready: 5,
    key: 'his',
    appointmentIds: [],
  });
  await father.comeBack(24 * 60);
  await press('Account', 'tab');
  await press(/^السجلات$/);
  await press(/^تقرير مخبري/);
  await press('Open the whole document');
  // This browser has no viewer for the document.
  await sees('This document opens outside the app');
  expect(gateway.state.viewedRecords).toContain('L1');
  // Coming back and reading the result must not charge him again.
  expect(books.charges).toHaveLength(1);
});
