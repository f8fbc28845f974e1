import { expect } from '@playwright/test';
import { openAndSignIn, openSettings, test } from './application';

test('two windows share a session, its renewal and its end', async ({ page, context, gateway }) => {
  await openAndSignIn(page, gateway, '501000007');
  const windows = [page, await context.newPage()];
  await expect(page.getByRole('heading', { name: 'Khalid' })).toBeVisible();

  // Both windows start with the same refresh token, which works only once. On a slow connection, the window that is
  // refused gets the new tokens of the other one a second later.
  await context.route('**/refreshToken', async route => {
    const response = await route.fetch();
    if (response.ok()) await new Promise(done => setTimeout(done, 1000));
    await route.fulfill({ response });
  });
  await Promise.all(windows.map(window => window.goto('/')));
  for (const window of windows) await expect(window.getByRole('heading', { name: 'Khalid' })).toBeVisible();
  await expect.poll(() => Object.keys(gateway.state.sessions)).toHaveLength(1);

  await openSettings(page);
  await page.getByRole('button', { name: 'Log out', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  for (const window of windows)
    await expect(window.getByRole('button', { name: 'Log in or sign up' })).toBeVisible();
});
