import { act, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import { ALERT_TOAST_ERROR } from '@/base/constants/app';
import { DONT_KNOW } from '@/base/constants/health';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { restoreValues, restorableValues } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { activePatientId } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import { switchPatient } from '@/features/person/data/family';
import { pressureText } from '../../logic/pressureText';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { readingScreens } from '../../readings/routes';
import { healthScreens } from '../routes';

const Home = () => null;
const patience = { timeout: 8000 };
const see = (text: string | RegExp) => screen.findByText(text, {}, patience);
const routeNow = () => navigationRef.getCurrentRoute()?.name;

/** Leaves a question after reading it: the page ignores a press right after it has appeared. */
async function turnPage(button = 'Next') {
  await advanceClock(800);
  await press(button);
}

let application: Awaited<ReturnType<typeof startApplication>>;
const recordOf = (id: string) => application.gateway.state.healthProfiles[id];
const posts = () => application.sent.filter(address => /^POST .*entries$/.test(address)).length;
/** What becomes of the next answers that are sent. */
const saveLate = (ms: number) =>
  application.gateway.troubles.push({ path: 'entries', mode: 'late', status: 0, times: 1, ms });
const failToSave = () =>
  application.gateway.troubles.push({ path: 'entries', mode: 'fail', status: 500, times: 1, ms: 0 });

async function begin(mobile: string, route: RouteName, params?: object) {
  application = await startApplication();
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn(mobile);
  await act(async () => openRoute(route, params));
}

test('the first questions are asked one a page, also aloud, and a typed answer counts without its plus', async () => {
  const patient = '9715012300000';
  await begin('501230000', 'HealthProfileLandingPage');
  await press('Start');

  await see('How tall are you?');
  await type('Height', '1.7');
  await turnPage();
  await see('Please check this number. Did you mean 170?');
  expect(hasFocusedError()).toBe(true);
  await type('Height', '١٧٠');
  await turnPage();
  await see('How much do you weigh?');
  const said = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock.calls.flat();
  expect(said).toContain('How much do you weigh?');
  await turnPage('Skip this question');

  await see('What is your blood group?');
  await press('A', 'radio');
  await turnPage();
  await see('Please choose a rhesus factor');
  await press('Positive (+)', 'radio');
  await turnPage();

  await see('Does any of this apply to you?');
  await turnPage();
  await see('Please choose at least one');
  await press('None of these', 'checkbox');
  await press('Past surgeries', 'checkbox');
  await type('Write here 1', 'Knee, 2019');
  await press('Add');
  expect(screen.getByRole('checkbox', { name: /None of these/ })).not.toBeChecked();
  await turnPage();

  await see('Are you allergic to anything?');
  await press('Food');
  await press('Milk', 'checkbox');
  await type('Which food? 1', 'Kiwi');
  await press('Submit');
  await turnPage('Done');
  await see('Thank you, Mariam');
  expect(recordOf(patient)).toMatchObject({
    blood: { bloodGroup: 'A', rhesusFactor: '+' },
    bodyMeasurement: [{ height: 170, weight: null }],
    pastSurgeries: ['Knee, 2019'],
    noRisk: false,
    foodAllergies: ['Milk', 'Kiwi'],
  });
  await advanceClock(3000);
  expect(routeNow()).toBe('HealthProfileDashboard');
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual([
    'TabBar',
    'HealthProfileDashboard',
  ]);
});

test('a number that may be mistyped is asked about, and its correction takes its place', async () => {
  await begin('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await type('Height', '170');
  await turnPage();
  await type('Weight', '7.5');
  await turnPage();
  await see('Please check this number. Did you mean 75?');
  await press('7.5 kg is right');
  await see('What is your blood group?');
  await press('Back');
  await type('Weight', '75');
  await turnPage();
  await see('What is your blood group?');
  expect(recordOf('9715012300000')?.bodyMeasurement).toMatchObject([
    { height: 170, weight: null },
    { height: 170, weight: 75 },
  ]);
});

test('a double tap turns one page, and skips no question', async () => {
  await begin('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await turnPage('Skip this question');
  await press('Skip this question');
  expect(await see('How much do you weigh?')).toBeOnTheScreen();
  await turnPage();
  await press('Next');
  expect(await see('What is your blood group?')).toBeOnTheScreen();
  expect(screen.queryByText('Please choose your blood group')).toBeNull();
});

test('of two presses on "skip" half a second apart each skips a question', async () => {
  await begin('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await turnPage('Skip this question');
  await advanceClock(450);
  await press('Skip this question');
  expect(await see('What is your blood group?')).toBeOnTheScreen();
});

test('what was chosen before "none of these" doesn’t come back with a new answer', async () => {
  await begin('501000040', 'OnboardingWizardAT', { timerInput: '20 0', summary: [] });
  await turnPage();
  await press('None of these', 'checkbox');
  await press('Other', 'checkbox');
  await type('Write here 1', 'Night shifts');
  await press('Add');
  await turnPage();
  await see('Are you allergic to anything?');
  expect(recordOf('9715010000400')).toMatchObject({
    riskFactors: [],
    pastSurgeries: [],
    otherRiskFactors: ['Night shifts'],
  });
});

test('as long as nobody can tell whether a height has arrived, it isn’t sent again', async () => {
  await begin('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await type('Height', '170');
  loseResponses('POST', 'entries');
  application.gateway.troubles.push({ path: 'profile/all', mode: 'fail', status: 500, times: 2, ms: 0 });
  for (let tries = 0; tries < 2; tries += 1) {
    await turnPage();
    await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled(), patience);
  }
  expect(posts()).toBe(1);
  await turnPage();
  await see('How much do you weigh?');
  expect(recordOf('9715012300000')?.bodyMeasurement).toHaveLength(1);
});

test('an allergy that is ticked while others are being saved isn’t left behind', async () => {
  const summary = [
    { item: 'BODY_MEASUREMENT', data: { height: 178, weight: 82 } },
    { item: 'BLOOD_GROUP', data: { bloodGroup: DONT_KNOW } },
    { item: 'RISK_FACTORS', data: { noRisk: true } },
    { item: 'ALLERGIES', data: null },
  ];
  await begin('501230000', 'OnboardingWizard', { summary });
  const choose = async (category: RegExp, name: string) => {
    await press(category);
    await press(name, 'checkbox');
    await press('Submit');
  };
  await choose(/^Food/, 'Milk');
  saveLate(5000);
  await turnPage('Done');
  await choose(/^Medication/, 'Penicillin');
  await advanceClock(5000);
  expect(routeNow()).toBe('OnboardingWizard');
  await turnPage('Done');
  await waitFor(() => expect(routeNow()).toBe('HealthProfileDashboard'), patience);
  expect(recordOf('9715012300000')).toMatchObject({
    foodAllergies: ['Milk'],
    medicationAllergies: ['Penicillin'],
  });
});

test('a weight that is corrected while it is being saved is saved corrected', async () => {
  await begin('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await turnPage('Skip this question');
  await type('Weight', '57');
  saveLate(3000);
  await turnPage();
  await type('Weight', '75');
  await advanceClock(4000);
  expect(screen.getByText('How much do you weigh?')).toBeOnTheScreen();
  await turnPage();
  await see('What is your blood group?');
  expect(recordOf('9715012300000')?.bodyMeasurement).toMatchObject([{ height: null, weight: 75 }]);
});

test('what is taken back after a lost answer doesn’t stay on record', async () => {
  await begin('501230000', 'OnboardingWizardAT', { timerInput: '20 0', summary: [] });
  await press('Don’t know', 'radio');
  await turnPage();
  await press('Asthma', 'checkbox');
  loseResponses('POST', 'entries');
  await turnPage();
  await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled(), patience);
  await press('Asthma', 'checkbox');
  await press('Other', 'checkbox');
  await type('Write here 1', 'Night shifts');
  await press('Add');
  await turnPage();
  await see('Are you allergic to anything?');
  expect(recordOf('9715012300000')).toMatchObject({ riskFactors: [], otherRiskFactors: ['Night shifts'] });
});

test('a blood group that couldn’t be saved goes along with the next answer', async () => {
  await begin('501230000', 'OnboardingWizardAT', { timerInput: '20 0', summary: 'none' });
  await see('What is your blood group?');
  failToSave();
  await press('Don’t know', 'radio');
  await turnPage();
  await see('Does any of this apply to you?');
  await press('Asthma', 'checkbox');
  await turnPage();
  await see('Are you allergic to anything?');
  expect(posts()).toBe(2);
  expect(recordOf('9715012300000')).toMatchObject({
    blood: { bloodGroup: 'Don’t know' },
    riskFactors: ['Asthma'],
  });
});

test.each([
  ['refused at once', [422], 1, {}],
  ['refused with the next answer, and by itself', [500, 422, 422], 2, {}],
  ['sent along with an answer that is refused', [500, 422], 2, { bloodGroup: DONT_KNOW }],
])('a blood group that is %s keeps no other from being saved', async (_, statuses, presses, blood) => {
  await begin('501230000', 'OnboardingWizardAT', { timerInput: '20 0', summary: 'none' });
  await see('What is your blood group?');
  for (const status of statuses)
    application.gateway.troubles.push({ path: 'entries', mode: 'fail', status, times: 1, ms: 0 });
  await press('Don’t know', 'radio');
  await turnPage();
  await see('Does any of this apply to you?');
  await press('Asthma', 'checkbox');
  for (let count = 0; count < presses; count++) await turnPage();
  await see('Are you allergic to anything?');
  expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('Health profile: Out of order');
  expect(recordOf('9715012300000')).toMatchObject({ riskFactors: ['Asthma'] });
  expect(recordOf('9715012300000')?.blood).toEqual(blood);

  // From its own page it is sent again.
  await press('Back');
  await press('Back');
  await turnPage();
  await see('Does any of this apply to you?');
  await waitFor(() => expect(recordOf('9715012300000')?.blood).toEqual({ bloodGroup: DONT_KNOW }), patience);
});

test('a patient in the waiting room is called back to the doctor', async () => {
  await begin('501230000', 'OnboardingWizardAT', { timerInput: '5 2', summary: [] });
  expect(await see('05:02')).toBeOnTheScreen();
  await advanceClock(3000);
  await press('Join the call');
  await waitFor(() => expect(routeNow()).toBe('TabBar'));
});

test('the call to the doctor doesn’t wait until an open sheet is put away', async () => {
  await begin('501230000', 'OnboardingWizardAT', { timerInput: '5 40' });
  await press('Don’t know', 'radio');
  await turnPage();
  await press('Past surgeries', 'checkbox');
  await type('Write here 1', 'Knee, 2019');
  await advanceClock(41_000);
  await press('Join the call');
  await waitFor(() => expect(routeNow()).toBe('TabBar'));
});

test('an answer joins those that are on file, whatever the page knew that led to the questions', async () => {
  const summary = [{ item: 'RISK_FACTORS', data: null }];
  await begin('501000040', 'OnboardingWizardAT', { timerInput: '20 0', summary });
  await see('What is your blood group?');
  await turnPage();
  await press('Asthma', 'checkbox');
  await turnPage();
  await see('Are you allergic to anything?');
  expect(recordOf('9715010000400')).toMatchObject({
    riskFactors: ['High cholesterol', 'Asthma'],
    pastSurgeries: ['Appendix, 2014'],
  });
});

test('a feed that has been open for long asks for nothing that is on file by now', async () => {
  const summary = [
    { item: 'BODY_MEASUREMENT', data: { height: 178, weight: 82 } },
    { item: 'ALLERGIES', data: null },
  ];
  await begin('501000040', 'OnboardingWizard', { isFromFeed: true, summary });
  expect(await see('How tall are you?')).toBeOnTheScreen();
});

test('the dashboard shows the latest of the person in use, and nothing of the former one', async () => {
  await begin('501000040', 'HealthProfileDashboard');
  expect(await see(pressureText(118, 76))).toBeOnTheScreen();
  expect(screen.getByText('A+\u200E')).toBeOnTheScreen();
  expect(screen.getByText('178 cm')).toBeOnTheScreen();
  expect(screen.getByText(/^Before: \u2066128\/80\u2069, /)).toBeOnTheScreen();

  const { userProfileList } = store.getState().userReducer.loggedInUser;
  application.gateway.troubles.push({
    path: 'profile/onboarding',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 2000,
  });
  await act(async () => switchPatient(userProfileList[1]!.resource));
  expect(screen.queryByText(pressureText(118, 76))).toBeNull();
  expect(await see(pressureText(148, 86))).toBeOnTheScreen();
  // At her age this fasting glucose is normal.
  expect(screen.getByText('110')).toBeOnTheScreen();
  expect(screen.getByText('Normal')).toBeOnTheScreen();

  await act(async () => switchPatient(userProfileList[2]!.resource));
  expect(await see('In an emergency it saves time.')).toBeOnTheScreen();
});

test('what a hospital has added counts, though its patient once said “none”', async () => {
  await begin('501000040', 'TabBar');
  const record = recordOf('9715010000400')!;
  Object.assign(record, { noAllergy: true, medicationAllergies: ['Penicillin'], noRisk: true });
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await see(/Penicillin/)).toBeOnTheScreen();
  expect(screen.getByText(/High cholesterol/)).toBeOnTheScreen();
  await act(async () => navigationRef.navigate('AllergiesDetails'));
  await press(/Medication/);
  expect(await see('• Penicillin')).toBeOnTheScreen();
  expect(screen.queryByText('No allergies')).toBeNull();
});

test('the dashboard and the blood group open though unanswered questions are null', async () => {
  await begin('501000040', 'TabBar');
  const nothing = { blood: null, pastSurgeries: null, otherRiskFactors: null };
  Object.assign(recordOf('9715010000400')!, nothing);
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await see('High cholesterol')).toBeOnTheScreen();
  await act(async () => navigationRef.navigate('BloodGroupDetails'));
  expect(await screen.findByRole('radio', { name: 'A' })).not.toBeChecked();
});

test('a corrected height changes the body mass index', async () => {
  await begin('501000040', 'TabBar');
  recordOf('9715010000400')!.bodyMeasurement.push({
    height: 182,
    weight: null,
    timestamp: new Date().toISOString(),
    syncStatus: false,
  });
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await see('182 cm')).toBeOnTheScreen();
  expect(screen.getByText('25.2')).toBeOnTheScreen();
});

test('whoever has just grown up isn’t told that a childhood height makes them overweight', async () => {
  application = await startApplication();
  const { healthProfiles, patients } = application.gateway.state;
  const [id, now] = ['9715010000400', new Date()];
  const daysAgo = (days: number) => new Date(now.getTime() - days * 24 * 60 * 60_000).toISOString();
  patients[id]!.birthDate = `${now.getFullYear() - 19}-12-31`;
  healthProfiles[id]!.bodyMeasurement = [
    { height: 158, weight: 50, timestamp: daysAgo(4 * 365), syncStatus: true },
    { height: null, weight: 68, timestamp: daysAgo(0), syncStatus: false },
  ];
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn('501000040');
  for (const route of ['HealthProfileDashboard', 'BodyMeasurementDetails', 'AllBodyMeasurements'] as const) {
    await act(async () => openRoute(route));
    await see(/^68/);
    expect(screen.queryByText(/^(Body mass index|Overweight|Healthy weight|27\.2|20)$/)).toBeNull();
  }
});

async function beginFor(member: number, route: RouteName) {
  await begin('501000040', 'TabBar');
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  await act(async () => switchPatient(userProfileList[member]!.resource));
  await act(async () => openRoute(route));
}
const goBack = () => act(async () => navigationRef.goBack());

test('a child’s weight and blood pressure aren’t judged as those of an adult', async () => {
  await beginFor(2, 'TabBar');
  const { healthProfiles } = application.gateway.state;
  healthProfiles['9715010000402'] = healthProfiles['9715010000401']!;
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await see('71 kg')).toBeOnTheScreen();
  expect(screen.queryByText('Body mass index')).toBeNull();
  expect(screen.getByText(pressureText(148, 86))).toBeOnTheScreen();
  expect(screen.queryByText('Grade 1')).toBeNull();
});

test('an answer is shown, changed for the person in use and shown again; leaving it half done is asked about', async () => {
  await beginFor(1, 'AllergiesDetails');
  expect(await see('• Penicillin')).toBeOnTheScreen();
  expect(screen.getByText('Salma Al Zaabi')).toBeOnTheScreen();
  await press('Edit');
  await goBack();
  expect(await see('• Penicillin')).toBeOnTheScreen();

  await press('Edit');
  await press(/Medication/);
  await press('Penicillin', 'checkbox');
  await press('Aspirin', 'checkbox');
  await type('Which medicine? 1', 'Codeine');
  await press('Submit');
  await goBack();
  await press('Stay');
  failToSave();
  await press('Save');
  await press('Save');
  expect(await see('• Aspirin')).toBeOnTheScreen();
  expect(screen.getByText('• Codeine')).toBeOnTheScreen();
  expect(screen.queryByText('• Penicillin')).toBeNull();
  expect(recordOf('9715010000401')?.medicationAllergies).toEqual(['Aspirin', 'Codeine']);
  expect(recordOf('9715010000400')?.foodAllergies).toEqual(['Peanuts', 'Shellfish']);
  await goBack();
  expect(routeNow()).toBe('TabBar');
});

test('what is changed while an answer is being saved stays, to be saved next', async () => {
  await beginFor(1, 'RiskFactorDetails');
  await press('Edit');
  await press('Asthma', 'checkbox');
  saveLate(3000);
  await press('Save');
  await press('High cholesterol', 'checkbox');
  await advanceClock(5000);
  expect(recordOf('9715010000401')?.riskFactors).not.toContain('High cholesterol');
  await press('Save');
  await waitFor(
    () =>
      expect(recordOf('9715010000401')?.riskFactors).toEqual(
        expect.arrayContaining(['Diabetes', 'Asthma', 'High cholesterol']),
      ),
    patience,
  );
});

test('what has been told elsewhere meanwhile stays when an answer is changed', async () => {
  await beginFor(1, 'AllergiesDetails');
  await see('• Penicillin');
  await act(async () => navigationRef.navigate('BloodGroupDetails'));
  recordOf('9715010000401')!.otherAllergies = ['Latex'];
  await goBack();
  await press('Edit');
  await see('Latex');
  await press(/Food/);
  await press('Milk', 'checkbox');
  await press('Submit');
  await press('Save');
  expect(await see('• Milk')).toBeOnTheScreen();
  expect(recordOf('9715010000401')).toMatchObject({ foodAllergies: ['Milk'], otherAllergies: ['Latex'] });
});

test('a first answer stays until it is saved, and so does what is added meanwhile', async () => {
  await beginFor(2, 'RiskFactorDetails');
  await press('Save');
  expect(await see('Please choose at least one')).toBeOnTheScreen();
  expect(hasFocusedError()).toBe(true);
  await press('Asthma', 'checkbox');
  failToSave();
  await press('Save');
  const toast = () => store.getState().app.CommonUIReducer.dialogData.messageType;
  await waitFor(() => expect(toast()).toBe(ALERT_TOAST_ERROR), patience);
  expect(screen.getByRole('checkbox', { name: 'Asthma' })).toBeChecked();

  saveLate(4000);
  await press('Save');
  // A sheet that is open then isn't closed either.
  await press('Other', 'checkbox');
  await type('Write here 1', 'Night shifts');
  await advanceClock(5000);
  await press('Add');
  await press('Save');
  await waitFor(
    () =>
      expect(recordOf('9715010000402')).toMatchObject({
        riskFactors: ['Asthma'],
        otherRiskFactors: ['Night shifts'],
      }),
    patience,
  );
});

test.each([
  ['closes the page', async () => {}, 'TabBar'],
  [
    'leaves alone the page to which somebody has gone',
    () => act(async () => navigationRef.navigate('BloodGroupDetails')),
    'BloodGroupDetails',
  ],
])('a first answer that is saved %s', async (_, goOn, expected) => {
  await beginFor(2, 'AllergiesDetails');
  await press('I have no allergies', 'switch');
  saveLate(2000);
  await press('Save');
  await goOn();
  await advanceClock(4000);
  expect(recordOf('9715010000402')).toMatchObject({ noAllergy: true });
  expect(routeNow()).toBe(expected);
});

/** What a nurse notes while somebody answers. */
const note = (id: string) => recordOf(id)!.otherAllergies.push('Iodine contrast');
const noted =
  'This was added to your health profile in the meantime: Iodine contrast. Please check your answer.';

test('an allergy that a hospital has noted meanwhile isn’t erased', async () => {
  const mother = '9715010000401';
  await beginFor(1, 'AllergiesDetails');
  await press('Edit');
  await press(/^Food/);
  await press('Milk', 'checkbox');
  await press('Submit');
  note(mother);
  await press('Save');
  expect(await see('• Milk')).toBeOnTheScreen();
  expect(recordOf(mother)).toMatchObject({
    medicationAllergies: ['Penicillin'],
    otherAllergies: ['Iodine contrast'],
  });

  await press('Edit');
  await press('I have no allergies', 'switch');
  recordOf(mother)!.foodAllergies.push('Kiwi');
  await press('Save');
  expect(await see(noted.replace('Iodine contrast', 'Kiwi'))).toBeOnTheScreen();
  expect(recordOf(mother)).toMatchObject({ foodAllergies: ['Milk', 'Kiwi'], noAllergy: false });
  await press('I have no allergies', 'switch');
  await press('Save');
  await waitFor(
    () => expect(recordOf(mother)).toMatchObject({ foodAllergies: [], noAllergy: true }),
    patience,
  );
});

test('in the first questions "none" doesn’t erase what a nurse has just noted', async () => {
  await begin('501000040', 'TabBar');
  const id = '9715010000400';
  Object.assign(recordOf(id)!, { foodAllergies: [], medicationAllergies: [], otherAllergies: [] });
  await act(async () => openRoute('OnboardingWizardAT', { timerInput: '20 0' }));
  await see('Are you allergic to anything?');
  await press('I have no allergies', 'switch');
  note(id);
  await press('Submit');
  expect(await see(noted)).toBeOnTheScreen();
  expect(recordOf(id)).toMatchObject({ otherAllergies: ['Iodine contrast'], noAllergy: false });
});

const tickMilk = async () => {
  await press(/^Food/);
  await press('Milk', 'checkbox');
};
test.each([
  ['a ticked allergy', 'AllergiesDetails', tickMilk],
  ['one that was submitted', 'AllergiesDetails', () => tickMilk().then(() => press('Submit'))],
  [
    'a typed reading',
    'GlucoseDetails',
    async () => {
      await press('Add: Random blood sugar');
      await type('Random blood sugar (mg/dL)', '95');
    },
  ],
] as const)('%s: a link doesn’t turn it into one of the account holder', async (_, route, answer) => {
  await beginFor(2, route);
  await answer();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
  const link = 'pellio://health-profile/dashboard';
  const follow = () => void DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NORMAL, { link });
  const patient = () => activePatientId(store.getState());
  follow();
  await press('Stay');
  expect([routeNow(), patient()]).toEqual([route, '9715010000402']);
  follow();
  await press('Leave');
  await waitFor(() => expect(routeNow()).toBe('HealthProfileDashboard'), patience);
  expect(patient()).toBe('9715010000400');
});

test.each([
  ['RiskFactorDetails', 'Past surgeries', 'checkbox', 'Write here 1'],
  ['AllergiesDetails', /^Medication/, 'button', 'Which medicine? 1'],
] as const)('%s: what was typed on an open sheet is there again after an ended session', async (...row) => {
  const [route, name, role, field] = row;
  await beginFor(2, route);
  await press(name, role);
  await type(field, 'Codeine');
  const [screens, kept] = [navigationRef.getRootState()!, restorableValues()];
  await act(async () => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] } as never));
  restoreValues(kept);
  await act(async () => navigationRef.reset(screens));
  expect(await screen.findByDisplayValue('Codeine', {}, patience)).toBeOnTheScreen();
});

test('the dashboard has the cards that are wished for, in the order that was chosen', async () => {
  await begin('501000040', 'HealthProfileDashboard');
  await see('Blood fats');
  await press('OK');
  await press('Choose your cards');
  await press('Blood fats', 'switch');
  await press('Move Blood sugar up');
  await press('Move Blood sugar up');
  await advanceClock(800);
  await act(async () => navigationRef.goBack());
  expect(await see('Blood sugar')).toBeOnTheScreen();
  expect(screen.queryByText('Blood fats')).toBeNull();
  const titles = screen.getAllByText(/^(Blood sugar|Blood pressure|Body measurements|Allergies)$/);
  expect(titles.map(({ props }) => props.children)).toEqual([
    'Allergies',
    'Blood sugar',
    'Body measurements',
    'Blood pressure',
  ]);
});
