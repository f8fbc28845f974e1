/*
 * Drives the screens for health readings as a user would, by pressing, typing and turning wheels,
 * and then checks both the rendered text and what the gateway has stored. A test starts the
 * application, signs in and opens a route; most do this through openScreen, which also switches to
 * the mother's profile. Tests often change the gateway's state, flags or simulated failures
 * directly, and do so before the step that should meet the change. The variable application is
 * replaced at the start of each test, so the helpers that read it work only after that. Time is
 * simulated: tests set the system time or advance the clock instead of waiting.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { dateFomatMonthDate, dateTimeFormat } from '@/base/helpers/dates';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { restoreValues, restorableValues } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/store';
import { switchPatient } from '@/features/person/data/family';
import type { GatewayOptions } from '../../../../../gateway/gateway';
import { healthProfileFlag } from '../../../../../gateway/seed/healthFlags';
import { signIn, startApplication } from '../../../../../testing/application';
import { changeResponses } from '../../../../../testing/changeResponses';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { renderScreens } from '../../../../../testing/renderScreens';
import { press, turnWheel, type, hasFocusedError } from '../../../../../testing/userActions';
import { pressureText } from '../../logic/pressureText';
import { healthScreens } from '../../profile/routes';
import { readingScreens } from '../routes';

const Home = () => null;
/**
 * Longer than the library's default of one second, because a screen may need several requests
 * before its text appears.
 */
const waitOptions = { timeout: 8000 };
/**
 * The empty object fills the place of the matching options; the wait options are the third
 * argument.
 */
const findText = (text: string | RegExp) => screen.findByText(text, {}, waitOptions);
/**
 * Has to be the id of the second profile in the signed-in user's list, because openScreen switches
 * to that profile by position while the tests look up its stored data by this id.
 */
const MOTHER = '9715010000401';

let application: Awaited<ReturnType<typeof startApplication>>;
/**
 * Looks the profile up on each call, so it still gives the current data if the gateway has
 * replaced an object or a list. A list kept in a variable may be outdated after a request.
 */
const glucoseOf = (id: string) => application.gateway.state.healthProfiles[id]!.glucoseLevel;

/**
 * The order matters: the screens need a started application, the profile list in the store is read
 * after signing in, and the route opens last so that it loads the mother's data and not that of
 * the user who signed in. A test that has to prepare data first passes 'TabBar', whose component
 * renders nothing, and navigates later.
 */
async function openScreen(route: RouteName, params?: object, options?: GatewayOptions) {
  application = await startApplication(options);
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn('501000040');
  const [, mother] = store.getState().userReducer.loggedInUser.userProfileList;
  await act(async () => switchPatient(mother!.resource));
  await act(async () => openRoute(route, params));
}

test('a user enters a reading for the active family member and sees it immediately, with the advice for her age', async () => {
  await openScreen('GlucoseDetails');
  await findText('110');
  // Adding with an empty field has to give the same request to check the number as a wrong value
  // does.
  await press('Add: Fasting blood sugar');
  await press('Add');
  await findText('Please check this number');
  // As a meter shows the value in mmol/L.
  await type('Fasting blood sugar (mg/dL)', '11.4');
  // The second press shows that insisting doesn't help: the value is still refused, and no button
  // offers to confirm it as right. The message converts with about 18 mg/dL per mmol/L, so 11.4
  // becomes 205. The last stored value therefore remains 110.
  await press('Add');
  await press('Add');
  expect(screen.getByText('Please check this number. 11.4 mmol/L is 205 mg/dL.')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: /is right$/ })).toBeNull();
  expect(glucoseOf(MOTHER).fbs.at(-1)).toMatchObject({ value: 110 });
  // The same kind of number in Arabic-Indic digits. It has to be stored as the number 114, not as
  // the typed text.
  await type('Fasting blood sugar (mg/dL)', '١١٤');
  await press('Add');
  expect(await findText('114')).toBeOnTheScreen();
  expect(glucoseOf(MOTHER).fbs.at(-1)).toMatchObject({ value: 114, syncStatus: false });
  // Another profile of the same family still ends with 92, so the reading went only to the active
  // one.
  expect(glucoseOf('9715010000400').fbs.at(-1)).toMatchObject({ value: 92 });
});

test('a blood pressure that nobody can have isn’t saved, and a stored one isn’t called normal', async () => {
  await openScreen('BloodPressureDetails');
  await press('Add: Blood pressure');
  await type('Systolic (mmHg)', '16');
  await type('Diastolic (mmHg)', '10');
  await press('Add');
  // The suggestion is ten times both typed numbers: 16 and 10 become 160/100. It's only a
  // question; the gateway's last reading still has the systolic value 148.
  await findText('Please check this number. Did you mean 160/100?');
  expect(screen.queryByRole('button', { name: /is right$/ })).toBeNull();
  const { bloodPressure } = application.gateway.state.healthProfiles[MOTHER]!;
  expect(bloodPressure.at(-1)).toMatchObject({ systolic: 148 });

  const timestamp = new Date().toISOString();
  // Written straight into the gateway's state, past the form that has just refused the same
  // numbers, to see how the list shows such a reading if it's already stored.
  bloodPressure.push({ systolic: 16, diastolic: 10, timestamp, syncStatus: false });
  await act(async () => navigationRef.navigate('AllBloodPressureData'));
  await findText(`${pressureText(16, 10)} mmHg`);
  expect(screen.queryByText('Normal')).toBeNull();
});

test('a laboratory’s comment instead of an HbA1c is shown without a unit, and not on the scale', async () => {
  // Starting on the empty tab bar leaves time to add the comment before a screen with readings is
  // opened.
  await openScreen('TabBar');
  const comment = 'Hb variant, see comment';
  const timestamp = new Date().toISOString();
  // The cast is needed because the type expects a number here, while the stored value is text.
  glucoseOf(MOTHER).hba1c.push({ value: comment as never, timestamp, syncStatus: true });
  await act(async () => navigationRef.navigate('GlucoseDetails'));
  expect(await findText(comment)).toBeOnTheScreen();
  // The percent sign would be the unit of a numeric HbA1c. Its absence is checked only after the
  // comment was found, so an empty screen can't pass.
  expect(screen.queryByText('%')).toBeNull();
  await act(async () => navigationRef.navigate('AllGlucoseLevelData', { kind: 'hba1c' }));
  expect(await findText(comment)).toBeOnTheScreen();
});

test('a laboratory’s comment has no status and no advice, although the server compares it with the limits', async () => {
  await openScreen('TabBar');
  // Loads the configuration before the dashboard opens.
  await act(() => fetchFlagsFor('phone', 'AE'));
  const { lipidProfile } = application.gateway.state.healthProfiles[MOTHER]!;
  const reading = { value: 'Not calculated' as never, timestamp: new Date().toISOString(), syncStatus: true };
  // The other three lists are emptied so that a status or advice on these screens could come only
  // from the text in ldl.
  Object.assign(lipidProfile, { totalCholesterol: [], triglyceride: [], hdl: [], ldl: [reading] });
  await act(async () => openRoute('HealthProfileDashboard'));
  await findText('Not calculated');
  expect(screen.queryByText('Very High')).toBeNull();
  await act(async () => openRoute('LipidProfileDetails'));
  await findText('Not calculated');
  expect(screen.queryByText(/^Less fried food/)).toBeNull();
  // Only the legend has this name.
  expect(screen.getAllByText('Very High')).toHaveLength(1);
  await act(async () => openRoute('AllGlucoseLevelData', { kind: 'ldl' }));
  await findText('Not calculated');
  expect(screen.queryByText('Very High')).toBeNull();
});

test('a dangerous reading is called dangerous instead of showing its band, and leads to a doctor', async () => {
  application = await startApplication();
  // InformationView gets an empty component because the button at the end navigates there, and the
  // navigator has to know the route. This is why the test doesn't use openScreen, which registers
  // only TabBar in addition to the health and reading screens.
  const others = ['TabBar', 'InformationView'].map(name => ({ name, component: Home }));
  await renderScreens([...others, ...healthScreens, ...readingScreens] as never);
  await signIn('501000040');
  const [, mother] = store.getState().userReducer.loggedInUser.userProfileList;
  await act(async () => switchPatient(mother!.resource));
  const timestamp = new Date().toISOString();
  const reading = { timestamp, syncStatus: false };
  // Two low readings of different kinds: the pressure 72/41 here and the blood sugar 62 below. The
  // dashboard therefore has to show "Low" exactly twice.
  application.gateway.state.healthProfiles[MOTHER]!.bloodPressure.push({
    systolic: 72,
    diastolic: 41,
    ...reading,
  });
  glucoseOf(MOTHER).rbs.push({ value: 62, ...reading });

  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  await waitFor(() => expect(screen.getAllByText('Low')).toHaveLength(2), waitOptions);
  await act(async () => navigationRef.navigate('AllBloodPressureData'));
  await findText('Low');
  await act(async () => navigationRef.navigate('BloodPressureDetails'));
  await findText(/^Measure again/);
  expect(screen.getByText(/^Call an ambulance: /)).toBeOnTheScreen();
  // The label ends with the status, so a user of a screen reader hears "Low" together with the
  // numbers.
  expect(await screen.findByLabelText(/: .* mmHg, Low$/, {}, waitOptions)).toBeOnTheScreen();
  await press('Speak to a doctor');
  // The profile id has to be passed on, so that the next screen is about the mother and not about
  // the user who signed in.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'InformationView',
    params: { profileId: MOTHER },
  });
});

test('“HI” on a device is a very high blood sugar, with urgent advice', async () => {
  await openScreen('TabBar');
  const reading = { value: 'HI' as never, timestamp: new Date().toISOString(), syncStatus: false };
  // The value is the text "HI" and not a number, so a comparison with limits can't classify it.
  // Unlike a laboratory's comment, it still has to get a status and advice.
  glucoseOf(MOTHER).rbs.push(reading);
  await act(async () => openRoute('GlucoseDetails'));
  await findText('HI');
  expect(screen.getByText('Very high')).toBeOnTheScreen();
  expect(screen.getByText(/^Call an ambulance: /)).toBeOnTheScreen();
});

test('the app doesn’t judge a child’s normal blood pressure, but gives advice about a high one', async () => {
  await openScreen('TabBar');
  // The third profile in the list is the child.
  const [, , son] = store.getState().userReducer.loggedInUser.userProfileList;
  const timestamp = new Date().toISOString();
  // The son gets the mother's data with a blood pressure list of his own. The copy is shallow: the
  // other lists are the same objects as hers, so changing one of them here would change both
  // profiles.
  application.gateway.state.healthProfiles[son!.resource.id!] = {
    ...application.gateway.state.healthProfiles[MOTHER]!,
    bloodPressure: [{ systolic: 104, diastolic: 66, timestamp, syncStatus: false }],
  };
  await act(async () => switchPatient(son!.resource));
  await act(async () => navigationRef.navigate('BloodPressureDetails'));
  // Selects the reading by the end of its label. Only then is its value shown as text, and neither
  // "Normal" nor a grade may appear with it.
  await press(new RegExp(`: ${pressureText(104, 66)} mmHg$`));
  expect(await findText(`${pressureText(104, 66)} mmHg`)).toBeOnTheScreen();
  expect(screen.queryByText(/Normal|Grade/)).toBeNull();

  // Adds a reading and opens the screen anew. Without going back first, navigating to the route
  // that is already open would stay on it. The readings share one timestamp, so only their order
  // in the list tells which is the latest.
  async function openWith(systolic: number, diastolic: number) {
    const { bloodPressure } = application.gateway.state.healthProfiles[son!.resource.id!]!;
    bloodPressure.push({ systolic, diastolic, timestamp, syncStatus: false });
    await act(async () => navigationRef.goBack());
    await act(async () => navigationRef.navigate('BloodPressureDetails'));
  }
  // The two calls lie on either side of a limit: 179/119 is still "high", with the advice for a
  // child under 13, while 214/130 is "Very high" and asks for another measurement.
  await openWith(179, 119);
  expect(
    await findText(/^This blood pressure is high\..* under 13, speak to a doctor now\./),
  ).toBeOnTheScreen();
  await openWith(214, 130);
  expect(await findText('Very high')).toBeOnTheScreen();
  expect(screen.getByText(/^Measure again/)).toBeOnTheScreen();
});

test.each(['HealthProfileDashboard', 'BloodPressureDetails', 'AllBloodPressureData'] as const)(
  '%s calls a high blood pressure high',
  async route => {
    await openScreen(route);
    expect((await screen.findAllByText('High (Grade 1)', {}, waitOptions)).length).toBeGreaterThan(0);
    // The three screens name the status, but only the details may add the advice, so its presence
    // is compared with the route.
    const advice = screen.queryByText(/^This blood pressure is high\./);
    expect(!!advice).toBe(route === 'BloodPressureDetails');
  },
);

test('a user of a screen reader hears what a saved dangerous reading means, and what to do', async () => {
  await openScreen('BloodPressureDetails');
  await press('Add: Blood pressure');
  await type('Systolic (mmHg)', '195');
  // The diastolic field is still empty, so this attempt has to fail and move the focus to the
  // error, where a screen reader announces it.
  await press('Add');
  expect(hasFocusedError()).toBe(true);
  await type('Diastolic (mmHg)', '125');
  await press('Add');
  // A function, so that waitFor reads the store again on each try. The message has to contain the
  // status and the advice, not just the confirmation that the reading was saved.
  const message = () => store.getState().app.CommonUIReducer.dialogData.message;
  await waitFor(
    () => expect(message()).toMatch(/^Saved: Blood pressure\. Very high\. Measure again\. If it stays so/),
    waitOptions,
  );
});

test('a typed number is discarded only if the user confirms this', async () => {
  await openScreen('GlucoseDetails');
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  await press('Close');
  // "Stay" has to keep the typed number, and "Leave" is the only answer here that closes the sheet
  // without adding it.
  await press('Stay');
  expect(screen.getByDisplayValue('114')).toBeOnTheScreen();
  await press('Close');
  await press('Leave');
  await waitFor(() => expect(screen.queryByDisplayValue('114')).toBeNull(), waitOptions);
});

test('a user chooses the time of a reading on a twelve-hour clock, and it is never later than now', async () => {
  // A fixed time in the morning makes a choice in the evening lie in the future, whatever the time
  // of the test run. It's set before the screen opens.
  jest.setSystemTime(new Date().setHours(10, 0, 0, 0));
  await openScreen('BloodPressureDetails');
  await press('Add: Blood pressure');
  await type('Systolic (mmHg)', '131');
  await type('Diastolic (mmHg)', '81');
  // The first argument of turnWheel is a text on the wheel, by which it's found; the second is a
  // position counted from zero. The hours begin with 12, so position 0 is 12 and position 11 is
  // 11; for the half, 0 is AM and 1 is PM.
  const turnTo = async (hour: number, minute: number, half: number) => {
    await press(/^Time/);
    await turnWheel('1', hour);
    await turnWheel('01', minute);
    await turnWheel('AM', half);
    await press('Done');
  };
  // This is 11:59 PM, later than the current 10:00 AM, so the time falls back to now. The next
  // choice, 0, 5, 0, is 12:05 AM; it lies in the past and is kept.
  await turnTo(11, 59, 1);
  // The pattern uses \s because the formatter may put a narrow no-break space before AM, which an
  // ordinary space wouldn't match.
  expect(await findText(/^10:00\sAM$/)).toBeOnTheScreen();
  await turnTo(0, 5, 0);
  expect(await findText(/^12:05\sAM$/)).toBeOnTheScreen();

  // The phone closes the app in the background, and the next start restores what was stored.
  const [screens, storedValues] = [navigationRef.getRootState()!, JSON.stringify(restorableValues())];
  await act(async () => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] } as never));
  // The values have to be back before the screens are, because a screen takes its restored state
  // when it mounts. The reset to the tab bar has removed the earlier screens, so they can't simply
  // keep theirs.
  restoreValues(JSON.parse(storedValues));
  await act(async () => navigationRef.reset(screens));
  expect(await findText(/^12:05\sAM$/)).toBeOnTheScreen();
  await press('Add');
  await findText(pressureText(131, 81));
  const { timestamp } = application.gateway.state.healthProfiles[MOTHER]!.bloodPressure.at(-1)!;
  expect(dateTimeFormat(timestamp)).toMatch(/^12:05\sAM$/);
});

test('an open chart moves on to the next day', async () => {
  await openScreen('BloodPressureDetails');
  // Computes the date on each call, so the second call looks for a period that ends on the new
  // day.
  const findToday = async () => {
    await press('Week', 'tab');
    const today = dateFomatMonthDate(new Date());
    return screen.findByLabelText(new RegExp(`^Blood pressure, .* - ${today}\\. Readings`));
  };
  expect(await findToday()).toBeOnTheScreen();
  jest.setSystemTime(Date.now() + 24 * 60 * 60_000);
  // Setting the system time runs no timers. Advancing the clock by a minute lets the open screen
  // notice that the day has changed.
  await advanceClock(60_000);
  expect(await findToday()).toBeOnTheScreen();
});

test('a reading is saved once even if the response gets lost, and a deleted reading stays deleted', async () => {
  await openScreen('GlucoseDetails');
  // The list from before saving. The comparison below adds 114 to it, so it relies on the gateway
  // storing a new list instead of extending this one.
  const { fbs } = glucoseOf(MOTHER);
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  // The gateway handles the request, but the app gets no answer. The app has to find out that the
  // reading was saved and close the sheet; sending it again would store 114 twice.
  loseResponses('POST', 'entries');
  await press('Add');
  await waitFor(() => expect(screen.queryByLabelText('Fasting blood sugar (mg/dL)')).toBeNull(), waitOptions);
  expect(glucoseOf(MOTHER).fbs.map(({ value }) => value)).toEqual([...fbs.map(({ value }) => value), 114]);

  await press('Show all: Fasting blood sugar');
  await press('Edit');
  // The same for a deletion: the reading is gone in the gateway although the app gets no answer,
  // and the list has to show this.
  loseResponses('DELETE', 'entries');
  await press(/^Remove: 114/);
  await waitFor(() => expect(screen.queryByText('114 mg/dL')).toBeNull(), waitOptions);
  // The list is no longer being edited, as after every successful deletion.
  expect(screen.queryByRole('button', { name: /^Remove/ })).toBeNull();
});

const fasting = 'Fasting blood sugar (mg/dL)';
/**
 * Returns a new array of plain numbers, so a result kept as "before" doesn't change with later
 * requests.
 */
const valuesOf = () => glucoseOf(MOTHER).fbs.map(({ value }) => value);
/**
 * The sheet counts as closed once its input field is gone. Tests wait for this before they check
 * stored values, because saving has finished by then.
 */
const waitUntilClosed = () => waitFor(() => expect(screen.queryByLabelText(fasting)).toBeNull(), waitOptions);
/**
 * Opens the sheet and types, but doesn't add, so that a test can change the clock or prepare a
 * failure in between.
 */
async function enter(value: string) {
  await press('Add: Fasting blood sugar');
  await type(fasting, value);
}
/**
 * Months count from zero, so 11 is December. The time is local, like the times that the screens
 * show.
 */
const setClock = (hours: number, minutes = 0, seconds = 0) =>
  jest.setSystemTime(new Date(2026, 11, 24, hours, minutes, seconds));

test('of two readings within a minute, the second one is the latest', async () => {
  setClock(10);
  await openScreen('GlucoseDetails');
  setClock(10, 0, 2);
  await enter('95');
  setClock(10, 0, 40);
  await press('Add');
  await waitUntilClosed();
  setClock(10, 0, 50);
  // The second sheet opens at 10:00:50, in the same minute as the first reading was added, at
  // 10:00:40. If times were cut to the minute of opening, both would be 10:00 and their order
  // would be lost.
  await enter('50');
  setClock(10, 1, 5);
  await press('Add');
  await waitUntilClosed();
  expect(valuesOf().slice(-2)).toEqual([95, 50]);
});

test('a reading gets the time when it is added, however long its sheet was open', async () => {
  setClock(8);
  await openScreen('GlucoseDetails');
  await enter('50');
  setClock(12);
  // Another reading arrives at 12:00 while the sheet, opened at 8:00, is still waiting. With the
  // time of opening, 50 would be older than 95; with the time of adding, 14:00, it's the latest.
  glucoseOf(MOTHER).fbs.push({ value: 95, timestamp: new Date().toISOString(), syncStatus: false });
  setClock(14);
  await press('Add');
  await waitUntilClosed();
  expect(valuesOf().slice(-2)).toEqual([95, 50]);
});

test('if the phone’s clock is fast, readings are still saved with the real time', async () => {
  const FAST_MS = 45 * 60_000;
  // The gateway's clock, 45 minutes behind the simulated time of the phone. It stands for the real
  // time here.
  const clock = () => Date.now() - FAST_MS;
  await openScreen('GlucoseDetails', undefined, { clock });
  await enter('95');
  await press('Add');
  await waitUntilClosed();
  const { value, timestamp } = glucoseOf(MOTHER).fbs.at(-1)!;
  expect(value).toBe(95);
  // An uncorrected timestamp would differ by 45 minutes, or 2,700,000 ms, far more than the 10
  // seconds allowed.
  expect(Math.abs(Date.parse(timestamp) - clock())).toBeLessThan(10_000);
});

test('a corrected reading replaces one whose response got lost', async () => {
  await openScreen('GlucoseDetails');
  // Waits until the first load is over. Otherwise that load could use up the single failure which
  // is meant for the check after saving.
  await findText('110');
  const before = valuesOf();
  await enter('195');
  loseResponses('POST', 'entries');
  // The save succeeds but its response is lost, and this failure also stops the app from looking
  // up the result. It therefore can't know that 195 is stored, and the correction to 95 has to
  // remove it.
  application.gateway.simulatedFailures.push({
    path: 'profile/all',
    mode: 'fail',
    status: 500,
    times: 1,
    ms: 0,
  });
  await press('Add');
  await findText(/couldn’t confirm/);
  await type(fasting, '95');
  await press('Add');
  await waitUntilClosed();
  expect(valuesOf()).toEqual([...before, 95]);
});

test('a reading that was never saved isn’t deleted', async () => {
  await openScreen('GlucoseDetails');
  await findText('110');
  await enter('195');
  // Here the request itself fails, so 195 isn't stored. To the user it looks the same as a lost
  // response, but a deletion would be wrong.
  application.gateway.simulatedFailures.push({ path: 'entries', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Add');
  await findText(/couldn’t confirm/);
  await type(fasting, '95');
  await press('Add');
  await waitUntilClosed();
  // The entries of sent begin with the HTTP method, so this finds any deletion that the app tried.
  expect(application.sent.filter(request => request.startsWith('DELETE'))).toEqual([]);
  expect(valuesOf().slice(-2)).toEqual([110, 95]);
});

test('a correction during saving isn’t reported as saved, and the next "add" replaces the first reading', async () => {
  await openScreen('GlucoseDetails');
  await findText('110');
  const before = valuesOf();
  await enter('195');
  // The gateway stores the reading, but answers only after two seconds. The user corrects the
  // number in that time, and advancing the clock by three seconds then lets the answer for 195
  // arrive.
  application.gateway.simulatedFailures.push({
    path: 'entries',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 2000,
  });
  await press('Add');
  await type(fasting, '95');
  await advanceClock(3000);
  expect(valuesOf()).toEqual([...before, 195]);
  // A success message now would seem to be about 95, which is in the field but not yet stored.
  expect(store.getState().app.CommonUIReducer.dialogData.messageType).not.toBe(ALERT_TOAST_SUCCESS);
  await press('Add');
  await waitUntilClosed();
  expect(valuesOf()).toEqual([...before, 95]);
});

test('the advice for a dangerous reading is shown before it’s saved, until the user corrects the reading', async () => {
  await openScreen('GlucoseDetails');
  await findText('110');
  const advice = /^Very low\. Eat or drink something sweet now/;
  await enter('45');
  expect(screen.queryByText(advice)).toBeNull();
  application.gateway.simulatedFailures.push({
    path: 'entries',
    mode: 'late',
    status: 0,
    times: 1,
    ms: 5000,
  });
  await press('Add');
  // Checked without waiting: the response takes five seconds, so the advice has to come from the
  // pressed button and not from the answer.
  expect(screen.getByText(advice)).toBeOnTheScreen();
  await type(fasting, '145');
  expect(screen.queryByText(advice)).toBeNull();
  // Lets the late response arrive before the connection is cut, so the second part starts with no
  // request under way.
  await advanceClock(6000);

  // Offline, the reading can't be confirmed, but the advice has to stay, as the user needs it
  // regardless of saving.
  application.setOnline(false);
  await type(fasting, '45');
  await press('Add');
  await findText(/couldn’t confirm/);
  expect(screen.getByText(advice)).toBeOnTheScreen();
});

test('a dangerous reading of today stays visible after a later good one', async () => {
  setClock(10, 45);
  await openScreen('TabBar');
  const add = (value: number, hours: number, minutes: number) =>
    glucoseOf(MOTHER).fbs.push({
      value,
      timestamp: new Date(2026, 11, 24, hours, minutes).toISOString(),
      syncStatus: false,
    });
  // Two dangerous readings, one too low and one too high, followed by a good one. Without the
  // extra section, only the 95 would be seen as the latest.
  add(43, 7, 30);
  add(420, 8, 30);
  add(95, 10, 30);
  await act(async () => navigationRef.navigate('GlucoseDetails'));
  expect(await findText('Also in the last 24 hours')).toBeOnTheScreen();
  expect(screen.getByText('43')).toBeOnTheScreen();
  expect(screen.getByText('420')).toBeOnTheScreen();
  expect(screen.getByText(/^If this happens again/)).toBeOnTheScreen();
  // The chart of the day shows it, too.
  await press('Day', 'tab');
  expect(await screen.findByLabelText(/: 420 mg\/dL, Very high$/, {}, waitOptions)).toBeOnTheScreen();
  // A day later, it's no longer shown.
  setClock(23, 59);
  await act(async () => navigationRef.goBack());
  jest.setSystemTime(new Date(2026, 11, 25, 7, 31));
  await act(async () => navigationRef.navigate('GlucoseDetails'));
  await findText('95');
  // At 7:31 the reading from 7:30 is 24 hours and one minute old, just outside the period. The 420
  // from 8:30 is only 23 hours and one minute old, so the test says nothing about it.
  expect(screen.queryByText('43')).toBeNull();
});

test('a reading isn’t sent again as long as the app can’t find out whether it was saved', async () => {
  await openScreen('GlucoseDetails');
  const before = glucoseOf(MOTHER).fbs.length;
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  loseResponses('POST', 'entries');
  // Two failures, for the checks after the first and the second "Add". Only the third attempt can
  // find out that 114 is already stored.
  application.gateway.simulatedFailures.push({
    path: 'profile/all',
    mode: 'fail',
    status: 500,
    times: 2,
    ms: 0,
  });
  // The button is enabled again when an attempt is over. The last attempt doesn't use this helper,
  // because it closes the sheet and the button disappears with it.
  const add = async () => {
    await press('Add');
    await waitFor(() => expect(screen.getByRole('button', { name: 'Add' })).toBeEnabled(), waitOptions);
  };
  await add();
  expect(screen.getByText(/couldn’t confirm/)).toBeOnTheScreen();
  await add();
  expect(glucoseOf(MOTHER).fbs).toHaveLength(before + 1);
  await press('Add');
  await waitFor(() => expect(screen.queryByLabelText('Fasting blood sugar (mg/dL)')).toBeNull(), waitOptions);
  expect(glucoseOf(MOTHER).fbs).toHaveLength(before + 1);
});

test('if a reading is refused, its sheet says why, and doesn’t call it unconfirmed', async () => {
  await openScreen('GlucoseDetails');
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  // A status of 400 is a clear refusal, unlike the 500 in the tests above, after which the result
  // is unknown. So the sheet gives the reason.
  application.gateway.simulatedFailures.push({ path: 'entries', mode: 'fail', status: 400, times: 1, ms: 0 });
  await press('Add');
  await waitFor(() => expect(screen.getByText('Out of order')).toBeOnTheScreen(), waitOptions);
  expect(screen.queryByText(/couldn’t confirm/)).toBeNull();
});

/**
 * Changes the flag in the gateway and loads it into the app. Call it after the application has
 * started and before opening the screen that should use the value.
 */
async function configure(value: object) {
  application.gateway.state.flags.home_care_app_health_profile = { enabled: true, value };
  await act(() => fetchFlagsFor('phone', 'AE'));
}

test('the configuration can change the names of fields and the texts for missing values, but never a unit', async () => {
  await openScreen('TabBar');
  // A deep copy, because the seed is shared by the tests of this module and a change to it would
  // reach the later ones.
  const value = structuredClone(healthProfileFlag);
  const { glucoseLevel, bodyMeasurement } = value.graphConfiguration;
  const fasting = { inputTitle: 'Sugar before breakfast', unit: 'mmol/L' };
  Object.assign(glucoseLevel.glucoseTemplate.fbs, fasting);
  const bodyMeasurementTemplate = { Height: { title: 'How tall is she?', bottomText: 'Her height' } };
  Object.assign(bodyMeasurement, { bodyMeasurementTemplate });
  // Without measurements, the screen shows the configured texts for a missing value.
  application.gateway.state.healthProfiles[MOTHER]!.bodyMeasurement = [];
  await configure(value);

  await act(async () => openRoute('HealthProfileDashboard'));
  expect(
    await screen.findByRole('button', { name: /^Blood sugar.*110.*mg\/dL/ }, waitOptions),
  ).toBeOnTheScreen();
  await act(async () => openRoute('GlucoseDetails'));
  await press('Add: Fasting blood sugar');
  // The configured title is used, but the unit stays mg/dL although the configuration says mmol/L.
  // With a changed unit, the same 110 would mean a different blood sugar.
  expect(await screen.findByLabelText('Sugar before breakfast (mg/dL)')).toBeOnTheScreen();

  await act(async () => openRoute('BodyMeasurementDetails'));
  await findText('How tall is she?');
  await press('Add: Height');
  expect(await findText('Her height')).toBeOnTheScreen();
});

test('the hospital’s own name for a body mass index is shown on the dashboard and with the measurements', async () => {
  await openScreen('TabBar');
  // Works on the JSON text and includes the quotation marks, so it changes only strings that are
  // exactly "Overweight", not longer texts that contain the word.
  const rename = (answer: object) =>
    JSON.parse(JSON.stringify(answer).replaceAll('"Overweight"', '"Above range"'));
  const restoreResponses = changeResponses('/health-profile/', rename);
  // The configuration gets the same new name as the responses, so that the status of a measurement
  // still matches a band.
  await configure(rename(healthProfileFlag));
  await act(async () => openRoute('HealthProfileDashboard'));
  await findText('Above range');
  await act(async () => openRoute('BodyMeasurementDetails'));
  // The legend has this name, too.
  await waitFor(() => expect(screen.getAllByText('Above range')).toHaveLength(2), waitOptions);
  restoreResponses();
});

test('the last blood sugar has its status even if the configuration lacks the bands', async () => {
  await openScreen('TabBar');
  const value = structuredClone(healthProfileFlag);
  value.graphConfiguration.glucoseLevel.glStatusReading = [];
  await configure(value);
  await act(async () => openRoute('GlucoseDetails'));
  await findText('110');
  // The status can't come from the configured bands, as that list is empty.
  expect(screen.getByText('Normal')).toBeOnTheScreen();
});

test('a chart has the app’s own levels even if the configuration has another order and more bands', async () => {
  await openScreen('TabBar');
  const value = structuredClone(healthProfileFlag);
  const { bloodPressureConfig } = value.graphConfiguration;
  const bands = bloodPressureConfig.bpStatusReading;
  // Adds a fifth band at the front and turns the others round. toReversed returns a new array, so
  // bands keeps its order.
  bloodPressureConfig.bpStatusReading = [{ ...bands[0]!, status: 'Low' }, ...bands.toReversed()];
  await configure(value);
  await act(async () => openRoute('BloodPressureDetails'));
  await findText(pressureText(148, 86));
  // Hidden elements are included because the names beside the chart may be hidden from screen
  // readers. The pattern also accepts "Low", so the added band would be noticed if the chart used
  // it.
  const names = screen.getAllByText(/^(Low|Normal|Grade \d)$/, { includeHiddenElements: true });
  // Below the chart there is a table of all bands.
  const levels = names.slice(0, 4).map(({ props }) => props.children);
  expect(levels).toEqual(['Normal', 'Grade 1', 'Grade 2', 'Grade 3']);
});

test('a user of a screen reader can read a chart, and look back in time', async () => {
  await openScreen('BloodPressureDetails');
  await findText(pressureText(148, 86));
  await press('Month', 'tab');
  expect(await screen.findByLabelText(/^Blood pressure, .* Readings: 1\.$/)).toBeOnTheScreen();
  await press(new RegExp(`: ${pressureText(148, 86)} mmHg$`));
  expect(await findText(`${pressureText(148, 86)} mmHg`)).toBeOnTheScreen();

  // The chart begins with the current period, so there is nothing later to go to.
  expect(screen.getByRole('button', { name: 'Later' })).toBeDisabled();
  await press('Earlier');
  await press(new RegExp(`: ${pressureText(165, 92)} mmHg$`));
  expect(await findText(`${pressureText(165, 92)} mmHg`)).toBeOnTheScreen();
  // Moving to another period also has to drop the selected reading, or its value would stand
  // beside a chart that doesn't contain it.
  expect(screen.queryByText(`${pressureText(148, 86)} mmHg`)).toBeNull();
});

test('a user can delete the readings that they have entered, but none from the laboratory', async () => {
  await openScreen('AllGlucoseLevelData', { kind: 'fbs' });
  await findText('110 mg/dL');
  await press('Edit');
  await act(async () => navigationRef.goBack());
  // Going back while editing asks first, and "Stay" has to keep the editing mode with its buttons.
  await press('Stay');
  // Two readings are listed, but only the 110 was entered by the user. The 121 has no button and
  // remains at the end.
  expect(screen.getAllByRole('button', { name: /^Remove/ })).toHaveLength(1);
  await press(/^Remove: 110/);
  await waitFor(() => expect(screen.queryByText('110 mg/dL')).toBeNull(), waitOptions);
  expect(screen.getByText('121 mg/dL')).toBeOnTheScreen();
  expect(glucoseOf(MOTHER).fbs).toHaveLength(1);
});

test('the history closes after its last reading was deleted', async () => {
  await openScreen('TabBar');
  const readings = glucoseOf(MOTHER).fbs;
  // Shortens the gateway's own list in place and keeps only the last reading, 110, so that one
  // deletion empties it.
  readings.splice(0, readings.length - 1);
  await act(async () => navigationRef.navigate('AllGlucoseLevelData', { kind: 'fbs' }));
  await press('Edit');
  await press(/^Remove: 110/);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), waitOptions);
  expect(glucoseOf(MOTHER).fbs).toHaveLength(0);
});

test('a late response doesn’t navigate if the user has already left the history', async () => {
  await openScreen('GlucoseDetails');
  const readings = glucoseOf(MOTHER).fbs;
  readings.splice(0, readings.length - 1);
  await act(async () => navigationRef.navigate('AllGlucoseLevelData', { kind: 'fbs' }));
  await press('Edit');
  // The deletion is carried out, but its answer comes after one second, when the user has already
  // left the history.
  application.gateway.simulatedFailures.push({
    path: 'entries',
    mode: 'late',
    status: 500,
    times: 1,
    ms: 1000,
  });
  await press(/^Remove: 110/);
  await act(async () => navigationRef.goBack());
  await press('Leave');
  await advanceClock(1500);
  expect(glucoseOf(MOTHER).fbs).toHaveLength(0);
  // The history closes itself after its last reading is deleted. If the late answer still did that
  // here, it would close GlucoseDetails instead.
  expect(navigationRef.getCurrentRoute()?.name).toBe('GlucoseDetails');
});

test('a user who comes from the feed is invited to the health profile until they hide the invitation', async () => {
  application = await startApplication();
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn('501000030');
  // Opens the screen with the same parameter both times, so only the user's choice to hide the
  // invitation can make the difference.
  const open = () => act(async () => navigationRef.navigate('GlucoseDetails', { isFromFeed: true }));
  await open();
  await findText('Begin your health profile');
  await press('Hide this invitation');
  await waitFor(() => expect(screen.queryByText('Begin your health profile')).toBeNull(), waitOptions);
  await act(async () => navigationRef.goBack());
  await open();
  // Waits for the content first; otherwise the invitation could be missing only because the screen
  // hasn't loaded yet.
  await findText('Fasting blood sugar');
  expect(screen.queryByText('Begin your health profile')).toBeNull();
});
