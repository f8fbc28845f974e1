import { expect, type Page } from '@playwright/test';
import { enter, test } from './application';

test('a provider’s answer to another sign-in is refused, the right one signs in', async ({
  page,
  gateway,
}) => {
  /** What somebody chooses on the provider's page. */
  async function choose(choice: string) {
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Continue with Google' }).click();
    const provider: Page = await opened;
    await provider.getByRole('link', { name: choice }).click();
  }
  await enter(page, gateway, '501000003');
  await choose('Answer a different request');
  await expect(page.getByText('Something went wrong. Please try again.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeVisible();

  await choose('Continue as priya');
  await expect(page.getByText('Priya Nair')).toBeVisible();
});

test('a forgotten password is replaced by way of the e-mail', async ({ page, gateway }) => {
  await enter(page, gateway, '501000002');
  await page.getByRole('link', { name: 'Forgot your password?' }).click();
  await expect(page.getByText('We’ve sent a link')).toBeVisible();

  const [link] = /http\S+/.exec(gateway.state.outbox[0]!.text)!;
  await page.goto(link);
  await page.getByLabel('Password', { exact: true }).fill('Omar#2027');
  // The link that opens the account is not in the browser's history.
  await expect(page).toHaveURL('/');
  await page.getByRole('button', { name: 'Save password' }).click();
  await expect(page.getByText('Omar Haddad')).toBeVisible();
});
