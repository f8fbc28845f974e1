import { act, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo, Text } from 'react-native';
import { ALERT_TOAST_ERROR } from '@/base/constants/app';
import { DONT_KNOW } from '@/base/constants/health';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { restoreValues, restorableValues } from '@/base/navigation/useRestorableState';
import { activePatientId } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, type, hasFocusedError } from '../../../../../testing/userActions';
import { pressureText } from '../../logic/pressureText';
import { readingScreens } from '../../readings/routes';
import { healthScreens } from '../routes';

const Home = () => null;
const waitOptions = { timeout: 8000 };
const findText = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);
const getRouteName = () => navigationRef.getCurrentRoute()?.name;

/** Leaves a question after reading it. The page ignores a press right after it has appeared. */
async function turnPage(button = 'Next') {
  await advanceClock(800);
  await press(button);
}

let application: Awaited<ReturnType<typeof startApplication>>;
const recordOf = (id: string) => application.gateway.state.healthProfiles[id];
const countPosts = () => application.sent.filter(address => /^POST .*entries$/.test(address)).length;
/** Delays the next request that saves answers. */
const saveLate = (ms: number) =>
  application.gateway.simulatedFailures.push({ path: 'entries', mode: 'late', status: 0, times: 1, ms });
const failToSave = () =>
  application.gateway.simulatedFailures.push({ path: 'entries', mode: 'fail', status: 500, times: 1, ms: 0 });

async function openScreen(mobile: string, route: RouteName, params?: object) {
  application = await startApplication();
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn(mobile);
  await act(async () => openRoute(route, params));
}

test('the first questions appear one on each page and are read aloud, and a typed answer counts even if it wasn’t added', async () => {
  const patient = '9715012300000';
  await openScreen('501230000', 'HealthProfileLandingPage');
  await press('Start');

  await findText('How tall are you?');
  await type('Height', '1.7');
  await turnPage();
  await findText('Please check this number. Did you mean 170?');
  expect(hasFocusedError()).toBe(true);
  await type('Height', '١٧٠');
  await turnPage();
  await findText('How much do you weigh?');
  const announcements = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mock.calls.flat();
  expect(announcements).toContain('How much do you weigh?');
  await turnPage('Skip this question');

  await findText('What is your blood group?');
  await press('A', 'radio');
  await turnPage();
  await findText('Please choose a rhesus factor');
  await press('Positive (+)', 'radio');
  await turnPage();

  await findText('Does any of this apply to you?');
  await turnPage();
  await findText('Please choose at least one');
  await press('None of these', 'checkbox');
  await press('Past surgeries', 'checkbox');
  await type('Write here 1', 'Knee, 2019');
  await press('Add');
  expect(screen.getByRole('checkbox', { name: /None of these/ })).not.toBeChecked();
  await turnPage();

  await findText('Are you allergic to anything?');
  await press('Food');
  await press('Milk', 'checkbox');
  await type('Which food? 1', 'Kiwi');
  await press('Submit');
  await turnPage('Done');
  await findText('Thank you, Mariam');
  expect(recordOf(patient)).toMatchObject({
    blood: { bloodGroup: 'A', rhesusFactor: '+' },
    bodyMeasurement: [{ height: 170, weight: null }],
    pastSurgeries: ['Knee, 2019'],
    noRisk: false,
    foodAllergies: ['Milk', 'Kiwi'],
  });
  await advanceClock(3000);
  expect(getRouteName()).toBe('HealthProfileDashboard');
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual([
    'TabBar',
    'HealthProfileDashboard',
  ]);
});

test('the app asks about a number that may be mistyped, and its correction replaces it', async () => {
  await openScreen('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await type('Height', '170');
  await turnPage();
  await type('Weight', '7.5');
  await turnPage();
  await findText('Please check this number. Did you mean 75?');
  await press('7.5 kg is right');
  await findText('What is your blood group?');
  await press('Back');
  await type('Weight', '75');
  await turnPage();
  await findText('What is your blood group?');
  expect(recordOf('9715012300000')?.bodyMeasurement).toMatchObject([
    { height: 170, weight: null },
    { height: 170, weight: 75 },
  ]);
});

test('a double tap turns only one page, and skips no question', async () => {
  await openScreen('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await turnPage('Skip this question');
  await press('Skip this question');
  expect(await findText('How much do you weigh?')).toBeOnTheScreen();
  await turnPage();
  await press('Next');
  expect(await findText('What is your blood group?')).toBeOnTheScreen();
  expect(screen.queryByText('Please choose your blood group')).toBeNull();
});

test('two presses on "skip", half a second apart, skip two questions', async () => {
  await openScreen('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await turnPage('Skip this question');
  await advanceClock(450);
  await press('Skip this question');
  expect(await findText('What is your blood group?')).toBeOnTheScreen();
});

test('answers from before "none of these" don’t return with a new answer', async () => {
  await openScreen('501000040', 'OnboardingWizardAT', { timerInput: '20 0', summary: [] });
  await turnPage();
  await press('None of these', 'checkbox');
  await press('Other', 'checkbox');
  await type('Write here 1', 'Night shifts');
  await press('Add');
  await turnPage();
  await findText('Are you allergic to anything?');
  expect(recordOf('9715010000400')).toMatchObject({
    riskFactors: [],
    pastSurgeries: [],
    otherRiskFactors: ['Night shifts'],
  });
});

test('a height isn’t sent again as long as the app can’t find out whether it was saved', async () => {
  await openScreen('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await type('Height', '170');
  loseResponses('POST', 'entries');
  application.gateway.simulatedFailures.push({
    path: 'profile/all',
    mode: 'fail',
    status: 500,
    times: 2,
    ms: 0,
  });
  for (let tries = 0; tries < 2; tries += 1) {
    await turnPage();
    await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled(), waitOptions);
  }
  expect(countPosts()).toBe(1);
  await turnPage();
  await findText('How much do you weigh?');
  expect(recordOf('9715012300000')?.bodyMeasurement).toHaveLength(1);
});

test('an allergy that the user selects while others are being saved can be saved next', async () => {
  const summary = [
    { item: 'BODY_MEASUREMENT', data: { height: 178, weight: 82 } },
    { item: 'BLOOD_GROUP', data: { bloodGroup: DONT_KNOW } },
    { item: 'RISK_FACTORS', data: { noRisk: true } },
    { item: 'ALLERGIES', data: null },
  ];
  await openScreen('501230000', 'OnboardingWizard', { summary });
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
  expect(getRouteName()).toBe('OnboardingWizard');
  await turnPage('Done');
  await waitFor(() => expect(getRouteName()).toBe('HealthProfileDashboard'), waitOptions);
  expect(recordOf('9715012300000')).toMatchObject({
    foodAllergies: ['Milk'],
    medicationAllergies: ['Penicillin'],
  });
});

test('a weight that is corrected while it is being saved is saved with the correction', async () => {
  await openScreen('501230000', 'HealthProfileLandingPage');
  await press('Start');
  await turnPage('Skip this question');
  await type('Weight', '57');
  saveLate(3000);
  await turnPage();
  await type('Weight', '75');
  await advanceClock(4000);
  expect(screen.getByText('How much do you weigh?')).toBeOnTheScreen();
  await turnPage();
  await findText('What is your blood group?');
  expect(recordOf('9715012300000')?.bodyMeasurement).toMatchObject([{ height: null, weight: 75 }]);
});

test('an answer that the user removes after its response got lost is also removed from the health profile', async () => {
  await openScreen('501230000', 'OnboardingWizardAT', { timerInput: '20 0', summary: [] });
  await press('Don’t know', 'radio');
  await turnPage();
  await press('Asthma', 'checkbox');
  loseResponses('POST', 'entries');
  await turnPage();
  await waitFor(() => expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled(), waitOptions);
  await press('Asthma', 'checkbox');
  await press('Other', 'checkbox');
  await type('Write here 1', 'Night shifts');
  await press('Add');
  await turnPage();
  await findText('Are you allergic to anything?');
  expect(recordOf('9715012300000')).toMatchObject({ riskFactors: [], otherRiskFactors: ['Night shifts'] });
});

test('a blood group that couldn’t be saved is sent again with the next answer', async () => {
  await openScreen('501230000', 'OnboardingWizardAT', { timerInput: '20 0', summary: 'none' });
  await findText('What is your blood group?');
  failToSave();
  await press('Don’t know', 'radio');
  await turnPage();
  await findText('Does any of this apply to you?');
  await press('Asthma', 'checkbox');
  await turnPage();
  await findText('Are you allergic to anything?');
  expect(countPosts()).toBe(2);
  expect(recordOf('9715012300000')).toMatchObject({
    blood: { bloodGroup: 'Don’t know' },
    riskFactors: ['Asthma'],
  });
});

test.each([
  ['refused at once', [422], 1, {}],
  ['refused with the next answer, and by itself', [500, 422, 422], 2, {}],
  ['sent along with an answer that is refused', [500, 422], 2, { bloodGroup: DONT_KNOW }],
])(
  'a blood group that is %s doesn’t prevent other answers from being saved',
  async (_, statuses, presses, blood) => {
    await openScreen('501230000', 'OnboardingWizardAT', { timerInput: '20 0', summary: 'none' });
    await findText('What is your blood group?');
    for (const status of statuses)
      application.gateway.simulatedFailures.push({ path: 'entries', mode: 'fail', status, times: 1, ms: 0 });
    await press('Don’t know', 'radio');
    await turnPage();
    await findText('Does any of this apply to you?');
    await press('Asthma', 'checkbox');
    for (let count = 0; count < presses; count++) await turnPage();
    await findText('Are you allergic to anything?');
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('Health profile: Out of order');
    expect(recordOf('9715012300000')).toMatchObject({ riskFactors: ['Asthma'] });
    expect(recordOf('9715012300000')?.blood).toEqual(blood);

    // Its own page sends it again.
    await press('Back');
    await press('Back');
    await turnPage();
    await findText('Does any of this apply to you?');
    await waitFor(
      () => expect(recordOf('9715012300000')?.blood).toEqual({ bloodGroup: DONT_KNOW }),
      waitOptions,
    );
  },
);

test('a patient in the waiting room is called back to the doctor', async () => {
  await openScreen('501230000', 'OnboardingWizardAT', { timerInput: '5 2', summary: [] });
  expect(await findText('05:02')).toBeOnTheScreen();
  await advanceClock(3000);
  await press('Join the call');
  await waitFor(() => expect(getRouteName()).toBe('TabBar'));
});

test('the call to the doctor appears even while a sheet is open', async () => {
  await openScreen('501230000', 'OnboardingWizardAT', { timerInput: '5 40' });
  await press('Don’t know', 'radio');
  await turnPage();
  await press('Past surgeries', 'checkbox');
  await type('Write here 1', 'Knee, 2019');
  await advanceClock(41_000);
  await press('Join the call');
  await waitFor(() => expect(getRouteName()).toBe('TabBar'));
});

test('an answer is added to the stored ones, even if the previous page had an old summary', async () => {
  const summary = [{ item: 'RISK_FACTORS', data: null }];
  await openScreen('501000040', 'OnboardingWizardAT', { timerInput: '20 0', summary });
  await findText('What is your blood group?');
  await turnPage();
  await press('Asthma', 'checkbox');
  await turnPage();
  await findText('Are you allergic to anything?');
  expect(recordOf('9715010000400')).toMatchObject({
    riskFactors: ['High cholesterol', 'Asthma'],
    pastSurgeries: ['Appendix, 2014'],
  });
});

test('after a feed has been open for a long time, the app doesn’t ask for answers that are stored by now', async () => {
  const summary = [
    { item: 'BODY_MEASUREMENT', data: { height: 178, weight: 82 } },
    { item: 'ALLERGIES', data: null },
  ];
  await openScreen('501000040', 'OnboardingWizard', { isFromFeed: true, summary });
  expect(await findText('How tall are you?')).toBeOnTheScreen();
});

test('the dashboard shows the latest data of the active patient, and nothing of the previous one', async () => {
  await openScreen('501000040', 'HealthProfileDashboard');
  expect(await findText(pressureText(118, 76))).toBeOnTheScreen();
  expect(screen.getByText('A+\u200E')).toBeOnTheScreen();
  expect(screen.getByText('178 cm')).toBeOnTheScreen();
  expect(screen.getByText(/^Before: \u2066128\/80\u2069, /)).toBeOnTheScreen();

  const { userProfileList } = store.getState().userReducer.loggedInUser;
  application.gateway.simulatedFailures.push({
    path: 'profile/onboarding',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 2000,
  });
  await act(async () => switchPatient(userProfileList[1]!.resource));
  expect(screen.queryByText(pressureText(118, 76))).toBeNull();
  expect(await findText(pressureText(148, 86))).toBeOnTheScreen();
  // At her age, this fasting glucose is normal.
  expect(screen.getByText('110')).toBeOnTheScreen();
  expect(screen.getByText('Normal')).toBeOnTheScreen();

  await act(async () => switchPatient(userProfileList[2]!.resource));
  expect(await findText('In an emergency it saves time.')).toBeOnTheScreen();
});

test('the patient selected in the health profile is also the patient of the next booking', async () => {
  const Booking = () => <Text>For: {usePatientToBookFor().patient?.id}</Text>;
  application = await startApplication();
  const otherScreens = [
    { name: 'TabBar', component: Home },
    { name: 'DoctorBookAppointment', component: Booking },
  ];
  await renderScreens([...otherScreens, ...healthScreens] as never);
  await signIn('501000000');
  await act(async () => openRoute('HealthProfileDashboard'));
  // The first visit explains the cards.
  await press('OK');
  await press('Change, Health profile of');
  await press(/Saif/, 'radio');
  await act(async () => openRoute('DoctorBookAppointment'));
  expect(await findText('For: 9715010000001')).toBeOnTheScreen();
});

test('entries that a hospital has added are shown, even if the patient once answered “none”', async () => {
  await openScreen('501000040', 'TabBar');
  const record = recordOf('9715010000400')!;
  const allergies = ['Penicillin', 'Aspirin', 'Codeine', 'Ibuprofen'];
  Object.assign(record, { noAllergy: true, medicationAllergies: allergies, noRisk: true });
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await findText(/Penicillin/)).toBeOnTheScreen();
  expect(screen.getByText(/High cholesterol/)).toBeOnTheScreen();
  await act(async () => navigationRef.navigate('AllergiesDetails'));
  // Only the food allergies are unfolded at first.
  await press(/^Medication.*Penicillin, Aspirin, Codeine.*\+1 more$/);
  expect(await findText('• Penicillin')).toBeOnTheScreen();
  expect(screen.queryByText('No allergies')).toBeNull();
});

test('the dashboard and the blood group open even if unanswered questions are null', async () => {
  await openScreen('501000040', 'TabBar');
  const unanswered = { blood: null, pastSurgeries: null, otherRiskFactors: null };
  Object.assign(recordOf('9715010000400')!, unanswered);
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await findText('High cholesterol')).toBeOnTheScreen();
  await act(async () => navigationRef.navigate('BloodGroupDetails'));
  expect(await screen.findByRole('radio', { name: 'A' })).not.toBeChecked();
});

test('a corrected height changes the body mass index', async () => {
  await openScreen('501000040', 'TabBar');
  recordOf('9715010000400')!.bodyMeasurement.push({
    height: 182,
    weight: null,
    timestamp: new Date().toISOString(),
    syncStatus: false,
  });
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await findText('182 cm')).toBeOnTheScreen();
  expect(screen.getByText('25.2')).toBeOnTheScreen();
});

test('a patient who has just grown up isn’t called overweight because of a childhood height', async () => {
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
    await findText(/^68/);
    expect(screen.queryByText(/^(Body mass index|Overweight|Healthy weight|27\.2|20)$/)).toBeNull();
  }
});

async function openScreenFor(member: number, route: RouteName) {
  await openScreen('501000040', 'TabBar');
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  await act(async () => switchPatient(userProfileList[member]!.resource));
  await act(async () => openRoute(route));
}
const goBack = () => act(async () => navigationRef.goBack());

test('a child’s weight and blood pressure aren’t judged by the limits for adults', async () => {
  await openScreenFor(2, 'TabBar');
  const { healthProfiles } = application.gateway.state;
  healthProfiles['9715010000402'] = healthProfiles['9715010000401']!;
  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  expect(await findText('71 kg')).toBeOnTheScreen();
  expect(screen.queryByText('Body mass index')).toBeNull();
  expect(screen.getByText(pressureText(148, 86))).toBeOnTheScreen();
  expect(screen.queryByText('Grade 1')).toBeNull();
});

test('a user sees and changes an answer of the active patient, and has to confirm leaving it unfinished', async () => {
  await openScreenFor(1, 'AllergiesDetails');
  expect(await findText('• Penicillin')).toBeOnTheScreen();
  expect(screen.getByText('Salma Al Zaabi')).toBeOnTheScreen();
  await press('Edit');
  await goBack();
  expect(await findText('• Penicillin')).toBeOnTheScreen();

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
  expect(await findText('• Aspirin')).toBeOnTheScreen();
  expect(screen.getByText('• Codeine')).toBeOnTheScreen();
  expect(screen.queryByText('• Penicillin')).toBeNull();
  expect(recordOf('9715010000401')?.medicationAllergies).toEqual(['Aspirin', 'Codeine']);
  expect(recordOf('9715010000400')?.foodAllergies).toEqual(['Peanuts', 'Shellfish']);
  await goBack();
  expect(getRouteName()).toBe('TabBar');
});

test('changes during saving stay, so that they can be saved next', async () => {
  await openScreenFor(1, 'RiskFactorDetails');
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
    waitOptions,
  );
});

test('when a user changes an answer, the entries that others have added stay', async () => {
  await openScreenFor(1, 'AllergiesDetails');
  await findText('• Penicillin');
  await act(async () => navigationRef.navigate('BloodGroupDetails'));
  recordOf('9715010000401')!.otherAllergies = ['Latex'];
  await goBack();
  await press('Edit');
  await findText('Latex');
  await press(/Food/);
  await press('Milk', 'checkbox');
  await press('Submit');
  await press('Save');
  expect(await findText('• Milk')).toBeOnTheScreen();
  expect(recordOf('9715010000401')).toMatchObject({ foodAllergies: ['Milk'], otherAllergies: ['Latex'] });
});

test('a first answer stays until it is saved, and so do entries that are added in the meantime', async () => {
  await openScreenFor(2, 'RiskFactorDetails');
  await press('Save');
  expect(await findText('Please choose at least one')).toBeOnTheScreen();
  expect(hasFocusedError()).toBe(true);
  await press('Asthma', 'checkbox');
  failToSave();
  await press('Save');
  const toast = () => store.getState().app.CommonUIReducer.dialogData.messageType;
  await waitFor(() => expect(toast()).toBe(ALERT_TOAST_ERROR), waitOptions);
  expect(screen.getByRole('checkbox', { name: 'Asthma' })).toBeChecked();

  saveLate(4000);
  await press('Save');
  // A sheet that is open at this moment isn't closed, either.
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
    waitOptions,
  );
});

test.each([
  ['closes the page', async () => {}, 'TabBar'],
  [
    'doesn’t close another page that the user has opened',
    () => act(async () => navigationRef.navigate('BloodGroupDetails')),
    'BloodGroupDetails',
  ],
])('saving a first answer %s', async (_, leavePage, expected) => {
  await openScreenFor(2, 'AllergiesDetails');
  await press('I have no allergies', 'switch');
  saveLate(2000);
  await press('Save');
  await leavePage();
  await advanceClock(4000);
  expect(recordOf('9715010000402')).toMatchObject({ noAllergy: true });
  expect(getRouteName()).toBe(expected);
});

/** Adds an allergy, as a nurse could do while the user answers. */
const addAllergy = (id: string) => recordOf(id)!.otherAllergies.push('Iodine contrast');
const notedMessage =
  'This was added to your health profile in the meantime: Iodine contrast. Please check your answer.';

test('an allergy that a hospital has added in the meantime isn’t deleted', async () => {
  const mother = '9715010000401';
  await openScreenFor(1, 'AllergiesDetails');
  await press('Edit');
  await press(/^Food/);
  await press('Milk', 'checkbox');
  await press('Submit');
  addAllergy(mother);
  await press('Save');
  expect(await findText('• Milk')).toBeOnTheScreen();
  expect(recordOf(mother)).toMatchObject({
    medicationAllergies: ['Penicillin'],
    otherAllergies: ['Iodine contrast'],
  });

  await press('Edit');
  await press('I have no allergies', 'switch');
  recordOf(mother)!.foodAllergies.push('Kiwi');
  await press('Save');
  expect(await findText(notedMessage.replace('Iodine contrast', 'Kiwi'))).toBeOnTheScreen();
  expect(recordOf(mother)).toMatchObject({ foodAllergies: ['Milk', 'Kiwi'], noAllergy: false });
  await press('I have no allergies', 'switch');
  await press('Save');
  await waitFor(
    () => expect(recordOf(mother)).toMatchObject({ foodAllergies: [], noAllergy: true }),
    waitOptions,
  );
});

test('in the first questions, "none" doesn’t delete an allergy that a nurse has just added', async () => {
  await openScreen('501000040', 'TabBar');
  const id = '9715010000400';
  Object.assign(recordOf(id)!, { foodAllergies: [], medicationAllergies: [], otherAllergies: [] });
  await act(async () => openRoute('OnboardingWizardAT', { timerInput: '20 0' }));
  await findText('Are you allergic to anything?');
  await press('I have no allergies', 'switch');
  addAllergy(id);
  await press('Submit');
  expect(await findText(notedMessage)).toBeOnTheScreen();
  expect(recordOf(id)).toMatchObject({ otherAllergies: ['Iodine contrast'], noAllergy: false });
});

const tickMilk = async () => {
  await press(/^Food/);
  await press('Milk', 'checkbox');
};
test.each([
  ['a ticked allergy', 'AllergiesDetails', tickMilk],
  ['a submitted allergy', 'AllergiesDetails', () => tickMilk().then(() => press('Submit'))],
  [
    'a typed reading',
    'GlucoseDetails',
    async () => {
      await press('Add: Random blood sugar');
      await type('Random blood sugar (mg/dL)', '95');
    },
  ],
] as const)('%s: a link doesn’t save it for the account holder', async (_, route, answer) => {
  await openScreenFor(2, route);
  await answer();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  UserManager.getInstance().setSplashProcessed(true);
  const link = 'pellio://health-profile/dashboard';
  const follow = () => void DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NORMAL, { link });
  const patient = () => activePatientId(store.getState());
  follow();
  await press('Stay');
  expect([getRouteName(), patient()]).toEqual([route, '9715010000402']);
  follow();
  await press('Leave');
  await waitFor(() => expect(getRouteName()).toBe('HealthProfileDashboard'), waitOptions);
  expect(patient()).toBe('9715010000400');
});

test.each([
  ['RiskFactorDetails', 'Past surgeries', 'checkbox', 'Write here 1'],
  ['AllergiesDetails', /^Medication/, 'button', 'Which medicine? 1'],
] as const)('%s: text on an open sheet is restored after the session has ended', async (...row) => {
  const [route, name, role, field] = row;
  await openScreenFor(2, route);
  await press(name, role);
  await type(field, 'Codeine');
  const [screens, storedValues] = [navigationRef.getRootState()!, restorableValues()];
  await act(async () => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] } as never));
  restoreValues(storedValues);
  await act(async () => navigationRef.reset(screens));
  expect(await screen.findByDisplayValue('Codeine', {}, waitOptions)).toBeOnTheScreen();
});

test('the dashboard shows the selected cards in the order that the user has chosen', async () => {
  await openScreen('501000040', 'HealthProfileDashboard');
  await findText('Blood fats');
  await press('OK');
  await press('Choose your cards');
  await press('Blood fats', 'switch');
  await press('Move Blood sugar up');
  await press('Move Blood sugar up');
  await advanceClock(800);
  await act(async () => navigationRef.goBack());
  expect(await findText('Blood sugar')).toBeOnTheScreen();
  expect(screen.queryByText('Blood fats')).toBeNull();
  const titles = screen.getAllByText(/^(Blood sugar|Blood pressure|Body measurements|Allergies)$/);
  expect(titles.map(({ props }) => props.children)).toEqual([
    'Allergies',
    'Blood sugar',
    'Body measurements',
    'Blood pressure',
  ]);
});
