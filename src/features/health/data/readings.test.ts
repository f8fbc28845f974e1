/*
 * Checks the requests for health data from end to end: each test sends commands to a freshly
 * started application and compares what comes back with what a later request reads. The clock is
 * fixed and a family's session is opened before each test, so ages, future readings and running
 * imports have predictable results. Refused requests are recognised by their error code. The last
 * test looks into the store instead, to see which answers outlive a sign-out.
 */
import { healthProfileConfigSelector } from '@/base/store/slices/userPreferences';
import { sendRequest } from '@/server/network/sendRequest';
import { logoutProcess } from '@/server/session/logout';
import { openSession, signIn, startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import {
  getFirstTimeAccess,
  getHPOnboardingData,
  getHPViewConfig,
  getOnboardingSync,
  postHPViewConfig,
} from './healthOnboarding';
import { getHpSummary } from './healthProfile';
import { getImportStatus } from './readingImports';
import { deleteHPEntry, getHPViewAllData, getPatientWiseHPOnboardingData, postHPEntry } from './readings';

/** A man of 35, his mother of 72, and his son, who has no health profile yet. */
const [SON, MOTHER, GRANDSON] = ['9715010000400', '9715010000401', '9715010000402'];
/**
 * Belongs to another family, so the session opened before each test has no right to this id.
 */
const STRANGER = '9715010000000';
const NOW = new Date('2026-12-24T08:00:00Z');
/**
 * This is 07:55 UTC, five minutes before NOW, so a reading with this time isn't in the future.
 */
const timestamp = '2026-12-24T11:55:00.000+04:00';

const recordOf = (userId: string) => sendRequest(getPatientWiseHPOnboardingData, { params: { userId } });
const allOf = (userId: string) => sendRequest(getHPViewAllData, { params: { userId } });
const enter = (userId: string, entry: object) => sendRequest(postHPEntry, { params: { userId, ...entry } });
const Home = () => null;
/**
 * Compares only the code, so the wording of an error can change without breaking a test.
 */
const refused = (errorCode: number) => expect.objectContaining({ errorCode });

let application: Awaited<ReturnType<typeof startApplication>>;
beforeEach(async () => {
  // Set again before each test, because the test of the imports moves the clock forward.
  jest.setSystemTime(NOW);
  application = await startApplication();
  await openSession('501000040');
});

test('the latest reading is the last in a health profile and the first in the history, and its band depends on the patient’s age', async () => {
  const [record, history] = [await recordOf(MOTHER), await allOf(MOTHER)];
  expect(record).toMatchObject({ age: 72, glucoseLevel: { latestGlucose: { fbs: { value: 110 } } } });
  expect(record.glucoseLevel?.fbs).toMatchObject({ value: 110, status: 'Normal' });
  expect(record.bloodPressure?.at(-1)).toMatchObject({ systolic: 148, status: 'Grade 1' });
  expect(history.bloodPressure?.[0]).toEqual(record.bloodPressure?.at(-1));
  expect(history.reminder).toMatchObject({ fbsOffset: -1, hba1cOffset: 100, bpOffset: -1, rbsOffset: -1 });

  // The same 110 that is normal for the mother of 72 is high for the man of 35.
  await enter(SON, { glucoseLevel: { fbs: [{ value: 110, timestamp }] } });
  expect((await recordOf(SON)).glucoseLevel?.fbs).toMatchObject({ value: 110, status: 'High' });
});

test('a new weight gets a body mass index from the known height, and is sorted by the time when it was measured', async () => {
  // The entry has no height, so the known 178 cm is used: 90 / (1.78 × 1.78) = 28.4.
  const { bodyMeasurement } = await enter(SON, {
    bodyMeasurement: [{ weight: 90, timestamp: '2026-12-01T08:00:00.000+04:00' }],
  });
  expect(bodyMeasurement?.at(-1)).toMatchObject({ weight: 90, bmi: 28.4, status: 'Overweight' });
  // The weight of 90 was measured on 1 December, so although it was entered last, the later 83.5
  // remains the latest one.
  expect((await recordOf(SON)).bodyMeasurement?.at(-1)).toMatchObject({ weight: 83.5 });
  expect(await sendRequest(getOnboardingSync, { params: { userId: SON } })).toMatchObject({
    height: 178,
    weight: 83.5,
  });
});

test('pages outside this repository can pass just the user’s id', async () => {
  // Both commands pass their params through toUserId, which is why a plain string works as well as
  // an object with a userId.
  expect(await sendRequest(getOnboardingSync, { params: SON })).toMatchObject({ height: 178 });
  expect(await sendRequest(getHpSummary, { params: SON })).toHaveLength(4);
});

test('"none" clears its lists, and a new answer in a list removes "none" but leaves the other lists alone', async () => {
  await enter(SON, { noAllergy: true, onboarding: true });
  expect(await recordOf(SON)).toMatchObject({ noAllergy: true, foodAllergies: [], otherAllergies: [] });
  // The two spellings of "Milk" differ only in spaces and are stored once. The entry doesn't
  // mention riskFactors, so "High cholesterol" has to survive it.
  await enter(SON, { foodAllergies: ['Milk', ' Milk '], otherRiskFactors: ['Night shifts'] });
  expect(await recordOf(SON)).toMatchObject({
    noAllergy: false,
    foodAllergies: ['Milk'],
    riskFactors: ['High cholesterol'],
    otherRiskFactors: ['Night shifts'],
  });
});

test('past readings of one kind are still being imported from the hospital, while another kind is complete', async () => {
  // Replaces the session from beforeEach, since this patient belongs to another account.
  await openSession('501000030');
  const readAll = () => allOf('9715010000300');
  const imports = async (kind: 'bp' | 'lp') => getImportStatus(kind, await readAll());
  expect(await imports('bp')).toEqual({ isRunning: true, finished: undefined });
  expect(await imports('lp')).toMatchObject({ isRunning: false, finished: expect.any(String) });
  // Eleven minutes later the import of the blood pressures has finished, without any request to
  // complete it.
  jest.setSystemTime(NOW.getTime() + 11 * 60_000);
  expect(await imports('bp')).toMatchObject({ isRunning: false, finished: expect.any(String) });
});

test('a patient without any answers has no health profile until the first answer', async () => {
  const params = { userId: GRANDSON };
  const readHasBegun = async () => (await sendRequest(getFirstTimeAccess, { params })).body;
  expect(await readHasBegun()).toBe(false);
  expect((await sendRequest(getHpSummary, { params })).map(({ data }) => data)).toEqual([
    null,
    null,
    null,
    null,
  ]);
  // An entry without a single answer is enough to begin the profile.
  await enter(GRANDSON, { onboarding: true });
  expect(await readHasBegun()).toBe(true);
});

test('only readings that a user has entered can be deleted', async () => {
  const { bloodPressure = [] } = await allOf(MOTHER);
  // The history starts with the latest reading. Here that one comes from the laboratory, and the
  // user entered the one after it.
  const [fromLaboratory, entered] = bloodPressure;
  const remove = (userId: string, reading: object) =>
    sendRequest(deleteHPEntry, { params: { userId, bloodPressure: [reading as never] } });
  // The mother's laboratory reading exists but may not be deleted, hence 403. The next line looks
  // for her own reading in her son's profile, where it doesn't exist, hence 404.
  await expect(remove(MOTHER, fromLaboratory!)).rejects.toEqual(refused(403));
  await expect(remove(SON, entered!)).rejects.toEqual(refused(404));
  expect((await remove(MOTHER, entered!)).bloodPressure).toEqual([fromLaboratory]);
});

it.each([
  ['a reading without a value', { bodyMeasurement: [{ weight: null, timestamp }] }],
  ['a pressure that is no number', { bloodPressure: [{ systolic: 'a', diastolic: '80', timestamp }] }],
  ['a reading of tomorrow', { glucoseLevel: { fbs: [{ value: 90, timestamp: '2026-12-25T12:00:00Z' }] } }],
  ['an unknown kind', { glucoseLevel: { xyz: [{ value: 90, timestamp }] } }],
  ['a blank answer', { riskFactors: ['Asthma', ' '] }],
])('%s is refused, together with everything in the same entry', async (_, entry) => {
  const before = await recordOf(SON);
  // The blood group is valid by itself, as is "Asthma" in the last case. If the service stored the
  // valid parts before it refused the entry, the comparison below would fail.
  await expect(enter(SON, { blood: { bloodGroup: 'B' }, ...entry })).rejects.toEqual(refused(400));
  expect(await recordOf(SON)).toMatchObject({ blood: before.blood, riskFactors: before.riskFactors });
});

test('a user can’t read or change the health data of another family', async () => {
  const params = { userId: STRANGER };
  const tries = [
    recordOf(STRANGER),
    allOf(STRANGER),
    enter(STRANGER, { noRisk: true }),
    sendRequest(deleteHPEntry, { params }),
    sendRequest(getFirstTimeAccess, { params }),
    sendRequest(getHpSummary, { params }),
    sendRequest(getOnboardingSync, { params }),
    sendRequest(getHPViewConfig, { params }),
    sendRequest(postHPViewConfig, { params: { ...params, viewConfig: {} } }),
  ];
  // Waits for all the requests, which already run side by side, and fails if even one of them is
  // answered. Promise.all would stop at the first rejection and prove nothing about the others.
  for (const { status } of await Promise.allSettled(tries)) expect(status).toBe('rejected');
});

test('a user shows and hides single cards', async () => {
  const viewConfig = { allergies: false };
  // Only allergies is sent, but the answer also contains bloodPressure, so cards that aren't
  // mentioned keep their setting.
  expect(await sendRequest(postHPViewConfig, { params: { userId: SON, viewConfig } })).toMatchObject({
    allergies: false,
    bloodPressure: true,
  });
  // A key that isn't a known card is refused instead of being stored.
  await expect(
    sendRequest(postHPViewConfig, { params: { userId: SON, viewConfig: { weather: true } } }),
  ).rejects.toEqual(refused(400));
});

test('after a sign-out only the questions of the health profile remain, since they are the same for everybody', async () => {
  await renderScreens([{ name: 'TabBar', component: Home }]);
  await signIn('501000040');
  await Promise.all([
    sendRequest(getHPOnboardingData),
    recordOf(SON),
    allOf(SON),
    enter(SON, { noRisk: true }),
  ]);
  // Lists the health slots that hold data, by name. It reads the store on each call, so it can be
  // compared before and after the sign-out.
  const filled = () =>
    Object.entries(application.store.getState().velmocore)
      .filter(([name, slot]) => /HP|Hp|OnboardingSync/.test(name) && slot?.data)
      .map(([name]) => name)
      .sort();
  // Makes sure that there is something to clear; otherwise the check after the sign-out would
  // prove little.
  expect(filled()).toHaveLength(4);
  // Pages outside this repository read the questions from here.
  expect(healthProfileConfigSelector()(application.store.getState())).not.toEqual([]);
  await logoutProcess();
  // This request is declared with the owner 'everyone', so its answer stays, while those about a
  // patient are gone.
  expect(filled()).toEqual(['getHPOnboardingData']);
});
