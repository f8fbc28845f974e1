import { expect } from '@playwright/test';
import { medicines } from '../gateway/seed/medicines';
import { enter, signIn, test } from './application';
import { barriersOn } from './barriers';
import { allScreens, isRunning, leave, open, screensIn } from './everyScreen';
import { completion } from './completion';
import { screenParams, visit } from './screenParams';
import { unmasked } from './unmasked';

/** What only pages about this patient say: family, birth, mobile number, e-mail address, homes and prescriptions. */
const personal = [
  'Abdullah',
  'Al Qahtani',
  'Lama',
  '1983',
  '551000000',
  '55 100 0000',
  'abdullah.',
  'Olaya Towers',
  'Yasmin Plaza',
  // What has no dose, as a thermometer or a vitamin, stands on the shop's own pages too.
  ...Object.values(medicines)
    .flat()
    .filter(({ name }) => name.en.endsWith(' mg'))
    .flatMap(({ name }) => Object.values(name)),
];

/** The screens are split into so many tests of the same length, which run at the same time. */
const PARTS = 6;
const journeys = (['en', 'ar'] as const).flatMap(language =>
  Array.from({ length: PARTS }, (_, part) => ({ language, part })),
);

for (const { language, part } of journeys)
  test(`everybody can use every screen: ${language}, part ${part + 1}`, async ({ page, gateway }) => {
    const complete = completion(page);
    await page.goto('/');
    await page.getByRole('radio', { name: 'Saudi Arabia' }).click();
    await page.getByRole('radio', { name: language === 'en' ? 'English' : 'عربي', exact: true }).click();
    await page.getByRole('heading', { name: language === 'en' ? 'Your doctor' : 'طبيبك' }).waitFor();
    // Something in the cart, and a visit behind the patient. Who signs in is told of their cart.
    const { state } = gateway;
    const { id, patientId } = Object.values(state.accounts).find(
      ({ mobile }) => mobile === '+966-551000000',
    )!;
    state.carts.c1 = { id: 'c1', owner: `SA ${id}`, lines: { 14411: 1, 21331: 2 } };
    state.weightVisits['1'] = { patientId, start: visit.start!, end: visit.start!, skus: ['14411'] };

    await open(page, ['LoginSSO']);
    await signIn(page, gateway, '551000000');
    await page.getByRole('tab').first().waitFor();

    const barriers = new Set<string>();
    // Many lie in several places: one language sees them in the first, the other in the last.
    const all = await allScreens(page, complete);
    const places = new Map((language === 'en' ? all.reverse() : all).map(path => [path.at(-1)!, path]));
    const waiting = [...places.values()].filter((_, index) => index % PARTS === part);
    for (let path = waiting.shift(); path; path = waiting.shift()) {
      const screen = path.at(-1)!;
      if (screen === 'Splash') continue;
      await open(page, path, screenParams[screen]);
      await complete();
      if (!(await isRunning(page))) {
        barriers.add(`${screen}: can't be drawn with these parameters`);
        await page.goto('/');
        await page.getByRole('heading').first().waitFor();
        continue;
      }
      for (const barrier of await barriersOn(page)) barriers.add(`${screen}: ${barrier}`);
      for (const text of await page.evaluate(unmasked, personal))
        barriers.add(`${screen}: "${text}" tells of the patient, and recordings show it`);
      waiting.unshift(...(await screensIn(page, path)));
      await leave(page);
    }
    expect([...barriers]).toEqual([]);
  });

test('recordings learn nothing of a member of the care programme from the home', async ({
  page,
  gateway,
}) => {
  await enter(page, gateway, '501000020');
  await page.getByText('Anjali, we’re here for you').waitFor();
  await completion(page)();
  expect(await page.evaluate(unmasked, ['Anjali', 'Thomas', '1971', '501000020'])).toEqual([]);
});
