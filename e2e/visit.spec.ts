import { expect } from '@playwright/test';
import { enter, pressOnNextPage, test } from './application';
import { open } from './everyScreen';

// The browser has a camera and a microphone that stand in for real ones.
test.use({
  launchOptions: {
    executablePath: process.env.CHROMIUM_PATH,
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

test('a patient waits, is seen by video, says how it was and orders the medicines', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['MyAppointmentsListing']);
  await page.getByRole('button', { name: 'Go to the waiting room' }).click();
  const website = page.frameLocator('iframe').frameLocator('iframe');
  await expect(website.getByRole('heading', { name: 'Dr. Sara Haddad' })).toBeVisible();
  expect(gateway.state.appointments['400005']!.status).toBe('arrived');
  await expect(website.getByText('The doctor will see and hear you.')).toBeVisible();

  // With an origin of its own the page reaches nothing of the application's, and gets no more than it needs.
  const callPage = page.frames().find(frame => frame.url().includes('/waitingroom'))!;
  const reached = await callPage.evaluate(() => {
    const tries = [
      () => parent.document.title,
      () => top!.localStorage.length,
      () => localStorage.length,
      () => document.cookie,
    ];
    return tries.map(reach => {
      try {
        return reach() || 'nothing';
      } catch {
        return 'nothing';
      }
    });
  });
  expect(reached).toEqual(['nothing', 'nothing', 'nothing', 'nothing']);

  await website.getByRole('button', { name: 'Let the doctor call' }).click();
  const picture = website.locator('video');
  await expect.poll(() => picture.evaluate((video: HTMLVideoElement) => video.videoWidth)).toBeGreaterThan(0);
  await expect(page.getByRole('heading', { name: 'Waiting room' })).toBeHidden();
  await website.getByRole('button', { name: 'End the call' }).click();

  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Please choose a star rating')).toBeVisible();
  await page.getByRole('radio', { name: '5 stars' }).click();
  await page.getByRole('radio', { name: '9', exact: true }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText(/^A cold with a mild fever/)).toBeVisible();
  expect(gateway.state.feedback).toMatchObject([{ rating: 5 }, { rating: 9 }, { comments: '' }]);

  await page.getByRole('button', { name: 'Order medicines' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('heading', { name: 'Thank you for your order' })).toBeVisible();
  await page.getByRole('button', { name: 'Back to appointments' }).click();
  await expect(page.getByRole('button', { name: 'Order lab tests' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Order medicines' })).toBeHidden();
});

test('whoever waits tells the doctor what is still open, and isn’t asked again', async ({
  page,
  gateway,
}) => {
  delete gateway.state.healthProfiles['9715010000000'];
  await enter(page, gateway, '501000000');
  await page.getByRole('tab').first().waitFor();
  await open(page, ['MyAppointmentsListing']);
  await page.getByRole('button', { name: 'Go to the waiting room' }).click();
  const website = page.frameLocator('iframe').frameLocator('iframe');
  const offer = website.getByRole('button', { name: /^Tell your doctor/ });
  await offer.click();
  await page.getByRole('radio', { name: 'Don’t know' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('checkbox', { name: 'Asthma' }).click();
  await pressOnNextPage(page, 'Next');
  await page.getByRole('switch', { name: 'I have no allergies' }).click();
  await pressOnNextPage(page, 'Submit');
  await expect(website.getByRole('button', { name: 'Let the doctor call' })).toBeVisible();
  await expect(offer).toBeHidden();
});
