import { expect, type Page } from '@playwright/test';
import { enter, openSettings, test } from './application';

/**
 * Doesn't wait until the page counts as loaded: on a busy machine, what shows only for a moment could be gone by then.
 */
const openAtOnce = (page: Page) => page.goto('/', { waitUntil: 'commit' });

test('the first start leads from the splash to the choice of country', async ({ page }) => {
  await openAtOnce(page);
  await expect(page.getByText('Your health, close to home')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Saudi Arabia' })).toBeVisible();
});

test('the country can be chosen while the application is still on its way', async ({ page }) => {
  let letCome = () => {};
  const isWanted = new Promise<void>(resolve => (letCome = resolve));
  await page.route('**/start-application-*.js', async route => {
    await isWanted;
    await route.continue();
  });
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('radio', { name: 'UAE' }).click();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeChecked();
  letCome();
  await expect(page.getByRole('heading', { name: 'Your doctor' })).toBeVisible();
});

test('a link for a new password waits for the country in a new browser, and its owner stays signed in', async ({
  page,
  context,
  gateway,
}) => {
  await enter(page, gateway, '501000002');
  await page.getByRole('button', { name: 'Forgot your password?' }).click();
  await page.getByText('We’ve sent a link').waitFor();
  const [link] = /http\S+/.exec(gateway.state.outbox[0]!.text)!;

  const elsewhere = await (await context.browser()!.newContext()).newPage();
  await elsewhere.goto(link);
  await elsewhere.getByRole('radio', { name: 'UAE' }).click();
  await elsewhere.getByLabel('Password', { exact: true }).fill('Omar#2027');
  await elsewhere.getByRole('button', { name: 'Save password' }).click();
  await expect(elsewhere.getByRole('heading', { name: 'Omar' })).toBeVisible();
  await elsewhere.goto('/');
  await elsewhere.getByRole('heading', { name: 'Your doctor' }).waitFor();
  await elsewhere.getByRole('button', { name: 'Skip' }).click();
  await expect(elsewhere.getByRole('heading', { name: 'Omar' })).toBeVisible();
});

test('with the server out of order one gets in all the same, and learns why things are missing', async ({
  page,
  gateway,
}) => {
  gateway.simulatedFailures.push({ path: '/', mode: 'fail', status: 503, times: Infinity, ms: 0 });
  await openAtOnce(page);
  await expect(page.getByText('We can’t reach Pellio right now')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeVisible();
});

test('without a network the start waits for it', async ({ page, context, gateway }) => {
  gateway.simulatedFailures.push({ path: 'guestToken', mode: 'fail', status: 503, times: Infinity, ms: 0 });
  await openAtOnce(page);
  await page.getByText('Your health, close to home').waitFor();
  await context.setOffline(true);
  await expect(page.getByText('You’re offline')).toBeVisible();
  await expect(page.getByText('No Internet Connection')).toBeVisible();
  gateway.simulatedFailures = [];
  await context.setOffline(false);
  await expect(page.getByText('You’re back online')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeVisible();
});

test('with a full browser store Arabic can be chosen all the same', async ({ page }) => {
  await page.goto('/dev/outbox');
  await page.evaluate(() => {
    for (let size = 5_000_000, entry = 0; size >= 1; entry++) {
      try {
        localStorage.setItem(`${entry}`, 'x'.repeat(size));
      } catch {
        size /= 2;
      }
    }
  });
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  await page.getByRole('radio', { name: 'عربي', exact: true }).click();
  await expect(page.getByText('طبيبك معك أينما كنت')).toBeVisible();
});

test('a wide window shows a phone, and the screens measure that', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  // The clock stands still, so the splash stays.
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(60_000);
  await page.goto('/');
  await page.getByText('Your health, close to home').waitFor();
  const [body, picture] = [
    await page.locator('body').boundingBox(),
    await page.locator('svg').first().boundingBox(),
  ];
  expect(body!.width).toBeLessThan(500);
  expect(picture).toEqual({ ...body, height: 800 });
});

test("the browser's back button is the phone's: a screen back, and out only when asked twice", async ({
  page,
}) => {
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  // The way back is closed until the country has been set up.
  await expect(page.getByRole('button', { name: 'Back' })).toBeEnabled();
  await page.goBack();
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await openSettings(page);
  await page.getByRole('button', { name: 'Country' }).click();
  await expect(page.getByText('Where would you like to use Pellio?')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Settings', exact: true })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Account' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Log in or sign up' })).toBeVisible();
  // There are two seconds for the second press, however busy the machine is.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.goBack();
  await expect(page.getByText('Press again to exit')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

/**
 * Thousands of characters of JavaScript that everybody waits for. A phone reads and runs about 500 of them in a second,
 * so a limit is raised only for what the first picture, or the home, can't do without.
 */
const LIMITS = { first: 415, home: 1280 };

test('the first picture and the home at a later start wait for little JavaScript', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('heading', { name: 'See a doctor' }).waitFor();
  await page.reload();
  const size = async (script: string) => (await (await page.request.get(script)).text()).length / 1000;
  const scripts = await page.evaluate(async () => {
    while (!document.querySelector('[role=tab]')) await new Promise(requestAnimationFrame);
    return performance.getEntriesByType('resource').flatMap(({ name }) => name.match(/.+\.js$/) ?? []);
  });
  const parts = scripts.filter(name => /start-(?!further)/.test(name));
  const sizes = await Promise.all(parts.map(size));
  expect(await size(parts.find(name => name.includes('start-first'))!)).toBeLessThan(LIMITS.first);
  expect(sizes.reduce((sum, part) => sum + part)).toBeLessThan(LIMITS.home);
  // One more would mean that the home finds out late what it lacks. The other script is the flag service's client.
  expect(parts).toHaveLength(5);
  expect(scripts.filter(name => !name.includes('start-')).length).toBeLessThan(2);
});

test('a start without a splash opens the whole home, its search too', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('heading', { name: 'See a doctor' }).waitFor();
  // The splash is skipped, as after a change of language.
  await page.evaluate(() => localStorage.setItem('values/splashHidden', 'hide'));
  await page.reload();
  await page.getByRole('button', { name: 'Search' }).click();
  await expect(page.getByRole('searchbox').or(page.getByRole('textbox')).first()).toBeFocused();
});

test('nothing throws on the way to the home, not even what is caught', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('heading', { name: 'See a doctor' }).waitFor();

  const debuggerOfPage = await page.context().newCDPSession(page);
  const thrown: unknown[] = [];
  debuggerOfPage.on('Debugger.paused', ({ data }) => {
    thrown.push(data?.description);
    void debuggerOfPage.send('Debugger.resume');
  });
  await debuggerOfPage.send('Debugger.enable');
  await debuggerOfPage.send('Debugger.setPauseOnExceptions', { state: 'all' });
  await page.reload();
  await page.getByRole('tab', { name: 'Account' }).waitFor();
  expect(thrown).toEqual([]);
});
