/*
 * Two journeys of a patient through a video visit, from the list of appointments to what follows
 * the call. The waiting room is a page inside two nested iframes, so the steps switch between
 * `page`, which is the app, and `website`, which is the inner frame. The state of the gateway is
 * the other side of each journey: the tests change it before signing in, or read it to check what
 * the steps have stored. Both tests sign in with the same number.
 */
import { expect } from '@playwright/test';
import { openAndSignIn, pressOnNextPage, test } from './application';
import { openScreen } from './everyScreen';

// The browser imitates a camera and a microphone.
test.use({
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH,
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

test('a patient waits for a video visit, sees the doctor, gives feedback, and orders the medicines', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['MyAppointmentsListing']);
  await page.getByRole('button', { name: 'Go to the waiting room' }).click();
  const website = page.frameLocator('iframe').frameLocator('iframe');
  await expect(website.getByRole('heading', { name: 'Dr. Sara Haddad' })).toBeVisible();
  // This reads the state once and doesn't retry, so it has to come after the heading has appeared.
  expect(gateway.state.appointments['400005']!.status).toBe('arrived');
  await expect(website.getByText('The doctor will see and hear you.')).toBeVisible();

  // The page has its own origin, so it can't access the app, and gets only the data it needs.
  const callPage = page.frames().find(frame => frame.url().includes('/waitingroom'))!;
  // The function runs inside the inner frame, so `parent`, `top`, `localStorage` and `document`
  // are those of that frame. It can't use variables of the test, and only its plain result comes
  // back.
  const results = await callPage.evaluate(() => {
    const attempts = [
      () => parent.document.title,
      () => top!.localStorage.length,
      () => localStorage.length,
      () => document.cookie,
    ];
    // Each attempt has its own `try`, so one that throws doesn't stop the others. An empty result
    // counts like a refusal: a cookie text of '' or a length of 0 also becomes 'nothing'.
    return attempts.map(attempt => {
      try {
        return attempt() || 'nothing';
      } catch {
        return 'nothing';
      }
    });
  });
  expect(results).toEqual(['nothing', 'nothing', 'nothing', 'nothing']);

  await website.getByRole('button', { name: 'Let the doctor call' }).click();
  const picture = website.locator('video');
  // The width of a video is 0 until its first data has arrived, so this polls until there is a
  // real picture instead of only a video element.
  await expect.poll(() => picture.evaluate((video: HTMLVideoElement) => video.videoWidth)).toBeGreaterThan(0);
  await expect(page.getByRole('heading', { name: 'Waiting room' })).toBeHidden();
  await website.getByRole('button', { name: 'End the call' }).click();

  // The first press comes before any rating is chosen, to see that the form asks for one instead
  // of sending.
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Please choose a star rating')).toBeVisible();
  await page.getByRole('radio', { name: '5 stars' }).click();
  // Names match by any part of them unless `exact` is set, so without it a longer name that
  // contains a 9 would match too.
  await page.getByRole('radio', { name: '9', exact: true }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText(/^A cold with a mild fever/)).toBeVisible();
  // An array has to match in length and order, so there are exactly three entries: the 5 stars,
  // the 9, and the comments, which are empty because the test types none.
  expect(gateway.state.feedback).toMatchObject([{ rating: 5 }, { rating: 9 }, { comments: '' }]);

  await page.getByRole('button', { name: 'Order medicines' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('heading', { name: 'Thank you for your order' })).toBeVisible();
  await page.getByRole('button', { name: 'Back to appointments' }).click();
  await expect(page.getByRole('button', { name: 'Order lab tests' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Order medicines' })).toBeHidden();
});

test('a patient in the waiting room answers the missing health questions, and isn’t asked again', async ({
  page,
  gateway,
}) => {
  // This has to happen before signing in, so that the app finds no answers for this patient. The
  // key contains the number that signs in below: 971, then 501000000, then 0.
  delete gateway.state.healthProfiles['9715010000000'];
  await openAndSignIn(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, ['MyAppointmentsListing']);
  await page.getByRole('button', { name: 'Go to the waiting room' }).click();
  const website = page.frameLocator('iframe').frameLocator('iframe');
  // A locator searches anew at each use, so the same one serves to press the button now and to
  // check at the end that it has gone.
  const questionsButton = website.getByRole('button', { name: /^Tell your doctor/ });
  await questionsButton.click();
  await page.getByRole('radio', { name: 'Don’t know' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('checkbox', { name: 'Asthma' }).click();
  await pressOnNextPage(page, 'Next');
  await page.getByRole('switch', { name: 'I have no allergies' }).click();
  await pressOnNextPage(page, 'Submit');
  await expect(website.getByRole('button', { name: 'Let the doctor call' })).toBeVisible();
  await expect(questionsButton).toBeHidden();
});
