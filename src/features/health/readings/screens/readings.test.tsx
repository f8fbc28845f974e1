import { act, screen, waitFor } from '@testing-library/react-native';
import { signIn, startApplication } from '../../../../../testing/application';
import { advanceClock } from '../../../../../testing/clock';
import { loseResponses } from '../../../../../testing/paymentPage';
import { press, turnWheel, type, hasFocusedError } from '../../../../../testing/userActions';
import { renderScreens } from '../../../../../testing/renderScreens';
import type { GatewayOptions } from '../../../../../gateway/gateway';
import { healthProfileFlag } from '../../../../../gateway/seed/healthFlags';
import { ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { dateFomatMonthDate, dateTimeFormat } from '@/base/helpers/dates';
import { fetchFlagsFor } from '@/base/helpers/flags';
import { navigationRef, openRoute } from '@/base/navigation/ref';
import type { RouteName } from '@/base/navigation/routes';
import { restoreValues, restorableValues } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { switchPatient } from '@/features/person/data/family';
import { pressureText } from '../../logic/pressureText';
import { healthScreens } from '../../profile/routes';
import { readingScreens } from '../routes';

const Home = () => null;
const patience = { timeout: 8000 };
const see = (text: string | RegExp) => screen.findByText(text, {}, patience);
const MOTHER = '9715010000401';

let application: Awaited<ReturnType<typeof startApplication>>;
const glucoseOf = (id: string) => application.gateway.state.healthProfiles[id]!.glucoseLevel;

async function begin(route: RouteName, params?: object, options?: GatewayOptions) {
  application = await startApplication(options);
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn('501000040');
  const [, mother] = store.getState().userReducer.loggedInUser.userProfileList;
  await act(async () => switchPatient(mother!.resource));
  await act(async () => openRoute(route, params));
}

test('a reading is entered for the person in use and shows at once, judged by her age', async () => {
  await begin('GlucoseDetails');
  await see('110');
  await press('Add: Fasting blood sugar');
  await press('Add');
  await see('Please check this number');
  // Typed as a meter in mmol/L shows it.
  await type('Fasting blood sugar (mg/dL)', '11.4');
  await press('Add');
  await press('Add');
  expect(screen.getByText('Please check this number. 11.4 mmol/L is 205 mg/dL.')).toBeOnTheScreen();
  expect(glucoseOf(MOTHER).fbs.at(-1)).toMatchObject({ value: 110 });
  await type('Fasting blood sugar (mg/dL)', '١١٤');
  await press('Add');
  expect(await see('114')).toBeOnTheScreen();
  expect(glucoseOf(MOTHER).fbs.at(-1)).toMatchObject({ value: 114, syncStatus: false });
  expect(glucoseOf('9715010000400').fbs.at(-1)).toMatchObject({ value: 92 });
});

test('a pressure that nobody can have isn’t saved, and one on file is no normal one', async () => {
  await begin('BloodPressureDetails');
  await press('Add: Blood pressure');
  await type('Systolic (mmHg)', '16');
  await type('Diastolic (mmHg)', '10');
  await press('Add');
  await see('Please check this number. Did you mean 160/100?');
  expect(screen.queryByRole('button', { name: /is right$/ })).toBeNull();
  const { bloodPressure } = application.gateway.state.healthProfiles[MOTHER]!;
  expect(bloodPressure.at(-1)).toMatchObject({ systolic: 148 });

  const timestamp = new Date().toISOString();
  bloodPressure.push({ systolic: 16, diastolic: 10, timestamp, syncStatus: false });
  await act(async () => navigationRef.navigate('AllBloodPressureData'));
  await see(`${pressureText(16, 10)} mmHg`);
  expect(screen.queryByText('Normal')).toBeNull();
});

test('a dangerous reading is called so in place of its band, and leads to a doctor', async () => {
  application = await startApplication();
  const others = ['TabBar', 'InformationView'].map(name => ({ name, component: Home }));
  await renderScreens([...others, ...healthScreens, ...readingScreens] as never);
  await signIn('501000040');
  const [, mother] = store.getState().userReducer.loggedInUser.userProfileList;
  await act(async () => switchPatient(mother!.resource));
  const timestamp = new Date().toISOString();
  const reading = { timestamp, syncStatus: false };
  application.gateway.state.healthProfiles[MOTHER]!.bloodPressure.push({
    systolic: 72,
    diastolic: 41,
    ...reading,
  });
  glucoseOf(MOTHER).rbs.push({ value: 62, ...reading });

  await act(async () => navigationRef.navigate('HealthProfileDashboard'));
  await waitFor(() => expect(screen.getAllByText('Low')).toHaveLength(2), patience);
  await act(async () => navigationRef.navigate('AllBloodPressureData'));
  await see('Low');
  await act(async () => navigationRef.navigate('BloodPressureDetails'));
  await see(/^Measure again/);
  expect(screen.getByText(/^Call an ambulance: /)).toBeOnTheScreen();
  expect(await screen.findByLabelText(/: .* mmHg, Low$/, {}, patience)).toBeOnTheScreen();
  await press('Speak to a doctor');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'InformationView',
    params: { profileId: MOTHER },
  });
});

test('a child’s blood pressure is drawn as numbers, without a verdict, but a high one has its advice', async () => {
  await begin('TabBar');
  const [, , son] = store.getState().userReducer.loggedInUser.userProfileList;
  const timestamp = new Date().toISOString();
  application.gateway.state.healthProfiles[son!.resource.id!] = {
    ...application.gateway.state.healthProfiles[MOTHER]!,
    bloodPressure: [{ systolic: 104, diastolic: 66, timestamp, syncStatus: false }],
  };
  await act(async () => switchPatient(son!.resource));
  await act(async () => navigationRef.navigate('BloodPressureDetails'));
  await press(new RegExp(`: ${pressureText(104, 66)} mmHg$`));
  expect(await see(`${pressureText(104, 66)} mmHg`)).toBeOnTheScreen();
  expect(screen.queryByText(/Normal|Grade/)).toBeNull();

  async function openWith(systolic: number, diastolic: number) {
    const { bloodPressure } = application.gateway.state.healthProfiles[son!.resource.id!]!;
    bloodPressure.push({ systolic, diastolic, timestamp, syncStatus: false });
    await act(async () => navigationRef.goBack());
    await act(async () => navigationRef.navigate('BloodPressureDetails'));
  }
  await openWith(179, 119);
  expect(await see(/^This blood pressure is high\..* under 13, speak to a doctor now\./)).toBeOnTheScreen();
  await openWith(214, 130);
  expect(await see('Very high')).toBeOnTheScreen();
  expect(screen.getByText(/^Measure again/)).toBeOnTheScreen();
});

test.each(['HealthProfileDashboard', 'BloodPressureDetails', 'AllBloodPressureData'] as const)(
  '%s calls a high blood pressure high',
  async route => {
    await begin(route);
    expect((await screen.findAllByText('High (Grade 1)', {}, patience)).length).toBeGreaterThan(0);
    const advice = screen.queryByText(/^This blood pressure is high\./);
    expect(!!advice).toBe(route === 'BloodPressureDetails');
  },
);

test('whoever only hears that a dangerous reading is saved hears what it means, and what to do', async () => {
  await begin('BloodPressureDetails');
  await press('Add: Blood pressure');
  await type('Systolic (mmHg)', '195');
  await press('Add');
  expect(hasFocusedError()).toBe(true);
  await type('Diastolic (mmHg)', '125');
  await press('Add');
  const message = () => store.getState().app.CommonUIReducer.dialogData.message;
  await waitFor(
    () => expect(message()).toMatch(/^Saved: Blood pressure\. Very high\. Measure again\. If it stays so/),
    patience,
  );
});

test('a number that was typed goes only if its person says so', async () => {
  await begin('GlucoseDetails');
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  await press('Close');
  await press('Stay');
  expect(screen.getByDisplayValue('114')).toBeOnTheScreen();
  await press('Close');
  await press('Leave');
  await waitFor(() => expect(screen.queryByDisplayValue('114')).toBeNull(), patience);
});

test('the time of a reading is chosen on a twelve-hour clock, and is never later than now', async () => {
  jest.setSystemTime(new Date().setHours(10, 0, 0, 0));
  await begin('BloodPressureDetails');
  await press('Add: Blood pressure');
  await type('Systolic (mmHg)', '131');
  await type('Diastolic (mmHg)', '81');
  const turnTo = async (hour: number, minute: number, half: number) => {
    await press(/^Time/);
    await turnWheel('1', hour);
    await turnWheel('01', minute);
    await turnWheel('AM', half);
    await press('Done');
  };
  await turnTo(11, 59, 1);
  expect(await see(/^10:00\sAM$/)).toBeOnTheScreen();
  await turnTo(0, 5, 0);
  expect(await see(/^12:05\sAM$/)).toBeOnTheScreen();

  // The phone ends the application meanwhile, and what was stored opens with the next start.
  const [screens, kept] = [navigationRef.getRootState()!, JSON.stringify(restorableValues())];
  await act(async () => navigationRef.reset({ index: 0, routes: [{ name: 'TabBar' }] } as never));
  restoreValues(JSON.parse(kept));
  await act(async () => navigationRef.reset(screens));
  expect(await see(/^12:05\sAM$/)).toBeOnTheScreen();
  await press('Add');
  await see(pressureText(131, 81));
  const { timestamp } = application.gateway.state.healthProfiles[MOTHER]!.bloodPressure.at(-1)!;
  expect(dateTimeFormat(timestamp)).toMatch(/^12:05\sAM$/);
});

test('a chart goes on to the next day while it is open', async () => {
  await begin('BloodPressureDetails');
  const seesToday = async () => {
    await press('Week', 'tab');
    const today = dateFomatMonthDate(new Date());
    return screen.findByLabelText(new RegExp(`^Blood pressure, .* - ${today}\\. Readings`));
  };
  expect(await seesToday()).toBeOnTheScreen();
  jest.setSystemTime(Date.now() + 24 * 60 * 60_000);
  await advanceClock(60_000);
  expect(await seesToday()).toBeOnTheScreen();
});

test('a reading whose answer gets lost is there once, and one that is taken away stays away', async () => {
  await begin('GlucoseDetails');
  const { fbs } = glucoseOf(MOTHER);
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  loseResponses('POST', 'entries');
  await press('Add');
  await waitFor(() => expect(screen.queryByLabelText('Fasting blood sugar (mg/dL)')).toBeNull(), patience);
  expect(glucoseOf(MOTHER).fbs.map(({ value }) => value)).toEqual([...fbs.map(({ value }) => value), 114]);

  await press('Show all: Fasting blood sugar');
  await press('Edit');
  loseResponses('DELETE', 'entries');
  await press(/^Remove: 114/);
  await waitFor(() => expect(screen.queryByText('114 mg/dL')).toBeNull(), patience);
  // The list has left the editing, as after any deletion that worked.
  expect(screen.queryByRole('button', { name: /^Remove/ })).toBeNull();
});

const fasting = 'Fasting blood sugar (mg/dL)';
const valuesOf = () => glucoseOf(MOTHER).fbs.map(({ value }) => value);
const isClosed = () => waitFor(() => expect(screen.queryByLabelText(fasting)).toBeNull(), patience);
async function enter(value: string) {
  await press('Add: Fasting blood sugar');
  await type(fasting, value);
}
const clockAt = (hours: number, minutes = 0, seconds = 0) =>
  jest.setSystemTime(new Date(2026, 11, 24, hours, minutes, seconds));

test('of two readings within a minute the second is the latest', async () => {
  clockAt(10);
  await begin('GlucoseDetails');
  clockAt(10, 0, 2);
  await enter('95');
  clockAt(10, 0, 40);
  await press('Add');
  await isClosed();
  clockAt(10, 0, 50);
  await enter('50');
  clockAt(10, 1, 5);
  await press('Add');
  await isClosed();
  expect(valuesOf().slice(-2)).toEqual([95, 50]);
});

test('a reading is taken when it is added, however long its sheet was open', async () => {
  clockAt(8);
  await begin('GlucoseDetails');
  await enter('50');
  clockAt(12);
  glucoseOf(MOTHER).fbs.push({ value: 95, timestamp: new Date().toISOString(), syncStatus: false });
  clockAt(14);
  await press('Add');
  await isClosed();
  expect(valuesOf().slice(-2)).toEqual([95, 50]);
});

test('a phone whose clock is fast saves readings, with the time that it really is', async () => {
  const FAST_MS = 45 * 60_000;
  const clock = () => Date.now() - FAST_MS;
  await begin('GlucoseDetails', undefined, { clock });
  await enter('95');
  await press('Add');
  await isClosed();
  const { value, timestamp } = glucoseOf(MOTHER).fbs.at(-1)!;
  expect(value).toBe(95);
  expect(Math.abs(Date.parse(timestamp) - clock())).toBeLessThan(10_000);
});

test('a corrected reading takes the place of one whose answer got lost', async () => {
  await begin('GlucoseDetails');
  await see('110');
  const before = valuesOf();
  await enter('195');
  loseResponses('POST', 'entries');
  application.gateway.troubles.push({ path: 'profile/all', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Add');
  await see(/couldn’t confirm/);
  await type(fasting, '95');
  await press('Add');
  await isClosed();
  expect(valuesOf()).toEqual([...before, 95]);
});

test('what never arrived isn’t taken back', async () => {
  await begin('GlucoseDetails');
  await see('110');
  await enter('195');
  application.gateway.troubles.push({ path: 'entries', mode: 'fail', status: 500, times: 1, ms: 0 });
  await press('Add');
  await see(/couldn’t confirm/);
  await type(fasting, '95');
  await press('Add');
  await isClosed();
  expect(application.sent.filter(request => request.startsWith('DELETE'))).toEqual([]);
  expect(valuesOf().slice(-2)).toEqual([110, 95]);
});

test('what is corrected while it is being saved isn’t called saved, and the next "add" replaces it', async () => {
  await begin('GlucoseDetails');
  await see('110');
  const before = valuesOf();
  await enter('195');
  application.gateway.troubles.push({ path: 'entries', mode: 'late', status: 0, times: 1, ms: 2000 });
  await press('Add');
  await type(fasting, '95');
  await advanceClock(3000);
  expect(valuesOf()).toEqual([...before, 195]);
  expect(store.getState().app.CommonUIReducer.dialogData.messageType).not.toBe(ALERT_TOAST_SUCCESS);
  await press('Add');
  await isClosed();
  expect(valuesOf()).toEqual([...before, 95]);
});

test('a dangerous reading of today isn’t hidden by a later good one', async () => {
  clockAt(10, 45);
  await begin('TabBar');
  const add = (value: number, hours: number, minutes: number) =>
    glucoseOf(MOTHER).fbs.push({
      value,
      timestamp: new Date(2026, 11, 24, hours, minutes).toISOString(),
      syncStatus: false,
    });
  add(43, 7, 30);
  add(420, 8, 30);
  add(95, 10, 30);
  await act(async () => navigationRef.navigate('GlucoseDetails'));
  expect(await see('Also in the last 24 hours')).toBeOnTheScreen();
  expect(screen.getByText('43')).toBeOnTheScreen();
  expect(screen.getByText('420')).toBeOnTheScreen();
  expect(screen.getByText(/^If this happens again/)).toBeOnTheScreen();
  // The chart of the day, too.
  await press('Day', 'tab');
  expect(await screen.findByLabelText(/: 420 mg\/dL, Very high$/, {}, patience)).toBeOnTheScreen();
  // A day later it is no news any more.
  clockAt(23, 59);
  await act(async () => navigationRef.goBack());
  jest.setSystemTime(new Date(2026, 11, 25, 7, 31));
  await act(async () => navigationRef.navigate('GlucoseDetails'));
  await see('95');
  expect(screen.queryByText('43')).toBeNull();
});

test('as long as nobody can tell whether a reading has arrived, it isn’t sent again', async () => {
  await begin('GlucoseDetails');
  const before = glucoseOf(MOTHER).fbs.length;
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  loseResponses('POST', 'entries');
  application.gateway.troubles.push({ path: 'profile/all', mode: 'fail', status: 500, times: 2, ms: 0 });
  const add = async () => {
    await press('Add');
    await waitFor(() => expect(screen.getByRole('button', { name: 'Add' })).toBeEnabled(), patience);
  };
  await add();
  expect(screen.getByText(/couldn’t confirm/)).toBeOnTheScreen();
  await add();
  expect(glucoseOf(MOTHER).fbs).toHaveLength(before + 1);
  await press('Add');
  await waitFor(() => expect(screen.queryByLabelText('Fasting blood sugar (mg/dL)')).toBeNull(), patience);
  expect(glucoseOf(MOTHER).fbs).toHaveLength(before + 1);
});

test('a reading that is refused isn’t called unconfirmed: its sheet says why', async () => {
  await begin('GlucoseDetails');
  await press('Add: Fasting blood sugar');
  await type('Fasting blood sugar (mg/dL)', '114');
  application.gateway.troubles.push({ path: 'entries', mode: 'fail', status: 400, times: 1, ms: 0 });
  await press('Add');
  await waitFor(() => expect(screen.getByText('Out of order')).toBeOnTheScreen(), patience);
  expect(screen.queryByText(/couldn’t confirm/)).toBeNull();
});

test('a configuration names fields and what isn’t known yet, but never changes a unit', async () => {
  await begin('TabBar');
  const { flags, healthProfiles } = application.gateway.state;
  const value = structuredClone(healthProfileFlag);
  const { glucoseLevel, bodyMeasurement } = value.graphConfiguration;
  const fasting = { inputTitle: 'Sugar before breakfast', unit: 'mmol/L' };
  Object.assign(glucoseLevel.glucoseTemplate.fbs, fasting);
  const bodyMeasurementTemplate = { Height: { title: 'How tall is she?', bottomText: 'Her height' } };
  Object.assign(bodyMeasurement, { bodyMeasurementTemplate });
  flags.home_care_app_health_profile = { enabled: true, value };
  healthProfiles[MOTHER]!.bodyMeasurement = [];
  await act(() => fetchFlagsFor('phone', 'AE'));

  await act(async () => openRoute('HealthProfileDashboard'));
  expect(
    await screen.findByRole('button', { name: /^Blood sugar.*110.*mg\/dL/ }, patience),
  ).toBeOnTheScreen();
  await act(async () => openRoute('GlucoseDetails'));
  await press('Add: Fasting blood sugar');
  expect(await screen.findByLabelText('Sugar before breakfast (mg/dL)')).toBeOnTheScreen();

  await act(async () => openRoute('BodyMeasurementDetails'));
  await see('How tall is she?');
  await press('Add: Height');
  expect(await see('Her height')).toBeOnTheScreen();
});

test('a chart says the same to somebody who can’t see it, and goes back in time', async () => {
  await begin('BloodPressureDetails');
  await see(pressureText(148, 86));
  await press('Month', 'tab');
  expect(await screen.findByLabelText(/^Blood pressure, .* Readings: 1\.$/)).toBeOnTheScreen();
  await press(new RegExp(`: ${pressureText(148, 86)} mmHg$`));
  expect(await see(`${pressureText(148, 86)} mmHg`)).toBeOnTheScreen();

  expect(screen.getByRole('button', { name: 'Later' })).toBeDisabled();
  await press('Earlier');
  await press(new RegExp(`: ${pressureText(165, 92)} mmHg$`));
  expect(await see(`${pressureText(165, 92)} mmHg`)).toBeOnTheScreen();
  expect(screen.queryByText(`${pressureText(148, 86)} mmHg`)).toBeNull();
});

test('the history lets somebody delete what they have entered, and nothing from the laboratory', async () => {
  await begin('AllGlucoseLevelData', { kind: 'fbs' });
  await see('110 mg/dL');
  await press('Edit');
  await act(async () => navigationRef.goBack());
  await press('Stay');
  expect(screen.getAllByRole('button', { name: /^Remove/ })).toHaveLength(1);
  await press(/^Remove: 110/);
  await waitFor(() => expect(screen.queryByText('110 mg/dL')).toBeNull(), patience);
  expect(screen.getByText('121 mg/dL')).toBeOnTheScreen();
  expect(glucoseOf(MOTHER).fbs).toHaveLength(1);
});

test('the history closes with its last reading', async () => {
  await begin('TabBar');
  const readings = glucoseOf(MOTHER).fbs;
  readings.splice(0, readings.length - 1);
  await act(async () => navigationRef.navigate('AllGlucoseLevelData', { kind: 'fbs' }));
  await press('Edit');
  await press(/^Remove: 110/);
  await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('TabBar'), patience);
  expect(glucoseOf(MOTHER).fbs).toHaveLength(0);
});

test('whoever has left the history isn’t led any further by an answer that comes late', async () => {
  await begin('GlucoseDetails');
  const readings = glucoseOf(MOTHER).fbs;
  readings.splice(0, readings.length - 1);
  await act(async () => navigationRef.navigate('AllGlucoseLevelData', { kind: 'fbs' }));
  await press('Edit');
  application.gateway.troubles.push({ path: 'entries', mode: 'late', status: 500, times: 1, ms: 1000 });
  await press(/^Remove: 110/);
  await act(async () => navigationRef.goBack());
  await press('Leave');
  await advanceClock(1500);
  expect(glucoseOf(MOTHER).fbs).toHaveLength(0);
  expect(navigationRef.getCurrentRoute()?.name).toBe('GlucoseDetails');
});

test('whoever comes from the feed is invited to the health profile, until they put it away', async () => {
  application = await startApplication();
  await renderScreens([{ name: 'TabBar', component: Home }, ...healthScreens, ...readingScreens] as never);
  await signIn('501000030');
  const open = () => act(async () => navigationRef.navigate('GlucoseDetails', { isFromFeed: true }));
  await open();
  await see('Begin your health profile');
  await press('Hide this invitation');
  await waitFor(() => expect(screen.queryByText('Begin your health profile')).toBeNull(), patience);
  await act(async () => navigationRef.goBack());
  await open();
  await see('Fasting blood sugar');
  expect(screen.queryByText('Begin your health profile')).toBeNull();
});
