import { expect } from '@playwright/test';
import { openAndSignIn, test } from './application';

test('only the sign-in provider’s own answer signs a user in, and its page can’t access the app', async ({
  page,
  context,
  gateway,
}) => {
  const openProvider = async () => {
    const popup = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Continue with Google' }).click();
    return popup;
  };
  await openAndSignIn(page, gateway, '501000003');
  await (await openProvider()).getByRole('link', { name: 'Answer a different request' }).click();
  const provider = await openProvider();
  const choice = provider.getByRole('link', { name: 'Continue as priya' });
  await choice.waitFor();
  expect(await provider.evaluate(() => window.opener === null)).toBe(true);

  const otherPage = await context.newPage();
  await otherPage.goto('/provider-sign-in?code=theirs&state=theirs');
  await choice.click();
  await expect(page.getByRole('heading', { name: 'Priya' })).toBeVisible();
});

test('a user who has forgotten the password sets a new one through a link in an email', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000002');
  await page.getByRole('button', { name: 'Forgot your password?' }).click();
  await expect(page.getByText('We’ve sent a link')).toBeVisible();

  const [link] = /http\S+/.exec(gateway.state.outbox[0]!.text)!;
  await page.goto(link);
  await page.getByLabel('Password', { exact: true }).fill('Omar#2027');
  // The link, which gives access to the account, isn't in the browser's history.
  await expect(page).toHaveURL('/');
  await page.getByRole('button', { name: 'Save password' }).click();
  await expect(page.getByRole('heading', { name: 'Omar' })).toBeVisible();
});
