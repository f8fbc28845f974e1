import { expect } from '@playwright/test';
import { enter, test } from './application';

test('only the provider’s own answer signs in, and its page doesn’t reach the application', async ({
  page,
  context,
  gateway,
}) => {
  const openProvider = async () => {
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Continue with Google' }).click();
    return opened;
  };
  await enter(page, gateway, '501000003');
  await (await openProvider()).getByRole('link', { name: 'Answer a different request' }).click();
  const provider = await openProvider();
  const choice = provider.getByRole('link', { name: 'Continue as priya' });
  await choice.waitFor();
  expect(await provider.evaluate(() => window.opener === null)).toBe(true);

  const somebody = await context.newPage();
  await somebody.goto('/provider-sign-in?code=theirs&state=theirs');
  await choice.click();
  await expect(page.getByRole('heading', { name: 'Priya' })).toBeVisible();
});

test('a forgotten password is replaced by way of the e-mail', async ({ page, gateway }) => {
  await enter(page, gateway, '501000002');
  await page.getByRole('button', { name: 'Forgot your password?' }).click();
  await expect(page.getByText('We’ve sent a link')).toBeVisible();

  const [link] = /http\S+/.exec(gateway.state.outbox[0]!.text)!;
  await page.goto(link);
  await page.getByLabel('Password', { exact: true }).fill('Omar#2027');
  // The link that opens the account is not in the browser's history.
  await expect(page).toHaveURL('/');
  await page.getByRole('button', { name: 'Save password' }).click();
  await expect(page.getByRole('heading', { name: 'Omar' })).toBeVisible();
});
