import { expect, type Page } from '@playwright/test';
import { openAndSignIn, openSettings, test } from './application';

/** Doesn't wait until the page is loaded. On a slow machine, short-lived texts could be gone by then. */
const openWithoutWaiting = (page: Page) => page.goto('/', { waitUntil: 'commit' });

test('a new user sees the splash screen, and then the choice of country', async ({ page }) => {
  await openWithoutWaiting(page);
  await expect(page.getByText('Your health, close to home')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Saudi Arabia' })).toBeVisible();
});

test('a user can choose the country while the app is still loading', async ({ page }) => {
  let sendScript = () => {};
  const scriptRequested = new Promise<void>(resolve => (sendScript = resolve));
  await page.route('**/start-application-*.js', async route => {
    await scriptRequested;
    await route.continue();
  });
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByRole('radio', { name: 'UAE' }).click();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeChecked();
  sendScript();
  await expect(page.getByRole('heading', { name: 'Your doctor' })).toBeVisible();
});

test('in a new browser, a link for a new password opens after the choice of country, and signs its user in', async ({
  page,
  context,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000002');
  await page.getByRole('button', { name: 'Forgot your password?' }).click();
  await page.getByText('We’ve sent a link').waitFor();
  const [link] = /http\S+/.exec(gateway.state.outbox[0]!.text)!;

  const otherBrowser = await (await context.browser()!.newContext()).newPage();
  await otherBrowser.goto(link);
  await otherBrowser.getByRole('radio', { name: 'UAE' }).click();
  await otherBrowser.getByLabel('Password', { exact: true }).fill('Omar#2027');
  await otherBrowser.getByRole('button', { name: 'Save password' }).click();
  await expect(otherBrowser.getByRole('heading', { name: 'Omar' })).toBeVisible();
  await otherBrowser.goto('/');
  await otherBrowser.getByRole('heading', { name: 'Your doctor' }).waitFor();
  await otherBrowser.getByRole('button', { name: 'Skip' }).click();
  await expect(otherBrowser.getByRole('heading', { name: 'Omar' })).toBeVisible();
});

test('a user can start the app while the server is down, and is told why data is missing', async ({
  page,
  gateway,
}) => {
  gateway.simulatedFailures.push({ path: '/', mode: 'fail', status: 503, times: Infinity, ms: 0 });
  await openWithoutWaiting(page);
  await expect(page.getByText('We can’t reach Pellio right now')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeVisible();
});

test('without a network, the start waits for it', async ({ page, context, gateway }) => {
  gateway.simulatedFailures.push({ path: 'guestToken', mode: 'fail', status: 503, times: Infinity, ms: 0 });
  await openWithoutWaiting(page);
  await page.getByText('Your health, close to home').waitFor();
  await context.setOffline(true);
  await expect(page.getByText('You’re offline')).toBeVisible();
  await expect(page.getByText('No Internet Connection')).toBeVisible();
  gateway.simulatedFailures = [];
  await context.setOffline(false);
  await expect(page.getByText('You’re back online')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UAE' })).toBeVisible();
});

test('a user can choose Arabic even if the browser’s storage is full', async ({ page }) => {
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

test('a wide window shows the app in the width of a phone', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  // The clock stops, so that the splash screen stays.
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(60_000);
  await page.goto('/');
  await page.getByText('Your health, close to home').waitFor();
  const [body, splashPicture] = [
    await page.locator('body').boundingBox(),
    await page.locator('svg').first().boundingBox(),
  ];
  expect(body!.width).toBeLessThan(500);
  expect(splashPicture).toEqual({ ...body, height: 800 });
});

/**
 * Makes the browser ignore entries of the history that the page adds before the user touches it. The back buttons of
 * Firefox and Safari skip them.
 */
function ignoreEarlyEntries() {
  let isTouched = false;
  window.addEventListener('click', () => (isTouched = true), true);
  window.addEventListener('popstate', () => (isTouched = false), true);
  const pushState = history.pushState.bind(history);
  history.pushState = (...entry) => isTouched && pushState(...entry);
}

test('the browser’s back button works like a phone’s: it goes back by one screen, and exits after a second press', async ({
  page,
}) => {
  await page.addInitScript(ignoreEarlyEntries);
  await page.clock.install();
  await page.goto('/');
  await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
  // The back button is disabled until the country has been set up.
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
  // The second press has to follow within two seconds, which would be too short on a busy machine.
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.goBack();
  await expect(page.getByText('Press again to exit')).toBeVisible();
  // Nobody can press again before the app has returned to its entry in the history.
  await expect.poll(() => page.evaluate(() => history.state)).toBeTruthy();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

/** Deletes the scripts that the page hasn't loaded yet. The page that the web server sends next has other ones. */
async function release(page: Page) {
  const newPage = (await (await page.request.get('/')).text()).replaceAll('start-first-', 'start-first-new-');
  await page.route('**/*.js', route => route.fulfill({ status: 404 }));
  await page.route('/', async route => {
    if (!route.request().isNavigationRequest()) return route.fulfill({ body: newPage });
    await page.unroute('**/*.js');
    await route.continue();
    return page.unroute('/');
  });
}

test('after a release, a page that is still open loads the new version when it needs a deleted script', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  const doctorLink = page.getByRole('link', { name: /I need a doctor now/ }).first();
  await doctorLink.waitFor();
  const waitForReload = () => page.waitForRequest(request => request.isNavigationRequest());

  await release(page);
  await Promise.all([waitForReload(), doctorLink.click()]);
  await doctorLink.waitFor();

  // Without a release, the page stays open, and offers to load the script again.
  await page.route('**/*.js', route => route.abort());
  await page.getByRole('tab', { name: 'Account' }).click();
  const retryButton = page.getByRole('button', { name: 'Try again' });
  await retryButton.waitFor();
  await release(page);
  await Promise.all([waitForReload(), retryButton.click()]);
  await openSettings(page);
  await expect(page.getByRole('heading', { name: 'Settings', exact: true })).toBeVisible();
});

/**
 * The limits for JavaScript that all users have to wait for, in thousands of characters. A phone loads and runs about
 * 500 thousand of them in a second. Raise a limit only for code that the first picture, or the home page, can't do
 * without.
 */
const LIMITS = { first: 415, home: 1280 };

test('the first picture, and the home page at a later start, need little JavaScript', async ({ page }) => {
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
  // One more script would mean that the home page loads something late. The other script is the feature flag client.
  expect(parts).toHaveLength(5);
  expect(scripts.filter(name => !name.includes('start-')).length).toBeLessThan(2);
});

test('a start without a splash screen opens the whole home page, including its search', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('heading', { name: 'See a doctor' }).waitFor();
  // Skip the splash screen, as after a change of language.
  await page.evaluate(() => localStorage.setItem('values/splashHidden', 'hide'));
  await page.reload();
  await page.getByRole('button', { name: 'Search' }).click();
  await expect(page.getByRole('searchbox').or(page.getByRole('textbox')).first()).toBeFocused();
});

test('no error is thrown until the home page is visible, not even one that is caught', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'UAE' }).click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('heading', { name: 'See a doctor' }).waitFor();

  const debuggerSession = await page.context().newCDPSession(page);
  const errors: unknown[] = [];
  debuggerSession.on('Debugger.paused', ({ data }) => {
    errors.push(data?.description);
    void debuggerSession.send('Debugger.resume');
  });
  await debuggerSession.send('Debugger.enable');
  await debuggerSession.send('Debugger.setPauseOnExceptions', { state: 'all' });
  await page.reload();
  await page.getByRole('tab', { name: 'Account' }).waitFor();
  expect(errors).toEqual([]);
});
