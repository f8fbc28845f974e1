import { expect } from '@playwright/test';
import { medicines } from '../gateway/seed/medicines';
import { findAccessibilityFaults } from './accessibilityFaults';
import { openAndSignIn, signIn, test } from './application';
import { createIdleWaiter } from './createIdleWaiter';
import { getAllScreens, isRunning, closeScreens, openScreen, getScreensAt } from './everyScreen';
import { findUnmaskedTexts } from './findUnmaskedTexts';
import { screenParams, visit } from './screenParams';

/** Texts that are only on pages about this patient: names, year of birth, phone, email, addresses, prescriptions. */
const personalTexts = [
  'Abdullah',
  'Al Qahtani',
  'Lama',
  '1983',
  '551000000',
  '55 100 0000',
  'abdullah.',
  'Olaya Towers',
  'Yasmin Plaza',
  // Products without a dose, such as a thermometer, are also on pages of the shop.
  ...Object.values(medicines)
    .flat()
    .filter(({ name }) => name.en.endsWith(' mg'))
    .flatMap(({ name }) => Object.values(name)),
];

/** The screens are divided into this many tests of similar length, which run at the same time. */
const PARTS = 6;
const parts = (['en', 'ar'] as const).flatMap(language =>
  Array.from({ length: PARTS }, (_, part) => ({ language, part })),
);

for (const { language, part } of parts)
  test(`every screen is accessible, and hides personal data from recordings: ${language}, part ${part + 1}`, async ({
    page,
    gateway,
  }) => {
    const complete = createIdleWaiter(page);
    await page.goto('/');
    await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
    await page.getByRole('radio', { name: language === 'en' ? 'English' : 'عربي', exact: true }).click();
    await page.getByRole('heading', { name: language === 'en' ? 'Your doctor' : 'طبيبك' }).waitFor();
    // Add a cart and a past visit before the sign-in, which shows the number of products in the cart.
    const { state } = gateway;
    const { id, patientId } = Object.values(state.accounts).find(
      ({ mobile }) => mobile === '+966-551000000',
    )!;
    state.carts.c1 = { id: 'c1', owner: `SA ${id}`, lines: { 14411: 1, 21331: 2 } };
    state.weightVisits['1'] = { patientId, start: visit.start!, end: visit.start!, skus: ['14411'] };

    await openScreen(page, ['LoginSSO']);
    await signIn(page, gateway, '551000000');
    await page.getByRole('tab').first().waitFor();

    const faults = new Set<string>();
    // Many screens exist in several places. One language tests the first place, the other one the last.
    const all = await getAllScreens(page, complete);
    const pathsByScreen = new Map(
      (language === 'en' ? all.reverse() : all).map(path => [path.at(-1)!, path]),
    );
    const remainingPaths = [...pathsByScreen.values()].filter((_, index) => index % PARTS === part);
    for (let path = remainingPaths.shift(); path; path = remainingPaths.shift()) {
      const screen = path.at(-1)!;
      if (screen === 'Splash') continue;
      await openScreen(page, path, screenParams[screen]);
      await complete();
      if (!(await isRunning(page))) {
        faults.add(`${screen}: can't be rendered with these parameters`);
        await page.goto('/');
        await page.getByRole('heading').first().waitFor();
        continue;
      }
      if (await page.getByText(/^(This page couldn’t be shown|تعذّر عرض هذه الصفحة)$/).count())
        faults.add(`${screen}: an error while rendering`);
      for (const fault of await findAccessibilityFaults(page)) faults.add(`${screen}: ${fault}`);
      for (const text of await page.evaluate(findUnmaskedTexts, personalTexts))
        faults.add(`${screen}: "${text}" is personal, and recordings show it`);
      remainingPaths.unshift(...(await getScreensAt(page, path)));
      await closeScreens(page);
    }
    expect([...faults]).toEqual([]);
  });

test('the home page hides the personal data of a member of the care programme from recordings', async ({
  page,
  gateway,
}) => {
  await openAndSignIn(page, gateway, '501000020');
  await page.getByText('Anjali, we’re here for you').waitFor();
  await createIdleWaiter(page)();
  expect(await page.evaluate(findUnmaskedTexts, ['Anjali', 'Thomas', '1971', '501000020'])).toEqual([]);
});
